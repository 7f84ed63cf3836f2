using Saucepan.Engine.Animation;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>How something is shown to be locked, and how it opens.</summary>
public abstract class UnlockableFX
{
    public string Name { get; init; } = "";

    /// <summary>What runs now, to be stopped before the next; or none.</summary>
    public abstract Sequence? GetLockedSequence(IEntity target);

    public abstract Sequence? GetUnlockedSequence(IEntity target);
}

/// <summary>The item's own animator plays both, on its second layer.</summary>
public sealed class UnlockableRecipeItemFX : UnlockableFX
{
    public const int Layer = 1;

    public override Sequence? GetLockedSequence(IEntity target) =>
        Play(target, EnablableStateHashes.Enabling);

    public override Sequence? GetUnlockedSequence(IEntity target) =>
        Play(target, EnablableStateHashes.Disabling);

    private Sequence? Play(IEntity target, int state)
    {
        if (target.GetComponent<Animator>() is not { } animator)
        {
            Log.Warning($"No animator found for transition {Name}");
            return null;
        }
        if (animator.SceneObject.ActiveInHierarchy)
            animator.Play(state, Layer, normalizedTime: 0);
        return new Sequence();
    }
}
