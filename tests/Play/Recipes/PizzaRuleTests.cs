/*
 * Drives a simulated kitchen by touches and checks what a pizza keeps or loses when the player
 * leaves the usual order of stages. The tests share one Playthrough, its guest already in, and
 * read the results through Shreds and Toppings, which search the world afresh at each use.
 * OrderWithToppings brings three of the tests to a pizza with toppings; the first test starts from
 * the dough, as it is about sauce and cheese. From there they go back, skip or give up, and
 * compare counts, shapes and colours with those of an undisturbed pizza.
 */
using R3;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

/// <summary>The pizza off the straight way: spilling, going back, giving up.</summary>
public sealed class PizzaRuleTests : IDisposable
{
    private readonly Playthrough play = new();

    /// <summary>
    /// xUnit builds a new instance for each test case, so every case, also each level of the
    /// theory, gets its own world and disposes of it.
    /// </summary>
    public PizzaRuleTests() => play.ComeIn();

    public void Dispose() => play.Dispose();

    private int Shreds => play.World.Scenes.All<PizzaCheeseComponent>().Count;

    /// <summary>
    /// Searches below the dish alone, so pieces in a tray don't count, while each part of a cut
    /// topping counts as one.
    /// </summary>
    private List<FoodTypeComponent> Toppings =>
        play.Dishware().SceneObject.GetAllInChildren<FoodTypeComponent>();

    /// <summary>
    /// Pours for 75 steps without letting go, then goes back twice and makes the pizza again, to
    /// see that nothing of the first attempt is left.
    /// </summary>
    [Fact]
    public void The_stream_never_breaks_and_going_back_takes_cheese_sauce_and_flatness_away()
    {
        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Knead();
        play.HoldOverPizza("TomatoJar", play.OnPizza(0, 0));
        var stream = play.Find("Board/TomatoJar")
            .Get<PourableParticlesComponent>()!
            .Particle.Value!;
        var drops = 0;
        using var counting = play.Sauce().HitPosition.Subscribe(_ => drops++);
        // Every other round leads beside the pizza.
        for (var step = 0; step < 75; step++)
        {
            // Steps 0 to 9 run 10 cm from the middle, 10 to 19 run 22 cm from it, and so on in
            // turn. The first step of each round is excused from the count of drops, since at step
            // 20, say, the finger is still on its way in from beside the pizza.
            var (before, isBeside) = (drops, step / 10 % 2 == 1);
            play.Child.Carry(play.OnPizza(step * 37, isBeside ? 22 : 10), .4);
            Assert.True(
                stream is { IsEmitting: true, ParticleCount: > 2 },
                $"No stream in step {step}"
            );
            Assert.True(
                isBeside || step % 10 == 0 || drops >= before + 3,
                $"No drops in step {step}"
            );
        }
        // The jar is still held here, so it is the place 32 cm out that ends the stream, not the
        // release.
        play.Child.Carry(play.OnPizza(0, 32), .2);
        play.Child.Wait(.8);
        Assert.Equal(0, stream.ParticleCount);
        play.Child.LetGo();

        play.Press("NextButton");
        // Letting go beside the pizza must use nothing up: the same bowl can still be dropped
        // properly afterwards, and only then is it out of reach.
        play.HoldOverPizza("YellowCheese", play.OnPizza(0, 32));
        play.Child.LetGo();
        Assert.Equal(0, Shreds);
        play.DropCheese("YellowCheese");
        Assert.False(play.CanTouch("Board/YellowCheese"));

        play.Press("Back");
        Assert.Equal((0, 0), (Shreds, play.Sauce().CurrentPercentage.Value));
        Assert.False(play.CanTouch("NextButton"));
        play.Press("Back");
        // World units are metres, so the dough is back to a lump 14 to 18 cm wide.
        Assert.InRange(play.Slices()[0].Get<Renderer>()!.Bounds.Size.X, .14f, .18f);
        play.Knead();
        play.GoOn();
        play.WaitAtRest();
        play.DropCheese("YellowCheese");
        Assert.Equal(14, Shreds);
    }

    /// <summary>
    /// Gives up twice at awkward moments, with the pizza in the oven and with the cutter at work.
    /// The third pizza then shows whether heat, cuts or a blocked knife were carried over.
    /// </summary>
    [Fact]
    public void After_a_reset_in_the_oven_or_under_the_cutter_the_next_pizza_is_whole_and_knives_still_cut()
    {
        OrderWithToppings();
        play.Press("NextButton");
        play.StartOven();
        play.Child.Wait(3);
        play.GiveUp();

        OrderWithToppings();
        play.SkipTo(Step.Step3, Stage.Stage4);
        // Only the stroke is drawn, without the wait that Cut adds, so that giving up falls into
        // the middle of the cut.
        play.DrawCutter(0);
        play.Child.Wait(.9);
        // The cutter is still at its toppings.
        Assert.Single(play.Slices());
        play.GiveUp();

        OrderWithToppings();
        Assert.Single(play.Slices());
        Assert.Equal((14, 4), (Shreds, Toppings.Count));
        // Any browning taken over from the pizza in the oven would show as a vertex colour other
        // than white.
        Assert.All(
            play.Slices()[0].ShapeOrNull()!.Paint,
            paint => Assert.Equal(Color.White, paint)
        );
        play.SkipTo(Step.Step2);
        play.Child.Wait(1);
        play.GoTo(CameraTargetTag.Slice);
        // Cuts a tomato with the cleaver, because the reset during the pizza's cut must not keep
        // other cutting from working: one tomato becomes two pieces.
        play.FillTray(2, "Tomato");
        play.TapTray(2);
        play.Child.TapOnceThere("CleaverHolder");
        play.Child.Tap(play.Child.PlaceOf(play.OutOfTray(2)[0].Middle()));
        play.Child.Wait(1);
        Assert.Equal(2, play.OutOfTray(2).Length);

        play.Accept();
        play.Press(OpenKitchenSteps.WaitingDish);
        for (var stage = 0; stage < 3; stage++)
            play.GoOn();
        play.WaitAtRest();
        play.DoStage();
        Assert.Equal(4, play.Slices().Length);
    }

