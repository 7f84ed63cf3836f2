/*
 * Leads the player through one or two panels and turns the outcome into an agree or a disagree
 * event. LoadUI wires the panels, places the background and shows the first panel. Agreeing there
 * ends in OnAgreePrivacyPolicy, while declining brings up the second panel after a short wait. A
 * panel's Hide raises OnPopupHidden, and the handlers of that event carry the flow on. The first
 * answer travels from the button to that handler through the static property in
 * TavPrivacyPolicyPopupAnalytics.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;
using static Tav.Base.LegalAgreement.PrivacyPolicy.TavPrivacyPolicyPopupAnalytics;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>The consent's screen: who declines the first step is asked once more.</summary>
public sealed class TavPrivacyPolicyPopupUI : ModalScreen, IDisposable
{
    private const float DelayToShowPopupTime = 0.3f;

    private IDisposable? resizing;

    public event Action? OnAgreePrivacyPolicy;

    public event Action? OnDisagreePrivacyPolicy;

    public event Action<string>? OnHrefTextTapped;

    [Persistent]
    public SceneObject CustomBackgroundContainer { get; set; } = null!;

    [Persistent]
    public TavPrivacyPolicyPopupUIAnimation BackgroundAnimation { get; set; } = null!;

    [Persistent]
    public TavPrivacyPolicyPopupUIPanel FirstStepPanel { get; set; } = null!;

    [Persistent]
    public TavPrivacyPolicyPopupUIPanel SecondStepPanel { get; set; } = null!;

    public void LoadUI(SceneObject? customBackground)
    {
        // The subscription is kept so that Dispose can end it; otherwise it would go on reaching
        // for the scaler of a closed screen.
        resizing = World.Screen.Pixels.Subscribe(_ =>
            Get<CanvasScaler>()!.MatchWidthOrHeight = TavBaseOrientationController.IsLandscape
                ? 1
                : 0
        );
        FirstStepPanel.OnAgreeButtonTapped += () => AnswerFirstStep(agree: true);
        FirstStepPanel.OnQuitButtonTapped += () => AnswerFirstStep(agree: false);
        FirstStepPanel.OnPopupHidden += HandleFirstStepHidden;
        SecondStepPanel.OnAgreeButtonTapped += AgreeToSecondStep;
        SecondStepPanel.OnQuitButtonTapped += () => OnDisagreePrivacyPolicy?.Invoke();
        // Hiding the second panel means agreement here, since quitting raises
        // OnDisagreePrivacyPolicy directly and does not hide the panel.
        SecondStepPanel.OnPopupHidden += () => OnAgreePrivacyPolicy?.Invoke();
        FirstStepPanel.OnHrefTextTapped += name => OnHrefTextTapped?.Invoke(name);
        SecondStepPanel.OnHrefTextTapped += name => OnHrefTextTapped?.Invoke(name);
        // A copy is placed, so the loaded template itself is not moved. Without a template the
        // popup shows with no custom background.
        if (customBackground?.Copy() is { } background)
        {
            background.SetParent(CustomBackgroundContainer, keepWorldPose: false);
            background.SetActive(true);
        }
        // Comes after the background is placed, because Initialize collects the images just once
        // and one added later would not be part of the fade.
        BackgroundAnimation.Initialize();
        BackgroundAnimation.AnimateIn();
        FirstStepPanel.Show(instantly: false);
    }

    /// <summary>The wait for the second step and the panels' motions end with the object.</summary>
    public void Dispose()
    {
        resizing?.Dispose();
        TryClose();
    }

    /// <summary>Only a button is an answer.</summary>
    protected override void OnEscape() { }

    private void AnswerFirstStep(bool agree)
    {
        // Must be written before Hide, which raises OnPopupHidden at once; HandleFirstStepHidden
        // would otherwise read an earlier value.
        PrivacyPolicyPopup_1_Agree = agree;
        FirstStepPanel.Hide();
    }

    /// <summary>
    /// The wait is started on this screen and not on the first panel, which is inactive by now.
    /// </summary>
    private void HandleFirstStepHidden()
    {
        if (PrivacyPolicyPopup_1_Agree)
            OnAgreePrivacyPolicy?.Invoke();
        else
            StartRoutine(
                TavBaseInvokeHelper.DelayRun(
                    () => SecondStepPanel.Show(instantly: true),
                    DelayToShowPopupTime
                )
            );
    }

    private void AgreeToSecondStep()
    {
        PrivacyPolicyPopup_2_Agree = true;
        SecondStepPanel.Hide();
    }
}
