using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dining.Entrance;

/// <summary>Guests wait outside while it is closed.</summary>
public sealed class DoorComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsOpen = new();
}

public sealed record DoorOpenedEvent;
