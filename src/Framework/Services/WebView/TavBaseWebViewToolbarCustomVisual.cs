/*
 * Draws one toolbar and turns its clicks and size changes into plain events for the owner.
 * Initialize must run once, before colours or button states are set, because it connects the
 * buttons and remembers the arrows' colour. From then on the arrow colour is kept apart from what
 * is drawn, since a disabled arrow shows grey and its own colour must be restored later.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.WebView.Core;

/// <summary>The toolbar as it is drawn for one orientation.</summary>
public sealed class TavBaseWebViewToolbarCustomVisual : Behaviour
{
    /// <summary>
    /// Used for a disabled arrow whatever text colour is set.
    /// </summary>
    private static readonly Color DefaultDisabledButtonColor = new(0.7f, 0.7f, 0.7f);

    /// <summary>
    /// The colour of an enabled arrow, which the images can't be asked for while they are grey.
    /// </summary>
    private Color arrowColor;

    public event Action? OnDoneButtonPressed;

    public event Action? OnBackButtonPressed;

    public event Action? OnForwardButtonPressed;

    public event Action? OnToolbarRectTransformDimensionsChange;

    [Persistent]
    public Image ToolbarBackground { get; set; } = null!;

    [Persistent]
    public Button DoneButton { get; set; } = null!;

    [Persistent]
    public Text DoneText { get; set; } = null!;

    [Persistent]
    public Button BackButton { get; set; } = null!;

    /// <summary>Drawn white, and tinted here.</summary>
    [Persistent]
    public Image BackArrow { get; set; } = null!;

    [Persistent]
    public Button ForwardButton { get; set; } = null!;

    /// <inheritdoc cref="BackArrow"/>
    [Persistent]
    public Image ForwardArrow { get; set; } = null!;

    public RectTransform RectTransform => Get<RectTransform>()!;

    public void Initialize()
    {
        // Taken from the back arrow for both, while it still has the colour it was drawn with.
        arrowColor = BackArrow.Color;
        // The lambdas look up the events when they fire, so handlers added after this call are
        // heard too, and having none is fine.
        RectTransform.Resized += () => OnToolbarRectTransformDimensionsChange?.Invoke();
        DoneButton.Clicked.Subscribe(_ => OnDoneButtonPressed?.Invoke());
        BackButton.Clicked.Subscribe(_ => OnBackButtonPressed?.Invoke());
        ForwardButton.Clicked.Subscribe(_ => OnForwardButtonPressed?.Invoke());
    }

    public void SetDoneButtonText(string text) => DoneText.Content = text;

    public void SetTextColor(Color color)
    {
        DoneText.Color = arrowColor = color;
        // Feeds the present states back in, only to repaint the arrows: an enabled one takes the
        // new colour and a disabled one stays grey.
        SetNavigationButtonState(BackButton.Interactable, ForwardButton.Interactable);
    }

    public void SetBackgroundColor(Color color) => ToolbarBackground.Color = color;

    public void Show() => SceneObject.SetActive(true);

    public void Hide() => SceneObject.SetActive(false);

    public void SetNavigationButtonState(bool canGoBack, bool canGoForward)
    {
        (BackButton.Interactable, ForwardButton.Interactable) = (canGoBack, canGoForward);
        // The arrows are tinted by hand along with the buttons, so a state should be changed
        // through this method and not on the button alone.
        BackArrow.Color = canGoBack ? arrowColor : DefaultDisabledButtonColor;
        ForwardArrow.Color = canGoForward ? arrowColor : DefaultDisabledButtonColor;
    }

    /// <summary>
    /// Removes the button instead of greying it. SetShowToolbarNavigationButtons(true) brings it
    /// back, so call that first if both are needed.
    /// </summary>
    public void DisableForwardNavigationButtons() => ForwardButton.SceneObject.SetActive(false);

    public void SetShowToolbarNavigationButtons(bool show)
    {
        BackButton.SceneObject.SetActive(show);
        ForwardButton.SceneObject.SetActive(show);
    }
}
