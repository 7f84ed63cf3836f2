using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.FoodProcessors;

/// <summary>
/// What is seen of a run. The motor winds up and down behind the animator's "Power", and the liquid glides after the
/// level that the rules give, which jumps at the end of a run.
/// </summary>
internal abstract class MachineLook : ComponentBehaviour, IUpdated
{
    /// <summary>A run's share only climbs to about a half before it jumps to 1.</summary>
    protected const float Lead = 1.7f;

    private static readonly int SpeedParameter = Animator.Hash(MachineMovements.Speed);

    public Whirl Whirl { get; init; } = null!;

    public Transform Blades { get; init; } = null!;

    protected Animator Animator => field ??= Get<Animator>()!;

    protected FoodProcessorComponent Processor => field ??= Get<FoodProcessorComponent>()!;

    protected bool IsRunning => Animator.GetFloat(AnimatorParameters.Power) > 0;

    /// <summary>Of the motor, from 0 to 1.</summary>
    protected float Speed { get; private set; }

    /// <summary>The share of the jar that is seen to be filled.</summary>
    protected float Level { get; private set; }

    protected abstract float WantedSpeed { get; }

    protected abstract float WantedLevel { get; }

    public virtual void OnUpdate()
    {
        Speed += Math.Clamp(WantedSpeed - Speed, -1.1f * Clock.Delta, 2.5f * Clock.Delta);
        // Food of an earlier run makes the amount dip at the start of the next.
        var wanted = IsRunning ? MathF.Max(Level, WantedLevel) : WantedLevel;
        Level =
            MathF.Abs(wanted - Level) < .002f
                ? wanted
                : float.Lerp(Level, wanted, wanted > Level ? .12f : .35f);
        Animator.SetFloat(SpeedParameter, Speed);
        Whirl.Show(Level, Speed);
        if (IsRunning && Level > .01f)
            Whirl.Splash();
        Blades.LocalEulerAngles = new(0, Speed == 0 ? 0 : 2 * Whirl.Angle, 0);
        // What is being ground is dragged round.
        if (Processor.CurrentProcessingSpeed.Value > 0)
            Processor.Absorber.Container.Value!.LocalRotation *= Turn.Euler(0, 9 * Speed, 0);
    }
}
