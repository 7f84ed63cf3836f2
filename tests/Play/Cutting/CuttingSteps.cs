using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Cutting;

/// <summary>What plays do at the cutting board.</summary>
public static class CuttingSteps
{
    /// <summary>From the title to the board, in the wok's open kitchen.</summary>
    public static void GoToBoard(this Playthrough play)
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
        play.GoTo(CameraTargetTag.Slice);
    }

    /// <summary>Fills a tray with a whole food and taps it onto the board.</summary>
    public static SceneObject PutOnBoard(this Playthrough play, string food, int tray = 1)
    {
        var whole = play.FillTray(tray, food)[0];
        play.TapTray(tray);
        return whole;
    }

    /// <summary>The rack opens once a tray was emptied onto the board.</summary>
    public static void TakeKnife(this Playthrough play, KnifeType knife)
    {
        play.Child.TapOnceThere($"{knife}Holder", 3);
        play.Child.Wait(0.2);
    }

    /// <summary>With the chef's knife through the middle of a piece; without a way, from the top down.</summary>
    public static void SwipeThrough(
        this Playthrough play,
        SceneObject piece,
        float pixelsPerSecond = 900,
        Vector2? way = null
    )
    {
        var (middle, reach) = (
            play.Child.PlaceOf(piece.Middle()),
            Vector2.Normalize(way ?? -Vector2.UnitY) * 190
        );
        play.Child.Swipe(middle - reach, middle + reach, pixelsPerSecond);
    }

    /// <summary>Takes the cleaver, and chops the largest piece until all have flown home.</summary>
    public static void ChopToTheLimit(this Playthrough play, int tray = 1, Action? afterChop = null)
    {
        play.TakeKnife(KnifeType.Cleaver);
        for (var chops = 0; play.OutOfTray(tray) is [_, ..] pieces; chops++)
        {
            Assert.True(
                chops < 25,
                $"{pieces[0].Name} is still on the board in {pieces.Length} pieces"
            );
            if (
                pieces.MaxBy(VolumeOf)! is var largest
                && !largest.Get<SliceComponent>()!.IsTweening
            )
                play.Child.Tap(play.Child.PlaceOf(largest.Middle()));
            play.Child.Wait(0.7);
            afterChop?.Invoke();
        }
    }

    /// <summary>What slicer or grater could still cut.</summary>
    public static SceneObject? RestOnBoard(this Playthrough play, int tray = 1) =>
        Array.Find(
            play.OutOfTray(tray),
            static piece =>
                piece.Get<FixedSliceableComponent>() is { IsSlice: false, RemainingCut: > 0 }
        );

    /// <summary>With slicer or grater in the hand: taps the food until nothing is left of it.</summary>
    public static void TapToTheEnd(this Playthrough play, double pause = 0.1, int tray = 1)
    {
        for (var taps = 0; play.RestOnBoard(tray) is { } rest; taps++)
        {
            Assert.True(taps < 20, $"{rest.Name} is still on the board");
            play.Child.Tap(play.Child.PlaceOf(rest.Get<Body>()!.CenterOfMass));
            play.Child.Wait(pause);
        }
    }

    public static float VolumeOf(SceneObject piece) => piece.Get<SliceComponent>()!.Volume.Value;
}
