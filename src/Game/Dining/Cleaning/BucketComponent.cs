using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Stands beside the table while it is cleaned; takes the plates and lends the sponge.</summary>
public sealed class BucketComponent : ComponentBehaviour
{
    [Persistent]
    public SpongeComponent? Sponge;

    /// <summary>Where it stands otherwise.</summary>
    [Persistent]
    public MovableTargetComponent? OriginAnchor;

    [Persistent]
    public MovableTargetComponent? ActiveAnchor;

    /// <summary>Where a plate flies that is dropped on it.</summary>
    [Persistent]
    public Transform? InputAnchor;

    /// <summary>Where plates settle.</summary>
    [Persistent]
    public Transform[] PlateContainers = [];

    [Persistent]
    public readonly ReactiveCollection<Transform> Dishware = [];

    /// <summary>It takes part in the cleaning now.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsActive = new();

    /// <summary>From where the sponge jumped onto the cloth.</summary>
    public Vector3 OriginalSpongePosition { get; set; }
}

public sealed class SpongeComponent : ComponentBehaviour
{
    [Persistent]
    public ParticleSystem[] SpongeParticles = [];

    /// <summary>It may be dragged.</summary>
    [Persistent]
    public bool IsActive;
}
