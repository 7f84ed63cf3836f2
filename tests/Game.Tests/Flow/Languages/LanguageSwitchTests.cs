/*
 * Checks that texts on screen follow the current language and its font. Start authors the language
 * packs and runs the game; Write then loads a scene with one sign and ticks, so that its text has
 * been filled in. Tests read Content and Font of the returned Text, which changes in place as the
 * language or the key changes.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Languages;

namespace Saucepan.Game.Tests.Flow.Languages;

public sealed class LanguageSwitchTests
{
    /// <summary>
    /// The key 'play' occurs twice and the later entry wins, its markup flattened to "Let's play";
    /// the entry without a key must not spoil the rest.
    /// </summary>
    private const string English =
        "<Language ID='enUS' language='English'><t key='play'>Play</t><t key='play'>Let's <b>play</b></t><t>x</t></Language>";
    private const string German =
        "<Language ID='deDE' language='Deutsch'><t key='play'>Los</t></Language>";

    [Theory]
    [InlineData("de_DE", "Los")]
    [InlineData("fr_FR", "Let's play")]
    public void Texts_speak_the_computer_s_language_or_english(string locale, string expected)
    {
        using var host = new GameHost(new() { Locale = locale });
        var languages = Start(host);
        var text = Write(host, "play");
        Assert.Equal(expected, text.Content);

        languages.CurrentLanguage.Value = LanguagePreference.deDE;
        Assert.Equal(("Los", "Square"), (text.Content, text.Font));
        // Nobody speaks it here.
        languages.CurrentLanguage.Value = LanguagePreference.zhCN;
        // zhCN is listed twice, once with another root element and once with text that is not XML.
        // Neither yields a text, so words and font both stay German and "Brush" is not taken.
        Assert.Equal(("Los", "Square"), (text.Content, text.Font));
    }

    [Fact]
    public void A_key_without_a_text_leaves_the_old_one()
    {
        using var host = new GameHost();
        Start(host);
        var text = Write(host, "stop");
        Assert.Equal("authored", text.Content);
        // A new key is looked up at once, without a tick.
        text.Get<TextComponent>()!.StringKey.Value = "play";
        Assert.Equal("Let's play", text.Content);
    }

    private static LanguageSwitchSystem Start(GameHost host) =>
        GameStart
            .Run(
                host.World,
                world =>
                    KernelSystems.Authored<LanguageSwitchSystem>(world).Languages = [
                        new(LanguagePreference.enUS, English, "Round"),
                        new(LanguagePreference.deDE, German, "Square"),
                        new(LanguagePreference.zhCN, "<Texts/>", "Brush"),
                        new(LanguagePreference.zhCN, "no pack at all", "Brush"),
                    ]
            )
            .Resolve<LanguageSwitchSystem>();

    private static Text Write(GameHost host, string key)
    {
        host.World.Scenes.Register(
            new(
                "Wall",
                scene =>
                {
                    var sign = scene.Add("Sign");
                    sign.Add(new Text("authored", 20));
                    var component = sign.Add(new TextComponent());
                    component.StringKey.Value = key;
                    sign.Add(new EntityBehaviour());
                }
            )
        );
        host.World.Scenes.Load("Wall");
        host.Tick(2);
        return host.World.Scenes.FindObject("Sign")!.Get<Text>()!;
    }
}
