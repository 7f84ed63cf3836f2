/*
 * Sends the cross-promotion events to the engine's analytics and prepares store addresses. Both
 * tap events go through SendTap, so they carry the same three fields and differ only in name.
 * Numbers are turned into text before they are sent.
 */
using Tav.Analytics;
using Tav.Base;

namespace Tav.CrossPromotion3;

/// <summary>Reports what the panel shows and what is tapped.</summary>
public static class CP3AnalyticsHelper
{
    private const string IdfaKey = "&idfa=";
    private const string IdfaPlaceholder = IdfaKey + "input_value";

    public static void SendIconsShownEvent(int count) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(
            "XP3_Shown",
            new() { ["NumberOfGames"] = $"{count}" }
        );

    public static void SendOpenPanelEvent() =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent("XP3_OpenPanel");

    public static void SendIconTappedEvent(string bundleId, int index, string featureType) =>
        SendTap("XP3_Tap", bundleId, index, featureType);

    public static void SendIconTapSuccessEvent(string bundleId, int index, string featureType) =>
        SendTap("XP3_TapSuccess", bundleId, index, featureType);

    /// <summary>Fills in the advertising identifier where a store address ends by asking for it.</summary>
    public static string TryToAppendIDFA(string url)
    {
        // An address that doesn't end with the placeholder comes back unchanged, so callers
        // needn't check first.
        if (!url.EndsWith(IdfaPlaceholder, StringComparison.OrdinalIgnoreCase))
            return url;
        var device = TavBase.Instance.RuntimeCoreData.deviceInformationData;
        // The key is put back along with the value, because the placeholder contains it:
        // "&idfa=input_value" becomes "&idfa=none" when the identifier is disabled.
        return url.Replace(
            IdfaPlaceholder,
            IdfaKey + (device.advertisingIdentifierEnabled ? device.advertisingIdentifier : "none")
        );
    }

    /// <summary>
    /// The field names are shared by both tap events; renaming one here changes it for both.
    /// </summary>
    private static void SendTap(string name, string bundleId, int index, string featureType) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(
            name,
            new()
            {
                ["GameID"] = bundleId,
                ["TileID"] = $"{index}",
                ["FeaturedStatus"] = featureType,
            }
        );
}
