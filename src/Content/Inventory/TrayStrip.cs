/*
 * Builds the food trays at the left edge of the screen and sets up the inventory systems that work
 * with them. Build makes a canvas with a panel that starts out unseen, AddStrip hangs the sliding
 * strip with its handle and trays in it, and AddSystems puts the systems on scene objects outside
 * the canvas. Panel and strip each carry camera operations and a StageToggle of their own; Build
 * returns the panel's.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Inventory;
using Saucepan.Game.Inventory.Display;
using Saucepan.Game.Inventory.Storing;
using Saucepan.Game.Inventory.TakingOut;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Inventory;

/// <summary>The trays "Tray1" to "Tray5" at the screen's left edge, with their systems. Every camera move hides them.</summary>
internal static class TrayStrip
{
    /// <summary>For a stage list, where the camera rests.</summary>
    public static readonly StageElement[] Open =

        [
            new(isOn: true, PanelTags.InventoryPanel),
            new(isOn: true, PanelTags.Custom, StaticVariables.InventoryPanelContainerName),
        ],
        Hide = [new(isOn: false, PanelTags.InventoryPanel)];

    /// <summary>Here the rules show only the panel; the strip slides in as well, so that the child sees its food.</summary>
    private static readonly CameraTargetTag[] CookingStations = [Slice, Stove, Oven, Barbecue];

    /// <summary>Returns the toggle of their panel.</summary>
    public static StageToggle Build(Scene scene)
    {
        var canvas = scene.Add(Controls.Screen("TrayCanvas"));
        var panel = Controls.Element(
            canvas,
            StaticVariables.InventoryPanelName,
            RectTransform.Filling()
        );
        // The panel fills the whole canvas, so until it is opened it has to let taps through to
        // what lies beneath.
        panel.Add(new CanvasGroup { Alpha = 0, BlocksRaycasts = false });
        // The tags come from the enum itself, so a camera place added there hides the panel too,
        // without a change here.
        panel.Add(Switching(false, Enum.GetValues<CameraTargetTag>(), CameraState.Transitioning));
        var toggle = panel.Add<StageToggle>();
        panel.Add<EntityBehaviour>();
        AddStrip(panel);
        AddSystems(scene);
        return toggle;
    }

    private static void AddStrip(SceneObject panel)
    {
        // The strip starts at -width, which is also the far end of its slide below, so it begins
        // just outside the screen. The handle sits at +width inside the strip and so stays at the
        // screen's edge, in reach, while the strip is out.
        const float width = ScreenPlan.Strip;
        const float height = ScreenPlan.TrayCount * ScreenPlan.Spacing;
        var left = new Vector2(0, .5f);
        var strip = Controls.Element(
            panel,
            "Container",
            new(left, new(-width, 0), new(width, height))
        );

        // A tap on it reaches the strip, which opens or closes.
        var handle = Controls.Element(strip, "Handle", new(left, new(width, 0), new(70, 130)));
        // Shows nothing, but gives the handle an area of 70 by 130 to tap, whatever the shape of
        // the tab's picture.
        handle.Add(new Image { Color = Color.Clear });
        Controls.Picture(handle, "Tab", "tray-handle", new(left, new(-16, 0), new(80, 120)));
        Controls.Picture(strip, "Board", "panel", RectTransform.Filling(-70, -24, -11, -16));
        // Places count from 0 and names from 1: place 0 belongs to "Tray1".
        for (var i = 0; i < ScreenPlan.TrayCount; i++)
            Tray.Add(strip, $"Tray{i + 1}").At(ScreenPlan.Tray(i));

        strip.Add(
            new UIMoveComponent
            {
                Corner = { Value = UIMoveCorner.LowerLeft },
                Range = new(-width, 0),
                Duration = .35f,
                DismissOnClick = true,
            }
        );
        // Four operations, one for each station. They wait for the camera to rest, while the
        // panel's answer to its moving.
        strip.Add(Switching(true, CookingStations, CameraState.Idle));
        strip.Add(new StageTagComponent { State = StepStage.AllOf(Step.Step2) });
        strip.Add<StageToggle>();
        strip.Add<EntityBehaviour>();
    }

    /// <summary>
    /// One operation for each tag, all with the same switch and camera state.
    /// </summary>
    private static InteractivePanel Switching(bool isOn, CameraTargetTag[] at, CameraState state) =>
        new() { operations = [.. at.Select(tag => new InteractiveOperation(isOn, tag, state))] };

    private static void AddSystems(Scene scene)
    {
        // These two park pieces below their objects.
        scene
            .Add("StoredFood")
            .Add(new InventorySystem { DrawBlendedPiece = TrayIcons.DrawBlendedPiece });
        // Made without a scene or a parent, unlike LooseFood below, since it is the template for
        // food and not a piece of food itself.
        var container = new SceneObject("OutsideFood");
        container.Add<OutsideFoodComponent>();
        container.Add<EntityBehaviour>();
        scene
            .Add("TakeOut")
            .Add(
                new DragOutsideSystem
                {
                    IngredientTemplate = container,
                    LooseFood = scene.Add("LooseFood"),
                }
            );

        // The drawing callbacks here and on StoredFood above both come from TrayIcons.
        var systems = scene.Add("Trays");
        systems.Add(
            new InventoryUISystem
            {
                UITemplates = TrayIcons.MakeAll(),
                DrawPiece = TrayIcons.DrawPiece,
            }
        );
        systems.Add<InventoryPanelSystem>();
        systems.Add<ClearInventorySystem>();
        systems.Add<RemovedFromInventorySystem>();
        systems.Add<DragOutsideOffsetSystem>();
    }
}
