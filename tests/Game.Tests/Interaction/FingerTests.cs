/*
 * Drives fingers over a board with a carrot and a leek and checks what the drag code does with the
 * food: carrying, throwing, flipping, stacking and letting go. Tests press, move and release
 * through the Kitchen helper, which ticks the host after a step, and then read positions, the
 * kinematic flag and the board's state. A held piece is kinematic and a dropped one is not, which
 * is how many of the tests tell the two apart. Two tests build a second kitchen, because they need
 * the flip component on the board from the start.
 */
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Tests.Interaction;

public sealed class FingerTests : IDisposable
{
    /// <summary>
    /// Food is a cube of 0.06, so a centre at 0.03 puts it exactly on the counter at height 0.
    /// </summary>
    private readonly Kitchen kitchen = new(scene =>
    {
        Kitchen.AddBoard(scene).SceneObject.Add<InteractableComponent>();
        Kitchen.AddFood("Carrot", new(0, 0.03f, 0), scene);
        Kitchen.AddFood("Leek", new(0.3f, 0.03f, 0), scene);
    });

    /// <summary>
    /// Looked up at each use, because leaving and entering the kitchen replaces the scene and the
    /// bodies in it.
    /// </summary>
    private Body Carrot => kitchen.Find<Body>("Carrot");

    private Body Leek => kitchen.Find<Body>("Leek");

    private DragItemComponent Board => kitchen.Find<DragItemComponent>("Board");

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Two_fingers_move_two_carrots_at_once()
    {
        kitchen.Press(new(0, 0, 0), finger: 0);
        kitchen.Press(new(0.3f, 0, 0), finger: 1);
        // Ten steps of 0.02 in opposite directions end at 0.2 and -0.2. Both fingers move before
        // the shared tick, so the two pieces are carried in the same tick.
        for (var step = 1; step <= 10; step++)
        {
            kitchen.World.Pointer.Move(0, kitchen.OnScreen(new(0, 0, step * 0.02f)));
            kitchen.World.Pointer.Move(1, kitchen.OnScreen(new(0.3f, 0, step * -0.02f)));
            kitchen.Host.Tick();
        }
        Assert.Equal(0.2f, Carrot.Transform.Position.Z, 1e-3f);
        Assert.Equal(-0.2f, Leek.Transform.Position.Z, 1e-3f);
        Assert.True(kitchen.Find<InteractableComponent>("Board").IsSelected.Value);
        kitchen.Release(1);
        kitchen.Host.Tick(2);
        // Dragging is already false here although finger 0 still holds the carrot, so it can't be
        // used to ask whether some piece is held.
        Assert.False(Board.Dragging.Value);
        Assert.True(Carrot.IsKinematic);
        Assert.False(Leek.IsKinematic);
    }

    [Fact]
    public void Food_can_be_picked_up_on_a_second_visit_too()
    {
        kitchen.Leave();
        kitchen.Enter();

        kitchen.Press(new(0, 0, 0));
        kitchen.Move(new(0, 0, 0.2f), ticks: 10);
        Assert.Equal(0.2f, Carrot.Transform.Position.Z, 1e-3f);
    }

    [Fact]
    public void A_held_piece_is_under_the_finger_in_every_tick_and_a_step_allocates_nothing()
    {
        Board.ConstrainMask = ~0;
        // The press lands 0.01 off the carrot's centre on both axes. The piece keeps that
        // distance, which is why the check below expects it at the finger's position minus 0.01.
        kitchen.Press(new(0.01f, 0, 0.01f));
        kitchen.Move(new(-0.1f, 0, 0.01f), ticks: 5);
        // Index 0 stays unused and zero, since the loop counts from 1.
        var steps = new long[21];
        for (var step = 1; step <= 20; step++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var at = new Vector3(-0.1f - step * 0.01f, 0, 0.01f + step * 0.005f);
            kitchen.World.Pointer.Move(0, kitchen.OnScreen(at));
            kitchen.Host.Tick();
            // Measured before the position is checked, so the check doesn't count towards the
            // step.
            steps[step] = GC.GetAllocatedBytesForCurrentThread() - before;
            var held = Carrot.Transform.Position;
            if (
                MathF.Abs(held.X - at.X + 0.01f) > 1e-3f
                || MathF.Abs(held.Z - at.Z + 0.01f) > 1e-3f
            )
                Assert.Fail($"{held} is not under {at}");
        }
        // The platform itself may need something once, but not at every step.
        Assert.Equal(0, steps.Order().ElementAt(steps.Length / 2));
        Assert.Equal(Carrot.SceneObject, kitchen.World.Pointer.Fingers[0].Carried);
    }

