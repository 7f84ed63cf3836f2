/*
 * Runs one web view from its opening to its end. LoadWebView wires the viewer, applies the options
 * and asks for the orientation; OnOriented then sees to the user agent, and ShowWebView loads the
 * page. From there the viewer's events drive the spinner and toolbar and are passed on to the
 * outside. The done button, Escape and a page message can all lead to CloseAndDestroyWebView,
 * which shuts things down, has the screen turned back and raises OnWebViewFinished. Two flags
 * guard the order: isShown says that the first page was handed to the viewer, isAboutToBeDestroyed
 * that closing has begun.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Pages.Loading;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.Base.Utilities;

namespace Tav.Base.WebView.Core;

/// <summary>Drives the page viewer for one opening, with its toolbar and loading indicators.</summary>
public sealed class TavBaseWebViewOverlay : ModalScreen, IUpdated
{
    public const string ClassName = nameof(TavBaseWebViewOverlay);
    /// <summary>
    /// This and the two messages below are compared with the whole raw text, case included. With
    /// anything added, such as an argument, a message is only passed on.
    /// </summary>
    public const string CloseWebViewRawMessage = PageMessage.Scheme + "://home";
    public const string HideWebViewNavigationButtonsRawMessage =
        PageMessage.Scheme + "://hideNavigationButtons";
    public const string ShowWebViewNavigationButtonsRawMessage =
        PageMessage.Scheme + "://showNavigationButtons";

    private const string DoneTextEnglishValue = "Done";
    private const string LoadingTextEnglishValue = "Loading...";

    // Null until the first opening of a run has worked it out.
    private static readonly PerWorld<string?> cachedUserAgent = new();

    private TavBaseWebViewConfig config = null!;
    private TavBaseWebViewOrientationHelper orientationHelper = null!;
    private TavBaseWebViewToolbar? toolbar;
    private TavBaseTask? preparation;
    private string initialUrl = "";
    private bool isShown;
    /// <summary>
    /// Set once and never reset, as an overlay serves a single opening. What may come late, such as
    /// the end of a screen turn, has to check it.
    /// </summary>
    private bool isAboutToBeDestroyed;
    private bool cleansCacheAtPageStart;
    private int scriptCount;

    public event Action<string>? OnWebViewFinished;

    public event Action<string>? OnWebViewPageStarted;

    public event Action<string>? OnWebViewPageLoaded;

    public event Action<string>? OnWebViewErrorReceived;

    public event Action<string, string, Dictionary<string, string>>? OnWebViewMessageReceived;

    [Persistent]
    public PageView View { get; set; } = null!;

    [Persistent]
    public Image Background { get; set; } = null!;

    [Persistent]
    public TavBaseWebViewRect WebViewRect { get; set; } = null!;

    [Persistent]
    public TavBaseWebViewBackgroundLoadingIndicator BackgroundLoadingIndicator { get; set; } =
        null!;

    [Persistent]
    public TavBaseWebViewSpinner Spinner { get; set; } = null!;

    [Persistent]
    public TavSafeAreaScaler SafeAreaScaler { get; set; } = null!;

    [Persistent]
    public TavBaseWebViewToolbarCustomVisual PortraitToolbar { get; set; } = null!;

    [Persistent]
    public TavBaseWebViewToolbarCustomVisual LandscapeToolbar { get; set; } = null!;

    /// <summary>
    /// Call it once per overlay: each call would add the viewer's handlers again, and every event
    /// would then be handled twice.
    /// </summary>
    public void LoadWebView(string url, TavBaseWebViewConfig webviewConfig)
    {
        View.PageStarted += WebView_OnPageStarted;
        View.PageFinished += WebView_OnPageFinished;
        View.PageFailed += WebView_OnPageErrorReceived;
        View.MessageReceived += WebView_OnMessageReceived;
        View.LeaveGuard = webviewConfig.LeaveGuard;
        WebViewRect.OnWebViewRectUpdated += View.UpdateFrame;
        (config, initialUrl, orientationHelper) = (webviewConfig, url, new());

        ClearCookies(config.ClearCookiesBeforeShow);
        // Only noted here; the cleaning itself happens when the first page starts.
        cleansCacheAtPageStart = config.CleanCacheBeforeShow;
        Background.Color = config.SafeAreaBorderColor;
        var loadingText = config.LoadingIndicatorText.IfBlank(Localize(LoadingTextEnglishValue));
        BackgroundLoadingIndicator.Show(loadingText);
        Spinner.SetLoadingIndicatorText(loadingText);
        ToggleAndroidLoadingIndicator(
            config.ShowLoadingIndicator || config.CustomAndroidLoadingIndicator
        );

        // Must stay last. If the screen needn't turn, OnOriented runs before this call returns and
        // uses the options, the address and the handlers set above.
        orientationHelper.OrientAppForWebView(url, config, OnOriented);
    }

    /// <summary>Before the view shows, the address takes the place of the first one.</summary>
    public void LoadPage(string url)
    {
        // Until the first load there is no page to replace, so the new address is stored for
        // ShowWebView. OnWebViewFinished then reports it too.
        if (isShown)
            View.Load(url);
        else
            initialUrl = url;
    }

    public void ReloadPage() => View.Reload();

    /// <summary>For scripts whose value doesn't matter: the payload has data only for an error.</summary>
    public void AddJavaScript(
        string javascript,
        Action<TavBaseWebViewJavaScriptPayload>? callback
    ) => EvaluateJavaScript(javascript + "\n;''", callback);

    /// <summary>
    /// Scripts are numbered per overlay, "1", "2" and so on, so a caller can tell the answers
    /// apart. AddJavaScript comes through here as well and shares the count.
    /// </summary>
    public void EvaluateJavaScript(
        string javascript,
        Action<TavBaseWebViewJavaScriptPayload>? callback
    )
    {
        var identifier = $"{++scriptCount}";
        View.RunScript(
            javascript,
            result => callback?.Invoke(new(identifier, result.Text, result.HasFailed ? "-1" : "0"))
        );
    }

    public void ShowToolbar()
    {
        // A call during closing would bring back the toolbar that was just hidden.
        if (isAboutToBeDestroyed)
            return;
        // Built on first use and then kept. If the options leave the toolbar out, it stays null
        // until the game asks for it, so other code must allow for null. Later calls apply the
        // text, colours and buttons again.
        if (toolbar == null)
        {
            var custom = new TavBaseWebViewToolbarCustom(View);
            custom.Setup(PortraitToolbar, LandscapeToolbar, WebViewRect, CloseAndDestroyWebView);
            toolbar = custom;
        }
        toolbar.SetDoneButtonText(config.DoneButtonText.IfBlank(Localize(DoneTextEnglishValue)));
        if (config.ToolbarColorConfig is { } colors)
            toolbar.SetToolbarColors(colors);
        toolbar.ShowNavigationButtons(config.ShowToolbarNavigationButtons);
        if (config.DisableToolbarForwardButton)
            toolbar.DisableForwardNavigationButtons();
        toolbar.Show();
    }

    public void ToggleAndroidLoadingIndicator(bool enabled) =>
        Spinner.ToggleCustomAndroidLoading(enabled);

    public void ClearCookies(bool shouldClearCookies)
    {
        // On iOS the cookies stay, whatever the options say.
        if (shouldClearCookies && !Phone.IsIOS)
            PageSession.Current.ClearCookies();
    }

    public void CloseAndDestroyWebView()
    {
        // Closing can be asked for more than once, for instance by Escape while the screen is
        // turning back. A second pass would raise OnWebViewFinished again.
        if (isAboutToBeDestroyed)
            return;
        isAboutToBeDestroyed = true;
        // The user agent may still be in preparation, and that task would go on to show the view.
        preparation?.Stop();
        toolbar?.Hide();
        BackgroundLoadingIndicator.Hide();
        // This also drops a page that is still on its way, so the viewer raises nothing more.
        View.SceneObject.SetActive(false);
        Spinner.SetPageLoadingState(false);
        // The end is reported only after the screen is back, or at once if no turn is needed.
        // Cleaning comes before the event, because a handler may open the next view, whose cookies
        // and cache must not be wiped.
        orientationHelper.Close(() =>
        {
            ClearCookies(config.ClearCookiesAfterShow);
            if (config.CleanCacheAfterShow)
                PageSession.Current.CleanCache();
            OnWebViewFinished?.Invoke(initialUrl);
        });
    }

    void IUpdated.OnUpdate()
    {
        if (!isAboutToBeDestroyed)
            toolbar?.Execute();
    }

    protected override void OnEscape()
    {
        if (!config.EnableAndroidBackButton)
            return;
        // After going from page A to page B, the first Escape returns to A and the second closes
        // the view.
        if (View.CanGoBack)
            View.GoBack();
        else
            CloseAndDestroyWebView();
    }

    private static string Localize(string text) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            nameof(TavBase),
            text,
            isCustom: false
        );

    /// <summary>
    /// The view may have been closed while the screen was turning, and then no page must be loaded.
    /// </summary>
    private void OnOriented()
    {
        if (isAboutToBeDestroyed)
            return;
        // Worked out once and then reused, so later openings show the view directly without a
        // task.
        if (cachedUserAgent.Value is { } userAgent)
            ShowWebView(userAgent);
        else
            preparation = new(PrepareUserAgent());
    }

    /// <summary>
    /// Runs as a task that closing can stop. The result is stored and used in one step.
    /// </summary>
    private IEnumerator PrepareUserAgent()
    {
        var bundle = TavBase.Instance.RuntimeCoreData.buildInformationData.bundleIdentifier;
        ShowWebView(
            cachedUserAgent.Value = $"{View.DefaultUserAgent}/moku-{bundle}-{World.Options.Version}"
        );
        // There is nothing to wait for, but without a yield the method would not be an iterator.
        yield break;
    }

    /// <summary>
    /// The toolbar and the user agent are set before the load, so that the first request already
    /// carries the new user agent.
    /// </summary>
    private void ShowWebView(string userAgent)
    {
        // Checked here because the screen has finished turning by now; earlier it could still
        // report the old orientation.
        if (
            Phone.IsAndroid
            && TavBaseOrientationController.Instance.Orientation == ScreenOrientation.Portrait
        )
            SafeAreaScaler.EnableSafeAreaForAndroid();
        if (config.ShowToolbar)
            ShowToolbar();
        View.UserAgent = userAgent;
        TavLogger.Log(
            ClassName,
            "Added the suffix with the bundle identifier to the user agent: " + userAgent
        );
        // Set before the load, so that a handler calling LoadPage during it reaches the viewer
        // instead of changing an address that has already been used.
        isShown = true;
        View.Load(initialUrl);
    }

    private void WebView_OnPageStarted(string url)
    {
        TavLogger.Log(ClassName, "OnPageStarted - url: " + url);
        // Happens for the first page only: the flag is dropped right after, so moving on to
        // further pages keeps the cache.
        if (cleansCacheAtPageStart)
            PageSession.Current.CleanCache();
        cleansCacheAtPageStart = false;
        OnWebViewPageStarted?.Invoke(url);
        Spinner.SetPageLoadingState(true);
        BackgroundLoadingIndicator.Hide();
    }

    private void WebView_OnPageFinished(int statusCode, string url)
    {
        TavLogger.Log(ClassName, $"OnPageFinished - status code: {statusCode} for url: {url}");
        // The outline is written before the event, since a handler may close the view or load
        // another page.
        TavBaseWebViewCommands.LogOutline(url, View.Page);
        OnWebViewPageLoaded?.Invoke(url);
        Spinner.SetPageLoadingState(false);
    }

    private void WebView_OnPageErrorReceived(int statusCode, string url)
    {
        TavLogger.Log(ClassName, $"OnPageErrorReceived - status code: {statusCode} for url: {url}");
        OnWebViewErrorReceived?.Invoke(url);
        // A failed page has to stop the spinner as well, or it would keep running over the page
        // shown instead.
        Spinner.SetPageLoadingState(false);
    }

    private void WebView_OnMessageReceived(PageMessage message)
    {
        // If no turn back is needed, closing is complete when this call returns, so subscribers
        // hear of the closing before they get the message itself.
        if (message.Raw == CloseWebViewRawMessage)
            CloseAndDestroyWebView();
        else if (
            config.DynamicToolbarNavigationButtons
            && message.Raw
                is HideWebViewNavigationButtonsRawMessage
                    or ShowWebViewNavigationButtonsRawMessage
        )
            toolbar?.ShowNavigationButtons(message.Raw == ShowWebViewNavigationButtonsRawMessage);
        // Each message is passed on, including those handled above. Without
        // DynamicToolbarNavigationButtons the two button messages have no other effect.
        OnWebViewMessageReceived?.Invoke(message.Raw, message.Path, message.Arguments);
    }
}
