using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Gives the simulation its contacts before each step, and makes new ones in the order of their shapes' age. Left to
/// itself it would make them in the order of a hash table, which is seeded anew in every process. That order goes on
/// into who wakes, sleeps and is reported first, and in the end into the game.
/// </summary>
internal sealed class ContactFinder : IBroadPhaseFilter
{
    private readonly PhysicsWorld physics;
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> check;
    private readonly List<Touch> begun = [];

    // Without it, things stumble over the seams between the triangles of a table.
    private readonly TriangleEdgeCollisionFilter seams = new() { EdgeThreshold = 0.005f };

    public ContactFinder(PhysicsWorld physics)
    {
        this.physics = physics;
        check = (a, b) => Check((RigidBodyShape)a, (RigidBodyShape)b);
    }

    public void Run()
    {
        var simulation = physics.Simulation;
        if (simulation.RigidBodies.ActiveCount == 0)
            return;
        simulation.DynamicTree.EnumerateOverlaps(check);
        begun.Sort(
            static (x, y) => (x.A.ShapeId, x.B.ShapeId).CompareTo((y.A.ShapeId, y.B.ShapeId))
        );
        foreach (var touch in begun)
        {
            var (a, b) = (touch.A, touch.B);
            simulation.GetOrCreateArbiter(
                a.ShapeId,
                b.ShapeId,
                a.RigidBody,
                b.RigidBody,
                out var contact
            );
            AddPoints(ref contact.Handle.Data, touch);
        }
        begun.Clear();
    }

    /// <summary>The simulation's own search finds nothing.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) => false;

    private void Check(RigidBodyShape a, RigidBodyShape b)
    {
        if (b.ShapeId < a.ShapeId)
            (a, b) = (b, a);
        ref var first = ref a.RigidBody.Data;
        ref var second = ref b.RigidBody.Data;
        if (
            !(first.IsActive || second.IsActive)
            || first.MotionType != MotionType.Dynamic && second.MotionType != MotionType.Dynamic
            || !physics.Rules.Collide(((IColliderPart)a).Collider, ((IColliderPart)b).Collider)
            || !NarrowPhase.MprEpa(
                a,
                b,
                first.Orientation,
                second.Orientation,
                first.Position,
                second.Position,
                out var onA,
                out var onB,
                out var normal,
                out var depth
            )
            || !seams.Filter(a, b, ref onA, ref onB, ref normal, ref depth)
        )
            return;
        var touch = new Touch(a, b, onA, onB, normal);
        if (physics.Simulation.GetArbiter(a.ShapeId, b.ShapeId, out var contact))
            AddPoints(ref contact.Handle.Data, touch);
        else
            begun.Add(touch);
    }

    private static void AddPoints(ref ContactData contact, in Touch touch)
    {
        var (a, b) = (SurfaceOf(touch.A), SurfaceOf(touch.B));
        contact.Friction = MathF.Sqrt(a.Friction * b.Friction);
        contact.Restitution = MathF.Max(a.Bounce, b.Bounce);
        contact.ResetMode();
        CollisionManifold points = default;
        points.BuildManifold(touch.A, touch.B, touch.OnA, touch.OnB, touch.Normal);
        for (var i = 0; i < points.Count; i++)
            contact.AddContact(points.ManifoldA[i], points.ManifoldB[i], touch.Normal);
    }

    private static SurfaceMaterial SurfaceOf(RigidBodyShape shape) =>
        ((IColliderPart)shape).Collider.Material ?? SurfaceMaterial.Default;

    /// <param name="A">The older shape.</param>
    private readonly record struct Touch(
        RigidBodyShape A,
        RigidBodyShape B,
        JVector OnA,
        JVector OnB,
        JVector Normal
    );
}
