using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Heat;
using Saucepan.Play.Hints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;

namespace Saucepan.Play.Cutting;

public sealed class SlicerTests : IDisposable
{
    private readonly Playthrough play = new();
    private readonly List<string> sounds = [];

    public SlicerTests()
    {
        play.GoToBoard();
        SetTier(DevicePerformance.High);
        play.Resolve<IEventSystem>().OnEvent<AudioEvent>().Subscribe(e => sounds.Add(e.EventName));
    }

    public void Dispose() => play.Dispose();

    [Fact]
    [Figure("slice-tick", "melon", Measure.LongestTick, atMost: 12)]
    public void Food_is_sliced_and_grated_by_taps_and_strokes_until_it_flies_home()
    {
        var cucumber = play.PutOnBoard("Cucumber");
        play.TakeKnife(KnifeType.Slicer);
        for (var taps = 1; taps <= 8; taps++)
        {
            var rest = play.RestOnBoard()!;
            var left = rest.Get<MeshRenderer>()!.Bounds.Extents.X * .4f;
            play.Child.Tap(play.Child.PlaceOf(rest.Middle() - Vector3.UnitX * left));
            if (taps == 5)
                play.Picture("cucumber-half");
            play.Child.Wait(0.5);
            Assert.Equal(taps, play.OutOfTray(1).Count(IsSlice));
        }
        play.Child.Wait(0.3);
        play.Picture("cucumber");
        Assert.False(cucumber.ActiveSelf);
        Assert.All(play.OutOfTray(1), AssertFaceUp);
        AssertHome(8, SerializedItemType.Slice);

        var carrot = play.PutOnBoard("Carrot");
        StrokeAlong(carrot);
        play.Child.Wait(0.4);
        play.Picture("carrot");
        var sizes = play.OutOfTray(1)
            .Select(static slice => slice.Transform.LocalScale.Z)
            .ToArray();
        Assert.True(sizes.Max() > 1.3f * sizes.Min(), "The slices don't get smaller at the tip");
        AssertHome(6, SerializedItemType.Slice);

        play.PutOnBoard("Carrot");
        play.TakeKnife(KnifeType.Grater);
        play.TapToTheEnd(0.2);
        play.Child.Wait(0.5);
        play.Picture("grated");
        Assert.All(play.OutOfTray(1), AssertOnBoard);
        Assert.All(
            play.OutOfTray(1),
            shred => Assert.InRange(shred.Get<Collider>()!.Bounds.Size.Length(), .02f, .08f)
        );
        AssertHome(18, SerializedItemType.Grate);
        Assert.Contains("cuttingBoard/Slicer", sounds);
        Assert.Contains("cuttingBoard/Grater", sounds);

        var melon = play.PutOnBoard("Watermelon");
        play.Stretch("melon", () => StrokeAlong(melon));
        play.TapToTheEnd();
        AssertHome(18, SerializedItemType.Grate);

        SetTier(DevicePerformance.Low);
        play.PutOnBoard("Cheese");
        play.TapToTheEnd();
        AssertHome(4, SerializedItemType.Grate);

        var egg = play.PutOnBoard("Egg", tray: 2);
        play.Child.Tap(play.Child.PlaceOf(egg.Middle()));
        Assert.Equal([egg], play.OutOfTray(2));

        // Some of these shreds are objects from the cache, which were other foods before.
        play.GoTo(CameraTargetTag.Stove);
        play.TapTray(1);
        play.TapTray(1);
        play.Picture("shreds-in-the-pan");
        Assert.Equal(4, play.OutOfTray(1).Length);
        Assert.All(play.OutOfTray(1), AssertInVessel);
        Assert.All(play.OutOfTray(1), shred => Assert.Equal("Cheese", shred.ShapeOrNull()!.Name));
    }

