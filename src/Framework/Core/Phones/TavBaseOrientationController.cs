/*
 * Turns a phone's screen and reports when it is done. Both ChangeOrientation overloads work out a
 * target and call Begin, which stops a running change and starts HandleChangeOrientation as a
 * task. That sets the orientation, waits until it reads back, renews the auto-rotation settings,
 * and then raises the event and runs the callback. Without a target or a phone, only the callback
 * runs, at once.
 */
using System.Collections;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

public enum TavBaseOrientationType
{
    /// <summary>
    /// Gives no target, so the screen stays as it is.
    /// </summary>
    FollowApp,
    Portrait,
    Landscape,
    Previous,
}

/// <summary>Knows the screen's shape, and turns it for screens that need another one. A window is never turned.</summary>
public sealed class TavBaseOrientationController
{
    private static readonly PerWorld<TavBaseOrientationController> instance = new(() => new());

    /// <summary>
    /// Read once, when the instance is made, so Phone.Current has to be set before that.
    /// </summary>
    private readonly IScreenRotation? rotation = Phone.Current?.Rotation;
    /// <summary>
    /// What the screen was allowed to do before this class changed it. UpdateAutoRotationSettings
    /// overwrites the live settings, so they can't be asked later.
    /// </summary>
    private readonly ScreenOrientation[] allowedAtStart;
    private TavBaseTask? orientationChangeTask;

    private TavBaseOrientationController()
    {
        PreviousScreenOrientation = Orientation;
        allowedAtStart = Array.FindAll(
            Enum.GetValues<ScreenOrientation>(),
            way => rotation?.MayRotateTo(way) == true
        );
    }

    /// <summary>A change that was asked for is complete.</summary>
    public event Action<ScreenOrientation>? OnScreenOrientationChanged;

    public static TavBaseOrientationController Instance => instance.Value;

    /// <summary>By the window's own pixels, not by the game's picture in it.</summary>
    public static bool IsLandscape =>
        World.Current.Screen.Pixels.Value is var window && window.X > window.Y;

    public ScreenOrientation PreviousScreenOrientation { get; set; }

    public ScreenOrientation Orientation =>
        rotation?.Orientation
        ?? (IsLandscape ? ScreenOrientation.LandscapeLeft : ScreenOrientation.Portrait);

    /// <summary>A change that is still on its way ends without a word.</summary>
    public void ChangeOrientation(
        TavBaseOrientationType orientationType,
        Action? onOrientationChangeCompleteAction = null,
        RotationChangeExtraConfig? config = null
    ) =>
        Begin(
            orientationType switch
            {
                TavBaseOrientationType.Portrait => ScreenOrientation.Portrait,
                TavBaseOrientationType.Landscape => ScreenOrientation.LandscapeLeft,
                TavBaseOrientationType.Previous => Orientation,
                _ => null,
            },
            onOrientationChangeCompleteAction,
            config
        );

    /// <summary>
    /// Asking for the present orientation counts as no change here: the callback runs at once and
    /// the event stays silent. The other overload makes no such check and goes through the whole
    /// change.
    /// </summary>
    public void ChangeOrientation(
        ScreenOrientation targetOrientation,
        Action? onOrientationChangeCompleteAction = null,
        RotationChangeExtraConfig? config = null
    ) =>
        Begin(
            targetOrientation == Orientation ? null : targetOrientation,
            onOrientationChangeCompleteAction,
            config
        );

    /// <summary>The screen may only turn by itself to the orientations of its present shape.</summary>
    public void UpdateAutoRotationSettings()
    {
        foreach (var way in Enum.GetValues<ScreenOrientation>())
        {
            var isWide = way is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;
            // If the start allowed Portrait and both landscapes, a wide screen now may turn to
            // either landscape but not to Portrait.
            rotation?.AllowRotationTo(way, isWide == IsLandscape && allowedAtStart.Contains(way));
        }
    }

    private void Begin(
        ScreenOrientation? target,
        Action? onOrientationChangeCompleteAction,
        RotationChangeExtraConfig? config
    )
    {
        // Done even if no new change follows, so that an earlier request can't turn the screen
        // afterwards.
        orientationChangeTask?.Stop();
        orientationChangeTask = null;
        if (target == null || rotation == null)
        {
            onOrientationChangeCompleteAction?.Invoke();
            return;
        }
        PreviousScreenOrientation = Orientation;
        orientationChangeTask = new(
            HandleChangeOrientation(target.Value, onOrientationChangeCompleteAction, config)
        );
    }

    private IEnumerator HandleChangeOrientation(
        ScreenOrientation target,
        Action? onOrientationChangeCompleteAction,
        RotationChangeExtraConfig? config
    )
    {
        if (config != null)
            yield return Wait.ForSeconds(config.PreRotateDelay);
        rotation!.Orientation = target;
        // The new orientation may take some frames to show. This waits without a time limit;
        // another ChangeOrientation ends it.
        while (rotation.Orientation != target)
            yield return null;
        if (config != null)
            yield return Wait.ForSeconds(config.PostRotateDelay);
        // Goes by the window's present shape, so it has to wait until the screen has turned.
        UpdateAutoRotationSettings();
        // Cleared before the event and the callback, because either may start another change,
        // whose task would otherwise be wiped from the field.
        orientationChangeTask = null;
        OnScreenOrientationChanged?.Invoke(target);
        onOrientationChangeCompleteAction?.Invoke();
    }

    /// <summary>Seconds to wait before the screen turns, and after it has.</summary>
    public sealed record RotationChangeExtraConfig(float PreRotateDelay, float PostRotateDelay);
}
