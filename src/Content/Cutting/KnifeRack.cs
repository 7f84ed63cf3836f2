using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cutting;

/// <summary>The rack that slides in at the screen's right edge. Its toggle, "CuttingBoardPanel/Container", is the knife entity.</summary>
internal static class KnifeRack
{
    private static readonly (KnifeType Type, Prop Model)[] Tools =
    [
        (KnifeType.ChefsKnife, Knives.ChefsKnife),
        (KnifeType.Cleaver, Knives.Cleaver),
    ];

    private static readonly Artwork[] Pictures =
    [
        .. Tools.Select(static tool =>
            MeshDrawing.Of(() => tool.Model.Mesh!, Turn.Euler(-12, 14, 42))
        ),
    ];

    private static readonly Vector2 Middle = new(.5f);
    private static readonly AnimatorController Movements = MakeMovements();

    public static void Prepare() => Parallel.ForEach(Tools, static tool => tool.Model.Prepare());

    public static void Build(Scene scene)
    {
        var canvas = Controls.Screen("KnifeCanvas");
        var panel = Controls.Element(
            canvas,
            PanelTags.CuttingBoardPanel.AsString(),
            RectTransform.Filling()
        );
        panel.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false });
        panel.Add(
            new InteractivePanel
            {
                operations =
                [
                    new(true, CameraTargetTag.Slice, CameraState.Idle),
                    .. Enum.GetValues<CameraTargetTag>()
                        .Select(static tag => new InteractiveOperation(
                            false,
                            tag,
                            CameraState.Transitioning
                        )),
                ],
            }
        );
        panel.Add(new StageTagComponent { State = new((Step)(1 << (int)Step.Step2), (Stage)~0) });
        panel.Add<StageToggle>();
        panel.Add<EntityBehaviour>();
        AddRack(panel);
        scene.Add(canvas);
    }

    private static void AddRack(SceneObject panel)
    {
        const float hidden = ScreenPlan.Strip + 30;
        var size = new Vector2(ScreenPlan.Strip, Tools.Length * ScreenPlan.Spacing);
        var rack = Controls.Element(panel, "Container", new(new(1, .5f), new(hidden, 0), size));
        Controls.Picture(rack, "Board", "panel", RectTransform.Filling(-11, -10, -70, -30));
        for (var i = 0; i < Tools.Length; i++)
            AddHolder(rack, Tools[i].Type, Pictures[i]).At(ScreenPlan.Tool(i, Tools.Length));
        rack.Add(
            new UIMoveComponent
            {
                Corner = { Value = UIMoveCorner.LowerRight },
                Range = new(0, hidden),
                Duration = .35f,
            }
        );
        rack.Add(new KnifeComponent { Type = { Value = KnifeType.None } });
        rack.Add<StageToggle>();
        rack.Add<EntityBehaviour>();
    }

    private static SceneObject AddHolder(SceneObject rack, KnifeType knife, Artwork picture)
    {
        var holder = Controls.Element(
            rack,
            $"{knife}Holder",
            new(Middle, Vector2.Zero, new(ScreenPlan.Strip, ScreenPlan.Spacing))
        );
        holder.Add(new Image { Color = Color.Clear });
        var size = new Vector2(ScreenPlan.TraySize);
        Controls.Picture(holder, "Slot", "knife-slot", new(Middle, Vector2.Zero, size));
        Controls.Picture(holder, "Glow", "knife-slot-taken", new(Middle, Vector2.Zero, size));
        Controls
            .Element(holder, "Knife", new(Middle, new(0, 2), size * .96f))
            .Add(new Image { Artwork = picture, RaycastTarget = false });
        holder.Add(new CuttingBoardComponent { Type = knife });
        holder.Add(new DragComponent { Angle = new(0, 90), UseTap = false });
        holder.Add(
            new AnimatorToggleComponent
            {
                Options = [new() { Toggle = holder.Add<StageToggle>() }],
                Animators = [holder.Add(new Animator { Controller = Movements })],
            }
        );
        holder.Add<EntityBehaviour>();
        return holder;
    }

    private static AnimatorController MakeMovements()
    {
        var holder = new AnimatorController("Knife holder");
        var isOn = holder.Bool("IsOn");
        holder.Bool("IsNotified");
        var layer = holder.Layer("Base Layer");
        var waiting = layer.State(
            "Waiting",
            new Clip("Waiting", 2.4f, loops: true)
                .Scale("Glow", (0, 0, 0, 1))
                .Scale("Knife", (0, 1, 1, 1))
                .Turn(
                    "Knife",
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
                .Scale("Knife", (0, 1, 1, 1), (.15f, 1.3f, 1.3f, 1), (.3f, 1.12f, 1.12f, 1))
                .Turn("Knife", (0, 0, 0, 0), (.15f, 0, 0, 16), (.3f, 0, 0, 8))
        );
        waiting.To(taken, isOn.IsOn).Blending(0);
        taken.To(waiting, isOn.IsOff).Blending(0);
        return holder;
    }
}
