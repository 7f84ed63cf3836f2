using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Game.Fluids.Dots;

/// <summary>A bottle whose drops leave dots where they land.</summary>
public sealed class SauceParticleComponent : ComponentBehaviour
{
    /// <summary>The share of the stream's particles that makes no dots when very many land at once. 0: each makes one.</summary>
    [Persistent]
    public float Culling = .5f;

    /// <summary>A dot: an object with a particle system.</summary>
    [Persistent]
    public SceneObject? Template;

    /// <summary>All the dots that a recipe has of this template; weaker devices get fewer.</summary>
    [Persistent]
    public int WarmUpCount = 30;

    /// <summary>They put a dot in its place and emit its particle.</summary>
    [Persistent]
    public List<ParticleDelegate> ParticleDelegates = [];

    public ReactiveCollection<SauceParticle> Particles { get; } = [];
}

/// <summary>What the drops of one stream hit on one object in one tick.</summary>
/// <param name="Collisions">Valid only while the report is being added.</param>
public sealed record SauceParticle(
    ParticleSystem Origin,
    SceneObject HitObject,
    IReadOnlyList<ParticleCollision> Collisions
)
{
    public int CollisionCount { get; set; }
}

/// <summary>This dot now lies on something.</summary>
public sealed record SauceAdded(SceneObject Target);
