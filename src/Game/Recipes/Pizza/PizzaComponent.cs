using Saucepan.Engine.Values;

namespace Saucepan.Game.Recipes.Pizza;

public enum PizzaState
{
    /// <summary>The dough is a ball.</summary>
    Raw = 0,

    /// <summary>The dough is flat, and takes sauce.</summary>
    KneadDough = 1,
    AddedSauce = 2,
    AddedCheese = 3,
    GoIntoOven = 4,
    Baked = 5,

    /// <summary>One object, ready to be cut and served.</summary>
    Done = 6,
}

public sealed class PizzaStateReactiveProperty(PizzaState initial)
    : ReactiveValue<PizzaState>(initial)
{
    public PizzaStateReactiveProperty()
        : this(PizzaState.Raw) { }
}

/// <summary>The pizza's systems meet only through its state.</summary>
public sealed class PizzaComponent : ComponentBehaviour
{
    public PizzaStateReactiveProperty State { get; } = new();

    /// <summary>Gone once it is cut: the slices are copies.</summary>
    public DoughComponent? PizzaDough { get; set; }

    public PizzaSauceComponent? PizzaSauce { get; set; }

    public PizzaRollerComponent? PizzaRoller { get; set; }
}
