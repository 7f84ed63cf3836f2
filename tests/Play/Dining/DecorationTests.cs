/*
 * Plays through buying, placing, refusing, refunding and clearing table decorations, using touches
 * and waits on a Playthrough. A test first seats guests, then opens the panel and carries entries
 * to a side of the table, because a side without a guest takes nothing. Afterwards it compares the
 * purse, the names on the table and the look of the entries. The private helpers share no state
 * except the Playthrough they are given, and several of them must run right after the touch they
 * examine, before its animation ends.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Serving;
using Saucepan.Play.Wandering;
using static Saucepan.Game.Dish.Decorations.DecorationPoint;

namespace Saucepan.Play.Dining;

public sealed class DecorationTests
{
    /// <summary>
    /// A table's nine names must be able to lie on one side together, as a second mat on a side
    /// replaces the first. Placed on both sides they make the 18 objects that the test counts. The
    /// row number also picks the recipe, so a fourth table needs a fourth recipe.
    /// </summary>
    private static readonly string[][] Tables =
    [
        [
            "CheckedMat",
            "WoodenUnderplate",
            "FoldedNapkin",
            "ForkAndSpoon",
            "MilkBottle",
            "Rolls",
            "Grapes",
            "Olives",
            "TeaLight",
        ],
        [
            "NapkinFan",
            "DottedMat",
            "Chopsticks",
            "Lemonade",
            "Fries",
            "FlowerUnderplate",
            "Breadsticks",
            "Popcorn",
            "Lantern",
        ],
        [
            "NapkinSwan",
            "Cocoa",
            "StarryMat",
            "Dumplings",
            "Pretzels",
            "Cupcake",
            "GoldenCutlery",
            "GoldenUnderplate",
            "Candlestick",
        ],
    ];

    /// <summary>
    /// The purse goes from 6 to 1 in Shop: CheckedMat costs 2, DottedMat 2 and Olives 1. That last
    /// coin is what the later sums start from.
    /// </summary>
    [Fact]
    [Figure("decoration-panel-draw-calls", "open panel", Measure.DrawCalls, atMost: 130)]
    public void A_new_player_buys_from_the_second_meal_on_and_keeps_it_until_the_cleaning()
    {
        using var data = new TemporaryFolder();
        using var play = new Playthrough(
            new() { Device = TestDevices.Of(DevicePerformance.Low), DataFolder = data.Path }
        );
        play.ComeIn();
        play.Child.Wait(1);
        Assert.Null(play.Child.TryFind("DecorationPanel"));
        play.ServeGroup();
        play.LetGuestsIn();
        SeeFirstComing(play);

        // Exactly one guest must be seated, so that one side is taken and the other is empty for
        // Shop to try.
        while (play.Guests().Count != 1)
        {
            play.ServeGroup();
            play.LetGuestsIn();
        }

        play.Resolve<GameDataSystem>().PlayerLevel.Value = 1;
        play.Purse().Amount.Value = 6;
        play.OpenDecorations();
        var taken = SideOfGuest(play);
        Shop(play, taken, taken == Left ? Right : Left);
        CloseMenuQuickly(play);

        // Ordering removes the panel, but what was bought has to stay on the table through
        // serving.
        play.OrderAndSkipToTrays("Salad");
        Assert.Null(play.Child.TryFind("DecorationPanel"));
        Assert.Null(play.Child.TryFind("RayWall"));
        play.LayOnDishware(["Tomato"]);
        play.Serve();
        Assert.Equal(["DottedMat", "Olives"], Placed(play));
        play.FinishDish();
        // The save already counts the coins still lying on the table, while the purse shows only
        // the 1 that was left. With 3 coins on the table, 4 are saved.
        play.Child.WaitUntil(() => play.Coins().Length > 0, "the guest to pay");
        // Who leaves before the cleaning has had the use of them.
        Assert.Equal(1 + play.Coins().Length, play.SavedCoins());
        play.WaitAt(CameraTargetTag.Cleaning);
        Assert.Empty(play.Decorations());
        Assert.Equal(1, play.Purse().Amount.Value);

        // Count the coins before the restart: they are in the purse afterwards. The decorations
        // have been eaten at by then, so their price is not paid back, and the smoke of the
        // panel's first coming isn't shown again.
        var onTheTable = play.Coins().Length;
        play.Restart();
        play.ComeIn();
        play.OpenDecorations();
        Assert.Equal(1 + onTheTable, play.Purse().Amount.Value);
        Assert.Null(play.Child.TryFind("PanelSmoke"));
        Assert.Empty(play.Decorations());
    }

    /// <summary>
    /// Tapping must neither spend coins nor place anything; only carrying an entry to the table
    /// buys it. Two coins are enough for Olives at 1, but not for Rolls.
    /// </summary>
    [Fact]
    public void A_tapped_decoration_leaps_or_refuses_and_is_still_to_be_bought()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.ServeGroup();
        play.LetGuestsIn();
        play.Purse().Amount.Value = 2;
        play.OpenDecorations();
        play.Child.Wait(1);

        var olives = play.ScrollTo("Olives");
        play.Picture("before");
        play.Child.Tap(olives);
        play.Child.Wait(.2);
        play.Picture("leaps");
        Assert.InRange(Lift("Olives"), 30, 60);
        // Ten quick taps must not add up to a higher leap, so the same range holds as after one
        // tap.
        for (var taps = 0; taps < 10; taps++)
            play.Child.Tap(olives);
        Assert.InRange(Lift("Olives"), 30, 60);
        play.Child.Wait(.7);
        play.Picture("after");
        Assert.Equal(0, Lift("Olives"), .001f);

        // One is too dear, the other one takes more stars.
        foreach (
            var (name, missing) in ((string, string)[])[("Rolls", "Price"), ("Popcorn", "Stars")]
        )
        {
            play.Child.Tap(play.ScrollTo(name));
            play.Child.Wait(.2);
            play.Picture($"refuses-{name}");
            var entry = play.DecorationEntry(name).SceneObject;
            Assert.True(entry.Get<Animator>()!.CurrentState(1).Is("Confirming"));
            // Only the part that explains the refusal may swell: the price for Rolls, the stars
            // for Popcorn. A scale above 1.1 counts as swollen.
            Assert.Equal(
                [missing],
                new[] { "Price", "Stars" }.Where(part =>
                    entry.Find(part)!.Transform.LocalScale.X > 1.1f
                )
            );
        }

        Assert.Equal(2, play.Purse().Amount.Value);
        Assert.Empty(play.Decorations());
        play.Decorate("Olives", SideOfGuest(play));
        Assert.Equal(1, play.Purse().Amount.Value);
        // Measuring against ForkAndSpoon, which isn't tapped, cancels the common bobbing and
        // leaves the leap alone.
        Assert.Equal(["Olives"], Placed(play));

        // All that can be had bob in step.
        float Lift(string name) =>
            play.DecorationEntry(name).ItemIcon!.Transform.Position.Y
            - play.DecorationEntry("ForkAndSpoon").ItemIcon!.Transform.Position.Y;
    }

    /// <summary>
    /// All four ways of leaving come before anyone has eaten, even the one in the kitchen, where
    /// the meal is ordered but not served. The full 30 coins must then be back.
    /// </summary>
    [Theory]
    [InlineData("goes to the title")]
    [InlineData("closes the window")]
    [InlineData("closes the window in the kitchen")]
    [InlineData("loses power")]
    public void Decorations_that_no_guest_has_eaten_at_are_paid_back_when_the_child(string leaves)
    {
        using var data = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = data.Path });
        play.ComeIn();
        play.ServeGroup();
        play.LetGuestsIn();
        play.Purse().Amount.Value = 30;
        play.OpenDecorations();
        var side = SideOfGuest(play);
        // DottedMat takes the place of CheckedMat, yet both were paid for. At the prices seen in
        // Shop 30 - 2 - 2 - 1 = 25 remain, so the refund has to include the replaced mat to reach
        // 30 again.
        foreach (var name in (string[])["CheckedMat", "Olives", "DottedMat"])
            play.Decorate(name, side);
        Assert.Equal(["DottedMat", "Olives"], Placed(play));
        Assert.InRange(play.Purse().Amount.Value, 1, 29);

        // The copy must be taken now, with the decorations bought and the game still running.
        // Restarting from it leaves out whatever an orderly close would still write.
        using var killed = Kills.Copy(data.Path);
        // Going to the title takes two taps on the same button, and the game keeps running. This
        // branch therefore has no restart before ComeIn.
        if (leaves == "goes to the title")
        {
            play.Child.TapOnceThere("ExitPanel/Exit");
            play.Child.Wait(.5);
            play.Child.Tap("ExitPanel/Exit");
        }
        else
        {
            if (leaves == "closes the window in the kitchen")
                play.OrderAndSkipToTrays("Salad");
            play.Restart(leaves == "loses power" ? new() { DataFolder = killed.Path } : null);
        }
        play.ComeIn();
        Assert.Equal(30, play.Purse().Amount.Value);
        Assert.Empty(play.Decorations());
    }

    /// <summary>
    /// Left alone, the tray opens and closes again by itself, as SeeFirstComing shows. Any of these
    /// touches must cancel the closing.
    /// </summary>
    [Theory]
    [InlineData("opens it first")]
    [InlineData("has the finger on its tab")]
    [InlineData("taps its tab")]
    [InlineData("moves its list")]
    public void The_tray_opens_by_itself_and_stays_open_if_the_child(string acts)
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.ServeGroup();
        play.LetGuestsIn();
        play.Child.WaitFor("PanelSmoke");
        if (acts == "opens it first")
            play.OpenDecorations();
        play.Child.Wait(1);
        if (acts == "has the finger on its tab")
            play.Child.Hold("DecorationTab");
        // If the child opened the tray first, this is true at once. Otherwise the opening must
        // come within 3 seconds, even with a finger resting on the tab.
        play.Child.WaitUntil(() => play.DecorationTray().IsOn, "the tray to open by itself", 3);
        if (acts == "has the finger on its tab")
            play.Child.LetGo();
        if (acts == "taps its tab")
            play.Child.Tap("DecorationTab");
        play.Child.Wait(.5);
        if (acts == "moves its list")
            play.Child.Drag(new Vector2(800, 70), new Vector2(600, 70));
        // SeeFirstComing allows 2 seconds for the tray to close, so 4 seconds are enough to notice
        // a closing that wasn't cancelled.
        play.Child.Wait(4);
        Assert.True(play.DecorationTray().IsOn);
    }

    /// <summary>
    /// Three stars unlock the entries and 200 coins pay for a whole table, so a failure here points
    /// to reach, placing, size or cost rather than to a refusal.
    /// </summary>
    [Fact]
    [Figure("laid-table-triangles", "laid", Measure.Triangles, atMost: 36_000, Baseline = "bare")]
    [Figure("laid-table-draw-calls", "laid", Measure.DrawCalls, atMost: 45, Baseline = "bare")]
    public void Every_decoration_can_be_reached_and_placed_on_both_sides()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.Child.WaitFor("TitleScreen/Start");
        // The panel doesn't come during the first meal, so the flag has to be cleared before the
        // restaurant opens.
        play.Resolve<GameDataSystem>().IsFirstMeal.Value = false;
        play.OpenRestaurant(stars: 3);
        string[] recipes = ["Sandwich", "Salad", "Pizza"];
        List<DecorationFootprint> footprints = [];
        foreach (var (index, table) in Tables.Index())
        {
            play.LetGuestsIn();
            // Both sides need a guest, or half of the decorations would fly home.
            while (play.Guests().Count != 2)
            {
                play.ServeGroup();
                play.LetGuestsIn();
            }

            play.Purse().Amount.Value = 200;
            play.OpenDecorations();
            foreach (var name in table)
            {
                play.Decorate(name, Left);
                play.Decorate(name, Right);
            }

            play.Child.Wait(1.5);
            play.Picture($"table-{index}");
            // The names are expected twice, once per side, and sorted because Placed sorts them
            // too.
            Assert.Equal(table.Concat(table).Order(), Placed(play));
            Assert.All(
                play.Decorations(),
                placed =>
                    Assert.True(
                        SizeOnScreen(play, placed) >= 35,
                        $"{placed.Name} is {SizeOnScreen(play, placed)} px"
                    )
            );
            // Footprints are gathered over all three tables, 54 in total, so that mixtures which
            // never stood together can be compared after the loop.
            footprints.AddRange(play.Decorations().Select(DecorationFootprint.Of));
            CountCost(play);

            play.CookAndServe(recipes[index], "Tomato", "Broccoli");
            play.Picture($"feeding-{index}");
            Assert.Equal(18, play.Decorations().Length);
            play.FeedDish();
        }

        DecorationFootprint.AssertAnyMixtureFits(footprints);

        play.ServeOne();
        play.Child.WaitUntil(play.IsCleaningTime, "the cleaning");
        play.Tick(5);
        play.Picture("paid");
        play.WaitAt(CameraTargetTag.Cleaning);
        play.Child.Wait(.2);
        play.Picture("cleared");
        Assert.Empty(play.Decorations());
        // The same list is read twice and must follow the scene: one puff per cleared decoration
        // shortly after the cleaning begins, and none a second later.
        var puffs = play.Find("DecorationSystems").Children;
        Assert.Equal(18, puffs.Count);
        play.Child.Wait(1);
        Assert.Empty(puffs);
    }

    /// <summary>
    /// Closing the menu leaves the table laid, so the expected names hold only because a row
    /// replaces the one before it on the guest's side. Keep the rows matched in kind when changing
    /// them.
    /// </summary>
    [Fact]
    public void The_open_menu_hides_hardly_more_than_the_foot_of_what_stands_at_the_back()
    {
        using var play = new Playthrough();
        play.Child.WaitFor("TitleScreen/Start");
        play.Resolve<GameDataSystem>().IsFirstMeal.Value = false;
        play.OpenRestaurant(stars: 3);
        play.LetGuestsIn();
        foreach (
            var names in (string[][])
                [
                    ["Olives", "Rolls", "TeaLight"],
                    ["Fries", "Breadsticks", "Lantern"],
                    ["Dumplings", "Pretzels", "Candlestick"],
                ]
        )
        {
            play.Purse().Amount.Value = 40;
            play.OpenDecorations();
            foreach (var name in names)
                play.Decorate(name, SideOfGuest(play));
            play.Child.TapOnceThere("Cover");
            // Usual comes last, so the next round lays the table in the usual window size again.
            foreach (var size in (WindowSize[])[WindowSize.Wide, WindowSize.Usual])
            {
                play.Resize(size);
                play.Child.Wait(3);
                play.Picture($"behind-menu-{names[0]}");
                var edge = BoxOnScreen(play, play.Find("Foot/Right")).Max.Y;
                Assert.Equal(names.Order(), Placed(play));
                Assert.All(
                    play.Decorations(),
                    placed =>
                    {
                        var box = BoxOnScreen(play, placed);
                        // This is the share of the decoration's height below the menu's upper
                        // edge. With the edge at 120 and a box from 100 to 200 it is 20 / 100 =
                        // .2, which passes. A decoration wholly above the edge gives a negative
                        // share.
                        var hidden = (edge - box.Min.Y) / box.Size.Y;
                        Assert.True(hidden < .3f, $"{hidden:P0} of {placed.Name} is hidden");
                    }
                );
            }
            play.Child.TapOnceThere("CloseMenu/Close");
            play.Child.Wait(2);
        }
    }

    /// <summary>
    /// Must run right after the first guests who bring the panel have come in, as it follows the
    /// introduction from smoke through hinting, opening and closing without a touch.
    /// </summary>
    private static void SeeFirstComing(Playthrough play)
    {
        play.Child.WaitFor("PanelSmoke");
        play.Child.Wait(.4);
        play.Picture("smoke");
        Assert.False(play.DecorationTray().IsOn);
        Assert.True(play.Find("DecorationPanel").Get<Animator>()!.CurrentState(0).Is("Hinting"));
        play.Child.WaitUntil(() => play.DecorationTray().IsOn, "the tray to open by itself", 2);
        play.Child.WaitUntil(() => !play.DecorationTray().IsOn, "the tray to close by itself", 2);
        play.Child.Wait(.5);
        play.Picture("closed");

        // The first entry costs 12 and is exempt from the order; from the second on prices may not
        // fall. So 12, 1, 2, 2 would pass and 12, 2, 1 would not.
        var prices = play.DecorationEntries().Select(entry => entry.Price).ToArray();
        Assert.Equal([12, .. prices[1..].Order()], prices);
        // Stars are lit only on entries the player's level still locks, as many as the level they
        // need.
        Assert.All(
            play.DecorationEntries(),
            entry =>
                Assert.Equal(
                    entry.IsLocked(play.Resolve<GameDataSystem>().PlayerLevel.Value)
                        ? entry.ItemLevel
                        : 0,
                    entry.Stars.Count(star => star.ActiveSelf)
                )
        );
    }

    /// <summary>With six coins and one star.</summary>
    private static void Shop(Playthrough play, DecorationPoint taken, DecorationPoint empty)
    {
        play.Child.Tap(play.ScrollTo("Olives"));
        Assert.True(play.DecorationTray().IsOn);
        AssertLook(play, "CheckedMat", canBeBought: true);

        // Four drops or interruptions cost nothing: on the empty side, back over the panel,
        // through a pause with the finger still down, and with an entry that lacks stars.
        play.Decorate("CheckedMat", empty);
        SeeFlyHome(play, "CheckedMat");
        Expect(6);
        play.CarryDecoration("CheckedMat", taken);
        play.Child.Wait(.5);
        play.Picture("carried");
        play.Child.Carry(new(500, 160), .1);
        play.Child.LetGo();
        play.Child.Wait(.3);
        Expect(6);
        play.CarryDecoration("CheckedMat", taken);
        play.World.Pause(true);
        play.World.Pause(false);
        play.Child.Wait(.5);
        Expect(6);
        Refuse(play, "Popcorn", taken);
        Expect(6);

        // The parent's name joins side and kind, such as LeftCloth. Laying the same mat again is
        // refused without charge, while another mat replaces it at full price: 4 - 2 = 2.
        play.Decorate("CheckedMat", taken);
        Expect(4, "CheckedMat");
        Assert.Equal($"{taken}Cloth", play.Decorations()[0].Parent!.Name);
        play.Decorate("CheckedMat", taken);
        SeeFlyHome(play, "CheckedMat");
        Expect(4, "CheckedMat");
        play.Decorate("DottedMat", taken);
        Expect(2, "DottedMat");
        SeeSparkles(play, "WideSparkles");
        Refuse(play, "Rolls", taken);
        play.Decorate("Olives", taken);
        Expect(1, "DottedMat", "Olives");
        SeeSparkles(play, "NarrowSparkles");

        var grey = play.ScrollTo("Candlestick");
        play.Stretch("open panel", () => play.Tick());
        play.Picture("open", WindowSize.Narrow, WindowSize.Wide);
        // A sideways pull on a locked entry has to scroll the list, not pick the entry up or make
        // it refuse, hence the Idle state.
        play.Child.Drag(grey, grey - new Vector2(200, 0), .2);
        var swiped = play.DecorationEntry("Candlestick");
        Assert.InRange(grey.X - swiped.Transform.Position.X, 100, 300);
        Assert.True(swiped.Get<Animator>()!.CurrentState(1).Is("Idle"));

        // Names must be passed in alphabetical order, because Placed sorts. No carried copy may
        // still be active, so let a copy finish its flight first.
        void Expect(int coins, params string[] placed)
        {
            Assert.Equal(coins, play.Purse().Amount.Value);
            Assert.Equal(placed, Placed(play));
            Assert.DoesNotContain(
                play.Find("CarriedDecorations").Children,
                copy => copy.ActiveSelf
            );
        }
    }

    /// <summary>What isn't taken shows that, and doesn't merely vanish.</summary>
    private static void SeeFlyHome(Playthrough play, string name)
    {
        // Call this directly after letting go, while exactly one copy is in flight. After five
        // ticks it must be within 90 pixels of its entry, and the last wait lets it vanish before
        // Expect looks.
        var copy = play.Find("CarriedDecorations").Children.Single(copy => copy.ActiveSelf);
        play.Tick(3);
        play.Picture("flies-home");
        play.Tick(2);
        var entry = play.DecorationEntry(name).Transform.Position.AsVector2();
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(copy.Transform.Position), entry), 0, 90);
        play.Child.Wait(.3);
    }

    private static void Refuse(Playthrough play, string name, DecorationPoint side)
    {
        AssertLook(play, name, canBeBought: false);
        play.Decorate(name, side);
        play.Picture($"refused-{name}");
        Assert.True(play.DecorationEntry(name).Get<Animator>()!.CurrentState(1).Is("Confirming"));
    }

    /// <summary>
    /// Layer 0 of the animator holds whether the entry can be bought, layer 1 its reactions. An
    /// entry can therefore be CannotAfford and Confirming at once.
    /// </summary>
    private static void AssertLook(Playthrough play, string name, bool canBeBought)
    {
        var entry = play.DecorationEntry(name);
        Assert.Equal(!canBeBought, entry.ItemIcon!.IsDesaturated);
        Assert.True(
            entry.Get<Animator>()!.CurrentState(0).Is(canBeBought ? "Afford" : "CannotAfford")
        );
    }

    private static void SeeSparkles(Playthrough play, string name)
    {
        play.Child.Wait(.2);
        play.Picture(name);
        Assert.NotEqual(0, play.Find(name).GetInChildren<ParticleSystem>()!.ParticleCount);
    }

    /// <summary>Before the panel has gone for the open menu.</summary>
    private static void CloseMenuQuickly(Playthrough play)
    {
        // Opening the menu shuts the tray at once, and closing the menu again this early must
        // still bring back a working panel. The one coin left is just the price of Olives.
        play.Child.Tap("Cover");
        Assert.False(play.DecorationTray().IsOn);
        play.Child.TapOnceThere("CloseMenu/Close");
        play.Child.Wait(2);
        play.OpenDecorations();
        AssertLook(play, "Olives", canBeBought: true);
    }

    /// <summary>Right after each other, because people pass the window. No tick passes without the decorations.</summary>
    private static void CountCost(Playthrough play)
    {
        // The names bare and laid are those in the Figure attributes of the calling test. The
        // decorations must be switched on again before the second stretch, or both would measure
        // an empty table.
        var decorations = play.Find("Decorations");
        decorations.SetActive(false);
        play.Stretch("bare", static () => { });
        decorations.SetActive(true);
        play.Stretch("laid", () => play.Child.Wait(.5));
    }

    /// <summary>
    /// Only the first guest is looked at, so with two seated this names just one of the taken
    /// sides.
    /// </summary>
    private static DecorationPoint SideOfGuest(Playthrough play) =>
        play.Guests()[0].Transform.Position.X < play.Find("Decorations").Transform.Position.X
            ? Left
            : Right;

    private static IEnumerable<string> Placed(Playthrough play) =>
        play.Decorations().Select(placed => placed.Name).Order();

    private static float SizeOnScreen(Playthrough play, SceneObject thing)
    {
        var size = BoxOnScreen(play, thing).Size;
        return MathF.Max(size.X, size.Y);
    }

    /// <summary>
    /// Projects all mesh vertices through the rig's camera and bounds the results, so the box
    /// follows the visible shape at the current window size.
    /// </summary>
    private static Bounds BoxOnScreen(Playthrough play, SceneObject thing)
    {
        var seen = thing
            .GetAllInChildren<MeshRenderer>()
            .SelectMany(part => part.SharedMesh!.Vertices.Select(part.Transform.TransformPoint))
            .ToArray();
        var eye = play.Resolve<CameraEntities>().Rig!.Get<Camera>()!;
        return Bounds.Around(Array.ConvertAll(seen, eye.WorldToScreen));
    }
}
