/*
 * Plays the visit to the fridge: food is tapped or dragged into trays, and the shelves are swiped
 * round a ring without an end. Most checks compare places on the screen in pixels, as the child
 * sees them, and read the trays for what was taken. AtOverview brings a play to the point where
 * the fridge can be visited; InTheMiddle and Glide measure how the shelves move from tick to tick.
 */
using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Kitchen;

/// <summary>A salad is ordered, and the child goes to the fridge.</summary>
public sealed class FridgeTests
{
    private static readonly string[] Meat = ["Sausage", "Beef", "Fish", "Dumpling"];

    [Fact]
    [Figure("fridge-triangles", "look", Measure.Triangles, atMost: 200_000)]
    [Figure("fridge-draw-calls", "look", Measure.DrawCalls, atMost: 150)]
    public void Food_is_tapped_or_dragged_into_a_tray_and_what_is_dropped_beside_them_goes_back()
    {
        using var play = AtOverview();
        List<string> heard = [];
        // Connected before the first tap, so the list of sounds covers the visit from opening the
        // door to closing it.
        play.World.Sounds.Posted += (name, action, _) => heard.Add($"{name} {action}");
        var fridge = play.Child.PlaceOf("Fridge/TouchArea");
        play.Child.Tap(fridge);
        // The second tap comes while the camera is about to fly. It must not reach the food behind
        // the door.
        play.Child.Tap(fridge);
        play.Child.Wait(.5);
        play.Picture("flight");
        play.WaitAt(Fridge);
        play.Picture("arrived");
        play.Stretch("look", () => play.Child.Wait(1.2));
        play.Picture("open");
        Assert.True(FoodIn(play, 1) == null, "A double click on the fridge takes food out");

        play.Child.Tap("TomatoSlot");
        Assert.Equal("Tomato", FoodIn(play, 1));
        play.Child.Wait(1);
        // A tap uses the first empty tray, so a second tomato goes into tray 2 although tray 1
        // already holds one.
        play.Child.Tap("TomatoSlot");
        Assert.Equal("Tomato", FoodIn(play, 2));

        // From the top shelf down to the last tray: slanted, but no swipe.
        var apple = play.Child.PlaceOf("AppleSlot");
        play.Child.Drag(apple, play.Child.PlaceOf("Tray5"));
        // A drag goes to the tray it ends on, even though trays 3 and 4 are still empty.
        Assert.Equal("Apple", FoodIn(play, 5));

        var banana = play.PlaceOfFood("Banana")!.Value;
        play.Child.Hold(banana);
        play.Child.Carry(banana - new Vector2(190, 150));
        play.Picture("carried");
        var carried = play.Find("CarriedBanana").Transform.Position;
        // The banana's place in the world is turned back into a place on the screen, and must be
        // within 30 pixels of the finger.
        Assert.InRange(
            Vector2.Distance(play.Child.PlaceOf(carried), banana - new Vector2(190, 150)),
            0,
            30
        );
        play.Child.LetGo();
        play.Child.Wait(1);
        Assert.Null(play.Child.TryFind("CarriedBanana"));
        Assert.Null(FoodIn(play, 3));
        // The shelf must not have moved under the drag either, so the banana is back within a
        // pixel.
        Assert.Equal(0, Vector2.Distance(banana, play.PlaceOfFood("Banana")!.Value), 1);
        // Taking or returning a food may change the size of its look for a moment; all three must
        // be at full size again.
        Assert.All(
            ["Tomato", "Apple", "Banana"],
            food => Assert.Equal(Vector3.One, play.Find($"{food}Slot/Look").Transform.LocalScale)
        );

        play.MoveShelves(-600);
        play.Picture("swiped-down");
        play.MoveShelves(-560);
        play.Picture("swiped-further");
        play.Child.Tap("BackToOverview");
        play.Child.Wait(.1);
        play.Picture("leaving");
        play.WaitAt(Overview);
        // At the overview the food behind the closed door is no longer drawn.
        Assert.False(play.Find("TomatoSlot/Look/Mesh").Get<Renderer>()!.Enabled);
        // Distinct keeps the first of each sound, so this is the order in which they were first
        // heard, however often food was placed.
        Assert.Equal(
            [
                "fridge/door/open Play",
                "fridge/hum FadeIn",
                "fridge/ingredients/place Play",
                "fridge/ingredients/pick Play",
                "fridge/hum FadeOut",
                "fridge/door/close Play",
            ],
            heard.Where(sound => sound.StartsWith("fridge", StringComparison.Ordinal)).Distinct()
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ring_has_no_gap_either_way_and_gives_every_food_of_the_set(bool isVegetarian)
    {
        // The setting goes in through prepare, which is handed over when the playthrough is made,
        // before the child comes in.
        using var play = AtOverview(world =>
            world.Settings.Set("veggiemode", isVegetarian ? 1 : 0)
        );
        play.GoTo(Fridge);
        var foods = FridgeStock.Foods.Except(isVegetarian ? Meat : []).ToArray();
        // Compares the foods that have a place with the expected set, so one too many fails just
        // as one missing does.
        Assert.Equal(foods, FridgeStock.Foods.Where(food => play.PlaceOfFood(food) != null));

        // 18 moves of 215 pixels make 3870 each way.
        foreach (var pixels in new[] { -215, 215 })
            for (var i = 0; i < 18; i++)
            {
                play.MoveShelves(pixels);
                // Probes eleven heights from 5 to 795, spread over the height of the window.
                for (var y = 5; y < 800; y += 79)
                    Assert.Contains(SlotAt(play, y), foods);
            }

        foreach (var food in foods)
        {
            play.Fetch(food, tray: 3);
            play.Child.Wait(.8);
            var box = play.Find($"{food}Slot/Look/Mesh").Get<Renderer>()!;
            // Puts every corner point of the food's mesh on the screen. The larger side of the box
            // around them must be at least 90 pixels, so a small finger can hit it.
            var points = box.Shape!.Vertices.Select(point => new Vector3(
                play.Child.PlaceOf(box.Transform.TransformPoint(point)),
                0
            ));
            var size = Bounds.Around([.. points]).Size;
            Assert.True(MathF.Max(size.X, size.Y) >= 90, $"{food} is only {size} large");
        }
    }

    [Fact]
    [Figure("fridge-swipe", "fling", Measure.MedianTick, atMost: 0.5)]
    [Figure("fridge-swipe-bytes", "fling", Measure.Bytes, atMost: 0)]
    public void Shelves_stay_under_the_finger_and_glide_evenly_until_a_press_stops_them()
    {
        using var play = AtOverview();
        play.GoTo(Fridge);
        play.Child.Wait(2);
        var start = play.PlaceOfFood("Mushroom")!.Value;
        play.Child.Hold(start);
        play.Child.Carry(start + new Vector2(20, 500), .3);
        play.Picture("mid-swipe");
        // The finger also drifted 20 pixels sideways, which must not turn the swipe into a drag.
        // Six pixels of lag are allowed.
        Assert.Equal(start.Y + 500, play.PlaceOfFood("Mushroom")!.Value.Y, 6f);
        play.Child.LetGo();

        var steps = Enumerable.Range(0, 8).Select(_ => Glide(play)).ToArray();
        // Equal to its own sorted copy: the shelves slow down or keep their pace, but do not speed
        // up or jerk.
        Assert.Equal(steps.OrderDescending(), steps);
        // After eight ticks the shelves must still be moving well, or the next stretch would
        // measure shelves at rest.
        Assert.InRange(steps[^1], 10, 60);
        Assert.Equal(0, play.Stretch("fling", () => play.Child.Wait(.7)).Bytes);

        play.Child.Hold(start);
        // The press alone stops the shelves, within the same tick. It must not count as a tap on
        // the food below it either.
        Assert.Equal(0, Glide(play));
        Assert.Null(FoodIn(play, 1));
        play.Child.LetGo();
        play.Child.Wait(.5);

        // A slow finger trembles, and is moving sideways when it has gone far enough to drag.
        var food = InTheMiddle(play);
        start = play.PlaceOfFood(food)!.Value;
        play.Child.Hold(start);
        // Each step moves down by 2.6 pixels and then 2 sideways, with the side changing: x goes
        // 0, 2, then 2, 0. So the finger's latest movement can be purely sideways although the
        // whole path, 20 x 2.6 = 52 pixels, leads down.
        for (var step = 1; step <= 20; step++)
        {
            play.Child.Carry(start + new Vector2(step % 2 == 0 ? 2 : 0, 2.6f * step), .05);
            play.Child.Carry(start + new Vector2(step % 2 == 0 ? 0 : 2, 2.6f * step), .05);
        }
        Assert.Equal(start.Y + 52, play.PlaceOfFood(food)!.Value.Y, 6f);
    }

    /// <summary>
    /// A fling should come from the speed at the moment of letting go, not from the swipe before
    /// it. A tenth of a second of rest is enough to forget that speed, and a tremble of one pixel
    /// must not bring it back.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finger_that_rests_before_it_lets_go_flings_nothing(bool trembles)
    {
        using var play = AtOverview();
        play.GoTo(Fridge);
        var start = play.PlaceOfFood("Mushroom")!.Value;
        play.Child.Hold(start);
        play.Child.Carry(start + new Vector2(0, 400), .5);
        play.Child.Wait(.1);
        if (trembles)
            play.Child.Carry(start + new Vector2(0, 401), .05);
        play.Child.LetGo();
        Assert.Equal(0, Glide(play), 1f);
    }

    /// <summary>
    /// Leaves with the Escape key while the finger still holds the carrot. The carried one must
    /// vanish on arrival at the overview, before the finger lets go, and the slot must give a
    /// carrot again.
    /// </summary>
    [Fact]
    public void A_food_that_is_held_while_the_camera_leaves_can_be_taken_at_the_next_visit()
    {
        using var play = AtOverview();
        // With empty trays there is no way out.
        play.FillTray(2, "Tomato");
        play.GoTo(Fridge);
        var carrot = play.Child.PlaceOf("CarrotSlot");
        play.Child.Hold(carrot);
        play.Child.Carry(carrot - new Vector2(100, 0));
        play.Child.Press(Engine.Pointing.Key.Escape);
        play.WaitAt(Overview);
        Assert.Null(play.Child.TryFind("CarriedCarrot"));
        play.Child.LetGo();

        play.Fetch("Carrot");
    }

    [Fact]
    public void The_waiting_pad_does_not_peep_into_the_narrowest_window()
    {
        using var play = AtOverview();
        play.Resize(WindowSize.Narrow);
        play.Tick(2);
        var pad = play.Find("MokuPad/Body").Get<RectTransform>()!;
        // Takes the pad's top edge, so the whole pad lies below height 0 and out of sight.
        Assert.True(pad.Transform.TransformPoint(new(0, pad.Rect.Top, 0)).Y < 0);
    }

    [Fact]
    public void The_pad_shows_the_guest_who_ordered_also_if_it_is_the_second_of_two()
    {
        using var play = new Playthrough();
        play.ComeIn();
        // One group may be a single guest, so groups are served and let in until two sit there.
        while (play.Guests().Count < 2)
        {
            play.ServeGroup();
            play.LetGuestsIn();
        }
        // Set by each order's event to the guest who placed it, so each turn below compares with
        // its own customer.
        SceneObject? customer = null;
        using var orders = play.Resolve<IEventSystem>()
            .OnEvent<RecipeOrderedEvent>()
            .Subscribe(order =>
                customer = order.Dish.SceneObject.Get<DishComponent>()!.Customer.OwnObject()
            );

        foreach (var turn in new[] { "first", "second" })
        {
            play.OrderAndSkipTo("Salad", Step.Step2);
            play.Fetch("Broccoli");
            play.Child.Wait(.6);
            play.Picture($"pad-{turn}");
            var lens = play.Find("PadCamera").Get<Camera>()!;
            Assert.True(lens.Enabled);
            var anchor = customer!.Get<CustomerComponent>()!.PortraitCameraAnchor!;
            // The pad's camera must stand at the portrait anchor of this very guest; with the
            // other one's it would be too far off.
            Assert.Equal(0, Vector3.Distance(anchor.Position, lens.Transform.Position), .01);
            play.GoTo(Overview);
            // Away from the fridge the portrait is not drawn, whether the camera itself or an
            // object above it is switched off.
            Assert.False(lens.IsActiveAndEnabled);
            play.FindTheTable();
        }
    }

    /// <summary>
    /// Stands in the second step of a salad order with the fridge not yet visited. The caller owns
    /// the play and has to dispose of it.
    /// </summary>
    internal static Playthrough AtOverview(Action<World>? prepare = null)
    {
        var play = new Playthrough(prepare: prepare);
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
        return play;
    }

    /// <summary>
    /// Null means that the tray is empty.
    /// </summary>
    private static string? FoodIn(Playthrough play, int tray) =>
        play.Tray(tray).ItemTemplate.Value?.Name;

    /// <summary>A little higher if the finger meets the hairline between two cells.</summary>
    /// <summary>In the first column: the last shelf need not be full.</summary>
    private static string SlotAt(Playthrough play, float y) =>
        new[] { y, y + 4 }
            .Select(height =>
                play.World.Pointer.Look(
                    new(play.PlaceOfFood(FridgeStock.Foods[0])!.Value.X, height)
                )
            )
            .FirstOrDefault(hit => hit.Object?.Name == "Cell")
            .Object?.Parent!.Name.Replace("Slot", "")
        ?? $"a gap at {y}";

    /// <summary>
    /// Picks a food well away from the edges, so it can be followed for a while without leaving the
    /// window. First throws if no shelf is at this height.
    /// </summary>
    private static string InTheMiddle(Playthrough play) =>
        FridgeStock.Foods.First(food => play.PlaceOfFood(food)!.Value.Y is > 250 and < 550);

    /// <summary>Pixels that the shelves move upwards in one tick.</summary>
    private static float Glide(Playthrough play)
    {
        // Chosen anew at each call, because the food of the last call may have glided out of the
        // middle.
        var food = InTheMiddle(play);
        var before = play.PlaceOfFood(food)!.Value.Y;
        play.Tick();
        return play.PlaceOfFood(food)!.Value.Y - before;
    }
}
