using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>One dirty plate under the finger. Let go above the bucket it flies in; anywhere else it flies back.</summary>
internal sealed class PlateDrag : IDisposable
{
    private const float Lift = 0.3f;
    private const float RayLength = 10;
    private const float SecondsPerMetre = 0.5f;

    private readonly SimpleDishwareSystem system;
    private readonly Transform plateTransform;
    private readonly IDisposable subscriptions;
    private LevelGrip grip;
    private Vector3 origin;
    private Tween? flight;

    /// <summary>False from the touch until the plate has landed.</summary>
    private bool touchable = true;
    private bool draggable;

    public PlateDrag(SimpleDishwareSystem system, Transform plateTransform)
    {
        (this.system, this.plateTransform) = (system, plateTransform);
        var pointer = plateTransform.SceneObject.SinglePointer();
        subscriptions = Disposable.Combine(
            pointer.Down.Where(_ => touchable).Subscribe(Take),
            pointer.Drag.Where(_ => draggable).Subscribe(Move),
            pointer.Up.Where(_ => !touchable).Subscribe(_ => Release())
        );
    }

    public void Dispose()
    {
        subscriptions.Dispose();
        flight?.Kill();
    }

    private void Take(PointerEvent finger)
    {
        origin = plateTransform.Position;
        grip = new(system.MainCamera, origin, finger.Position);
        (touchable, draggable) = (false, system.IsBucketThere);
    }

    private void Move(PointerEvent finger)
    {
        if (grip.PlaceFor(finger.Position) is not { } place)
            return;
        flight?.Kill();
        finger.Carried = plateTransform.SceneObject;
        plateTransform.Position = place + Vector3.UnitY * Lift;
    }

    private void Release()
    {
        var bucket = FindBucketBelow();
        var destination = bucket?.InputAnchor!.Position ?? origin;
        // A plate that is tapped in flight must not arrive twice.
        flight?.Kill();
        flight = plateTransform
            .MoveTo(
                destination,
                Vector3.Distance(plateTransform.Position, destination) * SecondsPerMetre
            )
            .OnComplete(() =>
            {
                (touchable, draggable) = (true, false);
                bucket?.Dishware.Add(plateTransform);
            });
    }

    private BucketComponent? FindBucketBelow() =>
        plateTransform.World.Physics.Raycast(
            plateTransform.Position,
            -Vector3.UnitY,
            RayLength,
            LayerMaskUtilities.KitchenwareMask,
            out var hit
        )
            ? hit.Collider.Get<BucketComponent>()
            : null;
}
