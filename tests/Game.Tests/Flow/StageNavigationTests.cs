/*
 * Checks what a recipe's change of CurrentStage sets in motion: the viewpoint the camera gets, the
 * toggles that are switched and the events that are published. Open makes a Restaurant with
 * StageNavigationSystem in it, and At describes one step by its position, its viewpoint and the
 * toggles to switch on there. The tests write the camera's state by hand, Idle meaning that it has
 * arrived, since the toggles of a step wait for that. The later tests turn to the buttons that
 * lead forward and back, and to how a toggle is found by its path.
 */
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Flow;

public class StageNavigationTests
{
    /// <summary>
    /// Both positions lie in the same step and differ only in the stage, so code that compares
    /// steps alone would take them for one.
    /// </summary>
    private static readonly StepStage First = new(Step.Step1, Stage.Stage1);
    private static readonly StepStage Second = new(Step.Step1, Stage.Stage2);

    [Fact]
    public void A_move_between_stations_is_told_twice_on_the_way_and_once_on_arrival()
    {
        using var kitchen = Open();
        kitchen.AddTarget(CameraTargetTag.Table);
        var stove = kitchen.AddTarget(CameraTargetTag.Stove);
        var wok = kitchen.AddRecipe(
            RecipeType.Wok,
            At(default, CameraTargetTag.Table),
            At(First, CameraTargetTag.Stove)
        );
        var told = new List<string>();
        kitchen
            .Events.OnEvent<StageNavigationEvent>()
            .Subscribe(e => told.Add($"{e.CameraTargetTag} {e.CameraState}"));
        // The rig answers a new target at once, as the real one does.
        kitchen.Camera.CameraTarget.Subscribe(_ =>
            kitchen.Camera.State.Value = CameraState.Transitioning
        );

        // The camera first comes to rest at the table, and what that tells is thrown away, so the
        // list holds nothing but the move to the stove.
        kitchen.Camera.State.Value = CameraState.Idle;
        told.Clear();
        // This one write causes both Transitioning entries: it sets the new target, and the
        // subscription above answers by changing the camera's state before the write returns.
        wok.CurrentStage.Value = First;
        Assert.Same(stove, kitchen.Camera.CameraTarget.Value);
        kitchen.Camera.State.Value = CameraState.Idle;
        Assert.Equal(["Stove Transitioning", "Stove Transitioning", "Stove Idle"], told);
    }

    [Fact]
    public void Toggles_are_switched_once_at_rest_and_again_only_at_another_position()
    {
        using var kitchen = Open();
        kitchen.AddTarget(CameraTargetTag.Stove);
        var lid = new StageToggle();
        kitchen.Add("Lid", lid);
        var pasta = kitchen.AddRecipe(
            RecipeType.Pasta,
            At(
                First,
                CameraTargetTag.Stove,
                new StageElement(true, PanelTags.StagePanel),
                new StageElement(true, PanelTags.Custom, "Lid")
            ),
            At(Second, CameraTargetTag.Stove)
        );
        kitchen.Camera.State.Value = CameraState.Idle;
        // The camera already rests and has no way to go, so the toggles must be switched at once
        // and not wait for another arrival.
        pasta.CurrentStage.Value = First;
        Assert.True(lid.IsOn && kitchen.StagePanel.IsOn);

        // Switching the lid off by hand shows whether the next arrival touches it. The position is
        // still First, so it has to stay off.
        lid.IsOn = false;
        kitchen.Camera.State.Value = CameraState.Transitioning;
        kitchen.Camera.State.Value = CameraState.Idle;
        Assert.False(lid.IsOn);
        // Second lists no toggles, so entering it has to take back what First switched on.
        pasta.CurrentStage.Value = Second;
        Assert.False(kitchen.StagePanel.IsOn);
        // Now the position really changes, and the list of First is carried out again, lid
        // included.
        pasta.CurrentStage.Value = First;
        Assert.True(lid.IsOn);
    }

    [Fact]
    public void A_toggle_whose_scene_comes_later_is_switched_then_unless_the_recipe_has_moved_on()
    {
        using var kitchen = Open();
        kitchen.AddTarget(CameraTargetTag.Stove);
        var pasta = kitchen.AddRecipe(
            RecipeType.Pasta,
            At(
                First,
                CameraTargetTag.Stove,
                new StageElement(true, PanelTags.SaucePanel),
                new StageElement(true, PanelTags.PastaPanel)
            ),
            At(Second, CameraTargetTag.Stove)
        );
        kitchen.Camera.State.Value = CameraState.Idle;
        // Neither panel exists at this moment, so both requests have to be kept until an object
        // with a fitting name appears.
        pasta.CurrentStage.Value = First;
        var sauces = new StageToggle();
        // The name carries the suffix of an instantiated object and must match the tag all the
        // same.
        kitchen.Add("SaucePanel(Clone)", sauces);
        Assert.True(sauces.IsOn);
        // Leaving First has to drop its request for the pasta panel, which is still waiting;
        // otherwise the panel would come up at a position that doesn't list it.
        pasta.CurrentStage.Value = Second;
        var packages = new StageToggle();
        kitchen.Add("PastaPanel", packages);
        Assert.False(packages.IsOn);
    }

