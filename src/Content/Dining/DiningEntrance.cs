/*
 * Puts the door, the window and the clock into a scene and adds the systems that run them. Door
 * and window get the same touch area, animator and sound set-up from one helper, and differ in
 * their components and in the controller that swings their leaves. Both controllers are built
 * once, from one recipe of three states, and follow a single bool, IsOpen. The clock takes no taps
 * here; it only needs its two hands found by name.
 */
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Dining;

/// <summary>Door, window and clock. They keep their state while the room round them is unloaded.</summary>
internal static class DiningEntrance
{
    private static readonly AnimatorController DoorSwing = Hinges("Door", .9f, ("Leaf", -86));

    private static readonly AnimatorController WindowSwing = Hinges(
        "Window",
        .7f,
        ("LeftWing", -105),
        ("RightWing", 105)
    );

    /// <summary>
    /// The three run in parallel, so none may rely on another having finished. The call returns
    /// when all are done, and a failure in any of them surfaces as an AggregateException.
    /// </summary>
    public static void Prepare() =>
        Parallel.Invoke(Entrance.Door.Prepare, Entrance.Window.Prepare, Entrance.Clock.Prepare);

    public static void Build(Scene scene)
    {
        var door = Entrance.Door.Make(scene, FloorPlan.Door);
        // Clearer than other glass: the faces behind it matter.
        var pane = door.FindDeep("Pane")!.Get<MeshRenderer>()!;
        pane.SharedMaterial = new Material("Pane")
        {
            IsTransparent = true,
            Color = new(1, 1, 1, .1f),
        };
        door.Add<DoorComponent>();
        MakeTouchable(door, DoorSwing, Entrance.DoorWidth, Entrance.DoorHeight);

        var window = Entrance.Window.Make(scene, FloorPlan.Window);
        window.Add<WindowComponent>();
        window.Add<StageToggle>();
        MakeTouchable(window, WindowSwing, Entrance.WindowWidth, Entrance.WindowHeight);

        var clock = Entrance.Clock.Make(scene, FloorPlan.Clock);
        clock.Add(
            new ClockComponent
            {
                HourHand = clock.FindDeep("HourHand")!.Transform,
                MinuteHand = clock.FindDeep("MinuteHand")!.Transform,
            }
        );
        clock.Add<EntityBehaviour>();

        var systems = scene.Add("EntranceSystems");
        systems.Add<DoorSystem>();
        systems.Add<WindowSystem>();
        systems.Add<ClockSystem>();
    }

    /// <summary>The whole opening takes taps, wherever the leaves stand.</summary>
    private static void MakeTouchable(
        SceneObject frame,
        AnimatorController swing,
        float width,
        float height
    )
    {
        // The centre lies at half the height because the frame's origin is at its foot. The extra
        // .1 leaves a margin of .05 on each side.
        frame.Add(
            new BoxCollider
            {
                Center = new(0, height / 2, 0),
                Size = new(width + .1f, height + .1f, .1f),
                IsTrigger = true,
            }
        );
        frame.Add(new InteractableComponent { TouchAreas = [frame.Transform] });
        frame.Add(new Animator { Controller = swing });
        // The prefix comes from the object's name, and the clips add "open" or "close". A frame
        // named "Door" thus asks for "door/open", which has to match a key in EntranceSounds;
        // renaming the object would break the link.
        frame.Add(new AudioBehaviour { AudioPrefix = $"{frame.Name.ToLowerInvariant()}/" });
        frame.Add<EntityBehaviour>();
    }

    /// <summary>It overshoots when it opens and bounces when it shuts; a tap half-way turns it round.</summary>
    private static AnimatorController Hinges(
        string name,
        float seconds,
        params (string Joint, float Degrees)[] leaves
    )
    {
        var controller = new AnimatorController(name);
        var isOpen = controller.Bool("IsOpen");
        var layer = controller.Layer("Base Layer");
        var closed = layer.State("Closed", Swing("Closed", static _ => 0));
        // A share of 1 is the full angle, and the added bump may carry it past that: at 1.06 the
        // door's leaf would stand at about -91 degrees instead of -86.
        var opening = layer.State(
            "Opening",
            Swing("Opening", static t => Rhythm.Rise(t, 0, .6f) + .06f * Rhythm.Bump(t, .4f, 1))
                .Event(0, nameof(AudioBehaviour.PlayAudio), "open")
        );
        var closing = layer.State(
            "Closing",
            Swing("Closing", static t => 1 - Rhythm.Rise(t, 0, .7f) + .04f * Rhythm.Bump(t, .7f, 1))
                .Event(
                    .65f * seconds - EntranceSounds.SwingSeconds,
                    nameof(AudioBehaviour.PlayAudio),
                    "close"
                )
        );
        // Closed is only the starting state: after a first opening the two moving states
        // alternate, and a shut leaf rests at the end of Closing.
        closed.To(opening, isOpen.IsOn);
        opening.To(closing, isOpen.IsOff).Blending(.25f);
        closing.To(opening, isOpen.IsOn).Blending(.25f);
        return controller;

        Clip Swing(string clip, Func<float, float> shareOpen) =>
            new Clip(clip, seconds).Pose(p =>
            {
                // One share drives every leaf, and the sign of its degrees picks the side: at .5
                // the window's wings stand at -52.5 and 52.5.
                foreach (var (joint, degrees) in leaves)
                    p.Turn(joint, 0, degrees * shareOpen(p.Share), 0);
            });
    }
}
