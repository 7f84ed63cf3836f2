using Saucepan.Engine.Objects;
using Saucepan.Game.Dish;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Inventory.Storing;

/// <summary>A piece from a tray that is served, blended, baked or binned doesn't go back.</summary>
public sealed class RemovedFromInventorySystem : SystemBehaviour
{
    private Group inventories = null!;

    protected override void OnInitialize() => inventories = CreateGroup(typeof(InventoryComponent));

    protected override void OnEnable()
    {
        OnEvent<AddToDishEvent>(e => Untrack(e.Ingredients));
        OnEvent<BlenderSpeedChangedAboveZeroEvent>(e => Untrack(e.Ingredients));
        OnEvent<PizzaInTheOven>(e => Untrack(e.Ingredients));
        OnEvent<ItemAddedToTrashCan>(e => Untrack(e.Ingredients));
    }

    private void Untrack(Transform[] used)
    {
        foreach (var inventory in inventories.Entities)
            inventory
                .Require<InventoryComponent>()
                .Untrack(piece => used.Contains(piece.Transform));
    }
}
