/*
 * Measures for the mesh tests, worked out from the triangles' indices alone: the enclosed volume,
 * and the edges at which a surface isn't closed.
 */
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Tests.Models;

internal static class MeshMeasures
{
    /// <summary>
    /// Adds the signed tetrahedra between the origin and each triangle. What lies outside the body
    /// cancels out only if the mesh is closed, and a mesh turned inside out gives a negative
    /// volume.
    /// </summary>
    public static double Volume(this Mesh mesh)
    {
        var sum = 0.0;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            sum += Vector3.Dot(Corner(i), Vector3.Cross(Corner(i + 1), Corner(i + 2))) / 6;
        return sum;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Triangles[index]];
    }

    /// <summary>Edges that don't run as often one way as the other: where one could look inside.</summary>
    public static int OpenEdges(this Mesh mesh)
    {
        var balance = new Dictionary<(int, int), int>();
        for (var i = 0; i < mesh.Triangles.Length; i++)
        {
            // The third corner leads back to the first: index 5 pairs with 3. Edges are matched by
            // vertex index, so two vertices at the same place count as different.
            var (a, b) = (mesh.Triangles[i], mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            var edge = a < b ? (a, b) : (b, a);
            balance[edge] = balance.GetValueOrDefault(edge) + (a < b ? 1 : -1);
        }
        return balance.Values.Count(count => count != 0);
    }
}
