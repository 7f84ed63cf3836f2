using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Tools;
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
        {
            var tray = inventory.Require<InventoryComponent>();
            if (tray.Outside is not { } outside || !outside.Pieces.Any(IsUsed))
                continue;
            // What a finger carries and what flies home still needs the container, or it would be lost.
            var heap = inventory.GetComponent<DragComponent>()?.Target.Value;
            var left = outside.Pieces.Where(piece => IsUsed(piece) || !IsUnderWay(piece, heap));
            var settled = left.ToArray();
            if (settled.Length == outside.Pieces.Count)
                tray.DropContainer();
            else
                foreach (var piece in settled)
                    outside.Pieces.Remove(piece);
        }

        bool IsUsed(IEntity piece) => piece.OwnObject() is { } own && used.Contains(own.Transform);
    }

    private static bool IsUnderWay(IEntity piece, SceneObject? heap) =>
        piece.GetComponent<SliceComponent>() is { IsTweening: true }
        || heap != null && piece.OwnObject()?.Parent == heap;
}
