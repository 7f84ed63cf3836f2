/*
 * Gives the game one static entrance to the web view and keeps at most one overlay per world.
 * Opening checks for support, then for a view already open, and then creates an overlay, wires its
 * events to the subscribers and loads the address. When the overlay reports its end, it is
 * destroyed and its place is freed. Subscribers and the default options live in State, so they
 * outlast the single view.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.WebView.Core;

namespace Tav.Base.WebView;

/// <summary>Shows a web page over the game, one view at a time. What concerns the open view does nothing while there is none.</summary>
public static class TavBaseWebView
{
    private const string ClassName = nameof(TavBaseWebView);

    private static readonly PerWorld<State> state = new(() => new());

    /// <summary>The opening has begun; the page isn't there yet.</summary>
    public static event Action<string> OnWebViewOpened
    {
        add => state.Value.Opened += value;
        remove => state.Value.Opened -= value;
    }

    public static event Action<string> OnWebViewPageStarted
    {
        add => state.Value.PageStarted += value;
        remove => state.Value.PageStarted -= value;
    }

    public static event Action<string> OnWebViewPageLoaded
    {
        add => state.Value.PageLoaded += value;
        remove => state.Value.PageLoaded -= value;
    }

    /// <summary>The view stays open and shows the friendly page.</summary>
    public static event Action<string> OnWebViewErrorReceived
    {
        add => state.Value.ErrorReceived += value;
        remove => state.Value.ErrorReceived -= value;
    }

    /// <summary>With the address that it was opened with. A handler may open the next view.</summary>
    public static event Action<string> OnWebViewClosed
    {
        add => state.Value.Closed += value;
        remove => state.Value.Closed -= value;
    }

    public static event Action<string> OnURLOpenedInBrowser
    {
        add => state.Value.OpenedInBrowser += value;
        remove => state.Value.OpenedInBrowser -= value;
    }

    /// <summary>With the raw text, the path and the arguments.</summary>
    public static event Action<string, string, Dictionary<string, string>> OnWebViewMessageReceived
    {
        add => state.Value.MessageReceived += value;
        remove => state.Value.MessageReceived -= value;
    }

    /// <summary>
    /// One shared object: a change to it holds for each later opening without options of its own,
    /// and also reaches an open view that uses it.
    /// </summary>
    public static TavBaseWebViewConfig DefaultWebViewConfig => state.Value.DefaultConfig;

    private static TavBaseWebViewOverlay? Overlay => state.Value.Overlay;

    /// <inheritdoc cref="OpenCustomizedWebView"/>
    public static bool OpenWebView(string url) => OpenCustomizedWebView(url, null);

    /// <returns>False if no view was opened: then no <see cref="OnWebViewClosed"/> follows for this call.</returns>
    public static bool OpenCustomizedWebView(string url, TavBaseWebViewConfig? webviewConfig)
    {
        // Held in a local so that the handlers below keep to the state this view was opened with,
        // whenever they run.
        var own = state.Value;
        if (!TavBaseWebViewSupportChecker.IsWebViewSupported())
        {
            World.Current.Opener.Open(url);
            own.OpenedInBrowser?.Invoke(url);
            return false;
        }
        // A second opening is refused and the open view stays as it is. To change its page, use
        // OpenPageInCurrentWebView.
        if (Overlay != null)
        {
            TavLogger.LogError(
                ClassName,
                "WebView is already in use. Close the current webview instance before starting a new one."
            );
            return false;
        }
        // The place is taken before loading starts, so a handler that runs during the load already
        // finds the overlay.
        var overlay = own.Overlay = PersistentObject
            .From(TavBaseWebViewOverlay.ClassName)
            .Get<TavBaseWebViewOverlay>()!;
        // These end with the overlay. The message that closes it must still get through.
        overlay.OnWebViewPageStarted += page => own.PageStarted?.Invoke(page);
        // The delegate is read when the event is raised, so subscribers added after the opening
        // are heard as well.
        overlay.OnWebViewPageLoaded += page => own.PageLoaded?.Invoke(page);
        overlay.OnWebViewErrorReceived += page => own.ErrorReceived?.Invoke(page);
        overlay.OnWebViewMessageReceived += (raw, path, args) =>
            own.MessageReceived?.Invoke(raw, path, args);
        overlay.OnWebViewFinished += initialUrl =>
        {
            overlay.SceneObject.SetActive(false);
            overlay.SceneObject.Destroy();
            // Freed before Closed is raised: a handler that opens the next view would otherwise be
            // refused because one is still in use.
            own.Overlay = null;
            own.Closed?.Invoke(initialUrl);
        };
        // The wiring must be done by now, because the overlay can go as far as loading the page
        // within this call if the screen needn't turn. Without options the shared default ones are
        // used.
        overlay.LoadWebView(url, webviewConfig ?? DefaultWebViewConfig);
        own.Opened?.Invoke(url);
        return true;
    }

    /// <summary>
    /// With no view open this is a normal opening with the default options, so the address may also
    /// end up in the browser.
    /// </summary>
    public static void OpenPageInCurrentWebView(string url)
    {
        if (Overlay is { } overlay)
            overlay.LoadPage(url);
        else
            OpenWebView(url);
    }

    public static void ReloadCurrentPage() => Overlay?.ReloadPage();

    public static void ShowToolbar() => Overlay?.ShowToolbar();

    public static void ToggleAndroidLoadingIndicator(bool enabled) =>
        Overlay?.ToggleAndroidLoadingIndicator(enabled);

    /// <summary>
    /// With no view open the script is dropped and the callback is never called, so nothing should
    /// wait for it. The same holds for EvaluateJavaScript.
    /// </summary>
    public static void AddJavaScript(
        string javascript,
        Action<TavBaseWebViewJavaScriptPayload>? callback = null
    ) => Overlay?.AddJavaScript(javascript, callback);

    public static void EvaluateJavaScript(
        string javascript,
        Action<TavBaseWebViewJavaScriptPayload>? callback = null
    ) => Overlay?.EvaluateJavaScript(javascript, callback);

    /// <summary>
    /// Plain delegate fields rather than events, so that the outer class can both add handlers and
    /// invoke them.
    /// </summary>
    private sealed class State
    {
        public readonly TavBaseWebViewConfig DefaultConfig = new();
        public TavBaseWebViewOverlay? Overlay;
        public Action<string>? Opened;
        public Action<string>? PageStarted;
        public Action<string>? PageLoaded;
        public Action<string>? ErrorReceived;
        public Action<string>? Closed;
        public Action<string>? OpenedInBrowser;
        public Action<string, string, Dictionary<string, string>>? MessageReceived;
    }
}
