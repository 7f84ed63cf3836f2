using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>A tapped piece of food hops, turns over in the air and falls back; not from a dish that is laid out.</summary>
public sealed class FlipItemSystem : SystemBehaviour
{
    private Group cameras = null!;
    private Group flipItems = null!;

    protected override void OnInitialize()
    {
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        flipItems = CreateGroup(
            typeof(TouchItemComponent),
            typeof(DragItemComponent),
            typeof(FlipItemComponent)
        );
    }

    protected override void OnEnable() =>
        BeginWithFirst(cameras, _ => ForEach(flipItems, SetUpFlipArea));

    private void SetUpFlipArea(IEntity entity)
    {
        var area = entity.Require<DragItemComponent>();
        var flip = entity.Require<FlipItemComponent>();
        entity
            .Require<TouchItemComponent>()
            .OnPointerUp.Subscribe(pointer => Flip(area, flip, pointer))
            .AddTo(Disposer, flip);
    }

    private void Flip(DragItemComponent area, FlipItemComponent flip, PointerEvent pointer)
    {
        if (
            pointer.IsDragging
            || pointer.IsCutOff
            || !area.DragItemTable.TryGetValue(pointer.Finger, out var held)
            || OpeningComponent.IsLaidOut(held.Rigidbody.SceneObject)
            || !flip.FlipItemTable.TryAdd(pointer.Finger, held.Rigidbody.Transform)
        )
            return;
        var body = held.Rigidbody;
        var collider = held.Collider;
        body.IsKinematic = true;
        var writes = body.KinematicWrites;

        var bounds = collider.Bounds;
        var middle = bounds.Center;
        var top = middle + new Vector3(0, HopHeight(flip, bounds), 0);
        // The first of the two: it ends the turn, too, before that has turned food that was taken meanwhile.
        var rise = ValueTween.Of(middle, top, flip.Duration, at => middle = at).EndingWith(body);
        var turn = body
            .Transform.TurnTo(
                Turn.Euler(body.Transform.EulerAngles + DrawTurn()),
                0.75 * flip.Duration
            )
            .After(0.125 * flip.Duration)
            .OnStep(Recentre);
        rise.OnStep(Recentre).OnKill(Land);

        void Recentre()
        {
            if (IsTaken())
                rise.Kill();
            else
                body.Transform.Position += middle - collider.Bounds.Center;
        }

        void Land()
        {
            turn.Kill();
            flip.FlipItemTable.Remove(pointer.Finger);
            // The child may catch it in the air; then it belongs to the finger.
            if (area.Carries(body))
                return;
            if (!IsTaken())
                body.IsKinematic = false;
            if (area.Holds(pointer))
                area.DragItemTable.Remove(pointer.Finger);
        }

        // By a finger, or on its way aside for food that is laid there.
        bool IsTaken() => area.Carries(body) || body.IsKinematic && body.KinematicWrites != writes;
    }

    private static float HopHeight(FlipItemComponent flip, in Bounds bounds)
    {
        var size = MathF.Max(bounds.Extents.X, MathF.Max(bounds.Extents.Y, bounds.Extents.Z));
        var height = MathF.Max(1.5f * size, flip.Power);
        if (flip.Ceiling.OrNull() is not { } ceiling)
            return height;
        var room = ceiling.Bounds.Min.Y - size - bounds.Center.Y;
        return Math.Clamp(height, 0, MathF.Max(room, 0));
    }

    /// <summary>Half a turn, sideways or forwards, either way round.</summary>
    private Vector3 DrawTurn()
    {
        var axis = World.Chance.Next(2) == 0 ? Vector3.UnitZ : Vector3.UnitX;
        return World.Chance.Next(2) == 0 ? axis * 180 : axis * -180;
    }
}
