/*
 * Checks how the language is picked, how catalogues are loaded and which text wins when several
 * define the same key. The locale is matched against the languages of the build, then a module's
 * .po files are loaded over some ticks, and after that its texts can be looked up. Catalogue
 * registers a made-up .po file and Load goes through the loading and one lookup. The parser is
 * also tested alone, on a text full of odd entries.
 */
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Saucepan.Framework.Tests.Core.Language;

public sealed class LanguageTests
{
    /// <summary>
    /// The default is written in small letters on purpose of matching: it still has to lead to
    /// English.
    /// </summary>
    private const string EnglishAndFrench =
        "{\"buildInformationData\": { \"platform\": \"Google\", \"supportedLanguages\": [\"English\", \"French\"], \"defaultLanguage\": \"english\" } }";

    /// <summary>
    /// The script counts before the country, so zh_Hant_CN is traditional. English of other
    /// countries goes to the nearest variant, such as en_NZ to the Australian one, and a locale
    /// without a match, or an empty one, gives English.
    /// </summary>
    [Theory]
    [InlineData("zh_TW", TavBaseLanguage.ChineseTraditional)]
    [InlineData("zh_Hant_CN", TavBaseLanguage.ChineseTraditional)]
    [InlineData("zh_CN", TavBaseLanguage.ChineseSimplified)]
    [InlineData("en_IN", TavBaseLanguage.EnglishGB)]
    [InlineData("en_NZ", TavBaseLanguage.EnglishAU)]
    [InlineData("en_US", TavBaseLanguage.English)]
    [InlineData("nb_NO", TavBaseLanguage.Norwegian)]
    [InlineData("pt_BR", TavBaseLanguage.Portuguese)]
    [InlineData("ar_EG", TavBaseLanguage.English)]
    [InlineData("hi_IN", TavBaseLanguage.English)]
    [InlineData("", TavBaseLanguage.English)]
    public void The_computer_s_language_is_found_by_its_locale(string locale, TavBaseLanguage found)
    {
        using var game = new FrameworkGame(options: new() { Locale = locale });
        Assert.Equal(found, TavBaseLanguageChecker.GetLanguage());
    }

    /// <summary>
    /// German is not among the build's languages, so de_DE falls back to the default, English. No
    /// English catalogue is registered, so the key "Done" itself comes back.
    /// </summary>
    [Theory]
    [InlineData("fr_FR", "Fertig")]
    [InlineData("de_DE", "Done")]
    public void Texts_appear_in_a_language_that_the_build_speaks(string locale, string text)
    {
        using var game = new FrameworkGame(EnglishAndFrench, new() { Locale = locale });
        Catalogue(game, "TavBase/Language/French.po", ("Done", "Fertig"));
        Assert.Equal(text, Load(game, "TavBase", "Done"));
    }

    [Fact]
    public void Without_a_catalogue_the_texts_are_english_and_without_that_they_are_the_keys()
    {
        using var game = new FrameworkGame(EnglishAndFrench, new() { Locale = "fr_FR" });
        Catalogue(game, "TavBase/Language/English.po", ("Done", "Done!"));
        Assert.Equal("Done!", Load(game, "TavBase", "Done"));
        // The module has texts now, but they are the English ones; the answer is about the
        // language in use, French.
        Assert.False(TavBaseLanguageManager.Instance.IsModuleLanguageSupported("TavBase"));
        Assert.Equal("Done", Load(game, "TavMyCenter", "Done"));
    }

