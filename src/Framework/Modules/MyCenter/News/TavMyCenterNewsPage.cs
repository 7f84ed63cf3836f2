/*
 * Ties the news tile, its data and the web view together. Launching creates the tile and connects
 * it; disposing undoes both, while the data manager keeps page and pictures for the next launch. A
 * tap leads through the parents' gate, if the page asks for it, to the web view, and closing that
 * view ends the visit. The on-screen flag follows this path, and each change of it made by a tap
 * or by leaving is announced to the center.
 */
using Tav.Base;
using Tav.Base.ParentsLock;
using Tav.Base.WebView;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>The news tile beside the parents' button, and the way from it to its page. Its data outlives the tile.</summary>
public sealed class TavMyCenterNewsPage : IDisposable
{
    private readonly NewsPageDataManager dataManager = new();
    private readonly NewsPageWebView messages = new();

    // There exactly while the news is launched.
    private NewsPageUI? ui;
    /// <summary>
    /// Belongs to this object and not to the tile, so it outlasts a relaunch.
    /// </summary>
    private bool hasBeenVisitedAndShouldHide;

    // The closing view's address can't tell: a new answer of the backend may have chosen another page meanwhile.
    private bool isPageOpen;

    public TavMyCenterNewsPage()
    {
        dataManager.Initialize();
        // Connected for the object's whole life; pictures that come without a tile are ignored
        // here, but the data manager can deliver them later.
        dataManager.OnNewsPageIconAndStickerIconLoaded += HandleOnImagesLoaded;
    }

    public event Action? OnUIToggled;

    /// <summary>From the tap on the tile until the gate has failed or the page is closed.</summary>
    public bool IsOnScreen { get; private set; }

    public static bool IsNewsPageEnabled() => TavBaseWebViewSupportChecker.IsWebViewSupported();

    public void Launch()
    {
        // Without web view support there is no tile, and the calls to show, hide or move it do
        // nothing.
        if (!IsNewsPageEnabled())
            return;
        ui = PersistentObject.From(NewsPageUI.ClassName).Get<NewsPageUI>()!;
        ui.OnNewsPageEnter += HandleOnNewsPageEnter;
        ui.Initialize();
        TavBaseWebView.OnWebViewMessageReceived += messages.OnNewsPageWebViewMessageReceived;
        // Needs the tile in place, as it sets the pictures within this call. They may have come
        // before the launch or be left from an earlier one.
        dataManager.LoadNewsPageIconAndStickerIconFromCache();
        TavBaseWebView.OnWebViewOpened += HandleOnWebViewOpened;
        TavBaseWebView.OnWebViewClosed += HandleOnWebViewClosed;
    }

    public void Dispose()
    {
        // Makes a second call, or one without a launch, harmless to the web view's subscriptions.
        if (ui == null)
            return;
        TavBaseWebView.OnWebViewOpened -= HandleOnWebViewOpened;
        TavBaseWebView.OnWebViewClosed -= HandleOnWebViewClosed;
        TavBaseWebView.OnWebViewMessageReceived -= messages.OnNewsPageWebViewMessageReceived;
        ui.Dispose();
        ui.SceneObject.SetActive(false);
        ui.SceneObject.Destroy();
        // Cleared before leaving, so a gate that answers afterwards finds no tile and opens no
        // page.
        ui = null;
        LeaveScreen();
    }

    public void ApplyBackendData(TavMyCenterNewsPageData newsPageData) =>
        dataManager.ApplyBackendData(newsPageData);

    public void AnimateInNewsPage() => ShowUnlessVisited(instantly: false);

    public void AnimateInNewsPageInstantly() => ShowUnlessVisited(instantly: true);

    public void AnimateOutNewsPage() => TryHideNewsPage(instantly: false);

    public void AnimateOutNewsPageInstantly() => TryHideNewsPage(instantly: true);

    /// <summary>Also a page that hides after its visit.</summary>
    public void TryShowNewsPage(bool instantly) => ui?.TryShowNewsPageUI(instantly);

    public void TryHideNewsPage(bool instantly) => ui?.TryHideNewsPageUI(instantly);

    public void ReturnToForeground() => ui?.ReturnToForeground();

    public void SendToBackground() => ui?.SendToBackground();

    private void ShowUnlessVisited(bool instantly)
    {
        if (!hasBeenVisitedAndShouldHide)
            TryShowNewsPage(instantly);
    }

    private void HandleOnImagesLoaded(byte[] tile, byte[]? sticker)
    {
        if (ui == null)
            return;
        // Both pictures go first, because the setup shows the sticker only if its bytes are there.
        ui.SetNewsPageButtonIcon(tile);
        ui.SetStickerIcon(sticker);
        ui.SetUpUI(
            dataManager.GetNewsPageStickerStatus(),
            dataManager.GetNewsPageStickerTitle(),
            dataManager.GetNewsPageSpeechBubbleText()
        );
        // The center asked for the tile before its picture came, so it grows in now.
        if (ui.IsWaitingToShow)
            ui.TryShowNewsPageUI(instantly: false);
    }

    private void HandleOnNewsPageEnter()
    {
        if (TavBase.IsOnScreen)
            return;
        // Set before the gate appears, so that the module already counts as on screen while the
        // gate is up.
        IsOnScreen = true;
        OnUIToggled?.Invoke();
        if (dataManager.GetNewsPageParentsLockOnEnter())
            TavParentsLockManager.Show(HandleGateOutcome, TavMyCenterAccessPoints.NewsPage);
        else
            OpenPage(hasPassedGate: false);
    }

    private void HandleGateOutcome(bool passed)
    {
        // The tile may have been disposed while the gate was open; passing it then only ends the
        // visit.
        if (passed && ui != null)
            OpenPage(hasPassedGate: true);
        else
            LeaveScreen();
    }

    private void OpenPage(bool hasPassedGate)
    {
        if (dataManager.NewsPageShouldHideAfterVisit())
        {
            hasBeenVisitedAndShouldHide = true;
            AnimateOutNewsPageInstantly();
        }
        // Whoever passed the gate on entering can follow links and leave freely. On a page without
        // a gate on entry, the first link or the way out asks for it, and one pass covers the rest
        // of the visit.
        messages.LinksNeedGate = !hasPassedGate;
        if (
            !TavBaseWebView.OpenCustomizedWebView(
                dataManager.GetNewsPageWebsiteUrl(),
                new() { LeaveGuard = messages.FollowThroughGate }
            )
        )
            LeaveScreen();
    }

    private void HandleOnWebViewOpened(string initialUrl)
    {
        // The event also comes for other views, such as the help desk, so the address decides
        // whether it is the news.
        if (initialUrl == dataManager.GetNewsPageWebsiteUrl())
            IsOnScreen = isPageOpen = true;
    }

    private void HandleOnWebViewClosed(string initialUrl)
    {
        if (isPageOpen)
            LeaveScreen();
    }

    private void LeaveScreen()
    {
        // All flags are reset before the announcement, since listeners ask for the state while
        // they handle it.
        IsOnScreen = isPageOpen = messages.LinksNeedGate = false;
        OnUIToggled?.Invoke();
    }
}
