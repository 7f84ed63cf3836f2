using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>The kinds of food that a fridge offers.</summary>
public sealed class GlobalInventoryPreference
{
    public List<FoodType> FoodTypes { get; init; } = [];
}

/// <summary>For authors only: one thing that a fridge could offer.</summary>
public sealed class InventoryPreference
{
    public SceneObject? Template { get; init; }
}

public sealed class GlobalInventoryReactiveProperty(GlobalInventoryPreference? initial)
    : ReactiveValue<GlobalInventoryPreference?>(initial)
{
    public GlobalInventoryReactiveProperty()
        : this(null) { }
}

/// <summary>Which count of a grid is fixed; the other follows from the number of things in it.</summary>
public enum Constraint
{
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}

public sealed class ConstraintReactiveProperty(Constraint initial)
    : ReactiveValue<Constraint>(initial)
{
    public ConstraintReactiveProperty()
        : this(Constraint.Flexible) { }
}
