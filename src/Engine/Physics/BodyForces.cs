using Jitter2.Dynamics;

namespace Saucepan.Engine.Physics;

/// <summary>What pushes and twists a body until the next tick's physics is done.</summary>
internal sealed class BodyForces(RigidBody rigid)
{
    private Vector3 force;
    private Vector3 torque;
    private Vector3 lastForce;
    private Vector3 lastTorque;
    private bool isListed;

    /// <summary>True: it wasn't pushed before.</summary>
    public bool Add(Vector3 newtons, Vector3 newtonMetres)
    {
        force += newtons;
        torque += newtonMetres;
        var isNew = !isListed;
        isListed = true;
        return isNew;
    }

    /// <summary>Before each step. A steady push may fall asleep with its body; a new one wakes it.</summary>
    public void Apply(bool first)
    {
        if (rigid.MotionType != MotionType.Dynamic)
            return;
        if (first && (force != lastForce || torque != lastTorque))
            rigid.SetActivationState(true);
        else if (!rigid.IsActive)
            return;
        rigid.Force += force * PhysicsWorld.Scale;
        rigid.Torque += torque * (PhysicsWorld.Scale * PhysicsWorld.Scale);
    }

    /// <summary>True: it is no longer pushed.</summary>
    public bool End()
    {
        var rests = force == Vector3.Zero && torque == Vector3.Zero;
        (lastForce, lastTorque) = (force, torque);
        force = torque = Vector3.Zero;
        isListed = !rests;
        return rests;
    }
}
