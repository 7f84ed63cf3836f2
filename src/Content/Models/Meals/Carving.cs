using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;

namespace Saucepan.Content.Models.Meals;

/// <summary>Cuts foods for dishes that come ready-made.</summary>
internal static class Carving
{
    /// <summary>
    /// What lies between two shares of a food's length along an axis, from 0 to 1, laid flat round the origin with the
    /// later cut on top.
    /// </summary>
    public static Mesh Slice(string food, Vector3 axis, float from, float to)
    {
        var mesh = FoodCatalog.Get(food).Mesh;
        var (low, high) = (Vector3.Dot(mesh.Bounds.Min, axis), Vector3.Dot(mesh.Bounds.Max, axis));
        if (to < 1)
            mesh = Behind(mesh, new(axis, -float.Lerp(low, high, to)));
        if (from > 0)
            mesh = Behind(mesh, new(-axis, float.Lerp(low, high, from)));

        // Round the direction between the axis and straight up, by half a turn.
        var turn = Quaternion.CreateFromAxisAngle(
            Vector3.Normalize(axis + Vector3.UnitY),
            MathF.PI
        );
        var laid = Laid(mesh, mesh.Bounds.Center, turn);
        laid.Coarse = mesh.Coarse == null ? null : Laid(mesh.Coarse, mesh.Bounds.Center, turn);
        return laid;
    }

    private static Mesh Laid(Mesh mesh, Vector3 middle, Quaternion turn) =>
        new()
        {
            Name = mesh.Name,
            Vertices = Array.ConvertAll(mesh.Vertices, p => Vector3.Transform(p - middle, turn)),
            Normals = Array.ConvertAll(mesh.Normals, n => Vector3.Transform(n, turn)),
            Colors = mesh.Colors,
            Gloss = mesh.Gloss,
            Triangles = mesh.Triangles,
        };

    private static Mesh Behind(Mesh mesh, Plane plane) =>
        MeshCutter
            .Cut(mesh, plane)
            .Where(piece => Plane.DotCoordinate(plane, piece.Bounds.Center) < 0)
            .MaxBy(piece => piece.Bounds.Size.LengthSquared())
        ?? mesh;
}
