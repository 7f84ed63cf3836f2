/*
 * Drags one served portion with a pointer and sends it back afterwards. The constructor ties the
 * pointer streams of the portion and its pieces to Press, Move and Release, which set the finger,
 * the target and the selection. Follow, to be called every tick, then glides the transform towards
 * the target. The touch's IsSelected is the shared switch: Follow, Move and Release do nothing
 * while it is false. Settle records the origin to which Release flies back, and Dispose ends the
 * subscriptions and a flight under way.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dish.Portions;

/// <summary>
/// One portion under the finger. It moves in the upright plane in which it was served, stays above what lies below it,
/// and flies back when it is let go.
/// </summary>
internal sealed class PortionDrag : IDisposable
{
    private readonly CompositeDisposable subscriptions = [];
    private readonly DishPartSelectionSystem system;
    private readonly DishPartComponent part;
    private readonly InteractableComponent touch;
    private readonly Camera camera;
    private PointerEvent? finger;
    /// <summary>
    /// False from the press until the first Move; till then Follow neither lifts nor clamps the
    /// portion.
    /// </summary>
    private bool hasMoved;
    private Tween? returnMove;
    private Vector3 origin;
    private Vector3 target;
    private Vector3 velocity;
    private float offset;
    private float offsetVelocity;

    public PortionDrag(DishPartSelectionSystem system, IEntity portion, IEntity rig)
    {
        this.system = system;
        part = portion.Require<DishPartComponent>();
        touch = portion.Require<InteractableComponent>();
        camera = rig.Require<Camera>();
        Settle();
        var view = rig.Require<CameraComponent>();
        // The resting place is taken anew when the camera rests at the feeding view, but not
        // during a hold, when the finger's position would become the origin.
        Observable
            .Merge(view.State.AsUnitObservable(), view.CameraTarget.AsUnitObservable())
            .Where(_ => view.RestsAt(CameraTargetTag.Feeding) && !touch.IsSelected.Value)
            .Subscribe(_ => Settle())
            .AddTo(subscriptions);
        // Loose pieces listen for their own touches, which then don't reach the portion.
        part.SceneObject.Pointer();
        // Inactive pieces are included, so that one shown later is heard too.
        foreach (
            var relay in part.SceneObject.GetAllInChildren<PointerStreams>(includeInactive: true)
        )
        {
            relay.Down.Where(Counts).Subscribe(Press).AddTo(subscriptions);
            relay.Drag.Where(Counts).Subscribe(Move).AddTo(subscriptions);
            // One gesture may send both Up and EndDrag. The second finds IsSelected false in
            // Release and starts no second flight.
            relay
                .Up.Merge(relay.EndDrag)
                .Where(Counts)
                .Subscribe(_ => Release())
                .AddTo(subscriptions);
        }
        touch
            .IsInteractable.Where(static isOn => !isOn)
            .Subscribe(_ => Release())
            .AddTo(subscriptions);
        // A portion that is switched off is deselected without a flight home.
        part.SceneObject.Activity()
            .Deactivated.DelayFrame(1)
            .Subscribe(_ => Deselect())
            .AddTo(subscriptions);
    }

    public DishPartComponent Part => part;

    /// <summary>It lies on the dish: no finger holds it, and nobody has eaten it.</summary>
    public bool IsFree =>
        part.SceneObject.ActiveInHierarchy && touch.IsInteractable.Value && !touch.IsSelected.Value;

    /// <summary>Also what was eaten.</summary>
    public bool IsAtRest => !touch.IsSelected.Value && returnMove is null or { IsOver: true };

    private Transform Transform => part.Transform;

    private bool IsFoodReady => system.StreamSystem.FoodReady;

    public bool IsHeldBy(PointerEvent pointer) => finger == pointer;

    /// <summary>In pixels, from the nearest of its pieces.</summary>
    public float DistanceTo(Vector2 place)
    {
        // Stays at float.MaxValue if no piece is alive, so such a portion loses every comparison
        // for the nearest.
        var least = float.MaxValue;
        foreach (var piece in part.Pieces)
            if (piece.IsAlive())
            {
                // A piece without visible meshes is measured from its transform's position.
                var middle = VisibleBox.Around([piece])?.Center ?? piece.Position;
                var seen = camera.WorldToScreen(middle);
                least = MathF.Min(least, Vector2.Distance(place, new(seen.X, seen.Y)));
            }
        return least;
    }

    public void Follow()
    {
        if (!touch.IsSelected.Value)
            return;
        // Every tick, because a finger that rests sends nothing while the portion still glides over the plate's rim.
        if (hasMoved)
            offset = Damping.SmoothDamp(
                offset,
                Transform.GetOffset(part.VisibleBounds),
                ref offsetVelocity,
                part.SmoothTime
            );
        // Before the first Move the target is where Press found the portion, so a mere tap doesn't
        // shift it.
        var goal = hasMoved
            ? Transform.GetClampedHeight(part.ConstraintMask, part.VisibleBounds, target, offset)
            : target;
        Transform.Position = Damping.SmoothDamp(
            Transform.Position,
            goal,
            ref velocity,
            part.SmoothTime
        );
    }

    public void Press(PointerEvent pointer)
    {
        if (!IsFoodReady || !touch.IsInteractable.Value)
            return;
        // The flight must end first, or it and Follow would both write the position. The origin
        // stays as it was, so a portion caught halfway still returns to its old place.
        returnMove?.Kill();
        (target, velocity, offset, offsetVelocity) = (Transform.Position, Vector3.Zero, 0, 0);
        (finger, hasMoved) = (pointer, false);
        touch.IsSelected.Value = true;
    }

    public void Move(PointerEvent pointer)
    {
        if (!IsFoodReady || !touch.IsSelected.Value)
            return;
        // The Carried mark passes from the last pointer event to this one, which may be another
        // object.
        finger?.Carried = null;
        (finger, hasMoved) = (pointer, true);
        finger.Carried = part.SceneObject;
        // The plane goes through the portion and faces along Z, so the drag keeps its depth. If
        // the ray doesn't meet it, the last target stays.
        target =
            camera.ScreenRay(pointer.Position).Meet(Transform.Position, Vector3.UnitZ) ?? target;
    }

    public void Release()
    {
        if (!IsFoodReady || !touch.IsSelected.Value)
            return;
        // Deselecting comes first, so that Follow stops steering before the flight begins.
        Deselect();
        // Makes the speed the same for every distance: .6 away at a BackSpeed of 2 takes .3
        // seconds.
        var seconds = Vector3.Distance(Transform.Position, origin) / system.BackSpeed;
        returnMove = Transform.MoveTo(origin, seconds).Eased(Ease.Linear);
    }

    /// <summary>Fixes the pieces where they lie, and makes this the place to come back to.</summary>
    public void Settle()
    {
        // Kinematic bodies are not moved by gravity or collisions, so the heap keeps its shape
        // while it is carried.
        foreach (var piece in part.Pieces)
            piece.OrNull()?.SceneObject.GetInChildren<Body>()?.IsKinematic = true;
        origin = target = Transform.Position;
        // The centre is stored in the portion's own space and so travels with it; the size stays
        // as measured in the world. With nothing visible the former bounds remain.
        if (VisibleBox.Around([Transform]) is { } box)
            part.VisibleBounds = box with { Center = Transform.InverseTransformPoint(box.Center) };
    }

    public void Dispose()
    {
        subscriptions.Dispose();
        returnMove?.Kill();
    }

    private bool Counts(PointerEvent pointer) => !pointer.IsSecondTo(finger);

    /// <summary>
    /// Unlike Release it asks for no ready food and starts no flight, so it also clears a hold when
    /// Release would refuse.
    /// </summary>
    private void Deselect()
    {
        finger?.Carried = null;
        finger = null;
        touch.IsSelected.Value = false;
    }
}
