/*
 * Turns a mesh into boxes by laying a grid of cubes over its bounds. A cube is solid if it holds a
 * vertex or if a triangle's edge enters it, which Wire decides. Cover walks the grid row by row
 * and lengthens the last box while solid cubes follow without a gap.
 */
using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Cutting.Shapes;

/// <summary>An edge of a triangle.</summary>
public readonly record struct Wire(Vector3 Origin, Vector3 Destination)
{
    public float Distance => Vector3.Distance(Origin, Destination);

    /// <summary>It enters the box between its two ends.</summary>
    public bool IsCross(Bounds bounds)
    {
        // For each axis, the distances along the edge to the box's two planes. The edge is inside
        // from the last entry (near) to the first exit (far).
        var direction = Vector3.Normalize(Destination - Origin);
        var (toMin, toMax) = ((bounds.Min - Origin) / direction, (bounds.Max - Origin) / direction);
        var (near, far) = (Vector3.MinNumber(toMin, toMax), Vector3.MaxNumber(toMin, toMax));
        var enters = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
        // An edge that starts inside has entered below 0 and fails here; Cover finds that cube by
        // the vertex.
        return enters > 0
            && enters < Distance
            && enters <= MathF.Min(far.X, MathF.Min(far.Y, far.Z));
    }
}

/// <summary>Covers a mesh's surface with cubes, and joins those that follow each other along its longest side.</summary>
internal static class BoxRows
{
    public static List<Bounds> Cover(Mesh mesh, float cell)
    {
        var (points, corners) = (mesh.Vertices, mesh.Triangles);
        // The second index closes the triangle: for i = 5 it is 5 - 2 + 0 = 3.
        Wire[] wires =
        [
            .. corners.Select(
                (from, i) => new Wire(points[from], points[corners[i - i % 3 + (i + 1) % 3]])
            ),
        ];
        var counts = Vector3.Round(mesh.Bounds.Size / cell, MidpointRounding.ToPositiveInfinity);
        // The first cube's centre. For 2.5 cells, rounded up to 3, it lies one cell before the
        // middle, so both sides overhang equally.
        var origin = mesh.Bounds.Center - (counts - Vector3.One) / 2 * cell;
        var (outer, inner, run) =
            counts.X > counts.Y && counts.X > counts.Z ? (1, 2, 0)
            : counts.Y > counts.X && counts.Y > counts.Z ? (0, 2, 1)
            : (0, 1, 2);

        var boxes = new List<Bounds>();
        var at = Vector3.Zero;
        for (at[outer] = 0; at[outer] < counts[outer]; at[outer]++)
        for (at[inner] = 0; at[inner] < counts[inner]; at[inner]++)
        {
            // Reset for each row, or its first cube could be joined to the end of the row before.
            var wasSolid = false;
            for (at[run] = 0; at[run] < counts[run]; at[run]++)
            {
                var cube = new Bounds(origin + at * cell, new(cell / 2));
                var isSolid = points.Any(cube.Contains) || wires.Any(wire => wire.IsCross(cube));
                if (isSolid && wasSolid)
                    boxes[^1] = boxes[^1].Enclose(cube);
                else if (isSolid)
                    boxes.Add(cube);
                wasSolid = isSolid;
            }
        }
        return boxes;
    }
}
