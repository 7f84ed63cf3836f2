using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Cameras;

/// <summary>The button that leads from a station back to the whole kitchen. Its panel shows where the stage wants it.</summary>
internal static class OverviewButton
{
    public const string Panel = "BackToOverviewPanel";

    public static void Build(Scene scene, SceneObject overview)
    {
        var canvas = scene.Add(Controls.Screen("KitchenCanvas"));
        var panel = Controls.Element(canvas, Panel, RectTransform.Filling());
        panel.Add<StageToggle>();
        panel.Add<ActivatableComponent>();
        panel.Add<PanelAdaptionComponent>();
        panel.Add<EntityBehaviour>();
        var button = Controls.RoundButton(panel, "BackToOverview", "home", ButtonColor.Teal);
        button.At(ScreenPlan.Back);
        CameraTargets.AddTouchArea(overview, button.Transform);
    }
}
