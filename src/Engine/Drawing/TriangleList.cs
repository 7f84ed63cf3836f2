namespace Saucepan.Engine.Drawing;

/// <summary>Triangles as a mesh has them: three corners each, one after another.</summary>
public static class TriangleList
{
    /// <summary>AddRange would make an array for each triangle, which takes a good part of a cut.</summary>
    public static void AddTriangle(this List<int> triangles, int a, int b, int c)
    {
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }
}
