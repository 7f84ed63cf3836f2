using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Particles;

/// <summary>Moves all particles once a tick, after the bodies that they may run into.</summary>
public sealed class ParticleWorld
{
    private readonly List<ParticleSystem> systems = [];
    private readonly ParticleCollider collider;

    internal ParticleWorld(PhysicsWorld physics) => collider = new(this, physics);

    /// <summary>One message for each system and object that met in this tick.</summary>
    public Signal<ParticleHits> Collided { get; } = new();

    internal void Add(ParticleSystem system) => systems.Add(system);

    internal void Remove(ParticleSystem system) => systems.Remove(system);

    internal void Run()
    {
        // A hit may switch systems off.
        for (var i = systems.Count - 1; i >= 0; i--)
        {
            if (i >= systems.Count)
                continue;
            try
            {
                systems[i].Step(collider);
            }
            catch (Exception fault)
            {
                Log.Fault(systems[i], fault);
            }
        }
    }
}
