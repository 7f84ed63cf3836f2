using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Undo;
using static Saucepan.Play.Serving.ServingSteps;

namespace Saucepan.Play.Serving;

/// <summary>Slices, halves and handfuls that are let go where a tall pile leaves little room.</summary>
public sealed class FullDishTests : IDisposable
{
    /// <summary>Each with its place on the screen from the middle of the dish.</summary>
    private static readonly (string Food, Vector2 At)[] Pile =
    [
        ("Fish", new(0, -30)),
        ("Eggplant", new(-40, 40)),
        ("Corn", new(30, 10)),
    ];

    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <param name="height">Of what the food lies on, from the foot of the dish.</param>
    [Theory]
    [InlineData("Pasta", .03f, "Kiwi", "Tomato", "Carrot")]
    [InlineData("Salad", .12f, "Cucumber", "Egg", "Onion")]
    [InlineData("Sandwich", .05f, "Tomato", "Potato", "Kiwi")]
    public void Food_is_seen_where_the_finger_lets_it_go(
        string recipe,
        float height,
        string slice,
        string half,
        string handful
    )
    {
        play.GoToTrays(recipe);
        var middle = play.Child.PlaceOf(
            play.Dishware().Transform.Position + Vector3.UnitY * height
        );
        foreach (var (i, (food, at)) in Pile.Index())
        {
            play.FillTray(i + 1, food);
            play.CarryFromTray(i + 1, middle + at);
        }
        foreach (var at in (Vector2[])[new(-60, -50), new(-20, -60), new(40, -50), new(0, -40)])
        {
            play.FillTrayWithSlices(4, "Onion", 1);
            play.CarryFromTray(4, middle + at);
        }
        play.Picture($"{recipe}-pile");
        var (distances, hidden) = (new List<float>(), 0);
        // The tall pile stands until halves push it apart.
        LetGo("slice", () => play.FillTrayWithSlices(5, slice, 1));
        LetGo("half", () => play.FillTray(5, half, 2));
        LetGo("handful", () => play.FillTrayWithSlices(5, handful, 6));
        distances.Sort();
        Assert.InRange(distances[distances.Count / 2], 0, 25);
        Assert.InRange(distances[distances.Count * 9 / 10], 0, 60);
        Assert.InRange(hidden, 0, distances.Count / 10);

        void LetGo(string what, Action fill)
        {
            foreach (var y in (float[])[-60, -30, 0, 40])
            foreach (var x in (float[])[-70, 0, 70])
            {
                var at = middle + new Vector2(x, y);
                fill();
                play.CarryFromTray(5, at);
                play.Picture($"{recipe}-{what}-{x},{y}");
                var laid = play.OutOfTray(5);
                distances.Add(Vector2.Distance(SeenMiddle(laid), at));
                hidden += laid.Count(piece => !IsSeen(piece));
                play.TakeBack(5);
            }
        }
    }

