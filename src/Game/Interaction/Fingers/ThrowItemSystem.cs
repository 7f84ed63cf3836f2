using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>Food that a finger lets go of flies on as the finger moved.</summary>
public sealed class ThrowItemSystem : SystemBehaviour
{
    private const float MaxSpeed = 3;

    // Two ticks without a move, and the finger held still.
    private const int FreshTicks = 2;

    /// <summary>On the logical screen: food on a dish that is let go closer to where it lay was only nudged.</summary>
    public const float LongestNudge = 25;

    private Group cameras = null!;
    private Group dragItems = null!;

    protected override void OnInitialize()
    {
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        dragItems = CreateGroup(typeof(TouchItemComponent), typeof(DragItemComponent));
    }

    protected override void OnEnable() =>
        BeginWithFirst(cameras, _ => ForEach(dragItems, SetUpThrowArea));

    private void SetUpThrowArea(IEntity entity)
    {
        var area = entity.Require<DragItemComponent>();
        var flip = entity.GetComponent<FlipItemComponent>();
        entity
            .Require<TouchItemComponent>()
            .OnPointerUp.Subscribe(pointer =>
            {
                if (!IsHopping(area, flip, pointer.Finger))
                    Throw(area, pointer);
            })
            .AddTo(Disposer, area);
    }

    /// <summary>The finger's last tapped piece may still hop while it lets go of the next.</summary>
    private static bool IsHopping(DragItemComponent area, FlipItemComponent? flip, int finger) =>
        flip != null
        && flip.FlipItemTable.TryGetValue(finger, out var hopping)
        && area.DragItemTable.TryGetValue(finger, out var held)
        && held.Rigidbody.Transform == hopping;

    private void Throw(DragItemComponent area, PointerEvent pointer)
    {
        if (!area.DragItemTable.Remove(pointer.Finger, out var held))
            return;
        // The end of the drag is told one tick later, as after any other release.
        Observable.NextFrame().Subscribe(_ => area.Dragging.Value = false);
        if (
            !held.Rigidbody.IsAlive()
            || !pointer.IsDragging && OpeningComponent.IsLaidOut(held.Rigidbody.SceneObject)
        )
            return;
        if (
            held.Opening.OrNull()?.Laying is { InputAction: LayingAction laying } dish
            && held.Rigidbody.Get<Collider>() is { } piece
        )
        {
            // Served meanwhile, it has travelled far with its dish.
            var isServed = held.Rigidbody.SceneObject.GetInParents<DishPartComponent>() != null;
            if (pointer.Way.Length() < LongestNudge && !isServed)
                laying.Nudge(dish, piece, Nudge(held, pointer));
            else
                laying.LayAgain(dish, piece, held.Start.Position);
            return;
        }
        // From where it was held up, it would fall nearer to the child than the finger points.
        if (held.Distance != null)
            PutDown(held);
        held.Rigidbody.IsKinematic = false;
        if (!pointer.IsCutOff && World.Clock.Frame - held.MovedFrame <= FreshTicks)
            held.Rigidbody.Velocity += Speed(held.Delta);
        if (area.LiftsFood)
            PassThroughUntilLanded(held, area.ConstrainMask);
    }

    private void PutDown(in DragItemData held)
    {
        var (middle, eye) = (held.Collider.Bounds.Center, World.Eye());
        var onTable = World.SamePlaceAt(-held.Plane.D, middle);
        var way = Vector3.Normalize(middle - eye);
        var free = World.Physics.FreeWay(
            held.Collider,
            way,
            Vector3.Distance(middle, onTable),
            Layers.Mask("Static")
        );
        held.Rigidbody.Place(held.Rigidbody.Transform.Position + way * free);
    }

    /// <summary>Moves it at its height, and over what rises there, such as a bowl's wall.</summary>
    private Pose Nudge(in DragItemData held, PointerEvent pointer)
    {
        var (eye, offset) = (World.Pointer.Eye!, held.Offset);
        var (start, normal) = (held.Start, held.Plane.Normal);
        var way = PointAt(pointer.Position) - PointAt(pointer.PressPosition) ?? Vector3.Zero;
        return start with { Position = start.Position + way + Vector3.UnitY * way.Length() };

        Vector3? PointAt(Vector2 place) =>
            eye.ScreenRay(place + offset).Meet(start.Position, normal);
    }

    private static Vector3 Speed(Vector3 step)
    {
        var speed = step / Clock.Delta;
        return speed.Length() > MaxSpeed ? Vector3.Normalize(speed) * MaxSpeed : speed;
    }

    private void PassThroughUntilLanded(DragItemData held, int surfaces)
    {
        var passed = new List<Collider>();
        var flight = new SerialDisposable();
        flight.Disposable = held.Rigidbody.Contacts.Entered.Subscribe(touch =>
        {
            if (!held.Collider.IsAlive())
            {
                flight.Dispose();
                return;
            }
            var other = touch.Other;
            if (!surfaces.Contains(other.SceneObject.Layer))
            {
                World.Physics.IgnoreCollision(held.Collider, other);
                passed.Add(other);
                return;
            }
            flight.Dispose();
            foreach (var collider in passed)
                if (collider.IsAlive())
                    World.Physics.IgnoreCollision(held.Collider, collider, ignore: false);
        });
    }
}
