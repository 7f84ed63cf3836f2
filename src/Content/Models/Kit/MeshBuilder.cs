using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// Joins parts into one mesh and bakes the soft shadow that they throw into each other's corners:
/// <c>new MeshBuilder("Stool").Add(seat, leg, leg.Mirrored()).Build()</c>.
/// </summary>
public sealed class MeshBuilder(string name)
{
    private readonly List<Part> parts = [];
    private readonly List<Field> neighbours = [];

    public MeshBuilder Add(params ReadOnlySpan<Part> more)
    {
        parts.AddRange(more);
        return this;
    }

    /// <summary>What darkens this mesh without being part of it, like the floor under a cupboard.</summary>
    public MeshBuilder Beside(params ReadOnlySpan<Field> fields)
    {
        neighbours.AddRange(fields);
        return this;
    }

    /// <param name="reach">How far corners darken; by default a third of the longest side.</param>
    /// <param name="depth">How much they darken: 1 for things, less for whole rooms.</param>
    public Mesh Build(float? reach = null, float depth = 1)
    {
        var mesh = new Mesh { Name = name };
        var vertexCount = parts.Sum(part => part.Vertices.Length);
        mesh.Vertices = new Vector3[vertexCount];
        mesh.Normals = new Vector3[vertexCount];
        mesh.Colors = new Color[vertexCount];
        mesh.Gloss = new float[vertexCount];
        mesh.Triangles = new int[parts.Sum(part => part.Triangles.Length)];

        int firstVertex = 0,
            firstTriangle = 0;
        foreach (var part in parts)
        {
            part.Vertices.CopyTo(mesh.Vertices.AsSpan(firstVertex));
            part.Normals.CopyTo(mesh.Normals.AsSpan(firstVertex));
            for (var i = 0; i < part.Paints.Length; i++)
            {
                mesh.Colors[firstVertex + i] = part.Paints[i].Color;
                mesh.Gloss[firstVertex + i] = part.Paints[i].Gloss;
            }
            foreach (var corner in part.Triangles)
                mesh.Triangles[firstTriangle++] = corner + firstVertex;
            firstVertex += part.Vertices.Length;
        }

        var size = mesh.Bounds.Size;
        var solid = Field.Join(0, 0, [.. parts.Select(part => part.Field), .. neighbours]);
        var far = reach ?? MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * .3f;
        for (var i = 0; i < vertexCount; i++)
            mesh.Colors[i] = mesh.Colors[i] with
            {
                A = 1 - depth * (1 - Light(solid, mesh.Vertices[i], mesh.Normals[i], far)),
            };
        return mesh;
    }

    /// <summary>
    /// The share of light that reaches a point: five looks along its normal, each farther than the last, tell how much
    /// less room there is than in the open.
    /// </summary>
    private static float Light(Field solid, Vector3 point, Vector3 normal, float reach)
    {
        const int looks = 5;
        float hidden = 0,
            weight = 1,
            weights = 0;
        for (var look = 1; look <= looks; look++)
        {
            var away = reach * look * look / (looks * looks);
            hidden += weight * Shape.Share(1 - solid.Distance(point + normal * away) / away);
            weights += weight;
            weight *= .8f;
        }
        return Math.Clamp(1 - 1.1f * hidden / weights, .12f, 1);
    }
}
