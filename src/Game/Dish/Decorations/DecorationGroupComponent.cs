using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Decorations;

public enum DecorationPoint
{
    Left = 0,
    Right = 1,
}

public enum DecorationItemType
{
    Side = 0,
    Bread = 1,
    Snack = 2,
    Cutlery = 3,
    Plate = 4,
    Cloth = 5,
    Napkin = 6,
    Drink = 7,
    Candle = 8,
    None = 9,
}

/// <summary>The place for one kind of decoration at one seat. Its decorations are its children.</summary>
public sealed class DecorationGroupComponent : ComponentBehaviour
{
    [Persistent]
    public DecorationPoint Point;

    [Persistent]
    public DecorationItemType Type;

    /// <summary>What may stand here. No two have the same name.</summary>
    [Persistent]
    public SceneObject?[] ItemTemplates = [];

    /// <summary>What stands here now. Setting a decoration charges its price.</summary>
    public readonly DecorationObjectReactiveProperty ReleasedObject = new();
}
