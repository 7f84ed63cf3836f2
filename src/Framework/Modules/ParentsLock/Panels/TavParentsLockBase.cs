/*
 * Carries a gate from its opening to a single report of the outcome. Show stores the callbacks,
 * initializes, takes the back key and starts the opening animation. Subclasses answer a wrong
 * entry with DoFailedAnimation and end the gate with Close, which leads to ReportPassLater or
 * ReportFailure. Both of these, like ForceClose, finish in DoCloseActions, which sets HasReported,
 * tells the caller and runs onClose.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;
using static Tav.Base.Tweening.TavTweenEaseType;

namespace Tav.Base.ParentsLock.Core;

public interface ITavParentsLockInitializable
{
    void Initialize();
}

/// <summary>What all gates share: opening, the shake after a wrong entry, closing, and the one report of the outcome.</summary>
public abstract class TavParentsLockBase : Behaviour, ITavParentsLockInitializable
{
    private const float OpenDuration = 0.4f;
    private const float ShakeDuration = 0.095f;
    private const float DelayBeforeShakeDuration = 0.2f;
    private const float ShakeOffset = 41;

    private Action<TavParentsLockStatus>? onOutcomeCallback;
    private Action? onClose;
    private Routine? successRoutine;
    private Routine? shakeRoutine;
    private IDisposable? backKey;
    private bool isInitialized;
    /// <summary>
    /// Stays false until a pass is reported, so a gate destroyed before that hands false to
    /// OnParentsLockDestroy.
    /// </summary>
    private bool isUnlocked;
    /// <summary>
    /// Set when a failing close begins and not cleared again, so an animation that ends later and
    /// sets IsInteractable to true cannot open the gate to input.
    /// </summary>
    private bool hasFailed;

    public event Action? OnParentsLockOpen;

    public event Action? OnParentsLockPanelScaleFinished;

    public event Action<bool>? OnParentsLockDestroy;

    /// <summary>Grows when the gate opens, and shrinks when it is failed.</summary>
    [Persistent]
    public Transform? ScaleAnimationTarget { get; set; }

    [Persistent]
    public RectTransform FailedAnimationTarget { get; set; } = null!;

    [Persistent]
    public Button CloseButton { get; set; } = null!;

    /// <summary>Answers a wrong entry; a name in the sound table.</summary>
    [Persistent]
    public string FailedSound { get; set; } = "";

    /// <summary>Seconds between a pass and its report.</summary>
    [Persistent]
    public float CloseDelayDuration { get; set; } = 0.4f;

    [Persistent]
    public float CloseDuration { get; set; } = 0.4f;

    /// <summary>False during animations, and for good once the gate is failed or has reported.</summary>
    public bool IsInteractable
    {
        get => field && !hasFailed && !HasReported;
        protected set;
    } = true;

    protected bool HasReported { get; private set; }

    protected TavParentsLockAnalyticsBase AnalyticsHelper { get; set; } = null!;

    protected TavParentsLockDataManager.ShowData ShowData { get; private set; } = null!;

    /// <summary>
    /// May be called ahead of Show, which calls it again; the flag keeps the close button from
    /// being bound twice.
    /// </summary>
    public virtual void Initialize()
    {
        if (isInitialized)
            return;
        CloseButton.Clicked.Subscribe(_ => OnCloseButtonPressed());
        HandleOnInitialize();
        isInitialized = true;
    }

    /// <summary>
    /// The outcome callback may be null, but onClose is called without a check and must be given.
    /// </summary>
    public void Show(
        Action<TavParentsLockStatus>? outcomeCallback,
        Action onClose,
        TavParentsLockDataManager.ShowData showData
    )
    {
        Initialize();
        (onOutcomeCallback, this.onClose, ShowData) = (outcomeCallback, onClose, showData);
        SceneObject.SetActive(true);
        // Also while the gate is busy: the press must not reach the screen below.
        backKey = World.Keyboard.Back.Serve(ScreenLayer.Gate, HandleOnPressAndroidBackButton);
        TavBaseParentalGuidance.PlayGuidanceRequiredSFX(ignoreGameSFXState: false);
        OnParentsLockOpen?.Invoke();
        HandleOnShow();
        AnalyticsHelper.TriggerAnalyticsShowEvent();
    }

    /// <summary>
    /// Ends the gate as not unlocked, even during an animation or in the delay after a pass. In
    /// that delay the pending pass is stopped and goes unreported. Once an outcome is reported, the
    /// call does nothing.
    /// </summary>
    public virtual void ForceClose()
    {
        if (HasReported)
            return;
        AnalyticsHelper.TriggerAnalyticsCloseEvent();
        DoCloseActions(unlocked: false);
    }

    /// <summary>
    /// Ignored during animations and while a pass is pending; ForceClose itself makes no such
    /// check.
    /// </summary>
    public void OnCloseButtonPressed()
    {
        if (IsInteractable)
            ForceClose();
    }

    /// <summary>Makes the analytics helper and binds the keys.</summary>
    protected abstract void HandleOnInitialize();

    /// <summary>
    /// Without a scale target there is no animation: the gate takes input at once, and
    /// OnParentsLockPanelScaleFinished is not raised.
    /// </summary>
    protected virtual void HandleOnShow()
    {
        if (ScaleAnimationTarget is not { } target)
            return;
        IsInteractable = false;
        target.SceneObject.SetActive(true);
        target.LocalScale = Vector3.Zero;
        target.TavScale(Vector3.One, OpenDuration, BackOut, FinishOpening);
    }

    protected virtual void HandleOnPressAndroidBackButton() => OnCloseButtonPressed();

    /// <summary>
    /// Starts the end of the gate. A pass is reported after CloseDelayDuration, a failure once the
    /// panel has shrunk, or at once if there is no scale target.
    /// </summary>
    protected void Close(bool unlocked)
    {
        IsInteractable = false;
        if (unlocked)
        {
            // A repeated pass restarts the delay instead of leaving two reports pending.
            StopPendingPass();
            successRoutine = StartRoutine(ReportPassLater());
            return;
        }
        hasFailed = true;
        if (ScaleAnimationTarget is { } target)
            target.TavScale(Vector3.Zero, CloseDuration, BackIn, ReportFailure);
        else
            ReportFailure();
    }

    protected void StopPendingPass() => successRoutine?.Stop();

    protected void DoFailedAnimation(Action onCompleted)
    {
        IsInteractable = false;
        // A shake cut off here does not reach its own onCompleted; only the newest one does.
        shakeRoutine?.Stop();
        shakeRoutine = StartRoutine(ParentLockShake(onCompleted));
    }

    protected override void OnDestroy()
    {
        // Needed for a gate destroyed without a report, which would otherwise keep holding the
        // back key.
        backKey?.Dispose();
        OnParentsLockDestroy?.Invoke(isUnlocked);
    }

    /// <summary>
    /// Listeners run while input is still blocked.
    /// </summary>
    private void FinishOpening()
    {
        OnParentsLockPanelScaleFinished?.Invoke();
        IsInteractable = true;
    }

    /// <summary>
    /// Ten moves of 0.095 seconds each after the 0.2 second delay put onCompleted at about 1.15
    /// seconds after the start.
    /// </summary>
    private IEnumerator ParentLockShake(Action onCompleted)
    {
        // The moves are offsets from this position, not from the one before, so the last, with 0,
        // ends where the panel began.
        var rest = FailedAnimationTarget.AnchoredPosition;
        yield return Wait.ForSeconds(DelayBeforeShakeDuration);
        ButtonSound.Play(FailedSound);
        // The panel goes to -20.5, then four times to 41 and -41, and back to 0.
        yield return Move(-ShakeOffset / 2, ShakeDuration / 2, SineOut);
        for (var i = 0; i < 4; i++)
        {
            yield return Move(ShakeOffset, ShakeDuration, SineInOut);
            yield return Move(-ShakeOffset, ShakeDuration, SineInOut);
        }
        yield return Move(0, ShakeDuration / 2, SineIn);
        // Runs before input is allowed again. If it closes the gate as failed, hasFailed keeps
        // IsInteractable false despite the next line.
        onCompleted();
        IsInteractable = true;

        Wait Move(float aside, float seconds, TavTweenEaseType ease)
        {
            FailedAnimationTarget.TavMoveLocal(rest + new Vector2(aside, 0), seconds, ease, null);
            return Wait.ForSeconds(ShakeDuration);
        }
    }

    private IEnumerator ReportPassLater()
    {
        yield return Wait.ForSeconds(CloseDelayDuration);
        AnalyticsHelper.TriggerAnalyticsPassEvent();
        DoCloseActions(unlocked: true);
    }

    /// <summary>
    /// ForceClose may have reported while the panel was still shrinking, so the end of the tween
    /// must not report again.
    /// </summary>
    private void ReportFailure()
    {
        if (HasReported)
            return;
        AnalyticsHelper.TriggerAnalyticsFailedEvent();
        DoCloseActions(unlocked: false);
    }

    private void DoCloseActions(bool unlocked)
    {
        // Set before the callback runs, so a ForceClose made from inside it returns at once.
        HasReported = true;
        isUnlocked = unlocked;
        StopPendingPass();
        backKey?.Dispose();
        TavBaseParentalGuidance.StopGuidanceRequiredSFX();
        try
        {
            onOutcomeCallback?.Invoke(new(ShowData.AccessPoint, ShowData.ParentLockType, unlocked));
        }
        finally
        {
            // A caller that fails must not leave a dead gate over the game.
            onClose!();
        }
    }
}
