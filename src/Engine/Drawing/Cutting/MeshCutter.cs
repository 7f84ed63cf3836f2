namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>
/// Cuts meshes by a plane. The pieces stay where they were and can be cut again, as often as one likes. A new face shows
/// the mesh's solid, or else the colour of its skin; an open sheet gets none.
/// </summary>
public static class MeshCutter
{
    /// <summary>How many grid cells a cut face has along the longest side of the thing that is cut.</summary>
    private const float FaceCells = 48;

    private const float MostFaceCells = 84;

    private const float CoarseFaceCells = 26;

    /// <summary>
    /// All pieces: first those on the side that the plane faces, the largest first, then those behind it. What falls
    /// apart, like the two ends of a horseshoe, comes as several. None if the plane misses the mesh.
    /// </summary>
    public static List<Mesh> Cut(Mesh mesh, Plane plane) =>
        Halve(mesh, plane) is var (front, back) ? [.. Separate(front), .. Separate(back)] : [];

    /// <summary>One mesh for each side, each with a coarse twin if the whole had one. Null if the plane misses.</summary>
    /// <param name="wantedCell">For a face that is seen from near by: large things get a finer grid, down to this.</param>
    public static (Mesh Front, Mesh Back)? Halve(
        Mesh mesh,
        Plane plane,
        float wantedCell = float.MaxValue
    )
    {
        var size = mesh.Bounds.Size;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        var halves = new MeshHalves(mesh, plane);
        if (halves.Rim.Count < 2 && !IsOnBothSides(mesh, plane))
            return null;
        var cell = Math.Clamp(wantedCell, longest / MostFaceCells, longest / FaceCells);
        if (mesh.Coarse is not { } coarse)
            return Close(halves, mesh, plane, cell);
        // Another core does this meanwhile. If none is free it is done here, so a busy pool never holds up the tick.
        var twins = new Lazy<(Mesh Front, Mesh Back)>(() =>
            Close(new(coarse, plane), mesh, plane, longest / CoarseFaceCells)
        );
        _ = Task.Run(() => twins.Value);
        var (front, back) = Close(halves, mesh, plane, cell);
        front.Coarse = TwinOf(front, twins.Value.Front);
        back.Coarse = TwinOf(back, twins.Value.Back);
        return (front, back);
    }

    /// <summary>The lumps of one half, the largest first. Those under the smallest volume stay with the largest.</summary>
    public static List<Mesh> Separate(Mesh half, float smallestVolume = 0)
    {
        if (IsSheet(half) || Lumps.Find(half, smallestVolume) is not var (count, lumpOf))
            return [half];
        // The twin may hang together differently, so it is shared out by what it lies next to.
        var twinLumpOf =
            half.Coarse == null
                ? []
                : Array.ConvertAll(NearestVertices.Find(half.Coarse, half), near => lumpOf[near]);
        var pieces = new List<Mesh>(count);
        for (var lump = 0; lump < count; lump++)
        {
            var piece = Lumps.Extract(half, lumpOf, lump);
            if (half.Coarse != null)
                piece.Coarse = TwinOf(piece, Lumps.Extract(half.Coarse, twinLumpOf, lump));
            pieces.Add(piece);
        }
        return pieces;
    }

    /// <summary>It has no inside, like sauce on a pizza. The areas of a closed mesh's triangles cancel out; these don't.</summary>
    public static bool IsSheet(Mesh mesh)
    {
        if (mesh.Solid != null)
            return false;
        var (points, corners) = (mesh.Vertices, mesh.Triangles);
        var (sum, area) = (Vector3.Zero, 0f);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var first = points[corners[i]];
            var own = Vector3.Cross(points[corners[i + 1]] - first, points[corners[i + 2]] - first);
            sum += own;
            area += own.Length();
        }
        return sum.Length() > .3f * area;
    }

    /// <summary>The patches of a sheet and the crumbs of a piece may lie apart, and the plane between them.</summary>
    private static bool IsOnBothSides(Mesh mesh, Plane plane)
    {
        const float clear = .0001f;
        return Array.Exists(mesh.Vertices, point => Plane.DotCoordinate(plane, point) > clear)
            && Array.Exists(mesh.Vertices, point => Plane.DotCoordinate(plane, point) < -clear);
    }

    private static (Mesh Front, Mesh Back) Close(
        MeshHalves halves,
        Mesh whole,
        Plane plane,
        float cell
    )
    {
        CutFace? face = null;
        if (halves.Rim.Count >= 3 && whole.Solid != null)
            face = CutFace.Fill(whole.Solid, plane, halves.Rim, cell);
        else if (halves.Rim.Count >= 3 && !IsSheet(whole))
        {
            var section = new CrossSection(whole, plane);
            face = CutFace.Fill(section, plane, section.Outline(cell), cell);
        }
        var (front, back) = (halves.Finish(inFront: true, face), halves.Finish(false, face));
        if (whole.Solid is { } solid)
        {
            front.Solid = new CutSolid(solid, new(-plane.Normal, -plane.D));
            back.Solid = new CutSolid(solid, plane);
        }
        return (front, back);
    }

    /// <summary>A piece so small that the coarse mesh has nothing there is coarse enough itself.</summary>
    private static Mesh TwinOf(Mesh piece, Mesh coarse) =>
        coarse.Triangles.Length > 0 ? coarse : piece.Copy();
}
