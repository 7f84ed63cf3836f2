/*
 * Fills a plane's cut through a solid with coloured triangles, keeps the connected lump that has
 * the most of them, and finds its border. Refine then halves inner edges whose ends differ in
 * colour, asking the solid for the colour at each new point. Border edges are never halved, so
 * Outline stays true afterwards.
 */
namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>The largest lump of a cut face, which can be given more triangles where its colours change.</summary>
internal sealed class SlabFace
{
    private readonly ISolid solid;

    public SlabFace(ISolid solid, Plane plane, List<Vector3> rim, float cell)
    {
        this.solid = solid;
        var face = CutFace.Fill(solid, plane, rim, cell);
        var lumps = new Lumps(face.Points.Length);
        lumps.Join(face.Triangles);
        var lumpOf = Enumerable.Range(0, face.Points.Length).Select(lumps.Of).ToArray();
        // Largest by number of triangles, not by area. Without any triangle MaxBy has nothing to
        // pick and throws.
        var largest = Lumps.Extract(
            new()
            {
                Vertices = face.Points,
                Colors = face.Colors,
                Triangles = face.Triangles,
            },
            lumpOf,
            face.Triangles.CountBy(corner => lumpOf[corner]).MaxBy(static lump => lump.Value).Key
        );
        (Points, Colors) = ([.. largest.Vertices], [.. largest.Colors]);
        Triangles = [.. largest.Triangles];
        // Neighbours with the same winding run along their shared edge in opposite directions, so
        // an edge whose reverse is missing lies on the border.
        var edges = Edges().ToHashSet();
        Outline = [.. Edges().Where(edge => !edges.Contains((edge.To, edge.From)))];
    }

    public List<Vector3> Points { get; }

    public List<Color> Colors { get; }

    public List<int> Triangles { get; private set; }

    /// <summary>The edges that have a triangle on their left only: round the face, and round its holes.</summary>
    public (int From, int To)[] Outline { get; }

    /// <summary>Halves the inner edges that blur a border most, in rounds, up to so many triangles.</summary>
    public void Refine(int mostTriangles)
    {
        const float visibleContrast = .06f;
        var outline = Outline.ToHashSet();
        for (var roundsLeft = 4; roundsLeft > 0; roundsLeft--)
        {
            // Inner edges turn up in both directions; From < To takes one, in the form that Split
            // looks up. Halving an edge adds two triangles, one on either side, so the room left
            // is halved, then shared among the rounds left: from 100 triangles towards 180, the
            // first takes at most 80 / 2 / 4 = 10 edges.
            var blurred = Edges()
                .Where(edge => edge.From < edge.To && !outline.Contains(edge))
                .Select(edge => (Edge: edge, Contrast: Contrast(edge.From, edge.To)))
                .Where(static found => found.Contrast > visibleContrast)
                .OrderByDescending(found => found.Contrast * SquaredLength(found.Edge))
                .Take((mostTriangles - Triangles.Count / 3) / 2 / roundsLeft)
                .ToArray();
            var middles = blurred.ToDictionary(
                static found => found.Edge,
                found => AddMiddle(found.Edge)
            );
            var before = Triangles;
            Triangles = new(before.Count + 6 * middles.Count);
            for (var i = 0; i < before.Count; i += 3)
                Split(before[i], before[i + 1], before[i + 2], middles);
        }
    }

    private float Contrast(int from, int to) => Vector4.Distance(Colors[from], Colors[to]);

    private float SquaredLength((int From, int To) edge) =>
        Vector3.DistanceSquared(Points[edge.From], Points[edge.To]);

    private int AddMiddle((int From, int To) edge)
    {
        Points.Add((Points[edge.From] + Points[edge.To]) / 2);
        // Sampled from the solid, not averaged from the ends, so the next round sees where the
        // colour really changes.
        Colors.Add(solid.Inside(Points[^1]));
        return Points.Count - 1;
    }

    /// <summary>The longest edge first, which keeps the triangles from getting thin.</summary>
    private void Split(int a, int b, int c, Dictionary<(int, int), int> middles)
    {
        // Edges without a middle count as −1. Turning the corners brings the longest edge to halve
        // to a-b and keeps the winding: 1, 4, −1 turns once into 4, −1, 1. Equal lengths don't
        // turn, or the recursion wouldn't end.
        var (ab, bc, ca) = (Reach(a, b), Reach(b, c), Reach(c, a));
        if (MathF.Max(bc, ca) > ab)
            Split(b, c, a, middles);
        else if (middles.TryGetValue(Sorted(a, b), out var middle))
        {
            Split(a, middle, c, middles);
            Split(middle, b, c, middles);
        }
        else
            Triangles.AddTriangle(a, b, c);

        float Reach(int from, int to) =>
            middles.ContainsKey(Sorted(from, to)) ? SquaredLength((from, to)) : -1;

        static (int, int) Sorted(int from, int to) => (Math.Min(from, to), Math.Max(from, to));
    }

    /// <summary>
    /// The third corner leads back to the first: places 3, 4, 5 give 3-4, 4-5, 5-3.
    /// </summary>
    private IEnumerable<(int From, int To)> Edges() =>
        Triangles.Select((corner, i) => (corner, Triangles[i % 3 == 2 ? i - 2 : i + 1]));
}
