using Saucepan.Engine.Animation;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>A step that needs the walker's view, animator and <see cref="WalkerComponent"/>.</summary>
public abstract class WalkerSequence : WaypointSequence
{
    public sealed override Sequence? GetSequence(
        ISystem system,
        IEntity walkerEntity,
        WaypointComponent target
    ) =>
        Find<ViewComponent>(walkerEntity, "view component") != null
        && Find<Animator>(walkerEntity, "animator") is { } animator
        && Find<WalkerComponent>(walkerEntity, "walker component") is { } walker
            ? Build(new((SystemBehaviour)system, walkerEntity, animator, walker))
            : null;

    protected abstract Sequence Build(StepRun run);
}

/// <summary>One walker at one step.</summary>
public sealed record StepRun(
    SystemBehaviour System,
    IEntity Entity,
    Animator Animator,
    WalkerComponent Walker
)
{
    /// <summary>
    /// Holds the waypoint's steps until the stream first tells something. There is no time limit, and the walk itself
    /// goes on.
    /// </summary>
    public void WaitFor<T>(Observable<T> awaited, Action? then = null)
    {
        if (Walker.IsGone || Walker.CurrentWaypointSequence is not { } steps)
            return;
        steps.Pause();
        awaited
            .Take(1)
            .Subscribe(_ =>
            {
                then?.Invoke();
                Walker.CurrentWaypointSequence?.Play();
            })
            .AddTo(Walker);
    }

    public void WaitForState(AnimatorState moment, int pathHash, Action? then = null) =>
        WaitFor(System.EventSystem.OnState(Animator, moment, pathHash).OnQueue(), then);
}