    [Fact]
    public void Half_an_apple_gives_its_share_and_half_a_slice_stays_a_half()
    {
        var apple = play.PutOnBoard("Apple");
        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(apple);
        play.Child.Wait(1);
        // It lies as it fell, so the halves are not quite equal.
        var half = play.OutOfTray(1).MaxBy(CuttingSteps.VolumeOf)!;
        play.TakeKnife(KnifeType.Slicer);
        Assert.InRange(half.Get<FixedSliceableComponent>()!.RemainingCut, 2, 3);
        play.Child.Tap(play.Child.PlaceOf(half.Middle()));
        play.Child.Wait(1);
        play.Picture("apple");
        var slice = Assert.Single(play.OutOfTray(1), IsSlice);
        foreach (var other in play.OutOfTray(1).Except([slice]))
            other.SetActive(false);

        play.Child.Wait(0.5);
        play.TakeKnife(KnifeType.ChefsKnife);
        var volume = CuttingSteps.VolumeOf(slice);
        play.SwipeThrough(slice);
        play.Child.Wait(0.6);
        play.Picture("slice-halved");
        var parts = Array.FindAll(play.OutOfTray(1), IsSlice);
        Assert.Equal(2, parts.Length);
        play.Resolve<IEventSystem>()
            .Publish(new UndoIngredientEvent { Entity = parts[0].Get<EntityBehaviour>()!.Entity });
        Assert.Equal(volume, parts.Sum(CuttingSteps.VolumeOf), volume * 0.05f);
    }

