/*
 * Lets a child touch the trays, undo, back and next at random, 2000 times, and checks that no
 * piece is lost or doubled. TouchAtRandom makes one move and lets a few ticks pass; the test then
 * compares the pieces with the trays' stored items. Afterwards it goes back to the kitchen, finds
 * the trays full, lays everything down and serves it. The random numbers come from a fixed seed,
 * so a failure can be played again.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Undo;

public sealed class UndoWanderingTests
{
    [Theory]
    [InlineData(DevicePerformance.High, 1)]
    [InlineData(DevicePerformance.Low, 2)]
    public void A_child_that_mixes_trays_undo_back_and_next_neither_loses_nor_doubles_a_piece(
        DevicePerformance tier,
        int seed
    )
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
        play.SetTier(tier);
        SceneObject[][] food =
        [
            play.FillTray(1, "Apple", 8),
            play.FillTray(2, "Kiwi", 3),
            play.FillTray(3, "Egg"),
        ];
        play.Press("WaitingDish");
        play.OpenTrays();
        var full = play.LookOfTrays();
        // Taken while the back button is shown; the undo button later appears in the same place,
        // so one point serves both.
        var backPlace = play.Child.PlaceOf(UndoSteps.BackButton);
        var chance = new Random(seed);
        HashSet<StepStage> seen = [];

        for (var touch = 0; touch < 2000; touch++)
        {
            TouchAtRandom(play, chance, backPlace);
            seen.Add(play.Position());
            // During a restore pieces and stored items may differ for a while, so the count waits
            // until it is over.
            if (play.IsRestoring())
                continue;
            for (var tray = 1; tray <= food.Length; tray++)
                Assert.True(
                    food[tray - 1].Count(piece => piece.IsAlive() && !piece.ActiveSelf)
                        == play.Tray(tray).SerializedItems.Count
                        && food[tray - 1].All(piece => piece.IsAlive()),
                    $"Tray {tray} is out of step after touch {touch} at {play.Position()}"
                );
        }

        // Guards against a walk that stays in one place and so proves little: four different
        // positions must have been visited.
        Assert.Equal(4, seen.Count);
        // The second finger may still hold a piece, which has to land before the way back begins.
        play.Child.SecondFinger.LetGo();
        play.Child.Wait(3);
        while (play.Position().Step == Step.Step3)
            play.GoBack();
        play.Press("WaitingDish");
        Assert.Equal(full, play.LookOfTrays());
        for (var tray = 1; tray <= food.Length; tray++)
            play.EmptyTray(tray);
        foreach (var next in (string[])["NextButton", "NextButton", "Serving"])
            play.Press(next);
        // Compared as sets of the very objects filled in at the start, so a copy in place of a
        // lost piece would be noticed.
        Assert.Equal(food.SelectMany(pieces => pieces).ToHashSet(), play.Served());
    }

    private static void TouchAtRandom(Playthrough play, Random chance, Vector2 backPlace)
    {
        var (child, tray) = (play.Child, $"Tray{chance.Next(1, 4)}");
        var anywhere =
            play.World.Screen.Size.Value * new Vector2(chance.NextSingle(), chance.NextSingle());
        var isFinishing = play.Position().Step == Step.Step3;
        // A roll whose guard fails falls through to later cases. A roll of 20 taps a touchable
        // tray; otherwise it drags from the screen's middle in Step3, or lifts the second finger
        // in the kitchen.
        switch (chance.Next(100))
        {
            case < 30 when play.CanTouch(tray):
                child.Tap(tray);
                break;
            case < 42 when play.CanTouch(tray):
                child.Drag(child.PlaceOf(tray), anywhere, 0.1);
                break;
            case < 46 when play.CanTouch(tray):
                child.SecondFinger.LetGo();
                // The second finger isn't lifted here, so following touches happen while it still
                // holds a piece.
                child.SecondFinger.Hold(child.PlaceOf(tray, mustBeOnTop: false));
                child.SecondFinger.Carry(anywhere, 0.1);
                break;
            case < 46 when isFinishing:
                child.Drag(play.World.Screen.Size.Value / 2, anywhere, 0.1);
                break;
            case < 60:
                child.SecondFinger.LetGo();
                break;
            case < 78 when isFinishing:
                child.Tap(backPlace);
                break;
            case < 83 when isFinishing:
                child.Press(Key.Escape);
                break;
            default:
                // Finds the first of the two that can be touched; if neither can, the result is
                // null and this turn taps nothing.
                if (
                    Array.Find(["NextButton", OpenKitchenSteps.WaitingDish], play.CanTouch) is
                    { } on
                )
                    child.Tap(on);
                break;
        }
        // Between 0 and 4 ticks, so the next touch often comes before the last one's motion has
        // ended.
        play.Tick(chance.Next(5));
    }
}
