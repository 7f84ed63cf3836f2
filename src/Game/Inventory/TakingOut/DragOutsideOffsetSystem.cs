using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Inventory.TakingOut;

/// <summary>Lettuce is so large that it is carried nearer to the child than other food.</summary>
public sealed class DragOutsideOffsetSystem : SystemBehaviour
{
    private const float LettuceOffset = .1f;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    protected override void OnEnable() => ForEach(InventoryEntities, FollowTakenFood);

    private void FollowTakenFood(IEntity inventory)
    {
        var tool = inventory.Require<DragComponent>();
        var (usual, isLettuce) = (tool.DragOffset, false);
        OnEvent<DragOutsideStart>(e => Note(e.Entity)).AddTo(tool);
        OnEvent<DragOutsideStartNonInstantiate>(e => Note(e.Entity)).AddTo(tool);
        tool.OnDrag.Subscribe(_ => Adapt()).AddTo(tool);

        void Note(IEntity piece)
        {
            if (piece.GetComponent<FoodTypeComponent>() is not { } food)
                return;
            isLettuce = food.Type == FoodType.Lettuce;
            Adapt();
        }

        // Straight up, it would leap away from the finger, and back as soon as that is over a dish.
        void Adapt() =>
            tool.DragOffset = isLettuce
                ? usual + Vector3.Normalize(World.Eye() - tool.Position) * LettuceOffset
                : usual;
    }
}
