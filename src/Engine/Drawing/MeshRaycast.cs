using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>Rays against what is drawn, for when a collider is too rough. It tries every triangle of the coarse twin.</summary>
public static class MeshRaycast
{
    /// <summary>The nearest triangle that faces the ray. Distance and normal are those in the world.</summary>
    public static bool Hit(
        Renderer renderer,
        Ray ray,
        float maxDistance,
        out float distance,
        out Vector3 normal
    )
    {
        (distance, normal) = (maxDistance, default);
        return renderer.Shape is { } mesh
            && Hit(mesh, renderer.Transform, ray, maxDistance, out distance, out normal);
    }

    /// <inheritdoc cref="Hit(Renderer, Ray, float, out float, out Vector3)"/>
    public static bool Hit(
        Mesh mesh,
        Transform pose,
        Ray ray,
        float maxDistance,
        out float distance,
        out Vector3 normal
    )
    {
        (distance, normal) = (maxDistance, default);
        mesh = mesh.Coarse ?? mesh;
        var toLocal = pose.WorldToLocal;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        // Not normalized, so that distances along it stay those of the world.
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        var (vertices, corners) = (mesh.Vertices, mesh.Triangles);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var a = vertices[corners[i]];
            var (ab, ac) = (vertices[corners[i + 1]] - a, vertices[corners[i + 2]] - a);
            var p = Vector3.Cross(way, ac);
            var (area, u) = (Vector3.Dot(ab, p), Vector3.Dot(origin - a, p));
            if (u < 0 || u > area || area <= 0)
                continue;
            var q = Vector3.Cross(origin - a, ab);
            var (v, along) = (Vector3.Dot(way, q), Vector3.Dot(ac, q) / area);
            if (v < 0 || u + v > area || along < 0 || along >= distance)
                continue;
            distance = along;
            normal =
                (
                    mesh.Normals[corners[i]] * (area - u - v)
                    + mesh.Normals[corners[i + 1]] * u
                    + mesh.Normals[corners[i + 2]] * v
                ) / area;
        }
        if (normal == default)
            return false;
        normal = Vector3.Normalize(pose.TransformDirection(normal));
        return true;
    }
}
