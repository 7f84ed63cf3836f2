using Saucepan.Game.Dish;

namespace Saucepan.Game.Dining.Eating;

/// <summary>All parts of the dish are used up.</summary>
public sealed record FinishedEatingDishEvent(DishComponent? Dish);
