/*
 * Defines what a viewer can ask of its toolbar, and implements it with a drawn one. Setup picks
 * the visual, wires its buttons to the page view and the close action, and ties its size to the
 * page's rectangle. After that the calls are passed on to the visual, while Execute copies the
 * page's history state to the buttons.
 */
using Saucepan.Engine.Pages;
using static Tav.Base.WebView.TavBaseWebViewConfig;

namespace Tav.Base.WebView.Core;

/// <summary>Done, back and forward for a viewer.</summary>
public abstract class TavBaseWebViewToolbar(PageView referenceWebView)
{
    protected PageView ReferenceWebView => referenceWebView;

    public abstract void ShowNavigationButtons(bool show);

    public abstract void DisableForwardNavigationButtons();

    public abstract void SetToolbarColors(ToolbarColorConfiguration colorConfiguration);

    /// <summary>Once a tick.</summary>
    public abstract void Execute();

    public abstract void SetDoneButtonText(string text);

    public abstract void Show();

    public abstract void Hide();
}

/// <summary>The drawn toolbar. It keeps the visual of the orientation that it was opened in.</summary>
public sealed class TavBaseWebViewToolbarCustom(PageView referenceWebView)
    : TavBaseWebViewToolbar(referenceWebView)
{
    /// <summary>
    /// Null until Setup has run, so Setup must come before any other call on this class.
    /// </summary>
    private TavBaseWebViewToolbarCustomVisual visual = null!;

    public void Setup(
        TavBaseWebViewToolbarCustomVisual portraitToolbarVisual,
        TavBaseWebViewToolbarCustomVisual landscapeToolbar,
        TavBaseWebViewRect referenceWebRect,
        Action closeAction
    )
    {
        // Both are hidden, so that the one not chosen stays out of sight; the chosen one appears
        // with Show.
        portraitToolbarVisual.Hide();
        landscapeToolbar.Hide();
        // The orientation is read this once. A later rotation changes neither the visual nor the
        // handlers.
        visual = TavBaseOrientationController.Instance.Orientation.IsLandscape()
            ? landscapeToolbar
            : portraitToolbarVisual;
        visual.OnBackButtonPressed += ReferenceWebView.GoBack;
        visual.OnForwardButtonPressed += ReferenceWebView.GoForward;
        visual.OnToolbarRectTransformDimensionsChange +=
            referenceWebRect.ResizeRectForCustomToolbar;
        visual.OnDoneButtonPressed += closeAction;
        // Must come before the first button state: Initialize reads the arrow colour from the back
        // arrow, which the disabled state then tints grey.
        visual.Initialize();
        // Nothing has been visited yet; Execute brings the real state from the page.
        SetNavigationButtonState(canGoBack: false, canGoForward: false);
        // Comes last, as it lays out the page at once from the chosen toolbar's size.
        referenceWebRect.AdjustWebViewRectWithToolbar(visual.RectTransform);
    }

    public void SetNavigationButtonState(bool canGoBack, bool canGoForward) =>
        visual.SetNavigationButtonState(canGoBack, canGoForward);

    public override void ShowNavigationButtons(bool show) =>
        visual.SetShowToolbarNavigationButtons(show);

    public override void DisableForwardNavigationButtons() =>
        visual.DisableForwardNavigationButtons();

    /// <summary>
    /// The text colour reaches the arrows too.
    /// </summary>
    public override void SetToolbarColors(ToolbarColorConfiguration colorConfiguration)
    {
        visual.SetTextColor(colorConfiguration.ToolbarTextColor);
        visual.SetBackgroundColor(colorConfiguration.ToolbarBackgroundColor);
    }

    /// <summary>
    /// Polled, so a state set by hand lasts only until the next call.
    /// </summary>
    public override void Execute() =>
        SetNavigationButtonState(ReferenceWebView.CanGoBack, ReferenceWebView.CanGoForward);

    public override void SetDoneButtonText(string text) => visual.SetDoneButtonText(text);

    public override void Show() => visual.Show();

    public override void Hide() => visual.Hide();
}
