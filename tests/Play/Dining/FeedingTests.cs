/*
 * Plays meals with one finger and checks what they leave behind: bites, faces, hearts, score,
 * coins and how much of a portion remains. Each test starts a Playthrough, cooks and serves
 * through its steps, and then feeds with Offer, Feed or FeedDish, or ends a dish early with
 * FinishDish. The private helpers work on the dish that is on the table at that moment. Several of
 * them set PercentageRemaining back to 1, so that the same portion can be offered again. Event
 * subscriptions and the Ticked hook count what happens while those steps run.
 */
using Orrin;
using R3;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Dining;

public sealed class FeedingTests
{
    /// <summary>
    /// Lowest height at which a coin may rest on the table; with the margin of .1 in the test,
    /// coins must lie between .56 and .66.
    /// </summary>
    private const float Cloth = .56f;

    /// <summary>
    /// The two figures belong to the stretch called "alone", which is measured while a portion is
    /// held still in mid-air. Renaming the stretch means renaming it here too.
    /// </summary>
    [Fact]
    [Figure("feeding-tick", "alone", Measure.MedianTick, atMost: 1)]
    [Figure("feeding-tick-bytes", "alone", Measure.Bytes, atMost: 0)]
    public void Two_guests_eat_judge_and_pay_and_the_coins_outlast_a_restart()
    {
        // Declared before the game, so it is disposed after it. The restart at the end reads its
        // save from this folder.
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(
            new() { DataFolder = folder.Path, Device = TestDevices.Of(DevicePerformance.High) }
        );
        play.OpenRestaurant(stars: 1);
        // Serves groups until one of two guests knocks, because the rest of the test needs a diner
        // and a neighbour.
        while (play.WaitForKnocking().Count < 2)
            play.ServeGroup();
        // Set after the groups above, whose meals may have changed it, so that the sums below
        // start from a known 1.
        play.Resolve<GameDataSystem>().Score.Value = 1;
        var purse = play.Purse().Amount;
        var (bites, finished) = (0, 0);
        play.Resolve<IEventSystem>().OnEvent<FoodEatenEvent>().Subscribe(_ => bites++);
        play.Resolve<IEventSystem>().OnEvent<FinishedEatingDishEvent>().Subscribe(_ => finished++);

        // A drink that is disliked, and pulled away half drunk.
        play.CookAndServe("Smoothie", "Banana");
        // Whoever ordered the drink. Single then demands exactly one other guest at the table.
        var first = play.Diner();
        var second = play.Guests().Single(guest => guest != first);
        (first.FoodLikes, first.FoodDislikes) = ([], [FoodType.Banana]);
        (second.FoodLikes, second.FoodDislikes) = ([FoodType.Tomato], []);
        var glass = play.Portions().Single();
        play.Offer(glass, first);
        // Half the glass is the moment to pull it away: the exact .5 checked below shows that
        // nothing more is drunk once it has left the lips.
        play.Child.WaitUntil(() => glass.PercentageRemaining.Value <= .5f, "two gulps");
        play.Picture("drinking");
        play.Child.Carry(new(640, 600), .1);
        play.WaitUntilShows(first, "Eat.Dislike");
        Assert.Equal(.5f, glass.PercentageRemaining.Value);
        play.Child.LetGo();
        play.Child.Wait(.5);
        play.FeedDish();
        // One glass makes two bites, since it went to the lips twice, but only one finished dish.
        Assert.Equal((2, 1), (bites, finished));
        Assert.Equal(1, CountHearts(play, first));

        // A salad that is liked, and of which the neighbour gets a bite.
        play.CookAndServe("Salad", "Tomato", "Cucumber", "Carrot", "Broccoli", "Strawberry");
        // Held between the guests and the finger's start, away from any lips, so that they only
        // look at it.
        play.HoldOut(play.NextPortion(), new(640, 480));
        play.Child.Wait(1);
        play.Picture("watching");
        play.Child.Wait(2);
        // A passer-by allocates when it is given its next path.
        play.World.Scenes.All<PatrollingSystem>()[0].Enabled = false;
        // Switching patrolling off only prevents new paths; the wait gives walks already begun
        // time to end before bytes are counted.
        play.Child.Wait(15);
        play.Stretch("alone", () => play.Child.Wait(2));
        play.Child.LetGo();
        play.Child.Wait(.5);
        // Counted before the neighbour's bite, so the sum of bites below includes that one: 2 from
        // the drink plus one for each portion.
        var portions = play.Portions().Length;
        // The neighbour is the guest who had the drink. The portion it eats is gone from the dish,
        // but the salad still counts as finished once the rest is fed to the one who ordered it.
        play.Feed(play.NextPortion(), first);
        play.Child.Wait(.1);
        Assert.Equal(portions - 1, play.Portions().Length);
        play.FeedDish();
        Assert.Equal((2 + portions, 2), (bites, finished));
        Assert.Equal(3, CountHearts(play, second));
        // The two meals add twelve to the starting 1. The same 13 must come back after the
        // restart.
        Assert.Equal(1 + 4 + 8, play.Resolve<GameDataSystem>().Score.Value);

        // Read before the tap that collects the coins, as the baseline for the twelve.
        var before = purse.Value;
        play.Child.WaitUntil(() => play.Coins().Length == 3 + 9, "both payments");
        play.Child.Wait(1.5);
        play.WaitAt(CameraTargetTag.Cleaning);
        play.Picture("coins");
        Assert.All(
            play.Coins(),
            coin => Assert.InRange(coin.Transform.Position.Y, Cloth, Cloth + .1f)
        );
        // A tap on one coin collects all twelve. The purse holds them at once, while the coins are
        // still to fly, so the amount is checked before the waits and the text after them.
        play.Child.Tap(play.Child.PlaceOf(play.Coins()[0].Transform.Position));
        Assert.Equal(before + 12, purse.Value);
        play.Child.Wait(.6);
        play.Picture("coins-flying");
        play.Child.Wait(2.5);
        Assert.Null(play.Child.TryFind("Coin"));
        Assert.Equal($"{before + 12}", play.Find("Purse/Text").Get<Text>()!.Content);

        // Opened without a number of stars this time: the overload that takes one would overwrite
        // the score that has just been loaded.
        play.Restart();
        play.OpenRestaurant();
        Assert.Equal($"{before + 12}", play.Find("Purse/Text").Get<Text>()!.Content);
        Assert.Equal(13, play.Resolve<GameDataSystem>().Score.Value);
    }

