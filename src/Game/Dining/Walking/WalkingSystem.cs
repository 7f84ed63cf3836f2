using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Walking;

/// <summary>Walks every walker along its path at its own pace, and plays the steps of each waypoint that it reaches.</summary>
public sealed class WalkingSystem : SystemBehaviour
{
    private const float lookAtSpeed = 2;

    private Group walkers = null!;

    /// <summary>Ends the walk, if it is still this path, and frees the path.</summary>
    public static void ClearPaths(WalkerComponent walker, PathComponent pathComponent)
    {
        if (walker.Path.Value == pathComponent)
            walker.Path.Value = null;
        pathComponent.CurrentOccupant.Value = null;
    }

    protected override void OnInitialize() =>
        walkers = CreateGroup(typeof(ViewComponent), typeof(WalkerComponent), typeof(Animator));

    protected override void OnEnable() => ForEach(walkers, SetUpWalker);

    private void SetUpWalker(IEntity entity)
    {
        var walk = new Walk(this, entity);
        Disposable
            .Combine(
                entity.Require<WalkerComponent>().Path.DistinctUntilChanged().Subscribe(walk.Begin),
                walk
            )
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    /// <summary>One walker's progress. Disposing it stops the walker where it stands; its path stays set.</summary>
    private sealed class Walk(WalkingSystem system, IEntity entity) : IDisposable
    {
        private readonly Transform mover = entity.ViewTransform();
        private readonly WalkerComponent walker = entity.Require<WalkerComponent>();
        private readonly Animator animator = entity.Require<Animator>();
        private int waypointIndex;

        public void Begin(PathComponent? path)
        {
            DropPathSequence();
            if (path == null)
                return;
            var points = path.Waypoints.ConvertAll(static point => point.Transform.Position);
            var length = points.Prepend(mover.Position).Zip(points, Vector3.Distance).Sum();
            waypointIndex = 0;
            animator.SetBool(AnimatorParameters.Walking, true);
            animator.SetFloat(AnimatorParameters.MovementDirection, 0);
            walker.PathSequence = new Sequence().Append(
                mover
                    .Follow(points, length / walker.MovementSpeed)
                    .OnWaypoint(index => Reach(path, index))
                    .OnStep(() => Face(path))
                    .OnComplete(() => Finish(path))
            );
        }

        public void Dispose()
        {
            DropPathSequence();
            DropWaypointSequence();
        }

        private void DropPathSequence()
        {
            if (walker.PathSequence == null)
                return;
            walker.PathSequence.Kill();
            walker.PathSequence = null;
            animator.SetBool(AnimatorParameters.Walking, false);
        }

        private void DropWaypointSequence()
        {
            walker.CurrentWaypointSequence?.Kill();
            walker.CurrentWaypointSequence = null;
        }

        /// <param name="index">0 is where the walker started, 1 the first waypoint.</param>
        private void Reach(PathComponent path, int index)
        {
            DropWaypointSequence();
            if (index == 0)
                return;
            waypointIndex = index;
            if (path.Waypoints[index - 1] is { Sequences.Count: > 0 } waypoint)
                PlaySteps(waypoint);
        }

        private void PlaySteps(WaypointComponent waypoint)
        {
            // Nothing that a step builds may start by itself, not even a new path.
            var tweens = system.World.Tweens;
            var playedByItself = tweens.PlaysByItself;
            tweens.PlaysByItself = false;
            try
            {
                var steps = walker.CurrentWaypointSequence = new Sequence();
                foreach (var step in waypoint.Sequences)
                    if (step.GetSequence(system, entity, waypoint) is { } run)
                        steps.Append(run);
                steps.Play();
            }
            finally
            {
                tweens.PlaysByItself = playedByItself;
            }
        }

        private void Face(PathComponent path)
        {
            if (path.IsGone || walker.IsGone || waypointIndex >= path.Waypoints.Count)
                return;
            var body = walker.Transform;
            var direction = path.Waypoints[waypointIndex].Transform.Position - body.Position;
            if (direction.LengthSquared() >= 1e-10f)
                body.Rotation = Quaternion.Slerp(
                    body.Rotation,
                    Turn.Look(direction),
                    Math.Min(1, Clock.Delta * lookAtSpeed)
                );
        }

        private void Finish(PathComponent path)
        {
            animator.SetBool(AnimatorParameters.Walking, false);
            if (walker.CurrentWaypointSequence is { IsComplete: false } steps)
                steps.OnComplete(Free);
            else
                Free();

            void Free()
            {
                walker.CurrentWaypointSequence = null;
                ClearPaths(walker, path);
            }
        }
    }
}
