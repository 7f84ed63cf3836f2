using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Inventory.Storing;

/// <summary>Once a piece from a tray is served, blended, baked or binned, those that are out with it don't go back.</summary>
public sealed class RemovedFromInventorySystem : SystemBehaviour
{
    private Group inventories = null!;

    protected override void OnInitialize() => inventories = CreateGroup(typeof(InventoryComponent));

    protected override void OnEnable()
    {
        OnEvent<AddToDishEvent>(e => DropContainersOf(e.Ingredients));
        OnEvent<BlenderSpeedChangedAboveZeroEvent>(e => DropContainersOf(e.Ingredients));
        OnEvent<PizzaInTheOven>(e => DropContainersOf(e.Ingredients));
        OnEvent<ItemAddedToTrashCan>(e => DropContainersOf(e.Ingredients));
    }

    private void DropContainersOf(Transform[] used)
    {
        foreach (var inventory in inventories.Entities)
            inventory
                .Require<InventoryComponent>()
                .DropContainerOf(piece => used.Contains(piece.Transform));
    }
}
