using Orrin;
using R3;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Dining;

public sealed class CleaningTests
{
    private const float ChildsPace = 250;

    private static readonly Vector3 ClothMiddle = new(-7.2f, .56f, .2f);

    [Fact]
    [Figure("cleaning-draw-calls", "mess", Measure.DrawCalls, atMost: 155)]
    [Figure("wipe-tick", "wiping", Measure.MedianTick, atMost: 1)]
    [Figure("wipe-drag-bytes", "B", atMost: 0)]
    [Figure("wipe-seconds", "whole cloth", Measure.GameSeconds, atMost: 10)]
    public void Three_visits_in_a_row_each_end_with_a_clean_table_and_a_knock()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.OpenRestaurant(stars: 3);
        var told = new List<bool>();
        play.Resolve<IEventSystem>()
            .OnEvent<CleaningEvent>()
            .Subscribe(e => told.Add(e.IsFinished));

        (int Guests, Action<Playthrough> Visit)[] visits =
        [
            (1, OneGuest),
            (2, TwoGuests),
            (1, Glass),
        ];
        foreach (var (guests, visit) in visits)
        {
            while (play.WaitForKnocking().Count != guests)
                play.ServeGroup();
            told.Clear();
            visit(play);
            play.Child.WaitUntil(() => !play.IsCleaningTime(), "the end of the cleaning", 3);
            play.WaitForKnocking();
            Assert.Equal([.. Enumerable.Repeat(false, guests), true], told);
            Assert.Empty(play.Resolve<DirtyObjects>().Entities);
            Assert.Empty(play.Find("Spots").Children);
            play.Child.WaitUntil(() => play.Bucket().Dishware.Count == 0, "an empty bucket", 5);
            Assert.Null(play.Child.TryFind("Bucket"));
        }
    }

    [Fact]
    public void Leaving_between_two_dishes_leaves_a_table_that_can_be_used()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.Low) });
        play.OpenRestaurant(stars: 3);
        while (play.WaitForKnocking().Count < 2)
            play.ServeGroup();
        Eat(play, "Sandwich", "Tomato");
        play.Child.TapOnceThere("ExitPanel/Exit");
        play.Child.Wait(.5);
        play.Child.Tap("ExitPanel/Exit");

        play.ComeIn();
        Assert.Empty(play.Resolve<DirtyObjects>().Entities);
        Assert.Empty(play.Spots());
        play.Guests().ForEach(_ => Eat(play, "Sandwich", "Tomato"));
        play.CleanTable();
        play.WaitForKnocking();
    }

    [Theory]
    [InlineData("while they fall")]
    [InlineData("while the table is cleaned")]
    [InlineData("while they fly to the purse")]
    [InlineData("from the clean table")]
    [InlineData("over the title")]
    public void Coins_left_on_the_table_are_kept_when_the_child_goes(string when)
    {
        using var folder = new TemporaryFolder();
        int paid;
        using (var play = new Playthrough(new() { DataFolder = folder.Path }))
        {
            play.ComeIn();
            play.Guests().ForEach(_ => Eat(play, "Sandwich", "Tomato"));
            play.Child.WaitUntil(() => play.Coins().Length > 0, "the payment");
            if (when is "while the table is cleaned" or "while they fly to the purse")
            {
                play.WaitAt(CameraTargetTag.Cleaning);
                play.DropInBucket(play.DirtyCopies()[0].SceneObject);
            }
            else if (when != "while they fall")
                play.CleanTable();
            paid = play.Coins().Length;
            Assert.True(paid > 0);
            if (when == "while they fly to the purse")
                play.Child.Tap(play.Child.PlaceOf(play.Coins()[0].Transform.Position));
            if (when == "over the title")
            {
                play.Child.TapOnceThere("ExitPanel/Exit");
                play.Child.Wait(.5);
                play.Child.Tap("ExitPanel/Exit");
                play.Child.WaitFor("TitleScreen/Start");
            }
        }

        using var again = new Playthrough(new() { DataFolder = folder.Path });
        again.ComeIn();
        Assert.Equal(paid, again.Purse().Amount.Value);
    }

    [Fact]
    public void A_plate_tapped_in_flight_arrives_once_and_leaves_its_slot_when_it_is_used_again()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.Guests().ForEach(_ => Eat(play, "Wok", "Carrot"));
        play.WaitAt(CameraTargetTag.Cleaning);
        var plate = play.DirtyCopies()[0].SceneObject;
        var home = plate.Parent;
        play.Child.Drag(play.Child.PlaceOf(plate), play.PlaceOfBucket() + new Vector2(0, -150));
        play.Child.Tap(plate);
        play.Child.Wait(.6);
        Assert.Single(play.Bucket().Dishware);
        while (play.DirtyCopies() is [var other, ..])
            play.DropInBucket(other.SceneObject);
        play.TakeSponge();
        play.Child.LetGo();

        Assert.False(plate.ActiveSelf);
        plate.Transform.Position = ClothMiddle + new Vector3(-.3f, 0, 0);
        plate.SetActive(true);
        plate.Get<DirtComponent>()!.IsDirty.Value = true;
        play.Tick(2);
        Assert.Same(home, plate.Parent);
        Assert.DoesNotContain(plate.Transform, play.Bucket().Dishware);
        Assert.NotNull(play.Child.TryPlaceOf(plate));
    }

    [Fact]
    public void The_next_guests_knock_even_if_the_table_is_clean_before_the_last_ones_are_out()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.Guests().ForEach(_ => Eat(play, "Sandwich", "Tomato"));
        play.WaitAt(CameraTargetTag.Cleaning);
        play.CleanTableAtOnce();
        Assert.True(play.IsDoorOpen());
        play.WaitForKnocking();
    }

    /// <summary>A plate that misses the bucket, and a sponge that is let go early.</summary>
    private static void OneGuest(Playthrough play)
    {
        Eat(play, "Pasta", "Egg");
        var plate = Assert.Single(play.DirtyCopies());
        var seat = plate.Transform.Position;
        play.Child.Wait(1);
        play.Child.Drag(play.Child.PlaceOf(plate.SceneObject), new(900, 300), .1);
        Assert.Equal(seat, plate.Transform.Position);

        play.WaitAt(CameraTargetTag.Cleaning);
        play.Picture("pale");
        Assert.Equal(16, play.Spots().Length);
        Assert.Null(play.Child.TryFind("Sponge"));
        play.Child.Drag(
            play.Child.PlaceOf(plate.SceneObject),
            play.Child.PlaceOf(ClothMiddle + new Vector3(.4f, 0, 0))
        );
        Assert.Equal(seat.Y + .3f, plate.Transform.Position.Y, .1f);
        play.Child.Wait(1);
        Assert.Equal(0, Vector3.Distance(seat, plate.Transform.Position), .001f);
        Assert.Contains(plate.MeshRenderer!.Mesh!.Paint, color => color != Stains.Clean);
        play.DropInBucket(plate.SceneObject);
        Assert.DoesNotContain(plate.MeshRenderer.Mesh.Paint, color => color != Stains.Clean);

        play.TakeSponge();
        var sponge = play.Find("Sponge").Transform;
        // Where stains lie on one another, a single dab takes them all.
        play.Wipe(pixelsPerSecond: 1e5f, leaving: 15);
        Assert.DoesNotContain(
            play.Spots(),
            spot => Vector3.Distance(spot.Transform.Position, sponge.Position) < .1f
        );
        play.Wipe(ChildsPace, leaving: 10);
        play.Child.LetGo();
        var left = sponge.Position;
        play.Child.Wait(2);
        Assert.Equal(left, sponge.Position);

        // Far off the cloth the sponge stays at its edge.
        play.TakeSponge();
        play.Child.Carry(new(20, 20), .1);
        Assert.InRange(Vector3.Distance(sponge.Position, ClothMiddle), .36f, .53f);
        play.Child.LetGo();
        play.TakeSponge();
        play.Wipe(ChildsPace);
        play.Child.LetGo();
    }

    /// <summary>The full mess, a plate that is aimed with the plate itself, and coins at the last moment.</summary>
    private static void TwoGuests(Playthrough play)
    {
        Eat(play, "Pizza", "Tomato");
        Eat(play, "Salad", "Broccoli");
        play.WaitAt(CameraTargetTag.Cleaning);
        play.Stretch("mess", () => play.Child.Wait(1));
        play.Picture("mess", WindowSize.Narrow, WindowSize.Wide);
        var hat = play.Find("GrandToque").GetInChildren<Renderer>()!.Bounds;
        var purseArea = play.Find("Purse").Get<RectTransform>()!;
        Assert.True(
            purseArea.Transform.TransformPoint(new(purseArea.Rect.Right, 0, 0)).X
                < play.Child.PlaceOf(hat.Center - Vector3.UnitX * hat.Extents.X).X
        );
        Assert.Equal(32, play.Spots().Length);
        Assert.All(
            play.Spots(),
            spot =>
            {
                Assert.InRange(spot.Transform.Position.Y - ClothMiddle.Y, .001f, .005f);
                Assert.InRange(Vector3.Distance(spot.Transform.Position, ClothMiddle), 0, .53f);
            }
        );
        Assert.Equal(
            2,
            play.Spots()
                .DistinctBy(spot =>
                    spot.Get<SpriteRenderer>()!.Color.R > spot.Get<SpriteRenderer>()!.Color.G
                )
                .Count()
        );

        var pizza = play.Find("SimplePizzaPlate");
        var finger = play.Child.PlaceOf(pizza);
        play.Child.Hold(finger);
        for (var look = 0; look < 4; look++)
        {
            finger += play.PlaceOfBucket() - play.Child.PlaceOf(pizza.Transform.Position);
            play.Child.Carry(finger, .2);
        }
        play.Picture("plate-over-bucket");
        play.Child.LetGo();
        play.Child.WaitUntil(() => play.DirtyCopies().Length == 1, "a clean pizza plate", 1);
        play.Child.Wait(.3);
        play.Picture("plop");
        play.DropInBucket(play.Find("SimpleBowl"));
        play.Child.Wait(1.1);
        play.Picture("rolling");

        play.TakeSponge();
        play.Stretch(
            "whole cloth",
            () =>
            {
                play.Wipe(ChildsPace, leaving: 26);
                var dragged = CountInputBytes(play);
                play.Stretch("wiping", () => play.Wipe(ChildsPace, leaving: 16));
                Figures.Report("wipe-drag-bytes", dragged());
                Assert.Equal(0, dragged());
                play.Picture("half-wiped");
                play.Wipe(ChildsPace);
            }
        );
        play.Child.Wait(.3);
        play.Picture("sparkle");
        play.Child.LetGo();
        play.Child.Wait(.6);

        var coins = play.Coins();
        var purse = play.Purse().Amount;
        var before = purse.Value;
        Assert.InRange(before, 3, 100);
        Assert.InRange(coins.Length, 6, 18);
        play.Child.Tap(play.Child.PlaceOf(coins[0].Transform.Position));
        play.Child.Wait(.1 * coins.Length);
        Assert.Equal(before + coins.Length, purse.Value);
        Assert.False(play.Bucket().IsActive.Value);
        Assert.True(play.IsCleaningTime());
    }

    private static void Glass(Playthrough play)
    {
        Eat(play, "Smoothie", "Strawberry");
        play.WaitAt(CameraTargetTag.Cleaning);
        play.Picture("glass");
        play.CleanTable();
    }

    /// <summary>What touches allocate from now on, without the guests who walk about meanwhile.</summary>
    private static Func<long> CountInputBytes(Playthrough play)
    {
        var (before, sum) = (0L, 0L);
        play.World.On(
            Phase.Input - 1,
            () => before = GC.GetAllocatedBytesForCurrentThread(),
            "Test"
        );
        play.World.On(
            Phase.Input,
            () => sum += GC.GetAllocatedBytesForCurrentThread() - before,
            "Test"
        );
        return () => sum;
    }

    private static void Eat(Playthrough play, string recipe, string food)
    {
        play.CookAndServe(recipe, food);
        play.FeedDish();
    }
}
