/*
 * Plays pizzas from the dough to the last bite and checks what the player would see: times,
 * shapes, the places of toppings, and slices that come apart cleanly. The long first test does
 * each stage by hand and takes pictures; the others mostly use BakeWithToppings or LayToppings to
 * get quickly to the stage they are about. Cuts are given as angles through the middle, and
 * ServeAndFeed takes the same angles again to prove that each one really divided the pizza. It
 * also ends the dish, so a new order can follow it.
 */
using Orrin;
using R3;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

/// <summary>
/// Unlike tests with a common start, each one here opens the restaurant or comes in by itself
/// before it orders.
/// </summary>
public sealed class PizzaTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Game time, so the ranges checked against it don't depend on how fast the machine runs the
    /// test.
    /// </summary>
    private double Now => play.World.Clock.Seconds;

    /// <summary>
    /// The second text of each figure is the name of a Stretch in the body; rename both together.
    /// The test makes two pizzas, one in four slices with pictures on the way, one in eight for the
    /// measurements.
    /// </summary>
    [Fact]
    [Figure("pizza-cut", "cut", Measure.GameSeconds, atMost: 3)]
    [Figure("pizza-tick", "oven to last cut", Measure.LongestTick, atMost: 16)]
    [Figure("pizza-triangles", "eight slices", Measure.Triangles, atMost: 250_000)]
    public void A_pizza_is_kneaded_covered_baked_and_cut_and_every_slice_is_eaten()
    {
        play.OpenRestaurant(stars: 3);
        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        KneadInPictures();
        PourTwoSauces();
        play.Press("NextButton");
        PictureWithHint("Step1Stage3", "3-cheeses");
        Assert.False(play.CanTouch("NextButton"));
        play.DropCheese("YellowCheese");
        Assert.Equal(14, play.World.Scenes.All<PizzaCheeseComponent>().Count());
        play.Picture("3-cheese");
        LayTwelveToppings();
        play.Picture("4-toppings");

        play.Press("NextButton");
        Assert.False(play.CanTouch("NextButton"));
        PictureWithHint("Step3Stage2", "5-oven-waiting");
        play.StartOven();
        // Waits .6 seconds and then three times 3, about 9.6 in all, with pictures named 0, 3, 6
        // and 9. Next has to be ready by then, as nothing else waits for it.
        for (var seconds = 0; seconds < 12; seconds += 3)
        {
            play.Child.Wait(seconds == 0 ? .6 : 3);
            play.Picture($"5-oven-{seconds}");
        }
        play.Press("NextButton");
        play.Child.Wait(1.5);
        var toppings = play.Vessel(AbsorbType.PizzaStone)
            .SceneObject.Parent!.GetAllInChildren<HeatableComponent>();
        Assert.Equal(12, toppings.Count);
        // No heat was chosen, so this is the range for the oven as it starts: cooked, but far from
        // done through.
        Assert.All(toppings, topping => Assert.InRange(topping.CookedPercent.Value, .1f, .55f));
        play.Season("Basil", play.OnDish(16.5f));
        // On the risen crust, not in it.
        Assert.InRange(
            play.Find("LooseBasil").Transform.Position.Y - play.Dishware().Transform.Position.Y,
            .036f,
            .05f
        );
        play.Season("Pepper", play.OnDish(-6, 4));
        play.Picture("6-baked");

        play.Press("NextButton");
        PictureWithHint("Step3Stage4", "7-whole");
        // The stroke and the wait are kept apart, where Cut would join them, so that a picture can
        // catch the wheel rolling. The stretch begins after the release and includes the .6
        // seconds.
        play.DrawCutter(10);
        play.Stretch(
            "cut",
            () =>
            {
                play.Child.Wait(.6);
                play.Picture("7-rolling");
                play.WaitForCut();
            }
        );
        play.Child.Wait(1.2);
        // Two halves aren't enough to serve. The cut at 100 degrees crosses the one at 10 squarely
        // and makes four.
        Assert.False(play.CanTouch("Serving"));
        play.Cut(100);
        play.Child.Wait(.3);
        play.Picture("7-four");
        ServeAndFeed(4, [10, 100]);

        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Knead();
        // It spreads few drops at once, and Next must still come while the sauce runs.
        var tier = play.Resolve<QualitySettingsSystem>().Performance.Value;
        // Only the pouring runs on the low tier; the former one is put back before anything is
        // measured.
        play.SetTier(DevicePerformance.Low);
        play.PourUntilEnough("PestoJar");
        play.SetTier(tier);
        play.Press("NextButton");
        play.DropCheese("WhiteCheese");
        LayTwelveToppings();
        play.Stretch(
            "oven to last cut",
            () =>
            {
                play.GoOn();
                play.GoOn();
                play.Press("NextButton");
                // Each line through the middle adds two slices: 2, 4, 6, 8.
                foreach (var degrees in (float[])[0, 90, 45, 135])
                    play.Cut(degrees);
            }
        );
        play.Stretch("eight slices", () => play.Child.Wait(1));
        play.Picture("9-eight");
        // They are as small as they get.
        play.Cut(20);
        // The stroke at 20 degrees is left out of the list, since it must have divided nothing and
        // the count stays at 8.
        ServeAndFeed(8, [0, 45, 90, 135]);
    }

    /// <summary>Its many toppings take a while to find their slices.</summary>
    [Fact]
    public void However_quickly_cuts_follow_on_each_other_no_sauce_gets_lost()
    {
        // Four foods with six slices each give 24 toppings, so a cut is still busy with them when
        // the next stroke comes.
        play.OpenRestaurant(stars: 3);
        play.OrderAndBegin("Pizza");
        LayToppings(6, "Pineapple", "Sausage", "Fish", "Orange");
        play.GoOn();
        play.GoOn();
        play.Child.Wait(1.5);
        play.Squiggle("Ketchup");
        play.Press("NextButton");
        // Not through the middle: then one half is done before the other.
        play.Child.Drag(new(340, 410), new(940, 410), .2);
        play.WaitForCut();
        // Counted after the first cut, as the baseline: the quick cuts that follow may move dots
        // to other slices but not lose any.
        var dots = play.Dots("Ketchup").Length;
        play.DrawCutter(0);
        // Nothing waits between these strokes. They all follow one line, so repeating it adds no
        // slices.
        for (var i = 0; i < 20; i++)
            play.DrawCutter(135);
        play.WaitForCut();
        play.Child.Wait(1);
        play.Picture("quick-cuts");
        // Two strokes from left to right make three strips, and the slanting one divides them into
        // six at most.
        Assert.InRange(play.Slices().Length, 5, 6);
        Assert.Equal(dots, play.Dots("Ketchup").Length);
    }

    /// <summary>While the wheel rolls, while toppings come back onto their slices, and while the wheel is put away.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.3)]
    [InlineData(.9)]
    [InlineData(1.5)]
    [InlineData(2.2)]
    [InlineData(3)]
    public void No_stroke_is_lost_if_the_next_follows_after(double seconds)
    {
        // Twelve toppings, then three strokes through the middle for six slices. A stroke that got
        // lost would leave four, and ServeAndFeed would find parts on both sides of its line.
        BakeWithToppings(4, "Sausage", "Mushroom", "Tomato");
        foreach (var degrees in (float[])[10, 70, 130])
        {
            play.DrawCutter(degrees);
            play.Child.Wait(seconds);
            play.Picture($"stroke-{degrees}-{seconds}");
        }
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 15);
        play.Picture($"cut-{seconds}");
        ServeAndFeed(6, [10, 70, 130]);
    }

    /// <summary>All touches between two pictures come at once, and several ticks follow.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void No_stroke_is_lost_in_a_slow_window(int picturesPerStroke)
    {
        // With one picture per stroke, press, move and release all arrive before the first of five
        // ticks; with five, the stroke is spread over 25 ticks. Four lines give eight slices
        // either way.
        BakeWithToppings(4, "Sausage", "Mushroom", "Tomato");
        float[] cuts = [10, 55, 100, 145];
        foreach (var degrees in cuts)
            play.DrawCutterInSlowWindow(degrees, picturesPerStroke);
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 15);
        play.Picture($"slow-window-{picturesPerStroke}");
        ServeAndFeed(8, cuts);
    }

    /// <summary>
    /// Each text picks the moment at which one cut breaks. The toppings must still belong to a
    /// slice afterwards, and a further cut must still lead to serving.
    /// </summary>
    [Theory]
    [InlineData("as the wheel sets off")]
    [InlineData("at the first topping")]
    [InlineData("in the toppings' meshes")]
    [InlineData("with the new slices")]
    public void A_cut_that_fails_keeps_the_pizza_neither_from_the_next_nor_from_the_table(
        string when
    )
    {
        BakeWithToppings(4, "Sausage", "Mushroom", "Tomato");
        // Now two halves are cut at a time, and one has to wait for the other.
        play.Cut(100);
        // An index far beyond the vertices makes the cutting of the mesh itself fail. This case
        // needs no event, so the switch below gives null for it, which using accepts.
        if (when == "in the toppings' meshes")
            foreach (var slice in play.Slices())
            foreach (var topping in slice.GetAllInChildren<FoodTypeComponent>())
                topping.SceneObject.ShapeOrNull()!.Triangles[0] = int.MaxValue;
        using var failing = when switch
        {
            "as the wheel sets off" => FailOnce<SliceProgressEvent>(),
            "at the first topping" => FailOnce<IngredientSliced>(),
            "with the new slices" => FailOnce<DestroyIngredientEvent>(),
            _ => null,
        };
        play.DrawCutter(10);
        play.Child.Wait(5);
        play.Picture($"failed-{when}");
        // Proves that the failure really took place; without it the rest would pass for the wrong
        // reason.
        Assert.NotEmpty(play.TakeFaults());
        // The slices' common parent is searched, so a topping that was taken off for the cut and
        // never given back to a slice is found here.
        Assert.All(
            play.Slices()[0].Parent!.GetAllInChildren<FoodTypeComponent>(),
            topping => Assert.NotNull(topping.SceneObject.GetInParents<DoughComponent>())
        );
        play.Cut(55);
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 10);
        play.TakeFaults();

        // Take(1) ends the subscription with the first event, so only one cut is disturbed and the
        // next runs normally. The event type decides the moment.
        IDisposable FailOnce<T>() =>
            play.Resolve<IEventSystem>()
                .OnEvent<T>()
                .Take(1)
                .Subscribe(_ => throw new InvalidOperationException("burnt"));
    }

    /// <summary>A hand that draws freely misses the point in which the other cuts meet.</summary>
    [Fact]
    public void Cuts_that_miss_the_middle_leave_no_crumb_as_a_slice_of_its_own()
    {
        BakeWithToppings(4, "Sausage", "Mushroom", "Tomato");
        // The first two pass through the middle. The others end 10 degrees off their opposite
        // point, 235 instead of 225, and so miss it by 20 · cos 95°, about 1.7 cm.
        foreach (var (from, to) in ((float, float)[])[(0, 180), (90, 270), (45, 235), (135, 325)])
        {
            play.Child.Drag(play.OnPizza(from, 20), play.OnPizza(to, 20), .2);
            play.WaitForCut();
        }
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 5);
        play.Picture("missed-middle");
        // Four lines that cross each other at six different points would make 1 + 4 + 6 = 11
        // pieces; the three small ones near the middle must not become slices.
        Assert.Equal(8, play.Slices().Length);
    }

    /// <summary>Bits of its leaves lie apart from its slices, so that some cuts run between them.</summary>
    [Fact]
    public void No_crumb_of_a_pineapple_hangs_over_another_slice_of_the_pizza()
    {
        // 18 of the 24 toppings are pineapple. Five lines make ten slices, and ServeAndFeed
        // measures how far any part reaches over each line.
        BakeWithToppings(6, "Pineapple", "Pineapple", "Pineapple", "Sausage");
        float[] cuts = [0, 60, 120, 30, 90];
        foreach (var degrees in cuts)
            play.Cut(degrees);
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 5);
        play.Picture("pineapple");
        ServeAndFeed(10, cuts);
    }

    /// <summary>Cut up, some of it lies on toppings of other slices, which may be eaten first, or only on a corner.</summary>
    [Theory]
    [InlineData("Broccoli", "Beef", "Beef")]
    [InlineData("Cheese", "Tomato", "Broccoli")]
    public void No_topping_of_a_tower_hangs_in_the_air_when_its_neighbours_are_eaten(
        params string[] tower
    )
    {
        // Piles three foods on one spot, 7 cm out at 20 degrees. That is about 2.4 cm from the cut
        // at 0 and 3 cm from the one at 45, so wide toppings are divided between slices.
        play.OpenRestaurant(stars: 3);
        play.OrderAndBegin("Pizza");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.WaitAtRest();
        foreach (var (tray, food) in tower.Index())
        {
            play.FillTray(tray + 1, food);
            play.CarryFromTray(tray + 1, play.OnPizza(20, 7));
        }
        for (var stage = 0; stage < 3; stage++)
            play.GoOn();
        play.WaitAtRest();
        foreach (var degrees in (float[])[0, 45, 90, 135])
            play.Cut(degrees);
        play.Child.WaitUntil(() => play.CanTouch("Serving"), "the end of all cuts", 5);
        play.Picture("tower-cut");
        play.Press("Serving");
        play.Child.Wait(1);
        play.Picture("tower-served");
        foreach (var slice in play.Slices())
        {
            // Only parts of the same slice may count as support, because a neighbour can be eaten
            // first.
            var boxes = slice.GetAllInChildren<MeshRenderer>().ConvertAll(BoxRound);
            // At most 1.5 cm of air may lie under a topping. The lower limit of -1 lets it sink
            // into what carries it.
            Assert.All(
                slice.GetAllInChildren<FoodTypeComponent>(),
                topping =>
                    Assert.InRange(
                        GapBelow(BoxRound(topping.Get<MeshRenderer>()!), boxes),
                        -1,
                        .015f
                    )
            );
        }

        // Takes the vertices to world space first, so that the boxes of differently turned and
        // scaled parts can be compared.
        static Bounds BoxRound(MeshRenderer part) =>
            Bounds.Around(
                Array.ConvertAll(part.SharedMesh!.Vertices, part.Transform.TransformPoint)
            );

        // Finds the highest top among the boxes that start lower and have the topping's centre
        // within their width and depth. With a bottom at .050 and a top at .040 the gap is .010
        // and passes; a top at .030 fails. The strict comparison leaves out the topping itself,
        // and Max throws if nothing at all lies below.
        static float GapBelow(Bounds topping, List<Bounds> boxes) =>
            topping.Min.Y
            - boxes
                .Where(box =>
                    box.Min.Y < topping.Min.Y
                    && MathF.Abs(box.Center.X - topping.Center.X) < box.Extents.X
                    && MathF.Abs(box.Center.Z - topping.Center.Z) < box.Extents.Z
                )
                .Max(static box => box.Max.Y);
    }

    /// <summary>The other hand is on the button already, and the last topping still comes down.</summary>
    [Fact]
    public void A_pizza_that_is_hurried_into_the_oven_stays_on_its_stone()
    {
        play.OpenRestaurant(stars: 3);
        play.OrderAndBegin("Pizza");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.WaitAtRest();
        var topping = play.FillTray(1, "Pumpkin", 1).Single();
        play.OpenTrays();
        play.Child.Hold("Tray1");
        play.Child.Carry(play.OnPizza(40, 7));
        // The order matters: the button is already held when the topping is released, and it is
        // let go straight after, before the topping can come to rest.
        play.Child.SecondFinger.Hold("NextButton");
        play.Child.LetGo();
        play.Child.SecondFinger.LetGo();
        Assert.Equal(Stage.Stage2, play.Position().Stage);
        play.WaitAtRest();
        play.Picture("hurried");
        // The dough may slip 2 cm at most, and the topping, laid 7 cm out, must still lie 5 to 10
        // cm from the middle.
        Assert.InRange(FromMiddle(play.Slices().Single().Transform.Position), 0, .02f);
        Assert.InRange(FromMiddle(ServingSteps.MiddleOf(topping)), .05f, .1f);

        // Height is dropped, so only sliding sideways counts.
        float FromMiddle(Vector3 place) =>
            ((place - play.Dishware().Transform.Position) with { Y = 0 }).Length();
    }

    /// <summary>
    /// The same 14 cm stroke takes .15 or .5 seconds, and both must need 5 to 11 strokes. It is
    /// drawn here by hand because PullDough has a fixed time. Each stroke turns by a quarter: 15,
    /// 105, 195, 285 degrees, then round again.
    /// </summary>
    [Theory]
    [InlineData(.15)]
    [InlineData(.5)]
    public void About_eight_strokes_knead_the_dough_however_quick_they_are(double seconds)
    {
        play.ComeIn();
        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        var strokes = 0;
        for (; play.Pizza().State.Value == PizzaState.Raw; strokes++)
        {
            play.Child.Hold(play.OnPizza(strokes * 90 + 15, 3));
            play.Child.Carry(play.OnPizza(strokes * 90 + 15, 17), seconds);
            play.Child.LetGo();
        }
        Assert.InRange(strokes, 5, 11);
    }

    /// <summary>
    /// The hint must exist already when this is called; "Step1Stage3" looks for
    /// "PizzaStep1Stage3Hint/Finger". Waiting until the hand has nearly its full size keeps it from
    /// being pictured while it still grows.
    /// </summary>
    private void PictureWithHint(string stage, string name)
    {
        var hand = play.Find($"Pizza{stage}Hint/Finger").Transform;
        play.Child.WaitUntil(() => hand.LocalScale.X > .9f, $"the hint at {stage}", 4);
        play.Child.Wait(.5);
        play.Picture(name);
    }

    private void KneadInPictures()
    {
        PictureWithHint("Step1Stage1", "1-dough-0");
        var began = Now;
        // The limit of 16 pulls ends the loop if the dough stays raw; the checks after it then
        // fail. Pictures follow the first, third and sixth pull.
        for (var pull = 0; play.Pizza().State.Value == PizzaState.Raw && pull < 16; pull++)
        {
            play.PullDough(pull * 90 + 15);
            play.Tick();
            if (pull is 0 or 2 or 5)
                play.Picture($"1-dough-{pull + 1}");
        }
        Assert.InRange(Now - began, 3, 7);
        play.Picture("1-dough-flat");
        play.WaitAtRest();
        // Next was never pressed: flat dough leads on to the sauce by itself.
        Assert.Equal(new(Step.Step1, Stage.Stage2), play.Position());
    }

    private void PourTwoSauces()
    {
        PictureWithHint("Step1Stage2", "2-jars");
        play.HoldOverPizza("TomatoJar", play.OnPizza(0, 0));
        var began = Now;
        for (var step = 0; step < 5; step++)
            play.Wander(step);
        play.Picture("2-half-spread");
        Assert.False(play.CanTouch("NextButton"));
        // Steps count on from 5, so the finger continues its path instead of repeating it. At .4
        // seconds a step, reaching the limit of 40 takes about 16 seconds, which the range below
        // refuses.
        for (var step = 5; !play.CanTouch("NextButton") && step < 40; step++)
            play.Wander(step);
        Assert.InRange(Now - began, 4, 12);
        play.Child.LetGo();
        // Draws the second sauce right across the first, from 8 cm left of the middle to 8 cm
        // right.
        play.HoldOverPizza("CreamJar", play.OnPizza(180, 8));
        play.Child.Carry(play.OnPizza(0, 8), 1.5);
        play.Child.LetGo();
        play.Child.Wait(1.5);
        play.Picture("2-marbled");
        // Green tells the two apart, low in the one and high in the other. Sauces blended into one
        // even colour could not meet both limits.
        var greens = play.Sauce().CurrentMesh!.colors!.Select(color => color.G).ToArray();
        Assert.True(greens.Min() < .3f && greens.Max() > .9f, "Both sauces show");
    }

    /// <summary>
    /// Starts at the cheese stage, as it presses Next first. Three foods with four slices each make
    /// the twelve.
    /// </summary>
    private void LayTwelveToppings()
    {
        play.Press("NextButton");
        LayToppings(4, "Sausage", "Mushroom", "Tomato");
    }

    /// <summary>Then it waits to be cut.</summary>
    private void BakeWithToppings(int ofEach, params string[] foods)
    {
        play.OpenRestaurant(stars: 3);
        play.OrderAndBegin("Pizza");
        LayToppings(ofEach, foods);
        for (var stage = 0; stage < 3; stage++)
            play.GoOn();
        play.WaitAtRest();
    }

    /// <summary>
    /// Opens the waiting dish, then fills and empties one tray after another. A food named twice
    /// gets two trays, so the total is always ofEach times the number of names.
    /// </summary>
    private void LayToppings(int ofEach, params string[] foods)
    {
        play.Press(OpenKitchenSteps.WaitingDish);
        foreach (var (tray, food) in foods.Index())
        {
            play.FillTrayWithSlices(tray + 1, food, ofEach);
            play.EmptyTray(tray + 1);
        }
    }

    /// <param name="cuts">In degrees, through the middle.</param>
    private void ServeAndFeed(int count, float[] cuts)
    {
        var slices = play.Slices();
        Assert.Equal(count, slices.Length);
        var middle = play.Dishware().Transform.Position;
        foreach (var degrees in cuts)
        {
            // Stands at right angles to the cut: at 0 degrees the cut runs along X and this points
            // along Z, at 90 it points along X.
            var across = new Vector3(float.SinPi(degrees / 180), 0, float.CosPi(degrees / 180));
            foreach (var slice in slices)
            {
                // The plane holds the cut and the dish's middle. Turning the direction towards the
                // slice makes distances on its own side positive, so one limit of -1.5 cm serves
                // slices on both sides.
                var side = slice.LiesBefore(new(across, -Vector3.Dot(across, middle)))
                    ? across
                    : -across;
                // Only a crumb of a topping may reach over a cut.
                Assert.All(
                    slice.GetAllInChildren<MeshRenderer>(),
                    part =>
                        Assert.True(
                            part.SharedMesh!.Vertices.Min(vertex =>
                                Vector3.Dot(part.Transform.TransformPoint(vertex) - middle, side)
                            ) > -.015f,
                            part.Name
                        )
                );
            }
        }
        Assert.All(slices, slice => Assert.NotNull(slice.GetInChildren<PizzaSauceComponent>()));
        Assert.All(slices, slice => Assert.NotNull(slice.GetInChildren<PizzaCheeseComponent>()));
        // More than the twelve that were laid, since cuts through toppings turn one into several.
        Assert.True(slices.Sum(slice => slice.GetAllInChildren<FoodTypeComponent>().Count) > 12);

        play.Press("Serving");
        Assert.Equal(count, play.Portions().Length);
        // The very same objects must be served, not just as many of them.
        Assert.Equal(slices.ToHashSet(), play.Served());
        play.Child.Wait(1);
        play.Picture($"8-table-{count}");
        var stone = play.Dishware().SceneObject.Find("Container/Food")!;
        // Looks for leftovers on the stone: any mesh still there has to belong to the dish itself.
        Assert.All(
            stone.GetAllInChildren<MeshRenderer>(),
            food => Assert.NotNull(food.SceneObject.GetInParents<DishPartComponent>())
        );
        var lifted = play.NextPortion();
        // The slice is held out to the right for four and to the left otherwise, so the pictures
        // show both directions.
        play.HoldOut(lifted, play.PlaceToTake(lifted) + new Vector2(count == 4 ? 170 : -170, 110));
        play.Child.Wait(.3);
        play.Picture($"8-lifted-{count}");
        play.Child.LetGo();
        play.Child.Wait(.5);
        play.FeedDish();
        // Feeding everything must close the order, which the first test needs before it orders
        // again.
        Assert.Equal(Step.None, play.Position().Step);
    }
}
