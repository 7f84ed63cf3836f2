namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>
/// Makes an even slice of one section through a mesh: both faces show the section, and the softened edge the skin. It
/// lies flat round the origin.
/// </summary>
public sealed class Slab
{
    private const int MostTriangles = 3990;

    /// <summary>Grid cells along the section's longer side, before borders get more.</summary>
    private const float Cells = 23,
        CoarseCells = 10;

    /// <summary>The share of the thickness by which the edge is rounded.</summary>
    private const float BevelShare = .17f;

    /// <summary>Pixels. The face is what a slice is known by, so the twin serves little but the shadow.</summary>
    private const float CoarseBelow = 40;

    private readonly Mesh whole;
    private readonly ISolid solid;
    private readonly Plane plane;
    private readonly Quaternion turn;
    private readonly float thickness;
    private readonly List<Vector3> rim;
    private readonly int[] skinNearby;
    private readonly Bounds section;

    /// <param name="solid">What of the mesh's inside belongs to the slice.</param>
    /// <param name="turn">Turns the plane's normal to +y.</param>
    public static Mesh Make(Mesh whole, ISolid solid, Plane plane, Quaternion turn, float thickness)
    {
        var slab = new Slab(whole, solid, plane, turn, thickness);
        var mesh = slab.Build(Cells, MostTriangles);
        mesh.Coarse = slab.Build(CoarseCells, 0);
        mesh.CoarseBelow = CoarseBelow;
        mesh.Solid = new SlabSolid(solid, slab.section.Center, Quaternion.Inverse(turn), thickness);
        return mesh;
    }

    private Slab(Mesh whole, ISolid solid, Plane plane, Quaternion turn, float thickness)
    {
        (this.whole, this.solid, this.plane) = (whole, solid, plane);
        (this.turn, this.thickness) = (turn, thickness);
        rim = new MeshHalves(whole, plane).Rim;
        skinNearby =
        [
            .. Enumerable
                .Range(0, whole.Vertices.Length)
                .Where(i =>
                    MathF.Abs(Plane.DotCoordinate(plane, whole.Vertices[i])) < thickness / 2
                ),
        ];
        section = Bounds.Around([.. Face(Bounds.Around([.. rim]), Cells).Points]);
    }

    private SlabFace Face(Bounds box, float cells) =>
        new(solid, plane, rim, MathF.Max(box.Size.X, MathF.Max(box.Size.Y, box.Size.Z)) / cells);

    private Mesh Build(float cells, int mostTriangles)
    {
        var face = Face(section, cells);
        var faceTriangles = (mostTriangles - 6 * face.Outline.Length) / 2;
        if (mostTriangles > 0 && face.Triangles.Count / 3 > faceTriangles)
            return Build(cells - 1, mostTriangles);
        if (mostTriangles > 0)
            face.Refine(faceTriangles);

        var corners = new List<(Vector3 Point, Vector3 Normal, Color Color, float Gloss)>();
        var (up, bevel) = (plane.Normal, thickness * BevelShare);
        foreach (var side in (Vector3[])[up, -up])
            corners.AddRange(
                face.Points.Select(
                    (point, i) =>
                        (point + side * thickness / 2, side, face.Colors[i], MeshHalves.WetGloss)
                )
            );
        var below = face.Points.Count;
        List<int> triangles =
        [
            .. face.Triangles,
            .. face.Triangles.Select(i => i + below).Reverse(),
        ];

        // Each point of the outline gets two of the skin: below the upper face, and above the lower one.
        var skinAt = new Dictionary<int, int>();
        foreach (var (from, to) in face.Outline)
        {
            var (a, b) = (SkinAt(from), SkinAt(to));
            AddQuad(from, to, a, b);
            AddQuad(a, b, a + 1, b + 1);
            AddQuad(a + 1, b + 1, from + below, to + below);
        }
        return new()
        {
            Name = whole.Name,
            Vertices = [.. corners.Select(c => Vector3.Transform(c.Point - section.Center, turn))],
            Normals = [.. corners.Select(c => Vector3.Transform(c.Normal, turn))],
            Colors = [.. corners.Select(static c => c.Color.WithAlpha(1))],
            Gloss = [.. corners.Select(static c => c.Gloss)],
            Triangles = [.. triangles],
        };

        void AddQuad(int upperFrom, int upperTo, int lowerFrom, int lowerTo) =>
            triangles.AddRange([upperFrom, lowerFrom, lowerTo, upperFrom, lowerTo, upperTo]);

        int SkinAt(int index)
        {
            if (skinAt.TryGetValue(index, out var known))
                return known;
            var point = face.Points[index];
            var skin = skinNearby.MinBy(i => Vector3.DistanceSquared(whole.Vertices[i], point));
            var outwards = Outwards(point, bevel);
            foreach (var side in (Vector3[])[up, -up])
                corners.Add(
                    (
                        point + outwards * bevel + side * (thickness / 2 - bevel),
                        Vector3.Normalize(outwards + side * .35f),
                        whole.Colors[skin],
                        whole.Gloss[skin]
                    )
                );
            return skinAt[index] = corners.Count - 2;
        }
    }

    /// <summary>Within the plane, the way in which the solid is left soonest.</summary>
    private Vector3 Outwards(Vector3 point, float step)
    {
        var back = Quaternion.Inverse(turn);
        var slope = Along(Vector3.UnitX) + Along(Vector3.UnitZ);
        return slope / (slope.Length() + 1e-9f);

        Vector3 Along(Vector3 flat)
        {
            var way = Vector3.Transform(flat, back);
            return way * (solid.Distance(point + way * step) - solid.Distance(point - way * step));
        }
    }

    private sealed class SlabSolid(ISolid whole, Vector3 middle, Quaternion back, float thickness)
        : ISolid
    {
        public float Distance(Vector3 point) =>
            MathF.Max(
                whole.Distance(OnSection(point)) - thickness * BevelShare,
                MathF.Abs(point.Y) - thickness / 2
            );

        public Color Inside(Vector3 point) => whole.Inside(OnSection(point));

        private Vector3 OnSection(Vector3 point) =>
            middle + Vector3.Transform(point with { Y = 0 }, back);
    }
}
