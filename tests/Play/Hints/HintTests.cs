/*
 * Checks the hint hand by letting an Imitator do what it shows, and comparing what the finger
 * touches with an expected order. The tests bring a shared Playthrough into some situation, often
 * one that a child reached in its own way, and then either run Follow over a whole list of touches
 * or look at a single hand through NextTarget, WaitForHand or Imitate. As the Imitator listens to
 * the playthrough's ticks, it also fails a test when a hand leaves the window or stays away too
 * long, even while the test itself is doing something else.
 */
using Saucepan.Content.Hints;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Cutting;
using Saucepan.Play.Dining;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Hints;

/// <summary>
/// A child who can't read waits, and does what the hand shows. The tables name what its finger comes down on, in turn.
/// </summary>
public sealed class HintTests : IDisposable
{
    /// <summary>
    /// Fragments of paths, separated by spaces as Follow expects them. They have to be constants to
    /// be usable in the attributes below.
    /// </summary>
    private const string Fetching = "Fridge/TouchArea FoodLayout BackToOverview",
        Cutting = "Slice/TouchArea Tray3 ChefsKnife KnifeSurface Accept WaitingDish";

    private readonly Playthrough play = new();
    private readonly Imitator child;

    /// <summary>
    /// The playthrough must exist first, because the Imitator subscribes to its ticks. xUnit makes
    /// a new instance for each case, so no hand or game carries over.
    /// </summary>
    public HintTests() => child = new(play);

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Touches list what happens between choosing the dish and eating it, for one guest. The
    /// smoothie has no cutting: after the fridge its hand goes straight to WaitingDish.
    /// </summary>
    [Theory]
    [InlineData(
        "Salad",
        "13:6",
        $"RoundLettuce Next Leaf Next {Fetching} {Cutting} Tray3 Next Herbs Next Spoon Serving"
    )]
    [InlineData(
        "Sandwich",
        "13:6",
        $"SesameBun Next Knife Next {Fetching} {Cutting} Tray3 Next Herbs Next OliveStick Serving"
    )]
    [InlineData(
        "Pizza",
        "4:3",
        $"Dough TomatoJar Next YellowCheese Next {Fetching} {Cutting} Tray3 Next Button/Touch Next Herbs Next Knife Serving"
    )]
    [InlineData(
        "Pasta",
        "4:3",
        $"Penne Knob Next Pot {Fetching} {Cutting} Tray3 Next TomatoSauce Next Herbs Serving"
    )]
    [InlineData(
        "Wok",
        "13:6",
        $"YellowCurry Knob Next {Fetching} {Cutting} WhiteRice Next Tray3 Next Herbs Next Serving"
    )]
    [InlineData(
        "Smoothie",
        "4:3",
        $"TallGlass {Fetching} WaitingDish Tray3 Power1 Next WhippedCream Next Umbrella Serving"
    )]
    public void The_hand_leads_from_the_knock_to_the_clean_table(
        string recipe,
        string shape,
        string touches
    )
    {
        play.Resize(WindowSize.Parse(shape)!.Value);
        play.OpenRestaurant();
        var guests = play.WaitForKnocking();
        child.Favourite = recipe;
        var seconds = 0;
        play.Ticked += () =>
        {
            if (play.World.Clock.Frame % Clock.TicksPerSecond == 0)
                play.Picture($"{recipe}-second-{++seconds:000}");
        };
        // The hand shows the first salad; the child orders what it likes.
        var meals = guests.Select(_ => $"Cover Salad {touches} Portion");
        // The meal repeats per guest. Two guests give "Door Cover Salad … Portion Cover Salad …
        // Portion Coin Simple Sponge", and the run ends only when the guests are gone and no spots
        // are left.
        Follow(
            recipe,
            $"Door {string.Join(' ', meals)} Coin Simple Sponge",
            () => play.Guests().Count == 0 && play.Spots().Length == 0
        );
    }

