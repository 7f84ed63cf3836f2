namespace Saucepan.Engine.Drawing;

/// <summary>Matches the vertices of a coarse twin with those of its mesh.</summary>
internal static class NearestVertices
{
    private const int Cells = 16;

    /// <summary>
    /// For each vertex of the twin, the nearest one of the mesh. One that faces another way counts as farther off, so
    /// that the two sides of a thin slice stay apart.
    /// </summary>
    public static int[] Find(Mesh twin, Mesh mesh)
    {
        var box = mesh.Bounds;
        var cell =
            MathF.Max(MathF.Max(box.Size.X, box.Size.Y), MathF.Max(box.Size.Z, 1e-6f)) / Cells;
        // A linked list of vertices for each cell.
        var first = new int[Cells * Cells * Cells];
        var next = new int[mesh.Vertices.Length];
        Array.Fill(first, -1);
        for (var i = 0; i < next.Length; i++)
        {
            var (x, y, z) = CellOf(mesh.Vertices[i]);
            ref var head = ref first[(z * Cells + y) * Cells + x];
            (next[i], head) = (head, i);
        }

        var nearest = new int[twin.Vertices.Length];
        for (var i = 0; i < nearest.Length; i++)
            nearest[i] = NearestTo(twin.Vertices[i], twin.Normals[i]);
        return nearest;

        int NearestTo(Vector3 point, Vector3 normal)
        {
            var (cx, cy, cz) = CellOf(point);
            var (best, least) = (-1, float.PositiveInfinity);
            for (var reach = 1; best < 0 && reach <= Cells; reach *= 2)
            for (var z = Math.Max(cz - reach, 0); z <= Math.Min(cz + reach, Cells - 1); z++)
            for (var y = Math.Max(cy - reach, 0); y <= Math.Min(cy + reach, Cells - 1); y++)
            for (var x = Math.Max(cx - reach, 0); x <= Math.Min(cx + reach, Cells - 1); x++)
            for (var i = first[(z * Cells + y) * Cells + x]; i >= 0; i = next[i])
            {
                var away =
                    Vector3.DistanceSquared(point, mesh.Vertices[i])
                    + cell * cell * (1 - Vector3.Dot(normal, mesh.Normals[i]));
                if (away < least)
                    (best, least) = (i, away);
            }
            return Math.Max(best, 0);
        }

        (int, int, int) CellOf(Vector3 point)
        {
            var at = Vector3.Clamp((point - box.Min) / cell, Vector3.Zero, new(Cells - 1));
            return ((int)at.X, (int)at.Y, (int)at.Z);
        }
    }
}
