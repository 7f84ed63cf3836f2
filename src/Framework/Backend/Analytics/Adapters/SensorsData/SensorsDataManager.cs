/*
 * Forwards events, timers, logins and user properties to the Sensors Data bridge, and logs each
 * call on the way. Initialize decides whether there is a bridge at all, and nothing else sets it.
 * The other public methods go through Logged, which returns the bridge or null, so that "?." drops
 * the call while the adapter isn't started. Such early calls aren't kept for later.
 */
using Tav.Base;
using Tav.Base.Runtime;
using static Tav.Analytics.TavAnalyticsRuntimeUtils;

namespace Tav.Analytics.Core.Platforms.SensorsDataSDK;

/// <summary>The adapter for players in China. It starts with the backend's answer, and has no opt-out.</summary>
public sealed class SensorsDataManager
{
    public const string ClassName = nameof(SensorsDataManager);

    // There once the adapter is started.
    private ISensorsDataPlatform? sensorsDataPlatform;

    /// <summary>False when it was told not to start.</summary>
    public event Action<bool>? OnInitialized;

    /// <summary>
    /// Only a start and a refusal raise OnInitialized. A repeated start, or one with missing
    /// settings, returns without it, so a listener must not count on an answer.
    /// </summary>
    public void Initialize(bool enable)
    {
        if (!enable)
        {
            TavAnalyticsLogger.Log(ClassName, "Sensors Data won't initialize");
            OnInitialized?.Invoke(false);
            return;
        }
        if (sensorsDataPlatform != null)
            return;
        var configuration = TavAnalytics.Configuration;
        var appName = configuration.sensorsDataAppName;
        var store = TavBaseRuntimePlatformHelper.GetTargetPlatformString();
        var isDebugging = TavBaseTestMode.Instance.IsEnabled;
        // The server is chosen once, here. Toggling the test mode later doesn't move a bridge that
        // is already running.
        var serverURL = isDebugging
            ? configuration.sensorsDataDebugServerURL
            : configuration.sensorsDataProductionServerURL;
        // The bridge stays null, so events are still ignored, and a later call with true reads the
        // configuration afresh.
        if (string.IsNullOrWhiteSpace(appName) || string.IsNullOrWhiteSpace(serverURL))
        {
            TavAnalyticsLogger.LogError(
                ClassName,
                "App Name or Server URL not set for Sensors Data, won't finish initialization."
            );
            return;
        }
        // Without the address's query, where such a server takes its token.
        TavAnalyticsLogger.Log(
            ClassName,
            $"Initializing - App Name: {appName}, Platform: {store}, Server URL: {serverURL.Split('?')[0]}, Debugging Enabled: {isDebugging}"
        );
        sensorsDataPlatform = new SensorsDataAndroidPlatform();
        sensorsDataPlatform.Initialize(appName, store, serverURL, isDebugging);
        // Raised last, so a listener can already send events from its handler.
        OnInitialized?.Invoke(true);
    }

    public void LogEvent(string name) => Logged("Logging Event: " + name)?.LogEvent(name, null);

    /// <summary>
    /// Logged fills json before "?." looks at its result, so the text is ready whenever the bridge
    /// is there.
    /// </summary>
    public void LogEvent(string name, Dictionary<string, object>? parameters) =>
        Logged($"Logging Event: {name} with", parameters, out var json)?.LogEvent(name, json);

    public void StartTimedEvent(string name) =>
        Logged("Starting Timed Event: " + name)?.StartTimeTrackingEvent(name);

    public void StopTimedEvent(string name) =>
        Logged("Stopping Time Tracking Event: " + name)?.StopTimeTrackingEvent(name, null);

    public void StopTimedEvent(string name, Dictionary<string, object>? parameters) =>
        Logged($"Stopping Time Event: {name} with", parameters, out var json)
            ?.StopTimeTrackingEvent(name, json);

    public void Login(string userId) => Logged("Login: With userId " + userId)?.Login(userId, null);

    public void Login(string userId, Dictionary<string, object>? parameters) =>
        Logged($"Login: With userId {userId} with", parameters, out var json)?.Login(userId, json);

    public void SetUserProperties(Dictionary<string, object>? parameters) =>
        Logged("Set User Properties With", parameters, out var json)?.SetUserProperties(json);

    public void SetDynamicSuperProperties(Dictionary<string, object>? parameters) =>
        Logged("Set Dynamic Super Properties With", parameters, out var json)
            ?.SetDynamicSuperProperties(json);

    public void Logout() => Logged("Logout")?.Logout();

    /// <summary>The bridge, after logging the line; while the adapter isn't started, neither.</summary>
    private ISensorsDataPlatform? Logged(string line)
    {
        if (sensorsDataPlatform != null)
            TavAnalyticsLogger.Log(ClassName, line);
        return sensorsDataPlatform;
    }

    /// <summary>
    /// Turns the parameters into JSON once, for both the log line and the bridge. The out value has
    /// to be set in either case, so the conversion also runs while the adapter isn't started. A
    /// start of "Login: With userId 7 with" becomes "Login: With userId 7 with parameters: " and
    /// the JSON.
    /// </summary>
    private ISensorsDataPlatform? Logged(
        string start,
        Dictionary<string, object>? parameters,
        out string json
    )
    {
        json = DictionaryToJSONString(parameters);
        return Logged($"{start} parameters: {json}");
    }
}
