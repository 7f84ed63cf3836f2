using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>On this work area, a tap turns food over.</summary>
public sealed class FlipItemComponent : ComponentBehaviour
{
    /// <summary>How high food hops at least.</summary>
    [Persistent]
    public float Power { get; set; } = 0.15f;

    /// <summary>Seconds that the hop takes.</summary>
    [Persistent]
    public float Duration { get; set; } = 0.3f;

    /// <summary>Food stays below it.</summary>
    [Persistent]
    public Collider? Ceiling { get; set; }

    /// <summary>What hops now, by the finger that tapped it.</summary>
    public Dictionary<int, Transform> FlipItemTable { get; } = [];
}
