using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>The tour with the screen's plan drawn over it. The middle tray hands out tomatoes to try each station with.</summary>
internal static class WorkplacesSample
{
    public static readonly SceneDefinition Definition = new("Samples/Workplaces", Build);

    private static void Build(Scene scene)
    {
        TourSample.Build(scene);
        AddPlate(scene);
        var screen = Controls.Screen("Plan");
        var buttons = Controls.Element(screen, "Buttons", RectTransform.Filling());
        buttons.Add<EntityBehaviour>();
        for (var i = 0; i < ScreenPlan.TrayCount; i++)
        {
            var rect = new RectTransform(new(.5f), Vector2.Zero, new(ScreenPlan.TraySize));
            var tray = Controls.Element(screen, $"Tray{i}", rect).At(ScreenPlan.Tray(i));
            tray.Add(new Image { Color = Color.White.WithAlpha(.45f) });
            var tool = Controls.Element(buttons, $"Tool{i}", new(new(.5f), Vector2.Zero, new(90)));
            tool.At(ScreenPlan.Tool(i, 5))
                .Add(new Image { Color = Color.White.WithAlpha(.45f), RaycastTarget = false });
        }
        Controls.RoundButton(buttons, "Next", "next", ButtonColor.Green, .68f).At(ScreenPlan.Next);
        Controls.RoundButton(buttons, "Reset", "reset", ButtonColor.Plum).At(ScreenPlan.Leave);
        Controls.Coins(screen, "12");
        AddTool(screen.Find("Tray2")!);
        scene.Add(screen);
    }

    /// <summary>The island is bare until a recipe brings its dishware.</summary>
    private static void AddPlate(Scene scene)
    {
        var plate = Vessels.Of(AbsorbType.Plate).Make();
        plate.Transform.Position = FloorPlan.Island + Island.Board;
        TouchAreas.ActivateInView(plate.Find("InputAnchor")!, CameraTargetTag.Recipe);
        scene.Add(plate);
    }

    private static void AddTool(SceneObject tray)
    {
        tray.Add(
            new DragComponent
            {
                draggerMask = DragMasks.Carry,
                releaseMask = DragMasks.Drop,
                Angle = new(0, 90),
                BackToOriginAfterReleaseTrue = false,
            }
        );
        tray.Add<HandsOutTomatoes>();
        tray.Add<EntityBehaviour>();
    }

    private sealed class HandsOutTomatoes : Behaviour
    {
        protected override void OnStart()
        {
            var tool = Get<DragComponent>()!;
            tool.OnPointerDown.Subscribe(_ =>
            {
                var heap = new SceneObject("Heap");
                var tomato = World.Resources.Load<SceneObject>("Foods/Tomato")!.Copy();
                tomato.SetParent(heap, keepWorldPose: false);
                heap.Transform.Position = tool.Position;
                tool.Target.Value = SceneObject.Scene!.Add(heap);
            });
        }
    }
}
