using Saucepan.Engine.Ui;

namespace Saucepan.Play.Inventory;

public sealed class TrayIconTests
{
    [Fact]
    public void Every_icon_shows_something_whole_and_in_pieces()
    {
        using var play = new SingleScene("Samples/TrayIcons");
        play.Picture("icons");

        var pictures = play
            .World.Picture.Quads.Where(quad => quad.Owner is Image { Name: "Whole" or "Piece" })
            .ToArray();
        Assert.Equal(32 + 33 * 5, pictures.Length);
        Assert.All(
            pictures,
            quad => Assert.InRange(quad.Texture!.Pixels.Average(value => value), 25, 230)
        );
    }
}
