/*
 * Shows the state of the opt-out and reports what the parent presses, but decides nothing itself.
 * Its owner calls Initialize once, subscribes to the events and then switches between the screens.
 * Each way of closing ends in CloseOverlay, which detaches the links and stops the ring before it
 * tells the owner.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Utilities;

namespace Tav.Analytics.Core.UI;

public sealed class TavAnalyticsUIButton : PressedColorButton;

/// <summary>The opt-out screen, the processing screen that lies over it, and the confirmation.</summary>
public sealed class TavAnalyticsPrivacyOverlay : ModalScreen
{
    public event Action? OnOptOutButtonPressed;

    /// <summary>Raised once, whatever closed the overlay.</summary>
    public event Action? OnCloseButtonPressed;

    public event Action? OnPrivacyPolicyTextClicked;

    [Persistent]
    public Button OptOutButton { get; set; } = null!;

    [Persistent]
    public TavAnalyticsUIButton CloseButton { get; set; } = null!;

    [Persistent]
    public SceneObject OptOutScreen { get; set; } = null!;

    [Persistent]
    public SceneObject OptOutSuccessfulScreen { get; set; } = null!;

    [Persistent]
    public SceneObject ProcessingOverlay { get; set; } = null!;

    /// <summary>
    /// Searched anew at each use, hidden ones included, since a link may lie on a screen that isn't
    /// shown yet.
    /// </summary>
    private List<Utilities.UIClickableText> PrivacyPolicyTexts =>
        SceneObject.GetAllInChildren<Utilities.UIClickableText>(includeInactive: true);

    /// <summary>
    /// A second call would attach the handlers twice, and each press would then be reported twice.
    /// </summary>
    public void Initialize()
    {
        foreach (var text in PrivacyPolicyTexts)
        {
            text.OnLinkClicked += HandleOnLinkClicked;
            text.ReEnable();
        }
        OptOutButton.Clicked.Subscribe(_ => OnOptOutButtonPressed?.Invoke());
        CloseButton.Initialize();
        CloseButton.AddOnClickListener(CloseOverlay);
    }

    public void ShowOptOutScreen()
    {
        // Has to go, as it would cover the screen below and keep Escape from closing the overlay.
        ProcessingOverlay.SetActive(false);
        OptOutScreen.SetActive(true);
    }

    public void ShowOptOutProcessingScreen() => ProcessingOverlay.SetActive(true);

    public void ShowOptOutSuccessfulScreen()
    {
        OptOutScreen.SetActive(false);
        ProcessingOverlay.SetActive(false);
        OptOutSuccessfulScreen.SetActive(true);
    }

    public void CloseOverlay()
    {
        foreach (var text in PrivacyPolicyTexts)
            text.OnLinkClicked -= HandleOnLinkClicked;
        SceneObject.GetInChildren<TavAnalyticsLoadingCircle>(includeInactive: true)?.Dispose();
        // Only a close that really takes place is reported, so calling this again doesn't inform
        // the owner twice.
        if (TryClose())
            OnCloseButtonPressed?.Invoke();
    }

    protected override void OnEscape()
    {
        // Escape does nothing while an opt-out is being processed. CloseOverlay itself has no such
        // check, so the owner can still close it.
        if (!ProcessingOverlay.ActiveSelf)
            CloseOverlay();
    }

    /// <summary>
    /// The link's target is ignored: whichever link is clicked, the owner decides what opens.
    /// </summary>
    private void HandleOnLinkClicked(string target) => OnPrivacyPolicyTextClicked?.Invoke();
}
