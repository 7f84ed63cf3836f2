using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>Something the child can touch directly: a tool, a lid, a door, a station.</summary>
[NonSerializableData]
public sealed class InteractableComponent : ComponentBehaviour
{
    /// <summary>The objects whose colliders and pictures can be touched. Gaps are allowed.</summary>
    [Persistent]
    public Transform?[] TouchAreas { get; set; } = [];

    /// <summary>A finger holds it. No gate: touches arrive all the same.</summary>
    [Persistent]
    public ReactiveValue<bool> IsSelected { get; } = new();

    /// <summary>Whether its touch areas can be touched at all.</summary>
    [Persistent]
    public ReactiveValue<bool> IsInteractable { get; } = new(true);
}
