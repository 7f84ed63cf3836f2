using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Shows a drawing, a texture, or plain colour.</summary>
public sealed class Image : Graphic
{
    [Persistent]
    public Artwork? Artwork { get; set; }

    /// <summary>A ready picture, such as a dish drawn by a camera; it goes before the artwork.</summary>
    [Persistent]
    public Texture? Texture { get; set; }

    /// <summary>Keeps the picture's proportions inside the rectangle.</summary>
    [Persistent]
    public bool PreserveAspect { get; set; }

    /// <summary>How much of it shows, from the left; for bars that fill.</summary>
    [Persistent]
    public float FillAmount { get; set; } = 1;

    /// <summary>In greys, for what can't be used yet.</summary>
    [Persistent]
    public bool IsDesaturated { get; set; }

    internal override void Draw(CanvasPainter painter, Area rect)
    {
        if (PreserveAspect)
            rect = Fit(rect, Texture is { } t ? new(t.Width, t.Height) : Artwork?.Size);
        var texture = Texture;
        if (texture == null && Artwork != null)
        {
            rect = painter.Snap(rect, out var width, out var height);
            texture = painter.Waits
                ? Artwork.At(width, height, painter.PixelsPerUnit)
                : Artwork.Near(width, height, painter.PixelsPerUnit);
            if (texture == null)
                return;
        }
        var shown = Math.Clamp(FillAmount, 0, 1);
        painter.Add(
            this,
            rect with
            {
                Width = rect.Width * shown,
            },
            texture,
            new Area(0, 0, shown, 1),
            IsDesaturated
        );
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
