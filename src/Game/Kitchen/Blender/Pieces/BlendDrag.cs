using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Inventory.TakingOut;
using Saucepan.Game.Kitchen.Blender.Processing;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>The heap of blended pieces under a finger. It goes into the tray over which it is let go, or back into the jar.</summary>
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
    private IEntity[] pieces = [];
    private IEntity? trayUnderFinger;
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
        if (trayUnderFinger == tray)
            Choose(null);
    }

    private void Choose(IEntity? tray)
    {
        trayUnderFinger = tray;
        handle.Release = tray != null && handle.Target.Value != null;
    }

    private void Start()
    {
        if (heap != null || processor.ProcessedAmount.Value < 1 || blender.Power.Value > 0)
            return;
        pieces = system.GetPieces(blenderEntity);
        if (pieces.Length == 0)
            return;
        heap = system.SceneObject.Scene!.Add("Pieces");
        heap.Transform.Position = handle.Position;
        for (var i = 0; i < pieces.Length; i++)
        {
            var piece = pieces[i].OwnObject()!;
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
        if (trayUnderFinger is { } tray && tray.Require<InventoryComponent>().Outside == null)
        {
            system.DestroyBlendedFood(blender.Absorber);
            system.EventSystem.Publish(
                new AddPieceToInventory(pieces, tray, system.BlenderPieceTemplate)
            );
        }
        else
        {
            heap.SetActive(false);
            processor.CurrentAmount.Value = blender.Absorber.Items.Count;
            processor.ProcessedAmount.Value = processedAmount;
        }
        heap.Destroy(DestroyDelaySeconds);
        (heap, pieces, handle.Target.Value) = (null, [], null);
        Choose(null);
    }
}
