namespace Saucepan.Engine.Animation;

/// <summary>
/// The active animators. All change their states before the first tells about it, so that nobody's news depend on who
/// comes first.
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
