using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Saucepan.Engine.Physics;

/// <summary>Who bumps into whom, and how they rub.</summary>
internal sealed class CollisionRules(PhysicsWorld physics) : IBroadPhaseFilter, INarrowPhaseFilter
{
    private readonly uint[] table = Enumerable.Repeat(uint.MaxValue, 32).ToArray();
    private readonly HashSet<(Collider, Collider)> ignored = [];

    // Without it, things stumble over the seams between the triangles of a table.
    private readonly TriangleEdgeCollisionFilter seams = new() { EdgeThreshold = 0.005f };

    public bool LayersMeet(int a, int b) => (table[a] >> b & 1) != 0;

    /// <summary>True: that is new.</summary>
    public bool SetLayers(int a, int b, bool meet)
    {
        if (LayersMeet(a, b) == meet)
            return false;
        table[a] ^= 1u << b;
        if (a != b)
            table[b] ^= 1u << a;
        return true;
    }

    public bool SetIgnored(Collider a, Collider b, bool ignore) =>
        ignore ? ignored.Add(Pair(a, b)) : ignored.Remove(Pair(a, b));

    public void Forget(Collider collider)
    {
        if (ignored.Count > 0)
            ignored.RemoveWhere(pair => pair.Item1 == collider || pair.Item2 == collider);
    }

    /// <summary>Whether two solid colliders stop each other.</summary>
    public bool Collide(Collider a, Collider b) =>
        !a.IsTrigger
        && !b.IsTrigger
        && LayersMeet(a.SceneObject.Layer, b.SceneObject.Layer)
        && (ignored.Count == 0 || !ignored.Contains(Pair(a, b)));

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) =>
        Collide(((IColliderPart)proxyA).Collider, ((IColliderPart)proxyB).Collider);

    public bool Filter(
        RigidBodyShape shapeA,
        RigidBodyShape shapeB,
        ref JVector pointA,
        ref JVector pointB,
        ref JVector normal,
        ref float penetration
    )
    {
        if (!seams.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration))
            return false;
        var a = ((IColliderPart)shapeA).Collider.Material ?? SurfaceMaterial.Default;
        var b = ((IColliderPart)shapeB).Collider.Material ?? SurfaceMaterial.Default;
        physics.Simulation.GetOrCreateArbiter(
            shapeA.ShapeId,
            shapeB.ShapeId,
            shapeA.RigidBody,
            shapeB.RigidBody,
            out var contact
        );
        ref var data = ref contact.Handle.Data;
        data.Friction = MathF.Sqrt(a.Friction * b.Friction);
        data.Restitution = MathF.Max(a.Bounce, b.Bounce);
        return true;
    }

    private static (Collider, Collider) Pair(Collider a, Collider b) =>
        a.Id < b.Id ? (a, b) : (b, a);
}
