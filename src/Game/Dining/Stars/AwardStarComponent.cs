using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;

namespace Saucepan.Game.Dining.Stars;

/// <summary>Something that shows the restaurant's stars: a display, or the mascot.</summary>
public sealed class AwardStarComponent : ComponentBehaviour
{
    /// <summary>The player's level.</summary>
    [Persistent]
    public readonly ReactiveValue<int> Amount = new();

    /// <summary>The step of the award at which a display shows the new star.</summary>
    [Persistent]
    public AwardProgress FXTrigger;

    /// <summary>A level whose award is still to come shows as the one below it.</summary>
    public int ShownLevel(GameDataSystem data) =>
        data.AwardsSeen.Contains(Amount.Value) ? Amount.Value : Amount.Value - 1;
}
