using System.Diagnostics;
using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Cutting;

public sealed class EveryFoodTests
{
    private static readonly string[] Foods = [.. FridgeStock.Foods];

    [Fact]
    public void Every_food_is_halved_and_chopped_to_the_limit_without_leaving_the_worktop()
    {
        using var play = new Playthrough();
        play.GoToBoard();
        var board = play.Vessel(AbsorbType.CuttingBoard).Transform.Position;
        foreach (var food in Foods)
        {
            var whole = play.PutOnBoard(food);
            var volume = CuttingSteps.VolumeOf(whole);
            play.TakeKnife(KnifeType.ChefsKnife);
            play.SwipeThrough(whole, 1800);
            play.Child.Wait(0.75);
            play.Picture($"halved-{food}");
            Assert.True(play.OutOfTray(1).Length >= 2, $"{food} was not cut");
            Assert.InRange(
                play.OutOfTray(1).Sum(CuttingSteps.VolumeOf),
                volume * 0.95f,
                volume * 1.05f
            );

            play.ChopToTheLimit(afterChop: () => Assert.All(play.OutOfTray(1), AssertOnWorktop));
            Assert.True(play.Tray(1).SerializedItems.Count > 0, $"Nothing of the {food} came home");
            Assert.Empty(
                play.Tray(1)
                    .ItemEntities.Select(static piece => piece.OwnObject())
                    .Intersect(play.Resolve<CachedIngredientsSystem>().Ingredients)
            );
            Assert.False(play.Resolve<CutFoodSystem>().Occupied);
            Assert.Empty(play.Resolve<CutFoodSystem>().ReadyToCutFoodList);
        }

        void AssertOnWorktop(SceneObject piece)
        {
            var at = Vector3.Abs(piece.Middle() - board);
            Assert.NotNull(piece.ShapeOrNull()!.Coarse);
            Assert.True(
                piece.Get<SliceComponent>()!.IsTweening
                    || at is { X: < 0.4f, Y: < 0.25f, Z: < 0.24f },
                $"A piece of {piece.Name} lies at {at}"
            );
        }
    }

    [Fact]
    [Figure("cut", "ms", atMost: 5)]
    [Figure("stroke", "ms", atMost: 1)]
    [Figure("stroke-bytes", "B", atMost: 0)]
    [Figure("cut-tick", "chop", Measure.LongestTick, atMost: 16)]
    public void The_kit_cuts_every_food_and_a_chop_goes_through_seven_pieces()
    {
        using var play = new Playthrough();
        play.GoToBoard();
        var above =
            play.Vessel(AbsorbType.CuttingBoard).Transform.Position + new Vector3(0, 0.06f, 0);
        var times = Array.ConvertAll(
            Foods,
            food => TimeCut(play, play.Make($"Foods/{food}", above))
        );
        Figures.Report("cut", times.Order().ElementAt(times.Length / 2));

        var camera = play.Find("MainCamera").Get<Camera>()!;
        var events = play.Resolve<IEventSystem>();
        var (middle, reach) = (play.Child.PlaceOf(above), new Vector2(150, 750));
        var heap = play.MakePieces("Tomato", 30);
        foreach (var piece in heap)
            piece.Transform.Position = above;
        var preview = SliceData.Between(
            camera,
            middle + reach,
            middle - reach,
            KnifeType.PizzaKnife,
            release: false
        );
        events.Publish(preview);
        var (began, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        events.Publish(preview);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Figures.Report("stroke", Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        Figures.Report("stroke-bytes", bytes);
        Assert.Equal(0, bytes);
        foreach (var piece in heap)
            piece.DestroyNow();

        play.PutOnBoard("Strawberry");
        play.TakeKnife(KnifeType.Cleaver);
        var cuts = 0;
        events.OnEvent<SliceCompletedEvent>().Subscribe(e => cuts += e.Entities.Length > 1 ? 1 : 0);
        play.OutOfTray(1)[0].SetActive(false);
        // The row is longer than the board, and must pass the slice machine.
        middle.X -= 130;
        for (var i = -3; i <= 3; i++)
        {
            var ray = camera.ScreenRay(middle + reach * i / 14);
            play.Make("Foods/Mushroom", ray.Meet(above, Vector3.UnitY)!.Value);
        }
        play.Stretch(
            "chop",
            () =>
            {
                play.Child.Tap(middle);
                play.Child.Wait(0.6);
            }
        );
        Assert.Equal(7, cuts);
    }

    /// <summary>Up to the moment in which physics knows the new hulls.</summary>
    private static double TimeCut(Playthrough play, SceneObject food)
    {
        play.Tick();
        var (handle, middle) = (food.Get<Sliceable>()!, food.Middle());
        IReadOnlyList<SceneObject> parts = [];
        handle.Sliced.Subscribe(made => parts = made);
        play.Tick();
        var began = Stopwatch.GetTimestamp();
        play.Resolve<SlicingKit>()
            .SliceByTriangle(
                handle,
                [middle, middle + Vector3.UnitY, middle + Vector3.UnitZ],
                destroy: false
            );
        play.World.Physics.Raycast(middle, Vector3.UnitY, 1, 0);
        var took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        Assert.True(parts.Count >= 2, $"{food.Name} was not cut");
        foreach (var part in parts)
            part.DestroyNow();
        return took;
    }
}
