/*
 * Works out a TavBaseLanguage from the locale that the world's options give. GetLanguage turns the
 * code before the first separator into an English name; Chinese and English then look at the full
 * locale to choose a variety, and other names are matched with the enum by TryParse. Whatever is
 * unknown ends as English, so GetLanguage returns a defined member of the enum.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base.Language.Services;

/// <summary>Which of the framework's languages the computer speaks.</summary>
public static class TavBaseLanguageChecker
{
    private const string LanguageCheckerLogTag = "<color=magenta>TavBaseLanguageChecker</color>";

    /// <summary>
    /// Compared with the end of the lower-case locale, so entries must be lower case.
    /// </summary>
    private static readonly string[] BritishRegions = ["gb", "ie", "in", "za", "sg"];
    private static readonly string[] AustralianRegions = ["au", "nz"];

    public static TavBaseLanguage GetLanguage()
    {
        var language = GetSystemLanguageString().ToLowerInvariant();
        if (language.Contains("chinese"))
            return IsLocaleChineseTraditional()
                ? TavBaseLanguage.ChineseTraditional
                : TavBaseLanguage.ChineseSimplified;
        return language.Contains("english")
            ? DetermineEnglishType()
            : ParseLanguageString(language);
    }

    /// <summary>The computer's language by its English name, or by its code where the framework has no name for it.</summary>
    public static string GetSystemLanguageString()
    {
        // "pt_BR" gives "pt"; an empty locale gives one empty part and so the fallback below.
        var code = GetLocaleString().Split('_', '-')[0];
        // A code without a name passes through: "cs" stays "cs", matches no enum member and
        // becomes English in ParseLanguageString.
        if (code.Length > 0)
            return Name(code) ?? code;
        TavLogger.Log(
            LanguageCheckerLogTag,
            "System language unknown. Setting language to: English\n"
        );
        return "English";
    }

    /// <summary>
    /// Decided by region or script: "zh_TW", "zh-HK" and "zh-Hant" are traditional, "zh_CN" and
    /// plain "zh" are not.
    /// </summary>
    public static bool IsLocaleChineseTraditional()
    {
        var locale = GetLocaleString().ToLowerInvariant();
        return locale.Contains("tw") || locale.Contains("hk") || locale.Contains("hant");
    }

    /// <summary>
    /// "en_IE" ends in "ie" and gives EnglishGB, "en_NZ" gives EnglishAU; "en_US" and plain "en"
    /// match neither list and give English.
    /// </summary>
    public static TavBaseLanguage DetermineEnglishType()
    {
        var locale = GetLocaleString().ToLowerInvariant();
        if (BritishRegions.Any(locale.EndsWith))
            return TavBaseLanguage.EnglishGB;
        return AustralianRegions.Any(locale.EndsWith)
            ? TavBaseLanguage.EnglishAU
            : TavBaseLanguage.English;
    }

    public static TavBaseLanguage ParseLanguageString(string languageString)
    {
        if (TryParse(languageString, out var language))
            return language;
        TavLogger.Log(
            LanguageCheckerLogTag,
            "Unable to parse language string. Setting language to: English\n"
        );
        return TavBaseLanguage.English;
    }

    /// <summary>Language and region, like "de_DE"; empty when the computer doesn't say.</summary>
    public static string GetLocaleString() => World.Current.Options.Locale;

    /// <summary>By name only; a number names no language.</summary>
    internal static bool TryParse(string name, out TavBaseLanguage language)
    {
        foreach (var candidate in Enum.GetValues<TavBaseLanguage>())
            if (candidate.ToString().Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                language = candidate;
                return true;
            }
        // Value 0 is no member, so callers must check the result before they use the language.
        language = default;
        return false;
    }

    private static string? Name(string code) =>
        code.ToLowerInvariant() switch
        {
            "zh" => "Chinese",
            "da" => "Danish",
            "nl" => "Dutch",
            "en" => "English",
            "fi" => "Finnish",
            "fr" => "French",
            "de" => "German",
            "id" => "Indonesian",
            "it" => "Italian",
            "ja" => "Japanese",
            "ko" => "Korean",
            "nb" or "nn" or "no" => "Norwegian",
            "pl" => "Polish",
            "pt" => "Portuguese",
            "ru" => "Russian",
            "es" => "Spanish",
            "sv" => "Swedish",
            "th" => "Thai",
            "tr" => "Turkish",
            _ => null,
        };
}
