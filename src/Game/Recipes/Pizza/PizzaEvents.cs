namespace Saucepan.Game.Recipes.Pizza;

public sealed record FinishedKneadingDoughEvent;

public sealed record PizzaBakedEvent;

/// <summary>A topping got its stored state back, because a baked pizza is no longer done.</summary>
public sealed record UndoPizzaIngredient(IEntity Entity);
