/*
 * Samples a solid's distance on a flat grid and turns the inside into coloured triangles. Fill
 * runs the steps in a fixed order: the constructor samples, Trace builds points and triangles,
 * KeepWhatTouches fits them to the rim and publishes them, and Color samples the published points.
 * Grid points are numbered row by row, and a distance of zero or less counts as inside.
 */
using System.Runtime.InteropServices;

namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>
/// The flat face that a cut opens, filled from the solid: a grid on the plane, kept where the solid says "inside". So no
/// outline has to be followed, and holes just stay open. It faces the way the plane does.
/// </summary>
internal sealed class CutFace
{
    public Vector3[] Points { get; private set; } = [];

    public Color[] Colors { get; private set; } = [];

    public int[] Triangles { get; private set; } = [];

    private readonly ISolid solid;
    private readonly Vector3 right;
    private readonly Vector3 up;
    private readonly Vector3 corner;
    private readonly float cell;
    private readonly int width;
    private readonly int height;
    private readonly float[] distances;

    /// <summary>
    /// Trace fills these working lists; KeepWhatTouches moves some points and then copies the
    /// result to the public arrays.
    /// </summary>
    private readonly List<Vector3> points = [];
    private readonly List<int> triangles = [];

    /// <summary>The points on the outline.</summary>
    private readonly List<int> outline = [];

    /// <param name="rim">Where the plane cuts the skin.</param>
    public static CutFace Fill(ISolid solid, Plane plane, List<Vector3> rim, float cell)
    {
        var face = new CutFace(solid, plane, rim, cell);
        face.Trace();
        face.KeepWhatTouches(rim);
        face.Color();
        return face;
    }

