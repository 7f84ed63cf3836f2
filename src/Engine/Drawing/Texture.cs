using SkiaSharp;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// A picture in memory. The window uploads it once for each <see cref="Version"/> it draws; call <see cref="Changed"/>
/// after rewriting pixels.
/// </summary>
public sealed class Texture(int width, int height)
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Red, green, blue, opacity, a byte each, colours multiplied by opacity; the upper row comes first.</summary>
    public byte[] Pixels { get; } = new byte[width * height * 4];

    /// <summary>Starts again at the borders instead of drawing out the last pixel.</summary>
    public bool Repeats { get; set; }

    public int Version { get; private set; }

    public void Changed() => Version++;

    /// <summary>Paints with Skia; its origin is the upper left corner.</summary>
    public static Texture Draw(int width, int height, Action<SKCanvas> draw)
    {
        var texture = new Texture(width, height);
        texture.Redraw(draw);
        return texture;
    }

    /// <summary>Wipes it and paints anew.</summary>
    public unsafe void Redraw(Action<SKCanvas> draw)
    {
        var layout = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        fixed (byte* pixels = Pixels)
        {
            using var surface = SKSurface.Create(layout, (nint)pixels, Width * 4);
            surface.Canvas.Clear(SKColors.Transparent);
            draw(surface.Canvas);
            surface.Flush();
        }
        Changed();
    }
}
