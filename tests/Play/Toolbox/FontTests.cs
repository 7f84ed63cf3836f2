/*
 * Checks that a text is measured in the font it names: ZCOOL KuaiLe changes the size, while
 * Fredoka and an unknown name give the usual one.
 */
using Saucepan.Engine.Ui;

namespace Saucepan.Play.Toolbox;

public sealed class FontTests
{
    [Theory]
    [InlineData("Fredoka", false)]
    [InlineData("ZCOOL KuaiLe", true)]
    [InlineData("Unknown", false)]
    public void A_text_takes_its_letters_from_its_own_font_first(string font, bool differs)
    {
        using var play = new SingleScene("Samples/Animators");
        var text = play.Find("Status").Get<Text>()!;
        text.Content = "Good appetite";
        var usual = text.Measure();

        text.Font = font;

        Assert.Equal(differs, text.Measure() != usual);
    }
}
