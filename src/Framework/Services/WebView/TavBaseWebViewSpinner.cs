/*
 * Shows a card with running dots while a page loads. The card needs both the switch from
 * ToggleCustomAndroidLoading and a loading page, and these may come in either order. Once it is
 * active, OnUpdate counts the seconds it has been up and derives both the fade and the caption
 * from them. A pause of the app hides it, and the return brings it back if the page is still
 * loading.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using static Tav.Base.WebView.Core.TavBaseWebViewBackgroundLoadingIndicator;

namespace Tav.Base.WebView.Core;

/// <summary>The card that shows over the page while the next one loads.</summary>
public sealed class TavBaseWebViewSpinner : Behaviour, IUpdated
{
    // Most pages are there sooner, and the card would only flash.
    private const float DelaySeconds = 0.25f;
    private const float FadeSeconds = 0.2f;

    private bool isSwitchedOn;
    private bool isPageLoading;
    private bool isHiddenByPause;
    private float shownSeconds;
    /// <summary>
    /// One empty entry from the start, so that the modulo in OnUpdate has no zero to divide by
    /// before a text is set.
    /// </summary>
    private string[] captions = [""];

    [Persistent]
    public CanvasGroup Card { get; set; } = null!;

    /// <summary>Rich text.</summary>
    [Persistent]
    public Text Caption { get; set; } = null!;

    /// <summary>
    /// True during the delay as well, when the card is active but still transparent.
    /// </summary>
    public bool IsShowing => Card.SceneObject.ActiveSelf;

    /// <summary>Its dots run. Those that are missing take their room, so that the words stand still.</summary>
    public void SetLoadingIndicatorText(string text) =>
        captions = [
            .. Enumerable
                .Range(0, NumberOfDots + 1)
                .Select(dots =>
                    $"{text.TrimEnd('.')}{new string('.', dots)}<color=#00000000>{new string('.', NumberOfDots - dots)}</color>"
                ),
        ];

    public void ShowLoadingIndicator()
    {
        // Callers needn't check the switch: while it is off, this does nothing.
        if (isSwitchedOn)
            Card.SceneObject.SetActive(true);
    }

    public void HideLoadingIndicator()
    {
        Card.SceneObject.SetActive(false);
        // Back to zero, so that the next load waits out the whole delay again.
        Card.Alpha = shownSeconds = 0;
    }

    public void SetPageLoadingState(bool isLoading)
    {
        isPageLoading = isLoading;
        if (isLoading)
            ShowLoadingIndicator();
        else
            HideLoadingIndicator();
    }

    public void ToggleCustomAndroidLoading(bool enabled)
    {
        isSwitchedOn = enabled;
        if (enabled && isPageLoading)
            ShowLoadingIndicator();
        else
            HideLoadingIndicator();
    }

    public void HandleOnApplicationPause(bool paused)
    {
        if (paused)
        {
            // Or-ed, because a second pause in a row finds the card hidden already and would
            // otherwise forget that it was up.
            isHiddenByPause |= IsShowing;
            HideLoadingIndicator();
            return;
        }
        // The page may have finished in the meantime, and then the card stays away.
        if (isHiddenByPause && isPageLoading)
            ShowLoadingIndicator();
        isHiddenByPause = false;
    }

    void IUpdated.OnUpdate()
    {
        if (!IsShowing)
            return;
        shownSeconds += Clock.Delta;
        // Zero up to 0.25 seconds, a half at 0.35 and full from 0.45.
        Card.Alpha = Math.Clamp((shownSeconds - DelaySeconds) / FadeSeconds, 0, 1);
        // One caption for each TimeBetweenDots, starting over after the last.
        Caption.Content = captions[(int)(shownSeconds / TimeBetweenDots) % captions.Length];
    }

    protected override void OnEnable() => World.Paused += HandleOnApplicationPause;

    protected override void OnDisable() => World.Paused -= HandleOnApplicationPause;
}
