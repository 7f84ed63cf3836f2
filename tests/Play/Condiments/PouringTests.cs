/*
 * Plays the pouring of sauces and grains: how falling drops become dots, how dots join into lines,
 * lie over each other and run down, and what ends a pour. Each test builds its own Playthrough,
 * takes it to a dish or a glass, and then holds, carries and lets go of bottles with one finger or
 * two. The results are read from the dots in the scene, from a bottle's stream of particles and
 * from the taste levels. Drops are still in the air when a bottle is let go, so dots are mostly
 * counted after a wait.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Play.Harness;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Condiments;

public sealed class PouringTests
{
    [Fact]
    public void A_face_is_drawn_two_bottles_pour_at_once_and_serving_ends_a_pour()
    {
        // It has the fewest dots.
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.Low) });
        var child = play.Child;
        var sounds = new List<SoundAction>();
        // Only the mayonnaise is recorded, so the last entry tells whether that bottle is pouring,
        // whatever else sounds.
        play.World.Sounds.Posted += (name, action, _) =>
        {
            if (name == "preparationBoard/pour/Mayonnaise")
                sounds.Add(action);
        };
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.LayOnDishware(["Tomato"], piecesOfEach: 1);
        play.SkipToCondiments();

        play.Season("Ketchup", play.OnDish(-6, -3), 0.8);
        play.Season("Ketchup", play.OnDish(6, -3), 0.8);
        play.TakeOut("Ketchup", play.OnDish(-8, 4));
        child.Wait(0.3);
        var spout = play.InBox("Ketchup").Get<PourComponent>()!.PourItem!.PourPoint!;
        Assert.InRange(
            spout.Position.Y - play.Dishware().Transform.Position.Y - 0.01f,
            0.1f,
            0.15f
        );
        // The mouth: seventeen points from 8 cm left to 8 cm right, bowed towards the child. At i
        // = 0 and i = 16 z is 4 cm, at i = 8 it is 4 + 7 = 11 cm.
        child.CarryAlong(
            Enumerable.Range(0, 17).Select(i => play.OnDish(i - 8, 4 + 7 * float.SinPi(i / 16f))),
            90
        );
        child.LetGo();
        child.Wait(0.5);
        play.Picture("face");
        Assert.InRange(play.Dots("Ketchup").Length, 105, 179);
        // Dots that are joined but lie within 1 mm of the earlier one are left out, since a heap
        // on one spot is no line.
        Assert.True(
            play.Dots("Ketchup")
                .Count(dot =>
                    dot.JoinedTo is { } earlier
                    && Vector3.Distance(dot.Transform.Position, earlier.Transform.Position) > .001f
                ) > 60,
            "The mouth is no line"
        );

        play.TakeOut("Mustard", play.OnDish(-7, 0));
        play.TakeOut("Mayonnaise", play.OnDish(7, 0), child.SecondFinger);
        child.Wait(0.4);
        child.CarryBoth(play.OnDish(-10, -6), play.OnDish(10, -6), 1.5);
        play.Picture("two-bottles");
        var middle = play.Dishware().Transform.Position.X;
        // The bottles were carried apart, so each must have left its dots on its own side. This
        // fails if one finger moves the other's bottle.
        Assert.True(play.Dots("Mustard").Count(dot => dot.Transform.Position.X < middle) > 25);
        Assert.True(play.Dots("Mayonnaise").Count(dot => dot.Transform.Position.X > middle) > 25);
        // Only the first finger lets go. The second goes on holding the mayonnaise, and the first
        // is free to tap.
        child.LetGo();

        var mayonnaise = play.InBox("Mayonnaise");
        var stream = mayonnaise.Get<PourableParticlesComponent>()!.Particle.Value!;
        Assert.Equal((true, SoundAction.Play), (stream.IsEmitting, sounds[^1]));
        child.Tap("Serving");
        child.Wait(0.3);
        // The pour must have ended although the second finger is still down; it is lifted only
        // after the last check.
        Assert.Equal((false, SoundAction.Stop), (stream.IsEmitting, sounds[^1]));
        Assert.Null(child.TryFind("CarriedMayonnaise"));
        Assert.True(mayonnaise.GetInChildren<MeshRenderer>(includeInactive: true)!.Enabled);
        child.SecondFinger.LetGo();
    }

    /// <summary>
    /// Makes the same squirt four times: at first, after a reset, after the next order and after
    /// leaving and coming back. A different number of dots would mean that something of an earlier
    /// pour was left over or lost.
    /// </summary>
    [Fact]
    public void Each_drop_makes_one_dot_after_a_reset_at_the_next_order_and_on_the_next_visit()
    {
        using var play = new Playthrough();
        var child = play.Child;
        play.ComeIn();
        var first = Squirt();
        Assert.InRange(first, 20, 32);

        // With a bottle in the air.
        play.TakeOut("Mustard", play.OnDish());
        child.Wait(0.6);
        // The reset comes while the finger still holds the mustard, and the carried bottle must be
        // gone even so.
        play.SkipTo(Step.None);
        child.LetGo();
        Assert.Null(child.TryFind("CarriedMustard"));
        Assert.Equal(first, Squirt());

        play.Serve();
        play.FinishDish();
        play.FindTheTable();
        Assert.Equal(first, Squirt());

        play.SkipTo(Step.None);
        child.TapOnceThere("ExitPanel/Exit");
        child.Wait(0.5);
        child.Tap("ExitPanel/Exit");
        play.ComeIn();
        Assert.Equal(first, Squirt());

        // Pours mustard for a second along 8 cm and returns how many dots that made. It begins
        // with a new order and demands a dish without dots, so that old ones can't be counted.
        int Squirt()
        {
            play.OrderAndSkipToTrays("Pasta");
            play.SkipToCondiments();
            Assert.Empty(play.Dots());
            play.TakeOut("Mustard", play.OnDish(-4));
            child.Carry(play.OnDish(4), 1);
            var stream = play.InBox("Mustard").Get<PourableParticlesComponent>()!.Particle.Value!;
            child.LetGo();
            // Counted before any wait: the dots that lie already and the drops still alive in the
            // air, say 18 and 6. After 0.4 seconds the stream must be empty and 24 dots must lie
            // there, one for each drop.
            var drops = play.Dots().Length;
            foreach (var drop in stream.Particles)
                drops += drop.RemainingLifetime > 0 ? 1 : 0;
            child.Wait(0.4);
            Assert.Equal((0, drops), (stream.ParticleCount, play.Dots().Length));
            Assert.Equal(1, play.Dish().SpicyLevel.Value);
            return play.Dots().Length;
        }
    }

    [Theory]
    [InlineData("Sausage", true)]
    [InlineData("Pineapple", false)]
    public void A_line_runs_over_low_food_but_tears_at_a_high_one(string food, bool isOneLine)
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.LayOnDishware([food], piecesOfEach: 1);
        play.SkipToCondiments();
        play.TakeOut("Ketchup", play.OnDish(-9, 2));
        play.Child.Wait(.3);
        play.Child.Carry(play.OnDish(9, 2), .8);
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture($"line-over-{food}");
        // A dot that is joined to no earlier one begins a line, so just one such dot means an
        // unbroken line. The sausage must give 1, the pineapple another number.
        Assert.Equal(isOneLine, play.Dots("Ketchup").Count(dot => dot.JoinedTo == null) == 1);
    }

    [Fact]
    public void Sauce_lies_over_the_grains_that_it_met_and_under_later_ones()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.SkipToCondiments();
        foreach (var name in (string[])["Salt", "Ketchup", "Pepper"])
            play.Season(name, play.OnDish(), seconds: 2);
        // Some grains of salt must have gone below 0, but not all need to, as the sauce may have
        // missed a few. The pepper came after the sauce, so none of it may be there.
        Assert.Contains(play.Dots("Salt"), static grains => grains.SortingOrder < 0);
        Assert.DoesNotContain(play.Dots("Pepper"), static grains => grains.SortingOrder < 0);
    }

    [Fact]
    public void What_is_taken_off_the_dish_takes_its_taste_along_and_can_be_used_again()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.SkipToCondiments();
        // The second round shows that the wedge that came back can be taken again and adds its 1
        // again, from a level of 0.
        for (var round = 0; round < 2; round++)
        {
            play.Season("LemonWedge", play.OnDish());
            Assert.Equal(
                (1, false),
                (play.Dish().SourLevel.Value, play.InBox("LemonWedge").ActiveSelf)
            );
            play.Find("LooseLemonWedge").Destroy();
            play.Tick(8);
            Assert.Equal(
                (0, true),
                (play.Dish().SourLevel.Value, play.InBox("LemonWedge").ActiveSelf)
            );
        }
    }

    [Fact]
    public void Chocolate_is_carried_close_to_the_glass_and_runs_down_the_cream()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Smoothie");
        play.FillGlass();
        play.TopWithCream();
        var (tray, glass) = (play.InBox("Chocolate").Transform.Position, play.Dishware().Transform);
        play.Child.Hold(play.Child.PlaceOf(play.InBox("Chocolate")));
        // Seen at these places, the wall is far behind the glass.
        foreach (var place in (Vector2[])[new(300, 550), new(440, 620), new(900, 600)])
        {
            play.Child.Carry(place, .2);
            var bottle = play.Find("CarriedChocolate").Transform.Position;
            Assert.InRange(bottle.Z, tray.Z, glass.Position.Z);
        }
        play.Child.LetGo();
        play.Child.Wait(1);

        play.Season("Chocolate", play.OnGlass(), 4);
        play.Picture("chocolate");
        // Highest and lowest dot must be 2 to 8 cm apart, which sauce that settles at one height
        // would not reach.
        var heights = Array.ConvertAll(play.Dots(), static dot => dot.Transform.Position.Y);
        Assert.InRange(heights.Max() - heights.Min(), .02f, .08f);
        Assert.All(play.Dots(), static dot => Assert.Equal("Cream", dot.SceneObject.Parent!.Name));
    }

    [Fact]
    public void The_sticks_beside_the_glass_take_no_sauce()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Smoothie");
        play.SkipToCondiments();
        play.Child.Wait(1);
        foreach (var bottle in new[] { "Umbrellas", "Stirrers" })
        {
            play.Season("Chocolate", play.Child.PlaceOf(play.Find(bottle).Transform.Position));
            Assert.Empty(play.Dots());
        }
    }

    /// <summary>
    /// The second name in each figure is that of a stretch below, and so is its Baseline; a stretch
    /// must be renamed in both places.
    /// </summary>
    [Fact]
    [Figure("pour-tick", "pouring", Measure.MedianTick, 1)]
    [Figure("dot-draw-calls", "dotted", Measure.DrawCalls, 9, Baseline = "bare")]
    [Figure("pour-draw-calls", "pouring", Measure.DrawCalls, 200)]
    [Figure(
        "sauce-frame-640x400",
        "sauced picture",
        Measure.MedianPicture,
        10,
        Baseline = "bare picture",
        IsPercent = true
    )]
    public void Pouring_over_a_full_dish_takes_its_dots_from_the_pool()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        play.LayOnDishware(["Cucumber", "Potato", "Tomato"], piecesOfEach: 10);
        play.SkipToCondiments();
        play.Stretch("bare", () => play.Tick());
        InSmallWindow("bare picture");
        string[] names = ["Salt", "Pepper", "Mayonnaise", "Dressing", "Mustard"];
        foreach (var (i, name) in names.Index())
        {
            // Each starts 1 cm farther out than the one before, from 3 to 7 cm, which spreads the
            // dots over the dish.
            play.TakeOut(name, play.OnDish(3 + i));
            play.Child.CarryRound(play.OnDish(), turns: 2.4f);
            play.Child.LetGo();
            play.Child.Wait(0.4);
        }
        play.Stretch("dotted", () => play.Tick());
        InSmallWindow("sauced picture");
        Assert.InRange(play.Dots().Length, 300, 360);

        // Inactive objects count too, so dots that wait unused are in this number already. Pouring
        // ketchup must make do with them: a single new object breaks the equality below.
        var objects = play.World.Scenes.All<Transform>(includeInactive: true).Count;
        play.TakeOut("Ketchup", play.OnDish(3));
        play.Stretch("pouring", () => play.Child.CarryRound(play.OnDish(), turns: 2));
        play.Picture("full-dish");
        Assert.Equal(objects, play.World.Scenes.All<Transform>(includeInactive: true).Count);

        void InSmallWindow(string stretch)
        {
            play.Resize(new(640, 400));
            play.Stretch(stretch, () => play.Child.Wait(3));
            play.Resize(WindowSize.Usual);
        }
    }
}