    [Fact]
    public void The_platform_s_texts_win_and_the_game_s_where_they_are_wanted()
    {
        using var game = new FrameworkGame(EnglishAndFrench, new() { Locale = "fr_FR" });
        Catalogue(game, "Shop/Language/French.po", ("Pan", "global"), ("Pot", "global"));
        Catalogue(game, "Shop/Language/PlatformSpecific/Google/French.po", ("Pan", "platform"));
        Catalogue(game, "Shop/LanguageCustom/French.po", ("Pot", "custom"));
        // Called only to load the module; the text it returns doesn't matter.
        Load(game, "Shop", "");

        var texts = TavBaseLanguageManager.Instance;
        // "Pan" has no custom entry, so this shows the platform's text winning over the global one
        // even when a custom text is asked for.
        Assert.Equal("platform", texts.GetModuleLocalizedText("Shop", "Pan", isCustom: true));
        Assert.Equal("global", texts.GetModuleLocalizedText("Shop", "Pot", isCustom: false));
        Assert.Equal("custom", texts.GetModuleLocalizedText("Shop", "Pot", isCustom: true));
        // From here on the game's own text wins even for callers that pass isCustom: false.
        texts.ToggleIsGameAllowToOverrideLocalization(true);
        Assert.Equal("custom", texts.GetModuleLocalizedText("Shop", "Pot", isCustom: false));
    }

    [Fact]
    public void Of_several_who_wait_for_texts_only_the_last_is_called()
    {
        using var game = new FrameworkGame(EnglishAndFrench);
        Catalogue(game, "Shop/Language/English.po", ("Pan", "Pan"));
        var called = new List<int>();
        for (var i = 1; i <= 2; i++)
        {
            // The loop has a single i for all its rounds. Without this copy both callbacks would
            // add its final value, 3.
            var number = i;
            TavBaseLanguageManager.Instance.LoadModuleLanguage("Shop", () => called.Add(number));
        }
        game.RunUntil(() => called.Count > 0, "the texts");
        // The module is loaded by now, so the callback runs inside the call, without another tick.
        TavBaseLanguageManager.Instance.LoadModuleLanguage("Shop", () => called.Add(3));
        Assert.Equal([2, 3], called);
    }

    [Fact]
    public void A_catalogue_is_read_entry_by_entry_whatever_it_holds()
    {
        using var game = new FrameworkGame();
        var texts = new Dictionary<string, string>();
        // An msgid without an msgstr is lost together with the entry after it, and so are entries
        // with an empty value or an unclosed quote. None of these stops the reading: "Last" still
        // arrives.
        TavBaseLanguageFileReader.ParseLanguageText(
            """
            # A comment
            msgid ""
            msgstr ""
            "Language: de\n"
            msgid "Two\nlines"
            msgstr "Zwei\nZeilen"
            msgid "Skipped"
            msgid "Taken for its value"
            msgstr "never seen"
            msgid "Empty"
            msgstr ""
            msgid "Broken"
            msgstr "bad \x escape"
            msgid "Twice"
            msgstr "first"
            msgid "Twice"
            msgstr "second"
            msgid "
            msgstr "
            msgid "Last"
            msgstr "letzter"
            """,
            texts
        );

        Assert.Equal(
            new()
            {
                [@"Two\nlines"] = "Zwei\nZeilen",
                ["Broken"] = @"bad \x escape",
                ["Twice"] = "first",
                ["Last"] = "letzter",
            },
            texts
        );
        Assert.Contains(
            "TavBaseLanguageFileReader: The msgid \"Twice\" already exists with a value of \"second\"",
            game.Lines
        );
    }

    /// <summary>
    /// Keys and values go into the file as they are, so a quote or backslash has to be passed
    /// already escaped.
    /// </summary>
    private static void Catalogue(
        FrameworkGame game,
        string path,
        params (string Key, string Value)[] entries
    ) =>
        game.World.Resources.Register(
            path,
            () => string.Concat(entries.Select(e => $"msgid \"{e.Key}\"\nmsgstr \"{e.Value}\"\n\n"))
        );

    private static string Load(FrameworkGame game, string module, string text)
    {
        var manager = TavBaseLanguageManager.Instance;
        manager.LoadModuleLanguage(module, null);
        // Loading takes some ticks, and a lookup before its end would not see the catalogue yet.
        game.RunUntil(() => manager.IsModuleLanguageLoaded(module), "the texts of " + module);
        return manager.GetModuleLocalizedText(module, text, isCustom: false);
    }
}
