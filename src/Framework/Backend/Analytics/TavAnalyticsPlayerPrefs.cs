using Saucepan.Engine.Ticks;

namespace Tav.Analytics;

/// <summary>The settings that remember a parent's opt-out.</summary>
public static class TavAnalyticsPlayerPrefs
{
    /// <summary>1 or absent until the parent has opted out of every service.</summary>
    public const string AnalyticsEnabledKey = "TavAnalytics_Enabled";
    public const string EngineAnalyticsOptOutKey = "TavAnalytics_EngineAnalytics_OptedOut";
    public const string AppsFlyerOptOutKey = "TavAnalytics_AppsFlyer_OptedOut";
    public const string MixpanelOptOutKey = "TavAnalytics_Mixpanel_OptedOut";
    public const string FirebaseOptOutKey = "TavAnalytics_Firebase_OptedOut";
    public const string MixpanelOptOutExtraKey = "Mixpanel.IsTracking";

    internal static bool IsAnalyticsEnabled =>
        World.Current.Settings.GetInt(AnalyticsEnabledKey, 1) == 1;

    /// <summary>A reset for developers. It leaves <see cref="FirebaseOptOutKey"/>.</summary>
    public static void DeleteAllAnalyticsPrefs()
    {
        string[] keys =
        [
            AnalyticsEnabledKey,
            EngineAnalyticsOptOutKey,
            AppsFlyerOptOutKey,
            MixpanelOptOutKey,
            MixpanelOptOutExtraKey,
        ];
        foreach (var key in keys)
            World.Current.Settings.Delete(key);
        TavAnalyticsLogger.Log(
            nameof(TavAnalyticsPlayerPrefs),
            "Deleted all player prefs for TavAnalytics."
        );
    }
}
