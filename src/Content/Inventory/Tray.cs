using Orrin.Scene;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using static Saucepan.Content.Ui.Anchors;

namespace Saucepan.Content.Inventory;

/// <summary>One tray of the strip: how it looks and moves, and how food is carried out of it.</summary>
internal static class Tray
{
    private static readonly AnimatorController Movements = MakeMovements();

    /// <param name="name">Also its entity's id: the fridge fills the trays in the order of their ids.</param>
    public static SceneObject Add(SceneObject strip, string name)
    {
        // It takes the touch up to its neighbours and to the screen's edge.
        var size = new Vector2(ScreenPlan.Strip, ScreenPlan.Spacing);
        var tray = Controls.Element(strip, name, new(Middle, Vector2.Zero, size));
        tray.Add(new Image { Color = Color.Clear });
        var icons = AddLook(tray).Find("Icons")!.Transform;

        // The fridge switches this one on while a food is carried towards the trays.
        var dropArea = Controls.Element(tray, "DropArea", RectTransform.Filling(right: -70));
        dropArea.Add(new Image { Color = Color.Clear });
        dropArea.SetActive(false);
        tray.Add(new InteractableComponent { TouchAreas = [tray.Transform, dropArea.Transform] });
        var tool = tray.Add(
            new DragComponent
            {
                draggerMask = DragMasks.Carry,
                releaseMask = DragMasks.Drop,
                Angle = new(0, 90),
                BackToOriginAfterReleaseTrue = false,
                DestroyTargetAfterReleaseFalse = false,
                // The tray gulps instead.
                PunchScaleWhenGoBack = false,
            }
        );
        var target = Controls.Element(tray, "FlightTarget", RectTransform.Filling()).Transform;
        tray.Add(new InventoryComponent { IconParent = icons, FlightTarget = target });
        // After the rules, which may have taken food out by then.
        tray.Pointer();
        tray.Add(new TouchAnswer { Squash = .14f, Unless = () => tool.Target.Value != null });
        tray.Add(new DragOutsideComponent { IconParent = icons });
        tray.Add(new Animator { Controller = Movements });
        tray.Add<AnimationEvents>();
        tray.Add(new EntityBehaviour { Id = name });
        return tray;
    }

    /// <summary>The dish with its place for the icon, its number badge, and the seal for finished food.</summary>
    public static SceneObject AddLook(SceneObject tray)
    {
        var size = new Vector2(ScreenPlan.TraySize);
        var dish = Controls.Picture(tray, "Dish", "tray", new(Middle, Vector2.Zero, size));
        Controls.Element(dish, "Icons", new(Middle, new(0, 2), size));
        var amount = Controls.Picture(dish, "Amount", "badge", new(Middle, new(36, -30), new(42)));
        Controls.Write(amount, "", 22, RectTransform.Filling(6, 7, 6, 3), Color.White);
        amount.SetActive(false);
        Controls.Picture(dish, "Seal", "seal", new(Middle, new(33, 29), new(48)));
        return dish;
    }

    private static AnimatorController MakeMovements()
    {
        var tray = new AnimatorController("Tray");
        var (add, isOn) = (tray.Bool("Add"), tray.Bool("IsOn"));

        var gulps = tray.Layer("Gulp");
        var still = gulps.State("Still");
        var gulping = gulps.State(
            "Gulping",
            new Clip("Gulp", .36f).Scale(
                "Dish",
                (0, 1, 1, 1),
                (.07f, 1.2f, .84f, 1),
                (.18f, .92f, 1.12f, 1),
                (.28f, 1.04f, .97f, 1),
                (.36f, 1, 1, 1)
            )
        );
        still.To(gulping, add.IsOn).Blending(0);
        gulping.To(still).Blending(0);

        var seals = tray.Layer("Seal");
        var open = seals.State("Open", new Clip("Open", 1).Scale("Seal", (0, 0, 0, 1)));
        var finished = seals.State(
            "Finished",
            new Clip("Finished", .4f)
                .Scale("Seal", (0, 0, 0, 1), (.22f, 1.3f, 1.3f, 1), (.4f, 1, 1, 1))
                .Turn("Seal", (0, 0, 0, 70), (.22f, 0, 0, -10), (.4f, 0, 0, 0))
                .Scale("Icons", (0, 1, 1, 1), (.4f, .86f, .86f, 1))
        );
        open.To(finished, isOn.IsOn).Blending(0);
        finished.To(open, isOn.IsOff).Blending(0);
        return tray;
    }
}
