/*
 * Gives the tests shared steps for the kitchen, the oven and the barbecue, as extensions of
 * Playthrough. GoToKitchen comes first, then ChooseTool, and after that food can be put in and the
 * oven's button or the barbecue's lever used. FillSkewer and AssertFallsIntoPan also check the
 * game as they go, so a test can fail inside them.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Skewers;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Heat;

/// <summary>What plays do at the oven and the barbecue.</summary>
public static class RoastingSteps
{
    /// <summary>From the title to the overview, in the wok's open kitchen.</summary>
    public static void GoToKitchen(this Playthrough play)
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
    }

    /// <summary>Goes to the station if need be, and taps "Grill", "Plate" or "Skewer".</summary>
    public static void ChooseTool(this Playthrough play, CameraTargetTag station, string tool)
    {
        // Going is left out when the camera already rests there, so a test can change tools at one
        // station.
        if (!play.Resolve<CameraEntities>().Rig!.RestsAt(station))
            play.GoTo(station);
        play.Child.Wait(.5);
        // The button's path begins with the station's name, as in
        // "BarbecueGrill/Container/ToolButton".
        play.Child.Tap($"{station}{tool}/Container/ToolButton");
        play.Child.Wait(.9);
    }

    /// <summary>Fills a tray and taps it empty.</summary>
    public static SceneObject[] PutIn(this Playthrough play, int tray, string food, int pieces = 1)
    {
        play.FillTray(tray, food, pieces);
        play.EmptyTray(tray);
        // Returns only pieces that have left the tray, so one that stayed behind is missing from
        // the array.
        return play.OutOfTray(tray);
    }

    public static void PressOvenButton(this Playthrough play, int times = 1)
    {
        for (var i = 0; i < times; i++)
            play.Child.Tap("Case/Button");
    }

    public static BarbecueComponent Barbecue(this Playthrough play) =>
        play.World.Scenes.All<BarbecueComponent>().Single();

    public static void TapLever(this Playthrough play, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            play.Child.Tap("LeverMount/Lever");
            // Gives the lever time between taps; the oven's button is pressed without a pause.
            play.Child.Wait(.4);
        }
    }

    /// <summary>Carries the food of all five trays to the stick. Returns the pieces; the first is a tomato.</summary>
    public static List<SceneObject> FillSkewer(this Playthrough play)
    {
        // There can be several sticks, but exactly one may be active, so the skewer has to be
        // chosen before this is called.
        var stick = play
            .World.Scenes.All<SkewerComponent>()
            .Single(line => line.IsActiveAndEnabled)
            .Transform;
        var rules = play.World.Scenes.All<SkewerSystem>().Single();
        List<SceneObject> pieces = [];
        (string, int)[] foods =
        [
            ("Tomato", 1),
            ("Sausage", 2),
            ("Pepper", 1),
            ("Onion", 1),
            ("Potato", 3),
        ];
        foreach (var (i, (food, count)) in foods.Index())
        {
            // Checked before each tray, so the eight pieces must fill the skewer with the last
            // tray and not sooner.
            Assert.False(rules.IsFull);
            pieces.AddRange(play.FillTray(i + 1, food, count));
            // One carry may bring more than one piece. For two sausages this stops after the first
            // carry if both are out, and after the second in any case.
            for (
                var carried = 0;
                carried < count && play.OutOfTray(i + 1).Length < count;
                carried++
            )
                play.CarryFromTray(i + 1, play.Child.PlaceOf(stick.Position));
        }
        Assert.True(rules.IsFull);
        // On a full skewer the pieces no longer slide, so a drag of 200 pixels must leave the
        // position exactly the same.
        var frozen = pieces[0].Transform.Position;
        play.Child.Drag(
            play.Child.PlaceOf(frozen),
            play.Child.PlaceOf(frozen) - new Vector2(200, 0),
            .2
        );
        Assert.Equal(frozen, pieces[0].Transform.Position);
        foreach (var piece in pieces)
        {
            var offset = piece.Get<BoxCollider>()!.Bounds.Center - stick.Position;
            Assert.InRange(offset.X, -.23f, .23f);
            // With X taken out, what is left is the distance from the stick's axis.
            Assert.InRange((offset with { X = 0 }).Length(), 0, .004f);
        }
        return pieces;
    }

    /// <summary>The tray's food is ordinary food again, and the drop points work.</summary>
    public static void AssertFallsIntoPan(this Playthrough play, int tray)
    {
        // The food has to be home in its tray by now, or there is nothing to carry.
        play.GoTo(CameraTargetTag.Stove);
        play.Child.Wait(1);
        play.CarryFromTray(tray, play.World.Screen.Size.Value / 2);
        var (piece, pan) = (play.OutOfTray(tray)[0], play.Vessel(AbsorbType.Pan));
        Assert.Contains(piece, pan.Items);
        // On the skewer the box collider gives a piece its place; in the pan it has to be off, and
        // the hull is measured instead.
        Assert.False(piece.Get<BoxCollider>()!.Enabled);
        Assert.InRange(
            piece.Get<HullCollider>()!.Bounds.Min.Y - pan.Transform.Position.Y,
            -.02f,
            .02f
        );
    }
}
