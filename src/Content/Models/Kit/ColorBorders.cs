using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// Cuts a part's triangles along the lines where its field's paint jumps, and gives each side vertices of its own. A
/// marking then has a sharp border however coarse the grid is, as long as it is wider than a cell.
/// </summary>
internal sealed class ColorBorders
{
    /// <summary>A smaller step in colour is a gradient.</summary>
    private const float Jump = .02f;

    private readonly Field field;
    private readonly List<Vector3> vertices;
    private readonly List<Vector3> normals;
    private readonly List<Paint> paints;
    private readonly List<int> triangles = [];
    private readonly Dictionary<(int, int), Crossing?> edges = [];

    private ColorBorders(Part part)
    {
        field = part.Field;
        vertices = [.. part.Vertices];
        normals = [.. part.Normals];
        paints = vertices.ConvertAll(field.PaintAt);
    }

    /// <summary>Two vertices in one place: one with the paint before the border, one with the paint beyond it.</summary>
    private readonly record struct Crossing(int Near, int Far);

    public static Part Sharpen(Part part)
    {
        var borders = new ColorBorders(part);
        var corners = part.Triangles;
        for (var i = 0; i < corners.Length; i += 3)
            borders.Split(corners[i], corners[i + 1], corners[i + 2]);
        return new(
            [.. borders.vertices],
            [.. borders.normals],
            [.. borders.paints],
            [.. borders.triangles],
            part.Field
        );
    }

    private void Split(int a, int b, int c)
    {
        switch (OnEdge(a, b), OnEdge(b, c), OnEdge(c, a))
        {
            case (null, null, null):
                triangles.AddTriangle(a, b, c);
                break;
            case ({ } ab, null, null):
                triangles.AddRange([a, ab.Near, c, ab.Far, b, c]);
                break;
            case ({ } ab, null, { } ca):
                CutOffCorner(a, b, c, ab, ca);
                break;
            case ({ } ab, { } bc, { } ca):
                var middle = (vertices[ab.Near] + vertices[bc.Near] + vertices[ca.Near]) / 3;
                var normal = normals[a] + normals[b] + normals[c];
                Fan(Add(middle, normal, paints[a]), ca.Far, a, ab.Near);
                Fan(Add(middle, normal, paints[b]), ab.Far, b, bc.Near);
                Fan(Add(middle, normal, paints[c]), bc.Far, c, ca.Near);
                break;
            default:
                Split(b, c, a);
                break;
        }
    }

    /// <summary>One more point inside the triangle keeps a curved border round.</summary>
    private void CutOffCorner(int a, int b, int c, Crossing ab, Crossing ca)
    {
        if (Find(a, (vertices[b] + vertices[c]) / 2, normals[b] + normals[c]) is { } inner)
        {
            Fan(a, ab.Near, inner.Near, ca.Far);
            Fan(inner.Far, ab.Far, b, c, ca.Near);
            return;
        }
        Fan(a, ab.Near, ca.Far);
        Fan(ab.Far, b, c, ca.Near);
    }

    private Crossing? OnEdge(int from, int to)
    {
        if (from > to)
            return OnEdge(to, from) is { } back ? new(back.Far, back.Near) : null;
        if (!edges.TryGetValue((from, to), out var crossing))
            edges[(from, to)] = crossing =
                Difference(paints[from], paints[to]) < Jump
                    ? null
                    : Find(from, vertices[to], normals[to]);
        return crossing;
    }

    /// <summary>Halves the way from a vertex to a point, always keeping the half over which the paint changes more.</summary>
    private Crossing? Find(int from, Vector3 end, Vector3 endNormal)
    {
        var (low, high) = (0f, 1f);
        var (near, far) = (paints[from], field.PaintAt(end));
        for (var step = 0; step < 8; step++)
        {
            var half = (low + high) / 2;
            var paint = field.PaintAt(Vector3.Lerp(vertices[from], end, half));
            if (Difference(near, paint) > Difference(paint, far))
                (high, far) = (half, paint);
            else
                (low, near) = (half, paint);
            if (Difference(near, far) < Jump)
                return null;
        }
        var point = Vector3.Lerp(vertices[from], end, low);
        var normal = Vector3.Lerp(normals[from], Vector3.Normalize(endNormal), low);
        return new(Add(point, normal, near), Add(point, normal, far));
    }

    private int Add(Vector3 point, Vector3 normal, Paint paint)
    {
        vertices.Add(point);
        normals.Add(Vector3.Normalize(normal));
        paints.Add(paint);
        return vertices.Count - 1;
    }

    private void Fan(int hub, params ReadOnlySpan<int> rim)
    {
        for (var i = 1; i < rim.Length; i++)
            triangles.AddTriangle(hub, rim[i - 1], rim[i]);
    }

    private static float Difference(Paint one, Paint other) =>
        Vector3.Distance(
            new(one.Color.R, one.Color.G, one.Color.B),
            new(other.Color.R, other.Color.G, other.Color.B)
        );
}
