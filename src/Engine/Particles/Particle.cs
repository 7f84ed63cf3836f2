using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Particles;

/// <summary>One drop, crumb or puff. Place and velocity are in its system's simulation space.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Seconds left. At 0 or below it is gone with the next tick.</summary>
    public float RemainingLifetime;

    public float StartLifetime;
    public float StartSize;
    public Color StartColor;

    /// <summary>Degrees.</summary>
    public float Rotation;

    public float Spin;

    internal Vector3 Before;
    internal float Chance;

    /// <summary>Since its birth. Unlike its lifetime, nothing rewrites it.</summary>
    internal float Seconds;

    /// <summary>From 0 at birth to 1 at the end.</summary>
    public readonly float Age => StartLifetime <= 0 ? 1 : 1 - RemainingLifetime / StartLifetime;
}

/// <summary>What a particle emitted by hand gets; the system's own settings fill the rest.</summary>
public record struct EmitParams
{
    /// <summary>In simulation space.</summary>
    public Vector3? Position { get; set; }

    public Vector3? Velocity { get; set; }

    public float? StartLifetime { get; set; }

    public float? StartSize { get; set; }

    public Color? StartColor { get; set; }
}

/// <summary>So many particles at once, that many seconds into the emitter's run.</summary>
public readonly record struct Burst(float Seconds, Spread Count);
