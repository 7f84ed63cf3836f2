using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// A painted piece of a model: triangles, and the field that darkens its neighbours. Parts never change; every method
/// gives a new one. <see cref="MeshBuilder"/> joins them into a mesh.
/// </summary>
public sealed partial class Part
{
    private readonly Vector3[] vertices;
    private readonly Vector3[] normals;
    private readonly Paint[] paints;
    private readonly int[] triangles;

    internal Part(
        Vector3[] vertices,
        Vector3[] normals,
        Paint[] paints,
        int[] triangles,
        Field field
    )
    {
        this.vertices = vertices;
        this.normals = normals;
        this.paints = paints;
        this.triangles = triangles;
        Field = field;
    }

    /// <summary>The same shape as a field.</summary>
    public Field Field { get; }

    public Bounds Bounds => Bounds.Around(vertices);

    public float Volume
    {
        get
        {
            var sum = 0f;
            for (var i = 0; i < triangles.Length; i += 3)
            {
                var (a, b, c) = (
                    vertices[triangles[i]],
                    vertices[triangles[i + 1]],
                    vertices[triangles[i + 2]]
                );
                sum += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
            }
            return sum;
        }
    }

    internal ReadOnlySpan<Vector3> Vertices => vertices;

    internal ReadOnlySpan<Vector3> Normals => normals;

    internal ReadOnlySpan<Paint> Paints => paints;

    internal ReadOnlySpan<int> Triangles => triangles;

    public Part Painted(Paint paint) => Painted(_ => paint);

    /// <summary>Paint by place, asked once at every vertex.</summary>
    public Part Painted(Func<Vector3, Paint> paint) =>
        new(vertices, normals, Array.ConvertAll(vertices, p => paint(p)), triangles, Field);

    /// <summary>Paint by place and by where the surface faces: the inside of a pot, the top of a cushion.</summary>
    public Part Painted(Func<Vector3, Vector3, Paint> paint)
    {
        var painted = new Paint[vertices.Length];
        for (var i = 0; i < painted.Length; i++)
            painted[i] = paint(vertices[i], normals[i]);
        return new(vertices, normals, painted, triangles, Field);
    }

    /// <summary>Leaves out the triangles with a corner that doesn't qualify; the shape as a field stays whole.</summary>
    public Part Only(Func<Vector3, Vector3, bool> qualifies) => Select(qualifies, true);

    /// <summary>The triangles that <see cref="Only"/> leaves out.</summary>
    public Part Without(Func<Vector3, Vector3, bool> qualifies) => Select(qualifies, false);

    private Part Select(Func<Vector3, Vector3, bool> qualifies, bool wanted)
    {
        var kept = new List<int>();
        for (var i = 0; i < triangles.Length; i += 3)
            if (wanted == (Fits(triangles[i]) && Fits(triangles[i + 1]) && Fits(triangles[i + 2])))
                kept.AddRange(triangles.AsSpan(i, 3));
        return new(vertices, normals, paints, [.. kept], Field);

        bool Fits(int corner) => qualifies(vertices[corner], normals[corner]);
    }

    public Part At(float x, float y, float z) => Placed(Matrix4x4.CreateTranslation(x, y, z));

    public Part TurnX(float degrees) =>
        Placed(Matrix4x4.CreateRotationX(float.DegreesToRadians(degrees)));

    public Part TurnY(float degrees) =>
        Placed(Matrix4x4.CreateRotationY(float.DegreesToRadians(degrees)));

    public Part TurnZ(float degrees) =>
        Placed(Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees)));

    private Part Placed(Matrix4x4 placing) =>
        new(
            Array.ConvertAll(vertices, p => Vector3.Transform(p, placing)),
            Array.ConvertAll(normals, n => Vector3.TransformNormal(n, placing)),
            paints,
            triangles,
            Field.Placed(placing)
        );

    /// <summary>Larger or smaller on all sides: fields are described in handy units and scaled to metres once.</summary>
    public Part Scaled(float factor) =>
        new(
            Array.ConvertAll(vertices, p => p * factor),
            normals,
            paints,
            triangles,
            Field.Scaled(factor)
        );

    /// <summary>Longer along one axis, flatter along another: leaves, petals, pebbles.</summary>
    public Part Stretched(float x, float y, float z)
    {
        var factors = new Vector3(x, y, z);
        return new(
            Array.ConvertAll(vertices, p => p * factors),
            Array.ConvertAll(normals, n => Vector3.Normalize(n / factors)),
            paints,
            triangles,
            Field.Stretched(x, y, z)
        );
    }

    /// <summary>Several parts as one, to be placed together.</summary>
    public static Part Join(params ReadOnlySpan<Part> parts)
    {
        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var paints = new List<Paint>();
        var triangles = new List<int>();
        var fields = new List<Field>();
        foreach (var part in parts)
        {
            foreach (var corner in part.triangles)
                triangles.Add(corner + vertices.Count);
            vertices.AddRange(part.vertices);
            normals.AddRange(part.normals);
            paints.AddRange(part.paints);
            fields.Add(part.Field);
        }
        return new(
            [.. vertices],
            [.. normals],
            [.. paints],
            [.. triangles],
            Field.Join(0, 0, [.. fields])
        );
    }

    /// <summary>The twin on the other side of x = 0, like the second handle of a pot.</summary>
    public Part Mirrored()
    {
        // Mirroring turns triangles inside out; swapping two corners turns them back.
        var turned = (int[])triangles.Clone();
        for (var i = 0; i < turned.Length; i += 3)
            (turned[i], turned[i + 1]) = (turned[i + 1], turned[i]);
        var across = new Vector3(-1, 1, 1);
        return new(
            Array.ConvertAll(vertices, p => p * across),
            Array.ConvertAll(normals, n => n * across),
            paints,
            turned,
            Field.Mirrored()
        );
    }
}
