/*
 * Visits the kitchen's stations by tapping, and measures and pictures what the camera shows there.
 * The Stations table drives both tests: its names are parts of scene paths and also camera tags,
 * and its limits say how wide a vessel's opening may appear. The first test measures in the sample
 * scene and also holds the overview's drawing cost to limits; the second plays a recipe, fills the
 * vessels and checks at the end that the food stayed in them.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Heat;
using Saucepan.Play.Kitchen;

namespace Saucepan.Play.Cameras;

/// <summary>What the child sees of the kitchen, with the screen's plan drawn over it.</summary>
public sealed class KitchenViewTests
{
    /// <summary>With the least and the most of the picture's width that the vessel's opening takes.</summary>
    private static readonly (string Station, string? Vessel, float Least, float Most)[] Stations =
    [
        ("Fridge", null, 0, 0),
        ("Sink", "Strainer", .28f, .5f),
        ("Slice", "CuttingBoard", .5f, .6f),
        ("Stove", "Pan", .33f, .5f),
        ("Oven", "Oven/Absorb", .33f, .5f),
        ("Blender", "JuiceBar/Blender", .255f, .5f),
        ("TrashBin", "Bin", .33f, .5f),
        ("Recipe", "DottedPlate", .32f, .5f),
        ("Barbecue", "Barbecue/Absorb", .33f, .5f),
    ];

    [Fact]
    [Figure("kitchen-draw-calls", "overview", Measure.DrawCalls, atMost: 100)]
    [Figure("kitchen-triangles", "overview", Measure.Triangles, atMost: 130_000)]
    public void Every_station_is_large_in_the_overview_and_shows_its_vessel_in_the_middle()
    {
        using var game = new SingleScene("Samples/Workplaces");
        game.Child.WaitUntil(() => !game.World.Scenes.IsLoading, "all rooms");
        game.Stretch("overview", () => game.Child.Wait(.2));
        game.Picture("overview");
        var eye = game.Find("MainCamera").Get<Camera>()!;
        // Openings are measured against at most 1280 pixels of this width: one of 480 pixels
        // counts as .375 in a window 1280 wide and also in one 1600 wide.
        var width = game.World.Screen.Size.Value.X;
        foreach (var (station, vessel, least, most) in Stations)
        {
            var box = game.Find($"Viewpoints/{station}/TouchArea").Get<Collider>()!.Bounds;
            // Measured while the camera is still in the overview, across the side of the touch
            // area with the greatest Z. Below 150 pixels a station would be too small a target.
            Assert.InRange(WidthOf(box.Center with { Z = box.Max.Z }, box.Extents.X), 150, width);
            game.Child.Tap($"Viewpoints/{station}/TouchArea");
            game.Child.Wait(2);
            if (station == "Stove")
                game.SwitchOnSelector(HeatType.Fry);
            if (vessel != null)
            {
                var opening = game.Find(vessel).Get<OpeningComponent>()!;
                // Within 5 pixels of the middle, so from 635 to 645 in a window 1280 wide.
                Assert.Equal(width / 2, eye.WorldToScreen(opening.Center).X, 5f);
                // Wider windows only add room at the sides.
                Assert.InRange(
                    WidthOf(opening.Center, opening.HalfSize.X) / MathF.Min(width, 1280),
                    least,
                    most
                );
                game.Child.Tap("Tray2");
                game.Child.Wait(1.5);
            }
            game.Picture(station);
            game.Child.Tap("BackToOverview");
            game.Child.Wait(1.5);
        }

        // Projects two points, half a width to either side along the world's X axis, and gives
        // their distance in pixels. It uses the camera where it stands at that moment, so the same
        // box gives a different width from another viewpoint.
        float WidthOf(Vector3 middle, float half) =>
            eye.WorldToScreen(middle + Vector3.UnitX * half).X
            - eye.WorldToScreen(middle - Vector3.UnitX * half).X;
    }

    /// <summary>Its pictures are those of the README.</summary>
    [Fact]
    public void In_a_recipe_each_station_is_reached_by_a_tap_and_keeps_its_own_food()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.Order("Salad");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Child.Wait(2);
        play.Picture("readme-Recipe");
        play.GoOn();
        play.GoOn();
        play.WaitAt(CameraTargetTag.Overview);
        play.Child.Wait(2);
        play.Picture("readme-Overview");
        string[] foods = ["Tomato", "Mushroom", "Strawberry"];
        List<(AbsorberComponent Vessel, SceneObject Food)> filled = [];
        // The recipe's viewpoint has already been seen and pictured above.
        foreach (var (station, vessel, _, _) in Stations.Where(row => row.Station != "Recipe"))
        {
            play.Child.Tap($"Viewpoints/{station}/TouchArea");
            // The station's name must also be a camera tag; Enum.Parse throws if the table names
            // one that is not.
            play.WaitAt(Enum.Parse<CameraTargetTag>(station));
            // The fridge has no vessel and the bin is left empty. The six others get three foods
            // each, so 18 pairs are noted.
            if (vessel != null && station != "TrashBin")
                for (var i = 0; i < foods.Length; i++)
                {
                    var opening = play.Find(vessel).Get<OpeningComponent>()!;
                    // Sets the foods .06 above the opening and apart from each other: X is -.06, 0
                    // and .06, and Z is .02, -.03 and .02, so the middle one is out of line with
                    // its neighbors.
                    var place =
                        opening.Center + new Vector3((i - 1) * .06f, .06f, i % 2 * -.05f + .02f);
                    filled.Add(
                        (opening.Get<AbsorberComponent>()!, play.Make($"Foods/{foods[i]}", place))
                    );
                    // Each food gets half a second to fall before the next one is made.
                    play.Child.Wait(.5);
                }
            play.Child.Wait(1.5);
            play.Picture($"readme-{station}");
            if (station == "Fridge")
                play.Fetch("Tomato");
            play.Child.TapOnceThere("BackToOverview");
            play.WaitAt(CameraTargetTag.Overview);
        }
        // The pan leaves the stove with the child.
        Assert.All(
            filled.Where(pair => pair.Vessel.Type != AbsorbType.Pan),
            pair => Assert.Contains(pair.Food, pair.Vessel.Items)
        );
    }
}
