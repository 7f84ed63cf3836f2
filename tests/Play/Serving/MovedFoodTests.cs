using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Undo;
using static Saucepan.Play.Serving.ServingSteps;

namespace Saucepan.Play.Serving;

/// <summary>Moving food about that lies on a dish already.</summary>
public sealed class MovedFoodTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("Pizza", .045f)]
    [InlineData("Pasta", .03f)]
    [InlineData("Wok", .03f)]
    [InlineData("Salad", .12f)]
    public void What_lies_on_the_dish_is_moved_to_where_the_finger_lets_it_go(
        string recipe,
        float height
    )
    {
        play.GoToTrays(recipe);
        var middle = play.Child.PlaceOf(
            play.Dishware().Transform.Position + Vector3.UnitY * height
        );
        var nose = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, middle + new Vector2(-70, 40));
        var mouth = play.FillTray(2, "Carrot")[0];
        play.CarryFromTray(2, middle);
        foreach (
            var (piece, x, y) in ((SceneObject, float, float)[])
                [(mouth, 0, -60), (nose, 70, 30), (nose, -10, 40), (mouth, 30, -50), (nose, -80, 0)]
        )
        {
            var place = middle + new Vector2(x, y);
            play.Child.Hold(play.Child.PlaceOf(MiddleOf(piece)));
            play.Child.Carry(place, .4);
            play.Picture($"{recipe}-{x},{y}-held");
            play.Child.LetGo();
            play.Child.Wait(1);
            play.Picture($"{recipe}-{x},{y}");
            Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(piece)), place), 0, 50);
        }
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(nose)), new Vector2(1080, 250));
        play.Child.WaitUntil(
            () => play.Tray(1).SerializedItems.Count == 1,
            "the nose in its tray",
            3
        );
    }

    [Fact]
    public void Moving_one_piece_of_a_heaped_salad_leaves_the_others_where_they_lie()
    {
        play.ComeIn();
        play.Order("Salad");
        play.Choose("RoundLettuce");
        play.Press("NextButton");
        play.WaitAtRest();
        play.PullAllLeaves();
        play.GoOn();
        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.WaitAtRest();
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .12f);
        foreach (var (i, (food, at)) in FaceTests.Face.Index().Reverse())
        {
            play.FillTray(i + 1, food);
            // So wide that the nose doesn't lean on the mouth.
            play.CarryFromTray(i + 1, middle + at * 1.3f);
        }
        play.Press("NextButton");
        play.Child.Wait(2);
        play.Picture("heaped-1");
        var bowl = play.Vessel(AbsorbType.Bowl);
        var mouth = bowl.Items.Single(piece => piece.Name == "Carrot");
        var others = bowl.Items.Where(piece => piece != mouth).ToArray();
        var places = Array.ConvertAll(others, MiddleOf);
        foreach (var way in (Vector2[])[new(-30, 5), new(40, -10), new(-30, 10), new(16, 0)])
        {
            var (place, from) = (play.Child.PlaceOf(mouth), play.Child.PlaceOf(MiddleOf(mouth)));
            play.Child.Drag(place, place + way);
            play.Child.Wait(1);
            play.Picture($"heaped-2-{way.X}");
            var moved = play.Child.PlaceOf(MiddleOf(mouth)) - from;
            Assert.Equal(way.X, moved.X, 5f);
        }
        Assert.All(
            others.Zip(places),
            other => Assert.InRange(Vector3.Distance(MiddleOf(other.First), other.Second), 0, .004f)
        );
    }

    [Fact]
    public void Food_is_pulled_onto_the_rim_of_a_bowl_and_stays_in_it()
    {
        play.GoToTrays("Salad");
        var piece = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, new(640, 360));
        var rim = new Vector2(640, 210);
        play.Child.Hold(play.Child.PlaceOf(MiddleOf(piece)));
        play.Child.Carry(rim);
        play.Child.Wait(.5);
        play.Picture("rim-held");
        play.AssertIsAt(piece, rim);
        var held = MiddleOf(piece);
        play.World.Pointer.Release(0, rim);
        play.Tick();
        // It glides from the finger, without having been in the bowl before.
        Assert.InRange(Vector3.Distance(MiddleOf(piece), held), 0, .001f);
        play.Child.Wait(1);
        play.Picture("rim-laid");
        play.AssertIsAt(piece, rim + new Vector2(0, 45));
    }

    [Fact]
    public void A_pumpkin_at_the_edge_of_a_heap_follows_the_finger_that_takes_it()
    {
        play.GoToTrays("Salad");
        (string Food, Vector2 At)[] heap =
        [
            ("Lettuce", new(693, 469)),
            ("Pumpkin", new(625, 424)),
            ("Beef", new(700, 395)),
            ("Fish", new(690, 414)),
            ("Eggplant", new(669, 370)),
        ];
        foreach (var (i, (food, at)) in heap.Index())
        {
            play.FillTray(i + 1, food);
            play.CarryFromTray(i + 1, at);
        }
        play.Press("NextButton");
        play.Child.Wait(1);
        play.Picture("edge-1");
        var pumpkin = play.Vessel(AbsorbType.Bowl).Items.Single(food => food.Name == "Pumpkin");
        var place = play.Child.PlaceOf(MiddleOf(pumpkin));
        play.Child.Hold(place);
        for (var way = 12; way < 60; way += 3)
        {
            play.World.Pointer.Move(0, place + new Vector2(way, 0));
            play.Tick();
            play.AssertIsAt(pumpkin, place + new Vector2(way, 0));
        }
        play.Picture("edge-2");
    }

    /// <param name="x">Where it is laid, beside the cabbage, on top of it or before it.</param>
    /// <param name="wayX">Pixels a tick.</param>
    [Theory]
    [InlineData("Salad", "Pumpkin", 600, 420, -10, 0, 40)]
    [InlineData("Wok", "Pumpkin", 640, 560, 0, -10, 60)]
    [InlineData("Wok", "Beef", 640, 400, -6, 10, 36)]
    public void Food_is_pulled_off_a_dish_past_a_cabbage_and_stays_under_the_finger(
        string recipe,
        string food,
        float x,
        float y,
        float wayX,
        float wayY,
        int ticks
    )
    {
        play.GoToTrays(recipe);
        play.FillTray(1, "Lettuce");
        play.CarryFromTray(1, new(640, 540));
        var pulled = play.FillTray(2, food)[0];
        play.CarryFromTray(2, new(x, y));
        var place = play.Child.PlaceOf(MiddleOf(pulled));
        play.Child.Hold(place);
        for (var tick = 0; tick < ticks; tick++)
        {
            var before = DistanceTo(pulled);
            place += new Vector2(wayX, wayY);
            play.World.Pointer.Move(0, place);
            play.Tick();
            play.AssertIsAt(pulled, place);
            // Much nearer or farther at once, it would seem to swell or shrink.
            Assert.InRange(DistanceTo(pulled) / before, .7f, 1.4f);
        }
        play.Picture($"{recipe}-{food}-past-cabbage");
        play.World.Pointer.Release(0, place);
        play.Child.WaitUntil(
            () => play.Tray(2).SerializedItems.Count == 1,
            "the food in its tray",
            5
        );

        float DistanceTo(SceneObject thing) =>
            Vector3.Distance(play.World.Pointer.Eye!.Transform.Position, MiddleOf(thing));
    }

    [Fact]
    public void What_is_caught_as_it_glides_and_flicked_off_the_dish_doesnt_glide_on()
    {
        play.GoToTrays("Pasta");
        var piece = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, new(640, 400));
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(piece)), new(560, 330));
        play.Child.Swipe(play.Child.PlaceOf(MiddleOf(piece)), new(1080, 250), 15_000);
        play.Child.WaitUntil(
            () => play.Tray(1).SerializedItems.Count == 1,
            "the piece in its tray",
            3
        );
    }

    /// <summary>Over its edge, the finger holds the topping so high that it is beside the pizza.</summary>
    [Fact]
    public void A_topping_that_is_moved_to_the_front_of_the_pizza_stays_on_it()
    {
        play.GoToTrays("Pizza");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position);
        var piece = play.FillTray(1, "Corn")[0];
        play.CarryFromTray(1, middle);
        var front = middle - new Vector2(0, 100);
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(piece)), front);
        play.Child.Wait(2);
        play.Picture("front");
        Assert.True(piece.ActiveInHierarchy);
        play.AssertIsAt(piece, front);
    }

    [Theory]
    [InlineData("Pizza", .045f)]
    [InlineData("Pasta", .03f)]
    [InlineData("Salad", .12f)]
    [InlineData("Sandwich", .05f)]
    public void A_piece_can_be_pulled_out_from_under_another(string recipe, float height)
    {
        play.GoToTrays(recipe);
        var middle = play.Child.PlaceOf(
            play.Dishware().Transform.Position + Vector3.UnitY * height
        );
        var tomato = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, middle);
        var egg = play.FillTray(2, "Egg")[0];
        play.CarryFromTray(2, middle + new Vector2(0, 30));
        var before = MiddleOf(egg);
        Assert.True(before.Y > MiddleOf(tomato).Y + .03f);
        play.Picture($"{recipe}-pull-1");
        var place = play.Child.PlaceOf(MiddleOf(tomato)) + new Vector2(0, -70);
        // By its foot, which the egg doesn't hide.
        play.Child.Drag(place + new Vector2(0, 35), place + new Vector2(0, -35));
        play.Child.Wait(1);
        play.Picture($"{recipe}-pull-2");
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(tomato)), place), 0, 40);
        Assert.InRange(
            Vector2.Distance(play.Child.PlaceOf(MiddleOf(egg)), play.Child.PlaceOf(before)),
            0,
            25
        );
        Assert.True(MiddleOf(egg).Y < before.Y - .03f);
    }

    [Fact]
    public void An_egg_stays_beside_a_tomato_on_which_it_lay_before()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        var tomato = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, middle);
        var egg = play.FillTray(2, "Egg")[0];
        play.CarryFromTray(2, middle + new Vector2(0, 30));
        // By its foot, which the egg doesn't hide, and off the dish.
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(tomato)) - new Vector2(0, 35), new(1080, 250));
        play.Child.Wait(1.5);
        play.CarryFromTray(1, play.Child.PlaceOf(MiddleOf(egg)) + new Vector2(65, 0));
        var height = MiddleOf(egg).Y;
        var place = play.Child.PlaceOf(MiddleOf(tomato));
        play.Child.Drag(place, place - new Vector2(30, 0));
        play.Child.Wait(1);
        play.Picture("egg-beside-tomato");
        Assert.Equal(height, MiddleOf(egg).Y, .01f);
    }

    [Theory]
    [InlineData("Mushroom", "Tomato")]
    [InlineData("Potato", "Onion")]
    [InlineData("Egg", "Kiwi")]
    public void A_slice_lies_flat_when_what_it_leaned_on_is_taken_away(string below, string above)
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        var whole = play.FillTray(1, below)[0];
        play.CarryFromTray(1, middle);
        var slice = play.FillTrayWithSlices(2, above, 1)[0];
        play.CarryFromTray(2, middle + new Vector2(50, 10));
        play.Picture($"{below}-1-leans");
        Assert.True(Height() > .02f, $"{Height()}");
        var seen = play.Child.PlaceOf(MiddleOf(whole)) - new Vector2(22, 0);
        play.Child.Drag(seen, seen - new Vector2(90, 0));
        play.Child.Wait(1);
        play.Picture($"{below}-2-flat");
        Assert.InRange(Height(), 0, .02f);

        float Height() => slice.Get<Collider>()!.Bounds.Size.Y;
    }

    [Fact]
    public void A_slice_that_is_pulled_a_little_stays_under_what_lies_on_it()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        var steak = play.FillTray(1, "Beef")[0];
        play.CarryFromTray(1, middle);
        var tomato = play.FillTray(2, "Tomato")[0];
        play.CarryFromTray(2, middle + new Vector2(20, 0));
        var (before, from) = (play.Child.PlaceOf(MiddleOf(tomato)), MiddleOf(steak));
        play.Child.Drag(middle + new Vector2(-70, 0), middle + new Vector2(-130, 0));
        play.Child.Wait(1);
        play.Picture("steak");
        var way = play.Child.PlaceOf(MiddleOf(steak)) - play.Child.PlaceOf(from);
        Assert.InRange(Vector2.Distance(way, new(-60, 0)), 0, 20);
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(tomato)), before), 0, 25);
        Assert.True(MiddleOf(tomato).Y > MiddleOf(steak).Y + .03f);
    }

    [Theory]
    [InlineData("Salad", 18)]
    [InlineData("Sandwich", 60)]
    public void Food_that_a_finger_holds_as_it_is_served_comes_along(string recipe, float way)
    {
        play.GoToTrays(recipe);
        var piece = play.LayOnDishware(["Tomato"], piecesOfEach: 1)[0];
        while (play.Position().Stage < Stage.Stage3)
            play.GoOn();
        play.WaitAtRest();
        var place = play.Child.PlaceOf(MiddleOf(piece));
        play.Child.Hold(place);
        play.Child.Carry(place + new Vector2(way, 0));
        play.Child.SecondFinger.Tap("Serving");
        play.Child.Wait(.5);
        play.Child.LetGo();
        play.WaitAt(CameraTargetTag.Feeding);
        play.Picture($"{recipe}-served");
        Assert.InRange(
            Vector3.Distance(MiddleOf(piece), play.Dishware().Transform.Position),
            0,
            .3f
        );
    }

    [Fact]
    public void A_steak_tips_over_when_what_held_its_other_edge_is_undone()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        play.FillTray(1, "Lettuce");
        play.CarryFromTray(1, middle + new Vector2(-80, 40));
        var steak = play.FillTray(2, "Beef")[0];
        play.CarryFromTray(2, middle - new Vector2(0, 60));
        play.FillTray(3, "Fish");
        play.CarryFromTray(3, middle);
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(steak)), middle + new Vector2(-40, 20));
        play.Child.Wait(1);
        play.Picture("steak-1-on-fish");
        play.Undo();
        play.Picture("steak-2-tips");
        Assert.InRange(steak.Get<Collider>()!.Bounds.Size.Y, .06f, 1);
    }

    [Fact]
    public void A_steak_leans_on_a_lettuce_that_is_pulled_half_out_from_under_it()
    {
        play.GoToTrays("Pizza");
        play.FillTray(1, "Lettuce");
        play.CarryFromTray(1, new(633, 323));
        var steak = play.FillTray(2, "Beef")[0];
        play.CarryFromTray(2, new(690, 333));
        play.Child.Drag(new Vector2(525, 199), new(419, 286));
        play.Child.Wait(1);
        play.Picture("steak-leans");
        Assert.InRange(steak.Get<Collider>()!.Bounds.Size.Y, .06f, 1);
    }

    [Fact]
    public void Food_that_is_brought_back_lies_on_the_dish_and_not_in_other_food()
    {
        play.GoToTrays("Sandwich");
        play.FillTray(1, "Beef");
        play.CarryFromTray(1, new(636, 384));
        var lettuce = play.FillTray(2, "Lettuce")[0].Get<Collider>()!;
        play.CarryFromTray(2, new(640, 560));
        var eggplant = play.FillTray(3, "Eggplant")[0].Get<Collider>()!;
        play.CarryFromTray(3, new(620, 420));
        play.Press("NextButton");
        // Off the table. The trays are closed, so it can't go home.
        play.Child.Drag(play.Child.PlaceOf(eggplant.Bounds.Center), new(240, 120));
        play.Child.Wait(3);
        play.Picture("brought-back");
        Assert.True(OpeningComponent.IsLaidOut(eggplant.SceneObject));
        // Raised a little, it doesn't even touch the lettuce.
        eggplant.Transform.Position += Vector3.UnitY * .01f;
        Assert.False(play.World.Physics.Overlap(eggplant, lettuce));
    }

    [Fact]
    public void Food_that_is_brought_back_moves_no_other()
    {
        play.GoToTrays("Pasta");
        var pumpkin = play.FillTray(1, "Pumpkin")[0];
        play.CarryFromTray(1, new(640, 330));
        var lettuce = play.FillTray(2, "Lettuce")[0];
        play.CarryFromTray(2, new(780, 500));
        play.Press("NextButton");
        var place = MiddleOf(pumpkin);
        play.Child.Drag(new Vector2(770, 470), new(1200, 300));
        play.Child.Wait(3);
        play.Picture("beside-pumpkin");
        Assert.InRange(Vector3.Distance(MiddleOf(lettuce), place), 0, .3f);
        Assert.InRange(Vector3.Distance(MiddleOf(pumpkin), place), 0, .01f);
    }

    [Fact]
    public void Food_that_is_brought_back_lies_before_the_others()
    {
        play.GoToTrays("Wok");
        var lettuce = play.FillTray(1, "Lettuce")[0];
        play.CarryFromTray(1, new(644, 456));
        var pumpkin = play.FillTray(2, "Pumpkin")[0];
        play.CarryFromTray(2, new(614, 366));
        play.Press("NextButton");
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(pumpkin)), new(664, 40));
        play.Child.Wait(3);
        play.Picture("before-lettuce");
        Assert.True(OpeningComponent.IsLaidOut(pumpkin));
        var eye = play.World.Pointer.Eye!.Transform.Position;
        Assert.True(
            Vector3.Distance(MiddleOf(pumpkin), eye) < Vector3.Distance(MiddleOf(lettuce), eye)
        );
    }

    [Fact]
    public void Food_that_is_brought_back_between_pieces_of_pasta_is_laid_there()
    {
        play.GoToTrays("Pasta");
        var lettuce = play.FillTray(1, "Lettuce")[0];
        play.CarryFromTray(1, new(640, 400));
        play.Press("NextButton");
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(lettuce)), new(240, 120));
        play.Child.Wait(4);
        // Dropped, it would roll away, and off the plate if other food is in its way.
        Assert.True(lettuce.Get<Body>()!.IsKinematic);
        Assert.True(OpeningComponent.IsLaidOut(lettuce));
    }

    [Fact]
    public void Food_that_is_brought_back_to_a_high_heap_stays_there()
    {
        play.GoToTrays("Wok");
        play.FillTray(1, "Lettuce");
        play.CarryFromTray(1, new(640, 430));
        var steak = play.FillTray(2, "Beef")[0];
        play.CarryFromTray(2, new(640, 250));
        play.Press("NextButton");
        var times = 0;
        play.Resolve<IEventSystem>().OnEvent<ObjectRetrievalStarted>().Subscribe(_ => times++);
        play.Child.Drag(play.Child.PlaceOf(MiddleOf(steak)), new(240, 120));
        play.Child.Wait(5);
        play.Picture("high-heap");
        Assert.Equal(1, times);
    }

    [Fact]
    public void Food_that_was_flung_out_of_the_kitchen_comes_back()
    {
        play.GoToTrays("Pasta");
        var egg = play.FillTray(1, "Egg")[0];
        play.CarryFromTray(1, new(640, 400));
        FlingOut();
        Assert.NotNull(play.Tray(1).ItemTemplate.Value);

        play.CarryFromTray(1, new(640, 400));
        egg = play.OutOfTray(1)[0];
        play.Press("NextButton");
        FlingOut();
        Assert.True(OpeningComponent.IsLaidOut(egg));

        void FlingOut()
        {
            var body = egg.Get<Body>()!;
            body.IsKinematic = false;
            body.Place(-3 * Vector3.UnitY);
            play.Child.Wait(2);
        }
    }

    [Fact]
    public void What_lies_on_a_steak_high_on_a_heap_doesnt_jump_as_that_is_pulled_out()
    {
        play.GoToTrays("Sandwich");
        play.FillTray(3, "Eggplant");
        play.CarryFromTray(3, new(516, 472));
        play.FillTray(4, "Tomato");
        play.CarryFromTray(4, new(596, 528));
        var steak = play.FillTray(1, "Beef")[0];
        play.CarryFromTray(1, new(600, 540));
        var wedge = play.FillTray(2, "Lettuce", 3)[0];
        play.CarryFromTray(2, new(512, 550));
        play.Picture("heap-1");
        var (place, before) = (play.Child.PlaceOf(steak), play.Child.PlaceOf(MiddleOf(wedge)));
        play.Child.Hold(place);
        for (var tick = 1; tick < 12; tick++)
        {
            play.World.Pointer.Move(0, place - new Vector2(0, 8 * tick));
            play.Tick();
            var way = Vector2.Distance(play.Child.PlaceOf(MiddleOf(wedge)), before);
            Assert.InRange(way, 0, 20);
        }
        play.Picture("heap-2");
    }

    [Theory]
    [InlineData("Pizza")]
    [InlineData("Salad")]
    public void Food_that_is_moved_about_on_a_dish_doesnt_tremble_in_size(string recipe)
    {
        play.GoToTrays(recipe);
        var food = play.FillTray(1, "Tomato")[0];
        play.CarryFromTray(1, new(640, 420));
        var place = play.Child.PlaceOf(MiddleOf(food));
        play.Child.Hold(place);
        play.Child.Carry(place + new Vector2(20, 0), .1);
        List<float> distances = [];
        play.Ticked += () =>
            distances.Add(
                Vector3.Distance(MiddleOf(food), play.World.Pointer.Eye!.Transform.Position)
            );
        play.Child.CarryRound(place, 2);
        Assert.All(
            distances.Zip(distances.Skip(1)),
            step => Assert.InRange(step.Second / step.First, .96f, 1.04f)
        );
    }

    [Fact]
    public void Food_high_on_a_heap_is_pushed_no_farther_than_the_finger_goes()
    {
        play.GoToTrays("Sandwich");
        var cabbage = play.FillTray(1, "Lettuce")[0];
        play.CarryFromTray(1, play.Child.PlaceOf(play.Dishware().Transform.Position));
        var steak = play.FillTray(2, "Beef")[0];
        play.CarryFromTray(2, play.Child.PlaceOf(MiddleOf(cabbage) + .08f * Vector3.UnitY));
        var place = play.Child.PlaceOf(MiddleOf(steak));
        play.Child.Drag(place, place + new Vector2(20, 0));
        play.Child.Wait(1);
        Assert.InRange(
            Vector2.Distance(play.Child.PlaceOf(MiddleOf(steak)), place + new Vector2(20, 0)),
            0,
            4
        );
    }

    [Fact]
    public void Two_pieces_that_are_let_go_at_once_both_come_to_lie()
    {
        play.GoToTrays("Pasta");
        SceneObject[] food = [play.FillTray(1, "Tomato")[0], play.FillTray(2, "Egg")[0]];
        play.CarryFromTray(1, new(560, 400));
        play.CarryFromTray(2, new(720, 400));
        play.Child.Hold(play.Child.PlaceOf(MiddleOf(food[0])));
        play.Child.SecondFinger.Hold(play.Child.PlaceOf(MiddleOf(food[1])));
        play.Child.CarryBoth(new(580, 450), new(700, 450), .5);
        play.World.Pointer.Release(0, new(580, 450));
        play.World.Pointer.Release(1, new(700, 450));
        play.Child.Wait(2);
        Assert.All(
            food,
            piece =>
                Assert.InRange(
                    play.World.Physics.FreeWay(
                        piece.Get<Collider>()!,
                        -Vector3.UnitY,
                        1,
                        LayerMaskUtilities.FoodGroundMask
                    ),
                    0,
                    .01f
                )
        );
    }

    [Fact]
    public void A_steak_that_is_pulled_over_a_carrot_lies_on_it()
    {
        play.GoToTrays("Sandwich");
        var middle = play.Child.PlaceOf(play.Dishware().Transform.Position + Vector3.UnitY * .05f);
        var steak = play.FillTray(1, "Beef")[0];
        play.CarryFromTray(1, middle);
        var carrot = play.FillTray(2, "Carrot")[0];
        play.CarryFromTray(2, middle + new Vector2(0, -70));
        play.Child.Drag(middle, middle + new Vector2(10, -80));
        play.Child.Wait(1);
        play.Picture("steak-over-carrot");
        Assert.True(MiddleOf(steak).Y > MiddleOf(carrot).Y + .02f);
    }

    [Fact]
    [Figure("pulling-tick", "pulling a leaf", Measure.LongestTick, atMost: 16)]
    public void A_leaf_is_pulled_out_from_under_a_heap_of_food()
    {
        play.GoToTrays("Salad");
        play.LayOnDishware(["Tomato", "Carrot", "Cucumber", "Potato"], 15);
        play.Picture("leaf-1-heap");
        var (from, to) = (new Vector2(690, 270), new Vector2(550, 280));
        var bowl = play.Vessel(AbsorbType.Bowl);
        var leaf = bowl
            .Items.Where(static piece => piece.Name == "LeafPiece")
            .MinBy(piece => Vector2.Distance(play.Child.PlaceOf(MiddleOf(piece)), from))!;
        var others = bowl.Items.Where(piece => piece != leaf).ToArray();
        var places = Array.ConvertAll(others, MiddleOf);
        play.Child.Hold(from);
        play.Stretch(
            "pulling a leaf",
            () =>
            {
                play.Child.Carry(to, .4);
                play.Child.LetGo();
                play.Child.Wait(1);
            }
        );
        play.Picture("leaf-2-laid");
        play.AssertIsAt(leaf, to);
        Assert.All(
            others.Zip(places),
            other => Assert.InRange(Vector3.Distance(MiddleOf(other.First), other.Second), 0, .1f)
        );
    }
}
