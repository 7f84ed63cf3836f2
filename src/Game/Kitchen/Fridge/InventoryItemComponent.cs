using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>A slot of a shelf with one kind of food.</summary>
public sealed class InventoryItemComponent : ComponentBehaviour
{
    /// <summary>What a station's tray receives.</summary>
    [Persistent]
    public SceneObject? Ingredient;

    /// <summary>The light copy under the finger. Without one the slot can't be dragged out.</summary>
    [Persistent]
    public SceneObject? Substitute;

    [Persistent]
    public FoodType FoodType;

    /// <summary>The slot's cell, in whole numbers; z stays 0.</summary>
    [Persistent]
    public ReactiveValue<Vector3> ColumnRow { get; } = new();

    /// <summary>Lower ones come first.</summary>
    [Persistent]
    public int Priority;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public bool SetActiveViaScript;
}
