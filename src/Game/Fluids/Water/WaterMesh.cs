/*
 * Reshapes one mesh in place and keeps a copy of its vertices and normals from construction as the
 * rest shape. Slope, Wave and Drain work out new heights from that copy and not from the current
 * mesh, so repeated passes don't add up. All three end in Show, which rebuilds the normals and
 * reports the change, while Rest copies both arrays back and reports it itself. WaterLevel calls
 * Slope, Drain and Rest, then reads TopPoint, and WaterSystem drives Wave on the same instance.
 */
using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Fluids.Water;

/// <summary>The shapes that a water's mesh takes: at rest, in waves, on a slope, and drained.</summary>
internal sealed class WaterMesh
{
    private readonly Mesh mesh;
    private readonly Vector3[] verticesBackup;
    private readonly Vector3[] restNormals;
    private readonly Bounds box;
    private readonly int[] surface;

    /// <summary>
    /// The mesh must still have its rest shape here, because whatever it holds now is what Rest
    /// brings back.
    /// </summary>
    public WaterMesh(Mesh mesh)
    {
        this.mesh = mesh;
        (verticesBackup, restNormals, box) = ([.. mesh.Vertices], [.. mesh.Normals], mesh.Bounds);
        // Indices rather than points, so that Slope can read the rest vertex and write the live
        // one at the same place.
        surface =
        [
            .. Enumerable
                .Range(0, verticesBackup.Length)
                .Where(i => IsAtTop(verticesBackup[i].Y, box.Max.Y)),
        ];
        // Negating both heights turns the test for the top into one for the floor: with a floor at
        // -0.2, points at or below -0.198 count.
        BottomVertices = Array.FindAll(verticesBackup, point => IsAtTop(-point.Y, -box.Min.Y));
        Radius = verticesBackup.Max(static point => new Vector2(point.X, point.Z).Length());
    }

    public float Width => box.Size.X;

    public float Depth => box.Size.Y;

    public float Radius { get; }

    public Vector3[] BottomVertices { get; }

    /// <summary>The first of the highest vertices.</summary>
    public Vector3 TopPoint
    {
        // Reads the live vertices, so the answer follows the last shape and has to be asked for
        // after it was set.
        get
        {
            var top = mesh.Vertices[0];
            foreach (var point in mesh.Vertices)
                if (point.Y > top.Y)
                    top = point;
            return top;
        }
    }

    /// <summary>Within a hundredth of the greatest height.</summary>
    public static bool IsAtTop(float height, float top) =>
        height >= top * (top > 0 ? 0.99f : 1.01f);

    public void Rest()
    {
        verticesBackup.CopyTo(mesh.Vertices, 0);
        restNormals.CopyTo(mesh.Normals, 0);
        mesh.Changed();
    }

    public void Drain()
    {
        for (var i = 0; i < verticesBackup.Length; i++)
            mesh.Vertices[i] = verticesBackup[i] with { Y = box.Min.Y };
        Show();
    }

    /// <param name="low">The lowest point of the bottom, and <paramref name="high"/> the highest.</param>
    /// <param name="spillHeight">No vertex stands above it.</param>
    public void Slope(WaterDepths depths, Vector3 low, Vector3 high, float spillHeight)
    {
        // On equal points Normalize would divide by zero and give NaN. With a zero direction each
        // vertex counts as distance 0 and gets the full depth.
        var uphill = high == low ? Vector3.Zero : Vector3.Normalize(high - low);
        foreach (var i in surface)
        {
            // Only the level part of the way counts, measured uphill from the lowest point. With
            // CurL 0.4, CurH1 0 and CurH2 0.2, a vertex at distance 0.1 gets 0.3 / 0.4 * 0.2 =
            // 0.15.
            var depth = depths.At(Vector3.Dot((verticesBackup[i] - low) with { Y = 0 }, uphill));
            mesh.Vertices[i] = verticesBackup[i] with
            {
                Y = MathF.Min(box.Min.Y + depth, spillHeight),
            };
        }
        Show();
    }

    /// <summary>Of several centres that reach a vertex, the last one moves it.</summary>
    public void Wave(WaterComponent water, Vector2[] wavePoints, float seconds)
    {
        for (var i = 0; i < verticesBackup.Length; i++)
        {
            // Asks the rest height, since the live one has already moved after the first wave.
            // Only vertices that rest at exactly 0 take part.
            if (verticesBackup[i].Y != 0)
                continue;
            foreach (var centre in wavePoints)
            {
                // 0 at the centre and 1 at the edge of its reach. Vertices beyond that keep their
                // height.
                var share =
                    Vector2.Distance(new(verticesBackup[i].X, verticesBackup[i].Z), centre)
                    / water.WaveRadius;
                if (share <= 1)
                    mesh.Vertices[i].Y =
                        MathF.Sin((share * MathF.PI + seconds) * water.WaveSpeed)
                        * water.WaveHeight.Value;
            }
        }
        Show();
    }

    private void Show()
    {
        var (points, normals, corners) = (mesh.Vertices, mesh.Normals, mesh.Triangles);
        // Without a normal for each vertex, the indices below would not fit, so only the change is
        // reported.
        if (normals.Length == points.Length)
        {
            // The little that is left of the rest normals serves where a drained wall has no area.
            for (var i = 0; i < normals.Length; i++)
                normals[i] = restNormals[i] * 1e-9f;
            for (var i = 0; i < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                // The cross product is as long as twice the triangle's area, so large faces weigh
                // more and flattened ones add nothing.
                var face = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
                normals[a] += face;
                normals[b] += face;
                normals[c] += face;
            }
            foreach (ref var normal in normals.AsSpan())
                normal = Vector3.Normalize(normal);
        }
        mesh.Changed();
    }
}
