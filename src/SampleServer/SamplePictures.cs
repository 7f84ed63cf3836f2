using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace Saucepan.SampleServer;

/// <summary>Serves a square SVG drawing under the same name as PNG or JPEG, so that the samples stay editable.</summary>
internal static class SamplePictures
{
    private const int Side = 512;

    private static readonly ConcurrentDictionary<string, Lazy<byte[]>> painted = [];

    /// <summary>Null if the path names no picture that has a drawing.</summary>
    public static byte[]? Paint(string path)
    {
        SKEncodedImageFormat? format = Path.GetExtension(path) switch
        {
            ".png" => SKEncodedImageFormat.Png,
            ".jpg" => SKEncodedImageFormat.Jpeg,
            _ => null,
        };
        return
            format != null && SampleFiles.ReadText(Path.ChangeExtension(path, "svg")) is { } drawing
            ? painted.GetOrAdd(path, _ => new(() => Encode(drawing, format.Value))).Value
            : null;
    }

    private static byte[] Encode(string drawing, SKEncodedImageFormat format)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(drawing)!;
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        surface.Canvas.Scale(Side / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var file = image.Encode(format, quality: 92);
        return file.ToArray();
    }
}
