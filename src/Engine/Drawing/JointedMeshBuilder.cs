namespace Saucepan.Engine.Drawing;

/// <summary>
/// Makes the mesh of a <see cref="JointedRenderer"/>. Uv.Y says what a vertex follows: a joint from 0 upwards, a limb
/// from −1 downwards. A limb's vertex has its share of the curve in Y and its distance from the curve, in radii, in X
/// and Z; Uv.X is how far a cap reaches beyond the tube's end.
/// </summary>
public sealed class JointedMeshBuilder(string name)
{
    private const float Cloth = .12f;

    private readonly List<Vector3> vertices = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Color> colors = [];
    private readonly List<float> gloss = [];
    private readonly List<Vector2> uv = [];
    private readonly List<int> triangles = [];
    private readonly List<Bounds> joints = [];

    /// <summary>The piece of the next joint, in that joint's space.</summary>
    public void AddPiece(Mesh piece)
    {
        foreach (var corner in piece.Triangles)
            triangles.Add(corner + vertices.Count);
        vertices.AddRange(piece.Vertices);
        normals.AddRange(piece.Normals);
        colors.AddRange(piece.Colors);
        gloss.AddRange(piece.Gloss);
        uv.AddRange(Enumerable.Repeat(new Vector2(0, joints.Count), piece.Vertices.Length));
        joints.Add(piece.Bounds);
    }

    /// <summary>A tube with round ends over a stretch of a limb, from 0 (its root) to 1 (its tip).</summary>
    /// <param name="thickness">In radii of the limb.</param>
    public void AddTube(int limb, float from, float to, float thickness, Color color, int sides)
    {
        var capRings = sides / 4;
        var rings = Math.Max(2, (int)MathF.Ceiling((to - from) * sides * .7f));
        var first = vertices.Count;
        for (var step = capRings; step > 0; step--)
            AddRing(from, -step);
        for (var ring = 0; ring <= rings; ring++)
            AddRing(float.Lerp(from, to, (float)ring / rings), 0);
        for (var step = 1; step <= capRings; step++)
            AddRing(to, step);

        for (var ring = first; ring < vertices.Count - sides; ring += sides)
        for (var side = 0; side < sides; side++)
        {
            var (a, b) = (ring + side, ring + (side + 1) % sides);
            triangles.AddRange([a, b + sides, b, a, a + sides, b + sides]);
        }

        void AddRing(float along, int capStep)
        {
            var (lean, radius) = MathF.SinCos(capStep * MathF.PI / (2 * capRings));
            for (var side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                vertices.Add(new(cos * radius * thickness, along, sin * radius * thickness));
                normals.Add(new(cos * radius, lean, sin * radius));
                colors.Add(color);
                gloss.Add(Cloth);
                uv.Add(new(lean * thickness, -1 - limb));
            }
        }
    }

    public Mesh Build() =>
        new()
        {
            Name = name,
            Vertices = [.. vertices],
            Normals = [.. normals],
            Colors = [.. colors],
            Gloss = [.. gloss],
            Uv = [.. uv],
            Triangles = [.. triangles],
            JointBounds = [.. joints],
        };
}
