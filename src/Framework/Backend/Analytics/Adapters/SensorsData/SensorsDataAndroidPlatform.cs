/*
 * Records events, logins, profiles and super properties on a local recorder. Initialize makes the
 * recorder and has to come before the other calls. Parameters arrive as JSON text, which Parse
 * turns into an object without failing on text that isn't JSON. The helper class keeps the test
 * mode in the settings, where the next Initialize reads it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Saucepan.Engine.Ticks;
using Tav.Analytics.Core.Recording;

namespace Tav.Analytics.Core.Platforms.SensorsDataSDK;

/// <summary>Does with the local recorder what a phone does with its plug-in, which sets itself up.</summary>
public sealed class SensorsDataAndroidPlatform : ISensorsDataPlatform
{
    private AnalyticsRecorder recorder = null!;

    /// <summary>
    /// None of the four arguments is used; debugging follows the saved test mode, not
    /// enableDebugging.
    /// </summary>
    public void Initialize(
        string appName,
        string platform,
        string serverURL,
        bool enableDebugging
    ) => recorder = new("SensorsData") { IsDebugging = SensorsDataAndroidTestModeHelper.IsSavedOn };

    public void LogEvent(string eventName, string? parametersJSON) =>
        recorder.Track(eventName, Parse(parametersJSON));

    public void StartTimeTrackingEvent(string eventName) => recorder.StartTimer(eventName);

    public void StopTimeTrackingEvent(string eventName, string? parametersJSON) =>
        LogEvent(eventName, parametersJSON);

    public void Login(string userId, string? parametersJSON) =>
        recorder.Login(userId, Parse(parametersJSON));

    public void SetUserProperties(string? parametersJSON) =>
        recorder.SetProfile(Parse(parametersJSON));

    public void SetDynamicSuperProperties(string? parametersJSON) =>
        recorder.ChangeSuperProperties(all =>
        {
            // The new set replaces the old one: a and b followed by b alone leaves only b.
            all.Clear();
            // Values are cloned because a JSON node can have only one parent, and these belong to
            // the parsed object.
            foreach (var (key, value) in Parse(parametersJSON))
                all[key] = value?.DeepClone();
        });

    public void Logout() => recorder.Logout();

    /// <summary>An enumeration's bare name makes the text no JSON; then the text itself is kept.</summary>
    private static JsonObject Parse(string? json)
    {
        if (string.IsNullOrWhiteSpace(json))
            return [];
        try
        {
            // A repeated key then fails while parsing and is caught below, so the whole text is
            // kept.
            var strict = new JsonDocumentOptions { AllowDuplicateProperties = false };
            // Valid JSON that is no object, such as [1], gives an empty object.
            return JsonNode.Parse(json, documentOptions: strict) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            return new() { ["$unparsed"] = json };
        }
    }
}

/// <summary>Keeps the test mode's state for the bridge's next start.</summary>
public static class SensorsDataAndroidTestModeHelper
{
    private const string Key = "TavAnalytics_SensorsData_TestMode";

    public static bool IsSavedOn => World.Current.Settings.GetInt(Key) == 1;

    public static void SaveTestModeEnabledData(bool enabled) =>
        World.Current.Settings.Set(Key, enabled ? 1 : 0);
}
