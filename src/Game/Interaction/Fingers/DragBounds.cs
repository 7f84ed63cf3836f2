using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>Where held food may be: within the area's box, or on top of what lies below it and before the wall.</summary>
internal sealed class DragBounds(PhysicsWorld physics)
{
    public const float MaxDistance = 10;

    /// <summary>Metres towards the child by which food is held up over a dish, and over the table beside it.</summary>
    private const float Height = .12f;

    /// <summary>Food fills about this share of a box around it.</summary>
    private const float Thick = .5f;

    /// <summary>Between held food and a wall.</summary>
    private const float Gap = 0.002f;

    /// <summary>Between held food and a vessel's rim.</summary>
    private const float RimGap = 0.015f;

    private readonly List<RayHit> raycastHits = new(100);

    /// <summary>The middle of the food, for a finger that points along the ray; none, if it points nowhere.</summary>
    public Vector3? FindPlace(DragItemComponent area, in DragItemData data, Ray ray)
    {
        var met = ray.Meet(data.Plane.Normal * -data.Plane.D, data.Plane.Normal);
        return (met ?? MeetWall(area, data, ray, MaxDistance)) is { } point
            ? Keep(area, data, ray, point)
            : null;
    }

    /// <summary>
    /// The same for a finger that points at a vessel's opening: clear of the rim, on top of what is inside. None over a dish.
    /// </summary>
    public Vector3? FindPlaceOverOpening(
        DragItemComponent area,
        in DragItemData data,
        Ray ray,
        out OpeningComponent? opening
    )
    {
        opening = area.LiftsFood
            ? FindOpening(area, ray) ?? FindDishLeft(data, ray) ?? FindHeapBehind(data, ray)
            : null;
        if (opening is not { Laying: null })
            return null;
        var heldAt = -data.Plane.D;
        var level = opening.Center with { Y = MathF.Max(opening.Center.Y, heldAt) };
        if (ray.Meet(level, Vector3.UnitY) is not { } point)
            return null;
        var size = data.Bounds.Extents;
        point = opening.KeepInside(point, MathF.Max(size.X, size.Z) + RimGap);
        return TryFindSurface(area, data, point, null, out var top)
            ? point with
            {
                Y = MathF.Max(top + size.Y, opening.Center.Y),
            }
            : point;
    }

    /// <summary>Held up, and before all that it would touch. Other food would hide what the child holds.</summary>
    /// <param name="middle">Where it would be on the dish or on the table.</param>
    public Vector3 HoldUp(Vector3 middle, Vector3 eye, Vector3 size, Body? held = null)
    {
        var sight = Vector3.Normalize(middle - eye);
        var distance = Vector3.Distance(middle, eye) - Height;
        var layers = LayerMaskUtilities.FoodGroundMask;
        physics.BoxCastAll(eye, size * Thick, sight, distance, layers, raycastHits);
        foreach (var hit in raycastHits)
            if (hit.Body != held && !IsHeld(hit.Body))
                return eye + sight * MathF.Max(hit.Distance, distance / 2);
        return eye + sight * distance;
    }

    private static bool IsHeld(Body? body) =>
        body != null && body.World.Pointer.Carries(body.SceneObject);

    private OpeningComponent? FindOpening(DragItemComponent area, Ray ray)
    {
        if (area.DragPlane != DragPlane.Horizontal)
            return null;
        // Where food from a tray would drop onto a dish, it is also held over it.
        var layers = area.ConstrainMask | 1 << LayerUtilities.InputAnchorLayer;
        physics.RaycastAll(ray.Origin, ray.Direction, MaxDistance, layers, raycastHits);
        foreach (var hit in raycastHits)
            if (
                hit.Body is { } body
                && !area.Holds(body)
                && (body.Get<OpeningComponent>() ?? OpeningComponent.FindDish(body.SceneObject))
                    is { } opening
                && (opening.Laying != null || opening.IsMetBy(ray))
            )
                return opening;
        return null;
    }