    [Fact]
    public void The_machine_makes_five_slices_which_land_in_the_pan_and_keep_their_browning()
    {
        // With a knife in the hand, the drawing surface lies before the machine.
        play.PutOnBoard("Strawberry", tray: 2);
        play.TakeKnife(KnifeType.ChefsKnife);
        var browning = new Color(0, 0.25f, 0, 0);
        var mesh = play.FillTray(1, "Tomato")[0].Get<MeshRenderer>()!.Mesh!;
        Array.Fill(mesh.Paint, browning);
        mesh.PaintChanged();
        var machine = play.Find("SliceMachine");
        var funnel = machine.Transform.Position + Vector3.UnitY * .1f;
        play.Picture("machine", WindowSize.Narrow, WindowSize.Usual);

        play.OpenTrays();
        play.Child.Hold("Tray1");
        play.Child.Carry(play.Child.PlaceOf(funnel));
        play.Child.Wait(0.4);
        play.Picture("machine-eager");
        Assert.True(IsIn("Eager"));
        play.Child.LetGo();
        play.Child.Wait(0.7);
        play.Picture("machine-at-work");
        Assert.True(IsIn("Rattling"));
        // The slices are still on their way.
        Assert.Null(play.Child.TryFind("Tray1/Dish/Icons/Tomato"));
        Assert.Equal(Enumerable.Repeat(SerializedItemType.Slice, 5), play.Tray(1).ItemTypes);
        Assert.Empty(play.OutOfTray(1));

        // What is cut already stays in its tray, as after a knife.
        play.CarryFromTray(1, play.Child.PlaceOf(funnel));
        Assert.Equal(5, play.Tray(1).SerializedItems.Count);
        Assert.Single(sounds, "cuttingBoard/machine");

        play.GoTo(CameraTargetTag.Stove);
        var pan = play.World.Screen.Size.Value / 2;
        play.CarryFromTray(1, pan);
        play.TapTray(1);
        play.Picture("in-the-pan");
        Assert.Equal(5, play.OutOfTray(1).Length);
        foreach (var slice in play.OutOfTray(1))
        {
            var shape = slice.ShapeOrNull()!;
            Assert.Equal(slice.Get<FixedSliceableComponent>()!.SliceMesh!.Colors, shape.Colors);
            Assert.InRange(shape.Paint.Min(static paint => paint.G), 0.24f, 0.3f);
            AssertInVessel(slice);
            AssertFaceUp(slice);
        }

        bool IsIn(string state) =>
            machine.Get<Animator>()!.GetCurrentAnimatorStateInfo("Base Layer").Is(state);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_the_machine_the_tray_shows_slices_the_knives_come_and_the_hand_leads_on(
        bool fromBoard
    )
    {
        var cucumber = play.FillTray(1, "Cucumber")[0];
        play.FillTray(2, "Tomato");
        var machine = play.Find("SliceMachine").Transform.Position;
        var funnel = play.Child.PlaceOf(machine + Vector3.UnitY * .1f);
        if (fromBoard)
        {
            play.TapTray(1);
            play.Child.Hold(play.Child.PlaceOf(cucumber.Middle()));
            play.Child.Carry(funnel);
            play.Child.Wait(.4);
            play.Picture("from-the-board", WindowSize.Narrow, WindowSize.Usual);
            play.Child.LetGo();
            play.Child.Wait(1);
            play.OpenTrays();
        }
        else
            play.CarryFromTray(1, funnel);
        play.Child.Wait(1);
        play.Picture("after-the-machine");
        Assert.Null(play.Child.TryFind("Cucumber/Whole"));
        Assert.Equal(5, play.Find("Cucumber/Pieces").Children.Count(slice => slice.ActiveSelf));
        Assert.Equal("5", play.Find("Tray1/Dish/Amount").GetInChildren<Text>()!.Content);
        Assert.True(play.CanTouch($"{KnifeType.Cleaver}Holder"));

        var child = new Imitator(play);
        Assert.Contains("Tray2", child.Imitate("after-the-machine"));
        Assert.Contains("Holder", child.Imitate("after-the-machine"));
    }

    [Theory]
    [InlineData("Sausage")]
    [InlineData("Potato")]
    public void Slices_of_burnt_food_leave_the_machine_as_black_as_they_lie_in_the_pan(string food)
    {
        play.GoTo(CameraTargetTag.Stove);
        play.TurnKnobTo(3);
        play.FillTray(1, food);
        play.FryUntil(1, static heat => heat.BurntPercent.Value > .8f);
        play.GoTo(CameraTargetTag.Slice);
        var machine = play.Find("SliceMachine");
        play.OpenTrays();
        play.Child.Drag(
            play.Child.PlaceOf("Tray1"),
            play.Child.PlaceOf(machine.Transform.Position + Vector3.UnitY * .1f)
        );
        play.Child.Wait(.1);
        play.Picture($"burnt-{food}-sinking");
        play.Child.Wait(.6);
        play.Picture($"burnt-{food}-flying");
        var flying = machine
            .Children.Where(static part => part.Name.StartsWith("Flight", StringComparison.Ordinal))
            .Select(static flight => Blackness(flight.GetInChildren<MeshRenderer>()!))
            .ToArray();
        play.Child.Wait(1);
        play.Picture($"burnt-{food}-tray");

        play.GoTo(CameraTargetTag.Stove);
        play.EmptyTray(1);
        play.Picture($"burnt-{food}-pan");
        var lying = play.OutOfTray(1).Select(static slice => Blackness(slice.Get<MeshRenderer>()!));
        Assert.InRange(lying.Min(), .8f, 1);
        Assert.Equal(lying.Min(), flying.Min(), 2);

        static float Blackness(MeshRenderer look) =>
            MathF.Max(
                look.ValueOf(ShaderValue.Browning, default).Y,
                look.SharedMesh!.Paint.Max(static paint => paint.B)
            );
    }

    [Fact]
    public void Two_halves_of_a_large_cucumber_give_no_more_slices_than_a_whole_one()
    {
        for (var tray = 1; tray <= 5; tray++)
            play.Fetch("Cucumber", tray);
        play.GoTo(CameraTargetTag.Slice);
        var largest = Enumerable
            .Range(1, 5)
            .MaxBy(tray =>
                play.Tray(tray).ItemEntities[0]!.Require<TransformDataComponent>().LocalScale.X
            );
        play.TapTray(largest);
        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(play.OutOfTray(largest)[0]);
        play.Child.Wait(1);
        Assert.Equal(2, play.OutOfTray(largest).Length);
        Assert.InRange(
            play.OutOfTray(largest).Sum(part => part.Get<FixedSliceableComponent>()!.RemainingCut),
            7,
            8
        );
    }

    [Fact]
    public void Slices_and_shreds_float_and_boil()
    {
        play.PutOnBoard("Apple");
        play.TakeKnife(KnifeType.Slicer);
        play.TapToTheEnd();
        AssertHome(5, SerializedItemType.Slice);
        play.PutOnBoard("Apple", tray: 2);
        play.TakeKnife(KnifeType.Grater);
        play.TapToTheEnd(tray: 2);

        play.GoTo(CameraTargetTag.Stove);
        play.ChooseCookware(HeatType.Boil);
        play.EmptyTray(1);
        play.EmptyTray(2);
        SceneObject[] pieces = [.. play.OutOfTray(1), .. play.OutOfTray(2)];
        Assert.Equal(20, pieces.Length);
        play.TurnKnobTo(3);
        play.Child.WaitUntil(
            () => pieces.All(static piece => piece.Heat().BoiledPercent.Value == 1),
            "all to be boiled"
        );
        play.Child.Wait(2);
        play.Picture("boiled");
        var surface = play.Find("Container/Water").Transform.Position.Y;
        Assert.InRange(pieces.Average(piece => surface - piece.Middle().Y), -0.01f, 0.035f);
        Assert.All(pieces, AssertInVessel);
    }

    [Fact]
    public void Every_food_gives_its_slices_on_a_strong_and_on_a_weak_device()
    {
        foreach (var tier in (DevicePerformance[])[DevicePerformance.High, DevicePerformance.Low])
        foreach (var food in FridgeStock.Foods)
        {
            SetTier(tier);
            var cuts = play.PutOnBoard(food).Get<FixedSliceableComponent>()!.DefaultCuts;
            play.TakeKnife(KnifeType.Slicer);
            play.TapToTheEnd();
            if (tier == DevicePerformance.High)
            {
                play.Child.Wait(0.6);
                play.Picture($"sliced-{food}");
            }
            Assert.All(play.OutOfTray(1), AssertOnBoard);
            AssertHome(
                tier == DevicePerformance.High ? cuts : (cuts + 1) / 2,
                SerializedItemType.Slice
            );
        }
    }

    private static bool IsSlice(SceneObject piece) => piece.Get<FixedSliceableComponent>()!.IsSlice;

    private static void AssertFaceUp(SceneObject slice) =>
        Assert.InRange(MathF.Abs(slice.Transform.TransformDirection(Vector3.UnitY).Y), 0.7f, 1.01f);

    private void SetTier(DevicePerformance tier) =>
        play.Resolve<QualitySettingsSystem>().Performance.Value = tier;

    private void StrokeAlong(SceneObject food)
    {
        var way =
            food.Transform.TransformDirection(Vector3.UnitX) * food.ShapeOrNull()!.Bounds.Extents.X;
        play.Child.Swipe(
            play.Child.PlaceOf(food.Middle() - way),
            play.Child.PlaceOf(food.Middle() + way),
            350
        );
    }

    private void AssertInVessel(SceneObject piece) =>
        Assert.Contains(
            play.World.Scenes.All<AbsorberComponent>(),
            vessel => vessel.Items.Contains(piece)
        );

    private void AssertOnBoard(SceneObject piece)
    {
        var at = piece.Middle() - play.Vessel(AbsorbType.CuttingBoard).Transform.Position;
        Assert.True(
            piece.Get<SliceComponent>()!.IsTweening
                || Vector3.Abs(at) is { X: < 0.22f, Y: < 0.2f, Z: < 0.15f },
            $"A piece of {piece.Name} lies at {at}"
        );
    }

    private void AssertHome(int count, SerializedItemType kind)
    {
        var food = play.OutOfTray(1)[0].Name;
        play.Child.WaitUntil(() => play.OutOfTray(1).Length == 0, $"{food} to fly home", 4);
        Assert.Equal(
            (food, count, count),
            (food, play.Tray(1).ItemTypes.Count, play.Tray(1).ItemTypes.Count(one => one == kind))
        );
    }
}
