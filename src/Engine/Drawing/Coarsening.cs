namespace Saucepan.Engine.Drawing;

/// <summary>Rougher twins of finished meshes, for shadows and for pictures in which they are tiny.</summary>
public static class Coarsening
{
    /// <summary>
    /// Draws all corners within a cell together. Those that face different ways keep colours and light of their own.
    /// </summary>
    /// <param name="cell">In metres; details smaller than this vanish.</param>
    public static Mesh Coarsened(this Mesh mesh, float cell)
    {
        var cells = new Dictionary<(int, int, int), (Vector3 Sum, int Count)>();
        var corners = new Dictionary<((int, int, int) Cell, int Side), int>();
        var first = new List<int>();
        var moved = new int[mesh.Vertices.Length];
        for (var i = 0; i < moved.Length; i++)
        {
            var at = CellOf(mesh.Vertices[i]);
            var (sum, count) = cells.GetValueOrDefault(at);
            cells[at] = (sum + mesh.Vertices[i], count + 1);
            var corner = (at, SideOf(mesh.Normals[i]));
            if (!corners.TryGetValue(corner, out moved[i]))
            {
                corners[corner] = moved[i] = first.Count;
                first.Add(i);
            }
        }

        var triangles = new List<int>();
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            var (p, q, r) = (
                CellOf(mesh.Vertices[a]),
                CellOf(mesh.Vertices[b]),
                CellOf(mesh.Vertices[c])
            );
            if (p != q && q != r && r != p)
                triangles.AddTriangle(moved[a], moved[b], moved[c]);
        }
        return new()
        {
            Name = mesh.Name,
            Vertices =
            [
                .. first.Select(i =>
                {
                    var (sum, count) = cells[CellOf(mesh.Vertices[i])];
                    return sum / count;
                }),
            ],
            Normals = [.. first.Select(i => mesh.Normals[i])],
            Colors = [.. first.Select(i => mesh.Colors[i])],
            Gloss = mesh.Gloss.Length == 0 ? [] : [.. first.Select(i => mesh.Gloss[i])],
            Triangles = [.. triangles],
        };

        (int, int, int) CellOf(Vector3 p) =>
            (
                (int)MathF.Floor(p.X / cell),
                (int)MathF.Floor(p.Y / cell),
                (int)MathF.Floor(p.Z / cell)
            );
    }

    /// <summary>Which of a cube's six sides the normal points at.</summary>
    private static int SideOf(Vector3 normal)
    {
        var size = Vector3.Abs(normal);
        if (size.Y >= size.X && size.Y >= size.Z)
            return normal.Y < 0 ? 0 : 1;
        return size.X >= size.Z ? (normal.X < 0 ? 2 : 3) : (normal.Z < 0 ? 4 : 5);
    }
}