    [Theory]
    [InlineData("4:3")]
    [InlineData("13:6")]
    public void The_hand_leads_through_each_station_and_out_of_it(string shape)
    {
        (CameraTargetTag Station, Action? Choose, string Touches)[] visits =
        [
            (Slice, null, "Tray1 ChefsKnife KnifeSurface Accept"),
            (Stove, null, "Tray1 Knob Accept"),
            (Stove, () => play.ChooseCookware(HeatType.Deepfry), "Tray1 Knob Grip Accept"),
            (Oven, null, "Tray1 Button/Touch Accept"),
            // The oven's own hint shows only once.
            (Oven, () => play.Child.Tap("Container/Handle"), "Handle Tray1 Button/Touch Accept"),
            (Barbecue, null, "Tray1 Lever Accept"),
            (Blender, null, "Tray1 Power2 Accept"),
            (TrashBin, null, "BackToOverview"),
        ];
        play.Resize(WindowSize.Parse(shape)!.Value);
        play.GoToKitchen();
        // With nothing to prepare, a station has only its way out. Distinct keeps Stove and Oven,
        // which are listed twice, from being visited twice here.
        foreach (var station in visits.Select(static visit => visit.Station).Distinct())
            Visit(station, null, "BackToOverview");
        foreach (var (station, choose, touches) in visits)
        {
            // The bin gets a potato as well, yet its only touch is BackToOverview: the hand must
            // not lead a child to throw food away. The tray is checked for that afterwards.
            play.FillTray(1, "Potato");
            Visit(station, choose, touches);
            Assert.NotEmpty(play.Tray(1).SerializedItems);
            var isPrepared = station != TrashBin;
            // After real preparation the hand moves on to the dish; after the bin the potato is
            // still raw, so it goes to the cutting board.
            Assert.Contains(isPrepared ? "WaitingDish" : "Slice/TouchArea", child.NextTarget());
        }

        for (var tray = 1; tray <= 5; tray++)
            play.FillTray(tray, "Potato");
        Assert.Contains("Slice/TouchArea", child.NextTarget());
        var board = play.Child.PlaceOf("CuttingBoard", mustBeOnTop: false);
        // Touching the slicing area isn't enough: the finger must come down within 20 of the board
        // itself, even if something covers it. NextTarget has just waited for a hand, so Seen
        // isn't null.
        Assert.InRange(Vector2.Distance(board, child.Seen!.Shown!.Value.From), 0, 20);

        // Choose runs only once the station is reached. The visit ends when the camera rests at
        // the overview, so the touches must include the way out.
        void Visit(CameraTargetTag station, Action? choose, string touches)
        {
            play.GoTo(station);
            play.Child.Wait(.5);
            choose?.Invoke();
            Follow(
                $"{station}",
                touches,
                () => play.Resolve<CameraEntities>().Rig!.RestsAt(Overview)
            );
        }
    }

    [Theory]
    [InlineData(90)]
    [InlineData(10)]
    [InlineData(140)]
    public void After_a_cut_of_the_childs_own_the_hand_halves_both_halves_of_the_pizza(float cut)
    {
        play.ComeIn();
        play.OrderAndBegin("Pizza");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.SkipTo(Step.Step3, Stage.Stage4);
        play.Cut(cut);
        child.Imitate($"pizza-cut-at-{cut}");
        // One cut of the child's own makes two pieces, and a single imitated gesture must split
        // both, which gives four. The smallest has to be at least .6 of the largest: .2 and .3
        // pass with .67, .15 and .35 fail with .43.
        play.WaitForCut();
        var sizes = Array.ConvertAll(play.Slices(), CuttingSteps.VolumeOf);
        Assert.Equal(4, sizes.Length);
        Assert.InRange(sizes.Min() / sizes.Max(), .6f, 1);
    }

    [Fact]
    public void The_hand_points_at_no_glass_once_another_is_chosen()
    {
        play.ComeIn();
        play.Order("Smoothie");
        Assert.Contains("TallGlass", child.NextTarget());
        play.Child.Tap("RoundGlass");
        // The assertion sits inside the condition so that it holds at every check until the next
        // step, not just at the end.
        play.Child.WaitUntil(
            () =>
            {
                Assert.Null(child.Seen);
                return play.Position().Step == Step.Step2;
            },
            "the choice"
        );
    }

    [Fact]
    public void Without_fruit_the_hand_leads_back_from_the_juicer()
    {
        play.ComeIn();
        play.OrderAndSkipToTrays("Smoothie");
        Follow("no-fruit", "Back", () => play.Position().Step == Step.Step2);
    }

    [Fact]
    public void The_hand_leads_on_where_the_child_has_gone_its_own_way()
    {
        play.GoToKitchen();
        play.GoTo(Fridge);
        play.Child.Wait(.5);
        play.MoveShelves(450);
        // Closes the trays, so the hand has to ask for the handle before it can lead to food.
        play.Child.Tap("Container/Handle");
        Follow("trays-closed", "Handle FoodLayout", () => play.Tray(3).ItemTemplate.Value != null);

        play.GoTo(Stove);
        play.Child.Wait(.5);
        play.FillTray(1, "Potato");
        // The finger is still down when the game pauses and resumes, and no LetGo follows. The
        // hand must come back all the same.
        play.Child.Hold(play.World.Screen.Size.Value * new Vector2(.5f, .9f));
        play.World.Pause(true);
        play.World.Pause(false);
        Assert.Contains("Tray1", child.Imitate("minimised"));

        play.TurnKnobTo(1);
        // This may take longer than the Imitator's patience of 10 s, because food on the heat
        // counts as something to watch until it is half cooked.
        Assert.Equal("WayOnHint", child.WaitForHand(seconds: 12.5).Name);
        Assert.InRange(play.OutOfTray(1)[0].Heat().CookedPercent.Value, .12f, .3f);
        play.TurnKnobTo(0);
        Assert.Equal("KnobHint", child.WaitForHand().Name);
        // Nobody obeys the knob hint here; the hand must then give up on it and offer the way out.
        play.Child.WaitUntil(() => child.Seen?.Name == "WayOnHint", "the way on", 10);
        Assert.Contains("Accept", child.Imitate("stove-off"));

        play.WaitAt(Overview);
        play.GoTo(Slice);
        play.PutOnBoard("Avocado");
        // The avocado isn't for the grater, so the hand has to ask for another knife before it
        // shows a cut.
        play.TakeKnife(KnifeType.Grater);
        Follow(
            "not-for-grating",
            "ChefsKnife KnifeSurface",
            () => play.CanTouch(OpenKitchenSteps.AcceptButton)
        );
    }

