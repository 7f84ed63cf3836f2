/*
 * Checks how food is pictured in the trays and what data it brings along. The pictures are found
 * among the drawn quads by the name of the image that owns them, and their pixels are then
 * averaged into simple measures such as coverage and brightness. The last test needs no play at
 * all and reads volume and colour from the loaded food.
 */
using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Cutting;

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
        // An average near either end would mean a picture that is almost empty or almost uniformly
        // bright.
        Assert.All(
            pictures,
            quad => Assert.InRange(quad.Texture!.Pixels.Average(value => value), 25, 230)
        );
    }

    [Fact]
    public void A_tray_shows_halves_slices_and_shreds_as_they_are()
    {
        using var play = new Playthrough();
        play.GoToBoard();
        var cucumber = play.PutOnBoard("Cucumber");
        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(cucumber);
        play.Child.Wait(1);
        // The pictures are collected after each cut, since the next cucumber changes what the tray
        // shows.
        var halves = SeenInTray();
        play.PutOnBoard("Cucumber");
        play.TakeKnife(KnifeType.Slicer);
        play.TapToTheEnd();
        var slices = SeenInTray();
        play.PutOnBoard("Cucumber");
        play.TakeKnife(KnifeType.Grater);
        play.TapToTheEnd();
        var shreds = SeenInTray();

        Assert.Equal((2, 5, 5), (halves.Length, slices.Length, shreds.Length));
        // The ranges for slices and shreds don't overlap, so a tray that drew both alike would
        // fail one of the two checks.
        Assert.All(slices, slice => Assert.InRange(CoverageOf(slice), .45f, .9f));
        Assert.All(shreds, shred => Assert.InRange(CoverageOf(shred), .1f, .4f));
        // The skin is dark, and a slice shows hardly any of it.
        Assert.InRange(LightOf(halves) / LightOf(slices), 0, .8f);

        Texture[] SeenInTray()
        {
            // The tray is viewed at the stove. The tick after opening it lets the pieces be drawn
            // before the quads are read, and going back to the board at the end allows the next
            // cucumber to be put there.
            play.GoTo(CameraTargetTag.Stove);
            play.OpenTrays();
            play.Tick();
            play.Picture($"tray-{play.Tray(1).SerializedItems.Count}");
            var seen = play
                .World.Picture.Quads.Where(quad => quad.Owner is Image { Name: "Piece" })
                .Select(quad => quad.Texture!)
                .ToArray();
            play.GoTo(CameraTargetTag.Slice);
            return seen;
        }

        // The mean alpha is the covered share of the picture: 0 for an empty one, 1 for one filled
        // completely.
        static float CoverageOf(Texture picture) =>
            picture.GetPixels(0, 0, picture.Width, picture.Height).Average(pixel => pixel.A);

        // Brightness is read from the red channel of fully opaque pixels, so that the empty
        // surroundings and soft edges don't darken the result. Larger pictures weigh more, as
        // their pixels are pooled.
        static float LightOf(Texture[] pictures) =>
            pictures
                .SelectMany(one => one.GetPixels(0, 0, one.Width, one.Height))
                .Where(pixel => pixel.A == 1)
                .Average(pixel => pixel.R);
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

        // The volume may differ by 30 percent either way, so the strawberry passes from 29.4 to
        // 54.6.
        Assert.InRange(food.Get<SliceComponent>()!.Volume.Value, volume * .7f, volume * 1.3f);
        var color = food.Get<ColorComponent>()!.BlenderColor.Value;
        // The distance covers the three colour channels and alpha together, so a small error in
        // each can add up to a failure.
        Assert.True(Vector4.Distance(color, Color.Hex(flesh)) < .25f, $"{color}");
    }
}
