using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>A mesh as it was at one moment.</summary>
public sealed class SimpleMesh
{
    public SimpleMesh(Mesh? mesh)
    {
        if (mesh == null)
            return;
        subMeshCount = 1;
        triangles = [.. mesh.Triangles];
        uvs = [.. mesh.Uv];
        vertices = [.. mesh.Vertices];
        normals = [.. mesh.Normals];
        colors = [.. mesh.Colors];
    }

    /// <summary>Shares the other one's arrays.</summary>
    public SimpleMesh(SimpleMesh? other)
    {
        if (other == null)
            return;
        subMeshCount = other.subMeshCount;
        triangles = other.triangles;
        uvs = other.uvs;
        vertices = other.vertices;
        normals = other.normals;
        colors = other.colors;
    }

    public int subMeshCount { get; }

    public int[]? triangles { get; }

    public Vector2[]? uvs { get; }

    public Vector3[]? vertices { get; }

    public Vector3[]? normals { get; }

    public Color[]? colors { get; }
}

/// <summary>The shape that a piece gets back when it is restored.</summary>
public sealed class ShapeComponent : ComponentBehaviour
{
    [Persistent]
    public SimpleMesh? ShapeMesh;
}