    [Fact]
    public void The_hand_takes_hold_of_a_portion_whose_middle_is_a_gap()
    {
        play.ComeIn();
        play.CookAndServe();
        // Moves only the middle of the bounds away and keeps their size, so a hand that simply
        // aimed there would miss the food.
        foreach (var portion in play.Portions())
            portion.VisibleBounds = portion.VisibleBounds with { Center = Vector3.UnitY };
        Assert.Contains("Portion", child.Imitate("gap"));
    }

    [Fact]
    public void Guests_drink_wherever_the_hand_ends_as_they_sway()
    {
        play.OpenRestaurant();
        HashSet<string> seen = [];
        // Guests may come back. Add returns false for one already seen, whose dish is then just
        // finished, until four different names have had their turn.
        while (seen.Count < 4)
        {
            play.CookAndServe("Smoothie");
            var guest = play.Diner();
            if (seen.Add(guest.Name))
            {
                var hand = child.WaitForHand();
                // The hand's end moves along with the guest. Four seconds of ends are gathered,
                // and the lowest and highest are tried as the hardest places to drink from.
                HashSet<Vector2> ends = [];
                for (var ticks = 0; ticks < 4 * Clock.TicksPerSecond; ticks++)
                {
                    ends.Add(hand.Shown!.Value.To);
                    play.Tick();
                }
                foreach (var end in new[] { ends.MinBy(end => end.Y), ends.MaxBy(end => end.Y) })
                    Drink(guest, end);
            }
            play.FinishDish();
            play.WaitAt(Table);
        }

        void Drink(CharacterComponent guest, Vector2 end)
        {
            var glass = play.Portions().Single();
            play.HoldOut(glass, end);
            play.Child.WaitUntil(
                () => glass.PercentageRemaining.Value < 1,
                $"{guest.Name} to drink at {end}",
                1
            );
            // The glass is let go and filled again only after the guest has calmed down, so the
            // second end is tested from the same start as the first.
            play.Child.LetGo();
            play.WaitUntilShows(guest, "None");
            glass.PercentageRemaining.Value = 1;
        }
    }

    [Fact]
    public void The_hand_asks_for_pasta_until_a_plateful_is_in_the_pot_or_some_is_cooking()
    {
        play.ComeIn();
        play.Order("Pasta");
        play.HoldPackage("Penne");
        Assert.Equal(GestureKind.Shake, child.WaitForHand(3).Shown!.Value.Kind);
        play.Child.Wait(1.5);
        play.Picture("shake-here");
        // Shaking until 3 falls short of a plateful: the hand hides during the shaking, but asks
        // for more Penne afterwards. Turning on the heat moves it to the knob, and turning it off
        // brings the request back. Shaking until 16 is enough, so the knob follows with the heat
        // still off.
        play.ShakeUntil(3);
        Assert.Null(child.Seen);
        play.Child.LetGo();
        Assert.Contains("Penne", child.NextTarget());
        play.TurnKnobTo(1);
        Assert.Contains("Knob", child.NextTarget());
        play.TurnKnobTo(0);
        Assert.Contains("Penne", child.NextTarget());

        play.HoldPackage("Penne");
        play.ShakeUntil(16);
        play.Child.LetGo();
        Assert.Contains("Knob", child.NextTarget());
    }

    [Fact]
    public void The_hand_goes_to_whole_food_on_the_board_before_it_leads_away()
    {
        play.GoToKitchen();
        play.GoTo(Slice);
        play.PutOnBoard("Avocado");
        play.PutOnBoard("Tomato", tray: 2);
        Follow(
            "two-foods",
            "ChefsKnife KnifeSurface Accept",
            () => play.Resolve<CameraEntities>().Rig!.RestsAt(Overview)
        );
        // Follow can't tell one cut food from two, since KnifeSurface may be touched repeatedly.
        // Hence both trays are checked for food left whole.
        Assert.All([1, 2], tray => Assert.False(play.Tray(tray).Intact.Value));
    }

    /// <param name="touches">Each is a part of a path, and may be touched several times in a row.</param>
    private void Follow(string picture, string touches, Func<bool> isDone)
    {
        var (expected, at) = (touches.Split(' '), -1);
        child.ImitateUntil(
            isDone,
            picture,
            touched =>
            {
                // The next fragment is tried first, then the current one may repeat. For
                // "ChefsKnife KnifeSurface Accept", touching knife, surface, surface, accept moves
                // at through 0, 1, 1, 2. Max lets a wrong first touch fail against the first
                // fragment, as at is still -1.
                if (at + 1 < expected.Length && touched.Contains(expected[at + 1]))
                    at++;
                Assert.Contains(expected[Math.Max(at, 0)], touched);
            }
        );
        // Being done early is a failure too: every expected touch must have had its turn.
        Assert.Equal(expected.Length - 1, at);
    }
}
