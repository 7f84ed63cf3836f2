/*
 * Records product events on a local recorder that exists from Initialize, given a token and no
 * stored opt-out, until Stop. Event and property calls go through Logged, which logs the line and
 * returns the recorder, or returns null so that the rest of the call is skipped. Values become
 * JSON nodes in ConvertObjectToValue. The test mode sets debugging and the flush interval through
 * ToggleDebugging, and opting out goes through the erasure handler made beside the recorder.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Saucepan.Engine.Drawing;
using Tav.Analytics.Core.Recording;
using Tav.Base;
using static Tav.Analytics.TavAnalyticsRuntimeUtils;

namespace Tav.Analytics.Core.Platforms.MixpanelSDK;

/// <summary>The adapter for product analytics: events, timed events, and super properties that every event carries.</summary>
public sealed class MixpanelAnalyticsManager()
    : OptOutableAdapter(TavAnalyticsPlayerPrefs.MixpanelOptOutKey)
{
    private const int DebugFlushSeconds = 30;
    private const int FlushSeconds = 60;

    // Both are there while the adapter is started.
    private AnalyticsRecorder? recorder;
    private MixpanelOptOutHandler? optOutHandler;

    public override void Initialize()
    {
        IsOptedOut = IsOptOutStored;
        if (recorder != null || IsOptedOut)
            return;
        var appToken = TavAnalytics.Configuration.mixpanelToken;
        if (appToken.Length == 0)
        {
            Log("Mixpanel's TOKEN is empty.");
            return;
        }
        recorder = new("Mixpanel");
        optOutHandler = new(appToken, recorder.UserId);
        var testMode = TavBaseTestMode.Instance;
        // The direct call sets the starting state, flush interval included. It must follow the
        // recorder's creation, because ToggleDebugging uses the recorder without a null check.
        ToggleDebugging(testMode.IsEnabled && testMode.SceneObject.ActiveSelf);
        testMode.OnTestModeToggled += ToggleDebugging;
    }

    public void LogEvent(string name) => Logged("Logging Event: " + name)?.Track(name);

    /// <summary>
    /// The log text is built even when nothing runs, but the conversion after ?. is not. A null map
    /// is sent as an empty object.
    /// </summary>
    public void LogEvent(string name, Dictionary<string, object>? parameters) =>
        Logged($"Logging Event: {name} with parameters: {DictionaryToJSONString(parameters)}")
            ?.Track(name, ConvertDictionaryToValue(parameters ?? []));

    public void StartTimedEvent(string name) =>
        Logged("Starting Timed Event: " + name)?.StartTimer(name);

    /// <summary>
    /// Ends in the same Track call as LogEvent with only a name; just the log line differs.
    /// </summary>
    public void StopTimedEvent(string name) =>
        Logged("Stopping Time Tracking Event: " + name)?.Track(name);

    public void ClearTimedEvent(string name) =>
        Logged("Clear Time Tracking Event: " + name)?.ClearTimer(name);

    public void ClearAllCurrentTimeEvents() =>
        Logged("Clear All Current Time Tracking Events")?.ClearTimers();

    public void RegisterSuperProperty(string name, object? value) =>
        Logged($"Registering Super Property: {name} : {TextOf(value)}")
            ?.ChangeSuperProperties(all => all[name] = ConvertObjectToValue(value));

    /// <summary>
    /// Keeps a value that is already there: after registering 1, a call with 2 changes nothing,
    /// where RegisterSuperProperty would overwrite it.
    /// </summary>
    public void RegisterSuperPropertyOnce(string name, object? value) =>
        Logged($"Registering Super Property Once {name} : {TextOf(value)}")
            ?.ChangeSuperProperties(all => all.TryAdd(name, ConvertObjectToValue(value)));

    public void UnregisterSuperProperty(string name) =>
        Logged("Unregistering Super Property: " + name)
            ?.ChangeSuperProperties(all => all.Remove(name));

    public override void OptOut() => RequestErasure(optOutHandler);

    public override void Stop()
    {
        // Unsubscribed along with clearing the recorder, since a later toggle would find none.
        TavBaseTestMode.Instance.OnTestModeToggled -= ToggleDebugging;
        recorder?.Stop();
        (recorder, optOutHandler) = (null, null);
    }

    private static JsonObject ConvertDictionaryToValue(Dictionary<string, object> parameters)
    {
        var json = new JsonObject();
        foreach (var (key, value) in parameters)
            json[key] = ConvertObjectToValue(value);
        return json;
    }

    /// <summary>
    /// NaN and infinity come first and become text, as JSON has no number for them. A colour
    /// becomes an array of its four components, and other collections convert item by item, nested
    /// ones included. Strings are enumerable too and are excluded, or they would split into
    /// characters. What has no case, such as long, decimal or null, becomes text.
    /// </summary>
    private static JsonNode ConvertObjectToValue(object? value) =>
        value switch
        {
            _ when IsInfiniteOrNaN(value) => TextOf(value),
            int number => number,
            float number => number,
            double number => number,
            bool flag => flag,
            DateTime date => date,
            Color color => ConvertObjectToValue(new[] { color.R, color.G, color.B, color.A }),
            IEnumerable items and not string => new JsonArray([
                .. items.Cast<object?>().Select(ConvertObjectToValue),
            ]),
            _ => TextOf(value),
        };

    /// <summary>The recorder, after logging the line; while the adapter isn't started, neither.</summary>
    private AnalyticsRecorder? Logged(string line)
    {
        if (recorder != null)
            Log(line);
        return recorder;
    }

    private void ToggleDebugging(bool enabled)
    {
        Log("Toggling Mixpanel debugging to: " + enabled);
        recorder!.IsDebugging = enabled;
        recorder.FlushIntervalSeconds = enabled ? DebugFlushSeconds : FlushSeconds;
        Log("Mixpanel Flush Interval set to: " + recorder.FlushIntervalSeconds);
    }
}
