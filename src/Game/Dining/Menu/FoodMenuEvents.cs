namespace Saucepan.Game.Dining.Menu;

/// <summary>Everybody at the table sits and waits for the menu.</summary>
public sealed record ReadyToOrderEvent;

public sealed record FoodMenuPageTurnedEvent;

/// <summary>One guest's dish is eaten up, and the turn passes on.</summary>
public sealed record FinishedFeedingCycleEvent(bool CustomersRemaining);
