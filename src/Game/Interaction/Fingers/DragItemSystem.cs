using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>
/// Fingers pick up loose food and push it about, several at once. What happens when a finger is lifted is the business
/// of <see cref="FlipItemSystem"/> and <see cref="ThrowItemSystem"/>.
/// </summary>
public sealed class DragItemSystem : SystemBehaviour, IUpdated
{
    /// <summary>Metres from its middle.</summary>
    private const float Fingertip = .01f;

    private readonly List<RayHit> touched = [];
    private Group cameras = null!;
    private Group dragItems = null!;
    private DragBounds bounds = null!;
    private Camera camera = null!;

    protected override void OnInitialize()
    {
        bounds = new(World.Physics);
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        dragItems = CreateGroup(typeof(TouchItemComponent), typeof(DragItemComponent));
    }

    protected override void OnEnable() =>
        BeginWithFirst(
            cameras,
            entity =>
            {
                camera = entity.Require<Camera>();
                dragItems
                    .OnAdd()
                    .Where(_ => camera.IsAlive())
                    .Subscribe(SetUpDragArea)
                    .AddTo(Disposer);
            }
        );

    /// <summary>Food that leaves a dish goes on to the table's level while its finger stands still.</summary>
    public void OnUpdate()
    {
        foreach (var entity in dragItems.Entities)
        foreach (var held in entity.Require<DragItemComponent>().DragItemTable.Values)
            if (held.Distance is { IsGrowing: true } distance)
            {
                var middle = held.Collider.Bounds.Center;
                var way = distance.Grow(middle, camera.Transform.Position) - middle;
                held.Rigidbody.Place(held.Rigidbody.Transform.Position + way);
            }
    }

    private void SetUpDragArea(IEntity entity)
    {
        var touch = entity.Require<TouchItemComponent>();
        var area = entity.Require<DragItemComponent>();
        var interactable = entity.GetComponent<InteractableComponent>();
        if (interactable != null)
            Observable
                .NextFrame()
                .SelectMany(_ => area.Dragging.DistinctUntilChanged())
                .Subscribe(dragging => interactable.IsSelected.Value = dragging)
                .AddTo(Disposer, area, interactable);

        touch
            .OnPointerDown.Subscribe(IfActive((_, pointer) => PickUp(area, touch, pointer)))
            .AddTo(Disposer, area);
        touch.OnBeginDrag.Subscribe(IfActive(BeginDrag)).AddTo(Disposer, area);
        touch.OnDrag.Subscribe(IfActive(Drag)).AddTo(Disposer, area);
        touch.OnPointerUp.Subscribe(pointer => ReleaseLater(area, pointer)).AddTo(Disposer, touch);
        OnEvent<ObjectRetrievalStarted>(started => LetGoOf(area, started.Collider.Body))
            .AddTo(area);
        // Switched off, it no longer hears the fingers go.
        touch
            .SceneObject.Activity()
            .Deactivated.Subscribe(_ => LetGoOfAll(area))
            .AddTo(Disposer, area);

        Action<PointerEvent> IfActive(Action<DragItemComponent, PointerEvent> act) =>
            pointer =>
            {
                if (touch.Interactable.Value)
                    act(area, pointer);
            };
    }

    private void PickUp(DragItemComponent area, TouchItemComponent touch, PointerEvent pointer)
    {
        if (
            FindTouched(area, camera.ScreenRay(pointer.Position)) is not { } hit
            || hit.Body is not { } body
            || body.Get<DraggableComponent>() == null
            || area.Carries(body)
        )
            return;
        area.DragItemTable.TryGetValue(pointer.Finger, out var data);
        area.DragItemTable[pointer.Finger] = data with
        {
            Rigidbody = body,
            Collider = hit.Collider,
            Pointer = pointer,
            Distance = null,
        };
        // Put away or eaten in the child's hand, it no longer hears the finger go.
        body.SceneObject.Activity()
            .Deactivated.TakeUntil(touch.OnPointerUp.Where(lifted => lifted == pointer))
            .Subscribe(_ => LetGo(area, pointer));
    }

    /// <summary>Right under the finger, or where a fingertip would touch it: salad is thin and ragged.</summary>
    private RayHit? FindTouched(DragItemComponent area, Ray ray)
    {
        if (World.Physics.Raycast(ray, DragBounds.MaxDistance, area.LayerMask, out var hit))
            return hit;
        World.Physics.BoxCastAll(
            ray.Origin,
            new Vector3(Fingertip),
            ray.Direction,
            DragBounds.MaxDistance,
            area.LayerMask,
            touched
        );
        return touched is [var nearest, ..] ? nearest : null;
    }

