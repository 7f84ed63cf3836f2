using Saucepan.Engine.Objects;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>A food from the fridge replaces what a tray held.</summary>
public sealed record AddIngredientFromFridgeToInventory(
    IEntity Inventory,
    SceneObject IngredientTemplate,
    IEntity[] Targets
);
