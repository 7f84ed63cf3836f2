using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>Switches an object's touch areas on and off, and tells whether a finger holds it.</summary>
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

    /// <summary>Taps on its touch areas, while it is interactable.</summary>
    public Observable<PointerEvent> Clicks() =>
        TouchAreas
            .Where(static area => area.IsAlive())
            .Select(static Observable<PointerEvent> (area) => area!.SceneObject.Pointer().Click)
            .Merge()
            .Where(_ => IsInteractable.Value);
}
