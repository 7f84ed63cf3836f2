using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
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

    /// <summary>The outermost of many points, seen from all sides: enough to feel like the shape they make.</summary>
    public static Vector3[] Outermost(ReadOnlySpan<Vector3> points, int sides = 40)
    {
        var found = new HashSet<Vector3>();
        for (var side = 0; side < sides && points.Length > 0; side++)
        {
            // Evenly spread over a ball, along a spiral from pole to pole.
            var height = 1 - (side + 0.5f) * 2 / sides;
            var (sin, cos) = MathF.SinCos(side * 2.399963f);
            var width = MathF.Sqrt(1 - height * height);
            var direction = new Vector3(width * cos, height, width * sin);
            var (farthest, most) = (points[0], float.NegativeInfinity);
            foreach (ref readonly var point in points)
            {
                // Vector3.Dot comes to the same and takes twice the time, which is felt when food is cut or restored.
                var reach = point.X * direction.X + point.Y * direction.Y + point.Z * direction.Z;
                if (reach > most)
                    (farthest, most) = (point, reach);
            }
            found.Add(farthest);
        }
        return [.. found];
    }

    internal static RigidBodyShape Shape(Vector3[] points)
    {
        try
        {
            return new PointCloudShape(
                Array.ConvertAll(points, point => (JVector)(point * PhysicsWorld.Scale))
            );
        }
        catch (InvalidOperationException)
        {
            // A leaf without thickness has no hull; a thin box lies just as well.
            var bounds = Drawing.Bounds.Around(points);
            var size = Vector3.Max(bounds.Size, new Vector3(0.001f)) * PhysicsWorld.Scale;
            return new TransformedShape(new BoxShape(size), bounds.Center * PhysicsWorld.Scale);
        }
    }

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center) =>
        Points.Length == 0 ? [] : [new ColliderShape(this, Shape(Points), toBody, center)];
}
