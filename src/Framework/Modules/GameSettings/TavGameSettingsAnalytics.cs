/*
 * Builds an event name from a setting's id and sends it to three analytics services. Taps carry no
 * data, while toggles add the new state as a parameter.
 */
using Tav.Analytics;

namespace Tav.GameSettings.Core;

/// <summary>One event for everything that a parent does in the settings.</summary>
public static class TavGameSettingsAnalytics
{
    public static void SendTap(string id)
    {
        var name = $"GameSettings_{id}_Tap";
        TavAnalytics.Instance.Flurry.LogEvent(name);
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name);
        TavAnalytics.Instance.SensorsData.LogEvent(name);
    }

    /// <summary>
    /// Switches send "On" or "Off"; rows of options call the other overload with the chosen
    /// option's text.
    /// </summary>
    public static void SendToggle(string id, bool state) => SendToggle(id, state ? "On" : "Off");

    public static void SendToggle(string id, string state)
    {
        var name = $"GameSettings_{id}_Toggle";
        var parameters = new Dictionary<string, object> { ["State"] = state };
        // This service gets the parameters as strings, so they are converted first. Switching
        // "Vegetarian" on logs "GameSettings_Vegetarian_Toggle" with State "On".
        TavAnalytics.Instance.Flurry.LogEvent(
            name,
            TavAnalyticsRuntimeUtils.GetStringObjectDictAsStringString(parameters)
        );
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, parameters);
        TavAnalytics.Instance.SensorsData.LogEvent(name, parameters);
    }
}
