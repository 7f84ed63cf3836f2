using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Content.Recipes;

/// <summary>
/// A newly earned item is sent to its open look while it is out of view. It keeps its lock instead, or it would come
/// in open and get the lock back only to shed it.
/// </summary>
internal sealed class LockedUntilSeen : Component, IClipListener
{
    /// <summary>The event at the start of the open look.</summary>
    public const string Opened = nameof(Opened);

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function != Opened)
            return;
        if (Get<UnlockableFXComponent>()!.HasSeen.Value)
            Get<DesaturationClipListener>()!.ShowGrey(0);
        else
            Get<Animator>()!
                .Play(Animator.Hash(LockMovements.Waiting), UnlockableRecipeItemFX.Layer, 0);
    }
}
