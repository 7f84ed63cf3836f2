/*
 * Plays the standard panel's growing, shrinking and instant changes. Growing is a chain: the panel
 * scales up, its end starts the PopInIcons routine, and that calls onComplete after the last icon.
 * Scale notes its targets in moved, and the routine is kept in sequence, so KillAnimator can end
 * what still runs before the next animation writes to the same transforms.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base.Tweening;
using static Tav.CrossPromotion3.CP3PanelAnimationConfig;

namespace Tav.CrossPromotion3;

/// <summary>Moves the standard panel and its icons. Every animation first ends the one before.</summary>
public sealed class CP3PanelAnimator : Behaviour
{
    private readonly List<Transform> moved = [];
    private Routine? sequence;

    public void AnimateInPanel(
        Transform panelTransform,
        List<CP3PanelIcon> icons,
        Action onComplete
    )
    {
        KillAnimator();
        Scale(
            panelTransform,
            Vector3.One,
            PanelScaleUpDuration,
            PanelScaleUpEaseType,
            () => sequence = StartRoutine(PopInIcons(icons, onComplete))
        );
    }

    public void AnimateOutPanel(
        Transform panelTransform,
        List<CP3PanelIcon> icons,
        Action onComplete
    )
    {
        KillAnimator();
        // Only the state changes here. The icons keep their scale while the panel shrinks, and go
        // to zero when onComplete unloads them.
        icons.ForEach(static icon => icon.SetIconStateAsHidden());
        Scale(
            panelTransform,
            Vector3.Zero,
            PanelScaleDownDuration,
            PanelScaleDownEaseType,
            onComplete
        );
    }

    public void AnimateInstantly(Transform panelTransform, List<CP3PanelIcon> icons, bool animateIn)
    {
        KillAnimator();
        panelTransform.LocalScale = animateIn ? Vector3.One : Vector3.Zero;
        foreach (var icon in icons)
            if (animateIn)
                icon.ShowIconInstantly();
            else
                icon.HideIconInstantly();
    }

    private void KillAnimator()
    {
        sequence?.Stop();
        // Stopping the routine alone isn't enough, since scalings that it has started run on by
        // themselves.
        moved.ForEach(TavTweenTransform.StopAll);
        moved.Clear();
    }

    private IEnumerator PopInIcons(List<CP3PanelIcon> icons, Action onComplete)
    {
        var lastMotion = 0f;
        foreach (var icon in icons)
        {
            yield return Wait.ForSeconds(PanelDelayBetweenIcons);
            // Set as the growth starts, so that hiding the panel halfway takes in this icon too.
            icon.SetIconStateAsShowing();
            Scale(
                icon.Transform,
                Vector3.One,
                lastMotion = PanelIconScaleUpDuration,
                PanelIconScaleUpEaseType
            );
            if (!icon.UsesBadge)
                continue;
            yield return Wait.ForSeconds(PanelDelayToShowBadge);
            Scale(
                icon.BadgeTransform,
                Vector3.One,
                lastMotion = PanelIconBadgeScaleUpDuration,
                PanelIconBadgeScaleUpEaseType
            );
        }
        // Three icons without badges start 0.1, 0.2 and 0.3 s after the panel has grown, and
        // onComplete comes at 0.6 s.
        yield return Wait.ForSeconds(lastMotion);
        onComplete();
    }

    private void Scale(
        Transform target,
        Vector3 scale,
        float seconds,
        TavTweenEaseType ease,
        Action? onFinished = null
    )
    {
        moved.Add(target);
        target.TavScale(scale, seconds, ease, onFinished);
    }
}
