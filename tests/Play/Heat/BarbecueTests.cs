/*
 * Plays at the barbecue with the child's fingers and checks what the grill, the plate and the
 * skewer do to food, lever and sounds. xUnit makes a new instance for each test, so the
 * constructor and Dispose give it its own Playthrough, already in the kitchen. The tests choose a
 * tool, put food on it with the steps of RoastingSteps, light the fire with the lever and let time
 * pass. Then they read vertex paint, cooked shares and the vessel, and the loops that the shared
 * HeardSounds has running.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Heat;

public sealed class BarbecueTests : IDisposable
{
    private readonly Playthrough play = new();
    private readonly HeardSounds sounds;

    public BarbecueTests()
    {
        // Listens before the way into the kitchen, so that a grill sound made on that way would
        // show in the first test's check for an empty list.
        sounds = new(play, "grill");
        play.GoToKitchen();
    }

    /// <summary>
    /// Asks for the barbecue at each read, which throws unless the scenes hold exactly one.
    /// </summary>
    private int Level => play.Barbecue().Intensity.Value;

    public void Dispose() => play.Dispose();

    [Fact]
    public void The_grill_stripes_both_sides_of_a_turned_steak_and_the_plate_fries()
    {
        Assert.Empty(sounds.All);
        play.ChooseTool(Barbecue, "Grill");
        // With no food on the grill, a tap leaves the lever at 0.
        play.TapLever();
        Assert.Equal(0, Level);
        var steak = PutDown(1, "Beef", new(-.15f, 0, .03f));
        var corn = PutDown(2, "Corn", new(.1f, 0, -.08f));
        var halves = play.PutIn(3, "Potato", 2);
        play.Picture("grill-1-cold");

        // Right rounds up, left rounds down, and the ends hold.
        foreach (var (pixels, level) in ((int, int)[])[(100, 1), (500, 3), (-50, 2)])
        {
            // Looked up in each round, because the handle turns with the level: 15 degrees at
            // level 1, -45 at 3 and -15 at 2.
            var lever = play.Child.PlaceOf("LeverMount/Lever");
            play.Child.Drag(lever, lever + new Vector2(pixels, 0), .2);
            play.Child.Wait(.5);
            Assert.Equal(level, Level);
            Assert.Equal(
                0,
                Turn.AngleBetween(
                    Turn.Euler(45 - 30 * level, 0, 0),
                    play.Barbecue().BBQHandle!.LocalRotation
                ),
                .2f
            );
            play.Picture($"grill-2-level-{level}");
        }
        Assert.Equal(["grill/fire", "grill/ingredientsGrill/Grill"], sounds.Loops);
        // The last drag left the level at 2, for which the parameter is 1.5.
        Assert.Equal(1.5f, play.World.Sounds.GetParameter("grill/fire", "fireLevel"));
        // The other tool can't be chosen while the fire burns; below, a tool button can be touched
        // again once the lever is at 0.
        Assert.False(play.CanTouch("BarbecuePlate/Container/ToolButton"));
        play.Child.Wait(5.5);
        foreach (var food in (SceneObject[])[steak, corn, .. halves])
        {
            play.Child.Tap(play.Child.PlaceOf(food, mustBeOnTop: false));
            play.Child.Wait(.4);
        }
        play.Child.Wait(.5);
        play.Picture("grill-3-turned");
        play.Child.Wait(5);
        // Red is the channel that grilling paints. It is read at the highest and the lowest
        // vertex, so both sides must have met the fire.
        Assert.All([true, false], top => Assert.InRange(steak.PaintAt(top).R, .8f, 1));
        play.Accept();
        Assert.Equal(2, play.Tray(3).SerializedItems.Count);

        play.ChooseTool(Barbecue, "Plate");
        var sausage = play.PutIn(4, "Sausage")[0];
        // A change of tool sends the sausage home to tray 4, so it has to be tapped in again
        // before the plate is lit.
        play.ChooseTool(Barbecue, "Grill");
        Assert.Single(play.Tray(4).SerializedItems);
        play.ChooseTool(Barbecue, "Plate");
        play.TapTray(4);
        play.TapLever(3);
        play.Child.Wait(4);
        play.Picture("plate");
        // The fourth tap goes from level 3 round to 0.
        play.TapLever();
        play.Child.Wait(1);
        Assert.Equal(0, Level);
        Assert.True(play.CanTouch("BarbecueGrill/Container/ToolButton"));
        play.Accept();
        Assert.InRange(sausage.Heat().FriedPercent.Value, .25f, 1);
        Assert.Equal(0, sausage.Heat().GrilledPercent.Value);
        Assert.Empty(sounds.Loops);
    }

    /// <summary>
    /// The figures refer to the stretches by name: "burning" is measured, and its picture time is
    /// set against "cold", so that stretch has to come before the fire is lit.
    /// </summary>
    [Fact]
    [Figure("barbecue-tick", "burning", Measure.MedianTick, atMost: 2)]
    [Figure("barbecue-tick-bytes", "burning", Measure.QuietBytes, atMost: 0)]
    [Figure(
        "barbecue-fire-frame",
        "burning",
        Measure.MedianPicture,
        atMost: 25,
        Baseline = "cold",
        IsPercent = true
    )]
    public void A_full_skewer_turns_by_itself_and_by_the_crank_and_browns_all_round()
    {
        play.ChooseTool(Barbecue, "Skewer");
        var pieces = play.FillSkewer();
        play.Stretch("cold", () => play.Child.Wait(1));
        play.Picture("skewer-1-cold");
        var tomato = pieces[0].Transform;
        Assert.Equal(0, TurnedBy(() => play.Child.Wait(.5)), .2f);

        play.TapLever(3);
        Assert.Equal(30, TurnedBy(() => play.Child.Wait(1)), 1f);
        var crank = play.Child.PlaceOf("Crank");
        // The finger stays on the crank until LetGo. That stops the skewer's own turning, and lets
        // Carry wind it by hand.
        play.Child.Hold(crank);
        play.Child.SecondFinger.Tap(crank);
        Assert.Equal(0, TurnedBy(() => play.Child.Wait(.5)), .2f);
        Assert.InRange(
            TurnedBy(() => play.Child.Carry(crank + new Vector2(0, 150), .3)),
            80,
            90.5f
        );
        play.Child.LetGo();
        play.Child.Wait(2);
        play.Stretch("burning", () => play.Child.Wait(3));
        play.Picture("skewer-2-burning", WindowSize.Narrow, WindowSize.Usual);
        play.Child.Wait(7);
        play.Picture("skewer-3-done");
        Assert.All([true, false], top => Assert.InRange(pieces[0].PaintAt(top).G, .6f, 1));
        Assert.Contains("grill/skewerRoll", sounds.All);
        Assert.Contains("grill/skewerDripping", sounds.All);

        // While it burns.
        play.GoTo(Overview);
        // Leaving puts the fire out and sends the pieces home, eight over the five trays.
        Assert.Equal(0, play.Barbecue().Get<HeaterComponent>()!.HeatIntensity.Value);
        Assert.Empty(sounds.Loops);
        Assert.Equal(
            pieces.Count,
            Enumerable.Range(1, 5).Sum(n => play.Tray(n).SerializedItems.Count)
        );
        play.AssertFallsIntoPan(1);

        // Gives the size of the turn in degrees, without its direction.
        float TurnedBy(Action act)
        {
            var before = tomato.Rotation;
            act();
            return Turn.AngleBetween(before, tomato.Rotation);
        }
    }

    [Fact]
    public void Threaded_pieces_slide_under_the_finger_and_keep_clear_of_each_other_however_large_they_are()
    {
        play.ChooseTool(Barbecue, "Skewer");
        var tomato = play.PutIn(1, "Tomato")[0];
        var line = play.Find("BarbecueSkewerTool/Skewer").Transform.Position;
        play.TapLever();
        // Both drags also go 40 pixels off the stick, yet the tomato must stop .19 from the middle
        // and stay on the line.
        foreach (var (pixels, end) in ((int, float)[])[(-500, -.19f), (900, .19f)])
        {
            var from = play.Child.PlaceOf(tomato);
            play.Child.Drag(from, from + new Vector2(pixels, 40), .2);
            play.Child.Wait(.5);
            Assert.InRange(
                Vector3.Distance(Box(tomato).Center, line + new Vector3(end, 0, 0)),
                0,
                .015f
            );
        }

        SceneObject[] pieces =
        [
            tomato,
            .. play.PutIn(2, "Watermelon"),
            .. play.PutIn(3, "Cucumber", 4),
        ];
        play.Child.Wait(2);
        play.Picture("large-and-cut");
        Assert.Equal(1, Level);
        Assert.Equal(6, play.Vessel(AbsorbType.BBQ).Count);
        // Sorted along the stick, so that Zip below pairs each piece with its right-hand
        // neighbour.
        var boxes = pieces.Select(Box).OrderBy(box => box.Center.X).ToArray();
        Assert.All(boxes, box => Assert.Equal(line.Y, box.Center.Y, .004f));
        // The difference is the overlap: a piece that ends at .05 before one that begins at .04
        // gives .01, which passes. A gap is negative.
        Assert.All(
            boxes.Zip(boxes.Skip(1)),
            pair => Assert.InRange(pair.First.Max.X - pair.Second.Min.X, -1, .02f)
        );

        static Bounds Box(SceneObject piece) => piece.Get<BoxCollider>()!.Bounds;
    }

    /// <summary>Taps the food onto the grill, and moves it with a finger to a place beside the middle.</summary>
    private SceneObject PutDown(int tray, string food, Vector3 offset)
    {
        var piece = play.PutIn(tray, food)[0];
        var place = play.Vessel(AbsorbType.BBQ).Transform.Position + offset;
        play.Child.Drag(play.Child.PlaceOf(piece, mustBeOnTop: false), play.Child.PlaceOf(place));
        play.Child.Wait(.5);
        Assert.Equal(place.X, piece.Transform.Position.X, .05f);
        return piece;
    }
}
