using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Pouring;

/// <summary>A bottle that pours a stream one can see.</summary>
public sealed class PourableParticlesComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject? DripdownParticle;

    /// <summary>Where the stream leaves drops.</summary>
    [Persistent]
    public int LayerMask;

    /// <summary>Makes the stream when a recipe begins, so that the first pour is smooth.</summary>
    [Persistent]
    public bool WarmUp = true;

    [Persistent]
    public bool ForceCustomSimulationSpace = true;

    /// <summary>The point that the stream follows; none while it doesn't pour.</summary>
    public TransformReactiveProperty Target { get; } = new();

    public ReactiveValue<ParticleSystem?> Particle { get; } = new();

    public CompositeDisposable PourDisposer { get; } = [];
}
