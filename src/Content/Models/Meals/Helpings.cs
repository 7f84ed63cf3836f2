/*
 * Gathers a dish from finished meshes and bakes them into one. Put only notes a mesh and its
 * placement, and PutRound works out a ring of placements and calls Put for each. Join then moves
 * the points and normals and strings everything together, so it comes after the last Put.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Models.Meals;

/// <summary>What is put on a plate, piece by piece.</summary>
internal sealed class Helpings
{
    /// <summary>Metres. On a full plate, what is smaller than this looks the same with fewer triangles.</summary>
    private const float Large = .115f;

    private readonly List<(Mesh Mesh, Matrix4x4 Place)> all = [];

    /// <param name="turned">In degrees.</param>
    public void Put(Mesh mesh, Vector3 at, Vector3 turned = default, float scale = 1)
    {
        // Measured before turning, so a long piece counts by its length however it lies. At scale
        // .5 a mesh .2 long measures .1 and gives way to its coarse version, if it has one.
        var size = mesh.Bounds.Size * scale;
        var isLarge = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > Large;
        all.Add(
            (
                isLarge ? mesh : mesh.Coarse ?? mesh,
                Matrix4x4.CreateScale(scale)
                    * Matrix4x4.CreateFromQuaternion(Turn.Euler(turned))
                    * Matrix4x4.CreateTranslation(at)
            )
        );
    }

    /// <summary>The same thing several times round the middle, leaning outwards by so many degrees.</summary>
    public void PutRound(
        Mesh mesh,
        int count,
        float radius,
        float height,
        float lean,
        float start = 0,
        float scale = 1
    )
    {
        for (var i = 0; i < count; i++)
        {
            // 0 is towards +z: three pieces from a start of 20 stand at 20, 140 and 260.
            var angle = start + 360f * i / count;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            Put(mesh, new(sin * radius, height, cos * radius), new(lean, angle, 0), scale);
        }
    }

    /// <summary>Everything as one mesh.</summary>
    public Mesh Join(string name)
    {
        var first = 0;
        var triangles = new List<int>();
        foreach (var (mesh, _) in all)
        {
            // AddRange runs the lambda at once, before first moves on. After a mesh of 100
            // vertices, corner 3 of the next becomes 103. Gather walks the same list in the same
            // order, which keeps corners and vertices matched.
            triangles.AddRange(mesh.Triangles.Select(corner => corner + first));
            first += mesh.Vertices.Length;
        }
        return new()
        {
            Name = name,
            Vertices = Gather(helping =>
                helping.Mesh.Vertices.Select(p => Vector3.Transform(p, helping.Place))
            ),
            Normals = Gather(helping =>
                helping.Mesh.Normals.Select(n =>
                    Vector3.Normalize(Vector3.TransformNormal(n, helping.Place))
                )
            ),
            Colors = Gather(helping => helping.Mesh.Colors),
            Gloss = Gather(helping => helping.Mesh.Gloss),
            Triangles = [.. triangles],
        };

        T[] Gather<T>(Func<(Mesh Mesh, Matrix4x4 Place), IEnumerable<T>> part) =>
            [.. all.SelectMany(part)];
    }
}
