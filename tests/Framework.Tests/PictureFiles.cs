using SkiaSharp;

namespace Saucepan.Framework.Tests;

internal static class PictureFiles
{
    /// <summary>A file with a plain picture of that size.</summary>
    public static byte[] Png(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Coral);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
