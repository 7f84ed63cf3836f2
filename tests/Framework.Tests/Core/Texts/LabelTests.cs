/*
 * Checks how clickable labels measure their text and find their links, and when language snippets
 * translate the text beside them. Both tests build their labels in the persistent scene of a
 * German game through Label; Snippet adds a translating component to such a label.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Language;

namespace Saucepan.Framework.Tests.Core.Texts;

public sealed class LabelTests : IDisposable
{
    private readonly FrameworkGame game = new("""{ "buildInformationData": { "supportedLanguages": ["German"] } }""", new() { Locale = "de_DE" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Tags_take_no_room_and_a_new_text_has_new_links()
    {
        var label = Label(new UIClickableText { text = "a <b>b</b> <a href=x>c d</a>\r", hyperlinkColor = Color.Hex("0A7BFF") });
        Assert.Equal("#0A7BFF", label.GetHyperlinkColorHex());
        // The marked-up text must be as wide as its plain counterpart, so neither tags nor the
        // carriage return at the end add width. The link's box covers just "c d".
        Assert.Equal(Label(new Text("a b c d", 28)).Measure().X, label.Measure().X, 0.01f);
        Assert.Equal(Label(new Text("c d", 28)).Measure().X, label.GetLinks().Single().Boxes.Single().Width, 0.01f);

        // The new text replaces the link to x. A lone "<" is not taken for a tag, the target keeps
        // its quotes, and the line break splits the second link into two boxes.
        label.text = "<a href=\"y\">1</a> < 2 <quad name=q size=1 width=1 /><a href=z>3\n4</a>";
        Assert.Equal([("\"y\"", 1), ("z", 2)], label.GetLinks().Select(link => (link.Target, link.Boxes.Count)));
    }

    /// <summary>
    /// The early snippet waits and translates once its module is loaded; the late one finds the
    /// texts there and needs one tick. The other module's snippet and the one without autoLocalize
    /// keep "Yes".
    /// </summary>
    [Fact]
    public void A_snippet_translates_when_its_own_module_s_texts_are_there()
    {
        game.World.Resources.Register("TavMyCenter/Language/German.po", () => "msgid \"Yes\"\nmsgstr \"Ja\"\n");
        var early = Snippet(new TavMyCenterLanguageTextSnippet());
        var other = Snippet(new TavGameSettingsLanguageTextSnippet());
        var manual = Snippet(new TavMyCenterLanguageTextSnippet { autoLocalize = false });
        game.Tick();
        TavBaseLanguageManager.Instance.LoadModuleLanguage("TavMyCenter", null);
        game.RunUntil(() => early.Content == "Ja", "the translation");
        var late = Snippet(new TavMyCenterLanguageTextSnippet());
        game.Tick();
        Assert.Equal(("Ja", "Yes", "Yes"), (late.Content, other.Content, manual.Content));
    }

    private Text Snippet(Component snippet) => Label(new Text("Yes", 28)).SceneObject.Add(snippet).Get<Text>()!;

    /// <summary>
    /// The rectangle is added first, so that the text has an area to be laid out in.
    /// </summary>
    private T Label<T>(T text) where T : Text
    {
        var label = game.World.Scenes.Persistent.Add("Label");
        label.Add(new RectTransform { SizeDelta = new(600) });
        return label.Add(text);
    }
}