    /// <summary>
    /// The levels count from 1 and the oven's buttons from 0. Level 1 expects (true, false), fried
    /// between .3 and .5 and hardly burnt; level 3 expects (false, true), so its frying must lie
    /// outside that range.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Toppings_keep_their_own_colours_at_the_lowest_heat_and_burn_at_the_highest(
        int level
    )
    {
        OrderWithToppings("Pineapple", "Fish", "Pepper");
        play.Press("NextButton");
        play.StartOven();
        play.PressOvenButton(level - 1);
        play.Child.WaitUntil(() => play.CanTouch("NextButton"), "the baked pizza", 12);
        play.Press("NextButton");
        play.Child.Wait(1.5);
        play.Picture($"level-{level}");
        foreach (var topping in Toppings)
        {
            var heat = topping.Get<HeatableComponent>()!;
            Assert.Equal(
                (level == 1, level == 3),
                (heat.FriedPercent.Value is > .3f and < .5f, heat.BurntPercent.Value > .5f)
            );
        }
    }

    /// <summary>
    /// Follows the same toppings through undo, two fingers, fixing and cutting, so each part relies
    /// on the counts that the one before it left.
    /// </summary>
    [Fact]
    public void Toppings_are_undone_or_fly_home_from_beside_the_pizza_and_earlier_stages_restore_what_was_cut_and_fixed()
    {
        OrderWithToppings();
        play.Undo();
        Assert.Equal(3, Toppings.Count);
        play.GoBack();
        Assert.Equal((Step.Step2, 0, 14), (play.Position().Step, Toppings.Count, Shreds));
        play.FillTrayWithSlices(1, "Tomato", 4);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.EmptyTray(1);

        // These two stay in their tray and never reach the pizza; the end of the test checks them.
        var parked = play.FillTray(2, "Mushroom", 2);
        var middle = play.Dishware().Transform.Position;
        var moved = Toppings
            .OrderBy(topping => topping.SceneObject.Middle().X)
            .Select(topping => topping.SceneObject)
            .ToArray();
        // The rightmost goes to the right and the leftmost to the left, so the two fingers don't
        // cross.
        var (first, second) = (moved[^1], moved[0]);
        play.Child.Hold(play.Child.PlaceOf(first.Middle()));
        play.Child.SecondFinger.Hold(play.Child.PlaceOf(second.Middle()));
        play.Child.CarryBoth(play.OnPizza(0, 28), play.OnPizza(180, 28));
        play.Child.Wait(.3);
        Assert.True(FromMiddle(first) > .2f);
        play.Child.LetGo();
        play.Child.Wait(1.5);
        Assert.Single(play.Tray(1).SerializedItems);
        Assert.True(FromMiddle(second) > .2f, "The second finger still holds its topping");
        play.Child.SecondFinger.LetGo();
        play.Child.Wait(1.5);
        Assert.Equal(2, play.Tray(1).SerializedItems.Count);
        // Both are laid on the line of the later cut at 0 degrees, one in the middle and one 4 cm
        // to its right, so the cut has toppings to divide.
        play.CarryFromTray(1, play.OnPizza(0, 0));
        play.CarryFromTray(1, play.OnPizza(0, 4));
        Assert.Equal(4, Toppings.Count);

        play.SkipTo(Step.Step3, Stage.Stage2);
        play.Child.Wait(1);
        Assert.All(Toppings, topping => Assert.Null(topping.Get<Body>()));
        play.SkipTo(Step.Step3, Stage.Stage3);
        play.Child.Wait(1);
        play.SkipTo(Step.Step3, Stage.Stage4);
        // Vertex counts and the summed height of the sauce serve as a fingerprint of the uncut
        // pizza, compared again after going back.
        var whole = Shapes();
        var coverage = play.Sauce().CurrentMesh!.vertices!.Sum(vertex => vertex.Y);
        play.Cut(0);
        Assert.True(Toppings.Count > 4);

        play.SkipTo(Step.Step3, Stage.Stage3);
        Assert.Single(play.Slices());
        Assert.Equal(whole, Shapes());
        Assert.Equal(coverage, play.Sauce().CurrentMesh!.vertices!.Sum(vertex => vertex.Y));
        play.SkipTo(Step.Step3, Stage.Stage2);
        Assert.Equal(whole, Shapes());
        Assert.All(parked, piece => Assert.NotNull(piece.OrNull()?.Get<FixedSliceableComponent>()));

        float FromMiddle(SceneObject topping) => Vector3.Distance(middle, topping.Middle());

        // The counts are compared in order, so the toppings must also come back in the same order.
        int[] Shapes() =>
            [.. Toppings.Select(topping => topping.SceneObject.ShapeOrNull()!.Vertices.Length)];
    }

    /// <summary>
    /// Needs a guest who has come in and no dish under way. Without arguments it lays four slices
    /// of tomato; otherwise each food gets its own tray, counted from 1, and four slices, so three
    /// foods make 12 toppings.
    /// </summary>
    private void OrderWithToppings(params string[] foods)
    {
        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Knead();
        for (var stage = 0; stage < 3; stage++)
            play.GoOn();
        play.WaitAtRest();
        foreach (var (tray, food) in foods.DefaultIfEmpty("Tomato").Index())
        {
            play.FillTrayWithSlices(tray + 1, food, 4);
            play.EmptyTray(tray + 1);
        }
    }
}
