using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>Whether a stroke goes through a mesh: its triangle must cover the mesh on both sides of the cutting plane.</summary>
public static class StrokeTest
{
    public static bool IsHit(SceneObject target, SliceData data)
    {
        if (!target.ActiveSelf || target.ShapeOrNull() is not { } mesh)
            return false;
        // Four planes are taken into the mesh's space, which spares taking thousands of vertices out of it.
        var toLocal = Matrix4x4.Transpose(target.Transform.LocalToWorld);
        var (a, b, c) = (data.Vertices[0], data.Vertices[1], data.Vertices[2]);
        var normal = data.Plane.Normal;
        var cut = Vector4.Transform(data.Plane.AsVector4(), toLocal);
        var (first, second, third) = (Edge(a, b), Edge(b, c), Edge(c, a));
        var box = mesh.Bounds;
        if (
            !Reaches(box, cut)
            || !Reaches(box, -cut)
            || !Reaches(box, first)
            || !Reaches(box, third)
        )
            return false;

        var (isHitPositiveSide, isHitNegativeSide) = (false, false);
        foreach (var vertex in mesh.Vertices)
        {
            var point = new Vector4(vertex, 1);
            if (!PointinTriangle(first, second, third, point))
                continue;
            var hitDistance = Vector4.Dot(cut, point);
            isHitPositiveSide |= hitDistance >= 0;
            isHitNegativeSide |= hitDistance <= 0;
            if (isHitPositiveSide && isHitNegativeSide)
                return true;
        }
        return false;

        // It stands on the cutting plane and faces into the triangle.
        Vector4 Edge(Vector3 from, Vector3 to)
        {
            var inwards = Vector3.Normalize(Vector3.Cross(normal, to - from));
            return Vector4.Transform(new Vector4(inwards, -Vector3.Dot(inwards, from)), toLocal);
        }
    }

    /// <summary>False for a triangle without area, whose edges are not numbers.</summary>
    private static bool PointinTriangle(
        Vector4 first,
        Vector4 second,
        Vector4 third,
        Vector4 point
    ) =>
        Vector4.Dot(first, point) >= 0
        && Vector4.Dot(third, point) >= 0
        && Vector4.Dot(second, point) >= 0;

    private static bool Reaches(Bounds box, Vector4 plane) =>
        Vector4.Dot(plane, new(box.Center, 1))
            + Vector3.Dot(Vector3.Abs(plane.AsVector3()), box.Extents)
        >= 0;
}
