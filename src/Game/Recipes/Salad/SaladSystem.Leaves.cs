using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Recipes.Salad;

// A leaf's way: on the head, torn loose and under the finger, flying, and in pieces in the bowl.
public sealed partial class SaladSystem
{
    private const float FollowRate = 100;
    private const float TurnDegreesPerDrag = 14;

    /// <summary>Hollow side up and tip towards the child. Upright, a leaf would be seen edge-on and its pieces land on edge.</summary>
    private static readonly Quaternion Lying = Turn.Euler(100, 0, 0);

    private static readonly RangedFloat Spin = new(-5, 5);

    /// <summary>Leaves and pieces that have left their head. They go with the recipe, wherever they lie.</summary>
    private readonly List<SceneObject> released = [];

    /// <summary>Only y counts: how high above the head's foot a leaf is carried.</summary>
    [Persistent]
    public Vector3 LeafDragOffset { get; set; }

    [Persistent]
    public float LeafTweenTime { get; set; } = 0.5f;

    /// <summary>How far from the bowl's middle leaves land, one beside the other: in one place they would pile up.</summary>
    [Persistent]
    public float LandingRadius { get; set; }

    private IDisposable SetUpLeaf(LettuceComponent head, Transform leaf)
    {
        // The finger that has torn it off.
        PointerEvent? holder = null;
        var touches = leaf.SceneObject.Pointer();
        var pauses = Observable.FromEvent<bool>(
            told => World.Paused += told,
            told => World.Paused -= told
        );
        return Disposable.Combine(
            touches
                .Drag.Where(finger =>
                    head.IsSelected.Value
                    && isReadyToDrag.Value
                    && head.Leaves.Contains(leaf)
                    && (holder ?? finger) == finger
                )
                .Subscribe(Drag),
            Observable
                .Merge(
                    touches.EndDrag.Where(finger => finger == holder).AsUnitObservable(),
                    pauses.AsUnitObservable()
                )
                .Where(_ => holder != null && head.Leaves.Contains(leaf))
                .Subscribe(_ => Release(head, leaf))
        );

        void Drag(PointerEvent finger)
        {
            if (holder != null)
                Carry(head, leaf, finger);
            else if (PullTowardsBowl(leaf, finger) > head.PickForce)
            {
                holder = finger;
                EventSystem.Publish(new PulledLettuceLeafEvent());
            }
        }
    }

    /// <summary>Metres, since the last drag event.</summary>
    private float PullTowardsBowl(Transform leaf, PointerEvent finger)
    {
        // Fingers go through the worktop, so beside the head there may be no hit.
        var now = finger.Hit.Object == null ? leaf.Position : finger.Hit.Point;
        var before = mainCamera.ScreenToWorld(
            mainCamera.WorldToScreen(now) - new Vector3(finger.Delta, 0)
        );
        return Vector3.Dot(now - before, Vector3.Normalize(inputAnchor.Position - leaf.Position));
    }

    private void Carry(LettuceComponent head, Transform leaf, PointerEvent finger)
    {
        var depth = mainCamera.WorldToScreen(leaf.Position).Z;
        var target = mainCamera.ScreenToWorld(new(finger.Position, depth)) with
        {
            Y = head.Transform.Position.Y + LeafDragOffset.Y,
        };
        leaf.Position = Vector3.Lerp(leaf.Position, target, MathF.Min(FollowRate * Clock.Delta, 1));
        leaf.Rotation = Turn.Towards(leaf.Rotation, Lying, TurnDegreesPerDrag);
        finger.Carried = leaf.SceneObject;
    }

    private void Release(LettuceComponent head, Transform leaf)
    {
        var subLeaves = leaf.SceneObject.GetAllInChildren<LettucePieceComponent>();
        if (!head.IsAlive() || subLeaves.Count == 0)
            return;
        foreach (var piece in subLeaves)
        {
            piece.IsPulled = true;
            released.Add(piece.SceneObject);
            EventSystem.Publish(new RecordLettuceAdd(piece.SceneObject));
        }
        head.Leaves.Remove(leaf);
        // The head goes before its last leaf has landed, and would take it along.
        leaf.SceneObject.SetParent(LettuceParent!.SceneObject);
        released.Add(leaf.SceneObject);
        leaf.TurnTo(Turn.Euler(0, 360 * World.Chance.NextSingle(), 0) * Lying, LeafTweenTime);
        var aside = Turn.Euler(0, head.RotateDegree * head.Leaves.Count, 0);
        var landing =
            inputAnchor.Position + Vector3.Transform(Vector3.UnitZ * LandingRadius, aside);
        leaf.MoveTo(landing, LeafTweenTime).OnComplete(() => FallApart(leaf, subLeaves));
    }

    private void FallApart(Transform leaf, List<LettucePieceComponent> subLeaves)
    {
        foreach (var piece in subLeaves.Where(static piece => piece.IsAlive()))
        {
            var (body, chance) = (piece.Get<Body>()!, World.Chance);
            piece.Get<SheetCollider>()!.Enabled = true;
            body.IsKinematic = false;
            body.AngularVelocity = new(Spin.Draw(chance), Spin.Draw(chance), Spin.Draw(chance));
            if (piece.Transform.Parent == leaf)
                piece.SceneObject.SetParent(LettuceParent!.SceneObject);
        }
        leaf.SceneObject.Destroy();
    }
}
