using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dining.Coins;

/// <summary>On a coin its worth; on the player's record the total, which is saved whenever somebody changes it.</summary>
public sealed class CoinComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<int> Amount = new();
}

public sealed class CollectableItemComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<bool> IsCollected = new();
}
