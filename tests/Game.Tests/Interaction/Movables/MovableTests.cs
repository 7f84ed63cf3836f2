/*
 * Sends a bucket to targets and checks where it ends up, what it looks like on the way and how the
 * targets' toggles react. The constructor makes the bucket in a running game; Target makes a
 * destination with a one-second move, and Send starts the move by assigning the bucket's
 * MovableTarget. The tests then run the host for a known time and compare positions. Bucket and
 * targets come from Live, which needs the container that the started game provides.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Interaction.Movables;

public sealed class MovableTests : IDisposable
{
    private readonly GameHost host = new(start: world => GameStart.Run(world));
    private readonly MovableComponent bucket;

    public MovableTests()
    {
        bucket = new MovableComponent();
        Live("Bucket", 0, bucket, new Body());
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_target_stops_the_move_and_starts_from_wherever_that_leaves_it(bool completes)
    {
        var (corner, table) = (Target(2), Target(-2));
        corner.SequenceOptions.CompleteOnKill = completes;
        Send(corner);
        host.RunFor(0.5);

        Send(table);
        // Half a second into a one-second move the bucket is between 0 and 2. With CompleteOnKill
        // the new target makes it jump to 2 at once, without a tick; otherwise it stays on its
        // way. Both cases end at -2.
        Assert.Equal(completes, bucket.Transform.Position.X == 2);
        host.RunFor(1);

        Assert.Equal((-2, true), (bucket.Transform.Position.X, bucket.Get<Body>()!.IsKinematic));
    }

    [Fact]
    public void It_is_not_sent_twice_to_the_same_place()
    {
        var corner = Target(2);
        Send(corner);
        host.RunFor(1);
        // Puts the bucket back by hand, so a second move to the corner would show as x = 2.
        // Clearing the target in between must not make the corner count as new.
        bucket.Transform.Position = default;

        bucket.MovableTarget.Value = null;
        Send(corner);
        host.RunFor(1);

        Assert.Equal(0, bucket.Transform.Position.X);
    }

    [Fact]
    public void It_may_hide_on_its_way_and_turn()
    {
        var corner = Target(2, new MoveAndRotateTweenSequence());
        corner.TargetTransform!.Rotation = Turn.Euler(0, 90, 0);
        corner.ActiveOnStart = false;
        // Delay and duration add up to 1.2 s: after 1.1 s the bucket is still hidden, and 0.1 s
        // later it has arrived, visible and turned.
        corner.SequenceOptions.Delay = 0.2f;

        Send(corner);
        host.RunFor(1.1);
        Assert.False(bucket.SceneObject.ActiveSelf);
        host.RunFor(0.1);

        Assert.True(bucket.SceneObject.ActiveSelf);
        Assert.Equal(0, Turn.AngleBetween(Turn.Euler(0, 90, 0), bucket.Transform.Rotation), 0.1);
    }

    [Fact]
    public void A_targets_toggle_rings_for_the_movable_and_springs_back()
    {
        var (corner, nobodys) = (Target(2), Target(3));
        nobodys.movableComponent = null;

        foreach (var target in new[] { corner, nobodys })
            target.Get<StageToggle>()!.IsOn = true;
        // The target is set as soon as the toggle goes on, while the toggle's return is checked
        // after a tick. A target without a movable keeps its toggle on.
        Assert.Same(corner, bucket.MovableTarget.Value);
        host.Tick();

        Assert.Equal(
            (false, true),
            (corner.Get<StageToggle>()!.IsOn, nobodys.Get<StageToggle>()!.IsOn)
        );
    }

    [Fact]
    public void Things_ride_along_a_path_both_ways()
    {
        var path = new BezierPath();
        path.Reset();
        Live("Path", 0, path);

        Container
            .Current.Resolve<MoveSystem>()
            .DoPath(bucket.Transform, path, orienttopath: true, 1, Ease.Linear, 1.2f, -0.5f);
        host.Tick();
        // One tick in, the bucket is just short of x = 4, and it ends at x = 1, so it runs towards
        // smaller x. It still faces +x, that is, against its own movement.
        Assert.InRange(bucket.Transform.Position.X, 3.7f, 3.95f);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, bucket.Transform.Forward), 1e-3);
        host.RunFor(1);

        Assert.Equal(1, bucket.Transform.Position.X, 1e-4);
    }

    private void Send(MovableTargetComponent target) => bucket.MovableTarget.Value = target;

    private MovableTargetComponent Target(float x, SequenceDelegate? way = null)
    {
        var target = new MovableTargetComponent
        {
            movableComponent = bucket,
            SequenceDelegate = way ?? new MovableTweenSequence(),
            SequenceOptions = new() { Duration = 1 },
        };
        // The target's own place is the destination, so x is where the bucket will arrive.
        target.TargetTransform = Live("Target", x, target, new StageToggle()).Transform;
        return target;
    }

    private SceneObject Live(string name, float x, params Component[] components)
    {
        var thing = host.World.Scenes.Active.Add(name);
        // Kept inactive until the components are added and injected, so that activation finds the
        // object complete.
        thing.SetActive(false);
        thing.Transform.Position = new(x, 0, 0);
        foreach (var component in components)
            thing.Add(component);
        thing.Add<EntityBehaviour>();
        Container.Current.Inject(thing);
        thing.SetActive(true);
        return thing;
    }
}