    private void BeginDrag(DragItemComponent area, PointerEvent pointer)
    {
        if (!area.DragItemTable.TryGetValue(pointer.Finger, out var data))
            return;
        var body = data.Rigidbody;
        // It follows this finger alone: others that touch it would take it away when they lift.
        foreach (var (finger, held) in area.DragItemTable)
            if (held.Rigidbody == body && finger != pointer.Finger)
                area.DragItemTable.Remove(finger);
        var middle = data.Collider.Bounds.Center;
        var onScreen = camera.WorldToScreen(middle);
        data.Offset = new Vector2(onScreen.X, onScreen.Y) - pointer.PressPosition;
        data.CenterOffset = body.Transform.InverseTransformDirection(
            body.Transform.Position - middle
        );
        data.Start = body.Transform.WorldPose;
        data.Bounds = body.SceneObject.GetInChildren<MeshRenderer>()?.Bounds ?? default;
        if (OpeningComponent.FindDish(body.SceneObject) is { } dish)
        {
            // Held as high as it lay on a heap, it would drop away from the finger beside the dish.
            middle.Y = MathF.Max(dish.Center.Y, dish.Transform.Position.Y + data.Bounds.Extents.Y);
            data.Distance = new();
        }
        data.Plane = PlaneThrough(middle, area.DragPlane);
        body.IsKinematic = true;
        area.Dragging.Value = true;
        area.DragItemTable[pointer.Finger] = data;
    }

    private Plane PlaneThrough(Vector3 point, DragPlane way)
    {
        var normal = Vector3.UnitY;
        if (way == DragPlane.Vertical)
        {
            // The camera looks along its -z, so its +z comes back to the child.
            var towardsChild = camera.Transform.Forward with
            {
                Y = 0,
            };
            normal = Vector3.Normalize(towardsChild);
        }
        return new(normal, -Vector3.Dot(normal, point));
    }

    private void Drag(DragItemComponent area, PointerEvent pointer)
    {
        if (!area.DragItemTable.TryGetValue(pointer.Finger, out var data))
            return;
        var ray = camera.ScreenRay(pointer.Position + data.Offset);
        var overOpening = bounds.FindPlaceOverOpening(area, data, ray, out var opening);
        if (opening?.Laying != null)
            data.Distance ??= new();
        if ((overOpening ?? bounds.FindPlace(area, data, ray)) is { } point)
        {
            // Not from the ray's origin, which lies a little before the camera.
            point = data.Distance?.Hold(point, camera.Transform.Position) ?? point;
            var body = data.Rigidbody.Transform;
            var place = point + body.TransformDirection(data.CenterOffset);
            // Let go over an opening, it drops in, however fast the finger was.
            data.Delta = overOpening == null ? place - body.Position : Vector3.Zero;
            data.MovedFrame = World.Clock.Frame;
            data.Opening = opening;
            area.DragItemTable[pointer.Finger] = data;
            // Lifted over the others, it must not push them aside on the way.
            if (area.LiftsFood)
                data.Rigidbody.Place(place);
            else
                body.Position = place;
            pointer.Carried = body.SceneObject;
        }
        EventSystem.Publish(new DraggedIngredientEvent());
    }

    // One tick later, so that flipping and throwing still find what the finger held.
    private static void ReleaseLater(DragItemComponent area, PointerEvent pointer) =>
        Observable.NextFrame().Subscribe(_ => LetGo(area, pointer));

    private static void LetGo(DragItemComponent area, PointerEvent pointer)
    {
        if (!area.Holds(pointer))
            return;
        area.DragItemTable.Remove(pointer.Finger);
        area.Dragging.Value = false;
    }

    /// <summary>It fell, and is brought back. Other fingers keep what they hold.</summary>
    private static void LetGoOf(DragItemComponent area, Body? fallen)
    {
        foreach (var data in area.DragItemTable.Values)
            if (data.Rigidbody == fallen)
            {
                data.Pointer.Carried = null;
                LetGo(area, data.Pointer);
            }
    }

    /// <summary>All fingers lose their hold, and nothing stays in the air.</summary>
    private static void LetGoOfAll(DragItemComponent area)
    {
        foreach (var data in area.DragItemTable.Values)
        {
            data.Pointer.Carried = null;
            if (data.Rigidbody.IsAlive())
                data.Rigidbody.IsKinematic = false;
        }
        area.DragItemTable.Clear();
        area.Dragging.Value = false;
    }
}
