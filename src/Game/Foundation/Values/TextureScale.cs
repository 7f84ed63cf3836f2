using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Foundation.Values;

public static class TextureScale
{
    /// <summary>The same picture in another size, each pixel mixed from the four around its place.</summary>
    public static Texture Bilinear(Texture texture, int newWidth, int newHeight) =>
        texture.Resized(newWidth, newHeight);
}
