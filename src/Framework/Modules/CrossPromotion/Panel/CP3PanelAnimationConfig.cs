/*
 * Holds the durations, delays and easing with which CP3PanelAnimator grows and shrinks the panel,
 * its icons and their badges.
 */
using Tav.Base.Tweening;

namespace Tav.CrossPromotion3;

/// <summary>The standard panel's timing, in seconds.</summary>
public static class CP3PanelAnimationConfig
{
    public const float PanelScaleUpDuration = 0.3f;
    public const TavTweenEaseType PanelScaleUpEaseType = TavTweenEaseType.LinearNone;
    public const float PanelScaleDownDuration = 0.4f;
    public const TavTweenEaseType PanelScaleDownEaseType = TavTweenEaseType.BackIn;
    public const float PanelDelayBetweenIcons = 0.1f;
    public const float PanelIconScaleUpDuration = 0.3f;
    public const TavTweenEaseType PanelIconScaleUpEaseType = TavTweenEaseType.BackOut;
    /// <summary>
    /// Counted from the start of the icon's growth, so the badge begins while the icon still has
    /// 0.25 s to grow.
    /// </summary>
    public const float PanelDelayToShowBadge = 0.05f;
    public const float PanelIconBadgeScaleUpDuration = 0.2f;
    public const TavTweenEaseType PanelIconBadgeScaleUpEaseType = TavTweenEaseType.BackOut;
}