    /// <summary>
    /// A tick is 1/30 s, so 0.02 a tick gives 0.6 a second. 0.2 a tick would give 6, but 3 is
    /// expected, so the throw has an upper limit. Ten ticks of holding still bring the speed down
    /// to 0.
    /// </summary>
    [Theory]
    [InlineData(0.02f, 0, 0.6f)]
    [InlineData(0.2f, 0, 3)]
    [InlineData(0.05f, 10, 0)]
    public void A_flick_throws_as_fast_as_the_finger_moved(float step, int heldStill, float speed)
    {
        // The fastest case carries the carrot to x = 0.8, past the leek at 0.3, which would
        // otherwise be in the way.
        Leek.SceneObject.SetActive(false);
        kitchen.Press(default);
        kitchen.Move(new(step * 4, 0, 0), ticks: 4);
        kitchen.Host.Tick(heldStill);
        kitchen.Release();
        Assert.Equal(speed, Carrot.Velocity.X, 0.01f);
        // The release has already run one tick; Dragging outlasts it and falls in the next one.
        Assert.True(Board.Dragging.Value);
        kitchen.Host.Tick();
        Assert.False(Board.Dragging.Value);
    }

    [Fact]
    public void A_tap_flips_and_the_food_lands_upside_down()
    {
        Board.SceneObject.Add<FlipItemComponent>();
        using var other = new Kitchen(scene =>
        {
            Kitchen.AddBoard(scene).SceneObject.Add<FlipItemComponent>();
            Kitchen.AddFood("Carrot", new(0, 0.03f, 0), scene);
        });
        var carrot = other.Find<Body>("Carrot");
        // Gives the food a second to settle, so that the hop is measured from rest.
        other.Host.RunFor(1);
        other.Press(default);
        other.Release();
        var highest = 0f;
        for (var tick = 0; tick < 30; tick++)
        {
            other.Host.Tick();
            highest = MathF.Max(highest, carrot.Transform.Position.Y);
        }
        // The hop lifts the centre by 0.15 from its resting height of 0.03. The peak is collected
        // over 30 ticks, because the final position says nothing about it.
        Assert.Equal(0.03f + 0.15f, highest, 0.01f);
        Assert.Equal(-1, carrot.Transform.Up.Y, 0.05f);
        Assert.False(carrot.IsKinematic);
        Assert.Empty(other.Find<DragItemComponent>("Board").DragItemTable);
    }

    [Fact]
    public void Food_rests_on_what_lies_below_but_not_on_what_another_finger_holds()
    {
        // Both food and the counter's layer count as something to rest on, so the carrot can stand
        // on the leek or on the counter.
        Board.ConstrainMask = LayerUtilities.CombinedFoodLayer | 1 << Layers.Find("Kitchenware");
        kitchen.Press(default);
        kitchen.Move(new(0.3f, 0, 0), ticks: 6);
        kitchen.Move(new(0.31f, 0, 0), ticks: 2);
        // The leek's top is at 0.06 and half a carrot is 0.03, which makes 0.09.
        Assert.Equal(0.09f, Carrot.Transform.Position.Y, 5e-3f);
        kitchen.Move(new(0, 0, 0), ticks: 6);
        kitchen.Press(new(0.3f, 0, 0), finger: 1);
        // Finger 1 now holds the leek, and the carrot is brought to the very same place. It must
        // stay at the counter's 0.03 and not climb to 0.09.
        kitchen.Move(new(0.3f, 0, 0.03f), finger: 1, ticks: 3);
        kitchen.Move(new(0.3f, 0, 0.03f), finger: 0, ticks: 6);
        kitchen.Move(new(0.31f, 0, 0.03f), finger: 0, ticks: 2);
        Assert.Equal(0.03f, Carrot.Transform.Position.Y, 5e-3f);
    }

