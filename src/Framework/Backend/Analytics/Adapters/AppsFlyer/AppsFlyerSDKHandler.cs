/*
 * Turns attribution calls into events on a local recorder. The manager gets the shared handler
 * from CreateSDKHandlerForPlatform and then calls StartSDK, which makes the recorder; until then
 * events are only logged and the id is empty. The test mode can switch the recorder's debugging at
 * any time between creation and StopSDK.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Analytics.Core.Recording;
using Tav.Base;

namespace Tav.Analytics.Core.Platforms.AppsFlyerSDK;

/// <summary>Holds the attribution service, here the local recorder, and takes its answers.</summary>
public sealed class AppsFlyerSDKHandler : Behaviour
{
    private const string ClassName = nameof(AppsFlyerSDKHandler);

    private static readonly PerWorld<AppsFlyerSDKHandler?> instance = new();

    private AnalyticsRecorder? recorder;
    private bool isLogging;

    /// <summary>There is one in a run.</summary>
    public static AppsFlyerSDKHandler CreateSDKHandlerForPlatform()
    {
        // Initialize runs only for a new handler, so repeated calls don't subscribe it to the test
        // mode twice.
        if (instance.Value == null)
            (instance.Value = PersistentObject.With<AppsFlyerSDKHandler>()).Initialize();
        return instance.Value;
    }

    public void Initialize()
    {
        // Kept in a field because there is no recorder yet; StartSDK copies it into the new one.
        isLogging = TavBaseTestMode.Instance.SceneObject.ActiveSelf;
        TavBaseTestMode.Instance.OnTestModeToggled += ToggleLogging;
    }

    public void StartSDK(string developerKey, string appId)
    {
        recorder = new("AppsFlyer") { IsDebugging = isLogging };
        // The recorder knows no campaigns, so every install is the player's own idea.
        if (developerKey.Length > 0)
            onConversionDataSuccess($"{appId} is an organic install.");
        else
            onConversionDataFail("There is no developer key.");
    }

    public string GetAppsFlyerID() => recorder?.DeviceId ?? "";

    public void LogEvent(string name, Dictionary<string, string> parameters)
    {
        var json = new JsonObject();
        foreach (var (key, value) in parameters)
            json[key] = value;
        recorder?.Track(name, json);
        TavAnalyticsLogger.LogEventMessage(ClassName, "Logging Event", name, parameters);
    }

    public void StopSDK()
    {
        // The test mode's event would otherwise keep calling a stopped handler.
        TavBaseTestMode.Instance.OnTestModeToggled -= ToggleLogging;
        recorder?.Stop();
        // Emptying the slot lets the next CreateSDKHandlerForPlatform call make and initialize a
        // new handler instead of returning this destroyed one.
        instance.Value = null;
        SceneObject.Destroy();
    }

    public void onConversionDataSuccess(string text) => Log("onConversionDataSuccess: " + text);

    public void onConversionDataFail(string text) => Log("onConversionDataFail: " + text);

    public void onAppOpenAttribution(string text) => Log("onAppOpenAttribution: " + text);

    public void onAppOpenAttributionFailure(string text) =>
        Log("onAppOpenAttributionFailure: " + text);

    private static void Log(string message) => TavAnalyticsLogger.Log(ClassName, message);

    private void ToggleLogging(bool enabled)
    {
        Log("Toggling logging to: " + enabled);
        isLogging = enabled;
        recorder?.IsDebugging = enabled;
    }
}
