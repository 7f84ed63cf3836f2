/*
 * Keeps the page's rectangle and its border in step with the toolbar. Until
 * AdjustWebViewRectWithToolbar hands over a toolbar, each resize of the own rectangle stretches
 * the page over the full height; from then on, the same event recomputes the space below the
 * toolbar. The results are absolute values worked out from the canvas, the safe area and the
 * toolbar, so repeated runs don't add up.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.WebView.Core;

/// <summary>Where the page lies: below the toolbar, or over the whole height.</summary>
public sealed class TavBaseWebViewRect : Behaviour
{
    private RectTransform? referenceToolbarRect;

    public event Action? OnWebViewRectUpdated;

    [Persistent]
    public RectTransform WebviewBorder { get; set; } = null!;

    [Persistent]
    public RectTransform CanvasRect { get; set; } = null!;

    [Persistent]
    public RectTransform SafeAreaReference { get; set; } = null!;

    private RectTransform Own => Get<RectTransform>()!;

    public void AdjustWebViewRectWithToolbar(RectTransform toolbarRect)
    {
        referenceToolbarRect = toolbarRect;
        ResizeRectForCustomToolbar();
    }

    public void ResizeRectForCustomToolbar()
    {
        if (referenceToolbarRect is not { } toolbar)
            return;
        var safe = SafeAreaReference;
        // This changes the shared safe area itself, and comes before its height is read for the
        // offset.
        safe.AnchorMin = safe.AnchorMin with { Y = 0 };
        Own.AnchorMin = new(safe.AnchorMin.X, 0);
        Own.AnchorMax = new(safe.AnchorMax.X, 1);
        // What is missing above the safe area, plus the toolbar. With a canvas of 2000, a safe
        // area of 1900 and a toolbar of 120, the offset is 220.
        var offset = CanvasRect.Size.Y - safe.Size.Y + toolbar.Size.Y;
        Own.SizeDelta = WebviewBorder.SizeDelta = new(0, -offset);
        // Moving down by half the lost height, 110 for an offset of 220, keeps the bottom edge in
        // place if the pivot is in the middle.
        Own.AnchoredPosition = WebviewBorder.AnchoredPosition = new(0, -offset / 2);
        OnWebViewRectUpdated?.Invoke();
    }

    public void IgnoreSafeAreaHeight()
    {
        // Only Y changes, so the insets at the sides stay.
        Own.AnchorMin = Own.AnchorMin with { Y = 0 };
        Own.AnchorMax = Own.AnchorMax with { Y = 1 };
    }

    public void CoverFullScreenWithWebViewBorder() =>
        (WebviewBorder.AnchorMin, WebviewBorder.AnchorMax) = (Vector2.Zero, Vector2.One);

    protected override void OnStartUp() => Own.Resized += Arrange;

    private void Arrange()
    {
        if (referenceToolbarRect != null)
        {
            ResizeRectForCustomToolbar();
            return;
        }
        IgnoreSafeAreaHeight();
        CoverFullScreenWithWebViewBorder();
    }
}
