/*
 * Sorts a mesh's triangles to the two sides of a plane, splitting those that cross it. The
 * constructor does all the sorting and fills Rim, so the rim can be read without finishing a half.
 * Until then new vertices are only recipes: two mesh vertices and a share. Finish blends each
 * attribute by these recipes and appends the cut face; it leaves the halves unchanged, so both can
 * be finished with the same face.
 */
namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>The triangles of a mesh on both sides of a plane.</summary>
internal sealed class MeshHalves
{
    /// <summary>Above every skin's gloss: the shader lets such a surface glisten.</summary>
    public const float WetGloss = .9f;

    /// <summary>A vertex of a half: one of the mesh, or a place between two.</summary>
    private readonly record struct Corner(int From, int To, float Share);

    /// <summary>
    /// The capacities are only a guess at how much one side gets; the lists grow if it gets more.
    /// </summary>
    private sealed class Half(Mesh mesh)
    {
        public readonly List<Corner> Corners = new(mesh.Vertices.Length * 2 / 3);
        public readonly List<int> Triangles = new(mesh.Triangles.Length * 2 / 3);
    }

    private readonly Mesh mesh;
    private readonly Plane plane;
    private readonly Half front;
    private readonly Half back;
    private readonly float[] heights;
    /// <summary>
    /// For each mesh vertex, its index within the one half it belongs to.
    /// </summary>
    private readonly int[] places;
    /// <summary>
    /// Cut edges by their two mesh vertices, the lower first, with the index of the new vertex in
    /// each half.
    /// </summary>
    private readonly Dictionary<(int, int), (int Front, int Back)> cuts = [];

    /// <summary>Where the plane cuts the skin.</summary>
    public List<Vector3> Rim { get; } = [];

    public MeshHalves(Mesh mesh, Plane plane)
    {
        this.mesh = mesh;
        this.plane = plane;
        (front, back) = (new(mesh), new(mesh));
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

    /// <summary>
    /// A vertex exactly on the plane belongs to the back. Both sides of every test must agree on
    /// this, so all of them ask here.
    /// </summary>
    private Half HalfOf(int vertex) => heights[vertex] > 0 ? front : back;

    /// <summary>
    /// The corners are only rotated, never swapped, before Split, so the triangle keeps facing the
    /// same way.
    /// </summary>
    private void Sort(ReadOnlySpan<int> triangle)
    {
        var (a, b, c) = (triangle[0], triangle[1], triangle[2]);
        var (ha, hb, hc) = (HalfOf(a), HalfOf(b), HalfOf(c));
        if (ha == hb && hb == hc)
            ha.Triangles.AddTriangle(places[a], places[b], places[c]);
        // One corner stands alone; it goes first.
        else if (hb == hc)
            Split(a, b, c);
        else if (hc == ha)
            Split(b, c, a);
        else
            Split(c, a, b);
    }

    /// <summary>
    /// The lone corner keeps a small triangle, and the four-sided rest on the other side becomes
    /// two. All three run in the order of the original corners.
    /// </summary>
    private void Split(int alone, int next, int last)
    {
        var (toNext, toLast) = (CutBetween(alone, next), CutBetween(alone, last));
        if (HalfOf(alone) == front)
        {
            front.Triangles.AddTriangle(places[alone], toNext.Front, toLast.Front);
            back.Triangles.AddTriangle(toNext.Back, places[next], places[last]);
            back.Triangles.AddTriangle(toNext.Back, places[last], toLast.Back);
        }
        else
        {
            back.Triangles.AddTriangle(places[alone], toNext.Back, toLast.Back);
            front.Triangles.AddTriangle(toNext.Front, places[next], places[last]);
            front.Triangles.AddTriangle(toNext.Front, places[last], toLast.Front);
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
        // Heights of 3 and -1 put the cut at 3 / 4 of the way. The ends lie in different halves,
        // so their heights differ and the divisor is not zero.
        var corner = new Corner(a, b, heights[a] / (heights[a] - heights[b]));
        // Each cut edge adds one point, however many triangles share it.
        Rim.Add(Vector3.Lerp(mesh.Vertices[a], mesh.Vertices[b], corner.Share));
        front.Corners.Add(corner);
        back.Corners.Add(corner);
        return cuts[(a, b)] = (front.Corners.Count - 1, back.Corners.Count - 1);
    }

    /// <summary>One half, closed by the face if there is one.</summary>
    public Mesh Finish(bool inFront, CutFace? face)
    {
        var half = inFront ? front : back;
        // Vertices of the skin come first and those of the face after them; the copies and index
        // shifts below rely on this.
        var (skin, count) = (half.Corners.Count, face?.Points.Length ?? 0);
        var made = new Mesh
        {
            Name = mesh.Name,
            Vertices = Blend(mesh.Vertices, Vector3.Lerp),
            Normals = Blend(
                mesh.Normals,
                static (a, b, share) => Vector3.Normalize(Vector3.Lerp(a, b, share)),
                inFront ? -plane.Normal : plane.Normal
            ),
            Colors = Blend(mesh.Colors, Color.Lerp),
            Gloss = Blend(mesh.Gloss, float.Lerp, WetGloss),
            Paint = Blend(mesh.Paint, Color.Lerp),
            Uv = Blend(mesh.Uv, Vector2.Lerp),
            Triangles = new int[half.Triangles.Count + (face?.Triangles.Length ?? 0)],
        };
        half.Triangles.CopyTo(made.Triangles);
        if (mesh.PaintVersion > 0)
            made.PaintChanged();
        if (face == null)
            return made;
        // Blend has only reserved room for these with default values; positions and colours now
        // come from the face.
        face.Points.CopyTo(made.Vertices, skin);
        if (made.Colors.Length > 0)
            face.Colors.CopyTo(made.Colors, skin);
        var corners = made.Triangles.AsSpan(half.Triangles.Count);
        for (var i = 0; i < corners.Length; i++)
            corners[i] = skin + face.Triangles[i];
        // The face looks along the plane's normal, which is outwards for the back half only.
        // Reversing the indices turns each triangle round for the front, to match its negated
        // normal.
        if (inFront)
            corners.Reverse();
        return made;

        T[] Blend<T>(T[] values, Func<T, T, float, T> between, T onFace = default)
            where T : struct
        {
            // What the mesh lacks stays empty, even for the face: without gloss on the skin, the
            // cut gets no wet gloss.
            if (values.Length == 0)
                return [];
            var blended = new T[skin + count];
            for (var i = 0; i < skin; i++)
            {
                var (from, to, share) = half.Corners[i];
                // Untouched vertices have a share of 0 and are copied exactly. So is a cut that
                // falls on its first vertex, as with heights 0 and 2.
                blended[i] = share == 0 ? values[from] : between(values[from], values[to], share);
            }
            blended.AsSpan(skin).Fill(onFace);
            return blended;
        }
    }
}
