/*
 * Does the work at the stations for the dishes in Meals, with the tray number as the only link to
 * the food. A visit goes to the station, taps the tray to bring the food out, uses the tool and
 * returns with the result in the tray. Stove, oven and barbecue share PutOut, which yields the
 * pieces to watch, and TakeWhenDone, which waits for them to cook. The other visits return to the
 * overview themselves and check the tray there.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Heat;
using Saucepan.Play.Cutting;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Afternoon;

/// <summary>
/// One visit to a station of the open kitchen with the food of a tray, from the overview and back, by touches alone. Each
/// fails unless its tool has changed the food.
/// </summary>
internal static class StationWork
{
    /// <summary>Into the trays from the first on.</summary>
    public static void FetchAll(this Playthrough play, params string[] foods)
    {
        // Index counts from 0 and trays from 1, so the first food lands in tray 1.
        foreach (var (i, food) in foods.Index())
            play.Fetch(food, i + 1);
        play.Picture("fridge");
    }

    public static void CutUp(this Playthrough play, int tray, KnifeType knife)
    {
        play.GoTo(Slice);
        // The food has to lie on the board before a knife is used on it. An empty tray makes the
        // [0] below fail.
        play.TapTray(tray);
        play.TakeKnife(knife);
        var whole = play.OutOfTray(tray)[0];
        // Each knife wants its own touch: the chef's knife a swipe across the food, the cleaver
        // one tap on its middle, slicer and grater repeated taps until the food is used up.
        if (knife == KnifeType.ChefsKnife)
            play.SwipeThrough(whole);
        else if (knife == KnifeType.Cleaver)
            play.Child.Tap(play.Child.PlaceOf(whole.Middle()));
        else
            play.TapToTheEnd(.2, tray);
        play.Child.Wait(.7);
        play.Picture($"board-{knife}");
        play.GoTo(Overview);
        // Checked only after the return, when the pieces are back in the tray. A food that is
        // still whole counts as one item, so more than one proves the cut.
        Assert.True(play.Tray(tray).SerializedItems.Count > 1, $"The {knife} has cut nothing");
    }

    public static void CookOnStove(this Playthrough play, int tray, HeatType cookware)
    {
        play.GoTo(Stove);
        play.Child.Wait(.5);
        // The cookware comes before the food, so that the food goes into it.
        play.ChooseCookware(cookware);
        var food = play.PutOut(tray);
        play.TurnKnobTo(3);
        // Steamer, basket and pan need one more touch once the heat is on. Boiling and the frying
        // pot need none.
        if (cookware == HeatType.Steam)
            play.Child.Tap("Steamer/Lid");
        else if (cookware == HeatType.Deepfry)
            play.Child.Tap("Basket/Grip");
        else if (cookware == HeatType.Fry)
            play.Child.Tap("Pan/Grip");
        play.TakeWhenDone(food, $"stove-{cookware}");
    }

    /// <param name="tool">"Grill", "Plate" or "Skewer".</param>
    public static void Bake(this Playthrough play, int tray, string tool)
    {
        // The tool is chosen together with its station, so no GoTo is needed before.
        play.ChooseTool(Oven, tool);
        var food = play.PutOut(tray);
        play.PressOvenButton();
        play.TakeWhenDone(food, $"oven-{tool}");
    }

    /// <inheritdoc cref="Bake"/>
    public static void Roast(this Playthrough play, int tray, string tool)
    {
        play.ChooseTool(Barbecue, tool);
        var food = play.PutOut(tray);
        play.TapLever(2);
        play.TakeWhenDone(food, $"barbecue-{tool}");
    }

    /// <summary>The blend goes into the first of the trays.</summary>
    public static void BlendTogether(this Playthrough play, params int[] trays)
    {
        play.GoTo(Blender);
        // All the ingredients must be in before blending starts, as the blender runs only once.
        foreach (var tray in trays)
            play.TapTray(tray);
        play.Blend();
        play.Child.Wait(1.2);
        play.Picture("blender");
        play.DragBlendToTray(trays[0]);
        play.Child.Wait(1);
        play.GoTo(Overview);
        // The first tray gave a single fruit, so more than one item in it shows that the blend has
        // arrived.
        Assert.True(play.Tray(trays[0]).SerializedItems.Count > 1, "There is no blend");
    }

    public static void ThrowAway(this Playthrough play, int tray)
    {
        play.GoTo(TrashBin);
        play.TapTray(tray);
        play.Picture("bin");
        play.GoTo(Overview);
        Assert.Null(play.Tray(tray).ItemTemplate.Value);
    }

    private static SceneObject[] PutOut(this Playthrough play, int tray)
    {
        // The tray is emptied completely first, so the array holds all its pieces. The caller
        // keeps it to follow them while they cook.
        play.EmptyTray(tray);
        return play.OutOfTray(tray);
    }

    private static void TakeWhenDone(this Playthrough play, SceneObject[] food, string picture)
    {
        // One piece past a quarter is enough to go on, even if others lag behind. If none gets
        // there, the wait fails and names the picture, which tells station and tool.
        play.Child.WaitUntil(
            () => food.Any(piece => piece.Heat().CookedPercent.Value > .25f),
            $"cooked food at {picture}"
        );
        play.Picture(picture);
        play.Accept();
    }
}
