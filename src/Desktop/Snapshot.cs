/*
 * Reads the drawn pixels back from OpenGL and encodes them as PNG, so it needs the window's
 * context on the calling thread.
 */
using Raylib_cs;
using SkiaSharp;

namespace Saucepan.Desktop;

/// <summary>Writes what was just drawn as a picture file.</summary>
internal static unsafe class Snapshot
{
    public static void Save(string path)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            var layout = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            // Wraps Raylib's memory without copying; image is disposed before the finally block
            // frees it.
            using var image = SKImage.FromPixels(layout, (nint)pixels, width * 4);
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            // The full path gives a bare file name a folder; only a root yields null.
            if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder)
                Directory.CreateDirectory(folder);
            using var file = File.Create(path);
            png.SaveTo(file);
        }
        finally
        {
            Raylib.MemFree(pixels);
        }
    }
}
