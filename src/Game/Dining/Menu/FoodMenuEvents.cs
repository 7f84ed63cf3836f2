namespace Saucepan.Game.Dining.Menu;

/// <summary>Everybody at the table sits and waits for the menu.</summary>
public sealed record ReadyToOrderEvent;

public sealed record FoodMenuPageTurnedEvent;
