using System.Collections.Concurrent;
using System.Xml.Linq;
using Saucepan.Engine.Drawing;
using SkiaSharp;
using Svg.Skia;

namespace Saucepan.Engine.Ui;

/// <summary>
/// A drawing that is sharp at every size: each size in pixels gets a texture of its own, made once, and shared.
/// </summary>
public sealed class Artwork(Vector2 size, Action<SKCanvas> draw)
{
    // A window that is pulled larger asks for a new size with every picture.
    private const int MostSizes = 12;

    private readonly Action<SKCanvas> draw = draw;
    private readonly ConcurrentDictionary<(int Width, int Height), Task<Texture>> textures = [];
    private Texture? latest;

    /// <summary>
    /// An SVG file. Where it says "currentColor", this colour is meant; its root may say how it is stretched:
    /// <c>data-border="34"</c>, and <c>data-grows="true"</c> if the border grows with the height.
    /// </summary>
    public static Artwork Svg(string svg, string color)
    {
        var root = XElement.Parse(svg);
        // Reading the shapes takes longest, and is left to whoever paints first.
        var picture = new Lazy<SKPicture>(() =>
            new SKSvg().FromSvg(svg.Replace("currentColor", color))
            ?? throw new FormatException("Not an SVG drawing: " + svg)
        );
        return new(
            new((float)root.Attribute("width")!, (float)root.Attribute("height")!),
            canvas => canvas.DrawPicture(picture.Value)
        )
        {
            Border = (float?)root.Attribute("data-border") ?? 0,
            GrowsWithHeight = (bool?)root.Attribute("data-grows") ?? false,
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
            GrowsWithHeight = GrowsWithHeight,
        };

    /// <summary>This drawing with a rim of one colour round its shapes.</summary>
    /// <param name="width">In the drawing's own units.</param>
    public Artwork Rimmed(Color color, float width) =>
        new(
            Size,
            canvas =>
            {
                using var filter = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.SrcIn);
                using var paint = new SKPaint { ColorFilter = filter };
                canvas.SaveLayer(paint);
                for (var angle = 0f; angle < MathF.Tau; angle += MathF.Tau / 16)
                {
                    var (sin, cos) = MathF.SinCos(angle);
                    canvas.Translate(cos * width, sin * width);
                    draw(canvas);
                    canvas.Translate(-cos * width, -sin * width);
                }
                canvas.Restore();
                draw(canvas);
            }
        );

    /// <summary>Its natural size in screen units.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>
    /// How much of each edge keeps its size when the rest is stretched, so that a panel's corners stay round.
    /// </summary>
    public float Border { get; init; }

    /// <summary>The border grows with the element, so that the ends of a bar stay round at any height.</summary>
    public bool GrowsWithHeight { get; init; }

    /// <summary>The drawing in this size, in pixels.</summary>
    /// <param name="pixelsPerUnit">How large the border is drawn.</param>
    public Texture At(int width, int height, float pixelsPerUnit) =>
        Make(width, height, pixelsPerUnit, isAwaited: true).GetAwaiter().GetResult();

    /// <summary>The same without waiting: until it is made, another size serves, or none the very first time.</summary>
    internal Texture? Near(int width, int height, float pixelsPerUnit)
    {
        var making = Make(width, height, pixelsPerUnit, isAwaited: false);
        if (making.IsCompleted)
            latest = making.GetAwaiter().GetResult();
        return latest;
    }

    private Task<Texture> Make(int width, int height, float pixelsPerUnit, bool isAwaited)
    {
        if (textures.TryGetValue((width, height), out var known))
            return known;
        if (textures.Count >= MostSizes)
            textures.Clear();
        var drawing = textures[(width, height)] = DrawingTask(width, height, pixelsPerUnit);
        // Whoever waits anyway draws it too: the other threads may have many models to make first.
        if (isAwaited)
            drawing.RunSynchronously(TaskScheduler.Default);
        else
            drawing.Start(TaskScheduler.Default);
        return drawing;
    }

    // On its own, so that only a new drawing pays for the closure.
    private Task<Texture> DrawingTask(int width, int height, float pixelsPerUnit) =>
        new(() =>
            Texture.Draw(width, height, canvas => Draw(canvas, new(width, height), pixelsPerUnit))
        );

    internal void Draw(SKCanvas canvas, Vector2 pixels, float pixelsPerUnit)
    {
        if (Border <= 0)
        {
            canvas.Scale(pixels.X / Size.X, pixels.Y / Size.Y);
            draw(canvas);
            return;
        }
        // Drawn once at its own size, then pulled apart in nine: corners stay, edges and middle stretch.
        var scale = GrowsWithHeight ? pixels.Y / Size.Y : pixelsPerUnit;
        var edge = (int)MathF.Min(Border * scale, MathF.Min(pixels.X, pixels.Y) / 2);
        // A bar that has just begun to fill is too thin for its round ends.
        if (edge == 0)
            return;
        scale = edge / Border;
        var size = new SKSizeI((int)MathF.Round(Size.X * scale), (int)MathF.Round(Size.Y * scale));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(size.Width / Size.X, size.Height / Size.Y);
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        canvas.DrawImageNinePatch(
            image,
            new(
                edge,
                edge,
                Math.Max(edge + 1, size.Width - edge),
                Math.Max(edge + 1, size.Height - edge)
            ),
            new SKRect(0, 0, pixels.X, pixels.Y),
            SKFilterMode.Linear
        );
    }
}
