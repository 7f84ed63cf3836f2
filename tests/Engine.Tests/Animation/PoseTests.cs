/*
 * Checks how clips, layers and cross-fades move the joints of a model. The constructor builds a
 * bear with a Body and, inside it, a Head that rests at height 1. Each test fills the empty
 * controller with layers and states, calls Animate, lets the host tick and reads the transforms.
 * Movements count from the rest of a joint, so a clip value of 0.3 puts the head at 1.3.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Animation;

public sealed class PoseTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly AnimatorController controller = new("Bear");
    private readonly SceneObject bear;
    private readonly Transform head;

    public PoseTests()
    {
        bear = host.World.Scenes.Active.Add("Bear");
        head = new SceneObject("Head", new SceneObject("Body", bear)).Transform;
        head.LocalPosition = new(0, 1, 0);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Clips_move_joints_away_from_their_rest_from_the_first_moment_on()
    {
        // A key is a time followed by x, y and z.
        var nod = new Clip("Nod", 0.2f)
            .Move("Head", (0, 0, 0.1f, 0), (0.2f, 0, 0.3f, 0))
            .Turn("Head", (0, 20, 0, 0));
        controller.Layer("Base Layer").State("Nod", nod);
        var animator = Animate(bear);
        // No tick has passed yet: adding the animator already sets the first pose.
        Assert.Equal(1.1f, head.LocalPosition.Y, 1e-5);

        // The first tick enters the state and three more bring it to 0.1 second, half of the clip.
        // Halfway from 0.1 to 0.3 is 0.2, on top of the rest of 1.
        host.Tick(4);
        Assert.Equal(1.2f, head.LocalPosition.Y, 1e-5);
        host.Tick(10);

        Assert.Equal(1.3f, head.LocalPosition.Y, 1e-5);
        Assert.Equal(20, Turn.AngleBetween(Quaternion.Identity, head.LocalRotation), 1e-2);
        // Without a controller the joint goes back to its rest.
        animator.Controller = null;
        Assert.Equal(new Vector3(0, 1, 0), head.LocalPosition);
    }

    [Fact]
    public void A_copy_made_in_the_middle_of_a_movement_knows_its_rest()
    {
        controller
            .Layer("Base Layer")
            .State("Stretch", new Clip("Stretch", 1).Move("Head", (0, 0, 1, 0)));
        Animate(bear);
        host.Tick(3);

        // The head stands at 2 when it is copied. Had the twin taken that for its rest, its own
        // clip would lift it to 3.
        var twin = host.World.Scenes.Active.Add(bear.Copy());
        host.Tick();

        Assert.Equal(2, twin.FindDeep("Head")!.Transform.LocalPosition.Y, 1e-5);
    }

    [Fact]
    public void One_pose_melts_into_the_next_while_the_state_has_changed_already()
    {
        var layer = controller.Layer("Base Layer");
        layer.State("Low");
        layer.State("High", new Clip("High", 1).Move("Head", (0, 0, 1, 0)));
        var animator = Animate(bear);
        host.Tick();

        // Low has no clip and shows the rest, 1, while High shows 2. After five of the ten ticks
        // the head is halfway at 1.5, though High counts as the current state from the start of
        // the fade.
        animator.CrossFade(Animator.Hash("High"), 10 * Clock.Delta);
        host.Tick(5);

        Assert.True(animator.CurrentState(0).Is("High"));
        Assert.True(animator.IsInTransition(0));
        Assert.Equal(1.5f, head.LocalPosition.Y, 1e-3);
        host.Tick(5);
        Assert.False(animator.IsInTransition(0));
        Assert.Equal(2, head.LocalPosition.Y, 1e-3);
    }

    [Fact]
    public void Layers_cover_or_add_by_their_weight_and_only_what_they_move()
    {
        controller
            .Layer("Base Layer")
            .State("A", new Clip("A", 1).Move("Head", (0, 1, 0, 0)).Move("Body", (0, 5, 0, 0)));
        controller
            .Layer("Cover", weight: 0)
            .State("B", new Clip("B", 1).Move("Head", (0, 3, 0, 0)));
        controller
            .Layer("Adding", weight: 0, adds: true)
            .State("C", new Clip("C", 1).Move("Head", (0, 0, 0, 4)));
        var animator = Animate(bear);

        Vector3 Weighted(float cover, float adding)
        {
            animator.SetLayerWeight(animator.LayerIndex("Cover"), cover);
            animator.SetLayerWeight(animator.LayerIndex("Adding"), adding);
            host.Tick();
            // Takes off the rest of the head, so that only the work of the layers is left.
            return head.LocalPosition - Vector3.UnitY;
        }

        Assert.Equal(new(1, 0, 0), Weighted(0, 0));
        // Cover leads from the 1 below it towards its own 3, and half the weight gives 2. Adding
        // puts its share on top instead: half of 4 is 2.
        Assert.Equal(new(2, 0, 0), Weighted(0.5f, 0));
        Assert.Equal(new(3, 0, 2), Weighted(1, 0.5f));
        // Cover has full weight by now but doesn't move the Body, so the base layer's 5 stays.
        Assert.Equal(5, bear.Find("Body")!.Transform.LocalPosition.X);
    }

    [Fact]
    public void Pose_functions_read_parameters_and_missing_joints_do_no_harm()
    {
        controller.Float("NeckX");
        // The bear has no Tail. That part of the clip finds nothing to move, and the turn of the
        // head must come through all the same.
        controller
            .Layer("Base Layer")
            .State(
                "Look",
                new Clip("Look", 1, loops: true)
                    .Pose(static p => p.Turn("Head", 0, p["NeckX"], 0))
                    .Turn("Tail", (0, 9, 9, 9))
            );
        var animator = Animate(bear);

        animator.SetFloat(Animator.Hash("NeckX"), 30);
        host.Tick();

        Assert.Equal(30, Turn.AngleBetween(Quaternion.Identity, head.LocalRotation), 1e-2);
    }

    [Fact]
    public void A_clip_carries_its_owner_only_while_that_is_allowed()
    {
        controller
            .Layer("Base Layer")
            .State("Sit", new Clip("Sit", 1).Travel((0, 0, 0, 0), (1, 0, 0, 2)));
        var animator = Animate(bear);
        bear.Transform.LocalRotation = Turn.Euler(0, 90, 0);
        // Sixteen ticks bring the clip to its middle, where it would have travelled 1 of its 2.
        host.Tick(16);
        Assert.Equal(0, bear.Transform.Position.X);

        animator.Travels = true;
        // Only the second half is still to come, so the bear moves by 1 and not by 2. Its quarter
        // turn makes forward, z, point along x.
        host.RunFor(2);

        Assert.Equal(0, Vector3.Distance(new(1, 0, 0), bear.Transform.Position), 1e-4);
    }

    [Fact]
    public void A_quiet_tick_allocates_nothing()
    {
        var clip = new Clip("Breathe", 1, loops: true).Scale(
            "Head",
            (0, 1, 1, 1),
            (0.5f, 1, 1.1f, 1),
            (1, 1, 1, 1)
        );
        var waiting = controller.Bool("Waiting");
        for (var i = 0; i < 3; i++)
        {
            var layer = controller.Layer($"Layer {i}");
            layer.State("Breathe", clip).To(layer.State("Wait"), waiting.IsOn);
        }
        for (var i = 0; i < 10; i++)
            Animate(host.World.Scenes.Active.Add(bear.Copy()));
        // Entering the states belongs to these ticks and not to the measured ones. The fifty that
        // follow last longer than the clip, so its new round is measured too.
        host.Tick(10);

        Assert.Equal(0, Memory.TakenBy(() => host.Tick(50)));
    }

    private Animator Animate(SceneObject model) =>
        model.Add(new Animator { Controller = controller });
}
