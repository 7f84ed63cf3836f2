/*
 * Tests how walkers follow a path of waypoints, run the steps at each one and give the path back
 * at its end. At, Path and Walk build the scene in that order; a test then lets game time pass
 * with RunFor and reads position, path and animator flags. The checkpoints are sums of distance
 * over a speed of 2 plus the waits, so changing the speed or a coordinate shifts them.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dining.Walking.Steps;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Dining;

public sealed class WalkingTests : IDisposable
{
    private static readonly WaypointSequence Pause = new PauseMovementSequence(),
        Resume = new ResumeMovementSequence();

    private readonly Restaurant street = new(kernel => kernel.Add<WalkingSystem>());

    public void Dispose() => street.Dispose();

    [Fact]
    public void A_walker_keeps_its_pace_and_frees_the_path_after_the_last_steps()
    {
        // From the origin, 4 units and then 3 at speed 2 take 2 + 1.5 = 3.5 s, so at 3.4 s the
        // walker still moves along x. The wait then lasts until 4.0 s: at 3.9 s the walker stands
        // but holds the path, and by 4.1 s both links are cleared.
        var path = Path(At(0, 4), At(3, 4, new WaitForSecondsSequence { WaitTime = .5f }));
        var walker = Walk(path);
        street.RunFor(3.4);
        Assert.True(IsWalking(walker));
        Assert.InRange(walker.Transform.Forward.X, .95f, 1);
        street.RunFor(.5);
        Assert.Equal((new Vector3(3, 0, 4), false), (walker.Transform.Position, IsWalking(walker)));
        Assert.NotNull(path.CurrentOccupant.Value);
        street.RunFor(.2);
        Assert.Equal((null, null), (walker.Path.Value, path.CurrentOccupant.Value));
    }

    [Fact]
    public void A_new_path_from_a_waypoint_waits_to_be_resumed_and_leaves_the_old_one_occupied()
    {
        var wait = new WaitForSecondsSequence { WaitTime = 1 };
        var turning = new SetPathSequence { Path = Path(At(2, 2)) };
        // The first waypoint is reached after 1 s. The path is swapped there, but the walker stays
        // until Resume runs at 2 s. The 2 units to (2, 2) end at 3 s, before the check at 3.2 s,
        // and (0, 9) goes unused.
        var path = Path(At(0, 2, turning, wait, Resume), At(0, 9));
        var walker = Walk(path);
        street.RunFor(1.9);
        Assert.Equal(new(0, 0, 2), walker.Transform.Position);
        street.RunFor(1.3);
        Assert.Equal(new(2, 0, 2), walker.Transform.Position);
        // A swap, unlike finishing the last steps, does not clear the occupant of the path left
        // behind.
        Assert.NotNull(path.CurrentOccupant.Value);
    }

    [Fact]
    public void Switched_off_everybody_stands_and_afterwards_walks_the_path_anew()
    {
        var system = street.World.Scenes.All<WalkingSystem>()[0];
        var walker = Walk(Path(At(0, 1), At(0, 4)));
        street.RunFor(1);
        system.Enabled = false;
        street.RunFor(1);
        Assert.False(IsWalking(walker));
        Assert.Equal(2, walker.Transform.Position.Z, .01f);
        system.Enabled = true;
        // The walker stopped at z = 2 on its way to 4. Going on would bring it to 3 by now;
        // starting over sends it 1 unit back to the first waypoint, which takes .5 s.
        street.RunFor(.5);
        Assert.Equal(1, walker.Transform.Position.Z, .01f);
    }

    [Fact]
    public void All_who_wait_at_one_door_step_pass_when_it_opens_and_who_leaves_never_waits()
    {
        var door = new DoorComponent();
        street.Add("Door", door);
        var path = Path(
            At(0, 1, Pause, new WaitForDoorSequence { ShouldKnock = true }, Resume),
            At(0, 2)
        );
        // All three share one path, so Walk overwrites CurrentOccupant and the path names just the
        // last of them. That must not hinder the other two.
        WalkerComponent[] walkers = [Walk(path), Walk(path), Walk(path, CharacterState.Leaving)];
        street.RunFor(5);
        Assert.Equal([(false, true), (false, true), (true, false)], walkers.Select(Progress));
        door.IsOpen.Value = true;
        street.RunFor(2);
        Assert.All(walkers, walker => Assert.Equal((true, false), Progress(walker)));

        static (bool HasPassed, bool Knocks) Progress(WalkerComponent walker) =>
            (
                walker.Path.Value == null,
                walker.Get<Animator>()!.GetBool(AnimatorParameters.Knocking)
            );
    }

    [Fact]
    public void Steps_wait_for_a_blocked_meal_and_then_for_the_end_of_an_animation()
    {
        var bow = new PlayAnimationSequence { AnimationName = "Base Layer.Bow" };
        var walker = Walk(Path(At(0, 1, new WaitForFinishedEatingEventSequence(), bow)));
        street.RunFor(2);
        var meal = new FinishedEatingMealEvent();
        street.Events.Publish(meal);
        // Blocked after publishing but before any time passes, so the step has to keep watching
        // IsBlocked and can't simply go on at the event.
        meal.IsBlocked.Value = true;
        street.RunFor(5);
        meal.IsBlocked.Value = false;
        // The 2 is the length of the Bow clip from Walk. The path must last beyond 3.15 s after
        // unblocking and be gone by 3.45 s.
        street.RunFor(.75 + 2 + .4);
        Assert.NotNull(walker.Path.Value);
        street.RunFor(.3);
        Assert.Null(walker.Path.Value);
    }

    private static bool IsWalking(WalkerComponent walker) =>
        walker.Get<Animator>()!.GetBool(AnimatorParameters.Walking);

    private WaypointComponent At(float x, float z, params WaypointSequence[] steps)
    {
        var waypoint = new WaypointComponent { Sequences = [.. steps] };
        street.Add("Waypoint", waypoint).Transform.Position = new(x, 0, z);
        return waypoint;
    }

    private PathComponent Path(params WaypointComponent[] waypoints) =>
        street.Add("Path", new PathComponent { Waypoints = [.. waypoints] }).Get<PathComponent>()!;

    private WalkerComponent Walk(PathComponent path, CharacterState state = CharacterState.Entering)
    {
        var controller = new AnimatorController("Walker");
        controller.Bool("Walking");
        controller.Bool("Knocking");
        var layer = controller.Layer("Base Layer");
        var idle = layer.State("Idle");
        // The transition to Idle gives Bow an exit, and leaving the state runs PublishState.
        layer
            .State("Bow", new("Bow", 2))
            .Watch(new OnStateExitHandler { Actions = [new PublishState()] })
            .To(idle);
        var walker = new WalkerComponent { MovementSpeed = 2 };
        street.Add(
            "Walker",
            walker,
            new Animator { Controller = controller },
            new CharacterComponent { State = { Value = state } }
        );
        // The link is set by hand on both sides, and the end of the path is expected to clear
        // both.
        walker.Path.Value = path;
        path.CurrentOccupant.Value = walker.Transform;
        return walker;
    }
}
