using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>Collects the triangles of one part.</summary>
internal sealed class Skin
{
    private readonly List<Vector3> vertices = [];
    private readonly List<Vector3> normals = [];
    private readonly List<int> triangles = [];

    /// <summary>A sheet of rows and columns, seen with the columns running right and the rows up.</summary>
    public void Grid(int rows, int columns, Func<int, int, (Vector3 Point, Vector3 Normal)> at)
    {
        var first = vertices.Count;
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
            Add(at(row, column));
        for (var row = 0; row < rows - 1; row++)
        for (var column = 0; column < columns - 1; column++)
        {
            var corner = first + row * columns + column;
            Triangle(corner, corner + 1, corner + columns + 1);
            Triangle(corner, corner + columns + 1, corner + columns);
        }
    }

    /// <summary>The same for a surface that closes round itself, by shares from 0 to 1. Normals follow from the neighbours.</summary>
    public void Sheet(int rows, int columns, Func<float, float, Vector3> point)
    {
        Grid(
            rows,
            columns,
            (row, column) =>
            {
                var normal = Vector3.Cross(
                    At(row, column + 1) - At(row, column - 1),
                    At(row + 1, column) - At(row - 1, column)
                );
                return (
                    At(row, column),
                    normal.LengthSquared() > 1e-20f ? Vector3.Normalize(normal) : Vector3.UnitY
                );
            }
        );

        Vector3 At(int row, int column) =>
            point(
                Math.Clamp(row / (rows - 1f), 0, 1),
                (column + columns - 1) % (columns - 1) / (columns - 1f)
            );
    }

    /// <summary>Triangles from a middle to its rim, which runs to the left round it.</summary>
    public void Fan(
        (Vector3, Vector3 Normal) middle,
        int sides,
        Func<int, (Vector3 Point, Vector3)> rim
    )
    {
        var first = Add(middle);
        for (var i = 0; i <= sides; i++)
            Add((rim(i).Point, middle.Normal));
        for (var i = 1; i <= sides; i++)
            Triangle(first, first + i, first + i + 1);
    }

    public Part ToPart(Field field)
    {
        var paints = new Paint[vertices.Count];
        Array.Fill(paints, Field.Clay);
        return new([.. vertices], [.. normals], paints, [.. triangles], field);
    }

    private int Add((Vector3 Point, Vector3 Normal) vertex)
    {
        vertices.Add(vertex.Point);
        normals.Add(vertex.Normal);
        return vertices.Count - 1;
    }

    /// <summary>At the poles of a lathe two corners fall together: such slivers are left out.</summary>
    private void Triangle(int a, int b, int c)
    {
        var (p, q, r) = (vertices[a], vertices[b], vertices[c]);
        if (Vector3.Cross(q - p, r - p).LengthSquared() > 1e-20f)
            triangles.AddTriangle(a, b, c);
    }
}
