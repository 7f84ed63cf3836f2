using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Play.Inventory;

public sealed class TrayFoodTests
{
    [Fact]
    public void Every_icon_shows_something_whole_and_in_pieces()
    {
        using var play = new SingleScene("Samples/TrayIcons");
        play.Picture("icons");

        var pictures = play
            .World.Picture.Quads.Where(quad => quad.Owner is Image { Name: "Whole" or "Piece" })
            .ToArray();
        // Each food whole and as five slices, and the five lumps of a blend.
        Assert.Equal(TrayFoods.All.Count * 6 + 5, pictures.Length);
        Assert.All(
            pictures,
            quad => Assert.InRange(quad.Texture!.Pixels.Average(value => value), 25, 230)
        );
    }

    [Theory]
    [InlineData("Strawberry", 42, "F06070")]
    [InlineData("Watermelon", 3400, "F04A50")]
    [InlineData("Kiwi", 100, "8CC840")]
    [InlineData("Eggplant", 300, "FFF0CC")]
    public void A_food_knows_its_volume_and_the_colour_of_its_flesh(
        string name,
        float volume,
        string flesh
    )
    {
        using var play = new SingleScene("Samples/Screen");
        var food = play.World.Resources.Load<SceneObject>($"Foods/{name}")!;

        Assert.InRange(food.Get<SliceComponent>()!.Volume.Value, volume * .7f, volume * 1.3f);
        var color = food.Get<ColorComponent>()!.BlenderColor.Value;
        Assert.True(Vector4.Distance(color, Color.Hex(flesh)) < .25f, $"{color}");
    }
}
