/*
 * Builds controllers for springy doors and ties them to furniture. Make lays four states in a
 * ring, and OpenAt gives a piece of furniture its own animator on such a shared controller, with a
 * child object that watches the camera. A flag that changes in mid-swing has to wait for Open or
 * Closed.
 */
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Animators;

/// <summary>Doors and lids with a spring in them. They open for "IsOpen", and for "IsOn" while somebody looks in.</summary>
internal static class Doors
{
    public static readonly AnimatorController Oven = Make("Oven", new(84, 0, 0), .7f, "Rack");

    /// <summary>Opens it while the camera rests at a viewpoint.</summary>
    public static void OpenAt(SceneObject furniture, AnimatorController door, CameraTargetTag tag)
    {
        var animator = furniture.Add(new Animator { Controller = door });
        // The watcher is a child of its own, so the tag and toggle stay off the furniture itself.
        var watch = new SceneObject("DoorWatch", furniture);
        watch.Add(new CameraTagComponent { Tag = tag });
        var toggle = watch.Add<StageToggle>();
        watch.Add(
            new AnimatorToggleComponent
            {
                Options = [new() { Toggle = toggle }],
                Animators = [animator],
            }
        );
        watch.Add<EntityBehaviour>();
    }

    private static AnimatorController Make(string name, Vector3 wide, float seconds, string loose)
    {
        var door = new AnimatorController(name);
        var (isOpen, isOn) = (door.Bool("IsOpen"), door.Bool("IsOn"));
        door.Bool("IsNotified");
        var layer = door.Layer("Base Layer");
        var closed = layer.State("Closed", new Clip("Closed", 1).Turn("Door", (0, 0, 0, 0)));
        var opening = layer.State(
            "Opening",
            Swing("Opening", seconds, [0, -.02f, .6f, 1.07f, .97f, 1])
        );
        var open = layer.State("Open", Swing("Open", 1, [1]));
        var closing = layer.State(
            "Closing",
            Swing("Closing", seconds * .8f, [1, 1.02f, .4f, 0, .05f, 0])
        );
        // Two transitions, so either flag opens the door; the single one for closing needs both
        // flags off, so it stays open while one still holds it.
        closed.To(opening, isOpen.IsOn).Blending(0);
        closed.To(opening, isOn.IsOn).Blending(0);
        opening.To(open).Blending(0);
        open.To(closing, isOpen.IsOff, isOn.IsOff).Blending(0);
        closing.To(closed).Blending(0);
        return door;

        // How far open it is at equal steps of the time.
        Clip Swing(string clip, float length, float[] shares)
        {
            // Six shares over .7 seconds lie .14 apart. A single share would divide by zero and
            // make its key time NaN, hence the minimum of 1.
            var step = length / Math.Max(1, shares.Length - 1);
            return new Clip(clip, length)
                .Turn(
                    "Door",
                    [.. shares.Select((s, i) => (i * step, wide.X * s, wide.Y * s, wide.Z * s))]
                )
                .Pose(p =>
                {
                    // Only a swing rattles the loose part; the resting Open clip has one share.
                    if (shares.Length > 1)
                        p.Turn(loose, 0, 0, .7f * Rhythm.Shake(p.Share, .5f, 1, 4));
                });
        }
    }
}
