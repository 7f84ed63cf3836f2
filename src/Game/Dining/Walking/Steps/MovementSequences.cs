using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>Acts a tick after the waypoint was reached: the next one must be more than a tick's walk away.</summary>
public sealed class PauseMovementSequence : WalkerSequence
{
    protected override Sequence Build(StepRun run) =>
        Timer(
            0,
            () =>
            {
                if (run.Walker.PathSequence is not { } walk)
                    return;
                run.Animator.SetBool(AnimatorParameters.Walking, false);
                walk.Pause();
            }
        );
}

public sealed class ResumeMovementSequence : WalkerSequence
{
    protected override Sequence Build(StepRun run) =>
        Timer(
            0,
            () =>
            {
                if (run.Walker.PathSequence is not { } walk)
                    return;
                run.Animator.SetBool(AnimatorParameters.Walking, true);
                walk.Play();
            }
        );
}

/// <summary>
/// Changes the path as soon as the waypoint is reached. The new walk waits for a <see cref="ResumeMovementSequence"/>.
/// </summary>
public sealed class SetPathSequence : WalkerSequence
{
    public PathComponent? Path { get; init; }

    protected override Sequence Build(StepRun run)
    {
        run.Walker.Path.Value = Path;
        return new Sequence().Wait(0);
    }
}

public sealed class RotationSequence : WalkerSequence
{
    /// <summary>Degrees, in the world.</summary>
    public Vector3 TargetRotation { get; init; }

    public float Duration { get; init; }

    protected override Sequence Build(StepRun run) =>
        new Sequence().Append(run.Walker.Transform.TurnTo(Turn.Euler(TargetRotation), Duration));
}

public sealed class WaitForSecondsSequence : WaypointSequence
{
    public float WaitTime { get; init; }

    public override Sequence GetSequence(
        ISystem system,
        IEntity walkerEntity,
        WaypointComponent target
    ) => new Sequence().Wait(WaitTime);
}
