/*
 * Holds the texts of the update popup and translates them through the language manager, with the
 * English text itself as the key.
 */
using Tav.Base.Language;

namespace Tav.Base;

public static class TavDeepLinkerMessages
{
    public const string Yes = "Yes";
    public const string No = "No";
    /// <summary>
    /// Changing this wording also changes the key that is looked up.
    /// </summary>
    public const string UpdateProposal = "A new version is available. Do you want to update now?";

    /// <summary>Any other text than these three comes back unchanged.</summary>
    public static string GetLocalizedMessage(string text) =>
        text is Yes or No or UpdateProposal
            ? TavBaseLanguageManager
                .Instance.GetModuleLocalizedText(TavBase.TavBaseName, text, isCustom: false)
                .Replace("\\n", "\n")
            : text;
}