    /// <summary>The dish from which it is taken, for a short way. At the edge, the middle of tall food is seen beside it.</summary>
    private static OpeningComponent? FindDishLeft(in DragItemData data, Ray ray)
    {
        var (middle, size) = (data.Bounds.Center, data.Bounds.Extents);
        var start = new Ray(ray.Origin, Vector3.Normalize(middle - ray.Origin));
        return
            OpeningComponent.FindDish(data.Rigidbody.SceneObject) is { Center: var level } dish
            && start.Meet(level, Vector3.UnitY) is { } from
            && ray.Meet(level, Vector3.UnitY) is { } to
            && Vector3.Distance(from, to) < MathF.Min(size.X, size.Z)
            ? dish
            : null;
    }

    /// <summary>The dish of the food before whose edge it is held. Let go, it would fall behind that.</summary>
    private OpeningComponent? FindHeapBehind(in DragItemData data, Ray ray)
    {
        if (data.Distance == null)
            return null;
        // Not if they only just touch.
        var size = data.Bounds.Extents * (Thick / 2);
        var layers = LayerMaskUtilities.FoodMask;
        physics.BoxCastAll(ray.Origin, size, ray.Direction, MaxDistance, layers, raycastHits);
        foreach (var hit in raycastHits)
            if (hit.Body is { SceneObject: var food } body && body != data.Rigidbody)
                return IsHeld(body) ? null : OpeningComponent.FindDish(food);
        return null;
    }

    private Vector3 Keep(DragItemComponent area, in DragItemData data, Ray ray, Vector3 point)
    {
        if (area.ConstrainArea.OrNull() is { } box)
            return KeepInBox(box, area.DragPlane, data.Bounds.Extents, point);
        if (!area.LiftsFood)
            return point;
        if (data.Distance != null)
            return HoldUp(point, ray.Origin, data.Bounds.Extents, data.Rigidbody);
        if (area.DragPlane == DragPlane.Horizontal && PointsAt(area, ray, point) is { } thing)
            for (var share = 1f; share >= 0; share -= 0.25f)
            {
                var place = Vector3.Lerp(thing.Point, point, share);
                if (TryFindSurface(area, data, place, thing.Body, out var top))
                    return place with { Y = top + data.Bounds.Extents.Y };
            }
        var lowest = float.MinValue;
        if (MeetWall(area, data, ray, Vector3.Distance(ray.Origin, point)) is { } before)
            (point, lowest) = (before, before.Y);
        return TryFindSurface(area, data, point, null, out var height)
            ? point with
            {
                Y = MathF.Max(height + data.Bounds.Extents.Y, lowest),
            }
            : point;
    }

    /// <summary>
    /// Before the kitchen's wall, food is held up where the finger is. On the counter's height it would be in the wall.
    /// </summary>
    private Vector3? MeetWall(DragItemComponent area, in DragItemData data, Ray ray, float distance)
    {
        if (!area.LiftsFood)
            return null;
        physics.BoxCastAll(
            ray.Origin,
            data.Collider.Bounds.Extents + new Vector3(Gap),
            ray.Direction,
            distance,
            area.ConstrainMask,
            raycastHits
        );
        foreach (var hit in raycastHits)
            if (hit.Body == null && hit.Normal.Y < 0.5f)
                return ray.At(hit.Distance);
        return null;
    }

    /// <summary>
    /// The vessel or food that the finger is on, if it isn't the counter. What hides behind a pot's wall, seen from the
    /// child, was meant for the pot.
    /// </summary>
    private RayHit? PointsAt(DragItemComponent area, Ray ray, Vector3 point)
    {
        var distance = Vector3.Distance(ray.Origin, point);
        physics.RaycastAll(ray.Origin, ray.Direction, distance, area.ConstrainMask, raycastHits);
        foreach (var hit in raycastHits)
            if (!area.Holds(hit.Body))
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
        physics.BoxCastAll(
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
            // What reaches down past the start is a wall.
            if (hit.Distance > 0 && !area.Holds(hit.Body))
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
}
