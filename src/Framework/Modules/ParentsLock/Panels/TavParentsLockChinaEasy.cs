/*
 * Judges the gate when the finger lets go of the slider, not while the handle moves. The
 * listener's two events drive OnPointDown and OnPointerUp: a release near the end closes the gate
 * as unlocked, and any other starts the SlideBack routine. An accepted touch stops both that
 * routine and a pending pass. hasOpened holds touches off until the opening animation has
 * finished, and isTouched ties a release to an accepted touch.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.Base.ParentsLock.Core;

/// <summary>The easy gate in China: a handle must be dragged to the end of its track.</summary>
public sealed class TavParentsLockChinaEasy : TavParentsLockBase
{
    private const float FaultTolerance = 0.96f;
    private const float ShakeDuration = 0.5f;
    private const float Magnitude = 70;

    private readonly TavParentsLockAnalyticsCnEasy analytics = new();
    private Routine? slideBack;
    /// <summary>
    /// Stays unsigned: it travels boxed as an object, and TavParentsLockAnalyticsCnEasy unboxes it
    /// as uint, which throws for a boxed int.
    /// </summary>
    private uint wrongTime;
    private bool hasOpened;
    private bool isTouched;

    [Persistent]
    public Slider Slider { get; set; } = null!;

    /// <summary>In whole ranges a second.</summary>
    [Persistent]
    public float WrongBackSpeed { get; set; } = 6;

    /// <summary>Stops whatever moves. Not before the panel has opened: it would stay small for good.</summary>
    public void OnPointDown()
    {
        isTouched = hasOpened;
        if (!isTouched)
            return;
        slideBack?.Stop();
        StopPendingPass();
        if (ScaleAnimationTarget is not { } target)
            return;
        TavTweenTransform.StopAll(target);
        target.LocalPosition = Vector3.Zero;
    }

    public void OnPointerUp()
    {
        if (!isTouched || HasReported)
            return;
        isTouched = false;
        var value = MathF.Round(Slider.Value);
        // Both sides are rounded: with MaxValue 100, a release at 95.6 counts as 96 and passes;
        // with MaxValue 10, the value has to round to 10.
        if (value >= MathF.Round(Slider.MaxValue * FaultTolerance))
        {
            Close(unlocked: true);
            return;
        }
        // Short slides don't count as wrong: with MaxValue 100, a rounded 50 adds nothing and 51
        // adds one.
        if (value > Slider.MaxValue * 0.5f)
            wrongTime++;
        slideBack = StartRoutine(SlideBack());
    }

    public override void ForceClose()
    {
        if (!HasReported)
            analytics.TriggerAnalyticsFailedEvent(wrongTime);
        base.ForceClose();
    }

    protected override void HandleOnInitialize()
    {
        AnalyticsHelper = analytics;
        var listener = Slider.Get<TavParentsLockSliderListener>()!;
        listener.OnPointerDownEvent += OnPointDown;
        listener.OnPointerUpEvent += OnPointerUp;
        OnParentsLockPanelScaleFinished += () => Slider.Interactable = hasOpened = true;
    }

    protected override void HandleOnShow()
    {
        base.HandleOnShow();
        Slider.Interactable = hasOpened = IsInteractable;
        analytics.TriggerAnalyticsAccessEvent(ShowData.AccessPoint);
    }

    private IEnumerator SlideBack()
    {
        IsInteractable = Slider.Interactable = false;
        ButtonSound.Play(FailedSound);
        ScaleAnimationTarget?.TavShake(Axis.Horizontal, ShakeDuration, Magnitude, null);
        while (Slider.Value > 0)
        {
            // At the default speed, with MaxValue 100 and a Delta of 0.02, a frame takes off 12,
            // so a full track empties in nine frames.
            Slider.Value -= Slider.MaxValue * WrongBackSpeed * Clock.Delta;
            yield return null;
        }
        IsInteractable = Slider.Interactable = true;
    }
}