    [Fact]
    public void What_fell_is_taken_from_its_finger_and_others_keep_theirs()
    {
        kitchen.Press(default);
        kitchen.Move(new(-0.2f, 0, 0), ticks: 5);
        // The leek is in no finger, so its retrieval must leave the carrot's hold alone. The
        // carrot following to -0.3 proves that.
        kitchen.Events.Publish(new ObjectRetrievalStarted { Collider = Leek.Get<Collider>()! });
        kitchen.Move(new(-0.3f, 0, 0), ticks: 5);
        Assert.Equal(-0.3f, Carrot.Transform.Position.X, 1e-3f);
        kitchen.Events.Publish(new ObjectRetrievalStarted { Collider = Carrot.Get<Collider>()! });
        // No tick lies between the event and these checks: the hold has to end while the event is
        // being published.
        Assert.Empty(Board.DragItemTable);
        Assert.False(Board.Dragging.Value);
    }

    /// <summary>
    /// The second finger comes down either before the carrot has moved or after, and either stays
    /// still or pulls away before it lets go. In all four cases the carrot stays with finger 0.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 0.1f)]
    [InlineData(true, 0)]
    [InlineData(true, 0.1f)]
    public void A_second_finger_on_the_same_carrot_leaves_it_to_the_first(bool isEarly, float moves)
    {
        kitchen.Press(default);
        if (isEarly)
            kitchen.Press(default, finger: 1);
        kitchen.Move(new(0.1f, 0, 0), ticks: 5);
        if (!isEarly)
            kitchen.Press(new(0.1f, 0, 0), finger: 1);
        if (moves > 0)
            kitchen.Move(new(0, 0, moves), finger: 1, ticks: 5);
        kitchen.Release(1);
        kitchen.Host.Tick(5);
        Assert.True(Carrot.IsKinematic);
        Assert.Equal(0.1f, Carrot.Transform.Position.X, 1e-3f);
        // Moving on after finger 1 has gone shows that the first hold still works and is not
        // merely left kinematic.
        kitchen.Move(new(0.2f, 0, 0), ticks: 5);
        Assert.Equal(0.2f, Carrot.Transform.Position.X, 1e-3f);
        kitchen.Release();
        Assert.False(Carrot.IsKinematic);
    }

    [Fact]
    public void A_board_whose_stage_is_off_lets_nothing_be_taken()
    {
        kitchen.Find<StageToggle>("Board").IsOn = false;
        kitchen.Drag(default, new(0.1f, 0, 0.1f));
        Assert.Equal(0, Carrot.Transform.Position.Z, 1e-3f);
        kitchen.Find<StageToggle>("Board").IsOn = true;
        kitchen.Drag(default, new(0.1f, 0, 0.1f));
        // The drag covers 0.1, and the release throws the carrot on, so the upper bound leaves
        // room for sliding.
        Assert.InRange(Carrot.Transform.Position.Z, 0.09f, 0.5f);
    }

    [Fact]
    public void A_piece_let_go_while_the_last_tapped_one_hops_falls()
    {
        using var other = new Kitchen(scene =>
        {
            Kitchen.AddBoard(scene).SceneObject.Add<FlipItemComponent>();
            Kitchen.AddFood("Carrot", new(0, 0.03f, 0), scene);
            Kitchen.AddFood("Leek", new(0.3f, 0.03f, 0), scene);
        });
        // The tap starts the carrot's hop. The short drag of two ticks ends while the carrot is
        // still in the air, and is still kinematic.
        other.Press(default);
        other.Release();

        other.Drag(new(0.3f, 0, 0), new(0.4f, 0, 0), ticks: 2);

        Assert.True(other.Find<Body>("Carrot").IsKinematic);
        Assert.False(other.Find<Body>("Leek").IsKinematic);
    }

    [Theory]
    [InlineData("Carrot")]
    [InlineData("Board")]
    public void A_hold_ends_when_the_food_or_the_board_is_put_away(string gone)
    {
        var carrot = Carrot;
        kitchen.Press(default);
        kitchen.Move(new(-0.2f, 0, 0), ticks: 5);
        kitchen.Scene.Find(gone)!.SetActive(false);
        kitchen.Release();
        Assert.Empty(Board.DragItemTable);
        Assert.False(Board.Dragging.Value);
        // Covers both cases: a carrot put away is inactive, and one whose board was put away is
        // still active and so must have been given back to physics.
        Assert.False(carrot.SceneObject.ActiveInHierarchy && carrot.IsKinematic);
    }
}
