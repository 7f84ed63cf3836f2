using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Interaction.Tools;

/// <summary>
/// One tool in the child's hand: its target follows the finger over the kitchen's surfaces, and when it is let go, it
/// stays or flies back.
/// </summary>
internal sealed class ToolDrag(DragSystem system, IEntity entity, DragComponent tool)
{
    private const float TapDistance = 15;
    private const double TapSeconds = 1;

    private readonly UnlockableComponent? lockable = entity.GetComponent<UnlockableComponent>();
    private readonly CarriedThing carried = new();
    private readonly ReturnFlight returnFlight = new(tool);
    private readonly AnchorDrop anchor = new(tool);

    // All surfaces the finger meets, as the tool had them when it was taken up.
    private int dragAndReleaseMask;

    // From the point of the target that the finger holds to its origin.
    private Vector3 dragOffset;
    private bool dragAdjusted;

    private PointerEvent? finger;

    // None, until this drag leads over a dish.
    private HeldDistance? distance;

    private World World => tool.World;

    private Vector3 Eye => system.Camera.Transform.Position;

    /// <summary>What the finger moves. What flies back already, it has lost.</summary>
    private SceneObject? Held =>
        tool.Activate.Value && !returnFlight.IsOn ? tool.Target.Value.OrNull() : null;

    public void SetUp()
    {
        tool.Group.OrNull()?.DragComponents.Add(tool);
        tool.Release = false;
        tool.SceneObject.GetAllInChildren(tool.Renderers);
        tool.SceneObject.GetAllInChildren(tool.Colliders);
        ListenToFingers();
        tool.draggerMask &= ~(1 << LayerUtilities.IgnorePhysicsLayer);
        dragAndReleaseMask = tool.draggerMask | tool.releaseMask;

        // In this order: the anchor must be known before the target goes, and the target be gone before others hear
        // that the drag has ended.
        Keep(tool.HitObject.Subscribe(anchor.Note));
        Keep(tool.Target.Subscribe(anchor.Follow));
        Keep(tool.Activate.Subscribe(_ => SwitchOnOrOff()));
        Keep(tool.Target.Subscribe(PickUp));
        Keep(tool.Dragging.Subscribe(ReleaseTarget));
        Keep(tool.OnPointerDown.Subscribe(UnlessSecond(Press)));
        Keep(tool.OnBeginDrag.Subscribe(UnlessSecond(BeginDrag)));
        Keep(tool.OnDrag.Subscribe(UnlessSecond(Drag)));
        Keep(tool.OnEndDrag.Subscribe(UnlessSecond(_ => EndDrag(byFinger: true))));
        Keep(tool.OnDisabled.Subscribe(_ => EndDrag(byFinger: false)));
        Keep(
            Observable
                .FromEvent<bool>(told => World.Paused += told, told => World.Paused -= told)
                .Subscribe(_ => EndDrag(byFinger: false))
        );
        Keep(tool.OnPointerUp.Subscribe(UnlessSecond(LetGo)));
        Keep(Observable.EveryUpdate().Subscribe(_ => MoveAway()));
        if (entity.Require<ViewComponent>().Transforms is [var view, ..])
            Keep(view.SceneObject.Activity().Deactivated.Subscribe(_ => LetGo(isTap: false)));
        Keep(carried);
        Keep(returnFlight);
        tool.IsReady.Value = true;
    }

    private void ListenToFingers()
    {
        var areas = 0;
        if (entity.GetComponent<InteractableComponent>() is { } interactable)
        {
            foreach (var area in interactable.TouchAreas)
                if (area.IsAlive())
                {
                    areas++;
                    ListenTo(area.SceneObject);
                }
            Keep(interactable.IsInteractable.Subscribe(_ => Follow()));
            Keep(tool.Activate.Subscribe(_ => Follow()));
            void Follow() => tool.Activate.Value = interactable.IsInteractable.Value;
        }
        if (areas == 0)
            ListenTo(tool.SceneObject);
    }

    private void ListenTo(SceneObject area)
    {
        var fingers = area.Pointer();
        Keep(fingers.Down.Subscribe(tool.OnPointerDown.Publish));
        Keep(fingers.BeginDrag.Subscribe(tool.OnBeginDrag.Publish));
        Keep(fingers.Drag.Subscribe(tool.OnDrag.Publish));
        Keep(fingers.EndDrag.Subscribe(tool.OnEndDrag.Publish));
        Keep(fingers.Up.Subscribe(tool.OnPointerUp.Publish));
        Keep(area.Activity().Deactivated.Subscribe(tool.OnDisabled.Publish));
    }

