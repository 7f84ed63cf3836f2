using Saucepan.Engine.Drawing;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dish.Dishware;

/// <summary>Stains are a mesh's paint: opaque grey is clean, and a stained vertex has the food's colour and no opacity.</summary>
/// <remarks>
/// Vertices are too far apart to show a round edge by themselves. So the first texture coordinate falls from 1 in the
/// middle of a stain to 0 where it ends.
/// </remarks>
public static class Stains
{
    public static readonly Color Clean = new(0.5f, 0.5f, 0.5f);

    public static void Wash(Mesh mesh)
    {
        if (mesh.Paint.Length != mesh.Vertices.Length)
            mesh.Paint = new Color[mesh.Vertices.Length];
        if (mesh.Uv.Length != mesh.Vertices.Length)
            mesh.Uv = new Vector2[mesh.Vertices.Length];
        Array.Fill(mesh.Paint, Clean);
        Array.Clear(mesh.Uv);
        mesh.PaintAndUvChanged();
    }

    /// <param name="point">In the mesh's own space.</param>
    public static void Dab(Mesh mesh, Vector3 point, float radius, Color color)
    {
        if (mesh.Paint.Length != mesh.Vertices.Length)
            Wash(mesh);
        var (vertices, paint) = (mesh.Vertices, mesh.Paint);
        for (var i = 0; i < paint.Length; i++)
        {
            var distance = Vector3.Distance(vertices[i], point);
            if (distance >= radius)
                continue;
            paint[i] = (paint[i] == Clean ? color : paint[i].Blend(color)).WithAlpha(0);
            mesh.Uv[i].X = MathF.Max(mesh.Uv[i].X, 1 - distance / radius);
        }
        mesh.PaintAndUvChanged();
    }
}
