using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>A disc of evenly spaced vertices that faces up, for what is lifted or stretched vertex by vertex.</summary>
public static class RoundSheet
{
    /// <summary>One vertex in the middle, six in the first ring, twelve in the second: 26 rings make 2,107.</summary>
    public static Mesh Make(string name, float radius, int rings)
    {
        List<Vector3> vertices = [Vector3.Zero];
        List<int> triangles = [];
        for (var ring = 1; ring <= rings; ring++)
        for (var i = 0; i < 6 * ring; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / (6 * ring));
            vertices.Add(new Vector3(sin, 0, cos) * (radius * ring / rings));
            var inner = i - i / ring;
            triangles.AddTriangle(Index(ring - 1, inner), Index(ring, i), Index(ring, i + 1));
            if (i % ring < ring - 1)
                triangles.AddTriangle(
                    Index(ring - 1, inner),
                    Index(ring, i + 1),
                    Index(ring - 1, inner + 1)
                );
        }
        return new()
        {
            Name = name,
            Vertices = [.. vertices],
            Normals = [.. vertices.Select(static _ => Vector3.UnitY)],
            Triangles = [.. triangles],
        };
    }

    private static int Index(int ring, int place) =>
        ring == 0 ? 0 : 1 + 3 * ring * (ring - 1) + place % (6 * ring);
}
