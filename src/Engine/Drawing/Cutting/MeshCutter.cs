namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>
/// Cuts meshes that have a solid. The pieces stay where they were, have solids themselves and can be cut again, as often
/// as one likes.
/// </summary>
public static class MeshCutter
{
    /// <summary>How many grid cells a cut face has along the longest side of the thing that is cut.</summary>
    private const float FaceCells = 48;

    private const float CoarseFaceCells = 26;

    /// <summary>
    /// All pieces: first those on the side that the plane faces, the largest first, then those behind it. What falls
    /// apart, like the two ends of a horseshoe, comes as several. None if the plane misses the mesh.
    /// </summary>
    public static List<Mesh> Cut(Mesh mesh, Plane plane)
    {
        if (mesh.Solid is not { } solid)
            return [];
        var size = mesh.Bounds.Size;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        var pieces = Cut(mesh, solid, plane, longest / FaceCells);
        if (mesh.Coarse != null)
            PairUp(pieces, Cut(mesh.Coarse, solid, plane, longest / CoarseFaceCells));
        return pieces;
    }

    private static List<Mesh> Cut(Mesh mesh, ISolid solid, Plane plane, float cell)
    {
        var halves = new MeshHalves(mesh, plane);
        if (halves.Rim.Count < 3)
            return [];
        var face = CutFace.Fill(solid, plane, halves.Rim, cell);
        var front = halves.Finish(inFront: true, face);
        var back = halves.Finish(inFront: false, face);
        front.Solid = new CutSolid(solid, new(-plane.Normal, -plane.D));
        back.Solid = new CutSolid(solid, plane);
        return [.. Lumps.Split(front), .. Lumps.Split(back)];
    }

    /// <summary>Gives each piece its coarse form. If the coarse mesh fell apart differently, they go without.</summary>
    private static void PairUp(List<Mesh> pieces, List<Mesh> coarse)
    {
        if (pieces.Count != coarse.Count)
            return;
        foreach (var piece in pieces)
        {
            var twin = coarse.MinBy(c =>
                Vector3.DistanceSquared(c.Bounds.Center, piece.Bounds.Center)
            )!;
            coarse.Remove(twin);
            piece.Coarse = twin;
        }
    }
}
