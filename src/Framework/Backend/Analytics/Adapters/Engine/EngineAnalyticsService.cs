/*
 * Takes custom events with up to 10 parameters, turns the values into JSON and hands them to the
 * local recorder. It works from construction until Disable, after which CustomEvent refuses
 * everything. The player's opt-out is kept in the world's settings, apart from the instance:
 * storing it doesn't disable a running service.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Saucepan.Engine.Ticks;
using Tav.Analytics.Core.Recording;
using static Tav.Analytics.TavAnalyticsRuntimeUtils;

namespace Tav.Analytics.Core.Platforms.EngineSDK;

/// <summary>
/// CustomEvent returns Ok, AnalyticsDisabled or TooManyItems.
/// </summary>
public enum AnalyticsResult
{
    Ok,
    NotInitialized,
    AnalyticsDisabled,
    TooManyItems,
    SizeLimitReached,
    TooManyRequests,
    InvalidData,
    UnsupportedPlatform,
}

/// <summary>The engine's service for custom events, on the local recorder. It gathers nothing by itself.</summary>
internal sealed class EngineAnalyticsService
{
    public const string Version = "1.0.0";

    private const int MaxParameters = 10;
    private const string PlayerOptedOutKey = "EngineAnalytics.PlayerOptedOut";

    private readonly AnalyticsRecorder recorder = new("EngineAnalytics");

    /// <summary>What the status service said last. It outlives a reset of the module's own keys.</summary>
    public static bool PlayerOptedOut
    {
        get => World.Current.Settings.GetInt(PlayerOptedOutKey) == 1;
        set => World.Current.Settings.Set(PlayerOptedOutKey, value ? 1 : 0);
    }

    /// <summary>
    /// Nothing sets it back to true; a new start needs a new service.
    /// </summary>
    public bool Enabled { get; private set; } = true;

    public bool DebugMode
    {
        get => recorder.IsDebugging;
        set => recorder.IsDebugging = value;
    }

    /// <summary>Tells the privacy page and the status service who is asking.</summary>
    public string PlayerQuery =>
        $"?appid={Uri.EscapeDataString(TavAnalytics.Configuration.engineCloudProjectId)}"
        + $"&userid={Uri.EscapeDataString(recorder.UserId)}"
        + $"&deviceid={Uri.EscapeDataString(recorder.DeviceId)}";

    public AnalyticsResult CustomEvent(string name, Dictionary<string, object> parameters)
    {
        if (!Enabled)
            return AnalyticsResult.AnalyticsDisabled;
        // Nothing of an event with 11 parameters is recorded, not even the first 10.
        if (parameters.Count > MaxParameters)
            return AnalyticsResult.TooManyItems;
        var json = new JsonObject();
        foreach (var (key, value) in parameters)
            json[key] = ToJson(value);
        recorder.Track(name, json);
        return AnalyticsResult.Ok;
    }

    public void Disable()
    {
        Enabled = false;
        recorder.Stop();
    }

    /// <summary>
    /// The order of the cases matters: JSON has no number for NaN or infinity, so these become text
    /// before the float and double cases see them. The integer types go through decimal, which
    /// holds the whole range of ulong exactly. Enumerations match none of the number types and end
    /// as text.
    /// </summary>
    private static JsonNode? ToJson(object? value) =>
        value switch
        {
            null => null,
            bool flag => flag,
            _ when IsInfiniteOrNaN(value) => TextOf(value),
            float number => number,
            double number => number,
            sbyte or byte or short or ushort or int or uint or long or ulong or decimal =>
                Convert.ToDecimal(value, CultureInfo.InvariantCulture),
            DateTime date => date,
            _ => TextOf(value),
        };
}
