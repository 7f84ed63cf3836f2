using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Inventory.TakingOut;

/// <summary>Lettuce is so large that it is carried higher than other food.</summary>
public sealed class DragOutsideOffsetSystem : SystemBehaviour
{
    private static readonly Vector3 LettuceLift = new(0, 0.1f, 0);

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    protected override void OnEnable() => ForEach(InventoryEntities, FollowTakenFood);

    private void FollowTakenFood(IEntity inventory)
    {
        var tool = inventory.Require<DragComponent>();
        var usual = tool.DragOffset;
        OnEvent<DragOutsideStart>(e => Adapt(e.Entity)).AddTo(tool);
        OnEvent<DragOutsideStartNonInstantiate>(e => Adapt(e.Entity)).AddTo(tool);

        void Adapt(IEntity piece)
        {
            if (piece.GetComponent<FoodTypeComponent>() is { } food)
                tool.DragOffset = food.Type == FoodType.Lettuce ? usual + LettuceLift : usual;
        }
    }
}
