using System.Runtime.InteropServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>
/// A mesh as it was at one moment. Only the paint is copied: code that reshapes a piece assigns new arrays to its mesh,
/// and never writes into the old ones.
/// </summary>
public sealed class SimpleMesh
{
    private readonly string name = "";
    private readonly Color[] skin = [];
    private readonly float[] gloss = [];
    private readonly ISolid? solid;
    private readonly Mesh? coarse;
    private readonly float coarseBelow = Mesh.UsuallyCoarseBelow;

    public SimpleMesh(Mesh? mesh)
    {
        if (mesh == null)
            return;
        subMeshCount = 1;
        (triangles, uvs, vertices, normals) = (
            mesh.Triangles,
            mesh.Uv,
            mesh.Vertices,
            mesh.Normals
        );
        (name, skin, gloss) = (mesh.Name, mesh.Colors, mesh.Gloss);
        (solid, coarse, coarseBelow) = (mesh.Solid, mesh.Coarse, mesh.CoarseBelow);
        var isPainted = MemoryMarshal.AsBytes(mesh.Paint.AsSpan()).ContainsAnyExcept((byte)0);
        colors = isPainted ? [.. mesh.Paint] : [];
    }

    /// <summary>An authored mesh, painted evenly.</summary>
    public SimpleMesh(Mesh mesh, Color paint)
        : this(mesh)
    {
        colors = paint == default ? [] : [.. Enumerable.Repeat(paint, mesh.Vertices.Length)];
    }

    /// <summary>Shares the other one's arrays.</summary>
    public SimpleMesh(SimpleMesh? other)
    {
        if (other == null)
            return;
        subMeshCount = other.subMeshCount;
        (triangles, uvs, vertices) = (other.triangles, other.uvs, other.vertices);
        (normals, colors) = (other.normals, other.colors);
        (name, skin, gloss) = (other.name, other.skin, other.gloss);
        (solid, coarse, coarseBelow) = (other.solid, other.coarse, other.coarseBelow);
    }

    public int subMeshCount { get; }

    public int[]? triangles { get; }

    public Vector2[]? uvs { get; }

    public Vector3[]? vertices { get; private set; }

    public Vector3[]? normals { get; private init; }

    /// <summary>The mesh's <see cref="Mesh.Paint"/>; empty if nothing was painted.</summary>
    public Color[]? colors { get; set; }

    /// <summary>With vertices, normals and paint of its own, for a mesh that is rewritten in place.</summary>
    public static SimpleMesh CopyOf(Mesh mesh) =>
        new(mesh)
        {
            vertices = [.. mesh.Vertices],
            normals = [.. mesh.Normals],
            colors = [.. mesh.Paint],
        };

    /// <summary>Takes over the other one's vertices and paint. Only for a mesh made by <see cref="CopyOf"/>.</summary>
    public void CopyFrom(SimpleMesh other)
    {
        (vertices, colors) = (Into(vertices!, other.vertices!), Into(colors!, other.colors!));

        static T[] Into<T>(T[] own, T[] values)
        {
            Array.Resize(ref own, values.Length);
            values.CopyTo(own, 0);
            return own;
        }
    }

    /// <summary>A mesh with paint of its own that shares everything else; null if there is no shape.</summary>
    public Mesh? ToMesh()
    {
        if (vertices is not { Length: > 0 })
            return null;
        var isPainted = colors!.Length > 0;
        var mesh = new Mesh
        {
            Name = name,
            Vertices = vertices,
            Normals = normals!,
            Triangles = triangles!,
            Uv = uvs!,
            Colors = skin,
            Gloss = gloss,
            Paint = isPainted ? [.. colors] : new Color[vertices.Length],
            Solid = solid,
            Coarse = coarse,
            CoarseBelow = coarseBelow,
        };
        if (isPainted)
            mesh.PaintChanged();
        return mesh;
    }
}

/// <summary>The shape that a piece gets back when it is restored.</summary>
public sealed class ShapeComponent : ComponentBehaviour
{
    [Persistent]
    public SimpleMesh? ShapeMesh;
}
