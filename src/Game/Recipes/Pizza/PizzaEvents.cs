using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Pizza;

public sealed record FinishedKneadingDoughEvent;

public sealed record PizzaBakedEvent;

/// <summary>A topping got its stored state back, because a baked pizza is no longer done.</summary>
public sealed record UndoPizzaIngredient(IEntity Entity);

/// <summary>The pizza goes into the oven with these toppings.</summary>
public sealed record PizzaInTheOven(Transform[] Ingredients);
