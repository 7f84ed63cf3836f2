using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>
/// A station's work area. It hears every touch on food, drop points and physics areas, wherever they are; which object
/// was touched, it finds out itself.
/// </summary>
public sealed class TouchItemComponent : ComponentBehaviour
{
    /// <summary>Whether those who work with this area may act now.</summary>
    [Persistent]
    public ReactiveValue<bool> Interactable { get; } = new(true);

    public Signal<PointerEvent> OnPointerDown { get; } = new();
    public Signal<PointerEvent> OnBeginDrag { get; } = new();
    public Signal<PointerEvent> OnDrag { get; } = new();
    public Signal<PointerEvent> OnEndDrag { get; } = new();
    public Signal<PointerEvent> OnPointerUp { get; } = new();
}