    private CutFace(ISolid solid, Plane plane, List<Vector3> rim, float cell)
    {
        this.solid = solid;
        this.cell = cell;
        var normal = plane.Normal;
        // Crossing the normal with an axis almost parallel to it would give a vector near zero, so
        // a steep normal uses x instead of y.
        right = Vector3.Normalize(
            Vector3.Cross(MathF.Abs(normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX, normal)
        );
        // In this order right, up and normal are right-handed, so triangles that run
        // counter-clockwise on the grid face along the normal.
        up = Vector3.Cross(normal, right);

        var min = new Vector2(float.PositiveInfinity);
        var max = -min;
        foreach (var point in rim)
        {
            var flat = new Vector2(Vector3.Dot(point, right), Vector3.Dot(point, up));
            (min, max) = (Vector2.Min(min, flat), Vector2.Max(max, flat));
        }
        min -= new Vector2(.7f * cell);
        // The plane holds the points whose dot product with the normal is -D, so this last term
        // lifts the flat corner onto it. The normal must have length 1.
        corner = right * min.X + up * min.Y - normal * plane.D;
        // The grid has to reach past the rim on all sides, or the outline would be cut off. A rim
        // 10 cells wide starts at .7 and ends at 10.7; 13 points reach to 12.
        width = (int)((max.X - min.X) / cell) + 3;
        height = (int)((max.Y - min.Y) / cell) + 3;
        distances = new float[width * height];
        for (var i = 0; i < distances.Length; i++)
            distances[i] = solid.Distance(At(i));
    }

    private Vector3 At(int index) =>
        corner + right * (index % width * cell) + up * (index / width * cell);

    private bool IsInside(int index) => distances[index] <= 0;

    /// <summary>
    /// Walks round each grid square, collecting its inside corners and the crossings on its sides,
    /// and fills the polygon as a fan. If only the first corner is inside, that corner and two
    /// crossings make one triangle. Two opposite inside corners give the most points, six.
    /// </summary>
    private void Trace()
    {
        var inner = new int[distances.Length];
        var acrossRight = new int[distances.Length];
        var acrossUp = new int[distances.Length];
        Span<int> polygon = stackalloc int[8];
        for (var y = 0; y < height - 1; y++)
        for (var x = 0; x < width - 1; x++)
        {
            var a = y * width + x;
            ReadOnlySpan<int> square = [a, a + 1, a + width + 1, a + width];
            var count = 0;
            for (var side = 0; side < 4; side++)
            {
                var from = square[side];
                var to = square[(side + 1) % 4];
                if (IsInside(from))
                    polygon[count++] =
                        inner[from] > 0 ? inner[from] - 1 : Add(inner, from, At(from));
                // Neighbouring squares walk their common side in opposite directions. Ordering the
                // ends lets both find the same vertex, so no seam opens between them.
                if (IsInside(from) != IsInside(to))
                    polygon[count++] = Border(Math.Min(from, to), Math.Max(from, to));
            }
            for (var i = 2; i < count; i++)
                triangles.AddTriangle(polygon[0], polygon[i - 1], polygon[i]);
        }

        int Border(int from, int to)
        {
            // A side is known by its lower grid point and its direction, hence one table for each
            // direction.
            var known = to == from + 1 ? acrossRight : acrossUp;
            if (known[from] == 0)
                outline.Add(Add(known, from, Crossing(from, to)));
            return known[from] - 1;
        }

        // The tables count from 1, so that 0 means "not made yet".
        int Add(int[] table, int key, Vector3 point)
        {
            points.Add(point);
            table[key] = points.Count;
            return points.Count - 1;
        }
    }

    /// <summary>Where the solid ends between two grid points.</summary>
    private Vector3 Crossing(int from, int to)
    {
        var (a, b) = (At(from), At(to));
        var (atA, atB) = (distances[from], distances[to]);
        // Each step guesses the crossing from the two distances, then replaces the end on the same
        // side, so the crossing stays between a and b. Distances of -.2 and .6 put the first guess
        // at .25. The clamp makes sure that every guess moves off the ends.
        for (var step = 0; step < 3; step++)
        {
            var middle = Vector3.Lerp(a, b, Math.Clamp(atA / (atA - atB), .05f, .95f));
            var here = solid.Distance(middle);
            if (here <= 0 == atA <= 0)
                (a, atA) = (middle, here);
            else
                (b, atB) = (middle, here);
        }
        return Vector3.Lerp(a, b, atA / (atA - atB));
    }

    /// <summary>
    /// Moves the outline onto the rim of the skin, which closes the seam. What finds no rim belongs to another piece of
    /// the same solid, and goes.
    /// </summary>
    private void KeepWhatTouches(List<Vector3> rim)
    {
        var lumps = new Lumps(points.Count);
        lumps.Join(CollectionsMarshal.AsSpan(triangles));
        var balance = new int[points.Count];
        foreach (var index in outline)
        {
            var (own, nearest, least) = (points[index], rim[0], float.PositiveInfinity);
            foreach (var point in CollectionsMarshal.AsSpan(rim))
                if (Vector3.DistanceSquared(point, own) is var away && away < least)
                    (nearest, least) = (point, away);
            var touches = MathF.Sqrt(least) < 1.2f * cell;
            // Each outline point votes for its lump or against it, so a few stray points don't
            // decide: 20 near the rim and 10 away leave +10, and the lump stays. A tie drops it.
            balance[lumps.Of(index)] += touches ? 1 : -1;
            if (touches)
                points[index] = nearest;
        }

        var kept = new List<int>(triangles.Count);
        for (var i = 0; i < triangles.Count; i += 3)
            if (balance[lumps.Of(triangles[i])] > 0)
                kept.AddTriangle(triangles[i], triangles[i + 1], triangles[i + 2]);
        // Points of dropped lumps stay in the array unused, because removing them would shift the
        // indices in the triangles.
        Points = [.. points];
        Triangles = [.. kept];
    }

    /// <summary>Sampling is most of a cut's time, so only the borders between two colours are softened by two more.</summary>
    private void Color()
    {
        const float borderContrast = .08f;
        Colors = Array.ConvertAll(Points, solid.Inside);
        var isOnBorder = new bool[Points.Length];
        for (var i = 0; i < Triangles.Length; i++)
        {
            // The next corner of the same triangle; the third goes back to the first.
            var (from, to) = (Triangles[i], Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            if (Vector4.Distance(Colors[from], Colors[to]) > borderContrast)
                isOnBorder[from] = isOnBorder[to] = true;
        }
        // A diagonal step within the plane, so the two samples lie on opposite sides of the point
        // and still on the cut.
        var aside = (right + up) * (.25f * cell);
        for (var i = 0; i < Points.Length; i++)
            if (isOnBorder[i])
            {
                var (one, other) = (
                    solid.Inside(Points[i] + aside),
                    solid.Inside(Points[i] - aside)
                );
                // Two thirds of the way to the mean of both samples weighs all three colours
                // alike: 0 with .6 and .9 gives .75 * 2/3 = .5.
                Colors[i] = Drawing.Color.Lerp(
                    Colors[i],
                    Drawing.Color.Lerp(one, other, .5f),
                    2 / 3f
                );
            }
    }
}
