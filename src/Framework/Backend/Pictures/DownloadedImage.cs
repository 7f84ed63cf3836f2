using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base.Caching;

/// <summary>
/// Shows a picture file in the image beside it. It is decoded off the main thread, and kept no larger than the element
/// needs it.
/// </summary>
public sealed class DownloadedImage : Behaviour
{
    private const float PixelsPerUnit = 2;

    private byte[]? file;
    private Routine? decoding;

    [Persistent]
    public float CornerRadius { get; set; }

    /// <summary>The picture before stays until this one is ready. Null lets go of the texture at once.</summary>
    public void Show(byte[]? bytes)
    {
        if (bytes == file)
            return;
        file = bytes;
        decoding?.Stop();
        decoding = null;
        if (bytes == null)
        {
            SetTexture(null);
            return;
        }
        var (size, radius) = (
            Get<RectTransform>()!.Size * PixelsPerUnit,
            CornerRadius * PixelsPerUnit
        );
        decoding = BackgroundWork.Start(
            () => Texture.Decode(bytes)?.Thumbnail((int)size.X, (int)size.Y, radius),
            SetTexture
        );
    }

    protected override void OnDestroy() => decoding?.Stop();

    private void SetTexture(Texture? texture)
    {
        var image = Get<Image>()!;
        (image.Texture, image.Enabled) = (texture, texture != null);
    }
}