    private Action<PointerEvent> UnlessSecond(Action<PointerEvent> act) =>
        pointer =>
        {
            if (Held == null || !pointer.IsSecondTo(finger))
                act(pointer);
        };

    private void SwitchOnOrOff()
    {
        if (lockable is { IsUnlocked.Value: false })
            return;
        if (tool.Activate.Value)
        {
            ShowTool(true);
            tool.Dragging.Value = false;
            return;
        }
        if (!tool.RenderTouchObjectWhileDragging)
            ShowTool(false);
        if (returnFlight.IsOn)
            Arrive();
        // Nobody else will: it would stay in the air, and nothing could touch it.
        carried.Release();
        finger?.Carried = null;
        tool.Target.Value = null;
    }

    private void PickUp(SceneObject? target)
    {
        if (!target.IsAlive())
            return;
        carried.Take(target);
        if (!tool.RenderTouchObjectWhileDragging)
            ShowTool(false);
    }

    private void Press(PointerEvent pointer)
    {
        if (!tool.Activate.Value)
            return;
        if (Look(pointer.Position, dragAndReleaseMask, out var hit))
            tool.Position = hit.Point + dragOffset;
        tool.StartPosition = tool.Position;
    }

    private void BeginDrag(PointerEvent pointer)
    {
        if (!tool.Activate.Value)
            return;
        tool.StartDragPosition = new(pointer.Position, 0);
        tool.StartDragTime = (float)World.Clock.Seconds;
        tool.MaxDragDistance = 0;
        dragAdjusted = false;
        dragOffset = Vector3.Zero;
        distance = null;
        if (!tool.IsRightWay(pointer))
            return;
        // Grabbed again on its way back: that way ends here, or its end would tear the new target away.
        if (returnFlight.IsOn)
            Arrive();
        tool.TouchObject = pointer.Dragged;
        tool.Dragging.Value = true;
        tool.HitObject.Value = null;
        tool.Release = false;
    }

    private void Drag(PointerEvent pointer)
    {
        if (Held is not { } target)
            return;
        finger = pointer;
        pointer.Carried = target;
        var start = new Vector2(tool.StartDragPosition.X, tool.StartDragPosition.Y);
        tool.MaxDragDistance = MathF.Max(
            tool.MaxDragDistance,
            Vector2.Distance(start, pointer.Position)
        );
        if (Look(pointer.Position, dragAndReleaseMask, out var hit))
            Place(target, hit);
        target.Transform.Position = distance?.Hold(tool.Position, Eye) ?? tool.Position;
    }

    /// <summary>What leaves a dish goes on to the table's level while its finger stands still.</summary>
    private void MoveAway()
    {
        if (
            distance is { IsGrowing: true }
            && tool.Dragging.Value
            && Held is { Transform: var target }
        )
            target.Position = distance.Grow(target.Position, Eye);
    }

    private void Place(SceneObject target, in RayHit hit)
    {
        var under = FindHeapBefore(hit) ?? hit.Collider.SceneObject;
        tool.Position = hit.Point + dragOffset;
        tool.Release = tool.releaseMask.Contains(under.Layer);
        tool.Position += tool.Release ? tool.ReleaseOffset : tool.DragOffset;
        if (under.Get<InputAnchorComponent>() is { InputAction: LayingAction })
            distance ??= new();
        if (distance != null)
        {
            var middle = tool.Position - dragOffset;
            var size = carried.FindBox().Extents;
            tool.Position += system.Bounds.HoldUp(middle, Eye, size) - middle;
        }
        if (tool is { Release: true, VerticleCheckRelease: true })
            tool.Release = World.Physics.Raycast(
                tool.Position,
                -Vector3.UnitY,
                tool.MaxDistance,
                tool.releaseMask
            );
        tool.HitObject.Value = under;
        if (dragAdjusted || tool.HoldsOrigin)
            return;
        dragAdjusted = true;
        dragOffset =
            target.Transform.Position - carried.FindGrip(system.Camera, tool.DragScreenOffset);
        tool.Position = hit.Point + dragOffset;
    }

