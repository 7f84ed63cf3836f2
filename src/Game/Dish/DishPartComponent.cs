using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dish;

public enum FoodAffordance
{
    Eat = 0,
    Drink = 1,
}

/// <summary>One portion of a dish, which the child can hold out to a customer.</summary>
public sealed class DishPartComponent : ComponentBehaviour
{
    /// <summary>It holds its pieces and may be served.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsReady = new();

    /// <summary>Seconds that it lags behind the finger.</summary>
    [Persistent]
    public float SmoothTime = 1;

    [Persistent]
    public readonly ReactiveCollection<Transform> Pieces = [];

    [Persistent]
    public Color Color = new(0.5f, 0.5f, 0.5f);

    /// <summary>The layers it can't be dragged below.</summary>
    [Persistent]
    public int ConstraintMask;

    [Persistent]
    public FoodAffordance Affordance;

    /// <summary>What is not eaten yet.</summary>
    [Persistent]
    public readonly ReactiveValue<float> PercentageRemaining = new();

    [Persistent]
    public DishComponent? ParentDish;

    /// <summary>The centre in the part's own space, the size in the world's.</summary>
    [Persistent]
    public Bounds VisibleBounds;

    [Persistent]
    public Bounds ConsumableBounds;

    public bool IsUsedUp => PercentageRemaining.Value <= 0;
}

public sealed class DishPartReactiveProperty(DishPartComponent? initial)
    : ReactiveValue<DishPartComponent?>(initial)
{
    public DishPartReactiveProperty()
        : this(null) { }
}

/// <summary>Marks a garnish that appears once more when the dish is served.</summary>
public sealed class AnimatableGarnish : ComponentBehaviour;

public sealed record DishPartSelectedEvent;
