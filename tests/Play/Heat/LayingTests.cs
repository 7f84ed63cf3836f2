/*
 * Drops food on the fire with a finger and compares where it comes to rest with where it was let
 * go. Targets are given in screen pixels, mostly from the vessel's middle, and PlaceOf turns
 * places in the world into pixels for the comparison. Each test starts in the kitchen with its own
 * Playthrough, goes to a station, and carries food from numbered trays.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Heat;

/// <summary>Where food comes to lie that is put down to be cooked.</summary>
public sealed class LayingTests : IDisposable
{
    private readonly Playthrough play = new();

    public LayingTests() => play.GoToKitchen();

    public void Dispose() => play.Dispose();

    /// <param name="reach">Pixels from the vessel's middle to where food is let go at its sides.</param>
    /// <param name="depth">The same behind and in front, where there is room for four.</param>
    [Theory]
    [InlineData(CameraTargetTag.Barbecue, "Grill", AbsorbType.BBQ, 220, 70)]
    [InlineData(CameraTargetTag.Barbecue, "Plate", AbsorbType.BBQ, 220, 70)]
    [InlineData(CameraTargetTag.Oven, "Plate", AbsorbType.Oven, 200, 15)]
    [InlineData(CameraTargetTag.Stove, "Fry", AbsorbType.Pan, 80, null)]
    public void Food_stays_where_it_is_put_on_the_fire(
        CameraTargetTag station,
        string tool,
        AbsorbType type,
        int reach,
        int? depth
    )
    {
        play.GoTo(station);
        // The stove has no tool buttons to tap; its tool name only goes into the picture's name.
        if (station != CameraTargetTag.Stove)
            play.ChooseTool(station, tool);
        var middle = play.Child.PlaceOf(play.Vessel(type).Transform.Position);
        List<(string Food, Vector2 At)> foods =
        [
            ("Potato", new(-reach, 0)),
            ("Tomato", new(reach, 0)),
        ];
        // The pan gives no depth, so it gets two foods instead of four.
        if (depth is { } aside)
            foods.AddRange([("Sausage", new(0, aside)), ("Carrot", new(0, -aside))]);
        var pieces = new SceneObject[foods.Count];
        foreach (var (i, (food, at)) in foods.Index())
        {
            play.FillTray(i + 1, food);
            play.CarryFromTray(i + 1, middle + at);
            // Single also proves that the piece has left its tray.
            pieces[i] = Assert.Single(play.OutOfTray(i + 1));
        }
        play.Picture($"{type}-{tool}-laid");
        // Measured only when the last food is down, so that a piece pushed aside by a later one is
        // noticed. With a reach of 220, the tomato may lie up to 60 pixels from its place at 220.
        foreach (var (piece, (_, at)) in pieces.Zip(foods))
        {
            var lies = play.Child.PlaceOf(piece.Get<HullCollider>()!.Bounds.Center) - middle;
            Assert.InRange(Vector2.Distance(lies, at), 0, 60);
        }
    }

    [Fact]
    public void A_steak_that_is_let_go_over_the_basket_s_rim_lies_flat_inside()
    {
        play.GoTo(CameraTargetTag.Stove);
        play.ChooseCookware(HeatType.Deepfry);
        // Places on the screen, in pixels, around the basket's rim.
        foreach (var at in (Vector2[])[new(440, 480), new(460, 600), new(570, 360), new(800, 650)])
        {
            play.FillTray(1, "Beef");
            play.CarryFromTray(1, at);
            play.Picture($"steak-{at.X}");
            var steak = Assert.Single(play.OutOfTray(1));
            Assert.Contains(steak, play.Vessel(AbsorbType.DeepFryer).Items);
            // An upward share of .99 allows a tilt of about 8 degrees.
            Assert.InRange(steak.Transform.Up.Y, .99f, 1);
        }
    }

    /// <summary>The play fails at its end if the tomato was elsewhere for a tick.</summary>
    [Fact]
    public void A_hopping_tomato_makes_way_for_a_potato()
    {
        play.GoTo(CameraTargetTag.Barbecue);
        play.ChooseTool(CameraTargetTag.Barbecue, "Plate");
        var tomato = play.PutIn(1, "Tomato")[0];
        // Both are taken while the tomato rests, since it is in the air when the potato comes.
        var (start, place) = (
            tomato.Transform.Position,
            play.Child.PlaceOf(tomato, mustBeOnTop: false)
        );
        play.FillTray(2, "Potato");
        play.OpenTrays();
        play.Child.Hold(play.Child.PlaceOf("Tray2"));
        play.Child.Carry(place + new Vector2(40, 0), 1);
        // The first finger still holds the potato, 40 pixels to the right. The tap makes the
        // tomato hop, and the potato is let go one tick later, while the tomato is off the plate.
        play.Child.SecondFinger.Tap(place);
        play.Tick();
        play.Child.LetGo();
        play.Child.Wait(1);
        // Positive means that the tomato went left, away from the potato.
        Assert.InRange(start.X - tomato.Transform.Position.X, .03f, .15f);
    }
}
