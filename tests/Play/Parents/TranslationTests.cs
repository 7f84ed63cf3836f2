/*
 * Checks that the texts of the modules are translated and can be drawn. It gathers texts from the
 * templates and from the .po catalogues, looks each one up in the catalogue of every listed
 * language, and asks the fonts for every letter. A second test measures a text with a sign that no
 * font has.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.Base.Language.Services;

namespace Saucepan.Play.Parents;

public sealed class TranslationTests
{
    /// <summary>
    /// A language added here needs a catalogue in every module that has texts, or the test below
    /// fails.
    /// </summary>
    private static readonly TavBaseLanguage[] Languages =
    [
        TavBaseLanguage.German,
        TavBaseLanguage.ChineseSimplified,
    ];

    /// <summary>A text counts if a template translates it, or if one of the catalogues has it.</summary>
    [Fact]
    public void Every_text_has_every_language_and_our_fonts_have_every_letter()
    {
        using var play = new SingleScene("Samples/GameSettings");
        var resources = play.World.Resources;
        var shown = resources
            .PathsOf<SceneObject>()
            // Not the game's templates, whose models take long to make.
            .Where(path => path.Contains("Tav") || !path.Contains('/'))
            .SelectMany(path =>
                resources
                    .Load<SceneObject>(path)!
                    .GetAllInChildren<TavBaseLanguageTextSnippet>(true)
            )
            .Select(snippet => (Module: snippet.GetModuleKey(), Text: snippet.Get<Text>()!.Content))
            .Where(entry => entry.Text.Length > 0);
        // The module is the first part of the path. A text that only the German catalogue has is
        // thus also looked for in the Chinese one.
        var listed = resources
            .PathsOf<string>()
            .Where(path => path.EndsWith(".po", StringComparison.Ordinal))
            .SelectMany(path =>
                Read(path).Keys.Select(text => (Module: path.Split('/')[0], Text: text))
            );

        var faults = new List<string>();
        foreach (var (module, text) in shown.Union(listed))
        foreach (var language in Languages)
        {
            // A catalogue that doesn't exist is read as an empty one, so each of its texts is
            // reported as missing.
            if (!Read($"{module}/Language/{language}.po").TryGetValue(text, out var translation))
                faults.Add($"{module} has no {language} for \"{text}\"");
            // Without a translation only the text itself is checked, as adding null adds nothing.
            // Runes keep a letter beyond 16 bits whole, where chars would split it in two.
            faults.AddRange(
                (text + translation)
                    .EnumerateRunes()
                    .Where(letter => letter.Value != '\n' && !play.World.Fonts.Has(letter.Value))
                    .Select(letter => $"No font has {letter} of \"{translation}\"")
            );
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        Dictionary<string, string> Read(string path)
        {
            var texts = new Dictionary<string, string>();
            TavBaseLanguageFileReader.ParseLanguageText(resources.Load<string>(path) ?? "", texts);
            return texts;
        }
    }

    [Fact]
    public void A_sign_that_no_font_has_takes_no_room()
    {
        using var play = new SingleScene("Samples/GameSettings");
        var text = play.Find("Hint/Paragraph").Get<Text>()!;
        text.Content = "ab";
        var size = text.Measure();
        // The sign takes two chars in the string, and neither may widen the text beyond "ab".
        text.Content = "a\U000EFFF0b";
        Assert.Equal(size.X, text.Measure().X, 1f);
    }
}
