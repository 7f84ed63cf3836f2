using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>Something that the child gets to use at a certain level only.</summary>
public sealed class UnlockableComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<bool> IsUnlocked { get; } = new();
}
