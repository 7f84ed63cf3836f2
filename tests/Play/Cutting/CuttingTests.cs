using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;

namespace Saucepan.Play.Cutting;

public sealed class CuttingTests : IDisposable
{
    private readonly Playthrough play = new();
    private readonly List<string> sounds = [];

    public CuttingTests()
    {
        play.GoToBoard();
        play.Resolve<IEventSystem>().OnEvent<AudioEvent>().Subscribe(e => sounds.Add(e.EventName));
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_tomato_is_halved_by_one_swipe_at_any_speed_and_chopped_until_it_flies_home()
    {
        Assert.False(play.CanTouch("ChefsKnifeHolder"));
        var tomato = play.PutOnBoard("Tomato");
        var volume = CuttingSteps.VolumeOf(tomato);
        play.TakeKnife(KnifeType.ChefsKnife);
        play.Child.Wait(1);
        foreach (var size in (WindowSize[])[WindowSize.Narrow, WindowSize.Wide, WindowSize.Usual])
        {
            play.Resize(size);
            play.Child.Wait(0.6);
            play.Picture("swipe-hint");
            var radius = Vector3.UnitX * tomato.ShapeOrNull()!.Bounds.Extents.X;
            var width =
                play.Child.PlaceOf(tomato.Middle() + radius)
                - play.Child.PlaceOf(tomato.Middle() - radius);
            Assert.InRange(width.X, 110, 140);
            Assert.True(play.CanTouch("CleaverHolder") && play.CanTouch("Container/Handle"));
        }
        Assert.True(ShowsHint("KnifeSwipeHint", tomato));

        var middle = play.Child.PlaceOf(tomato.Middle());
        play.Child.Hold(middle + new Vector2(-60, 190));
        for (var step = 1; step <= 6; step++)
        {
            play.Child.Carry(middle + new Vector2(-60, 190) * (1 - step * 0.4f), 0.1);
            play.Picture($"swipe-{step}");
        }
        Assert.NotNull(play.Child.TryFind("CutEffects/CutSeeds"));
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("halves");
        AssertHalves(volume);
        Assert.False(ShowsHint("KnifeSwipeHint", tomato));
        Assert.Equal(
            ["cuttingBoard/ingredients/dropIn", "cuttingBoard/pickTool", "cuttingBoard/ChefsKnife"],
            sounds.Where(static name => name.StartsWith("cuttingBoard/", StringComparison.Ordinal))
        );

        foreach (var speed in (float[])[100, 400, 1800])
        foreach (var way in (Vector2[])[new(0, -1), new(1, 0), new(-1, 1)])
        {
            foreach (var half in play.OutOfTray(1))
                half.Destroy();
            play.Tray(1).DropContainer();
            tomato = play.PutOnBoard("Tomato");
            play.SwipeThrough(tomato, speed, way);
            play.Child.Wait(1);
            AssertHalves(volume);
        }

        play.TakeKnife(KnifeType.Cleaver);
        play.Child.Wait(0.9);
        play.Picture("tap-hint");
        Assert.True(ShowsHint("KnifeTapHint", play.OutOfTray(1).MaxBy(CuttingSteps.VolumeOf)!));
        play.Child.Hold(play.Child.PlaceOf(play.OutOfTray(1)[0].Middle()));
        play.Tick(3);
        play.Picture("chop-1");
        play.Child.LetGo();
        play.Picture("chop-2");
        play.Tick(5);
        play.Picture("chop-3");
        play.ChopToTheLimit();
        var stored = play.Tray(1).SerializedItems.Count;
        Assert.InRange(stored, 8, 16);

        play.TapTray(1);
        Assert.Empty(play.OutOfTray(1));
        play.GoTo(CameraTargetTag.Stove);
        play.TapTray(1);
        play.TapTray(1);
        play.Picture("in-the-pan");
        Assert.Equal(stored, play.OutOfTray(1).Length);
        Assert.InRange(
            play.OutOfTray(1).Sum(CuttingSteps.VolumeOf),
            volume * 0.85f,
            volume * 1.04f
        );
        Assert.All(play.OutOfTray(1), piece => Assert.NotNull(piece.ShapeOrNull()!.Coarse));
    }

    [Fact]
    public void A_scribble_makes_more_and_a_shaky_slow_swipe_does_not()
    {
        var middle = play.Child.PlaceOf(play.PutOnBoard("Orange").Middle());
        play.TakeKnife(KnifeType.ChefsKnife);
        var shaking = new Random(1);
        play.Child.Hold(middle + new Vector2(0, 120));
        for (var y = 120; y > -120; y -= 3)
            play.Child.CarryAlong([middle + new Vector2(shaking.Next(-1, 2), y)], 900);
        play.Child.LetGo();
        play.Child.Wait(0.5);
        Assert.Equal(2, play.OutOfTray(1).Length);

        play.Child.Hold(middle + new Vector2(-170, 30));
        play.Child.CarryAlong(
            [middle + new Vector2(170, 10), middle + new Vector2(-170, -30)],
            500
        );
        play.Child.LetGo();
        play.Child.Wait(0.6);
        play.Picture("scribbled");
        Assert.InRange(play.OutOfTray(1).Length, 5, 9);
    }

    [Fact]
    public void A_browned_potato_is_raw_inside()
    {
        var potato = play.PutOnBoard("Potato");
        var browning = new Color(0.35f, 1, 0, 0);
        var mesh = potato.Get<MeshRenderer>()!.Mesh!;
        Array.Fill(mesh.Paint, browning);
        mesh.PaintChanged();
        potato.Get<HeatableComponent>()!.FriedPercent.Value = 1;
        var tint = potato.Get<ColorComponent>()!.BaseColor.Value;

        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(potato);
        play.Child.Wait(1);
        play.Picture("browned-potato");

        Assert.Equal(2, play.OutOfTray(1).Length);
        foreach (var half in play.OutOfTray(1))
        {
            var look = half.Get<MeshRenderer>()!;
            Assert.Equal(
                (browning, default),
                (look.SharedMesh!.Paint[0], look.SharedMesh.Paint[^1])
            );
            Assert.Equal(tint, Color.From(look.ValueOf(ShaderValue.Overlay, default)));
        }
    }

    [Fact]
    public void No_food_is_lost_or_doubled_when_it_is_taken_away_at_any_moment_of_a_cut()
    {
        var events = play.Resolve<IEventSystem>();
        var (begun, completed) = (0, 0);
        events.OnEvent<SlicedDataEvent>().Subscribe(_ => begun++);
        events.OnEvent<SliceCompletedEvent>().Subscribe(_ => completed++);
        for (var ticks = 0; ticks < 4; ticks++)
            foreach (var way in (string[])["leave", "accept", "vanish"])
            {
                var tomato = play.PutOnBoard("Tomato");
                var volume = CuttingSteps.VolumeOf(tomato);
                play.TakeKnife(KnifeType.Cleaver);
                if (way == "accept")
                {
                    // The food sets off a second later.
                    events.Publish(new AcceptButtonClicked());
                    play.Tick(26 - ticks);
                }
                play.Child.Tap(play.Child.PlaceOf(tomato.Middle()));
                play.Tick(ticks);
                if (way == "leave")
                    events.Publish(new AddToInventoryWhenExitingToOverview());
                if (way == "vanish")
                    tomato.Destroy();
                play.Child.Wait(1);

                Assert.Equal(begun, completed);
                Assert.Empty(play.Resolve<CutFoodSystem>().ReadyToCutFoodList);
                events.Publish(new AddToInventoryWhenExitingToOverview());
                if (way == "vanish")
                    continue;
                var stored = play.Tray(1)
                    .ItemEntities.Select(static piece => piece.OwnObject())
                    .OfType<SceneObject>()
                    .ToArray();
                Assert.Equal(stored.Length, play.Tray(1).SerializedItems.Count);
                Assert.Equal(volume, stored.Sum(CuttingSteps.VolumeOf), volume * 0.02f);
                Assert.Null(play.Child.TryFind("Container/Tomato"));
            }
        Assert.InRange(begun, 11, 12);
    }

    [Theory]
    [InlineData(KnifeType.ChefsKnife)]
    [InlineData(KnifeType.Cleaver)]
    [InlineData(KnifeType.Slicer)]
    public void Food_whose_cut_failed_lies_there_whole_and_the_next_stroke_cuts_it(KnifeType knife)
    {
        var cucumber = play.PutOnBoard("Cucumber");
        play.TakeKnife(knife);
        var slices = cucumber.Get<FixedSliceableComponent>()!.RemainingCut;
        cucumber.Add(new FailsAtSecondCopy());
        using (
            play.Resolve<IEventSystem>()
                .OnEvent<IngredientSliced>()
                .Subscribe(_ => throw new InvalidOperationException("burnt"))
        )
            Stroke();
        play.Picture($"failed-{knife}");
        Assert.NotEmpty(play.TakeFaults());
        Assert.Equal([cucumber], play.OutOfTray(1));
        Assert.Equal([cucumber], cucumber.Parent!.Children);
        Assert.Equal(slices, cucumber.Get<FixedSliceableComponent>()!.RemainingCut);

        Stroke();
        play.Picture($"failed-then-cut-{knife}");
        Assert.Equal(2, play.OutOfTray(1).Length);

        void Stroke()
        {
            if (knife == KnifeType.ChefsKnife)
                play.SwipeThrough(cucumber);
            else
                play.Child.Tap(play.Child.PlaceOf(cucumber.Middle()));
            play.Child.Wait(1);
        }
    }

    [Fact]
    public void A_weak_device_stops_at_five_pieces_and_fingers_move_food_only_without_a_knife()
    {
        play.Resolve<QualitySettingsSystem>().Performance.Value = DevicePerformance.Low;
        var cucumber = play.PutOnBoard("Cucumber");
        var (before, place) = (cucumber.Middle(), play.Child.PlaceOf(cucumber.Middle()));
        play.Child.Drag(place, place - new Vector2(70, 0));
        Assert.InRange(before.X - cucumber.Middle().X, 0.02f, 0.08f);

        // Pulled out of the rack instead of tapped.
        play.Child.Drag(play.Child.PlaceOf("CleaverHolder"), place);
        Assert.NotNull(play.Child.TryFind("HeldCleaver"));
        play.ChopToTheLimit();
        Assert.InRange(play.Tray(1).SerializedItems.Count, 5, 7);

        play.GoTo(CameraTargetTag.Stove);
        Assert.Null(play.Child.TryFind("HeldCleaver"));
        Assert.False(
            play.Find("SliceWorkplace/Fingers/Hands").Get<TouchItemComponent>()!.Interactable.Value
        );
    }

    [Fact]
    public void An_apple_from_the_fridge_is_halved_and_accepted()
    {
        play.Fetch("Apple");
        play.GoTo(CameraTargetTag.Slice);
        play.TapTray(1);
        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(play.OutOfTray(1)[0]);
        play.Child.Wait(1);
        play.Picture("accept");
        play.Accept();
        Assert.Equal(2, play.Tray(1).SerializedItems.Count);
        Assert.False(play.CanTouch("CleaverHolder"));
    }

    private bool ShowsHint(string name, SceneObject food) =>
        play.Find(name) is var hint
        && hint.Get<Animator>()!.GetCurrentAnimatorStateInfo("Base Layer").Is("Hinting")
        && Vector2.Distance(
            hint.Get<RectTransform>()!.AnchoredPosition,
            play.Child.PlaceOf(food.Middle())
        ) < 20;

    private void AssertHalves(float volume)
    {
        var halves = play.OutOfTray(1);
        Assert.Equal(2, halves.Length);
        Assert.InRange(halves.Sum(CuttingSteps.VolumeOf), volume * 0.98f, volume * 1.02f);
        Assert.All(
            halves,
            half => Assert.InRange(CuttingSteps.VolumeOf(half), volume * 0.35f, volume * 0.65f)
        );
        play.Child.WaitUntil(
            () => halves.All(half => half.Get<Body>()!.Velocity.Length() <= 0.03f),
            "the halves to lie still",
            0.5
        );
        Assert.All(halves, half => Assert.True(FaceOf(half).Y > 0.6f, "A half hides its inside"));
    }

    /// <summary>The vertices of the newest face come last.</summary>
    private static Vector3 FaceOf(SceneObject piece) =>
        piece.Transform.TransformDirection(piece.ShapeOrNull()!.Normals[^1]);

    /// <summary>One half can be made, and the other can't.</summary>
    private sealed class FailsAtSecondCopy : Component
    {
        private int copies;

        [Persistent]
        public int Copies
        {
            get => ++copies == 2 ? throw new InvalidOperationException("burnt") : copies;
            set => copies = value + 2;
        }
    }
}
