/*
 * Names the framework's languages, as enum members for the code and as tags for the web;
 * TavBaseLanguageChecker matches member names against the system language, so a renamed member is
 * no longer recognised.
 */
namespace Tav.Base.Language;

/// <summary>The names also stand in the paths of catalogues and in the configuration.</summary>
public enum TavBaseLanguage
{
    /// <summary>
    /// Starts at 1, so the default value 0, which TryParse leaves on failure, is no language. The
    /// rest count up from here, so a member inserted in between shifts the later numbers.
    /// </summary>
    ChineseSimplified = 1,
    ChineseTraditional,
    Danish,
    Dutch,
    English,
    EnglishAU,
    EnglishGB,
    Finnish,
    French,
    German,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Norwegian,
    Polish,
    Portuguese,
    Russian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
}

/// <summary>Language tags, as web pages use them.</summary>
public static class TavBaseLanguageTagToName
{
    public const string ChineseSimplified = "zh-CN";
    public const string ChineseTraditional = "zh-TW";
    public const string Danish = "da";
    public const string Dutch = "nl";
    public const string English = "en";
    public const string EnglishAU = "en-AU";
    public const string EnglishGB = "en-GB";
    public const string Finnish = "fi";
    public const string French = "fr";
    public const string German = "de";
    public const string Indonesian = "id";
    public const string Italian = "it";
    public const string Japanese = "ja";
    public const string Korean = "ko";
    public const string Portuguese = "pt-BR";
    public const string Russian = "ru";
    public const string Spanish = "es";
    public const string Swedish = "sv";
    public const string Turkish = "tr";
}
