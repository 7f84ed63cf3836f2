using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Cameras;

/// <summary>The buttons that lead from a station back to the whole kitchen. They look alike, and one shows at a time.</summary>
internal static class OverviewButton
{
    /// <summary>At a station where nothing was done yet.</summary>
    public const string Panel = "BackToOverviewPanel";

    /// <summary>At the fridge, where the recipe decides when the child may leave.</summary>
    public const string FridgePanel = "OverviewPanel";

    private const string Canvas = "KitchenCanvas";

    public static void Build(Scene scene, SceneObject overview)
    {
        var canvas = scene.Add(Controls.Screen(Canvas));
        AddPanel(canvas, Panel, overview);
        AddPanel(canvas, FridgePanel, overview);
    }

    public static StageToggle Find(Scene scene, string panel) =>
        scene.Find($"{Canvas}/{panel}")!.Get<StageToggle>()!;

    private static void AddPanel(SceneObject canvas, string name, SceneObject overview)
    {
        var panel = Controls.Element(canvas, name, RectTransform.Filling());
        panel.Add<StageToggle>();
        panel.Add<ActivatableComponent>();
        panel.Add<EntityBehaviour>();
        var button = Controls.RoundButton(panel, "BackToOverview", "home", ButtonColor.Teal);
        button.At(ScreenPlan.Back);
        CameraTargets.AddTouchArea(overview, button.Transform);
    }
}
