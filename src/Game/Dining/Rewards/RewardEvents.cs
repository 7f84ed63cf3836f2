namespace Saucepan.Game.Dining.Rewards;

/// <summary>The steps of a star award. As a star display's trigger, None means no trigger.</summary>
public enum AwardProgress
{
    None = 0,
    WaitingForTable = 1,
    UIExplosion = 2,
    UpgradingMoku = 3,
    StarHit = 4,
    BackToTable = 5,
}

public sealed record StarAwardEvent(AwardProgress Progress);

/// <summary>Coins begin to fly to the purse, one after the other.</summary>
public sealed record CoinsCollectedEvent(int Amount, float TweenDuration, float TweenInterval);

/// <summary>The player's total has grown by so much.</summary>
public sealed record CoinsAddedEvent(int Amount);

/// <summary>The player's total has shrunk by so much.</summary>
public sealed record CoinsRemovedEvent(int Amount);
