using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>
/// Shows locked items as locked, and plays the opening the first time that an unlocked item comes into view, be it in
/// this run or a later one.
/// </summary>
public sealed class UnlockableFXSystem : SystemBehaviour
{
    /// <summary>An item becomes visible, unlocked and active nearly at once; that is one change.</summary>
    private const int QuietFrames = 5;

    private Group unlockables = null!;

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>Nothing covers the screen, and the camera has arrived: now the child looks.</summary>
    private bool IsWatched =>
        SceneLoadingSystem.FadingState.Value == FadeState.FadedIn
        && StreamSystem.Cameras.Entities.All(static rig =>
            rig.Require<CameraComponent>().State.Value != CameraState.Transitioning
        );

    public static class DataKeys
    {
        /// <summary>Comes behind the item's id.</summary>
        public const string HasSeen = "HasSeen";
    }

    protected override void OnInitialize() =>
        unlockables = CreateGroup(
            typeof(ViewComponent),
            typeof(UnlockableComponent),
            typeof(UnlockableFXComponent),
            typeof(Animator)
        );

    protected override void OnEnable() =>
        unlockables
            .OnAdd()
            .DelayFrame(1)
            .Where(item => item.MatchesGroup(unlockables))
            .Subscribe(SetUpUnlocking)
            .AddTo(Disposer);

    private void SetUpUnlocking(IEntity item)
    {
        var view = item.Require<ViewComponent>();
        var look = item.Require<UnlockableFXComponent>();
        var animator = item.Require<Animator>();
        var renderer = look.Renderer ??= look.SceneObject.GetInChildren<Renderer>(
            includeInactive: true
        )!;
        var key = item.Id + DataKeys.HasSeen;
        look.HasSeen.Value = World.Settings.GetInt(key) == 1;
        look.HasSeen.Subscribe(seen => World.Settings.Set(key, seen ? 1 : 0)).AddTo(Disposer, view);

        Sequence? running = null;
        Observable
            .Merge(
                renderer.IsVisible.Where(static visible => visible).AsTrigger(),
                item.Require<UnlockableComponent>().IsUnlocked.AsTrigger(),
                animator.SceneObject.Activity().Activated,
                // These only end the wait for the child; later they would cut the opening short.
                SceneLoadingSystem.FadingState.AsTrigger().Where(_ => !look.HasSeen.Value),
                StreamSystem.CameraStateStream.AsTrigger().Where(_ => !look.HasSeen.Value)
            )
            .DebounceTicks(QuietFrames)
            .Where(_ => animator.IsActiveAndEnabled)
            .Subscribe(_ => Show(item, look, animator, ref running))
            .AddTo(Disposer, view);
    }

    private void Show(
        IEntity item,
        UnlockableFXComponent look,
        Animator animator,
        ref Sequence? running
    )
    {
        var isVisible = look.Renderer!.IsVisible.Value;
        if (item.GetComponent<LevelRequirementComponent>() is { RequiredLevel: 0 })
        {
            animator.Disable();
            look.HasSeen.Value = true;
        }
        else if (!item.Require<UnlockableComponent>().IsUnlocked.Value)
        {
            running = look.UnlockableFX?.GetLockedSequence(item);
            look.HasSeen.Value = false;
        }
        else if (isVisible && !look.HasSeen.Value)
        {
            // It would open behind the cover: it waits for the child.
            if (!IsWatched)
                return;
            running?.Kill();
            running = look.UnlockableFX?.GetUnlockedSequence(item);
            look.HasSeen.Value = true;
        }
        else
        {
            animator.Disable();
            look.HasSeen.Value |= isVisible;
        }
    }
}
