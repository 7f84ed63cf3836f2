using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Engine.Particles;

/// <summary>One particle met something solid. It lies exactly at the point until the next tick, unless it runs down.</summary>
public readonly record struct ParticleCollision(
    int Particle,
    Vector3 Point,
    Vector3 Normal,
    Vector3 Velocity,
    Collider Collider
);

/// <summary>What particles of one system met on one object in this tick. The list is reused: copy what you keep.</summary>
public readonly record struct ParticleHits(
    ParticleSystem System,
    SceneObject Object,
    IReadOnlyList<ParticleCollision> Collisions
);

/// <summary>How a system's particles take the solid world.</summary>
[Persistent]
public sealed class ParticleCollisionSettings
{
    [Persistent]
    public bool Enabled { get; set; }

    [Persistent]
    public int LayerMask { get; set; } = -1;

    /// <summary>Share of its speed that a particle keeps along the surface's normal.</summary>
    [Persistent]
    public float Bounce { get; set; }

    /// <summary>Share of its whole lifetime that a hit costs: 1 ends it.</summary>
    [Persistent]
    public float LifetimeLoss { get; set; }

    /// <summary>Particles run down slopes, and only hits on level ground cost lifetime.</summary>
    [Persistent]
    public bool RunsDown { get; set; }

    /// <summary>Tells the rules about hits.</summary>
    [Persistent]
    public bool SendsMessages { get; set; } = true;

    /// <summary>Particles stay on the side that its up points to, and slide along it. Needs no <see cref="Enabled"/>.</summary>
    [Persistent]
    public Transform? Plane { get; set; }
}
