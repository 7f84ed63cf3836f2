using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Tav.WebRequest;

namespace Tav.Base.Caching;

/// <summary>
/// Gets a PNG or JPEG file from the cache, or else downloads and caches it. Bytes that don't decode count as none. It
/// reports once, in a later tick, unless it is stopped first.
/// </summary>
public sealed class PictureRequest(string cacheKey, string url)
{
    private Action<byte[]?>? onDone;
    private TavWebRequest? download;
    private Routine? check;

    /// <summary>Its name in the cache.</summary>
    public string FileName { get; } = url[(url.LastIndexOf('/') + 1)..];

    /// <summary>Turns false when the cached file proves useless and is fetched again.</summary>
    public bool IsFromCache => download == null;

    /// <summary>Of the download, once it has ended.</summary>
    public long ResponseCode { get; private set; }

    /// <param name="onBytes">Gets null if there is no picture to be had.</param>
    public void Start(Action<byte[]?> onBytes)
    {
        onDone = onBytes;
        if (!TavBaseCacher.Instance.ReadFromCache(cacheKey, FileName, Check))
            Download();
    }

    public void Stop()
    {
        onDone = null;
        download?.StopRequest();
        check?.Stop();
    }

    private void Download()
    {
        download = new(new TavWebRequest.GetRequestConfiguration(url));
        download.OnRequestDone += response =>
        {
            ResponseCode = response.ResponseCode;
            Check(response.HasError ? null : response.BinaryData);
        };
    }

    private void Check(byte[]? bytes)
    {
        // A cache read can't be stopped, only ignored.
        if (onDone != null)
            check = BackgroundWork.Start(
                () => Texture.Decode(bytes) == null ? null : bytes,
                Finish
            );
    }

    private void Finish(byte[]? picture)
    {
        if (picture == null && IsFromCache)
        {
            Download();
            return;
        }
        if (picture != null && !IsFromCache)
            TavBaseCacher.Instance.WriteToCacheInBackground(cacheKey, FileName, picture);
        onDone?.Invoke(picture);
    }
}
