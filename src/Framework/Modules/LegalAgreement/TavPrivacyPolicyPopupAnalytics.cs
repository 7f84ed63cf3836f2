/*
 * Holds the answers to the two consent steps and sends them as two events. TavPrivacyPolicyPopupUI
 * writes the answers when buttons are tapped, and the controller calls
 * SendPrivacyPolicyPopupEvents once the final answer is stored.
 */
using Saucepan.Engine.Ticks;
using Tav.Analytics;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>Reports the answers to both steps, once for an installation.</summary>
public static class TavPrivacyPolicyPopupAnalytics
{
    private static readonly PerWorld<bool> firstStep = new();
    private static readonly PerWorld<bool> secondStep = new();

    public static bool PrivacyPolicyPopup_1_Agree
    {
        get => firstStep.Value;
        set => firstStep.Value = value;
    }

    /// <summary>
    /// The popup writes only true here, on agreement; refusing the second step leaves the value
    /// untouched.
    /// </summary>
    public static bool PrivacyPolicyPopup_2_Agree
    {
        get => secondStep.Value;
        set => secondStep.Value = value;
    }

    public static void SendPrivacyPolicyPopupEvents()
    {
        if (!TavPrivacyPolicyPopupDataHelper.CanTrackEvent())
            return;
        // The mark is saved before sending, so a repeated call stops at the check above.
        TavPrivacyPolicyPopupDataHelper.CacheHasTrackedPrivacyPolicyEventsData();
        SendEvent("ChinaPrivacyPolicyPopup_1", PrivacyPolicyPopup_1_Agree);
        SendEvent("ChinaPrivacyPolicyPopup_2", PrivacyPolicyPopup_2_Agree);
    }

    public static void SendEvent(string name, bool agree) =>
        TavAnalytics.Instance.SensorsData.LogEvent(
            name,
            new Dictionary<string, object> { ["ChinaPrivacyPolicyPopup_Agree"] = agree }
        );
}
