using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Heat;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Inventory;

/// <summary>Food goes from the trays to every station, and back.</summary>
public sealed class TrayStationTests : IDisposable
{
    private static readonly Color Fried = new(0, .8f, 0, 0);
    private static readonly Color Golden = Color.Hex("D99A52");

    private readonly Playthrough play = new();

    public TrayStationTests()
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(Slice, AbsorbType.CuttingBoard)]
    [InlineData(Stove, AbsorbType.Pan)]
    [InlineData(Oven, AbsorbType.Oven)]
    [InlineData(Barbecue, AbsorbType.BBQ)]
    [InlineData(Blender, AbsorbType.Blender)]
    [InlineData(Recipe, AbsorbType.Plate)]
    public void Food_is_carried_in_tapped_in_and_dropped_beside_and_comes_home_as_it_was(
        CameraTargetTag station,
        AbsorbType type
    )
    {
        // The board takes no food that is cut already.
        var potato = play.MakePieces("Potato", station == Slice ? 1 : 8);
        var shapes = Array.ConvertAll(potato, EnlargeAndFry);
        play.PutIntoTray(1, "Potato", potato);
        var tomato = play.FillTray(2, "Tomato");
        play.FillTray(3, "Carrot");
        play.FillTray(4, "Cucumber", 5);
        if (station == Recipe)
            play.SkipTo(Step.Step3, Stage.Stage2);
        else
            play.GoTo(station);
        play.OpenTrays();
        play.Picture($"{station}-strip", WindowSize.Narrow, WindowSize.Wide);
        var vessel = play.Vessel(type);

        play.Child.Hold("Tray1");
        AssertUnderFinger(1, play.Child.PlaceOf("Tray1"));
        // Or the strip would hide it until the finger moves.
        Assert.True(play.World.Pointer.Carries(play.OutOfTray(1)[0].Parent!));
        play.Child.Carry(new Vector2(300, 480));
        AssertUnderFinger(1, new(300, 480));
        play.Picture($"{station}-heap");
        play.Child.Carry(play.World.Screen.Size.Value / 2 + new Vector2(70, 20));
        play.Child.LetGo();
        play.Child.Wait(1.5);
        List<SceneObject> landed = [];
        using var landings = vessel.Items.ObserveAdd().Subscribe(added => landed.Add(added.Value));
        play.TapTray(2);
        play.CarryFromTray(3, new(230, 690));
        play.Picture($"{station}-landed");

        var taken = play.OutOfTray(1);
        Assert.Equal(
            station switch
            {
                Slice => 1,
                Blender => 8,
                _ => 4,
            },
            taken.Length
        );
        Assert.All(taken, piece => Assert.Contains(piece, vessel.Items));
        // The board has no rim: a tomato that lands on the potato may roll off again.
        Assert.Contains(tomato[0], station == Slice ? landed : vessel.Items.ToList());
        Assert.Empty(play.OutOfTray(3));

        if (station == Recipe)
            play.SkipTo(Step.Step2);
        play.GoTo(Overview);
        Assert.Empty(vessel.Items.Intersect([.. taken, .. tomato]));
        Assert.Equal([potato.Length, 1, 1, 5, 0], Enumerable.Range(1, 5).Select(Stored));

        play.GoTo(Blender);
        play.TapTray(1);
        Assert.Equal(potato.ToHashSet(), [.. play.OutOfTray(1)]);
        foreach (var (piece, shape) in potato.Zip(shapes))
        {
            var look = piece.Get<MeshRenderer>()!;
            Assert.Equal(
                1.08f * play.Vessel(AbsorbType.Blender).Scale.Value,
                piece.Transform.LossyScale.X,
                3
            );
            Assert.Same(shape, look.SharedMesh!.Vertices);
            Assert.Equal(Fried, look.SharedMesh.Paint[0]);
            Assert.Equal(Golden, Color.From(look.ValueOf(ShaderValue.Overlay, default)));
        }
    }

    /// <summary>There the finger points almost level, and what is far behind it must not count.</summary>
    [Theory]
    [InlineData(Oven, "Tomato")]
    [InlineData(Oven, "Lettuce")]
    [InlineData(Blender, "Lettuce")]
    public void Food_from_the_highest_tray_neither_swells_nor_shrinks_on_its_way(
        CameraTargetTag station,
        string name
    )
    {
        var food = play.FillTray(1, name)[0];
        play.GoTo(station);
        play.OpenTrays();
        List<float> distances = [];
        play.Child.Hold("Tray1");
        play.Ticked += () =>
            distances.Add(
                Vector3.Distance(
                    food.Get<Renderer>()!.Bounds.Center,
                    play.World.Pointer.Eye!.Transform.Position
                )
            );
        play.Child.Carry(play.World.Screen.Size.Value / 2, .8);

        Assert.InRange(distances.Max() / distances.Min(), 1, 1.5f);
    }

    [Theory]
    [InlineData(1, "Whole")]
    [InlineData(8, "Pieces/Piece")]
    public void A_raw_a_fried_and_a_black_sausage_look_different_in_their_trays(
        int pieces,
        string picture
    )
    {
        play.GoTo(Stove);
        play.TurnKnobTo(3);
        play.FillTray(1, "Sausage", pieces);
        play.FillTray(2, "Sausage", pieces);
        play.FryUntil(2, static sausage => sausage.FriedPercent.Value > .6f);
        play.FillTray(3, "Sausage", pieces);
        play.FryUntil(3, static sausage => sausage.BurntPercent.Value > .8f);
        play.OpenTrays();
        play.Picture($"sausages-{pieces}");

        Assert.Equal(Color.White, TintIn(1));
        Assert.InRange(Brightness(TintIn(2)), .75f, .9f);
        Assert.InRange(Brightness(TintIn(3)), .1f, .3f);

        Color TintIn(int tray) =>
            play.Find($"Tray{tray}/Dish/Icons/Sausage/{picture}").Get<Image>()!.Color;

        static float Brightness(Color color) => (color.R + color.G + color.B) / 3;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_steak_that_is_brown_all_over_has_no_red_middle_in_its_tray(int pieces)
    {
        play.GoTo(Stove);
        play.TurnKnobTo(2);
        play.FillTray(1, "Beef", pieces);
        play.FillTray(2, "Beef", pieces);
        play.FryUntil(2, static steak => steak.FriedPercent.Value > .9f);
        play.OpenTrays();
        play.Picture($"steaks-{pieces}");

        Assert.InRange(RedIn(1), .2f, .8f);
        Assert.InRange(RedIn(2), 0, .01f);

        // The share of the shown pixels.
        float RedIn(int tray)
        {
            var icon = play.Find($"Tray{tray}/Dish/Icons/Beef").GetAllInChildren<Image>();
            return play
                .World.Picture.Quads.Where(quad => icon.Contains(quad.Owner))
                .SelectMany(quad =>
                    quad.Texture!.GetPixels(0, 0, quad.Texture.Width, quad.Texture.Height)
                        .Where(static pixel => pixel.A == 1)
                        .Select(pixel => pixel * quad.Color)
                )
                .Average(static shown => shown.R > 2.5f * shown.G ? 1f : 0);
        }
    }

    [Fact]
    public void Binned_food_is_gone_and_the_next_order_finds_empty_trays()
    {
        var apple = play.FillTray(1, "Apple", 8);
        play.FillTray(2, "Watermelon");
        play.FillTray(3, "Cheese");
        play.GoTo(TrashBin);
        play.OpenTrays();
        play.Picture("TrashBin-strip", WindowSize.Narrow, WindowSize.Wide);

        play.CarryFromTray(3, new(230, 690));
        play.Child.Tap("Tray2");
        play.Child.WaitFor("Cloud", 2);
        play.Child.Wait(0.1);
        play.Picture("bin-swallows");
        play.Child.Wait(0.55);
        play.Picture("bin-cloud");
        play.CarryFromTray(1, play.World.Screen.Size.Value / 2);
        play.GoTo(Overview);

        Assert.Equal([4, 0, 1], Enumerable.Range(1, 3).Select(Stored));
        Assert.Null(play.Tray(2).ItemTemplate.Value);
        Assert.DoesNotContain(apple, piece => piece.ActiveInHierarchy);

        play.SkipTo(Step.Step4);
        play.WaitAt(Table);
        play.OrderAndSkipTo("Salad", Step.Step3);
        Assert.All(Enumerable.Range(1, 5), n => Assert.Null(play.Tray(n).ItemTemplate.Value));
        Assert.DoesNotContain(apple, piece => piece.IsAlive());
    }

    [Fact]
    public void Two_fingers_empty_two_trays_at_once()
    {
        SceneObject[] food = [.. play.FillTray(1, "Mushroom"), .. play.FillTray(5, "Egg")];
        play.GoTo(Stove);
        play.OpenTrays();
        var middle = play.World.Screen.Size.Value / 2;

        play.Child.Hold("Tray1");
        play.Child.SecondFinger.Hold("Tray5");
        play.Child.CarryBoth(middle + new Vector2(-60, 30), middle + new Vector2(60, -30));
        play.Child.LetGo();
        play.Child.SecondFinger.LetGo();
        play.Child.Wait(1);

        Assert.All(food, piece => Assert.Contains(piece, play.Vessel(AbsorbType.Pan).Items));
        Assert.False(play.CanTouch("Tray1"), "With nothing left the strip closes");
    }

    [Fact]
    public void A_tap_on_the_tray_leaves_its_food_to_the_finger_that_carries_it()
    {
        play.FillTray(1, "Mushroom", 2);
        play.GoTo(Stove);
        play.OpenTrays();

        play.Child.Hold("Tray1");
        play.Child.Carry(new Vector2(300, 480));
        play.Child.SecondFinger.Tap("Tray1");
        play.Child.Wait(.5);
        AssertUnderFinger(1, new(300, 480));
        play.Child.Carry(play.World.Screen.Size.Value / 2);
        play.Child.LetGo();
        play.Child.Wait(1);

        Assert.Single(play.Vessel(AbsorbType.Pan).Items);
        Assert.Equal(1, Stored(1));
    }

    private static Vector3[] EnlargeAndFry(SceneObject piece)
    {
        piece.Transform.LocalScale = new(1.08f);
        piece.Get<ColorComponent>()!.BaseColor.Value = Golden;
        var mesh = piece.Get<MeshRenderer>()!.Mesh!;
        mesh.Paint = [.. mesh.Vertices.Select(_ => Fried)];
        mesh.PaintChanged();
        return mesh.Vertices;
    }

    private int Stored(int tray) => play.Tray(tray).SerializedItems.Count;

    private void AssertUnderFinger(int tray, Vector2 finger) =>
        Assert.InRange(
            Vector2.Distance(
                finger,
                play.Child.PlaceOf(play.OutOfTray(tray)[0].Transform.Position)
            ),
            0,
            80
        );
}
