using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Particles;

/// <summary>Draws particles that lie flat, like herbs on food, in their <see cref="ParticleSystem.Layers"/>.</summary>
public static class LayeredParticles
{
    /// <summary>Metres. A flat mark would cut into a curved surface, so it is drawn this much nearer to the viewer.</summary>
    private const float DepthBias = .005f;

    /// <summary>One layer of a system whose particles lie along its object's axes.</summary>
    /// <param name="pose">Where its object is drawn.</param>
    public static void Add(
        ParticleSystem system,
        int layerIndex,
        in Matrix4x4 pose,
        in Sight sight,
        FaceQuads quads
    )
    {
        var layer = system.Layers[layerIndex];
        var outwards = Vector3.TransformNormal(Vector3.UnitZ, pose);
        var scale = outwards.Length();
        if (scale < 1e-4f)
            return;
        var normal = outwards / scale;
        var toEye = Vector3.Normalize(sight.Eye - pose.Translation);
        // The bias would show it through a thin slice.
        if (Vector3.Dot(normal, toEye) < -.3f)
            return;
        var light = .88f + .12f * normal.Y;
        foreach (ref var particle in system.Particles)
        {
            var size = system.CurrentSize(particle) * scale;
            var center =
                Vector3.Transform(particle.Position, pose)
                + normal * (layer.Lift * size)
                + toEye * DepthBias;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Rotation));
            var up =
                Vector3.TransformNormal(new(cos, sin, 0), pose) / scale * (layer.Size * size / 2);
            var side = Vector3.Cross(up, normal);
            quads.Add(
                center - up - side,
                center - up + side,
                center + up + side,
                center + up - side,
                Area.Unit,
                layer.Tint(system.CurrentColor(particle), light)
            );
        }
    }
}
