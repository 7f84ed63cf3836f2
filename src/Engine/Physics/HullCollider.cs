using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>The tightest shape without dents around some points: right for most food. A few dozen points are plenty.</summary>
public sealed class HullCollider : Collider
{
    [Persistent]
    public Vector3[] Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [];

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center)
    {
        if (Points.Length == 0)
            return [];
        var points = new JVector[Points.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = Points[i] * PhysicsWorld.Scale;
        return [new ColliderShape(this, Hull(points), toBody, center)];
    }

    private RigidBodyShape Hull(JVector[] points)
    {
        try
        {
            return new PointCloudShape(points);
        }
        catch (InvalidOperationException)
        {
            // A leaf without thickness has no hull; a thin box lies just as well.
            var bounds = Drawing.Bounds.Around(Points);
            var size = Vector3.Max(bounds.Size, new Vector3(0.001f)) * PhysicsWorld.Scale;
            return new TransformedShape(new BoxShape(size), bounds.Center * PhysicsWorld.Scale);
        }
    }
}
