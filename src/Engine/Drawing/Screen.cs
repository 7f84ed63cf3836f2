using Saucepan.Engine.Values;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// The picture as rules and pointer know it: always 800 high, with the window's width at that height. A window wider
/// than 13:6 or narrower than 4:3 gets bars beside or above the picture.
/// </summary>
public sealed class Screen
{
    public const float Height = 800;
    private const float Narrowest = 4f / 3;
    private const float Widest = 13f / 6;

    private readonly ReactiveValue<Vector2> size = new(new(1280, Height));

    /// <summary>In logical units, origin at the lower left. Tells who subscribes what it is now and every change.</summary>
    public ReactiveValue<Vector2> Size => size;

    public float Width => size.Value.X;

    public float Ratio => Width / Height;

    /// <summary>The part of the window that the picture fills, in pixels from its lower left corner.</summary>
    public Area Filled { get; private set; } = new(0, 0, 1280, Height);

    /// <summary>The window's own size in pixels, bars included; it may be taller than wide.</summary>
    public ReactiveValue<Vector2> Pixels { get; } = new(new(1280, Height));

    /// <summary>The picture in logical units.</summary>
    public Area Picture => new(0, 0, Width, Height);

    /// <summary>The whole window in logical units: where there are bars, it begins below or left of the origin.</summary>
    public Area Window =>
        new(
            -Filled.X / Scale,
            -Filled.Y / Scale,
            Width + 2 * Filled.X / Scale,
            Height + 2 * Filled.Y / Scale
        );

    /// <summary>Pixels per logical unit: what text and icons are drawn for.</summary>
    public float Scale => Filled.Height / Height;

    /// <summary>The window has another size now, in pixels.</summary>
    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0)
            return;
        var ratio = Math.Clamp((float)width / height, Narrowest, Widest);
        var inner = new Vector2(MathF.Min(width, height * ratio), MathF.Min(height, width / ratio));
        Filled = new((width - inner.X) / 2, (height - inner.Y) / 2, inner.X, inner.Y);
        size.Value = new(Height * ratio, Height);
        Pixels.Value = new(width, height);
    }

    /// <summary>From window pixels, counted from the upper left, to the logical screen.</summary>
    public Vector2 FromWindow(Vector2 pixel, float windowHeight) =>
        new((pixel.X - Filled.X) / Scale, (windowHeight - pixel.Y - Filled.Y) / Scale);
}
