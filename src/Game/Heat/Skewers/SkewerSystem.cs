/*
 * Threads food from the trays onto the skewer that is out. Begin makes a fresh Skewer for a line
 * that is activated, and End lets its food go on deactivation or disposal. OnUpdate ends a tray's
 * drag once it hits the trigger; when a released tray then loses its target, Thread holds the
 * pieces and Snap adds them after a delay. Separately, tool events switch the touch areas at the
 * barbecue and the oven.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>While a skewer is out, food from the trays is threaded onto it, and fingers only slide it along.</summary>
public sealed class SkewerSystem : SystemBehaviour, IUpdated
{
    /// <summary>Seconds until a piece snaps on. One that was let go over a drop point first ends its move there.</summary>
    private const double SnapDelay = Clock.Delta,
        SnapDelayAfterDrop = 0.25;

    private SkewerComponent? active;
    private Skewer? skewer;
    private Collider? trigger;
    /// <summary>
    /// True only while EndDragOverSkewer ends a drag, so that Thread can tell this from a finger
    /// that let go.
    /// </summary>
    private bool isHeldOver;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    public Group SkewerEntities { get; private set; } = null!;

    public Group TouchItemEntities { get; private set; } = null!;

    /// <summary>
    /// False with no skewer out. It takes at least four pieces that also cover enough of the stick;
    /// a full skewer that drops to three is open again.
    /// </summary>
    public bool IsFull => skewer?.IsFull == true;

    protected override void OnInitialize()
    {
        SkewerEntities = CreateGroup(typeof(SkewerComponent));
        TouchItemEntities = CreateGroup(
            typeof(DragItemComponent),
            typeof(StageToggle),
            typeof(CameraTagComponent)
        );
    }

    public void OnUpdate()
    {
        if (skewer == null)
            return;
        skewer.ReleaseLeavingPieces();
        for (var i = 0; i < InventoryEntities.Entities.Count; i++)
            EndDragOverSkewer(InventoryEntities.Entities[i].Require<DragComponent>());
    }

    protected override void OnEnable()
    {
        OnEvent<BBQToolChangedEvent>(e =>
            SwitchFingers(CameraTargetTag.Barbecue, e.ToolType != BarbecueToolType.Skewer)
        );
        OnEvent<OvenToolChangedEvent>(e =>
            SwitchFingers(CameraTargetTag.Oven, e.Type != OvenToolType.Skewer)
        );
        ForEach(SkewerEntities, entity => SetUpSkewer(entity.Require<SkewerComponent>()));
        ForEach(InventoryEntities, tray => WatchDrag(tray.Require<DragComponent>()));
    }

    /// <summary>The area's Interactable follows its toggle, and stays false while the camera is elsewhere.</summary>
    private void SwitchFingers(CameraTargetTag station, bool isOn)
    {
        foreach (var area in TouchItemEntities.Entities)
            if (area.Require<CameraTagComponent>().Tag == station)
                area.Require<StageToggle>().IsOn = isOn;
    }

    private void SetUpSkewer(SkewerComponent line)
    {
        var activity = line.SceneObject.Activity();
        activity.Activated.Subscribe(_ => Begin(line)).AddTo(Disposer, line);
        activity.Deactivated.Subscribe(_ => End(line)).AddTo(Disposer, line);
        // Disposal without a deactivation must still free the food and restore the pointer mask.
        // After a deactivation this does nothing, as the line is no longer active.
        Disposable.Create(() => End(line)).AddTo(Disposer, line);
        if (line.SceneObject.ActiveInHierarchy)
            Begin(line);
    }

    private void Begin(SkewerComponent line)
    {
        // Must come first: it frees the former skewer's food and sets the mask bit that is cleared
        // below.
        End(active);
        (active, skewer) = (line, new(line.Transform, CameraEntities));
        trigger = line.SceneObject.GetInChildren<Collider>();
        CameraEntities
            .Rig?.Get<PointerRaycaster>()
            ?.EventMask &= ~(1 << LayerUtilities.InputAnchorLayer);
    }

    private void End(SkewerComponent? line)
    {
        // A former skewer's late deactivation must not clear the one that has replaced it.
        if (line == null || line != active)
            return;
        skewer!.Clear();
        (active, skewer, trigger) = (null, null, null);
        CameraEntities
            .Rig?.Get<PointerRaycaster>()
            ?.EventMask |= 1 << LayerUtilities.InputAnchorLayer;
    }

    private void EndDragOverSkewer(DragComponent tray)
    {
        if (
            tray is not { Dragging.Value: true, Release: false, Target.Value: not null }
            || tray.HitObject.Value != trigger?.SceneObject
        )
            return;
        // As if let go in a right place: only then does the tray give the pieces their bodies and layers back.
        tray.Release = isHeldOver = true;
        // Release and isHeldOver must be set before this: WatchDrag heeds the loss of the target
        // only with Release on, and Thread picks the shorter delay by isHeldOver.
        tray.Dragging.Value = false;
        isHeldOver = false;
    }

    /// <summary>
    /// Pairwise keeps the heap that was the target before null, since its bodies are needed just
    /// then. A destroyed heap gives an empty list.
    /// </summary>
    private void WatchDrag(DragComponent tray) =>
        tray
            .Target.Pairwise()
            .Where(heap => skewer != null && tray.Release && heap.Current == null)
            .Subscribe(heap => Thread(heap.Previous.OrNull()?.GetAllInChildren<Body>() ?? []))
            .AddTo(Disposer, tray);

    private void Thread(List<Body> pieces)
    {
        // Remembered over the delay, so that Snap can tell whether the same skewer is still out.
        var target = skewer!;
        // Kinematic bodies do not fall while they wait.
        pieces.ForEach(static piece => piece.IsKinematic = true);
        After(
            isHeldOver ? SnapDelay : SnapDelayAfterDrop,
            () => pieces.ForEach(piece => Snap(piece, target))
        );
    }

    /// <summary>Piece or skewer may have been put away meanwhile.</summary>
    private void Snap(Body piece, Skewer target)
    {
        if (
            !piece.IsAlive()
            || !piece.IsActiveAndEnabled
            || piece.Get<SliceComponent>() is { IsTweening: true }
        )
            return;
        // If the skewer was put away or replaced meanwhile, the piece goes back to the physics.
        if (skewer == target)
            target.Add(piece);
        else
            piece.IsKinematic = false;
    }
}
