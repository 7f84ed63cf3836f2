using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Ui;

/// <summary>
/// A station's picture buttons, which slide in at the screen's right edge in the open kitchen. The caller adds its own
/// components to rack and buttons, and makes them entities.
/// </summary>
internal static class ToolRack
{
    private static readonly AnimatorController Movements = MakeMovements();

    /// <returns>The panel's "Container", whose toggle slides it in.</returns>
    public static SceneObject Add(
        SceneObject canvas,
        PanelTags name,
        CameraTargetTag station,
        int count
    ) => Add(canvas, name.AsString(), station, count);

    /// <inheritdoc cref="Add(SceneObject, PanelTags, CameraTargetTag, int)"/>
    public static SceneObject Add(
        SceneObject canvas,
        string name,
        CameraTargetTag station,
        int count
    )
    {
        var panel = Controls.Element(canvas, name, RectTransform.Filling());
        panel.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false });
        panel.Add(
            new InteractivePanel
            {
                operations =
                [
                    new(true, station, CameraState.Idle),
                    .. Enum.GetValues<CameraTargetTag>()
                        .Select(static tag => new InteractiveOperation(
                            false,
                            tag,
                            CameraState.Transitioning
                        )),
                ],
            }
        );
        panel.Add(new StageTagComponent { State = StepStage.AllOf(Step.Step2) });
        panel.Add<StageToggle>();
        panel.Add<EntityBehaviour>();

        const float hidden = ScreenPlan.Strip + 30;
        var size = new Vector2(ScreenPlan.Strip, count * ScreenPlan.Spacing);
        var rack = Controls.Element(panel, "Container", new(new(1, .5f), new(hidden, 0), size));
        Controls.Picture(rack, "Board", "panel", RectTransform.Filling(-11, -10, -70, -30));
        rack.Add(
            new UIMoveComponent
            {
                Corner = { Value = UIMoveCorner.LowerRight },
                Range = new(0, hidden),
                Duration = .35f,
            }
        );
        rack.Add<StageToggle>();
        return rack;
    }

    /// <summary>It lights up while its toggle is on.</summary>
    public static SceneObject AddButton(SceneObject rack, string name, Artwork picture)
    {
        var holder = Controls.Element(
            rack,
            name,
            new(Middle, Vector2.Zero, new(ScreenPlan.Strip, ScreenPlan.Spacing))
        );
        holder.Add(new Image { Color = Color.Clear });
        var size = new Vector2(ScreenPlan.TraySize);
        Controls.Picture(holder, "Slot", "knife-slot", new(Middle, Vector2.Zero, size));
        Controls.Picture(holder, "Glow", "knife-slot-taken", new(Middle, Vector2.Zero, size));
        Controls
            .Element(holder, "Tool", new(Middle, new(0, 2), size * .96f))
            .Add(new Image { Artwork = picture, RaycastTarget = false });
        holder.Add(new DragComponent { Angle = new(0, 90), UseTap = false });
        holder.Add(
            new AnimatorToggleComponent
            {
                Options = [new() { Toggle = holder.Add<StageToggle>() }],
                Animators = [holder.Add(new Animator { Controller = Movements })],
            }
        );
        return holder;
    }

    private static AnimatorController MakeMovements()
    {
        var holder = new AnimatorController("Tool holder");
        var isOn = holder.Bool("IsOn");
        holder.Bool("IsNotified");
        var layer = holder.Layer("Base Layer");
        var waiting = layer.State(
            "Waiting",
            new Clip("Waiting", 2.4f, loops: true)
                .Scale("Glow", (0, 0, 0, 1))
                .Scale("Tool", (0, 1, 1, 1))
                .Turn(
                    "Tool",
                    (0, 0, 0, 0),
                    (1.8f, 0, 0, 0),
                    (1.95f, 0, 0, 7),
                    (2.15f, 0, 0, -5),
                    (2.4f, 0, 0, 0)
                )
        );
        var taken = layer.State(
            "Taken",
            new Clip("Taken", .3f)
                .Scale("Glow", (0, .7f, .7f, 1), (.15f, 1.12f, 1.12f, 1), (.3f, 1.04f, 1.04f, 1))
                .Scale("Tool", (0, 1, 1, 1), (.15f, 1.3f, 1.3f, 1), (.3f, 1.12f, 1.12f, 1))
                .Turn("Tool", (0, 0, 0, 0), (.15f, 0, 0, 16), (.3f, 0, 0, 8))
        );
        waiting.To(taken, isOn.IsOn).Blending(0);
        taken.To(waiting, isOn.IsOff).Blending(0);
        return holder;
    }
}
