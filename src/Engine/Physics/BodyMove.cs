using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Physics;

/// <summary>
/// A body that was moved along goes there during the tick, so it pushes what lies in its way instead of appearing around
/// it.
/// </summary>
internal sealed class BodyMove(RigidBody rigid)
{
    /// <summary>Metres. Farther than this in one tick, and it is put there instead of travelling.</summary>
    private const float Jump = 0.3f;

    private JVector start;
    private JQuaternion startRotation;
    private JVector target;
    private JQuaternion targetRotation;
    private JVector speed;
    private JVector spin;
    private bool isListed;

    public bool IsPlanned { get; private set; }

    /// <summary>From where it is now. True: the first time in this tick.</summary>
    public bool Plan()
    {
        if (!IsPlanned)
            (start, startRotation) = (rigid.Position, rigid.Orientation);
        IsPlanned = true;
        var isNew = !isListed;
        isListed = true;
        return isNew;
    }

    public void Cancel() => IsPlanned = false;

    /// <summary>Each of the body's two setters sorts all its shapes into the tree anew; once is enough.</summary>
    public void SetPose(JVector position, JQuaternion rotation)
    {
        rigid.Data.Position = position;
        rigid.Orientation = rotation;
    }

    /// <summary>Back to where it was, with the speed that brings it to where it was put.</summary>
    public void Begin()
    {
        (target, targetRotation) = (rigid.Position, rigid.Orientation);
        if ((target - start).Length() > Jump * PhysicsWorld.Scale)
        {
            Cancel();
            return;
        }
        speed = (target - start) * Clock.TicksPerSecond;
        spin = Spin(startRotation, targetRotation);
        SetPose(start, startRotation);
        if (rigid.MotionType == MotionType.Dynamic)
        {
            // Its own speed is relative to what carries it; drag must not slow the move.
            rigid.Damping = (0, 0);
            rigid.Velocity += speed;
            rigid.AngularVelocity += spin;
            return;
        }
        if (rigid.MotionType == MotionType.Static)
            rigid.MotionType = MotionType.Kinematic;
        rigid.Velocity = speed;
        rigid.AngularVelocity = spin;
    }

    /// <summary>A dynamic body keeps its own speed, less the drag of the whole tick.</summary>
    public void End(float drag, float angularDrag)
    {
        isListed = false;
        if (!IsPlanned)
            return;
        IsPlanned = false;
        if (rigid.MotionType == MotionType.Dynamic)
        {
            rigid.Velocity = (rigid.Velocity - speed) * Left(drag);
            rigid.AngularVelocity = (rigid.AngularVelocity - spin) * Left(angularDrag);
            return;
        }
        rigid.Velocity = default;
        rigid.AngularVelocity = default;
        // Exactly there: no rounding may add up.
        rigid.Data.Position = target;
        rigid.Data.Orientation = targetRotation;
        // Asleep in the next tick, unless it moves on.
        rigid.SetActivationState(false);
    }

    private static float Left(float drag) => 1 - MathF.Min(drag * Clock.Delta, 1);

    private static JVector Spin(JQuaternion from, JQuaternion to)
    {
        var turn = (Quaternion)(to * JQuaternion.Conjugate(from));
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var length = axis.Length();
        return length < 1e-7f
            ? default
            : axis * (2 * MathF.Atan2(length, turn.W) / length * Clock.TicksPerSecond);
    }
}
