/*
 * Checks how the camera moves from one viewpoint to another: glides, fades, moves that are cut
 * short and moves that can't begin. A test places targets with the rig, sets the current one with
 * GoTo, lets simulated time pass with RunFor or Tick and then reads the camera, the mask and the
 * state. The camera starts at x = 0 and the targets of a test lie at different x, so its x tells
 * how far it has come. xUnit makes a new instance for each case and disposes it afterwards, so no
 * host or rig is shared.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Viewpoints;

public sealed class CameraTransitionTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Install(world));
    private readonly Rig rig;

    public CameraTransitionTests()
    {
        rig = new Rig(host.World);
        Rig.AddSystem<CameraTransitionSystem>(host.World);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_camera_glides_to_its_target_and_rests_there()
    {
        var stove = rig.Add(CameraTargetTag.Stove, 2, seconds: 1);
        stove.TargetTransform!.Rotation = Turn.Euler(-20, 90, 0);
        stove.Zoom = 0.5f;
        Assert.Equal(CameraState.None, rig.State);

        rig.GoTo(stove);
        Assert.Equal(CameraState.Transitioning, rig.State);
        // Half of the one second has passed. A camera that stands still at 0 or has already jumped
        // to the stove's x of 2 falls outside the range.
        host.RunFor(0.5);
        Assert.InRange(rig.Camera.Transform.Position.X, 0.9f, 1.6f);
        host.RunFor(0.5);

        Assert.Equal(CameraState.Idle, rig.State);
        // Zoom shifts the resting place along the target's own z axis. TransformPoint turns the
        // local point (0, 0, 0.5) into a world position, so the check holds only if the target's
        // rotation is taken into account for the position too.
        var place = stove.TargetTransform;
        Assert.Equal(
            0,
            Vector3.Distance(place.TransformPoint(new(0, 0, 0.5f)), rig.Camera.Transform.Position),
            1e-4
        );
        Assert.Equal(0, Turn.AngleBetween(place.Rotation, rig.Camera.Transform.Rotation), 0.1);
    }

    [Fact]
    public void What_both_ends_show_is_seen_on_the_way()
    {
        var (near, far) = (
            rig.Add(CameraTargetTag.Stove, 1, 1),
            rig.Add(CameraTargetTag.Table, 2, 1)
        );
        (near.FarClipPlane, far.FarClipPlane) = (5, 20);
        (near.layerMask, far.layerMask) = (0b01, 0b10);
        rig.GoTo(near);
        host.RunFor(1);
        Assert.Equal((5, 0b01), (rig.Camera.Far, rig.Camera.CullingMask));

        rig.GoTo(far);
        // After 0.4 of the way the far plane is already the larger of 5 and 20, so nothing that
        // either end shows is clipped. The layers can't be blended like that: they are still those
        // of the start and change at half the duration, which the next 0.1 s reaches.
        host.RunFor(0.4);
        Assert.Equal((20, 0b01), (rig.Camera.Far, rig.Camera.CullingMask));
        host.RunFor(0.1);
        Assert.Equal(0b10, rig.Camera.CullingMask);

        // Turned back before half-way, it keeps the layers it has.
        host.RunFor(1);
        rig.GoTo(near);
        host.RunFor(0.3);
        // Both legs stop after 0.3 of their 1 s, so neither reaches the change of layers at 0.5.
        // The far plane stays at 20 because that is the larger value whichever way the camera is
        // heading.
        rig.GoTo(far);
        host.RunFor(0.3);
        Assert.Equal((20, 0b10), (rig.Camera.Far, rig.Camera.CullingMask));
    }

    [Fact]
    public void An_override_for_where_the_camera_comes_from_brings_its_own_way_and_time()
    {
        var (table, stove) = (
            rig.Add(CameraTargetTag.Table, 1, 1),
            rig.Add(CameraTargetTag.Stove, 2, 5)
        );
        // The override applies only when the camera comes from the table. It replaces both the
        // stove's glide and its 5 s, by a fade of 0.4 s.
        stove.Overrides.Add(
            new()
            {
                Target = table,
                Delegate = new FadeCameraSequence(),
                Options = new() { Duration = 0.4f },
            }
        );
        rig.GoTo(table);
        host.RunFor(1);

        rig.GoTo(stove);
        // The fade is fully covered from 0.25 to 0.75 of its duration, here from 0.1 s to 0.3 s,
        // so at 0.2 s the mask is opaque and the camera has already jumped to 2. With the stove's
        // own 5 s glide it would have barely left 1 and the mask would be clear.
        host.RunFor(0.2);

        Assert.Equal((1, 2), (rig.Mask.Color.A, rig.Camera.Transform.Position.X));
    }

    /// <summary>
    /// The two numbers are fractions of the duration: when the mask has become opaque, and when it
    /// begins to clear again. The fade with a pause stays covered for longer, from 0.1 to 0.9.
    /// </summary>
    [Theory]
    [InlineData(false, 0.25, 0.75)]
    [InlineData(true, 0.1, 0.9)]
    public void A_fade_jumps_behind_its_cover(bool pauses, double covered, double uncovering)
    {
        CameraSequence way = pauses ? new FadeWithPauseCameraSequence() : new FadeCameraSequence();
        var table = rig.Add(CameraTargetTag.Table, 3, 2, way);
        table.SequenceOptions.Delay = 0.5f;

        rig.GoTo(table);
        // The mask catches touches from the moment the move is asked for, even while the delay
        // still runs and nothing is to be seen of it.
        Assert.True(rig.Mask.RaycastTarget);
        // This stops one tick before the cover is complete. For the plain fade that moment is 0.5
        // + 2 * 0.25 = 1 s, for the one with a pause 0.5 + 2 * 0.1 = 0.7 s. The camera must not
        // move before it, or the jump would be seen.
        host.RunFor(0.5 + 2 * covered - Clock.Delta);
        Assert.Equal(0, rig.Camera.Transform.Position.X);
        host.Tick();
        Assert.Equal((3, 1), (rig.Camera.Transform.Position.X, rig.Mask.Color.A));
        // Now the clock stands exactly where uncovering begins, at 2 s or 2.3 s, and the mask is
        // still opaque. The single tick that follows must already thin it.
        host.RunFor(2 * (uncovering - covered));
        Assert.Equal(1, rig.Mask.Color.A);
        host.Tick();
        Assert.InRange(rig.Mask.Color.A, 0.1f, 0.99f);
        // Uncovering takes as long as covering did. Together with the tick above this ends one
        // tick past the full 2.5 s.
        host.RunFor(2 * covered);

        Assert.Equal(
            (0, false, CameraState.Idle),
            (rig.Mask.Color.A, rig.Mask.RaycastTarget, rig.State)
        );
    }

    [Fact]
    public void A_fade_cut_short_by_a_glide_uncovers_the_screen()
    {
        var table = rig.Add(CameraTargetTag.Table, 3, 1, new FadeCameraSequence());
        var stove = rig.Add(CameraTargetTag.Stove, 1, 1);
        rig.GoTo(table);
        // Half of a 1 s fade lies in its covered part, so the mask is opaque when the glide takes
        // over. The glide is still under way 0.3 s later, so the mask can't wait for its end to be
        // cleared.
        host.RunFor(0.5);

        rig.GoTo(stove);
        host.RunFor(0.3);

        Assert.Equal((0, false), (rig.Mask.Color.A, rig.Mask.RaycastTarget));
    }

    [Theory]
    [InlineData(false, CameraState.Transitioning)]
    [InlineData(true, CameraState.Idle)]
    public void Only_a_move_that_completes_when_cut_short_says_that_the_camera_rests(
        bool completes,
        CameraState during
    )
    {
        var (first, second) = (
            rig.Add(CameraTargetTag.Oven, 1, 1),
            rig.Add(CameraTargetTag.Sink, 2, 1)
        );
        // The option is set on the move that is cut, not on the one that cuts it. When it is true,
        // being cut counts as arriving, and the state reads Idle although the second move has just
        // begun.
        first.SequenceOptions.CompleteOnKill = completes;
        rig.GoTo(first);
        host.RunFor(0.5);

        rig.GoTo(second);

        Assert.Equal(during, rig.State);
        host.RunFor(1);
        Assert.Equal((CameraState.Idle, 2), (rig.State, rig.Camera.Transform.Position.X));
    }

    [Fact]
    public void Whoever_sends_the_camera_elsewhere_when_it_sets_off_is_obeyed()
    {
        var (stove, sink) = (
            rig.Add(CameraTargetTag.Stove, 1, 1),
            rig.Add(CameraTargetTag.Sink, 2, 1)
        );
        // The new target is set from inside the notification that the first move starts. The
        // system must therefore not go on afterwards to let the stove's move win over the sink's.
        rig.Component.State.Subscribe(state =>
        {
            if (state == CameraState.Transitioning)
                rig.GoTo(sink);
        });

        rig.GoTo(stove);
        host.RunFor(1.1);

        Assert.Equal(2, rig.Camera.Transform.Position.X);
    }

    [Fact]
    public void A_way_that_lacks_something_says_what()
    {
        var complaints = new List<string>();
        void Note(LogLine line)
        {
            // Other tests write at the same time.
            if (World.HasCurrent && World.Current == host.World)
                complaints.Add(line.Text);
        }
        // The event outlives this test, so the handler has to be taken off again after the loop.
        Log.Written += Note;
        // An entity without components stands for the one to be moved, so each of the four ways
        // looks in vain for the component it works on.
        var (place, nothing) = (
            rig.Add(CameraTargetTag.Oven, 1, 1),
            new Orrin.Entity("nothing", null!)
        );
        var target = place.Get<Orrin.Scene.EntityBehaviour>()!.Entity;
        SequenceDelegate[] ways =
        [
            new TweenCameraSequence { Name = "A" },
            new FadeCameraSequence { Name = "B" },
            new LightTweenSequence { Name = "C" },
            new MovableTweenSequence { Name = "D" },
        ];

        // A way that can't work logs a line and returns null instead of throwing. The complaints
        // are compared in order, so they must follow the order of the array.
        foreach (var way in ways)
            Assert.Null(way.GetSequence(null!, null, nothing, target, new()));
        Log.Written -= Note;

        Assert.Equal(
            [
                "No nested camera found for sequence A",
                "No fade component found for transition B",
                "No target found for sequence C on entity nothing",
                "No target found for sequence D",
            ],
            complaints.Where(text => text.StartsWith("No ", StringComparison.Ordinal))
        );
    }

    [Fact]
    public void Without_a_way_to_get_there_the_camera_stays_and_the_next_target_frees_it()
    {
        var nowhere = rig.Add(CameraTargetTag.Any, 9, 1);
        // Without a sequence nothing can ever finish, so the state stays at Transitioning even
        // after 2 s, twice the target's duration. Only a further target starts a move that can
        // end.
        nowhere.SequenceDelegate = null;
        rig.GoTo(nowhere);
        host.RunFor(2);
        Assert.Equal((CameraState.Transitioning, 0), (rig.State, rig.Camera.Transform.Position.X));

        rig.GoTo(rig.Add(CameraTargetTag.Stove, 1, 0.5f));
        host.RunFor(0.5);

        Assert.Equal(CameraState.Idle, rig.State);
    }
}
