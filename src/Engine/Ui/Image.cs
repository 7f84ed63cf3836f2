using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Shows a drawing, a texture, or plain colour.</summary>
public sealed class Image : Graphic
{
    private Texture? lastDrawing;
    private Artwork? lastArtwork;

    [Persistent]
    public Artwork? Artwork { get; set; }

    /// <summary>A ready picture, such as a dish drawn by a camera; it goes before the artwork.</summary>
    [Persistent]
    public Texture? Texture { get; set; }

    /// <summary>Keeps the picture's proportions inside the rectangle.</summary>
    [Persistent]
    public bool PreserveAspect { get; set; }

    /// <summary>Keeps the picture's proportions and fills the rectangle: what sticks out is cut off.</summary>
    [Persistent]
    public bool Crops { get; set; }

    /// <summary>An element that is scaled in height shows the picture so many times, not a stretched one.</summary>
    [Persistent]
    public bool Repeats { get; set; }

    /// <summary>In greys, for what can't be used yet.</summary>
    [Persistent]
    public bool IsDesaturated { get; set; }

    internal override void Draw(CanvasPainter painter, Area rect)
    {
        var natural = Texture is { } t ? new(t.Width, t.Height) : Artwork?.Size;
        if (PreserveAspect)
            rect = Fit(rect, natural);
        var part = Crops ? PartSeen(rect, natural) : Vector2.One;
        var texture = Texture;
        if (texture == null && Artwork != null)
        {
            rect = painter.Snap(rect, out var width, out var height);
            (width, height) = ((int)(width / part.X), (int)(height / part.Y));
            texture = DrawingOf(Artwork, width, height, painter);
            if (texture == null)
                return;
        }
        var uv = new Area((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
        var times = Repeats ? (int)MathF.Round(Transform.LocalScale.Y) : 1;
        var tile = rect with { Height = rect.Height / times };
        for (var i = 0; i < times; i++)
            painter.Add(
                this,
                tile with
                {
                    Y = rect.Y + i * tile.Height,
                },
                texture,
                uv,
                IsDesaturated
            );
    }

    private Texture? DrawingOf(Artwork artwork, int width, int height, CanvasPainter painter)
    {
        // An artwork keeps only a few sizes; images that need more would have it drawn anew in every tick.
        if (lastArtwork == artwork && (lastDrawing!.Width, lastDrawing.Height) == (width, height))
            return lastDrawing;
        var drawing = painter.Waits
            ? artwork.At(width, height, painter.PixelsPerUnit)
            : artwork.Near(width, height, painter.PixelsPerUnit);
        // While the next frame of an animation is being drawn, the one before stays.
        if (drawing != null)
            (lastArtwork, lastDrawing) = (artwork, drawing);
        return lastDrawing;
    }

    private static Vector2 PartSeen(Area rect, Vector2? picture)
    {
        if (picture is not { X: > 0, Y: > 0 } size || rect.IsEmpty)
            return Vector2.One;
        var scales = new Vector2(rect.Width, rect.Height) / size;
        return scales / MathF.Max(scales.X, scales.Y);
    }

    private static Area Fit(Area rect, Vector2? picture)
    {
        if (picture is not { X: > 0, Y: > 0 } size)
            return rect;
        var scale = MathF.Min(rect.Width / size.X, rect.Height / size.Y);
        var (width, height) = (size.X * scale, size.Y * scale);
        return new(rect.Center.X - width / 2, rect.Center.Y - height / 2, width, height);
    }
}
