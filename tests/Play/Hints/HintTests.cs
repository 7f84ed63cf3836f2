using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Kitchen.OpenKitchen;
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
    private const string Fetching = "Fridge/TouchArea FoodLayout BackToOverview";

    private static readonly string[] OptionalHands =
    [
        "CondimentHint",
        "SpoonHint",
        "SauceHint",
        "CreamHint",
        "UmbrellaHint",
        "SandwichStep3Stage3Hint",
    ];

    private readonly Playthrough play = new();
    private readonly Imitator child;

    public HintTests() => child = new(play);

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(
        "Salad",
        "4:3",
        $"RoundLettuce Next Leaf Next {Fetching} Tray3 Next Herbs Next Spoon Serving Portion"
    )]
    [InlineData(
        "Sandwich",
        "13:6",
        $"SesameBun Next Knife Next {Fetching} Tray3 Next Herbs Next OliveStick Serving Portion"
    )]
    [InlineData(
        "Pizza",
        "4:3",
        $"Dough TomatoJar Next YellowCheese Next {Fetching} Tray3 Next Button/Touch Next Herbs Next Knife Serving Portion"
    )]
    [InlineData(
        "Pasta",
        "13:6",
        $"Penne Knob Next Pot {Fetching} Tray3 Next TomatoSauce Next Herbs Serving Portion"
    )]
    [InlineData(
        "Wok",
        "4:3",
        $"YellowCurry Knob Next {Fetching} WhiteRice Next Tray3 Next Herbs Next Serving Portion"
    )]
    [InlineData(
        "Smoothie",
        "13:6",
        $"TallGlass {Fetching} Tray3 Power1 Next WhippedCream Next Umbrella Serving Portion"
    )]
    public void The_hand_leads_from_the_order_to_the_empty_plate(
        string recipe,
        string shape,
        string touches
    )
    {
        play.Resize(WindowSize.Parse(shape)!.Value);
        play.ComeIn();
        play.Order(recipe);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        play.WaitAtRest();

        Follow(
            recipe,
            touches,
            () => play.Position().Step == Step.None,
            afterTouch: touched =>
            {
                if (touched.Contains("BackToOverview"))
                    LeaveOpenKitchen();
                else if (touched.Contains("Portion"))
                    play.Child.Wait(1.5);
                else if (recipe == "Pasta" && touched.Contains("Knob"))
                    WatchPot();
            }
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
        foreach (var station in visits.Select(static visit => visit.Station).Distinct())
            Visit(station, null, "BackToOverview");
        foreach (var (station, choose, touches) in visits)
        {
            play.FillTray(1, "Potato");
            Visit(station, choose, touches);
            Assert.NotEmpty(play.Tray(1).SerializedItems);
        }

        play.FillTray(1, "Potato");
        Visit(Slice, null, visits[0].Touches);
        Follow("overview", "WaitingDish", () => play.Position().Step == Step.Step3);

        void Visit(CameraTargetTag station, Action? choose, string touches)
        {
            play.GoTo(station);
            play.Child.Wait(.5);
            choose?.Invoke();
            var hasLeft = false;
            Follow(
                $"{station}",
                touches,
                () => hasLeft,
                touched => hasLeft = touched.Contains("Accept") || touched.Contains("Overview")
            );
            play.WaitAt(Overview);
        }
    }

    [Fact]
    public void The_hand_leads_from_the_door_to_the_order_and_through_the_cleaning()
    {
        play.OpenRestaurant();
        play.WaitForKnocking();
        Follow(
            "table",
            "Door Cover Salad",
            () => play.Position().Step == Step.Step1,
            touched =>
            {
                if (touched.Contains("Door"))
                    play.LetGuestsIn();
                else if (touched.Contains("Salad"))
                    play.Child.Wait(3);
            }
        );

        play.GiveUp();
        for (var hungry = play.Guests().Count; hungry > 0; hungry--)
        {
            play.CookAndServe();
            play.FeedDish();
        }
        play.WaitAt(Cleaning);
        Follow(
            "cleaning",
            "Coin Bowl Sponge",
            () => !play.IsCleaningTime(),
            _ =>
                play.Child.WaitUntil(
                    () => play.Spots().Length > 0 || !play.IsCleaningTime(),
                    "the end"
                )
        );
    }

    [Fact]
    public void Without_fruit_the_hand_leads_back_from_the_juicer()
    {
        play.ComeIn();
        play.OrderAndSkipToTrays("Smoothie");
        Follow(
            "no-fruit",
            "Back",
            () => play.Position().Step == Step.Step2,
            _ => play.WaitAtRest()
        );
    }

    [Fact]
    public void The_hand_leads_on_where_the_child_has_gone_its_own_way()
    {
        play.GoToKitchen();
        play.GoTo(Fridge);
        play.Child.Wait(.5);
        play.MoveShelves(450);
        play.Child.Tap("Container/Handle");
        Follow("trays-closed", "Handle FoodLayout", () => play.Tray(3).ItemTemplate.Value != null);

        play.GoTo(Stove);
        play.Child.Wait(.5);
        play.FillTray(1, "Potato");
        play.Child.Hold(play.World.Screen.Size.Value * new Vector2(.5f, .9f));
        play.World.Pause(true);
        play.World.Pause(false);
        Assert.Contains("Tray1", child.Imitate(child.WaitForHand(), "minimised"));

        play.TurnKnobTo(1);
        Assert.Equal("WayOnHint", child.WaitForHand(seconds: 12.5).Name);
        Assert.InRange(play.OutOfTray(1)[0].Heat().CookedPercent.Value, .12f, .3f);
        play.TurnKnobTo(0);
        Assert.Equal("KnobHint", child.WaitForHand().Name);
        Assert.Contains("Accept", child.Imitate(child.WaitForHand("KnobHint", 10), "stove-off"));

        play.WaitAt(Overview);
        play.GoTo(Slice);
        play.PutOnBoard("Avocado");
        play.TakeKnife(KnifeType.Grater);
        Follow(
            "not-for-grating",
            "ChefsKnife KnifeSurface",
            () => play.CanTouch(OpenKitchenSteps.AcceptButton),
            _ => play.Child.Wait(.5)
        );
    }

    [Fact]
    public void The_hand_takes_hold_of_a_portion_whose_middle_is_a_gap()
    {
        play.ComeIn();
        play.CookAndServe();
        foreach (var portion in play.Portions())
            portion.VisibleBounds = portion.VisibleBounds with { Center = Vector3.UnitY };
        Assert.Contains("Portion", child.Imitate(child.WaitForHand(), "gap"));
    }

    /// <param name="touches">Each is a part of a path, and may be touched several times in a row.</param>
    private void Follow(
        string picture,
        string touches,
        Func<bool> isDone,
        Action<string>? afterTouch = null
    )
    {
        var (expected, at) = (touches.Split(' '), -1);
        string? tried = null;
        for (var acts = 0; !isDone(); acts++)
        {
            var hand = child.WaitForHand(besides: tried);
            Assert.True(acts < 40, $"{hand.Name} doesn't lead on");
            tried = OptionalHands.Contains(hand.Name) ? hand.Name : null;
            var touched = child.Imitate(hand, picture);
            if (at + 1 < expected.Length && touched.Contains(expected[at + 1]))
                at++;
            Assert.Contains(expected[Math.Max(at, 0)], touched);
            afterTouch?.Invoke(touched);
        }
        Assert.Equal(expected.Length - 1, at);
    }

    private void WatchPot()
    {
        play.Child.Wait(.4);
        if (play.Stove().Level == 3)
            play.Child.WaitUntil(() => play.CanTouch("NextButton"), "the pasta", 10);
    }

    /// <summary>With food that isn't prepared yet, the stations invite the child themselves.</summary>
    private void LeaveOpenKitchen()
    {
        play.WaitAt(Overview);
        var stations = play.World.Scenes.All<OpenKitchenHintComponent>();
        play.Child.WaitUntil(
            () => stations.Exists(static station => station.IsHinting.Value),
            "a station's hint",
            5.5
        );
        play.Tick(3);
        Assert.Null(child.Seen);
        play.Press(OpenKitchenSteps.WaitingDish);
    }
}
