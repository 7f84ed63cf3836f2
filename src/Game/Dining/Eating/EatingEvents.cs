using Saucepan.Engine.Values;
using Saucepan.Game.Dish;

namespace Saucepan.Game.Dining.Eating;

/// <summary>A customer has taken a bite or a sip.</summary>
public sealed record FoodEatenEvent(IEntity Character, DishPartComponent Food);

/// <summary>All parts of the dish are used up.</summary>
public sealed record FinishedEatingDishEvent(DishComponent? Dish);

/// <summary>The whole group has eaten. It leaves as soon as nobody holds it up any more.</summary>
public sealed class FinishedEatingMealEvent
{
    /// <summary>Somebody has to finish something first.</summary>
    public ReactiveValue<bool> IsBlocked { get; } = new();
}

/// <summary>A customer snaps at what is held out.</summary>
public sealed record TryCatchFoodEvent(IEntity Entity);
