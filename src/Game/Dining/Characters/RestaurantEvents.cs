namespace Saucepan.Game.Dining.Characters;

/// <summary>Somebody is about to be let in.</summary>
public sealed record CharacterPreEnteredRestaurantEvent(IEntity Character);

public sealed record CharacterEnteredRestaurantEvent(IEntity Character);

public sealed record CharacterExitedRestaurantEvent(IEntity Character);