    /// <summary>The place for food on a dish whose heap is so high that the child sees it before something else.</summary>
    private SceneObject? FindHeapBefore(in RayHit hit) =>
        hit.Collider.Get<InputAnchorComponent>() == null
        && World.Look(hit.Point).Collider is { SceneObject: var food }
        && LayerMaskUtilities.FoodMask.Contains(food.Layer)
        && OpeningComponent.FindDish(food)?.Laying is { SceneObject: var place }
        && tool.releaseMask.Contains(place.Layer)
            ? place
            : null;

    /// <summary>The drag ended, perhaps in another way than by lifting the finger.</summary>
    private void EndDrag(bool byFinger)
    {
        if (!byFinger && tool.SceneObject.ActiveSelf)
            tool.Release = false;
        tool.Dragging.Value = false;
    }

    private bool IsTap(PointerEvent pointer) =>
        !pointer.IsDragging
        || tool.MaxDragDistance < TapDistance
            && World.Clock.Seconds - tool.StartDragTime < TapSeconds + Clock.Delta / 2;

    private void LetGo(PointerEvent pointer)
    {
        if (pointer.IsCutOff)
            CutOff(pointer);
        else
            LetGo(IsTap(pointer));
    }

    /// <summary>The window went away. A target that was set at the press goes home too, though no drag has begun.</summary>
    private void CutOff(PointerEvent pointer)
    {
        if (Held == null)
            return;
        tool.TouchObject = pointer.Dragged;
        tool.Release = false;
        tool.Dragging.SetAndNotify(false);
    }

    private void LetGo(bool isTap)
    {
        if (Held is not { } target)
            return;
        tool.Position = tool.StartPosition;
        if (tool.UseTap && isTap)
            tool.Release = PutIntoTheMiddle(target);
        // Told in any case: after a tap it was false already.
        tool.Dragging.SetAndNotify(false);
    }

    private bool PutIntoTheMiddle(SceneObject target)
    {
        var ray = system.Camera.ScreenRay(World.Screen.Size.Value / 2);
        var hits = system.RaycastHits;
        var places = tool.releaseMask | 1 << LayerUtilities.InputAnchorLayer;
        World.Physics.RaycastAll(ray.Origin, ray.Direction, tool.MaxDistance, places, hits);
        if (tool.releaseMask == 0)
            return false;
        foreach (var hit in hits)
        {
            if (hit.Collider.Get<InputAnchorComponent>() is { } place)
            {
                place.InputAction?.Execute(place, target.Transform, 0);
                return true;
            }
            target.Transform.Position = hit.Point;
        }
        return hits.Count > 0;
    }

    private void ReleaseTarget(bool dragging)
    {
        if (dragging || tool.Target.Value is not { } target)
            return;
        if (tool.Release && tool.Group.OrNull() is { } group)
            foreach (var other in group.DragComponents)
                if (other != tool)
                    other.Release = false;
        if (tool.TouchObject != null && (!tool.Release || tool.BackToOriginAfterReleaseTrue))
        {
            returnFlight.Begin(target.Transform, Arrive);
            return;
        }
        carried.FreeBodies();
        var destroys = tool.Release
            ? tool.DestroyTargetAfterReleaseTrue
            : tool.DestroyTargetAfterReleaseFalse;
        Leave(target, destroys, isBack: false);
        Forget();
    }

    private void Arrive()
    {
        returnFlight.End();
        if (tool.Target.Value is { } target)
            Leave(target, !tool.Release && tool.DestroyTargetAfterReleaseFalse, isBack: true);
        carried.FreeBodies();
        Forget();
    }

    private void Leave(SceneObject target, bool destroys, bool isBack)
    {
        if (destroys)
        {
            target.Destroy();
            return;
        }
        if (!tool.Release && tool.InactiveTargetAfterReleaseFalse)
            target.OrNull()?.SetActive(false);
        carried.FreeLayers(isBack);
    }

    private void Forget()
    {
        if (!tool.RenderTouchObjectWhileDragging && tool.Activate.Value)
            ShowTool(true);
        carried.Forget();
        tool.Target.Value = null;
    }

    private void ShowTool(bool visible)
    {
        foreach (var renderer in tool.Renderers)
            if (renderer.IsAlive())
                renderer.Enabled = visible;
    }

    private bool Look(Vector2 position, int layers, out RayHit hit) =>
        World.Physics.Raycast(system.Camera.ScreenRay(position), tool.MaxDistance, layers, out hit);

    private void Keep(IDisposable subscription) => subscription.AddTo(system.Disposer, tool);
}
