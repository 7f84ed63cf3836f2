using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dish.Dishware;

public enum DishwareType
{
    None = 0,
    PizzaStone = 1,
    LargeDish = 2,
    MediumBowl = 3,
    SmallPlate = 4,
    Glass = 5,
}

/// <summary>The plate, bowl or glass that a dish is served on. Eating stains it.</summary>
public sealed class DishwareComponent : ComponentBehaviour
{
    [Persistent]
    public DishwareType DishwareType;

    /// <summary>Its mesh carries the stains as paint.</summary>
    [Persistent]
    public MeshRenderer? MeshRenderer;

    /// <summary>What takes its place on the table once the meal is over.</summary>
    [Persistent]
    public SceneObjectReactiveProperty SimpleDishwareTemplate { get; } = new();

    public List<SimpleDishwareComponent> SimpleDishwares { get; } = [];
}

/// <summary>A plain copy of a used dish, left at the customer's seat.</summary>
public sealed class SimpleDishwareComponent : ComponentBehaviour
{
    [Persistent]
    public MeshRenderer? MeshRenderer;
}
