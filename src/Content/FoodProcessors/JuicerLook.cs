using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.FoodProcessors;

/// <summary>Adds the stream that runs from the spout while the jar empties.</summary>
internal sealed class JuicerLook : MachineLook
{
    /// <summary>From the spout to the bottom of the glass.</summary>
    private const float Fall = .19f;

    /// <summary>From 0 to 1 as the stream begins, and back as it ends.</summary>
    private float flow;
    private bool wasPouring;

    public MeshRenderer Stream { get; init; } = null!;

    protected override float WantedSpeed => IsRunning ? .55f : 0;

    protected override float WantedLevel =>
        Processor.CurrentAmount.Value == 0
            ? 0
            : Animator.GetFloat(AnimatorParameters.ProcessedPercentage)
                * MathF.Min(
                    1,
                    (IsRunning ? Lead : 1)
                        * Processor.ProcessedAmount.Value
                        / Processor.CurrentAmount.Value
                );

    public override void OnUpdate()
    {
        base.OnUpdate();
        // "IsEmptying" stays on after the first glass.
        var isPouring =
            Animator.GetBool(AnimatorParameters.IsEmptying) && !IsRunning && WantedLevel > .005f;
        if (isPouring && !wasPouring)
            EventSystem?.PlaySound("juicer/pour");
        wasPouring = isPouring;
        flow = Shape.Share(flow + (isPouring ? 6 : -4) * Clock.Delta);
        Stream.Enabled = flow > 0;
        if (flow == 0)
            return;
        var width =
            (isPouring ? 1 : flow)
            * (.55f + .6f * MathF.Sqrt(Level))
            * (1 + .08f * MathF.Sin((float)World.Clock.Seconds * 23));
        Stream.Transform.LocalScale = new(width, Fall * (isPouring ? flow : 1), width);
    }
}
