using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Particles;

/// <summary>Draws particles in their <see cref="ParticleSystem.Layers"/>: marks that lie flat, and unbroken streams.</summary>
public static class LayeredParticles
{
    /// <summary>Metres. A flat mark would cut into a curved surface, so it is drawn this much nearer to the viewer.</summary>
    private const float DepthBias = .005f;

    /// <summary>One layer of a system whose particles lie along its object's axes.</summary>
    /// <param name="pose">Where its object is drawn.</param>
    public static void AddFlat(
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
            var tail = Vector3.TransformNormal(particle.Tail, pose);
            var up = Vector3.TransformNormal(new(cos, sin, 0), pose) / scale;
            var color = layer.Tint(system.CurrentColor(particle), light);
            AddStroke(center, tail, normal, up, layer.Size * size / 2, color, quads);
        }
    }

    /// <summary>Joins each particle to the one born after it, and the youngest to the emitter.</summary>
    internal static void AddStream(
        ParticleSystem system,
        in Matrix4x4 space,
        in Sight sight,
        FaceQuads quads
    )
    {
        foreach (var layer in system.Layers)
        foreach (ref var particle in system.Particles)
        {
            var size = system.CurrentSize(particle);
            var from = PlaceOf(particle, space, sight);
            var to =
                BornAfter(system, particle) is { } next ? PlaceOf(next, space, sight)
                : system.IsEmitting && particle.Seconds < 1.5f * Clock.Delta
                    ? system.Transform.Position
                : from;
            // The light comes from the right.
            var center = from + sight.Right * (layer.Lift * size / 2);
            var toEye = Vector3.Normalize(sight.Eye - from);
            var color = layer.Tint(system.CurrentColor(particle));
            AddStroke(center, to - from, toEye, sight.Up, layer.Size * size / 2, color, quads);
        }
    }

    private static Vector3 PlaceOf(in Particle particle, in Matrix4x4 space, in Sight sight) =>
        Vector3.Transform(Vector3.Lerp(particle.Before, particle.Position, sight.Blend), space);

    private static Particle? BornAfter(ParticleSystem system, in Particle particle)
    {
        foreach (ref var other in system.Particles)
            if (MathF.Abs(particle.Seconds - other.Seconds - Clock.Delta) < Clock.Delta / 2)
                return other;
        return null;
    }

    /// <summary>The picture, with its middle row drawn out along the tail. Without a tail it stands along <paramref name="up"/>.</summary>
    private static void AddStroke(
        Vector3 start,
        Vector3 tail,
        Vector3 normal,
        Vector3 up,
        float radius,
        Color color,
        FaceQuads quads
    )
    {
        var across = Vector3.Cross(tail, normal);
        var hasTail = across.LengthSquared() > 1e-8f;
        var side = (hasTail ? Vector3.Normalize(across) : Vector3.Cross(up, normal)) * radius;
        var cap = Vector3.Cross(normal, side);
        if (!hasTail)
        {
            Add(start - cap, start + cap, Area.Unit);
            return;
        }
        Add(start - cap, start, new(0, 0, 1, .5f));
        Add(start, start + tail, new(0, .5f, 1, 0));
        Add(start + tail, start + tail + cap, new(0, .5f, 1, .5f));

        void Add(Vector3 low, Vector3 high, Area uv) =>
            quads.Add(low - side, low + side, high + side, high - side, uv, color);
    }
}
