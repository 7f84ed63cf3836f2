using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Pizza;

public sealed record FinishedKneadingDoughEvent;

/// <summary>The finger has let go of the raw dough, which springs back.</summary>
public sealed record RollPizzaDoughStartedEvent;

/// <summary>The dough was pulled a step further.</summary>
public sealed record RollPizzaDoughInProgressEvent;

public sealed record PizzaBakedEvent;

/// <summary>A topping got its stored state back, because a baked pizza is no longer done.</summary>
public sealed record UndoPizzaIngredient(IEntity Entity);

/// <summary>Sent as the bake begins, with all toppings on the dough.</summary>
public sealed record PizzaInTheOven(Transform[] Ingredients);

/// <summary>The dough springs back, or lies flat.</summary>
public sealed record RollPizzaDoughEndedEvent;

/// <summary>Dough, sauce and toppings have become one thing.</summary>
public sealed record PizzaDoneEvent(PizzaState State);

/// <summary>The baked pizza is back on the island.</summary>
public sealed record PizzaReadyAddCondimentsEvent;
