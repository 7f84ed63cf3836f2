/*
 * Starts the attribution handler when no opt-out is stored and both the app id and the API key are
 * configured, then passes events on to it. The same two texts and the device's id go to an opt-out
 * handler, through which the base class requests the erasure. Stop clears both fields, so later
 * events do nothing.
 */
namespace Tav.Analytics.Core.Platforms.AppsFlyerSDK;

/// <summary>The adapter for install attribution. Its parameters are texts.</summary>
public sealed class AppsFlyerManager()
    : OptOutableAdapter(TavAnalyticsPlayerPrefs.AppsFlyerOptOutKey)
{
    // Both are there while the adapter is started.
    private AppsFlyerSDKHandler? sdkHandler;
    private AppsFlyerOptOutHandler? optOutHandler;

    public override void Initialize()
    {
        IsOptedOut = IsOptOutStored;
        if (sdkHandler != null || IsOptedOut)
            return;
        var configuration = TavAnalytics.Configuration;
        var (appId, apiKey) = (configuration.appsFlyerAppId, configuration.appsFlyerAPIKey);
        if (appId.Length == 0 || apiKey.Length == 0)
        {
            Log("_appID or _apiKey is empty.");
            return;
        }
        sdkHandler = AppsFlyerSDKHandler.CreateSDKHandlerForPlatform();
        sdkHandler.StartSDK(configuration.AppsFlyerDevKey, appId);
        // Must follow StartSDK: the id is empty until then, and an empty id can't be sent.
        optOutHandler = new(sdkHandler.GetAppsFlyerID(), appId, apiKey);
    }

    public void LogEvent(string name, Dictionary<string, string>? parameters = null) =>
        sdkHandler?.LogEvent(name, parameters ?? []);

    public override void OptOut() => RequestErasure(optOutHandler);

    public override void Stop()
    {
        sdkHandler?.StopSDK();
        (sdkHandler, optOutHandler) = (null, null);
    }
}
