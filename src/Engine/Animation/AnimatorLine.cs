namespace Saucepan.Engine.Animation;

/// <summary>
/// The active animators. All change their states before any watcher is called, so that what watchers see doesn't
/// depend on the animators' order.
/// </summary>
public sealed class AnimatorLine
{
    private readonly Ticks.UpdateList<Animator> animators = new();

    internal void Add(Animator animator) => animators.Add(animator);

    internal void Remove(Animator animator) => animators.Remove(animator);

    internal void Run()
    {
        animators.Run(static animator => animator.Decide());
        animators.Run(static animator => animator.Tell());
        animators.Run(static animator => animator.Pose());
    }
}
