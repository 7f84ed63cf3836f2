using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Cutting.Shapes;

/// <summary>Meshes of a few triangles that stand in for a fine one.</summary>
public sealed class SimpleConvex(Mesh mesh)
{
    private const int SampledTriangles = 64;

    public Mesh BuildSimplifiedConvexMesh(Random chance)
    {
        var builder = new TriangleMeshBuilder();
        // A triangle can be drawn twice, so a mesh with fewer than 64 still works, but it needs at
        // least one.
        for (var i = 0; i < SampledTriangles; i++)
            builder.AddTriangleOf(mesh, chance.Next(mesh.Triangles.Length / 3));
        return builder.Build();
    }

    /// <summary>The mesh's bounds, with four vertices for each side.</summary>
    public Mesh BuildBoxMesh()
    {
        Vector3[] sides =
        [
            Vector3.UnitX,
            -Vector3.UnitX,
            Vector3.UnitY,
            -Vector3.UnitY,
            Vector3.UnitZ,
            -Vector3.UnitZ,
        ];
        Vector2[] uvs = [new(1, 1), new(0, 1), new(0, 0), new(1, 0)];
        int[] quad = [0, 1, 2, 0, 2, 3];
        return new()
        {
            Vertices =
            [
                .. sides.SelectMany(side => uvs.Select(uv => Corner(side, uv * 2 - Vector2.One))),
            ],
            Normals = [.. sides.SelectMany(side => uvs.Select(_ => side))],
            Uv = [.. sides.SelectMany(_ => uvs)],
            Triangles =
            [
                .. sides.SelectMany((_, side) => quad.Select(corner => side * 4 + corner)),
            ],
        };

        Vector3 Corner(Vector3 side, Vector2 at)
        {
            // Shifts the axes by one: for side X, right is Y and the cross product Z, so at = (1,
            // 1) gives the corner (1, 1, 1).
            var right = new Vector3(side.Z, side.X, side.Y);
            var corner = side + right * at.X + Vector3.Cross(side, right) * at.Y;
            return mesh.Bounds.Center + mesh.Bounds.Extents * corner;
        }
    }

    /// <summary>
    /// The limit is for the squared distance: closer than 0.00001.
    /// </summary>
    internal static bool AreEqual(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;
}
