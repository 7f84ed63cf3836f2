using Orrin.Scene;
using Saucepan.Content.Cameras;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Stations;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.OpenKitchen;

/// <summary>What leads through the open kitchen in every recipe: the accept button, the hints' turns, and the way on.</summary>
internal static class OpenKitchenStep
{
    public static void Build(Scene scene, SceneObject targets)
    {
        var overview = targets.Find(nameof(CameraTargetTag.Overview))!.Get<CameraTarget>()!;
        AddAcceptPanel(scene, overview);
        AddFinish(scene);
        var systems = scene.Add("OpenKitchenStep");
        systems.Add(
            new OpenKitchenSystem
            {
                BackPanelToggle = OverviewButton.Find(scene, OverviewButton.Panel),
            }
        );
        systems.Add<FinishOpenKitchenSystem>();
        systems.Add<OpenKitchenHintSystem>();
    }

    /// <summary>One panel serves all stations.</summary>
    private static void AddAcceptPanel(Scene scene, CameraTarget overview)
    {
        var canvas = scene.Add(Controls.Screen("AcceptCanvas", order: 1));
        // Below the button, and outside the panel, which hides long before the camera has arrived.
        var blocker = Controls
            .Element(canvas, "AcceptBlocker", RectTransform.Filling())
            .Add(new Image { Color = Color.Clear, Enabled = false });
        var panel = Controls.Element(canvas, "AcceptPanel", RectTransform.Filling());
        var button = Controls
            .RoundButton(panel, "Accept", "accept", ButtonColor.Green, .8f)
            .At(ScreenPlan.Next);
        button.Add<EntityBehaviour>();
        panel.Add(
            new OpenKitchenPanelComponent
            {
                Target = overview,
                Toggle = button.Add<StageToggle>(),
                InputBlocker = blocker,
            }
        );
        panel.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false });
        // A station may report its work only as the camera leaves it.
        panel.Add(
            new InteractivePanel
            {
                operations =
                [
                    .. Enum.GetValues<CameraTargetTag>()
                        .Select(static tag => new InteractiveOperation(
                            false,
                            tag,
                            CameraState.Transitioning
                        )),
                    new(false, CameraTargetTag.Overview, CameraState.Idle),
                ],
            }
        );
        panel.Add<StageToggle>();
        panel.Add<EntityBehaviour>();
    }

    /// <summary>The whole island stands for the dish on it. This area encloses the one that would lead the camera there.</summary>
    private static void AddFinish(Scene scene)
    {
        var island = StationCatalog.All.OfType<IslandStation>().Single().TouchBox;
        var finish = scene.Add("WaitingDish");
        finish.Layer = Layers.Find("Hotspot");
        finish.Transform.Position = FloorPlan.Island + Island.Board;
        finish.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = island.Center - finish.Transform.Position,
                Size = island.Size + new Vector3(.06f),
            }
        );
        // A glass or a full bowl stands out of it, and would catch the finger itself.
        finish.Add(new BoxCollider { IsTrigger = true, Size = new(.44f, .6f, .44f) });
        finish.Add<FinishOpenKitchenComponent>();
        finish.Add(new InteractableComponent { TouchAreas = [finish.Transform] });
        finish.Add<EntityBehaviour>();
    }
}
