/*
 * Tries the gates that keep children out of the parents' center: arithmetic, slider and year of
 * birth. Some tests reach a gate through the whole game, while the others ask
 * TavParentsLockManager for one in a sample scene and collect its answers in outcomes. The country
 * code CN chooses arithmetic, and easy mode for an access point turns that into the slider. Both
 * must be set before the gate opens.
 */
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.ParentsLock;
using Tav.Base.ParentsLock.Core;

namespace Saucepan.Play.Parents;

public sealed class ParentsGateTests
{
    private const string Sample = "Samples/ParentsCenter";

    /// <summary>
    /// Gets one entry for each callback. xUnit makes a new instance for each test, so it starts
    /// empty.
    /// </summary>
    private readonly List<bool> outcomes = [];

    [Fact]
    public void In_China_the_arithmetic_gate_and_the_slider_are_failed_and_passed()
    {
        using var play = new Playthrough(new() { Locale = "zh_CN" });
        play.Child.WaitFor("ForParents");
        TavBase.Instance.RuntimeCoreData.gameInformationData.countryCode = TavBaseCountryCode.CN;

        play.OpenGate();
        play.Picture("gate-arithmetic");
        var answer = Answer(play);
        for (var tries = 0; tries < 3; tries++)
        {
            play.WaitForGate();
            Assert.Equal(answer, Answer(play));
            // Gives a wrong digit from 1 to 9 for each answer: 4 becomes 5, and 9 becomes 1.
            play.EnterDigits(answer % 9 + 1);
        }
        // The right key comes too late while the failed gate shrinks.
        play.Child.Wait(1.2);
        play.EnterDigits(answer);
        play.Child.Wait(1);
        Assert.False(TavBase.IsOnScreen);
        play.OpenGate();
        play.EnterDigits(Answer(play));
        play.Child.TapOnceThere("Center/Close", 1);

        // From here on, the same button leads to the slider instead of the formula.
        PublishEasyMode("TavMyCenterOpenMyCenterButton");
        play.OpenGate();
        Slide(play, 0.9f);
        play.WaitForGate();
        // A slide that falls short sends the handle back to the start.
        Assert.Equal(0, play.Find("Slider").Get<Slider>()!.Value);
        play.Child.Press(Key.Escape);
        Assert.False(TavBase.IsOnScreen);

        play.OpenGate();
        play.Child.Hold("Handle");
        play.Child.Carry(PlaceOnTrack(play, 0.45f));
        play.Picture("gate-slider");
        play.Child.Carry(PlaceOnTrack(play, 0.97f));
        play.Child.LetGo();
        play.Child.TapOnceThere("TavGameSettings", 1);
        play.Picture("settings-chinese");
    }

    /// <summary>
    /// The limits fit a current year of 2026: 2012 gives 14 and 1926 gives 100, while 2013 gives
    /// 13, 1925 gives 101 and 9999 lies ahead.
    /// </summary>
    [Fact]
    public void The_year_gate_lets_in_ages_from_14_to_100()
    {
        using var play = new SingleScene(Sample);
        foreach (
            var (year, passes) in new[]
            {
                (2012, true),
                (2013, false),
                (1926, true),
                (1925, false),
                (9999, false),
            }
        )
        {
            Ask(play);
            play.EnterDigits(year);
            play.Child.Wait(1.5);
            // A wrong year leaves the gate open without an outcome, and closing it adds false.
            // After a right year the outcome is already there, and closing must not add another.
            TavParentsLockManager.ForceClose();
            play.Tick();
            Assert.Equal([passes], outcomes);
        }
    }

    [Fact]
    public void A_gate_that_opened_in_a_tall_window_still_fits_a_wide_one()
    {
        using var play = new SingleScene(Sample);
        play.Resize(WindowSize.Tall);
        Ask(play);
        play.Resize(WindowSize.Usual);
        play.Picture("gate-widened");
        var card = play.Find("Gate/ShakeSpace/Body/Card").Get<RectTransform>()!;
        // The card's upper edge has to lie inside the window after the change from tall to wide.
        var top = card.Transform.TransformPoint(new(0, card.Rect.Top, 0));
        Assert.InRange(top.Y, 0, play.World.Screen.Size.Value.Y);
    }

    [Fact]
    public void Escape_is_swallowed_while_busy_then_deletes_and_then_closes()
    {
        using var play = new SingleScene(Sample);
        // Stands behind the gate and fails the test if the gate lets an Escape through.
        play.World.Keyboard.Back.Serve(
            ScreenLayer.Game,
            () => Assert.Fail("Escape got past the gate")
        );
        TavParentsLockManager.Show(outcomes.Add);
        // Comes while the gate is still opening, so it must neither close the gate nor yield an
        // outcome.
        play.Child.Press(Key.Escape);
        play.WaitForGate();
        // Two digits take two Escapes to delete, and only the third closes the gate with false.
        play.EnterDigits(19);
        play.Child.Press(Key.Escape);
        Assert.Equal("", play.Find("Slot1/Text").Get<Text>()!.Content);
        play.Child.Press(Key.Escape);
        Assert.Empty(outcomes);
        play.Child.Press(Key.Escape);
        Assert.Equal([false], outcomes);
    }

