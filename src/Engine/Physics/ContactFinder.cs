using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Gives the simulation its contacts before each step, those of the oldest shapes first. Left to itself it would take
/// them in the order of a hash table, which is seeded anew in every process. That order goes on into who wakes, sleeps
/// and is reported first, and in the end into the game.
/// </summary>
internal sealed class ContactFinder : IBroadPhaseFilter
{
    private readonly PhysicsWorld physics;
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> collect;
    private readonly List<(RigidBodyShape Older, RigidBodyShape Younger)> near = [];

    // Without it, things stumble over the seams between the triangles of a table.
    private readonly TriangleEdgeCollisionFilter seams = new() { EdgeThreshold = 0.005f };

    public ContactFinder(PhysicsWorld physics)
    {
        this.physics = physics;
        collect = (a, b) => Collect((RigidBodyShape)a, (RigidBodyShape)b);
    }

    public void Run()
    {
        if (physics.Simulation.RigidBodies.ActiveCount == 0)
            return;
        physics.Simulation.DynamicTree.EnumerateOverlaps(collect);
        near.Sort(
            static (a, b) =>
                a.Older == b.Older
                    ? a.Younger.ShapeId.CompareTo(b.Younger.ShapeId)
                    : a.Older.ShapeId.CompareTo(b.Older.ShapeId)
        );
        foreach (var (older, younger) in near)
            AddContact(older, younger);
        near.Clear();
    }

    /// <summary>The simulation's own search finds nothing.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) => false;

    private void Collect(RigidBodyShape a, RigidBodyShape b)
    {
        var (first, second) = (a.RigidBody, b.RigidBody);
        if (
            (first.IsActive || second.IsActive)
            && (first.MotionType == MotionType.Dynamic || second.MotionType == MotionType.Dynamic)
            && physics.Rules.Collide(((IColliderPart)a).Collider, ((IColliderPart)b).Collider)
        )
            near.Add(a.ShapeId < b.ShapeId ? (a, b) : (b, a));
    }

    private void AddContact(RigidBodyShape a, RigidBodyShape b)
    {
        ref var poseA = ref a.RigidBody.Data;
        ref var poseB = ref b.RigidBody.Data;
        if (
            !NarrowPhase.MprEpa(
                a,
                b,
                poseA.Orientation,
                poseB.Orientation,
                poseA.Position,
                poseB.Position,
                out var onA,
                out var onB,
                out var normal,
                out var depth
            ) || !seams.Filter(a, b, ref onA, ref onB, ref normal, ref depth)
        )
            return;
        var simulation = physics.Simulation;
        simulation.GetOrCreateArbiter(
            a.ShapeId,
            b.ShapeId,
            a.RigidBody,
            b.RigidBody,
            out var contact
        );
        SetSurfaces(ref contact.Handle.Data, SurfaceOf(a), SurfaceOf(b));
        CollisionManifold points = default;
        points.BuildManifold(a, b, onA, onB, normal);
        simulation.RegisterContact(
            a.ShapeId,
            b.ShapeId,
            a.RigidBody,
            b.RigidBody,
            normal,
            ref points
        );
    }

    private static void SetSurfaces(ref ContactData contact, SurfaceMaterial a, SurfaceMaterial b)
    {
        contact.Friction = MathF.Sqrt(a.Friction * b.Friction);
        contact.Restitution = MathF.Max(a.Bounce, b.Bounce);
    }

    private static SurfaceMaterial SurfaceOf(RigidBodyShape shape) =>
        ((IColliderPart)shape).Collider.Material ?? SurfaceMaterial.Default;
}
