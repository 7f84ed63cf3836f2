/*
 * Cuts each triangle of a mesh by the plane once, in the constructor, and keeps the resulting
 * edges with their outward directions. Distance then finds the nearest edge and takes its sign
 * from the side the point is on, while Inside gives one colour mixed from the skin. Answers hold
 * only for points on that plane.
 */
namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>Stands in for the solid of a closed mesh that has none, on one plane only.</summary>
internal sealed class CrossSection : ISolid
{
    private readonly List<(Vector3 From, Vector3 Way, Vector3 Outwards)> edges = [];
    private readonly Color flesh;

    public CrossSection(Mesh mesh, Plane plane)
    {
        var (points, corners) = (mesh.Vertices, mesh.Triangles);
        var skin = Vector4.Zero;
        for (var i = 0; i < corners.Length; i += 3)
        {
            Vector3? leaves = null;
            Vector3? returns = null;
            for (var side = 0; side < 3; side++)
            {
                var (a, b) = (points[corners[i + side]], points[corners[i + (side + 1) % 3]]);
                var (atA, atB) = (Plane.DotCoordinate(plane, a), Plane.DotCoordinate(plane, b));
                // Going round the triangle, one side leaves the front and one returns to it. This
                // order gives the edge its direction, and so decides which way is outwards.
                if (atA > 0 != atB > 0)
                    (atA > 0 ? ref leaves : ref returns) = Vector3.Lerp(a, b, atA / (atA - atB));
            }
            // Triangles on one side have no crossings. Those cut in a mere point are dropped too,
            // as a zero length would make the normalizing and the division in Distance fail.
            if (leaves is not { } from || returns - from is not { } way || way.Length() < 1e-7f)
                continue;
            edges.Add((from, way, Vector3.Normalize(Vector3.Cross(way, plane.Normal))));
            skin += mesh.Colors.Length > 0 ? mesh.Colors[corners[i]] : Color.White;
        }
        flesh = Color.Lerp(Color.From(skin / Math.Max(1, edges.Count)), Color.White, .3f);
    }

    /// <summary>Points round the section, no farther apart than the step.</summary>
    public List<Vector3> Outline(float step) =>
        [
            .. edges.SelectMany(edge =>
            {
                // A length of 1 and a step of .4 give three points, at 0, 1/3 and 2/3; the end is
                // left to the edge that starts there.
                var count = (int)(edge.Way.Length() / step) + 1;
                return Enumerable.Range(0, count).Select(i => edge.From + edge.Way * i / count);
            }),
        ];

    public float Distance(Vector3 point)
    {
        const float tie = 1e-6f;
        // Without edges these stay as they are, so every point is infinitely far outside.
        var (least, side) = (float.PositiveInfinity, 1f);
        foreach (var (from, way, outwards) in edges)
        {
            var share = Math.Clamp(Vector3.Dot(point - from, way) / way.LengthSquared(), 0, 1);
            var distance = Vector3.Distance(point, from + way * share);
            var height = Vector3.Dot(point - from, outwards);
            // At a corner two edges are equally near; the one that faces the point knows its side.
            if (
                distance < least - tie
                || distance < least + tie && MathF.Abs(height) > MathF.Abs(side)
            )
                (least, side) = (distance, height);
        }
        return MathF.CopySign(least, side);
    }

    public Color Inside(Vector3 point) => flesh.WithAlpha(1);
}
