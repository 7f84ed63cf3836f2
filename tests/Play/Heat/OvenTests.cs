/*
 * Bakes in the oven and checks heat, door, lamp, sounds and the food that comes out. Each test
 * gets its own Playthrough in the kitchen, with HeardSounds listening for the oven from the start.
 * The button sets the level by the number of presses, and it does nothing while the oven is empty.
 * One test lets three bakes run to the bell; the other breaks bakes off by changing the tool and
 * by leaving, and follows the food back to its trays.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Heat;

public sealed class OvenTests : IDisposable
{
    private readonly Playthrough play = new();
    private readonly HeardSounds sounds;

    public OvenTests()
    {
        sounds = new(play, "oven");
        play.GoToKitchen();
    }

    /// <summary>
    /// Heat and Lamp read through this, so they show the oven as it is at the moment of the check.
    /// </summary>
    private OvenComponent Appliance => play.Resolve<OvenEntities>().GetOven()!;

    private float Heat => Appliance.Get<HeaterComponent>()!.HeatIntensity.Value;

    private Material? Lamp => Appliance.Light.Light!.SharedMaterial;

    public void Dispose() => play.Dispose();

    [Fact]
    public void Three_potatoes_on_three_tools_at_three_levels_come_out_golden_brown_and_burnt()
    {
        Assert.Empty(sounds.All);
        (string Tool, float Fried, float LeastBurnt, float MostBurnt)[] bakes =
        [
            ("Plate", .7f, 0, 0),
            ("Grill", .99f, .15f, .4f),
            ("Skewer", .99f, .5f, 1),
        ];
        foreach (var (i, (tool, fried, leastBurnt, mostBurnt)) in bakes.Index())
        {
            // The level is also the tray's number and the count of presses: the plate gets 1, the
            // grill 2 and the skewer 3.
            var level = i + 1;
            play.ChooseTool(Oven, tool);
            play.PressOvenButton();
            Assert.Equal(0, Heat);
            var potato = play.PutIn(level, "Potato")[0];
            play.Child.Wait(.5);
            play.Picture($"{tool}-1-before");
            // The hint shows in the first bake and stays away in the two after it.
            Assert.Equal(level == 1, play.Find("OvenHint/Finger").Transform.LocalScale.X > .5f);

            play.PressOvenButton(level);
            play.Child.Wait(5);
            // During a bake, a tap on the door doesn't open it.
            play.Child.Tap("Case/Door");
            play.Picture($"{tool}-2-during");
            Assert.False(Appliance.IsOpen.Value);
            Assert.Same(Appliance.Light.CookingOn, Lamp);
            // The loops are kept in ordinal order, so the expected names have to be written in
            // that order too.
            Assert.Equal(["oven/ambience", "oven/level", "oven/start"], sounds.Loops);
            Assert.Equal(level, play.World.Sounds.GetParameter("oven/level", "ovenLevel"));

            play.Child.WaitUntil(() => Heat == 0, "the bell", 5);
            play.Child.Wait(1.6);
            play.Picture($"{tool}-3-after");
            Assert.Same(Appliance.Light.FinshOn, Lamp);
            // The list of sounds runs on through the bakes, so the bells add up to one for each
            // bake so far.
            Assert.Equal(level, sounds.All.Count(name => name == "oven/endBell"));
            // After the bell, a press opens the door instead of starting another bake.
            play.PressOvenButton();
            play.Tick(2);
            Assert.True(Appliance.IsOpen.Value);
            Assert.Equal(["oven/ambience"], sounds.Loops);

            play.Accept();
            Assert.Single(play.Tray(level).SerializedItems);
            // At level 1 the potato must be at least .7 fried and not burnt at all; at level 3 at
            // least half burnt.
            Assert.InRange(potato.Heat().FriedPercent.Value, fried, 1);
            Assert.InRange(potato.Heat().BurntPercent.Value, leastBurnt, mostBurnt);
            Assert.Contains($"oven/ingredientsPlacement/{tool}", sounds.All);
        }
        play.Picture("overview");
    }

    [Fact]
    public void Fingers_move_food_and_a_change_of_tool_or_leaving_ends_the_bake_and_loses_nothing()
    {
        play.ChooseTool(Oven, "Plate");
        play.Child.Tap("Case/Door");
        Assert.False(Appliance.IsOpen.Value);
        var tomato = play.PutIn(1, "Tomato")[0];
        // Food on its way in opens the door that the tap has shut.
        Assert.True(Appliance.IsOpen.Value);
        var vessel = play.Vessel(AbsorbType.Oven);
        var half = Vector3.UnitX * tomato.Get<Renderer>()!.LocalBounds.Extents.X;
        var middle = vessel.Transform.Position + new Vector3(0, .04f, 0);
        // From one side of the tomato to the other, so this is its whole width on the screen.
        Assert.InRange(
            (play.Child.PlaceOf(middle + half) - play.Child.PlaceOf(middle - half)).X,
            80,
            200
        );

        play.Child.Drag(play.Child.PlaceOf(tomato, mustBeOnTop: false), new(1100, 380));
        play.Child.Wait(1);
        Assert.InRange(tomato.Transform.Position.X - middle.X, .1f, .24f);
        var up = tomato.Transform.Up;
        play.Child.Tap(play.Child.PlaceOf(tomato, mustBeOnTop: false));
        play.Child.Wait(.4);
        // A negative product means that the tap turned the tomato by more than a right angle.
        Assert.True(Vector3.Dot(up, tomato.Transform.Up) < 0);
        play.Child.Wait(1);
        Assert.Contains(tomato, vessel.Items);

        play.PressOvenButton(4);
        // The fourth press doesn't go round to off, but leaves a small heat.
        Assert.Equal(.08f, Heat);
        play.FillTray(2, "Potato");
        play.OpenTrays();
        play.Child.Hold(play.Child.PlaceOf("Tray2"));
        play.Child.Carry(play.Child.PlaceOf(middle + Vector3.UnitY * .06f), 1);
        // Food that is held before the oven opens it in the middle of a bake. When it is let go
        // the door shuts, and the heat is the same as before.
        Assert.True(Appliance.IsOpen.Value);
        play.Picture("more-food-during-a-bake");
        play.Child.LetGo();
        play.Child.Wait(1);
        Assert.Equal((.08f, false, 2), (Heat, Appliance.IsOpen.Value, vessel.Count));

        play.ChooseTool(Oven, "Skewer");
        // Another tool ends the bake and leaves the door open, whereas leaving the oven, below,
        // ends it with the door shut.
        Assert.Equal((0, true), (Heat, Appliance.IsOpen.Value));
        Assert.Single(play.Tray(1).SerializedItems);

        play.FillSkewer();
        play.PressOvenButton(2);
        play.Child.Wait(3);
        play.Picture("full-skewer", WindowSize.Narrow, WindowSize.Wide);
        play.GoTo(Overview);
        play.Tick(3);
        Assert.Equal((0, false), (Heat, Appliance.IsOpen.Value));
        Assert.Same(Appliance.Light.Off, Lamp);
        Assert.Empty(sounds.Loops);
        play.AssertFallsIntoPan(1);
    }
}
