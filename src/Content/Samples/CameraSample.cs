/*
 * Loads the rooms of the house, builds the camera's stations and then takes the main camera itself
 * along a curve between the overview's and the stove's eye. The button on the sign in the room
 * starts the way there and one on the screen the way back, both through Ride. The other two screen
 * buttons run Fade, which first changes the order of the screen's canvas against the camera and
 * then plays the effect.
 */
using Orrin.Scene;
using Saucepan.Content.Cameras;
using Saucepan.Content.Rooms;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>A ride of the camera along a curve, a button that stands in the room, and a fade under or over the buttons.</summary>
public static class CameraSample
{
    public static readonly SceneDefinition Definition = new("Samples/Camera", Build);

    /// <summary>
    /// Length of a ride in either direction, as both buttons go through Ride.
    /// </summary>
    private const float RideSeconds = 2;

    private static void Build(Scene scene)
    {
        foreach (var room in House.Everything)
            World.Current.Scenes.Load(room);
        var targets = CameraWork.Build(scene, CameraTargetTag.Overview);
        // Found by its path in the rig, so the stations have to be built first, and renaming a
        // node on that path breaks the lookup.
        var camera = scene.Find("CameraRig/Head/Zoom/MainCamera")!.Get<Camera>()!;
        // The ride takes the camera off its rig, so no station may call the rig away.
        camera.Get<PointerRaycaster>()!.EventMask = 1 << LayerUtilities.WorldUILayer;

        var systems = scene.Add("Systems");
        var ride = AddRide(
            systems,
            camera,
            targets.Find("Overview/Eye")!.Transform,
            targets.Find("Stove/Eye")!.Transform
        );
        systems.Add<WorldSpaceCanvasCameraSystem>();
        // Only its order counts: it draws nothing.
        var screenCamera = scene.Add("ScreenCamera").Add(new Camera { Enabled = false });
        // The two fade buttons differ only in which method of this system they hand to Fade.
        var canvases = systems.Add(
            new ScreenSpaceCanvasCameraSystem { ScreenSpaceCamera = screenCamera }
        );

        // The sign is as large as the button, so the centre anchor with no offset makes the button
        // cover it exactly.
        AddButton(
            AddSign(scene),
            "Stove",
            "To the stove",
            new(0.5f),
            Vector2.Zero,
            () => Ride(ride, "There")
        );
        var screen = scene.Add(Controls.Screen("Screen"));
        // The three screen buttons are anchored to the middle of the lower edge. They are 240 wide
        // and 260 apart, which leaves gaps of 20.
        var bottom = new Vector2(0.5f, 0);
        AddButton(screen, "Back", "Back", bottom, new(-260, 70), () => Ride(ride, "Back"));
        AddButton(
            screen,
            "FadeRoom",
            "Fade the room",
            bottom,
            new(0, 70),
            () => Fade(camera, canvases.SetCameraForward)
        );
        AddButton(
            screen,
            "FadeAll",
            "Fade all",
            bottom,
            new(260, 70),
            () => Fade(camera, canvases.SetCameraBackward)
        );
    }

    /// <summary>One curve, bent to the side, for both ways.</summary>
    private static CameraMoveSystem AddRide(
        SceneObject systems,
        Camera camera,
        Transform from,
        Transform to
    )
    {
        // The positions are read once, here. The curve stays where it is even if a station's eye
        // moves later.
        var (start, end) = (from.Position, to.Position);
        // Added to both inner points but not to the ends, so the ride swings out and still starts
        // and stops exactly at the eyes. From (0, 0, 0) to (0, 0, 3) the inner points are (.8, .2,
        // .99) and (.8, .2, 2.01).
        var bend = new Vector3(.8f, .2f, 0);
        var curve = systems.Add(
            new BezierPath
            {
                points =
                [
                    start,
                    Vector3.Lerp(start, end, .33f) + bend,
                    Vector3.Lerp(start, end, .67f) + bend,
                    end,
                ],
                modes = [BezierPointMode.Free, BezierPointMode.Free],
            }
        );
        // Ride picks a path by its name, so "There" and "Back" must stay the same as in the button
        // actions.
        return systems.Add(
            new CameraMoveSystem
            {
                target = camera.Transform,
                cameras = [camera],
                paths = [Path("There", positive: true, 30), Path("Back", positive: false, 35)],
            }
        );

        // Both paths share the curve and the same start and end points; positive alone tells the
        // direction, so the ends must not be swapped for the way back.
        CameraMovePath Path(string name, bool positive, int fieldOfView) =>
            new()
            {
                name = name,
                positive = positive,
                fieldOfView = fieldOfView,
                curve = curve,
                startPoint = from,
                endPoint = to,
            };
    }

    private static SceneObject AddSign(Scene scene)
    {
        var sign = scene.Add("Sign");
        sign.Layer = LayerUtilities.WorldUILayer;
        sign.Add<EntityBehaviour>();
        sign.Add(new RectTransform { SizeDelta = new(240, 74) });
        sign.Add(new Canvas { Mode = CanvasMode.World });
        // At a scale of .003 the 240 by 74 units of the canvas become .72 by .222 in the room.
        sign.Transform.Position = new(0, 1.75f, .6f);
        sign.Transform.LocalScale = new(.003f);
        return sign;
    }

    private static void AddButton(
        SceneObject canvas,
        string name,
        string text,
        Vector2 corner,
        Vector2 place,
        Action act
    ) =>
        Controls
            .BarButton(canvas, name, text, ButtonColor.Teal, new(240, 74))
            .At(corner, place)
            .Get<Button>()!
            .Clicked.Subscribe(_ => act());

    private static void Ride(CameraMoveSystem ride, string path)
    {
        // The path has to be chosen first, because GetPath on the next line reads the direction of
        // the chosen one.
        ride.SetPathByName(path);
        ride.MoveByPath(RideSeconds, ride.GetPath().positive);
    }

    private static void Fade(Camera camera, Action placeButtons)
    {
        // The canvas changes its place before the effect begins, so that the buttons are under or
        // over the fade from its start.
        placeButtons();
        var effects = camera.Get<CameraVFXComponent>()!;
        // Sets the first effect at once; the sequence sets the opposite one when its wait of 1 is
        // over.
        effects.VFX.Value = CameraVFX.FadeIn;
        new Sequence().Wait(1).OnComplete(() => effects.VFX.Value = CameraVFX.FadeOut);
    }
}
