/*
 * Ties simulated shapes to the collider they came from, so that code handed a bare shape can ask
 * for its layer, surface or frame. One kind wraps a shape and can be placed anew without being
 * rebuilt; the other is a mesh triangle, whose vertices already hold its place.
 */
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Saucepan.Engine.Physics;

/// <summary>A simulated shape that knows its collider.</summary>
internal interface IColliderPart
{
    Collider Collider { get; }
}

internal sealed class ColliderShape : TransformedShape, IColliderPart
{
    public ColliderShape(
        Collider collider,
        RigidBodyShape shape,
        in Matrix4x4 toBody,
        Vector3 center
    )
        : base(shape, Offset(toBody, center), Linear(toBody)) => Collider = collider;

    public Collider Collider { get; }

    public void Place(in Matrix4x4 toBody, Vector3 center)
    {
        Transformation = Linear(toBody);
        Translation = Offset(toBody, center);
    }

    /// <summary>
    /// Only the offset is scaled here, as the wrapped shape is already in units of the simulation.
    /// </summary>
    private static JVector Offset(in Matrix4x4 toBody, Vector3 center) =>
        (toBody.Translation - center) * PhysicsWorld.Scale;

    /// <summary>
    /// Matrix4x4 transforms row vectors and JMatrix column vectors, so rows go in as columns.
    /// </summary>
    private static JMatrix Linear(in Matrix4x4 m) =>
        JMatrix.FromColumns(
            new JVector(m.M11, m.M12, m.M13),
            new JVector(m.M21, m.M22, m.M23),
            new JVector(m.M31, m.M32, m.M33)
        );
}

/// <summary>One triangle of a mesh collider; solid from its front only.</summary>
internal sealed class ColliderTriangle(Collider collider, TriangleMesh mesh, int index)
    : TriangleShape(mesh, index),
        IColliderPart
{
    public Collider Collider { get; } = collider;
}
