/*
 * Grows a mesh in lists and hands it out as arrays. Triangles come in singly, from a mesh or from
 * another builder, and their corners pass through AddCorner, which returns the index of an equal
 * corner or appends a new one. Vertices, Normals and UVs must keep the same length, since one
 * index reads all three.
 */
using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Cutting.Shapes;

/// <summary>Collects triangles, which share the corners that are alike in place, normal and texture point.</summary>
public sealed class TriangleMeshBuilder
{
    public List<int> Triangles { get; set; } = [];

    public List<Vector3> Vertices { get; set; } = [];

    public List<Vector3> Normals { get; set; } = [];

    public List<Vector2> UVs { get; set; } = [];

    public static int[] IndexOfAllOccurences(List<Vector3> vertices, Vector3 vertex) =>
        [
            .. Enumerable
                .Range(0, vertices.Count)
                .Where(i => SimpleConvex.AreEqual(vertices[i], vertex)),
        ];

    public void AddTriangleToMesh(Vector3[] triangleVertices, Vector3[] normals, Vector2[] uvs)
    {
        for (var corner = 0; corner < 3; corner++)
            Triangles.Add(AddCorner(triangleVertices[corner], normals[corner], uvs[corner]));
    }

    public void AddTriangleOf(Mesh mesh, int triangle)
    {
        var corners = mesh.Triangles[(triangle * 3)..(triangle * 3 + 3)];
        AddTriangleToMesh(Pick(mesh.Vertices), Pick(mesh.Normals), Pick(mesh.Uv));

        // A mesh with too few normals or texture points gives zeros here instead of an exception.
        T[] Pick<T>(T[] values)
            where T : struct => Array.ConvertAll(corners, values.ElementAtOrDefault);
    }

    public void Combine(TriangleMeshBuilder otherBuilder)
    {
        // Reads from a copy, so a builder can even be combined with itself.
        var other = otherBuilder.Build();
        for (var triangle = 0; triangle < other.Triangles.Length / 3; triangle++)
            AddTriangleOf(other, triangle);
    }

    /// <summary>Drops the triangles that have two corners in one place; the corners stay.</summary>
    public void RemoveCollapsedTriangles() =>
        Triangles = [
            .. Triangles
                .Chunk(3)
                .Where(t => !Meet(t[0], t[1]) && !Meet(t[1], t[2]) && !Meet(t[2], t[0]))
                .SelectMany(static t => t),
        ];

    /// <summary>
    /// Copies the lists, so triangles added later don't reach a mesh already built.
    /// </summary>
    public Mesh Build() =>
        new()
        {
            Vertices = [.. Vertices],
            Triangles = [.. Triangles],
            Normals = [.. Normals],
            Uv = [.. UVs],
        };

    /// <summary>
    /// Compares places, not indices: corners that differ only in normal or texture point meet too.
    /// </summary>
    private bool Meet(int a, int b) => SimpleConvex.AreEqual(Vertices[a], Vertices[b]);

    private int AddCorner(Vector3 vertex, Vector3 normal, Vector2 uv)
    {
        // The exact lookup spares new places the slower search with tolerance. A place that is
        // merely close to others therefore gets its own vertex.
        foreach (var i in Vertices.Contains(vertex) ? IndexOfAllOccurences(Vertices, vertex) : [])
            if (
                SimpleConvex.AreEqual(Normals[i], normal)
                && SimpleConvex.AreEqual(new(UVs[i], 0), new(uv, 0))
            )
                return i;
        Vertices.Add(vertex);
        Normals.Add(normal);
        UVs.Add(uv);
        return Vertices.Count - 1;
    }
}