    [Fact]
    public void Every_request_has_exactly_one_outcome()
    {
        using var play = new SingleScene(Sample);
        TavParentsLockManager.Show(passed =>
        {
            outcomes.Add(passed);
            // Closing from inside the callback must not call it a second time.
            TavParentsLockManager.ForceClose();
        });
        play.PassGate();
        Assert.Equal([true], outcomes);

        Ask(play);
        play.EnterDigits(1985);
        // The year is right, but closing comes before the gate reports it. The wait shows that no
        // late true follows.
        TavParentsLockManager.ForceClose();
        play.Child.Wait(1);
        Assert.Equal([false], outcomes);

        // With this flag, Show answers true at once and opens no gate, while ForceShow opens one
        // all the same.
        TavBase.Instance.RuntimeCoreData.baseInformationData.killParentsLock = true;
        TavParentsLockManager.Show(outcomes.Add);
        Assert.Equal([false, true], outcomes);
        Assert.False(TavParentsLockManager.IsActiveAndVisible);
        TavParentsLockManager.ForceShow(outcomes.Add);
        Assert.True(TavParentsLockManager.IsActiveAndVisible);
    }

    [Fact]
    public void The_slider_only_passes_when_it_is_dragged_after_the_opening()
    {
        using var play = new SingleScene(Sample);
        TavBase.Instance.RuntimeCoreData.gameInformationData.countryCode = TavBaseCountryCode.CN;
        PublishEasyMode("Test");
        TavParentsLockManager.Show(outcomes.Add, "Test");
        play.Tick(4);
        // A tap during the opening must not disturb it, so the body still has to reach its full
        // scale of 1.
        play.Child.Tap("Handle");
        play.WaitForGate();
        Assert.Equal(1, play.Find("ShakeSpace/Body").Transform.LocalScale.X, 0.001f);

        // A tap at the far end is no drag, so it doesn't pass.
        play.Child.Tap(PlaceOnTrack(play, 1));
        play.Child.Wait(1);
        // This share and 0.956 enclose the limit from both sides.
        Slide(play, 0.954f);
        play.Child.Wait(1);
        Assert.Empty(outcomes);
        Slide(play, 0.956f);
        play.Child.Wait(1);
        Assert.Equal([true], outcomes);
    }

    [Fact]
    public void There_are_forty_formulas_of_both_kinds_and_a_key_for_every_result()
    {
        using var play = new SingleScene(Sample);
        var formulas = new TavParentsLockFormulasReader().GetCSVData();
        Assert.True(formulas.Count >= 40);
        Assert.Equal(["x", "÷"], formulas.Select(formula => formula.Operator).Distinct());
        // Keeps each result to a single digit key, which the wrong digits in the arithmetic test
        // also rely on.
        Assert.All(formulas, formula => Assert.InRange(formula.GetResult(), 1, 9));
        Assert.All(
            formulas,
            formula => Assert.True(formula.Operator == "x" || formula.Num1 % formula.Num2 == 0)
        );
    }

    /// <summary>
    /// With two dollar signs, only double braces are filled in, so the single ones stay part of the
    /// JSON.
    /// </summary>
    private static void PublishEasyMode(string accessPoint) =>
        TavBaseEventAggregator
            .GetEvent<OnParentsLockDataEvent>()
            .Publish(
                $$"""{ "accessPointConfigs": [{ "accessPoint": "{{accessPoint}}", "easyModeEnabled": true }] }"""
            );

    /// <summary>
    /// Looks up the formula on show by its text without the equals sign: "2x3=" is sought as "2x3"
    /// and gives 6.
    /// </summary>
    private static int Answer(PlayedGame play) =>
        TavParentsLockFormulasReader
            .GetFormula(play.Find("Formula/Text").Get<Text>()!.Content.TrimEnd('='))!
            .GetResult();

    private static void Slide(PlayedGame play, float share) =>
        play.Child.Drag(PlaceOnTrack(play, 0), PlaceOnTrack(play, share));

    /// <summary>
    /// Share 0 is the left end and 1 the right. With X at -200 and a width of 400, 0.9 gives 160,
    /// which is then turned into a place in the scene.
    /// </summary>
    private static Vector2 PlaceOnTrack(PlayedGame play, float share)
    {
        var way = play.Find("Track/Way").Get<RectTransform>()!;
        return way
            .Transform.TransformPoint(new(way.Rect.X + way.Rect.Width * share, 0, 0))
            .AsVector2();
    }

    private void Ask(PlayedGame play)
    {
        // Clears earlier answers, so a test can compare the list with this request's outcome
        // alone.
        outcomes.Clear();
        TavParentsLockManager.Show(outcomes.Add);
        play.WaitForGate();
    }
}
