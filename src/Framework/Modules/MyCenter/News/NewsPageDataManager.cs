/*
 * Holds the list of news pages and the index of the current one, which is also kept in the
 * settings so that the turn goes on after a restart. An answer of the backend replaces the list,
 * moves the index and requests the pictures of the chosen page. Their arrival is passed on through
 * the event. The getters read the current page and fall back to false or empty text when there is
 * none.
 */
using Saucepan.Engine.Ticks;
using static Tav.MyCenter.TavMyCenter;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>Chooses the page that the tile shows: the next one with every answer of the backend.</summary>
public sealed class NewsPageDataManager
{
    public const string NewsPageOrderIndexKey = "NewsPageOrderIndexKey";

    private const string ClassName = nameof(NewsPageDataManager);

    private readonly NewsPageDataRequestProcessor requestProcessor = new();
    private List<TavMyCenterNewsPageSingleData> pages = [];
    private int newsPageOrderIndex;

    /// <summary>With tile and sticker. It may come several times for one page.</summary>
    public event Action<byte[], byte[]?>? OnNewsPageIconAndStickerIconLoaded;

    /// <summary>
    /// Null when the list is empty, as the index is then 0 and out of range.
    /// </summary>
    private TavMyCenterNewsPageSingleData? Page => pages.ElementAtOrDefault(newsPageOrderIndex);

    public void Initialize() =>
        requestProcessor.OnNewsPageIconAndPromptIconRequestComplete += (tile, sticker) =>
            OnNewsPageIconAndStickerIconLoaded?.Invoke(tile, sticker);

    public void ApplyBackendData(TavMyCenterNewsPageData newsPageData)
    {
        // The center asks no platform what is installed.
        pages = Exclude(newsPageData.newsPageList, installedApps: []);
        var settings = World.Current.Settings;
        var next = settings.GetInt(NewsPageOrderIndexKey, newsPageOrderIndex);
        // The stored index may be too large for the new list. With three pages, a stored 2 shows
        // the last page and stores 3; the next answer finds 3 out of range, shows page 0 and
        // stores 1.
        newsPageOrderIndex = next >= 0 && next < pages.Count ? next : 0;
        TavMyCenterLogger.Log(ClassName, "NewsPage index to show : " + newsPageOrderIndex);
        settings.Set(NewsPageOrderIndexKey, newsPageOrderIndex + 1);
        if (Page is { } page)
            requestProcessor.HandleRequestNewsPageIconAndStickerIcon(page);
    }

    /// <summary>Delivers the pictures that have come already once more.</summary>
    public void LoadNewsPageIconAndStickerIconFromCache()
    {
        if (requestProcessor.GetNewsPageIconBytes() is { } tile)
            OnNewsPageIconAndStickerIconLoaded?.Invoke(
                tile,
                requestProcessor.GetStickerIconBytes()
            );
    }

    public bool GetNewsPageParentsLockOnEnter() => Page?.parentsLockOnEnter ?? false;

    public bool NewsPageShouldHideAfterVisit() => Page?.hideAfterVisit ?? false;

    public string GetNewsPageWebsiteUrl() => Page?.websiteUrl ?? "";

    public bool GetNewsPageStickerStatus() => Page?.stickerEnable ?? false;

    public string GetNewsPageStickerTitle() => Page?.stickerTitle ?? "";

    public string GetNewsPageSpeechBubbleText() => Page?.speechBubbleText ?? "";

    private static List<TavMyCenterNewsPageSingleData> Exclude(
        TavMyCenterNewsPageSingleData[] pages,
        List<string> installedApps
    )
    {
        TavMyCenterLogger.Log(
            ClassName,
            "Found installed apps : \n" + string.Join("\n ", installedApps)
        );
        // A page drops out only when it names programs and all of them are installed. The test for
        // an empty list is needed because All is true for one, which would drop every page without
        // conditions.
        return
        [
            .. pages.Where(page =>
                page.excludeBasedOnInstalledApps is []
                || !page.excludeBasedOnInstalledApps.All(installedApps.Contains)
            ),
        ];
    }
}
