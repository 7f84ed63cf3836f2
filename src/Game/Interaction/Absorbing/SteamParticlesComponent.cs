using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Absorbing;

/// <summary>When a vessel's food begins to steam.</summary>
public enum SteamContainerType
{
    /// <summary>When it is heated.</summary>
    WithHeater = 0,

    /// <summary>When it comes in cooked.</summary>
    WithoutHeater = 1,
}

/// <summary>The steam over a vessel.</summary>
public sealed class SteamParticlesComponent : ComponentBehaviour
{
    [Persistent]
    public SteamContainerType Type;

    /// <summary>Puffs a second.</summary>
    [Persistent]
    public ReactiveValue<float> CurrentQuantity { get; } = new();

    [Persistent]
    public float StartingQuantity = 20;

    /// <summary>The share that is lost every half second.</summary>
    [Persistent]
    public float FadeOutSpeed = 0.05f;

    /// <summary>Takes over when there is too much food for a puff on each piece.</summary>
    [Persistent]
    public ParticleSystem? OverallParticle;

    public int CurrentIndividualCount;
}
