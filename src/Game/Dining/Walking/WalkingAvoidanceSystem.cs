using Saucepan.Engine.Navigation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Dining.Walking;

/// <summary>Walkers that navigate look ahead, and wait or step aside for whoever is in their way.</summary>
public sealed class WalkingAvoidanceSystem : SystemBehaviour
{
    private Group walkers = null!;

    protected override void OnInitialize() =>
        walkers = CreateGroup(
            typeof(ViewComponent),
            typeof(WalkerComponent),
            typeof(WalkerAvoidanceComponent),
            typeof(NavigationAgent)
        );

    protected override void OnEnable() =>
        ForEach(
            walkers,
            entity => new Avoider(entity).Begin().AddTo(Disposer, entity.Require<ViewComponent>())
        );

    private sealed class Avoider(IEntity entity)
    {
        private readonly WalkerComponent walker = entity.Require<WalkerComponent>();
        private readonly WalkerAvoidanceComponent avoidance =
            entity.Require<WalkerAvoidanceComponent>();
        private readonly NavigationAgent agent = entity.Require<NavigationAgent>();
        private readonly CompositeDisposable subscriptions = [];
        private readonly List<RayHit> hits = [];

        public IDisposable Begin()
        {
            Observable.EveryUpdate().Subscribe(_ => Update()).AddTo(subscriptions);
            Watch(avoidance.BlockAgent, MeetAgent);
            Watch(avoidance.BlockObstacle, MeetObstacle);
            Watch(avoidance.IsStopping, Stop);
            Watch(avoidance.IsAvoiding, Avoid);
            return subscriptions;
        }

        private void Watch<T>(Observable<T> value, Action<T> react) =>
            value
                .DistinctUntilChanged()
                .Where(_ => agent.IsActiveAndEnabled)
                .Subscribe(react)
                .AddTo(subscriptions);

        private void After(float seconds, Action act) =>
            Observable
                .Timer(TimeSpan.FromSeconds(seconds))
                .Subscribe(_ => act())
                .AddTo(subscriptions);

        /// <summary>Every tick while the condition holds, until the test comes true.</summary>
        private void Once(Func<bool> holds, Func<bool> test, Action act) =>
            Observable
                .EveryUpdate()
                .TakeWhile(_ => holds())
                .Where(_ => test())
                .Take(1)
                .Subscribe(_ => act())
                .AddTo(subscriptions);

        private void Update()
        {
            if (walker.Target.Value == null || walker.HasArrived.Value)
                return;
            var ahead = LookAhead();
            avoidance.BlockAgent.Value = ahead?.GetInChildren<NavigationAgent>()?.Transform;
            avoidance.BlockObstacle.Value = ahead?.GetInChildren<NavigationObstacle>()?.Transform;
        }

        private SceneObject? LookAhead()
        {
            var half = 1.5f * agent.Radius;
            walker.World.Physics.BoxCastAll(
                walker.Transform.Position,
                new(half, half, 0),
                walker.Transform.Forward,
                avoidance.DetectionDistance,
                LayerMaskUtilities.WalkingAvoidanceMask,
                hits
            );
            foreach (var hit in hits)
                if (hit.Collider.Transform != agent.Transform)
                    return hit.Collider.SceneObject;
            return null;
        }

        private void MeetAgent(Transform? other)
        {
            if (other == null)
                avoidance.IsStopping.Value = false;
            else if (other.Get<NavigationAgent>()!.AvoidancePriority > agent.AvoidancePriority)
                avoidance.IsStopping.Value = true;
            else if (Vector3.Dot(other.Forward, agent.Transform.Forward) < 0)
                avoidance.IsAvoiding.Value = true;
            else if (avoidance.Transform.InverseTransformPoint(other.Position).Z > 0)
                avoidance.IsStopping.Value = true;
        }

        private void MeetObstacle(Transform? obstacle)
        {
            if (obstacle == null)
                avoidance.IsStopping.Value = false;
            else
                Once(
                    () => avoidance.BlockObstacle.Value == obstacle && !avoidance.IsStopping.Value,
                    () => IsAboutToCross(obstacle),
                    () => avoidance.IsStopping.Value = true
                );
        }

        /// <summary>The plane through the obstacle, across its right.</summary>
        private bool IsAboutToCross(Transform obstacle)
        {
            var here = Vector3.Dot(agent.Transform.Position - obstacle.Position, obstacle.Right);
            var there = Vector3.Dot(agent.Destination - obstacle.Position, obstacle.Right);
            return here > 0 != there > 0 && MathF.Abs(here) < 1.1f * agent.Radius;
        }

        private void Stop(bool isStopping)
        {
            agent.IsStopped = isStopping;
            After(
                avoidance.StoppingTimeLimit,
                () =>
                {
                    if (!avoidance.IsStopping.Value)
                        return;
                    avoidance.IsStopping.Value = false;
                    avoidance.IsAvoiding.Value = true;
                }
            );
        }

        private void Avoid(bool isAvoiding)
        {
            if (!isAvoiding)
            {
                agent.Destination = (walker.Target.Value ?? agent.Transform).Position;
                return;
            }
            agent.Destination = PlaceAside();
            Once(
                () => avoidance.IsAvoiding.Value,
                () =>
                    avoidance.BlockAgent.Value == null
                    || agent.RemainingDistance < agent.Radius + agent.StoppingDistance,
                () => avoidance.IsAvoiding.Value = false
            );
            After(avoidance.AvoidingTimeLimit, PlanAnew);
        }

        private void PlanAnew()
        {
            if (!avoidance.IsAvoiding.Value)
                return;
            avoidance.IsAvoiding.Value = false;
            Observable
                .NextFrame()
                .Subscribe(_ => avoidance.IsAvoiding.Value = true)
                .AddTo(subscriptions);
        }

        /// <summary>Both of two who meet prefer the side that is nearer to the world's origin.</summary>
        private Vector3 PlaceAside()
        {
            var body = walker.Transform;
            var step = new Vector3(3 * agent.Radius, 0, 0);
            return new[] { body.TransformPoint(-step), body.TransformPoint(step) }
                .OrderBy(static place => place.LengthSquared())
                .FirstOrDefault(
                    place => agent.Floor?.IsLineBlocked(body.Position, place) == false,
                    body.Position
                );
        }
    }
}
