namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>The triangles of a mesh on both sides of a plane.</summary>
internal sealed class MeshHalves
{
    /// <summary>A vertex of a half: one of the mesh, or a place between two.</summary>
    private readonly record struct Corner(int From, int To, float Share);

    private sealed class Half
    {
        public readonly List<Corner> Corners = [];
        public readonly List<int> Triangles = [];
    }

    private readonly Mesh mesh;
    private readonly Plane plane;
    private readonly Half front = new();
    private readonly Half back = new();
    private readonly float[] heights;
    private readonly int[] places;
    private readonly Dictionary<(int, int), (int Front, int Back)> cuts = [];

    /// <summary>Where the plane cuts the skin.</summary>
    public List<Vector3> Rim { get; } = [];

    public MeshHalves(Mesh mesh, Plane plane)
    {
        this.mesh = mesh;
        this.plane = plane;
        heights = Array.ConvertAll(mesh.Vertices, p => Plane.DotCoordinate(plane, p));
        places = new int[heights.Length];
        for (var i = 0; i < heights.Length; i++)
        {
            var corners = HalfOf(i).Corners;
            places[i] = corners.Count;
            corners.Add(new(i, i, 0));
        }
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            Sort(mesh.Triangles.AsSpan(i, 3));
    }

    private Half HalfOf(int vertex) => heights[vertex] > 0 ? front : back;

    private void Sort(ReadOnlySpan<int> triangle)
    {
        var (a, b, c) = (triangle[0], triangle[1], triangle[2]);
        var (ha, hb, hc) = (HalfOf(a), HalfOf(b), HalfOf(c));
        if (ha == hb && hb == hc)
            ha.Triangles.AddRange([places[a], places[b], places[c]]);
        // One corner stands alone; it goes first.
        else if (hb == hc)
            Split(a, b, c);
        else if (hc == ha)
            Split(b, c, a);
        else
            Split(c, a, b);
    }

    private void Split(int alone, int next, int last)
    {
        var (toNext, toLast) = (CutBetween(alone, next), CutBetween(alone, last));
        if (HalfOf(alone) == front)
        {
            front.Triangles.AddRange([places[alone], toNext.Front, toLast.Front]);
            back.Triangles.AddRange([toNext.Back, places[next], places[last]]);
            back.Triangles.AddRange([toNext.Back, places[last], toLast.Back]);
        }
        else
        {
            back.Triangles.AddRange([places[alone], toNext.Back, toLast.Back]);
            front.Triangles.AddRange([toNext.Front, places[next], places[last]]);
            front.Triangles.AddRange([toNext.Front, places[last], toLast.Front]);
        }
    }

    /// <summary>The new vertex where an edge is cut, in both halves.</summary>
    private (int Front, int Back) CutBetween(int a, int b)
    {
        // The same way round for both triangles at the edge, or a crack would open.
        if (a > b)
            (a, b) = (b, a);
        if (cuts.TryGetValue((a, b), out var known))
            return known;
        var corner = new Corner(a, b, heights[a] / (heights[a] - heights[b]));
        Rim.Add(Vector3.Lerp(mesh.Vertices[a], mesh.Vertices[b], corner.Share));
        front.Corners.Add(corner);
        back.Corners.Add(corner);
        return cuts[(a, b)] = (front.Corners.Count - 1, back.Corners.Count - 1);
    }

    /// <summary>One half as a closed mesh.</summary>
    public Mesh Finish(bool inFront, CutFace face)
    {
        const float faceGloss = .06f;
        var half = inFront ? front : back;
        var normal = inFront ? -plane.Normal : plane.Normal;
        var count = face.Points.Length;
        return new()
        {
            Name = mesh.Name,
            Vertices = [.. Blend(mesh.Vertices, Vector3.Lerp), .. face.Points],
            Normals =
            [
                .. Blend(
                    mesh.Normals,
                    (a, b, share) => Vector3.Normalize(Vector3.Lerp(a, b, share))
                ),
                .. Enumerable.Repeat(normal, count),
            ],
            Colors = [.. Blend(mesh.Colors, Color.Lerp), .. face.Colors],
            Gloss = WithFace(Blend(mesh.Gloss, float.Lerp), faceGloss),
            Paint = WithFace(Blend(mesh.Paint, Color.Lerp), default),
            Triangles = [.. half.Triangles, .. FaceTriangles()],
        };

        T[] Blend<T>(T[] values, Func<T, T, float, T> between) =>
            values.Length == 0
                ? []
                :
                [
                    .. half.Corners.Select(c =>
                        c.Share == 0
                            ? values[c.From]
                            : between(values[c.From], values[c.To], c.Share)
                    ),
                ];

        T[] WithFace<T>(T[] values, T value) =>
            values.Length == 0 ? values : [.. values, .. Enumerable.Repeat(value, count)];

        IEnumerable<int> FaceTriangles()
        {
            for (var i = 0; i < face.Triangles.Length; i += 3)
            {
                yield return half.Corners.Count + face.Triangles[i];
                yield return half.Corners.Count + face.Triangles[inFront ? i + 2 : i + 1];
                yield return half.Corners.Count + face.Triangles[inFront ? i + 1 : i + 2];
            }
        }
    }
}
