using System.Collections.Concurrent;
using Saucepan.Engine.Drawing;
using SkiaSharp;
using Svg.Skia;

namespace Saucepan.Engine.Ui;

/// <summary>
/// A drawing that is sharp at every size: each size in pixels gets a texture of its own, made once and shared.
/// </summary>
public sealed class Artwork(Vector2 size, Action<SKCanvas> draw)
{
    private readonly Action<SKCanvas> draw = draw;

    // Drawings are shared by worlds on several threads.
    private readonly ConcurrentDictionary<(int Width, int Height), Texture> textures = [];

    /// <summary>Reads an SVG file. Where it says "currentColor", this colour is meant.</summary>
    public static Artwork Svg(string svg, string color = "#FFFAF0", float border = 0)
    {
        var reader = new SKSvg();
        var picture =
            reader.FromSvg(svg.Replace("currentColor", color))
            ?? throw new FormatException("Not an SVG drawing: " + svg[..Math.Min(80, svg.Length)]);
        return new(
            new(picture.CullRect.Width, picture.CullRect.Height),
            canvas => canvas.DrawPicture(picture)
        )
        {
            Border = border,
        };
    }

    /// <summary>This drawing with another one of the same size on top.</summary>
    public Artwork With(Artwork top) =>
        new(
            Size,
            canvas =>
            {
                draw(canvas);
                top.draw(canvas);
            }
        )
        {
            Border = Border,
        };

    /// <summary>Its natural size in screen units.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>
    /// How much of each edge keeps its size when the rest is stretched, so that a panel's corners stay round.
    /// </summary>
    public float Border { get; init; }

    /// <param name="pixelsPerUnit">How large the border is drawn.</param>
    public Texture At(int width, int height, float pixelsPerUnit)
    {
        if (textures.TryGetValue((width, height), out var known))
            return known;
        var texture = Texture.Draw(
            width,
            height,
            canvas => Draw(canvas, new(width, height), pixelsPerUnit)
        );
        return textures.GetOrAdd((width, height), texture);
    }

    private void Draw(SKCanvas canvas, Vector2 pixels, float pixelsPerUnit)
    {
        if (Border <= 0)
        {
            canvas.Scale(pixels.X / Size.X, pixels.Y / Size.Y);
            draw(canvas);
            return;
        }
        // Nine parts: corners at their own size, edges stretched along one side, the middle along both.
        var edge = MathF.Min(Border * pixelsPerUnit, MathF.Min(pixels.X, pixels.Y) / 2);
        Span<float> fromX = [0, Border, Size.X - Border, Size.X];
        Span<float> fromY = [0, Border, Size.Y - Border, Size.Y];
        Span<float> toX = [0, edge, pixels.X - edge, pixels.X];
        Span<float> toY = [0, edge, pixels.Y - edge, pixels.Y];
        for (var x = 0; x < 3; x++)
        for (var y = 0; y < 3; y++)
        {
            var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
            if (to.Width <= 0 || to.Height <= 0)
                continue;
            canvas.Save();
            canvas.ClipRect(to);
            canvas.Translate(to.Left, to.Top);
            canvas.Scale(
                to.Width / (fromX[x + 1] - fromX[x]),
                to.Height / (fromY[y + 1] - fromY[y])
            );
            canvas.Translate(-fromX[x], -fromY[y]);
            draw(canvas);
            canvas.Restore();
        }
    }
}
