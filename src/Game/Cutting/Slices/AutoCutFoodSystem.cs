/*
 * Watches two ways into the slice machine. Food from a tray is followed through the drag tool's
 * target, together with the pointer entering and leaving the machine; food from the board through
 * the finger that holds it and the opening it is over. Letting go leads to TrySlice on both ways,
 * which announces the cut by events and then destroys the container and its food. isEnter,
 * lastTarget and finger carry the state between these callbacks, and IsOffered is derived from
 * them.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Cutting.Slices;

/// <summary>
/// A single piece that is carried into the slice machine, from its tray or from the board, goes back as five slices.
/// </summary>
public sealed class AutoCutFoodSystem : SystemBehaviour
{
    public const int SliceCount = 5;

    private Group machines = null!;
    private Group boards = null!;
    private bool isEnter;
    /// <summary>
    /// What the drag tool carried before its latest change; null if nothing.
    /// </summary>
    private SceneObject? lastTarget;

    /// <summary>It holds food from the board over the machine.</summary>
    private PointerEvent? finger;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    /// <summary>It lies between the finger and the machine, so it is switched off while food is carried.</summary>
    [Persistent]
    public Collider? DrawingSurface { get; set; }

    /// <summary>Food is held over the machine.</summary>
    public ReactiveValue<bool> IsOffered { get; } = new();

    /// <summary>Tells of the whole food that goes into the machine, while it still looks as it did.</summary>
    public Signal<SceneObject> Swallowed { get; } = new();

    protected override void OnInitialize()
    {
        machines = CreateGroup(typeof(SliceMachineComponent));
        boards = CreateGroup(typeof(TouchItemComponent), typeof(DragItemComponent));
    }

    protected override void OnEnable()
    {
        ForEach(machines, entity => FollowPointer(entity.Require<SliceMachineComponent>()));
        ForEach(InventoryEntities, FollowDrags);
        ForEach(boards, FollowFingers);
    }

    private void FollowPointer(SliceMachineComponent machine)
    {
        var pointer = machine.SceneObject.Pointer();
        pointer
            .Enter.Select(static _ => true)
            .Merge(pointer.Exit.Select(static _ => false))
            .Subscribe(isOver =>
            {
                isEnter = isOver;
                // Either way is enough: the pointer is over the machine with food from a tray, or
                // a finger holds food from the board there.
                IsOffered.Value = isOver && lastTarget != null || finger != null;
            })
            .AddTo(Disposer, machine);
    }

    private void FollowDrags(IEntity inventory)
    {
        var tool = inventory.Require<DragComponent>();
        // A drop shows as a change to null. The check needs the target from before it, so
        // lastTarget is overwritten only after TrySlice.
        tool.Target.DistinctUntilChanged()
            .Subscribe(target =>
            {
                // What the machine doesn't take goes back into its tray.
                if (isEnter && target == null && lastTarget != null && !TrySlice(inventory))
                    tool.Release = false;
                lastTarget = target;
                DrawingSurface?.Enabled = target == null;
            })
            .AddTo(Disposer, tool);
    }

    private void FollowFingers(IEntity board)
    {
        var touch = board.Require<TouchItemComponent>();
        var held = board.Require<DragItemComponent>().DragItemTable;
        touch
            .OnDrag.Subscribe(pointer =>
            {
                // A finger without an entry in the table has no opening, and so counts as away
                // from the machine. Only the finger that made the offer can withdraw it.
                var opening = held.GetValueOrDefault(pointer.Finger).Opening.OrNull();
                if (opening?.SceneObject.GetInParents<SliceMachineComponent>() != null)
                    finger = pointer;
                else if (finger == pointer)
                    finger = null;
                IsOffered.Value = finger != null;
            })
            .AddTo(Disposer, touch);
        touch
            .OnPointerUp.Where(pointer => pointer == finger)
            .Subscribe(pointer =>
            {
                // Cleared before slicing and even if the touch was cut off, so that no offer
                // outlives the finger.
                finger = null;
                IsOffered.Value = false;
                // The finger knows only the object it carries, so its tray is searched for: the
                // one whose container holds just that piece.
                var tray = InventoryEntities.Entities.FirstOrDefault(tray =>
                    tray.Require<InventoryComponent>().Outside is { Pieces: [var piece] }
                    && piece.OwnObject() == pointer.Carried
                );
                if (tray != null && !pointer.IsCutOff)
                    TrySlice(tray);
            })
            .AddTo(Disposer, touch);
    }

    /// <summary>
    /// False leaves everything as it was: the container must be in use and hold exactly one piece,
    /// and that piece needs a slice mesh.
    /// </summary>
    private bool TrySlice(IEntity inventory)
    {
        if (
            inventory.Require<InventoryComponent>().Outside
                is not { SceneObject.ActiveSelf: true, Pieces: [var piece] } container
            || piece.GetComponent<FixedSliceableComponent>() is not { SliceMesh: not null } food
        )
            return false;
        Swallowed.Publish(food.SceneObject);
        (food.IsSlice, food.CutKnife) = (true, KnifeType.Slicer);
        // The cut is set at half the length, and all of the food's cut state is written before
        // FixedSliceStart goes out with it.
        food.CutPoint = food.PointAt(food.Length / 2);
        EventSystem.Publish(new FixedSliceStart([piece]));
        // Names the same piece five times, once for each slice. It goes out before the container
        // and the food are destroyed.
        EventSystem.Publish(
            new AutoCutFoodEvent(
                inventory,
                [.. Enumerable.Repeat(piece, SliceCount)],
                container.Template!
            )
        );
        container.SceneObject.Destroy();
        food.SceneObject.Destroy();
        return true;
    }
}
