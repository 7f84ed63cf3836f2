using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory.TakingOut;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>The heap of blended pieces under a finger. Let go over an empty tray it goes in there, otherwise back into the jar.</summary>
internal sealed class BlendDrag(
    DragBlenderPieceSystem system,
    IEntity blenderEntity,
    DragComponent handle
)
{
    private const double DestroyDelaySeconds = .1;

    /// <summary>The pieces pass through each other. Any closer, and the child would see one lump.</summary>
    private const float Looseness = 4;

    private readonly BlenderComponent blender = blenderEntity.Require<BlenderComponent>();
    private readonly FoodProcessorComponent processor =
        blenderEntity.Require<FoodProcessorComponent>();
    private SceneObject? heap;
    private IEntity[] ingredientList = [];
    private IEntity? inventoryEntity;
    private float processedAmount;

    public void Follow(bool isDragging)
    {
        if (isDragging)
            Start();
        else
            End();
    }

    public void Enter(IEntity tray)
    {
        if (heap != null)
            Choose(tray);
    }

    public void Exit(IEntity tray)
    {
        if (inventoryEntity == tray)
            Choose(null);
    }

    private void Choose(IEntity? tray)
    {
        inventoryEntity = tray;
        handle.Release = tray != null && handle.Target.Value != null;
    }

    private void Start()
    {
        if (heap != null || processor.ProcessedAmount.Value < 1 || blender.Power.Value > 0)
            return;
        ingredientList = system.GetPieces(blenderEntity);
        if (ingredientList.Length == 0)
            return;
        heap = system.SceneObject.Scene!.Add("Pieces");
        heap.Transform.Position = handle.Position;
        for (var i = 0; i < ingredientList.Length; i++)
        {
            var piece = ingredientList[i].OwnObject()!;
            piece.SetParent(heap);
            piece.Transform.LocalPosition = HeapRings.Offset(i) * Looseness;
        }
        // Without it the heap would fly back after it is gone.
        handle.TouchObject = null;
        handle.Target.Value = heap;
        processedAmount = processor.ProcessedAmount.Value;
        processor.ClearAmounts();
    }

    private void End()
    {
        if (heap == null)
            return;
        if (inventoryEntity is { } tray && DragBlenderPieceSystem.IsEmpty(tray))
        {
            system.DestroyBlendedFood(blender.Absorber);
            system.EventSystem.Publish(
                new AddPieceToInventory(ingredientList, tray, system.BlenderPieceTemplate)
            );
        }
        else
        {
            heap.SetActive(false);
            processor.CurrentAmount.Value = blender.Absorber.Items.Count;
            processor.ProcessedAmount.Value = processedAmount;
        }
        heap.Destroy(DestroyDelaySeconds);
        (heap, ingredientList, handle.Target.Value) = (null, [], null);
        Choose(null);
    }
}
