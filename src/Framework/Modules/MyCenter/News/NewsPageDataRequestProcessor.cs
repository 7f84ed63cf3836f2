/*
 * Loads the two pictures of a news page, each through a slot that holds its latest request and its
 * last good bytes. A finished request fills its slot, then the completion check raises the event
 * if there is a tile. One page can therefore raise it more than once: for the tile alone, then
 * again with the sticker.
 */
using Tav.Base.Caching;
using static Tav.MyCenter.TavMyCenter;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>Fetches a page's tile and sticker. Each keeps its last picture until a new one has come.</summary>
public sealed class NewsPageDataRequestProcessor
{
    private const string Classname = nameof(NewsPageDataRequestProcessor);
    private const string ModuleKey = "TavMyCenter";

    private readonly Slot tile = new();
    private readonly Slot sticker = new();

    /// <summary>With tile and sticker, whenever either arrives, but never without the tile.</summary>
    public event Action<byte[], byte[]?>? OnNewsPageIconAndPromptIconRequestComplete;

    public byte[]? GetNewsPageIconBytes() => tile.Bytes;

    public byte[]? GetStickerIconBytes() => sticker.Bytes;

    public void HandleRequestNewsPageIconAndStickerIcon(TavMyCenterNewsPageSingleData page)
    {
        RequestIcon(tile, page.iconUrl, "News Page Icon URL is null, please check backend-data!");
        // Without a sticker its slot stays untouched and its old bytes still go out with the
        // event; the page's sticker status decides whether they are seen.
        if (page.stickerEnable)
            RequestIcon(
                sticker,
                page.stickerImageUrl,
                "News Page Sticker Icon URL is null, please check backend-data!"
            );
    }

    private void RequestIcon(Slot slot, string url, string errorWithoutUrl)
    {
        if (url == "")
        {
            TavMyCenterLogger.LogError(Classname, errorWithoutUrl);
            return;
        }
        // An older answer that comes late must not replace the newer picture.
        slot.Request?.Stop();
        var request = slot.Request = new(ModuleKey, url);
        // The callback keeps its own request, since the slot may hold a later one by then.
        request.Start(bytes => Receive(slot, request, bytes));
        if (!request.IsFromCache)
            return;
        TavMyCenterLogger.Log(Classname, $"Reading from cache for {request.FileName} Icon image.");
        // If the callback has already run inside the start, listeners hear of the same pictures
        // twice, so they must bear repetition.
        CheckCompletion();
    }

    private void Receive(Slot slot, PictureRequest request, byte[]? bytes)
    {
        // A failed request raises no event, and the slot keeps what it had.
        if (bytes == null)
        {
            TavMyCenterLogger.Log(
                Classname,
                $"{request.FileName} Icon Request failed with code: {request.ResponseCode}"
            );
            return;
        }
        if (!request.IsFromCache)
            TavMyCenterLogger.Log(Classname, request.FileName + " Icon has been downloaded");
        slot.Bytes = bytes;
        CheckCompletion();
    }

    private void CheckCompletion()
    {
        if (tile.Bytes != null)
            OnNewsPageIconAndPromptIconRequestComplete?.Invoke(tile.Bytes, sticker.Bytes);
    }

    private sealed class Slot
    {
        public PictureRequest? Request { get; set; }

        public byte[]? Bytes { get; set; }
    }
}
