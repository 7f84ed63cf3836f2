using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Fluids.Stirring;

/// <summary>A spoon in water turns round the pot's middle to face the finger, sweeps food along, and spins on when it is let go.</summary>
public sealed class FluidStirringSystem : StirringSystem
{
    /// <summary>A single push counts as this many seconds of its force.</summary>
    private const float PushSeconds = 0.02f;
    private const float MassFactor = 10;

    /// <summary>Seconds of spinning on, for each update of a stroke.</summary>
    private const float MomentumFactor = 0.01f;

    // One set for all stirrers: only one is held at a time.
    private Vector3 previousForward;
    private Vector3 previousColliderPosition;
    private int stirDirection;
    private float rotationDelta;
    private float momentum;
    private Tween? momentumTween;

    /// <summary>The push by ten times the mass: a noodle gets as fast as a slice, a pumpkin hardly moves.</summary>
    [Persistent]
    public Curve MassRange { get; set; } =
        new(new CurveKey(0, 0, 10, 10), new CurveKey(1, 10, 10, 0));

    protected override bool Serves(IEntity stirrer) => stirrer.HasComponent<WaterComponent>();

    protected override Observable<Collider> Meetings(Collider own) => own.Visitors.Entered;

    protected override void Grab(StirrerComponent stirrer, PointerEvent pointer)
    {
        momentumTween?.Kill();
        (stirDirection, rotationDelta, momentum) = (0, 0, 0);
        previousColliderPosition = stirrer.Collider!.Transform.Position;
        previousForward = stirrer.Transform.Forward;
        stirrer.Collider.Enabled = true;
        UpdateStirring(stirrer, pointer);
    }

    protected override void Drag(StirrerComponent stirrer, PointerEvent pointer) =>
        UpdateStirring(stirrer, pointer);

    protected override void Release(StirrerComponent stirrer, PointerEvent pointer)
    {
        // A finger that lifts where it was last seen would end the stroke with a step of nothing, and so any spin.
        if (pointer.Delta != Vector2.Zero)
            UpdateStirring(stirrer, pointer);
        var sign = momentum >= 0 ? 1 : -1;
        stirDirection = sign * Math.Abs(stirDirection);
        momentumTween = ValueTween
            .Of(
                sign * rotationDelta,
                0,
                MathF.Abs(momentum),
                degrees => stirrer.Transform.Rotate(new(0, degrees, 0))
            )
            .OnKill(() => stirrer.Collider.OrNull()?.Enabled = false)
            .EndingWith(stirrer);
    }

    protected override void Push(StirrerComponent stirrer, Body body)
    {
        var way = stirrer.Transform.Right - stirrer.Transform.Forward;
        body.IsKinematic = false;
        body.AddImpulse(
            way
                * (
                    stirrer.Force
                    * stirDirection
                    * MassRange.At(body.Mass * MassFactor)
                    * PushSeconds
                )
        );
        EventSystem.Publish(new DraggedIngredientEvent());
    }

    private void UpdateStirring(StirrerComponent stirrer, PointerEvent pointer)
    {
        if (Aim(pointer) is not { } point)
            return;
        var (pivot, blade) = (stirrer.Transform, stirrer.Collider!.Transform);
        pivot.LookAt(point with { Y = pivot.Position.Y });
        stirDirection = MathF.Sign(
            Vector3.Dot(blade.Right, blade.Position - previousColliderPosition)
        );
        rotationDelta = float.RadiansToDegrees(
            MathF.Acos(Math.Clamp(Vector3.Dot(blade.Forward, previousForward), -1, 1))
        );
        (previousColliderPosition, previousForward) = (blade.Position, pivot.Forward);
        momentum += MomentumFactor * stirDirection;
    }
}
