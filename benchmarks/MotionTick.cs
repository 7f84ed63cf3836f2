/*
 * Measures the time and the allocated bytes of a world tick with 100 animated guests. One
 * controller from MakeController is shared by all animators, and each guest also carries two
 * tweens. After ten ticks to settle, Median drives the same world for both figures, so the bytes
 * are counted after the timed ticks.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Bench;

/// <summary>A lively evening: 100 animators with 3 layers each, and 200 tweens.</summary>
internal sealed class MotionTick
{
    private static readonly string[] Joints =
    [
        "Body",
        "Head",
        "HandL",
        "HandR",
        "FootL",
        "FootR",
        "EyeL",
        "EyeR",
    ];

    [Figure("motion-tick", "ms", 1)]
    [Figure("motion-tick-bytes", "B", 0)]
    public void Measure()
    {
        using var host = new GameHost();
        var scene = host.World.Scenes.Active;
        var controller = MakeController();
        for (var i = 0; i < 100; i++)
        {
            var guest = scene.Add($"Guest {i}");
            // The clips address joints by these names, so each guest needs a child for every one.
            foreach (var joint in Joints)
                _ = new SceneObject(joint, guest);
            guest.Add(new Animator { Controller = controller });
            // Lasts so long that neither tween ends while ticks are being measured.
            guest.Transform.MoveTo(Vector3.UnitX, 1e6);
            guest.Transform.TurnBy(new(0, 1e6f, 0), 1e6);
        }
        host.Tick(10);
        Figures.Report("motion-tick", Median.Milliseconds(1000, host.World.Tick));
        // Counts only what the calling thread allocates.
        Figures.Report("motion-tick-bytes", Median.Bytes(1000, host.World.Tick));
    }

    private static AnimatorController MakeController()
    {
        // Body height swings between 0.98 and 1.02; at a share of 0.25 the sine is 1, which gives
        // 1.02.
        var breathe = new Clip("Breathe", 3, loops: true).Pose(static pose =>
            pose.Scale("Body", 1, 1 + 0.02f * MathF.Sin(pose.Share * MathF.Tau), 1)
        );
        // First and last keys are equal, so the loop closes without a jump.
        var wave = new Clip("Wave", 1, loops: true);
        foreach (var joint in Joints)
            wave.Move(joint, (0, 0, 0, 0), (0.3f, 0, 0.1f, 0), (0.7f, 0.1f, 0, 0), (1, 0, 0, 0))
                .Turn(joint, (0, 0, 0, 0), (0.5f, 0, 20, 5), (1, 0, 0, 0));
        var controller = new AnimatorController("Guest");
        // Nothing here switches it, so the transitions are conditions to check and not changes of
        // state.
        var isSitting = controller.Bool("Sitting");
        foreach (var (name, clip) in new[] { ("Body", wave), ("Arms", wave), ("Breath", breathe) })
        {
            var layer = controller.Layer(name, adds: name == "Breath");
            layer.State("Stand", clip).To(layer.State("Sit"), isSitting.IsOn);
        }
        return controller;
    }
}
