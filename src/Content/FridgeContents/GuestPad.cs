using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.FridgeContents;

/// <summary>
/// The mascot's pad at the right of the fridge. Its drawing has a hole, into which a camera of its own draws the guest.
/// While the pad moves, a cover closes the hole and the camera is off.
/// </summary>
internal sealed class GuestPad : Component, IClipListener, ILateUpdated
{
    private const string ScreenOn = nameof(ScreenOn),
        ScreenOff = nameof(ScreenOff);

    /// <summary>How far below its place it waits: out of sight also at 4:3, where the canvas is highest.</summary>
    private const float Drop = 680;

    private static readonly Vector2 Size = new(216, 400);
    private static readonly int GuestLayer = Layers.Find("Character");
    private static readonly AnimatorController Movements = MakeMovements();

    /// <summary>The dining room is not there while the child cooks.</summary>
    private static readonly Prop Backdrop = new("Backdrop", MakeBackdrop)
    {
        At = new(0, 0, -2.1f),
        Surface = Surface.Distance,
        Shade = 0,
        CastsShadow = false,
    };

    private RectTransform display = null!;
    private Camera camera = null!;

    public static void Prepare() => Backdrop.Prepare();

    public static void Build(Scene scene)
    {
        var canvas = scene.Add(Controls.Screen("PadCanvas"));
        var pad = Controls.Element(canvas, "MokuPad", new(new(.9f, .5f), new(-4, -30), Size));
        pad.Get<RectTransform>()!.Pivot = new(.5f);
        var body = Controls.Element(pad, "Body", RectTransform.Filling());
        var display = Controls.Element(body, "Display", RectTransform.Filling(14, 36, 14, 112));
        Controls.Picture(display, "Standby", "pad-standby", RectTransform.Filling());
        Controls.Picture(body, "Frame", "pad", RectTransform.Filling());

        var screen = pad.Add<GuestPad>();
        (screen.display, screen.camera) = (display.Get<RectTransform>()!, AddCamera(scene));
        pad.Add(new TouchAnswer { Squash = .06f });
        pad.Add<MokuPadComponent>();
        pad.Add(new Animator { Controller = Movements });
        pad.Add<EntityBehaviour>();
        scene.Add("PadSystem").Add<FridgeCameraSystem>();
    }

    public void OnLateUpdate()
    {
        if (!camera.Enabled)
            return;
        // The pad doesn't catch the finger, which may go on to swipe the shelves behind it.
        if (
            World.Pointer is { WentDown: true, Fingers: [var finger, ..] }
            && Get<RectTransform>()!.Contains(new(finger.Position, 0))
        )
            Get<TouchAnswer>()!.OnPointerDown(finger);
        var (rect, size) = (display.Rect, World.Screen.Size.Value);
        var low = display.Transform.TransformPoint(new(rect.X, rect.Y, 0)).AsVector2() / size;
        var high =
            display.Transform.TransformPoint(new(rect.Right, rect.Top, 0)).AsVector2() / size;
        camera.Viewport = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        var isOn = called.Function == ScreenOn;
        camera.Get<StageToggle>()!.IsOn = isOn;
        display.SceneObject.Children[0].SetActive(!isOn);
    }

    private static Camera AddCamera(Scene scene)
    {
        var eye = scene.Add("PadCamera");
        var backdrop = Backdrop.Make();
        backdrop.Layer = GuestLayer;
        backdrop.SetParent(eye, keepWorldPose: false);
        eye.Add<FridgeCameraComponent>();
        eye.Add<StageToggle>();
        // So that nobody at the table sees the backdrop.
        eye.Add<ActivatableComponent>();
        eye.Add<EntityBehaviour>();
        return eye.Add(
            new Camera
            {
                Enabled = false,
                Order = 1,
                CullingMask = 1 << GuestLayer,
                Background = Color.Hex(Palette.Wall),
                FieldOfView = 33,
                // Only the guest before the lens, not its neighbour or those who pass by.
                Near = .9f,
                Far = 2.2f,
                // A tuft's shadow on the nose would pass for dirt.
                ShowsShadows = false,
            }
        );
    }

    /// <summary>A sun with rays, behind the guest's head.</summary>
    private static Part MakeBackdrop()
    {
        var ray = Part.Plate(.002f, .0005f, .001f, new(0, 0), new(1, -.13f), new(1, .13f))
            .Painted("FFD58A");
        return Part.Join([.. Enumerable.Range(0, 12).Select(i => ray.TurnZ(30 * i))]);
    }

    private static AnimatorController MakeMovements()
    {
        var pad = new AnimatorController("MokuPad");
        var isOpen = pad.Bool("IsOpen");
        var layer = pad.Layer("Base Layer");
        var down = layer.State("Down", new Clip("Down", 1).Move("Body", (0, 0, -Drop, 0)));
        var up = layer.State(
            "Up",
            new Clip("Rise", .5f)
                .Move("Body", (0, 0, -Drop, 0), (.26f, 0, 22, 0), (.4f, 0, 0, 0))
                .Event(.44f, ScreenOn)
        );
        var sinking = layer.State(
            "Sinking",
            new Clip("Sink", .25f)
                .Move("Body", (0, 0, 0, 0), (.25f, 0, -Drop, 0))
                .Event(0, ScreenOff)
        );
        down.To(up, isOpen.IsOn).Blending(0);
        up.To(sinking, isOpen.IsOff).Blending(0);
        sinking.To(down).Blending(0);
        return pad;
    }
}
