/*
 * Builds the canvas with the buttons that move a player through a recipe: next, serving, undo,
 * back and reset. The constructor does all the work, and the properties hand out the toggles by
 * which other code can show or hide panels and buttons. Each panel fills the canvas and has a
 * toggle of its own, apart from that of its button. Input blockers lie below the buttons they
 * belong to, so the order in which elements are added matters.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Content.Recipes;

/// <summary>The buttons that lead through a recipe: on, back, and out of it.</summary>
internal sealed class RecipePanels
{
    private readonly SceneObject canvas;

    public RecipePanels(Scene scene)
    {
        // Later elements lie above earlier ones. The stage panel therefore comes first, and the
        // back blocker lies over it but under the undo and back panels.
        canvas = scene.Add(Controls.Screen("RecipeCanvas"));
        AddStagePanel();
        // Both buttons of this place switch it on, so it lies in neither's panel, and below both.
        var blocker = AddBlocker(Controls.Element(canvas, "BackBlocker", RectTransform.Filling()));
        Undo = AddPanel("UndoPanel", out var undo);
        // Shares its place on the screen with the back button, so the two would cover each other
        // if both were shown.
        UndoButton = AddButton(undo, "Undo", "undo", ButtonColor.Sky)
            .At(ScreenPlan.Back)
            .Add(new StageToggle());
        UndoButton.SceneObject.Add<PopsIn>();
        Back = AddPanel("BackPanel", out var back);
        BackButton = AddBackButton(back, blocker);
        // Added last, so it lies above the back blocker and everything else on the canvas.
        Reset = AddPanel("ResetRecipePanel", out var reset);
        reset.Add<PanelAdaptionComponent>();
        ResetButton = AddResetButton(reset);
    }

    public StageToggle Undo { get; }

    public StageToggle UndoButton { get; }

    public StageToggle Back { get; }

    public StageToggle BackButton { get; }

    public StageToggle Reset { get; }

    public ConfirmableButtonComponent ResetButton { get; }

    private void AddStagePanel()
    {
        // The panel's toggle is dropped here, as no property hands it out; StagePanelComponent
        // gets the toggles of the two buttons instead.
        AddPanel("StagePanel", out var panel);
        var next = AddButton(panel, "NextButton", "next", ButtonColor.Green, .68f)
            .At(ScreenPlan.Next);
        var serving = AddButton(panel, "Serving", "serving", ButtonColor.Orange, .68f)
            .At(ScreenPlan.Next);
        // Next and Serving stand in the same place, so only Next is active to begin with.
        serving.SetActive(false);
        panel.Add(
            new StagePanelComponent
            {
                Next = next.Add(new StageToggle()),
                Serving = serving.Add(new StageToggle()),
                InputBlocker = AddBlocker(panel),
            }
        );
    }

    private static StageToggle AddBackButton(SceneObject panel, Image blocker)
    {
        var button = AddButton(panel, "Back", "back", ButtonColor.Yellow).At(ScreenPlan.Back);
        var toggle = button.Add(new StageToggle());
        button.Add<PopsIn>();
        // The blocker comes from outside the panel, because undo needs it as well.
        panel.Add(new BackComponent { Toggle = toggle, InputBlocker = blocker });
        return toggle;
    }

    private static ConfirmableButtonComponent AddResetButton(SceneObject panel)
    {
        var button = AddButton(panel, "Reset", "reset", ButtonColor.Plum).At(ScreenPlan.Leave);
        button.Add<PopsIn>();
        // The button is wrapped so that a single tap doesn't reset the recipe; the caller gets the
        // component that handles the confirmation.
        return Controls.AskTwice(button, SecondTap.ThrowsAway);
    }

    /// <summary>
    /// Returns the toggle for the whole panel and gives out the panel itself, to which the caller
    /// adds its buttons.
    /// </summary>
    private StageToggle AddPanel(string name, out SceneObject panel)
    {
        panel = Controls.Element(canvas, name, RectTransform.Filling());
        panel.Add(new CanvasGroup());
        panel.Add(new InteractivePanel());
        panel.Add(new EntityBehaviour());
        return panel.Add(new StageToggle());
    }

    private static SceneObject AddButton(
        SceneObject panel,
        string name,
        string icon,
        ButtonColor color,
        float scale = .6f
    )
    {
        var button = Controls.RoundButton(panel, name, icon, color, scale);
        button.Add(new EntityBehaviour());
        return button;
    }

    /// <summary>Lies below the buttons, so that a press that has begun can still end on its own button.</summary>
    private static Image AddBlocker(SceneObject panel)
    {
        var blocker = Controls.Element(panel, "InputBlocker", RectTransform.Filling());
        // A new child would lie on top. In the stage panel, where both buttons already exist, it
        // would cover them without this.
        blocker.SiblingIndex = 0;
        // Invisible, and disabled until its owner switches it on, so it holds back no input at
        // first.
        return blocker.Add(new Image { Color = Engine.Drawing.Color.Clear, Enabled = false });
    }
}
