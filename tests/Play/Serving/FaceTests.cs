using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Condiments;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using static Saucepan.Play.Serving.ServingSteps;

namespace Saucepan.Play.Serving;

/// <summary>Laying out a dish of one's own, from the trays to the table.</summary>
public sealed class FaceTests : IDisposable
{
    /// <summary>Nose, eyes and mouth, each with its place on the screen from the middle of the dish.</summary>
    internal static readonly (string Food, Vector2 At)[] Face =
    [
        ("Tomato", new(0, 35)),
        ("Mushroom", new(-75, 70)),
        ("Mushroom", new(75, 70)),
        ("Carrot", new(0, -60)),
    ];

    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <param name="height">Of what the food lies on, from the foot of the dish.</param>
    [Theory]
    [InlineData("Pizza", .045f)]
    [InlineData("Pasta", .03f)]
    [InlineData("Wok", .03f)]
    [InlineData("Salad", .12f)]
    [InlineData("Sandwich", .05f)]
    public void A_face_lies_where_it_was_laid_also_at_the_table(string recipe, float height)
    {
        play.GoToTrays(
            recipe,
            () => Array.ForEach([1, 2, 3, 4], tray => play.Fetch(Face[tray - 1].Food, tray))
        );
        var dish = play.Dishware().Transform;
        var middle = play.Child.PlaceOf(dish.Position + Vector3.UnitY * height);
        var pieces = new SceneObject[Face.Length];
        foreach (var (i, (_, at)) in Face.Index())
        {
            play.OpenTrays();
            play.Child.Hold($"Tray{i + 1}");
            play.Child.Carry(middle + at, .4);
            pieces[i] = Assert.Single(play.OutOfTray(i + 1));
            // A child looks at it before it lets go.
            play.Child.Wait(1);
            play.Child.LetGo();
            play.Child.Wait(1);
        }
        play.Picture($"{recipe}-1-laid");
        foreach (var (i, piece) in pieces.Index())
        {
            var way = play.Child.PlaceOf(MiddleOf(piece)) - middle - Face[i].At;
            Assert.InRange(way.Length(), 0, 50);
        }
        foreach (var piece in pieces)
        {
            var place = play.Child.PlaceOf(MiddleOf(piece));
            play.Child.Hold(place);
            play.Child.Carry(place + new Vector2(0, 90), .3);
            play.Child.Carry(place, .3);
            play.Child.LetGo();
            play.Child.Wait(1);
            play.Child.Tap(place);
            play.Child.Wait(1.5);
            play.Picture($"{recipe}-2-{piece.Name}");
            // A tomato may roll a little where it lies on a heap of curry.
            Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(piece)), place), 0, 30);
        }
        var laid = Array.ConvertAll(pieces, PlaceOnDish);
        if (recipe == "Pizza")
            play.SkipTo(Step.Step3, Stage.Stage2);
        else
            play.Serve();
        play.Picture($"{recipe}-3-served");
        Assert.All(
            pieces.Index(),
            piece =>
                Assert.InRange(
                    Vector3.Distance(laid[piece.Index], PlaceOnDish(piece.Item)),
                    0,
                    .01f
                )
        );

        Vector3 PlaceOnDish(SceneObject piece) => dish.InverseTransformPoint(MiddleOf(piece));
    }

    [Fact]
    public void Food_lies_up_to_the_front_rim_of_a_full_bowl()
    {
        play.ComeIn();
        play.Order("Salad");
        play.Choose("RoundLettuce");
        play.Press("NextButton");
        play.WaitAtRest();
        // One leaf after the other: the heap is higher than after hasty pulls.
        while (play.WorkingHead() != null)
        {
            play.Child.Drag(new(360, 330), new Vector2(797, 340), .5);
            play.Child.Wait(.5);
        }
        play.GoOn();
        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.WaitAtRest();
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .084f);
        foreach (
            var (i, (food, x, y)) in (
                ((string, float, float)[])
                    [
                        ("Carrot", 0, -60),
                        ("Mushroom", 60, -110),
                        ("Tomato", 130, -80),
                        ("Egg", -90, -100),
                    ]
            ).Index()
        )
        {
            var piece = play.FillTray(i + 1, food)[0];
            play.CarryFromTray(i + 1, middle + new Vector2(x, y));
            play.Picture($"rim-{food}");
            play.AssertIsAt(piece, middle + new Vector2(x, y));
        }
    }

    [Fact]
    public void A_mouth_finds_its_place_on_a_full_bread()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        play.FillTray(1, "Mushroom");
        play.CarryFromTray(1, middle);
        play.FillTray(2, "Egg");
        play.CarryFromTray(2, middle + new Vector2(0, 30));
        var mouth = play.FillTray(3, "Carrot")[0];
        var place = middle + new Vector2(-50, -30);
        play.CarryFromTray(3, place);
        play.Picture("mouth");
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(mouth)), place), 0, 30);
    }

    [Fact]
    public void What_is_let_go_on_a_pile_lies_on_top()
    {
        play.GoToTrays("Sandwich");
        var (place, top) = (new Vector2(572, 405), 0f);
        foreach (var (i, food) in ((string[])["Beef", "Tomato", "Carrot", "Egg"]).Index())
        {
            var piece = play.FillTray(i + 1, food)[0];
            play.CarryFromTray(i + 1, place + new Vector2(0, i * 5));
            play.Picture($"pile-{food}");
            Assert.True(MiddleOf(piece).Y > top + .02f);
            top = MiddleOf(piece).Y;
        }
    }

    [Fact]
    public void A_steak_that_is_let_go_on_a_heap_covers_it_and_moves_nothing()
    {
        play.GoToTrays("Sandwich");
        var heap = new List<(SceneObject Food, Vector3 Place)>();
        foreach (
            var (i, (food, x, y)) in (
                ((string, float, float)[])
                    [("Tomato", 516, 465), ("Carrot", 513, 433), ("Egg", 558, 387)]
            ).Index()
        )
        {
            var piece = play.FillTray(i + 1, food)[0];
            play.CarryFromTray(i + 1, new(x, y));
            heap.Add((piece, MiddleOf(piece)));
        }
        var steak = play.FillTray(4, "Beef")[0];
        play.CarryFromTray(4, new(551, 331));
        play.Picture("steak-on-heap");
        Assert.All(
            heap,
            lying =>
            {
                Assert.InRange(Vector3.Distance(MiddleOf(lying.Food), lying.Place), 0, .01f);
                Assert.True(MiddleOf(steak).Y > lying.Place.Y + .015f);
            }
        );
    }

    [Fact]
    [Figure("making-way-tick", "making way", Measure.LongestTick, atMost: 16)]
    public void What_is_let_go_before_the_food_on_a_full_bread_lies_before_it()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        play.FillTray(1, "Beef");
        play.CarryFromTray(1, middle);
        List<SceneObject> fromTheBack = [];
        foreach (
            var (i, (food, y)) in (
                ((string, float)[])[("Tomato", 20), ("Carrot", -50), ("Egg", -100)]
            ).Index()
        )
        {
            fromTheBack.Add(play.FillTray(i + 2, food)[0]);
            play.CarryFromTray(i + 2, middle + new Vector2(0, y));
            play.Picture($"before-{food}");
            AssertOrder(y);
        }
        var carrot = fromTheBack[1];
        fromTheBack.Remove(carrot);
        fromTheBack.Add(carrot);
        play.Stretch(
            "making way",
            () =>
            {
                play.Child.Drag(
                    play.Child.PlaceOf(MiddleOf(carrot)),
                    middle + new Vector2(0, -110)
                );
                play.Child.Wait(1);
            }
        );
        play.Picture("before-pulled");
        AssertOrder(-110);

        void AssertOrder(float y)
        {
            var places = fromTheBack.ConvertAll(food => play.Child.PlaceOf(MiddleOf(food)));
            Assert.Equal(places.OrderByDescending(static place => place.Y), places);
            Assert.InRange(Vector2.Distance(places[^1], middle + new Vector2(0, y)), 0, 75);
        }
    }

    [Fact]
    public void A_cucumber_in_the_way_of_a_carrot_swings_aside()
    {
        play.GoToTrays("Salad");
        var cucumber = play.FillTray(1, "Cucumber")[0];
        play.CarryFromTray(1, new(760, 320));
        var (before, rim) = (play.Child.PlaceOf(MiddleOf(cucumber)), new Vector2(570, 220));
        var carrot = play.FillTray(2, "Carrot")[0];
        play.CarryFromTray(2, rim);
        play.Picture("cucumber");
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(carrot)), rim), 0, 60);
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(cucumber)), before), 10, 70);
    }

    [Fact]
    public void Both_halves_of_an_egg_show_their_yolk()
    {
        play.GoToTrays("Pizza");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position);
        var eyes = play.FillTray(1, "Egg", 2);
        play.CarryFromTray(1, middle + new Vector2(-80, 40));
        play.CarryFromTray(1, middle + new Vector2(80, 40));
        play.Picture("eyes");
        Assert.All(eyes, eye => Assert.InRange(CutSide.Of(eye.Transform)!.Value.Y, .8f, 1));
    }

    /// <param name="shape">Of the window. In a wide one a piece slides off the salad while the camera glides on.</param>
    [Theory]
    [InlineData("Pizza", null)]
    [InlineData("Pasta", null)]
    [InlineData("Wok", null)]
    [InlineData("Salad", null)]
    [InlineData("Salad", "13:6")]
    [InlineData("Sandwich", null)]
    public void What_finds_no_room_on_the_dish_is_back_in_its_tray_at_the_next_stage(
        string recipe,
        string? shape
    )
    {
        if (shape != null)
            play.Resize(WindowSize.Parse(shape)!.Value);
        play.GoToTrays(recipe);
        SceneObject[] pieces =
        [
            .. play.FillTray(1, "Pumpkin", 8),
            .. play.FillTray(2, "Watermelon", 8),
        ];
        play.TapTray(1);
        play.TapTray(1);
        for (var handful = 0; handful < 2; handful++)
            play.CarryFromTray(2, play.Child.PlaceOf(play.Dishware().Transform.Position));
        play.Picture($"{recipe}-1-heap");
        play.Press("NextButton");
        play.Child.Wait(2);
        play.Picture($"{recipe}-2-next");
        var stone = play.Dishware().Transform.Position;
        var stored = play.Tray(1).SerializedItems.Count + play.Tray(2).SerializedItems.Count;
        var onDish = pieces.Where(piece => piece.ActiveInHierarchy).ToArray();
        Assert.Equal(pieces.Length, stored + onDish.Length);
        Assert.All(
            onDish,
            piece =>
                Assert.InRange(
                    new Vector2(MiddleOf(piece).X - stone.X, MiddleOf(piece).Z - stone.Z).Length(),
                    0,
                    .24f
                )
        );
    }

    [Fact]
    public void What_is_let_go_beside_the_bread_lies_on_its_edge()
    {
        play.GoToTrays("Sandwich");
        var bread = play.Find("LowerHalf").Get<Renderer>()!.Bounds;
        var middle = play.Child.PlaceOf(bread.Center);
        for (var way = 0; way < 8; way++)
        {
            var (sin, cos) = MathF.SinCos(way * MathF.Tau / 8);
            var piece = play.FillTray(1, "Mushroom")[0];
            play.CarryFromTray(1, middle + new Vector2(240 * cos, 170 * sin));
            play.Picture($"beside-{way}");
            var lowest = piece
                .Get<MeshRenderer>()!
                .SharedMesh!.Vertices.Min(point => piece.Transform.TransformPoint(point).Y);
            Assert.InRange(lowest - bread.Max.Y, -.002f, .002f);
            var aside = (MiddleOf(piece) - bread.Center) with { Y = 0 };
            Assert.InRange(aside.Length() / bread.Extents.X, .77f, 1);
            Assert.InRange(Vector3.Dot(aside, new(cos, 0, -sin)) / bread.Extents.X, .6f, 1);
        }
    }

    [Fact]
    public void Food_that_is_let_go_close_to_other_food_lies_steady_beside_it()
    {
        play.Resize(WindowSize.Narrow);
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        foreach (var (i, (food, at)) in Face.Index())
        {
            var piece = play.FillTray(i + 1, food)[0];
            play.CarryFromTray(i + 1, middle + at);
            Assert.InRange(
                Vector2.Distance(play.Child.PlaceOf(MiddleOf(piece)), middle + at),
                0,
                30
            );
        }
        play.Picture("steady");
    }

    [Fact]
    [Figure("laying-tick", "handful", Measure.LongestTick, atMost: 16)]
    public void A_handful_lies_where_it_was_let_go_on_a_full_plate()
    {
        play.GoToTrays("Pasta");
        play.LayOnDishware(["Tomato", "Carrot", "Cucumber", "Potato"], 30);
        var pieces = play.FillTray(5, "Mushroom", 30);
        play.OpenTrays();
        play.Child.Hold("Tray5");
        play.Child.Carry(play.OnDish(-5), .4);
        play.Stretch(
            "handful",
            () =>
            {
                play.Child.LetGo();
                play.Child.Wait(1);
            }
        );
        play.Picture("handful");
        var laid = Array.FindAll(pieces, piece => piece.ActiveInHierarchy);
        Assert.Equal(15, laid.Length);
        Assert.All(
            laid,
            piece =>
                Assert.InRange(
                    Vector2.Distance(play.Child.PlaceOf(MiddleOf(piece)), play.OnDish(-5)),
                    0,
                    190
                )
        );
    }
}
