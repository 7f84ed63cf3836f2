using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Dining;

/// <summary>Clearing and wiping the table, by touches. No guest comes before that is done.</summary>
public static class CleaningSteps
{
    public static BucketComponent Bucket(this Playthrough play) =>
        play.Find("BucketTrolley").Get<BucketComponent>()!;

    /// <summary>Those that show.</summary>
    public static SceneObject[] Spots(this Playthrough play) =>
        [.. play.Find("Spots").Children.Where(spot => spot.ActiveSelf)];

    public static bool IsCleaningTime(this Playthrough play) =>
        play.Resolve<CameraEntities>().Rig?.CameraTarget.Value?.Type == CameraTargetTag.Cleaning;

    /// <summary>Waits for something that may take a clean table, and cleans it if that is asked for.</summary>
    public static void WaitAndClean(
        this Playthrough play,
        Func<bool> condition,
        string waitedFor,
        double limitSeconds = 60
    )
    {
        play.Child.WaitUntil(() => condition() || play.IsCleaningTime(), waitedFor, limitSeconds);
        if (!condition())
            play.CleanTable();
        play.Child.WaitUntil(condition, waitedFor, limitSeconds);
    }

    /// <summary>Waits for the cleaning, and does what is left of it, quickly. The camera is then on its way back.</summary>
    public static void CleanTable(this Playthrough play)
    {
        play.Child.WaitUntil(play.IsCleaningTime, "the cleaning");
        play.Child.WaitUntil(
            () => play.Guests().Count == 0 || !play.IsCleaningTime(),
            "the guests to leave"
        );
        play.CleanTableAtOnce();
    }

    /// <summary>Without waiting for the guests to leave.</summary>
    public static void CleanTableAtOnce(this Playthrough play)
    {
        if (play.Resolve<DirtyObjects>().Entities.Count > 0)
            play.WaitAt(CameraTargetTag.Cleaning);
        while (play.DirtyCopies().Length > 0)
            play.DropInBucket(play.DirtyCopies()[0].SceneObject);
        if (play.Spots().Length > 0)
        {
            play.TakeSponge();
            play.Wipe(pixelsPerSecond: 3000);
            play.Child.LetGo();
        }
        play.Child.WaitUntil(() => !play.IsCleaningTime(), "the end of the cleaning");
    }

    /// <summary>Aims with the finger at the bucket's mouth, and waits until the plate is in.</summary>
    public static void DropInBucket(this Playthrough play, SceneObject plate)
    {
        // A guest who stands up may be in the way.
        play.Child.WaitUntil(() => play.Child.TryPlaceOf(plate) != null, $"a view of {plate.Name}");
        play.Child.Drag(play.Child.PlaceOf(plate), play.PlaceOfBucket(), .1);
        play.Child.WaitUntil(
            () => !plate.Get<DirtComponent>()!.IsDirty.Value,
            $"a clean {plate.Name}",
            3
        );
    }

    public static Vector2 PlaceOfBucket(this Playthrough play) =>
        play.Child.PlaceOf(play.Find("BucketAtTable").Transform.Position with { Y = .56f });

    /// <summary>Waits until it lies on the cloth, and puts the finger on it.</summary>
    public static void TakeSponge(this Playthrough play)
    {
        var sponge = play.Bucket().Sponge!;
        play.Child.WaitUntil(
            () => sponge.IsActive && sponge.Get<BoxCollider>()!.Enabled,
            "the sponge on the cloth"
        );
        play.Child.Hold(play.Child.PlaceOf(sponge.SceneObject));
    }

    /// <summary>Pushes the held sponge from spot to nearest spot, until no more than so many are left.</summary>
    public static void Wipe(this Playthrough play, float pixelsPerSecond, int leaving = 0)
    {
        var sponge = play.Bucket().Sponge!.Transform;
        for (var strokes = 0; play.Spots().Length > leaving; strokes++)
        {
            Assert.True(strokes < 100, "The spots don't go away");
            var spot = play.Spots()
                .MinBy(spot => Vector3.Distance(spot.Transform.Position, sponge.Position))!;
            var finger = play.World.Pointer.Fingers[0];
            var place =
                finger.Position
                + play.Child.PlaceOf(spot.Transform.Position)
                - play.Child.PlaceOf(sponge.Position);
            // A shorter way is no drag yet. The sponge is wide enough to wipe the spot from there too.
            if (Vector2.Distance(finger.PressPosition, place) < Pointer.DragThreshold)
                place.X += 2 * Pointer.DragThreshold;
            play.Child.CarryAlong([place + new Vector2(10, 0), place], pixelsPerSecond);
        }
    }
}
