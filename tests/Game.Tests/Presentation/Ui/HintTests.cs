/*
 * Checks which hints GenericStageHintSystem announces as stages, touches, cuts and a stage panel
 * come and go. The constructor gives each hint a preference of its own and records under its name
 * every EnablerPreferenceChangedEvent. A test publishes events with Reach or moves the finger,
 * then calls Heard, which lets the system react and hands back what was told since the last call.
 */
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Hints;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class HintTests : IDisposable
{
    private const string Hidden = "hide required, hide optional";

    private static readonly Vector2 Anywhere = new(100, 100);

    private readonly TestScreen screen = new();
    private readonly List<string> told = [];
    private readonly Dictionary<EnablerPreferenceReactiveProperty, string> names = [];

    public HintTests()
    {
        var hints = screen.Resolve<GenericStageHintSystem>();
        hints.RequiredHintDisablerPreference = Named("hide required", new());
        hints.OptionalHintDisablerPreference = Named("hide optional", new());
        // The order counts: pour names no recipe and knead, which suits pizza only, stands before
        // it. Pizza in Step1 must give knead, while pasta falls through to pour.
        hints.Hints.Add(Named("knead", new() { Step = Step.Step1, Recipe = RecipeType.Pizza }));
        hints.Hints.Add(Named("pour", new() { Step = Step.Step1 }));
        screen
            .Events.OnEvent<EnablerPreferenceChangedEvent>()
            .Subscribe(changed => told.Add(names[changed.Preference]));
    }

    [Fact]
    public void The_last_place_of_a_burst_decides_and_the_first_hint_that_suits_it()
    {
        // No tick passes between these two calls, so the system sees them as one burst and only
        // the pizza may leave a trace.
        Reach(RecipeType.Pasta, Step.Step1);
        Reach(RecipeType.Pizza, Step.Step1);
        Assert.Equal($"{Hidden}, knead", Heard());

        Reach(RecipeType.Pasta, Step.Step1);
        Assert.Equal($"{Hidden}, pour", Heard());
        Reach(RecipeType.Pasta, Step.Step2);
        Assert.Equal(Hidden, Heard());
    }

    [Fact]
    public void A_finger_on_the_screen_hides_the_hint_but_a_cut_hides_it_until_it_is_done()
    {
        Reach(RecipeType.Pizza, Step.Step1);
        Heard();

        screen.Press(Anywhere);
        Assert.Equal(Hidden, Heard());
        screen.Release(Anywhere);
        Assert.Equal("knead", Heard());

        // Progress above 0 and below 1 keeps the hint away, so lifting the finger at 0.5 must not
        // bring it back; progress 1 does.
        screen.Events.Publish(new SliceProgressEvent(null, 0, null));
        screen.Events.Publish(new SliceProgressEvent(null, 0.5f, null));
        screen.Press(Anywhere);
        screen.Release(Anywhere);
        Assert.Equal(Hidden, Heard());
        screen.Events.Publish(new SliceProgressEvent(null, 1, null));
        Assert.Equal("knead", Heard());
    }

    [Fact]
    public void When_the_child_may_go_on_only_the_required_hints_go()
    {
        var panel = new StageToggle();
        screen.Show(
            screen.Element("StagePanel", default, new(100), null, panel, new StagePanelComponent())
        );
        Reach(RecipeType.Pizza, Step.Step1);
        Heard();

        panel.IsOn = true;
        Assert.Equal("hide required", Heard());
        screen.Press(Anywhere);
        screen.Release(Anywhere);
        // The panel is still on, so neither the touch nor its end has anything new to announce.
        Assert.Equal("", Heard());
    }

    public void Dispose() => screen.Dispose();

    private HintPreference Named(string name, Hint hint)
    {
        // The preference must be in place before it serves as key, because the subscription looks
        // up the name of each one that changes and would throw on an unknown one.
        hint.EnablerPreference.Value = new();
        names[hint.EnablerPreference] = name;
        return new() { Hint = hint };
    }

    private void Reach(RecipeType recipe, Step step)
    {
        var target = new CameraTarget { Type = CameraTargetTag.Stove };
        screen.Events.Publish(
            new StageNavigationEvent(
                new(step, Stage.Stage1),
                recipe,
                CameraState.Idle,
                target,
                target.Type
            )
        );
    }

    /// <summary>
    /// Three ticks give the system time to answer. Clearing the list makes each call report only
    /// its own span, so a call whose result is ignored serves to drop earlier news.
    /// </summary>
    private string Heard()
    {
        screen.Tick(3);
        var heard = string.Join(", ", told);
        told.Clear();
        return heard;
    }
}