    [Fact]
    public void The_viewpoint_made_for_the_position_wins_and_another_recipes_never_does()
    {
        using var kitchen = Open();
        // The salad's viewpoint is added first, so a search that took the first one with the right
        // tag would pick it for the pizza.
        kitchen.AddTarget(
            CameraTargetTag.Recipe,
            new RecipeTagComponent { RecipeName = RecipeType.Salad }
        );
        var general = kitchen.AddTarget(CameraTargetTag.Recipe);
        // Step and Stage are used as masks here, with one bit for each enum value. The bits set
        // are those of Step1 and Stage2, so this viewpoint fits Second but not First, which is
        // left to the general one.
        var special = kitchen.AddTarget(
            CameraTargetTag.Recipe,
            new StageTagComponent
            {
                State = new((Step)(1 << (int)Step.Step1), (Stage)(1 << (int)Stage.Stage2)),
            }
        );
        var pizza = kitchen.AddRecipe(
            RecipeType.Pizza,
            At(First, CameraTargetTag.Recipe),
            At(Second, CameraTargetTag.Recipe)
        );
        pizza.CurrentStage.Value = First;
        Assert.Same(general, kitchen.Camera.CameraTarget.Value);
        pizza.CurrentStage.Value = Second;
        Assert.Same(special, kitchen.Camera.CameraTarget.Value);
    }

    [Fact]
    public void Every_recipe_is_led_even_if_the_panel_comes_last()
    {
        // The system is left out at first and added only after both recipes, so it has to find
        // those that are already there.
        using var kitchen = new Restaurant(_ => { });
        var stove = kitchen.AddTarget(CameraTargetTag.Stove);
        var first = kitchen.AddRecipe(RecipeType.Wok, At(First, CameraTargetTag.Stove));
        kitchen.AddRecipe(RecipeType.Pasta, At(First, CameraTargetTag.Stove));
        kitchen.Add("Navigation", new StageNavigationSystem());
        // The recipe moved is the earlier of the two; a system that held on to just the latest one
        // would leave the camera without a target.
        first.CurrentStage.Value = First;
        Assert.Same(stove, kitchen.Camera.CameraTarget.Value);
    }

    [Fact]
    public void A_button_that_a_stage_list_switches_on_again_is_not_pressed_twice()
    {
        using var kitchen = Open();
        var next = new StageToggle();
        var serving = new StageToggle();
        kitchen.Add("Next", next);
        kitchen.Add("Serving", serving);
        var panel = new StagePanelComponent
        {
            Next = next,
            Serving = serving,
            InputBlocker = new Image(),
        };
        kitchen.Add("Buttons", panel, panel.InputBlocker, new CanvasGroup(), new StageToggle());
        kitchen.Add("Advancing", new AdvanceStageSystem());
        // The third position is there to give a double press away: two steps forward from First
        // would end at Step2 instead of Second.
        var wok = kitchen.AddRecipe(
            RecipeType.Wok,
            At(First, CameraTargetTag.Stove),
            At(Second, CameraTargetTag.Stove),
            At(new(Step.Step2, Stage.Stage1), CameraTargetTag.Stove)
        );
        wok.CurrentStage.Value = First;

        // SetAndNotify tells the listeners even when the value stays the same. The second call
        // therefore looks like a stage list switching on a button that is already on, and must not
        // lead a step further.
        next.isOn.SetAndNotify(true);
        next.isOn.SetAndNotify(true);
        Assert.Equal(Second, wok.CurrentStage.Value);
        // The button takes a frame to go off again, after which it can be pressed anew.
        kitchen.Tick();
        Assert.False(next.IsOn);
    }

    [Fact]
    public void The_way_back_shows_when_the_undo_button_goes_and_not_when_it_was_gone_anyway()
    {
        using var kitchen = new Restaurant(kernel => kernel.Add<StreamSystem>());
        var (undo, shown, button) = (new StageToggle(), new StageToggle(), new StageToggle());
        kitchen.Add("UndoPanel", undo);
        kitchen.Add("Back", button);
        kitchen.Add("BackPanel", new BackComponent { Toggle = button }, shown);
        kitchen.Add("GoingBack", new GoBackSystem { UndoPanel = undo });
        var wok = kitchen.AddRecipe(RecipeType.Wok);
        wok.CurrentStage.Value = new(Step.Step3, Stage.Stage1);

        // The undo panel was never on, so this notification reports no change, and the way back
        // must stay hidden.
        undo.isOn.SetAndNotify(false);
        Assert.False(shown.IsOn);
        // Here the panel really goes from on to off, which is what brings up the way back.
        undo.IsOn = true;
        undo.IsOn = false;
        Assert.True(shown.IsOn);
    }

    /// <summary>
    /// The parts of a path are compared as whole names from the end: "Panel" doesn't find
    /// StagePanel, and "Fridge/StagePanel" fails at the parent. "Stove/StagePanel" fits although
    /// the parent is called "Stove (Clone)".
    /// </summary>
    [Theory]
    [InlineData("StagePanel", true)]
    [InlineData("Fridge/StagePanel", false)]
    [InlineData("Stove/StagePanel", true)]
    [InlineData("Panel", false)]
    [InlineData("", false)]
    public void Toggles_are_found_by_the_end_of_their_path(string path, bool found)
    {
        using var kitchen = Open();
        kitchen.StagePanel.SceneObject.SetParent(kitchen.Add("Stove (Clone)"));
        Assert.Equal(found, kitchen.Resolve<StageToggleEntities>().GetStageToggle(path) != null);
    }

    private static Restaurant Open() =>
        new(_ => { }, systems => systems.Add<StageNavigationSystem>());

    /// <summary>
    /// The toggles are tied to the Idle state at the step's own viewpoint. Without any, the step
    /// has an empty list, which still counts as a position with nothing switched on.
    /// </summary>
    private static StageStep At(
        StepStage position,
        CameraTargetTag camera,
        params StageElement[] resting
    ) =>
        new(position.Step, position.Stage)
        {
            Camera = new(camera),
            Targets =
            [
                new(new(camera))
                {
                    Behaviours = [new(CameraState.Idle) { Operations = [.. resting] }],
                },
            ],
        };
}