    [Fact]
    public void Food_that_is_let_go_before_a_heap_of_pasta_lies_there()
    {
        play.ComeIn();
        play.Order("Pasta");
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        play.PourPasta("Penne", 48);
        play.BoilPasta();
        play.Press("NextButton");
        play.DrainPasta();
        play.WaitAtRest();
        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(4);
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position);
        foreach (var (i, x) in ((int[])[60, -70, -20]).Index())
        {
            var piece = play.FillTray(i + 1, "Tomato");
            play.CarryFromTray(i + 1, middle + new Vector2(x, -80));
            play.Picture($"pasta-{i}");
            Assert.InRange(
                Vector2.Distance(SeenMiddle(piece), middle + new Vector2(x, -80)),
                0,
                50
            );
        }
    }

    [Fact]
    public void Lettuce_stays_at_the_finger_all_the_way_from_its_tray()
    {
        play.GoToTrays("Pizza");
        var lettuce = play.FillTray(1, "Lettuce")[0];
        play.OpenTrays();
        var (from, dish) = (play.Child.PlaceOf("Tray1"), new Vector2(640, 400));
        play.Child.Hold(from);
        for (var share = .2f; share < 1; share += .05f)
        {
            var finger = Vector2.Lerp(from, dish, share);
            play.Child.Carry(finger, .1);
            Assert.InRange(Vector2.Distance(finger, play.Child.PlaceOf(MiddleOf(lettuce))), 0, 20);
        }
        play.Child.LetGo();
    }

    [Fact]
    public void An_egg_is_laid_on_a_cabbage_whose_top_is_seen_behind_the_plate()
    {
        play.GoToTrays("Pasta");
        play.FillTray(1, "Lettuce");
        play.CarryFromTray(1, new(640, 540));
        var egg = play.FillTray(2, "Egg")[0];
        play.CarryFromTray(2, new(640, 650));
        play.Picture("egg-on-cabbage");
        play.AssertIsAt(egg, new(640, 650));
    }

    /// <summary>There is less room than one of them takes, so what stands behind makes way.</summary>
    [Fact]
    public void Handfuls_that_are_let_go_before_tall_food_lie_before_it()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        play.FillTray(1, "Fish", 2);
        play.CarryFromTray(1, middle + new Vector2(45, -50));
        play.FillTray(2, "Corn");
        play.CarryFromTray(2, middle + new Vector2(-35, 30));
        play.CarryFromTray(1, middle + new Vector2(-45, 5));
        foreach (var (i, food) in ((string[])["Kiwi", "Tomato", "Onion"]).Index())
        {
            var at = middle + new Vector2(25 * i - 25, -60);
            play.FillTrayWithSlices(3 + i, food, 6);
            play.CarryFromTray(3 + i, at);
            play.Picture($"before-{food}");
            Assert.InRange(Vector2.Distance(SeenMiddle(play.OutOfTray(3 + i)), at), 0, 60);
        }
    }

    [Fact]
    public void A_pumpkin_that_makes_way_on_a_small_bread_comes_down_again()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        play.FillTray(1, "Fish");
        play.CarryFromTray(1, middle + new Vector2(79, -53));
        var pumpkin = play.FillTray(2, "Pumpkin")[0];
        play.CarryFromTray(2, middle + new Vector2(25, -66));
        var height = MiddleOf(pumpkin).Y;
        play.FillTray(3, "Corn");
        play.CarryFromTray(3, middle + new Vector2(-46, -16));
        foreach (var at in (Vector2[])[new(27, -22), new(80, -55)])
        {
            play.FillTrayWithSlices(4, "Kiwi", 1);
            play.CarryFromTray(4, middle + at);
        }
        play.Picture("pumpkin");
        Assert.Equal(height, MiddleOf(pumpkin).Y, .01f);
    }

    [Fact]
    public void Lettuce_is_pushed_aside_by_a_pumpkin_and_doesnt_hop_onto_it()
    {
        play.GoToTrays("Pizza");
        var lettuce = play.FillTray(1, "Lettuce")[0];
        play.CarryFromTray(1, new(640, 380));
        var height = MiddleOf(lettuce).Y;
        play.FillTray(2, "Pumpkin");
        play.CarryFromTray(2, new(700, 380));
        play.Picture("pumpkin-beside-lettuce");
        Assert.Equal(height, MiddleOf(lettuce).Y, .03f);
    }

    [Fact]
    public void A_head_of_lettuce_makes_way_and_can_be_moved_like_other_food()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        var steak = play.FillTray(1, "Beef")[0];
        play.CarryFromTray(1, middle);
        var height = MiddleOf(steak).Y;
        var lettuce = play.FillTray(2, "Lettuce")[0];
        play.CarryFromTray(2, middle + new Vector2(40, 40));
        foreach (var x in (float[])[-40, 0, 60])
        {
            var at = middle + new Vector2(x, -70);
            play.FillTrayWithSlices(3, "Cucumber", 1);
            play.CarryFromTray(3, at);
            play.Picture($"lettuce-{x}");
            Assert.InRange(Vector2.Distance(SeenMiddle(play.OutOfTray(3)), at), 0, 30);
            play.Undo();
        }
        var place = play.Child.PlaceOf(MiddleOf(lettuce));
        play.Child.Drag(place, place + new Vector2(-70, 0));
        play.Child.Wait(1);
        play.Picture("lettuce-moved");
        Assert.Equal(height, MiddleOf(steak).Y, .02f);
    }

    /// <param name="height">Of what the food lies on, from the foot of the dish.</param>
    /// <param name="places">Of a fish's head, corn, its tail and a handful, from the middle of the dish.</param>
    [Theory]
    [InlineData("Pizza", .045f, new[] { 70, -70, 70, 0, 50, -30, -70, -10 })]
    [InlineData("Wok", .03f, new[] { 0, -70, -40, 40, -40, 0, 40, 70 })]
    [InlineData("Sandwich", .05f, new[] { -70, 60, 30, 70, -60, 50, 30, 60 })]
    public void No_food_hangs_in_the_air(string recipe, float height, int[] places)
    {
        play.GoToTrays(recipe);
        var middle = play.Child.PlaceOf(
            play.Dishware().Transform.Position + Vector3.UnitY * height
        );
        play.FillTray(1, "Fish", 2);
        play.FillTray(2, "Corn");
        play.FillTrayWithSlices(3, "Kiwi", 6);
        foreach (var (i, tray) in ((int[])[1, 2, 1, 3]).Index())
            play.CarryFromTray(tray, middle + new Vector2(places[2 * i], places[2 * i + 1]));
        play.Child.Wait(1);
        play.Picture($"{recipe}-air");
        foreach (var tray in (int[])[1, 2, 3])
        foreach (var piece in play.OutOfTray(tray))
            Assert.InRange(RoomBelow(piece), 0, .01f);
    }

    [Fact]
    public void Food_from_tapped_trays_finds_free_places_on_the_bread()
    {
        play.GoToTrays("Sandwich");
        var pieces = play.LayOnDishware(
            ["Tomato", "Cucumber", "Mushroom", "Cheese", "Broccoli"],
            piecesOfEach: 1
        );
        play.Picture("tapped");
        Assert.All(pieces, piece => Assert.False(Hangs(piece), piece.Name));
    }

    [Theory]
    [InlineData("Pizza", .045f)]
    [InlineData("Pasta", .03f)]
    [InlineData("Wok", .03f)]
    [InlineData("Salad", .12f)]
    public void What_lies_on_top_of_a_high_heap_is_served_with_it(string recipe, float height)
    {
        play.GoToTrays(recipe);
        var foot = play.Dishware().Transform.Position;
        var target = play.Child.PlaceOf(foot + Vector3.UnitY * height);
        var heap = new List<SceneObject>();
        foreach (var food in (string[])["Pumpkin", "Beef", "Lettuce"])
        {
            heap.AddRange(play.FillTray(heap.Count + 1, food));
            play.CarryFromTray(heap.Count, target);
            target = play.Child.PlaceOf(MiddleOf(heap[^1]));
        }
        play.Child.Wait(1);
        play.Picture($"{recipe}-high");
        Assert.True(MiddleOf(heap[^1]).Y > foot.Y + .25f);
        play.Press("NextButton");
        play.Child.Wait(2);
        play.Picture($"{recipe}-high-next");
        Assert.All(heap, food => Assert.True(food.LiesUnder(play.Dishware().SceneObject)));
    }

    [Theory]
    [InlineData("Sandwich", "Cucumber", "Onion")]
    [InlineData("Wok", "Eggplant", "Kiwi")]
    [InlineData("Pizza", "Potato", "Carrot")]
    public void A_slice_that_is_let_go_on_the_edge_of_other_food_leans_on_it(
        string recipe,
        string food,
        string slice
    )
    {
        play.GoToTrays(recipe);
        var large = play.FillTray(1, food)[0];
        play.CarryFromTray(1, play.Child.PlaceOf(play.Dishware().Transform.Position));
        var hanging = new List<string>();
        foreach (var y in (float[])[-40, -20, 0, 20, 40])
        foreach (var x in (float[])[-60, -20, 20, 60])
        {
            play.FillTrayWithSlices(5, slice, 1);
            play.CarryFromTray(5, play.Child.PlaceOf(MiddleOf(large)) + new Vector2(x, y));
            play.Picture($"{recipe}-edge-{x},{y}");
            if (Hangs(play.OutOfTray(5)[0]))
                hanging.Add($"{x},{y}");
            play.Undo();
        }
        Assert.InRange(hanging.Count, 0, 2);
    }

    /// <summary>Of all the pieces, on the screen.</summary>
    private Vector2 SeenMiddle(SceneObject[] pieces) =>
        pieces.Aggregate(
            Vector2.Zero,
            (sum, piece) => sum + play.Child.PlaceOf(MiddleOf(piece)) / pieces.Length
        );

    /// <summary>Metres that it could fall.</summary>
    private float RoomBelow(SceneObject food) =>
        play.World.Physics.FreeWay(
            food.Get<Collider>()!,
            -Vector3.UnitY,
            maxDistance: 1,
            LayerMaskUtilities.FoodGroundMask
        );

    /// <summary>Whether all that carries it lies on one side of its middle.</summary>
    private bool Hangs(SceneObject food)
    {
        const float Close = .01f,
            Aside = .015f;
        var (box, layer) = (food.Get<Renderer>()!.Bounds, food.Layer);
        List<Vector3> carried = [];
        // Alone on its layer, it is found from below.
        food.Layer = LayerUtilities.IgnorePhysicsLayer;
        for (var x = -1f; x <= 1; x += .1f)
        for (var z = -1f; z <= 1; z += .1f)
        {
            var way = new Vector3(x, -1, z) * box.Extents;
            var under = box.Center + way - Vector3.UnitY * Close;
            if (
                play.World.Physics.Raycast(under, Vector3.UnitY, 1, 1 << food.Layer, out var side)
                && play.World.Physics.Raycast(
                    side.Point,
                    -Vector3.UnitY,
                    Close,
                    LayerMaskUtilities.FoodGroundMask
                )
            )
                carried.Add(way);
        }
        food.Layer = layer;
        return Enumerable
            .Range(0, 12)
            .Select(static hour => Vector3.Transform(Vector3.UnitX, Turn.Euler(0, hour * 30, 0)))
            .Any(direction => carried.TrueForAll(way => Vector3.Dot(way, direction) > Aside));
    }

    /// <summary>Not behind other food. The pieces of a handful may overlap.</summary>
    private bool IsSeen(SceneObject piece)
    {
        var sight = play.World.Pointer.Eye!.ScreenRay(play.Child.PlaceOf(MiddleOf(piece)));
        play.World.Physics.Raycast(sight, 10, LayerMaskUtilities.FoodGroundMask, out var seen);
        return play.OutOfTray(5).Contains(seen.Collider.SceneObject);
    }
}
