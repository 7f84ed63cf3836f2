using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>
/// Fingers pick up loose food and push it about, several at once. What happens when a finger is lifted is the business
/// of <see cref="FlipItemSystem"/> and <see cref="ThrowItemSystem"/>.
/// </summary>
public sealed class DragItemSystem : SystemBehaviour
{
    private const float MaxDistance = 10;

    private readonly List<RayHit> raycastHits = new(100);
    private Group cameras = null!;
    private Group dragItems = null!;
    private Camera camera = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        dragItems = CreateGroup(typeof(TouchItemComponent), typeof(DragItemComponent));
    }

    protected override void OnEnable() =>
        BeginWithFirst(
            cameras,
            entity =>
            {
                camera = entity.GetComponent<Camera>()!;
                dragItems.OnAdd().Where(_ => camera.IsAlive()).Subscribe(Serve).AddTo(Disposer);
            }
        );

    private void Serve(IEntity entity)
    {
        var touch = entity.GetComponent<TouchItemComponent>()!;
        var area = entity.GetComponent<DragItemComponent>()!;
        var interactable = entity.GetComponent<InteractableComponent>();
        if (interactable != null)
            Observable
                .NextFrame()
                .SelectMany(_ => area.Dragging.DistinctUntilChanged())
                .Subscribe(dragging => interactable.IsSelected.Value = dragging)
                .AddTo(Disposer)
                .AddTo(area)
                .AddTo(interactable);

        touch.OnPointerDown.Subscribe(IfActive(PickUp)).AddTo(Disposer).AddTo(area);
        touch.OnBeginDrag.Subscribe(IfActive(BeginDrag)).AddTo(Disposer).AddTo(area);
        touch.OnDrag.Subscribe(IfActive(Drag)).AddTo(Disposer).AddTo(area);
        touch.OnPointerUp.Subscribe(pointer => ReleaseLater(area, pointer)).AddTo(Disposer);
        EventSystem
            .OnEvent<ObjectRetrievalStarted>()
            .Subscribe(started => LetGoOfAll(area, started.Collider))
            .AddTo(Disposer)
            .AddTo(area);

        Action<PointerEvent> IfActive(Action<DragItemComponent, PointerEvent> act) =>
            pointer =>
            {
                if (touch.Interactable.Value)
                    act(area, pointer);
            };
    }

    private void PickUp(DragItemComponent area, PointerEvent pointer)
    {
        var ray = camera.ScreenRay(pointer.Position);
        if (!World.Physics.Raycast(ray, MaxDistance, area.LayerMask, out var hit))
            return;
        if (hit.Body is not { } body || body.Get<DraggableComponent>() == null)
            return;
        area.DragItemTable.TryGetValue(pointer.Finger, out var data);
        area.DragItemTable[pointer.Finger] = data with
        {
            Rigidbody = body,
            Collider = hit.Collider,
            Pointer = pointer,
        };
    }

    private void BeginDrag(DragItemComponent area, PointerEvent pointer)
    {
        if (!area.DragItemTable.TryGetValue(pointer.Finger, out var data))
            return;
        var body = data.Rigidbody;
        var middle = data.Collider.Bounds.Center;
        var onScreen = camera.WorldToScreen(middle);
        data.Plane = PlaneThrough(middle, area.DragPlane);
        data.Offset = new Vector2(onScreen.X, onScreen.Y) - pointer.PressPosition;
        data.CenterOffset = body.Transform.InverseTransformDirection(
            body.Transform.Position - middle
        );
        data.Bounds = body.SceneObject.GetInChildren<MeshRenderer>()?.Bounds ?? default;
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
        if (ray.Meet(data.Plane.Normal * -data.Plane.D, data.Plane.Normal) is { } point)
        {
            var body = data.Rigidbody.Transform;
            var place =
                KeepInBounds(area, data, ray, point) + body.TransformDirection(data.CenterOffset);
            data.Delta = place - body.Position;
            data.MovedFrame = World.Clock.Frame;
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

    private Vector3 KeepInBounds(
        DragItemComponent area,
        in DragItemData data,
        Ray ray,
        Vector3 point
    )
    {
        if (area.ConstrainArea.OrNull() is { } box)
            return KeepInBox(box, area.DragPlane, data.Bounds.Extents, point);
        if (!area.LiftsFood)
            return point;
        if (area.DragPlane == DragPlane.Horizontal && PointsAt(area, ray, point) is { } thing)
            for (var share = 1f; share >= 0; share -= 0.25f)
            {
                var place = Vector3.Lerp(thing.Point, point, share);
                if (TryFindSurface(area, data, place, thing.Body, out var top))
                    return place with { Y = top + data.Bounds.Extents.Y };
            }
        return TryFindSurface(area, data, point, null, out var height)
            ? point with
            {
                Y = height + data.Bounds.Extents.Y,
            }
            : point;
    }

    /// <summary>
    /// The vessel or food that the finger is on, if it isn't the counter. What hides behind a pot's wall, seen from the
    /// child, was meant for the pot.
    /// </summary>
    private RayHit? PointsAt(DragItemComponent area, Ray ray, Vector3 point)
    {
        var distance = Vector3.Distance(ray.Origin, point);
        World.Physics.RaycastAll(
            ray.Origin,
            ray.Direction,
            distance,
            area.ConstrainMask,
            raycastHits
        );
        foreach (var hit in raycastHits)
            if (!IsHeld(area, hit.Body))
                return hit.Body == null ? null : hit;
        return null;
    }

    /// <summary>The highest surface under the piece, if it were there; of this body, if one is asked for.</summary>
    private bool TryFindSurface(
        DragItemComponent area,
        in DragItemData data,
        Vector3 place,
        Body? wanted,
        out float height
    )
    {
        World.Physics.BoxCastAll(
            place + Vector3.UnitY,
            data.Collider.Bounds.Extents,
            -Vector3.UnitY,
            MaxDistance,
            area.ConstrainMask,
            raycastHits
        );
        // Two surfaces at least, of which the piece itself may be one, wherever it still is.
        var found = area.ConstrainMask.Contains(data.Collider.SceneObject.Layer) ? 1 : 0;
        var isWanted = wanted == null;
        height = 0;
        foreach (var hit in raycastHits)
        {
            isWanted |= hit.Body == wanted;
            if (hit.Body != data.Rigidbody)
                found++;
            if (!IsHeld(area, hit.Body))
                height = MathF.Max(height, hit.Point.Y);
        }
        return isWanted && found >= 2 && height > 0;
    }

    private static Vector3 KeepInBox(BoxCollider box, DragPlane way, Vector3 size, Vector3 point)
    {
        var room = box.Bounds.Extents - size;
        var at = box.Transform.InverseTransformPoint(point);
        if (way == DragPlane.Horizontal)
            at = new(Clamp(at.X, room.X), at.Y, Clamp(at.Z, room.Z));
        else if (box.Bounds.Extents.Z < size.X)
            at = new(Clamp(at.X, room.X), Clamp(at.Y, room.Y), at.Z);
        else
            at = new(at.X, Clamp(at.Y, room.Y), Clamp(at.Z, room.Z));
        return box.Transform.TransformPoint(at);
    }

    // Food larger than the box has crossed bounds: the lower one goes first.
    private static float Clamp(float value, float room) =>
        value < -room ? -room
        : value > room ? room
        : value;

    private static bool IsHeld(DragItemComponent area, Body? body)
    {
        if (body != null)
            foreach (var data in area.DragItemTable.Values)
                if (data.Rigidbody == body)
                    return true;
        return false;
    }

    // One tick later, so that flipping and throwing still find what the finger held.
    private static void ReleaseLater(DragItemComponent area, PointerEvent pointer) =>
        Observable
            .NextFrame()
            .Subscribe(_ =>
            {
                if (!area.Holds(pointer))
                    return;
                area.DragItemTable.Remove(pointer.Finger);
                area.Dragging.Value = false;
            });

    /// <summary>Something fell and is brought back: all fingers lose their hold, and nothing stays in the air.</summary>
    private static void LetGoOfAll(DragItemComponent area, Collider fallen)
    {
        foreach (var data in area.DragItemTable.Values)
        {
            data.Pointer.Carried = null;
            if (data.Rigidbody.IsAlive() && data.Rigidbody != fallen.Body)
                data.Rigidbody.IsKinematic = false;
        }
        area.DragItemTable.Clear();
        area.Dragging.Value = false;
    }
}
