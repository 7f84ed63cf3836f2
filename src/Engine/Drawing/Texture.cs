using System.Runtime.InteropServices;
using SkiaSharp;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// A picture in memory. The window uploads it once for each <see cref="Version"/> it draws; call <see cref="Changed"/>
/// after rewriting pixels.
/// </summary>
public sealed class Texture(int width, int height)
{
    private const int LongestSide = 4096;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Red, green, blue, opacity, a byte each, colours multiplied by opacity; the upper row comes first.</summary>
    public byte[] Pixels { get; } = new byte[width * height * 4];

    public int Version { get; private set; }

    public void Changed() => Version++;

    /// <summary>Paints with Skia; its origin is the upper left corner.</summary>
    public static Texture Draw(int width, int height, Action<SKCanvas> draw)
    {
        var texture = new Texture(width, height);
        texture.Redraw(draw);
        return texture;
    }

    /// <summary>Reads a PNG or JPEG file, on any thread. Null for anything else, and over 4096 pixels a side.</summary>
    public static unsafe Texture? Decode(ReadOnlySpan<byte> file)
    {
        if (file.IsEmpty)
            return null;
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        // The size comes first: a file of a few kilobytes can claim gigabytes.
        if (
            codec
            is not {
                EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg,
                Info: { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } size
            }
        )
            return null;
        var texture = new Texture(size.Width, size.Height);
        fixed (byte* pixels = texture.Pixels)
            return codec.GetPixels(LayoutOf(texture), (nint)pixels) == SKCodecResult.Success
                ? texture
                : null;
    }

    /// <summary>A block of pixels, lowest row first, each colour as it is without its opacity.</summary>
    public Color[] GetPixels(int x, int y, int width, int height)
    {
        var colors = new Color[width * height];
        for (var i = 0; i < colors.Length; i++)
        {
            var at = Place(x + i % width, y + i / width);
            var alpha = Pixels[at + 3] / 255f;
            var full = alpha == 0 ? 0 : 1 / (255 * alpha);
            colors[i] = new(Pixels[at] * full, Pixels[at + 1] * full, Pixels[at + 2] * full, alpha);
        }
        return colors;
    }

    /// <summary>Writes a block back; it shows after <see cref="Changed"/>.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<Color> colors)
    {
        for (var i = 0; i < width * height; i++)
            MemoryMarshal.Write(
                Pixels.AsSpan(Place(x + i % width, y + i / width)),
                FaceQuads.Pack(colors[i])
            );
    }

    /// <summary>The same picture in another size, smoothly.</summary>
    public Texture Resized(int width, int height)
    {
        using var image = ToImage();
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        return Draw(
            width,
            height,
            c => c.DrawImage(image, new SKRect(0, 0, width, height), smooth)
        );
    }

    /// <summary>Fills that size undistorted, with round corners; what sticks out is cut off. Smooth however much it shrinks.</summary>
    public Texture Thumbnail(int width, int height, float cornerRadius)
    {
        var scale = MathF.Max((float)width / Width, (float)height / Height);
        var (left, top) = ((width - Width * scale) / 2, (height - Height * scale) / 2);
        using var image = ToImage();
        using var shader = image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            SKMatrix.CreateScaleTranslation(scale, scale, left, top)
        );
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        return Draw(
            width,
            height,
            c => c.DrawRoundRect(0, 0, width, height, cornerRadius, cornerRadius, paint)
        );
    }

    internal SKImage ToImage() => SKImage.FromPixelCopy(LayoutOf(this), Pixels);

    private int Place(int x, int y) => ((Height - 1 - y) * Width + x) * 4;

    /// <summary>Wipes it and paints anew.</summary>
    public unsafe void Redraw(Action<SKCanvas> draw)
    {
        fixed (byte* pixels = Pixels)
        {
            using var surface = SKSurface.Create(LayoutOf(this), (nint)pixels, Width * 4);
            surface.Canvas.Clear(SKColors.Transparent);
            draw(surface.Canvas);
            surface.Flush();
        }
        Changed();
    }

    private static SKImageInfo LayoutOf(Texture texture) =>
        new(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
