/*
 * Keeps a box as its centre and half its size, which makes overlap tests and transforms short.
 * Merging goes through the corners instead: Min and Max are worked out, widened and turned back by
 * FromMinMax.
 */
namespace Saucepan.Engine.Drawing;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;

    public Vector3 Max => Center + Extents;

    public Vector3 Size => Extents * 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) =>
        new((min + max) / 2, (max - min) / 2);

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        // Without points the result is a zero-size box at the origin, and enclosing it elsewhere
        // pulls the origin in.
        if (points.IsEmpty)
            return default;
        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return FromMinMax(min, max);
    }

    public Bounds Enclose(Bounds other) =>
        FromMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Enclose(Vector3 point) =>
        FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>
    /// Clamping leaves only points within the box unchanged, faces included.
    /// </summary>
    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Intersects(Bounds other)
    {
        // The gap on each axis: centres 5 apart with extents 2 and 3 give 0, so touching boxes
        // intersect.
        var apart = Vector3.Abs(Center - other.Center) - Extents - other.Extents;
        return apart is { X: <= 0, Y: <= 0, Z: <= 0 };
    }

    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The box around this box after it was moved, turned and scaled.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        // Absolute values add up each axis's reach: extents (2, 1, 1) turned 45° about z give
        // about 2.12 in x and y. Repeated turns can therefore keep growing the box.
        var extents = new Vector3(
            MathF.Abs(matrix.M11) * Extents.X
                + MathF.Abs(matrix.M21) * Extents.Y
                + MathF.Abs(matrix.M31) * Extents.Z,
            MathF.Abs(matrix.M12) * Extents.X
                + MathF.Abs(matrix.M22) * Extents.Y
                + MathF.Abs(matrix.M32) * Extents.Z,
            MathF.Abs(matrix.M13) * Extents.X
                + MathF.Abs(matrix.M23) * Extents.Y
                + MathF.Abs(matrix.M33) * Extents.Z
        );
        return new(Vector3.Transform(Center, matrix), extents);
    }
}
