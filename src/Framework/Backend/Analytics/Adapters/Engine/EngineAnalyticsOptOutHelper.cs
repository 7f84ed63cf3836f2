/*
 * Takes a parent to the privacy page and reports what the status service says afterwards. Ask
 * subscribes to the web view and opens the page; the visit ends when the web view closes or, if
 * the page went to the browser, when the game is no longer paused. HandleOnReturned then stops
 * listening and fetches the status, and Finish destroys the helper and calls back. A page that
 * can't be opened is reported as not opted out, without a request.
 */
using System.Text.Json;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.WebView;
using Tav.WebRequest;

namespace Tav.Analytics.Core.Platforms.EngineSDK;

/// <summary>
/// One visit to the personal privacy page. Whatever the parent does there, only the status service decides, and it is
/// asked when they are back.
/// </summary>
public sealed class EngineAnalyticsOptOutHelper : Behaviour
{
    public const string kVersion = "3.0.0";
    public const string kVersionString = "DataPrivacy/" + kVersion;

    private string privacyURL = "";
    private string statusURL = "";
    private Action<bool> report = null!;
    private bool isInBrowser;

    public event Action? OnAppReturnedToForeground;

    /// <summary>
    /// On Linux a development build, for example, ends in (Unix/4-dev DataPrivacy/3.0.0), as 4 is
    /// the number of PlatformID.Unix.
    /// </summary>
    private static string UserAgent =>
        $"SaucepanEngine/{TavBase.Instance.RuntimeCoreData.buildInformationData.engineVersion} "
        + $"({Environment.OSVersion.Platform}/{(uint)Environment.OSVersion.Platform}"
        + $"{(Log.IsDevelopmentBuild ? "-dev" : "")} {kVersionString})";

    /// <summary>Opens the page. The helper calls back once, and is gone then.</summary>
    public void Ask(string pageURL, string statusQueryURL, Action<bool> callback)
    {
        (privacyURL, statusURL, report) = (pageURL, statusQueryURL, callback);
        // Listening starts before the page is opened, because the browser event can come during
        // OpenWebView, and isInBrowser is read right after it.
        TavBaseWebView.OnWebViewClosed += HandleOnReturned;
        TavBaseWebView.OnURLOpenedInBrowser += HandleOnOpenedInBrowser;
        if (TavBaseWebView.OpenWebView(privacyURL) || isInBrowser)
            return;
        // Another page has the web view, so ours would never close.
        StopListening();
        Finish(false);
    }

    public void FetchOptOutStatus(Action<bool> callback) =>
        new TavWebRequest(
            new TavWebRequest.GetRequestConfiguration(
                statusURL,
                new() { ["User-Agent"] = UserAgent }
            )
        ).OnRequestDone += response => callback(IsOptedOut(response));

    protected override void OnEnable() => World.Paused += HandleOnPaused;

    protected override void OnDisable() => World.Paused -= HandleOnPaused;

    private static bool IsOptedOut(TavWebRequestResponseData response)
    {
        // An error, an empty body, unreadable JSON or a missing status counts as not opted out.
        if (response.HasError || response.TextData.Length == 0)
            return false;
        try
        {
            return JsonRecord.Parse<OptOutResponse>(response.TextData).status?.optOut == true;
        }
        catch (JsonException fault)
        {
            Log.Error(
                $"Failed to load data opt-opt status from {response.RequestUrl}: {fault.Message}"
            );
            return false;
        }
    }

    private void HandleOnPaused(bool paused)
    {
        if (!paused)
            OnAppReturnedToForeground?.Invoke();
    }

    private void HandleOnOpenedInBrowser(string url)
    {
        isInBrowser = true;
        // The pause event has no address, so the lambda keeps the opened one for the comparison in
        // HandleOnReturned.
        OnAppReturnedToForeground += () => HandleOnReturned(url);
    }

    private void HandleOnReturned(string url)
    {
        if (url != privacyURL)
            return;
        // Done before the request, so that a second return can't start another and report twice.
        StopListening();
        FetchOptOutStatus(Finish);
    }

    private void StopListening()
    {
        TavBaseWebView.OnWebViewClosed -= HandleOnReturned;
        TavBaseWebView.OnURLOpenedInBrowser -= HandleOnOpenedInBrowser;
        // Drops the lambda too, which has no name to unsubscribe it by.
        OnAppReturnedToForeground = null;
    }

    private void Finish(bool isOptedOut)
    {
        SceneObject.Destroy();
        report(isOptedOut);
    }

    private sealed record OptOutResponse(OptOutStatus? status = null);

    private sealed record OptOutStatus(bool optOut = false);
}
