using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>How far a recipe has come; it follows the player's level.</summary>
public sealed class LevelUpComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<int> Level { get; } = new();
}

/// <summary>From which level on an item can be used; 0: always.</summary>
public sealed class LevelRequirementComponent : ComponentBehaviour
{
    [Persistent]
    public int RequiredLevel { get; set; }
}
