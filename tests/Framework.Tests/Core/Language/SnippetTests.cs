/*
 * Checks the components that translate a text label once the texts of their module are loaded.
 * Snippet puts such a component and a Text saying "Yes" on one object, and the tests follow that
 * Text's content. Loading the module reaches labels that already wait, and a label added later
 * finds the texts there.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Language;

namespace Saucepan.Framework.Tests.Core.Language;

public sealed class SnippetTests : IDisposable
{
    private readonly FrameworkGame game = new(
        """{ "buildInformationData": { "supportedLanguages": ["German"] } }""",
        new() { Locale = "de_DE" }
    );

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_snippet_translates_when_its_own_module_s_texts_are_there()
    {
        game.World.Resources.Register(
            "TavMyCenter/Language/German.po",
            () => "msgid \"Yes\"\nmsgstr \"Ja\"\n"
        );
        var early = Snippet(new TavMyCenterLanguageTextSnippet());
        // Belongs to another module whose texts are never loaded, so it has to stay "Yes" while
        // its neighbour changes.
        var other = Snippet(new TavGameSettingsLanguageTextSnippet());
        var manual = Snippet(new TavMyCenterLanguageTextSnippet { autoLocalize = false });
        // Lets the three snippets start before anything is loaded, so that early has to wait for
        // the texts.
        game.Tick();
        TavBaseLanguageManager.Instance.LoadModuleLanguage("TavMyCenter", null);
        game.RunUntil(() => early.Content == "Ja", "the translation");
        var late = Snippet(new TavMyCenterLanguageTextSnippet());
        game.Tick();
        Assert.Equal(("Ja", "Yes", "Yes"), (late.Content, other.Content, manual.Content));
    }

    /// <summary>
    /// The snippet is added before its Text, so it can't count on finding the label at the moment
    /// it is added.
    /// </summary>
    private Text Snippet(Component snippet) =>
        game.World.Scenes.Persistent.Add("Label").Add(snippet).SceneObject.Add(new Text("Yes", 28));
}