    /// <summary>
    /// Goes on until four guests with different names have ordered. The costly helpers run only at
    /// a guest's first dish, when Add returns true, while the check on envy runs at each dish that
    /// has a neighbour.
    /// </summary>
    [Fact]
    public void Every_guest_catches_a_still_finger_and_has_a_face_for_every_verdict()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.OpenRestaurant(stars: 3);
        HashSet<string> seen = [];
        while (seen.Count < 4)
        {
            play.CookAndServe();
            var guest = play.Diner();
            if (seen.Add(guest.Name))
            {
                LetGoAtOnce(play, guest);
                MeetTheLips(play, guest);
                ShowFaces(play, guest);
                EatUp(play, guest);
            }
            foreach (var neighbour in play.Guests().Where(other => other != guest))
            {
                // The list is kept and its count copied, so a bite wrongly credited to the guest
                // who ordered would show in the comparison below.
                var eaten = guest.Get<EaterComponent>()!.FoodEaten;
                var ownBites = eaten.Count;
                play.Offer(play.NextPortion(), neighbour);
                play.WaitUntilShows(guest, "CrossFeeding");
                Assert.Equal(ownBites, eaten.Count);
                play.Child.LetGo();
                play.Child.Wait(.9);
                play.Picture($"{guest.Name}-envy");
                // The envy has to end by itself, and the short wait after it makes sure that it
                // does not start again.
                play.WaitUntilShows(guest, "None");
                play.Child.Wait(.3);
                Assert.False(guest.Shows("CrossFeeding"));
            }
            play.FinishDish();
            play.WaitAt(CameraTargetTag.Table);
        }
    }

    /// <summary>
    /// Tries each delay from 0 up to and including the ticks in .4 seconds, on one serving of each
    /// recipe. This works only because LetGoAfter leaves the portion whole and the eater's list
    /// empty.
    /// </summary>
    [Fact]
    public void Food_that_is_let_go_at_any_moment_is_bitten_into_or_whole()
    {
        using var play = new Playthrough();
        play.ComeIn();
        foreach (var recipe in new[] { "Salad", "Smoothie" })
        {
            play.CookAndServe(recipe);
            for (var ticks = 0; ticks <= Clock.FramesIn(.4); ticks++)
                LetGoAfter(play, ticks);
            play.FinishDish();
            play.WaitAt(CameraTargetTag.Table);
        }
    }

    /// <summary>
    /// Both figures are taken from the stretch "holding", with the heaviest table this test can
    /// lay: a full salad, a portion in the air and the first guest's dirty bowl.
    /// </summary>
    [Fact]
    [Figure("feeding-draw-calls", "holding", Measure.DrawCalls, atMost: 155)]
    [Figure("feeding-triangles", "holding", Measure.Triangles, atMost: 210_000)]
    public void A_full_salad_is_eaten_up_beside_a_dirty_bowl()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.OpenRestaurant(stars: 3);
        while (play.WaitForKnocking().Count < 2)
            play.ServeGroup();
        play.CookAndServe();
        // Eaten by hand, which leaves the bowl that DirtyCopies must find later.
        play.FeedDish();

        play.Order("Salad");
        play.Choose("RoundLettuce");
        play.Press("NextButton");
        play.Child.Wait(.7);
        play.PullAllLeaves();
        play.Press("NextButton");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(1);
        play.LayOnDishware(["Tomato", "Cucumber", "Carrot", "Broccoli", "Strawberry"], 5);
        play.Serve();
        // Five vegetables laid five times make 25; the other 15 are the pulled leaves.
        Assert.Equal(15 + 25, play.Served().Count);
        Assert.Single(play.DirtyCopies());

        play.HoldOut(play.NextPortion(), new(640, 480));
        play.Stretch("holding", () => play.Child.Wait(2));
        play.Picture("full-salad");
        play.Child.LetGo();
        play.Child.Wait(.5);
        play.FeedDish();
        play.Child.WaitUntil(() => play.Coins().Length > 0, "the payment");
    }

    /// <param name="ticks">Since the food met the mouth.</param>
    private static void LetGoAfter(Playthrough play, int ticks)
    {
        var (portion, guest) = (play.NextPortion(), play.Diner());
        var eater = guest.Get<EaterComponent>()!;
        // Starts away from the mouth, so that the catch happens during the quick carry and the
        // ticks can be counted from it.
        play.HoldOut(portion, new(640, 480));
        play.Child.Carry(play.Child.PlaceOf(eater.Lips!.Position), .1);
        play.Child.WaitUntil(() => eater.CaughtFood == portion, "the mouth", 1);
        play.Tick(ticks);
        play.Child.LetGo();
        // Still whole means that the finger was quicker than the bite. That is allowed for at most
        // 4 ticks after the catch, and then nothing may be recorded and the guest must not chew.
        if (portion.PercentageRemaining.Value == 1)
        {
            Assert.InRange(ticks, 0, 4);
            Assert.Empty(eater.FoodEaten);
            Assert.True(guest.Shows("None"), $"{guest.Name} chews on air after {ticks} ticks");
            return;
        }
        Assert.Single(eater.FoodEaten);
        // After a bite the amount must stay the same while the guest chews on without the food,
        // until its body layer is back at "None".
        var left = portion.PercentageRemaining.Value;
        play.WaitUntilShows(guest, "None");
        Assert.Equal(left, portion.PercentageRemaining.Value);
        // Undoes the bite for the next delay, which again expects an empty list or a single entry.
        eater.FoodEaten.Clear();
        portion.PercentageRemaining.Value = 1;
    }

    /// <summary>Quick children do so as soon as the food is at the open mouth.</summary>
    private static void LetGoAtOnce(Playthrough play, CharacterComponent guest)
    {
        var (portion, eater) = (play.NextPortion(), guest.Get<EaterComponent>()!);
        var (bites, ticks) = (0, 0);
        using var eaten = play.Resolve<IEventSystem>()
            .OnEvent<FoodEatenEvent>()
            .Subscribe(_ => bites++);
        // Hooked up before the offer, so that the tick in which the food is caught is counted as
        // well.
        play.Ticked += WaitForBite;
        play.Offer(portion, guest);
        play.Child.Wait(.1);
        play.Child.LetGo();
        play.Ticked -= WaitForBite;
        // Ticks between catch and bite, at 30 a second: 1 tick is .033 and 4 are .133, both
        // inside, while 0 or 5 (.167) fail.
        Assert.InRange(ticks / 30.0, .01, .15);
        play.Child.Wait(.5);
        play.Picture($"{guest.Name}-bitten");
        Assert.InRange(portion.PercentageRemaining.Value, .4f, .7f);
        play.WaitUntilShows(guest, "None");

        void WaitForBite() => ticks += bites == 0 && eater.CaughtFood == portion ? 1 : 0;
    }

    /// <summary>The lips come towards food that is far away, and go back as it comes near.</summary>
    private static void MeetTheLips(Playthrough play, CharacterComponent guest)
    {
        var portion = play.NextPortion();
        play.HoldOut(portion, new(640, 360));
        play.Child.Wait(1.5);
        // Read after the wait, when the lips have already come forward, so the finger aims at
        // where they are now and not at where they rest.
        var lips = guest.Get<EaterComponent>()!.Lips!.Position;
        // Stops .015 to the side from which the food comes. With the portion at X .3 and the lips
        // at .1 this gives .015; from the other side it gives -.015.
        var before = MathF.CopySign(.015f, portion.Transform.Position.X - lips.X);
        play.Child.Carry(play.Child.PlaceOf(lips + new Vector3(before, -.03f, 0)), .3);
        play.Child.WaitUntil(() => portion.PercentageRemaining.Value < 1, "a chew", 3);
        portion.PercentageRemaining.Value = 1;
        play.Child.LetGo();
        play.WaitUntilShows(guest, "None");
    }

    /// <summary>
    /// Feeds one portion seven times, each time with tastes and preferences that must lead to
    /// another face. Letting go ends the chewing and brings the verdict.
    /// </summary>
    private static void ShowFaces(Playthrough play, CharacterComponent guest)
    {
        var dish = play.Dish();
        // In the row "Fine" it is liked and disliked at once. The rows for spicy and pepper show
        // that a strong taste wins over a liking or a dislike: a spicy level of 7 still gives
        // "Like", 8 gives "Spicy".
        FoodType[] tomato = [FoodType.Tomato];
        // Tastes in the order spicy, pepper, sour, salty. The seconds are those of the pictures.
        (
            string Face,
            FoodType[] Likes,
            FoodType[] Dislikes,
            int[] Tastes,
            double[] Seconds
        )[] verdicts =
        [
            ("Like", [], [], [7, 0, 0, 7], [.7, .9]),
            ("Fine", tomato, tomato, [0, 0, 0, 0], [.5]),
            ("Dislike", [], tomato, [0, 0, 0, 0], [.8]),
            ("Spicy", tomato, [], [8, 0, 0, 0], [.6, .7, .9]),
            ("Pepper", [], tomato, [0, 8, 0, 0], [1.65, .35, .6]),
            ("Sour", [], [], [0, 0, 10, 0], [1.3, .65]),
            ("Salty", [], [], [7, 0, 0, 8], [1.45]),
        ];
        var portion = play.NextPortion();
        // Turned by 52 degrees before each offer; seven turns make 364, so the misses go once
        // round the mouth.
        var miss = new Vector3(.07f, 0, 0);
        foreach (var (face, likes, dislikes, tastes, seconds) in verdicts)
        {
            (guest.FoodLikes, guest.FoodDislikes) = ([.. likes], [.. dislikes]);
            (dish.SpicyLevel.Value, dish.PepperLevel.Value) = (tastes[0], tastes[1]);
            (dish.SourLevel.Value, dish.SaltyLevel.Value) = (tastes[2], tastes[3]);
            // Each time a little beside the mouth, in another direction.
            miss = Vector3.Transform(miss, Turn.Euler(0, 0, 52));
            play.Offer(portion, guest, miss);
            play.WaitUntilShows(guest, "Eat.Consume.Chew");
            play.Child.Wait(.2);
            if (face == "Like")
                play.Picture($"{guest.Name}-chewing");
            play.Child.LetGo();
            play.WaitUntilShows(guest, $"Eat.{face}");
            // Each wait counts from the picture before: "Pepper" is taken at about 1.65, 2 and 2.6
            // seconds.
            foreach (var (i, wait) in seconds.Index())
            {
                play.Child.Wait(wait);
                play.Picture($"{guest.Name}-{face}-{i + 1}");
            }
            play.WaitUntilShows(guest, "None");
            portion.PercentageRemaining.Value = 1;
        }
    }

    /// <summary>Nothing that is still held disappears before a shut mouth.</summary>
    private static void EatUp(Playthrough play, CharacterComponent guest)
    {
        var (mouth, smile) = (Joint("Mouth"), Joint("Smile"));
        var portion = play.NextPortion();
        var (left, ticksShut) = (1f, 0);
        play.Ticked += WatchMouth;
        play.Feed(portion, guest);
        play.Ticked -= WatchMouth;
        // The last bite may take the amount below zero, so only the upper end is a real limit.
        Assert.InRange(left, float.MinValue, 0);

        void WatchMouth()
        {
            // The mouth counts as open while its joint lies further along Z than the smile's. The
            // count includes this tick, so it must be updated before the check below.
            ticksShut = mouth.LocalPosition.Z > smile.LocalPosition.Z ? 0 : ticksShut + 1;
            // Only a tick in which the amount changes is judged: a bite after two shut ticks
            // passes, after three it fails.
            if (portion.PercentageRemaining.Value == left)
                return;
            left = portion.PercentageRemaining.Value;
            Assert.True(ticksShut < 3, $"{guest.Name} bites with a shut mouth; {left} is left");
        }

        Transform Joint(string name) => guest.SceneObject.FindDeep(name)!.Transform;
    }

    /// <summary>
    /// Needs the guest to be seated still, since the hearts belong to the seat. It also moves the
    /// game on by 1.3 seconds, to let the hearts come out before they are counted.
    /// </summary>
    private static int CountHearts(Playthrough play, CharacterComponent guest)
    {
        var hearts = play
            .World.Scenes.All<SeatComponent>()
            .Single(seat => seat.CustomerTransform.Value == guest.Transform)
            .HeartParticles!;
        play.Child.Wait(1.3);
        play.Picture($"hearts-{hearts.ParticleCount}");
        return hearts.ParticleCount;
    }
}
