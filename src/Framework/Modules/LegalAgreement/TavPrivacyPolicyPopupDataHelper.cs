/*
 * Answers the consent's questions from the stored settings and the country code, and writes those
 * settings. CanAccessGame decides whether the popup is due, CanTrackEvent whether its events may
 * go out. Each change ends in Save, which writes the settings out and logs a line. Logged returns
 * the value it logs, so a check can log its result inside an expression.
 */
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using Tav.Base.Data;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>What is stored about the consent, and where its links lead.</summary>
public static class TavPrivacyPolicyPopupDataHelper
{
    /// <summary>
    /// The presence of this entry means that an answer was given; its value, 1 or 0, tells which
    /// one.
    /// </summary>
    public const string HasAgreedPrivacyPolicyKey = "HasAgreedPrivacyPolicyKey";
    public const string HasTrackedPrivacyPolicyEventsKey = "HasTrackedPrivacyPolicyEventsKey";

    // A link's name is reported with its quotes.
    public const string TermsHrefText = "\"tos\"";
    public const string PrivacyHrefText = "\"privacy\"";

    private const string Tag = "<color=#1E90FF>TavPrivacyPolicyPopupDataHelper</color>";

    public static string TermsLinkURL =>
        TavBase.Instance.RuntimeCoreData.baseInformationData.termsLinkURL;

    public static string PrivacyLinkURL =>
        TavBase.Instance.RuntimeCoreData.baseInformationData.privacyLinkURL;

    private static SettingsStore Settings => World.Current.Settings;

    /// <summary>
    /// Outside China the first half is already true and the stored answer is not looked at. In
    /// China access waits until there is an answer, whichever it is.
    /// </summary>
    public static bool CanAccessGame() =>
        Logged("Can Access Game", !IsChinaCountryCode() || DidUserFinishedAgreedPrivacyPolicy());

    /// <summary>In China it also gives the console the consent's command.</summary>
    public static bool IsChinaCountryCode()
    {
        var country = TavBase.Instance.RuntimeCoreData.gameInformationData.countryCode;
        if (Logged("Country Code", country) != TavBaseCountryCode.CN)
            return false;
        // Runs on each call that finds CN, so a plain check such as CanAccessGame or CanTrackEvent
        // has this side effect too.
        TavPrivacyPolicyConsoleCommand.Initialize();
        return true;
    }

    /// <summary>Also true after a refusal.</summary>
    public static bool DidUserFinishedAgreedPrivacyPolicy() =>
        Settings.Has(HasAgreedPrivacyPolicyKey);

    public static bool HasTrackedPrivacyPolicyEvents() =>
        Logged(
            "Has Tracked Privacy Policy Events",
            Settings.GetInt(HasTrackedPrivacyPolicyEventsKey) == 1
        );

    /// <summary>
    /// The chain stops at the first false, so outside China neither entry is read. Right after a
    /// first answer in China all three parts hold: the code is CN, the answer exists and the mark
    /// is not set.
    /// </summary>
    public static bool CanTrackEvent() =>
        Logged(
            "Can Track Event",
            IsChinaCountryCode()
                && DidUserFinishedAgreedPrivacyPolicy()
                && !HasTrackedPrivacyPolicyEvents()
        );

    public static void CacheHasAgreedPrivacyPolicyData(bool agree)
    {
        // A refusal is stored as 0 rather than left out, because the check looks only for the key.
        // Without the entry the popup would come back at the next check.
        Settings.Set(HasAgreedPrivacyPolicyKey, agree ? 1 : 0);
        Save("Cache Has Agreed Privacy Policy data!");
    }

    public static void CacheHasTrackedPrivacyPolicyEventsData()
    {
        Settings.Set(HasTrackedPrivacyPolicyEventsKey, 1);
        Save("Cache Has Tracked Privacy Policy Events data!");
    }

    public static void RemovePrivacyPolicyPopupPlayerPrefs()
    {
        Settings.Delete(HasAgreedPrivacyPolicyKey);
        Settings.Delete(HasTrackedPrivacyPolicyEventsKey);
        Save("Privacy Policy Popup PlayerPrefs have been removed!");
    }

    private static void Save(string logLine)
    {
        Settings.Save();
        TavLogger.Log(Tag, logLine);
    }

    private static T Logged<T>(string label, T answer)
    {
        TavLogger.Log(Tag, $"{label}: {answer}");
        return answer;
    }
}
