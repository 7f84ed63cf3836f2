using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Pages;

/// <summary>The content that a <see cref="PageView"/> scrolls: it shows the page and takes the taps on its links.</summary>
public sealed class PageGraphic : Graphic, IPointerClick
{
    /// <summary>Canvas units for each CSS pixel: ordinary writing is then as large as on the parents' screens.</summary>
    public const float Zoom = 1.5f;

    // In CSS pixels: a finger is less exact than a line is high.
    private const float TapMargin = 6;

    internal event Action<string>? LinkTapped;

    internal PageStrips? Strips { get; private set; }

    /// <summary>How much of the page lies above the window, in CSS pixels.</summary>
    internal float Scroll => Rect.AnchoredPosition.Y / Zoom;

    private RectTransform Rect => Get<RectTransform>()!;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        var point = Rect.PointUnder(pointer);
        var (x, y) = ((point.X - Rect.Rect.X) / Zoom, (Rect.Rect.Top - point.Y) / Zoom);
        if ((LinkAt(x, y, 0) ?? LinkAt(x, y, TapMargin)) is { } link)
            LinkTapped?.Invoke(link.Href);
    }

    internal void Show(PageStrips strips, float scroll)
    {
        Strips = strips;
        Rect.SizeDelta = new(0, strips.Page.Height * Zoom);
        var hidden = strips.Page.Height - strips.Frame.Height;
        Rect.AnchoredPosition = new(0, Math.Clamp(scroll, 0, hidden) * Zoom);
    }

    internal override void Draw(CanvasPainter painter, Area rect)
    {
        if (Strips is not { } strips)
            return;
        // Also where the page is pulled past its ends, or a strip isn't painted yet.
        var window = strips.Frame.Height * Zoom;
        var ground = rect with { Y = rect.Y - window, Height = rect.Height + 2 * window };
        painter.Add(this, ground, null, Area.Unit, tint: strips.Page.Background);

        strips.Prepare(Scroll, painter.Waits);
        var (first, last) = strips.Seen(Scroll);
        var size =
            new Vector2(strips.PixelWidth, PageStrips.StripHeight) * Zoom / strips.Frame.Scale;
        // Snapped once: strips that were rounded one by one could leave a seam.
        var place = painter.Snap(
            new(rect.X, rect.Top - (first + 1) * size.Y, size.X, size.Y),
            out _,
            out _
        );
        for (var index = first; index <= last; index++)
            if (strips.At(index) is { } texture)
                painter.Add(
                    this,
                    new(place.X, place.Y - (index - first) * size.Y, size.X, size.Y),
                    texture,
                    Area.Unit
                );
    }

    private PageLink? LinkAt(float x, float y, float margin) =>
        Strips?.Page.Links.Find(link =>
            SkiaSharp.SKRect.Inflate(link.Box, margin, margin).Contains(x, y)
        );
}
