/*
 * Builds a canvas with a window-filling panel and a coral exit button on it, which asks for a
 * second tap. Build hands back both the stage toggle and the confirmable button, because the
 * caller wires them into the system that leaves the restaurant and into the one that handles the
 * back key.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Content.Scenes;

/// <summary>The way back to the title, in the upper left corner. It asks before it leads there.</summary>
internal static class ExitPanel
{
    public static (StageToggle Panel, ConfirmableButtonComponent Button) Build(Scene scene)
    {
        var canvas = scene.Add(Controls.Screen("ExitCanvas"));
        var panel = Controls.Element(canvas, "ExitPanel", RectTransform.Filling());
        panel.Add(new CanvasGroup());
        var toggle = panel.Add(new StageToggle());
        panel.Add(new InteractivePanel());
        panel.Add<PanelAdaptionComponent>();
        panel.Add(new EntityBehaviour());

        var exit = Controls
            .RoundButton(panel, "Exit", "exit", ButtonColor.Coral)
            .At(ScreenPlan.Leave);
        exit.Add<PopsIn>();
        exit.Add(new EntityBehaviour());
        return (toggle, Controls.AskTwice(exit, SecondTap.Leaves));
    }
}
