using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Physics;

/// <summary>
/// What the simulation knows of a body, or of a collider without one. Its origin is the centre of mass, which lies
/// somewhere on the object.
/// </summary>
internal sealed class BodyFrame
{
    /// <summary>Farther than this in one tick, and it is put there instead of travelling.</summary>
    private const float Jump = 0.3f;

    private readonly PhysicsWorld physics;

    // What the transform said when both last agreed. Its local pose tells a thing that was put somewhere from one that
    // was carried along by its parent.
    private Vector3 knownPosition;
    private Quaternion knownRotation;
    private Vector3 knownScale;
    private Vector3 knownLocalPosition;
    private Quaternion knownLocalRotation;
    private Transform? knownParent;

    private Vector3 center;
    private float weighed;
    private bool reshaped = true;
    private bool queued;
    private bool writing;
    private long placedAt = long.MinValue;

    // Where it travels from in this tick, and how fast what carries it goes.
    private JVector startPosition;
    private JQuaternion startRotation;
    private JVector carrySpeed;
    private JVector carrySpin;
    private bool travels;

    private Vector3 force;
    private Vector3 torque;
    private Vector3 lastForce;
    private Vector3 lastTorque;
    private bool pushed;

    public BodyFrame(PhysicsWorld physics, Transform transform, Body? body)
    {
        this.physics = physics;
        Transform = transform;
        Body = body;
        Rigid = physics.Simulation.CreateRigidBody();
        Rigid.Tag = this;
        Rigid.DeactivationThreshold = (0.3f, 0.2f);
        Rigid.DeactivationTime = TimeSpan.FromSeconds(0.5);
        Rigid.MotionType = MotionType.Static;
        Learn();
        Rigid.Position = ToSimulation(knownPosition);
        Rigid.Orientation = knownRotation;
        Transform.Moved += OnMoved;
        SetMotion();
        SetDrag();
        Queue();
    }

    public RigidBody Rigid { get; }

    public Transform Transform { get; }

    public Body? Body { get; }

    public List<Collider> Colliders { get; } = [];

    public bool IsRemoved { get; private set; }

    public bool IsDynamic => Rigid.MotionType == MotionType.Dynamic;

    public bool IsAwake => Rigid.IsActive;

    /// <summary>From the centre of mass to the nearest point of the outside.</summary>
    public float InnerRadius { get; private set; }

    /// <summary>Where the last step found the centre of mass.</summary>
    public JVector StepPosition { get; set; }

    public JQuaternion StepRotation { get; set; }

    /// <summary>Moves by itself in this tick, pushing what is in its way.</summary>
    public bool Travels => travels;

    /// <summary>Is in the line of those whose objects follow.</summary>
    public bool IsNoted { get; set; }

    public Vector3 CenterOfMass
    {
        get
        {
            physics.Sync();
            return (Vector3)Rigid.Position / PhysicsWorld.Scale;
        }
    }

    public Vector3 Velocity
    {
        get => IsDynamic ? (Vector3)Rigid.Velocity / PhysicsWorld.Scale : Vector3.Zero;
        set
        {
            if (IsDynamic)
                Rigid.Velocity = value * PhysicsWorld.Scale;
        }
    }

    public Vector3 AngularVelocity
    {
        get => IsDynamic ? Rigid.AngularVelocity : Vector3.Zero;
        set
        {
            if (IsDynamic)
                Rigid.AngularVelocity = value;
        }
    }

    public bool IsOnLayer(int a, int b)
    {
        foreach (var collider in Colliders)
            if (collider.SceneObject.Layer == a || collider.SceneObject.Layer == b)
                return true;
        return false;
    }

    public void Add(Collider collider)
    {
        Colliders.Add(collider);
        Change();
    }

    public void Remove(Collider collider)
    {
        Detach(collider);
        Colliders.Remove(collider);
        if (Body == null)
            Remove();
        else
            Change();
    }

    public void Remove()
    {
        if (IsRemoved)
            return;
        IsRemoved = true;
        Transform.Moved -= OnMoved;
        foreach (var collider in Colliders)
            Detach(collider);
        physics.Simulation.Remove(Rigid);
    }

    public void Detach(Collider collider)
    {
        foreach (var part in collider.Parts)
            if (part.RigidBody != null)
            {
                physics.Colliders.Remove(part.ShapeId);
                Rigid.RemoveShape(part, MassInertiaUpdateMode.Preserve);
            }
    }

    /// <summary>Shapes, mass or scale are to be looked at again.</summary>
    public void Change()
    {
        reshaped = true;
        Queue();
    }

    public void SetMotion()
    {
        if (Body == null)
            return;
        var motion = Body.IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (motion != Rigid.MotionType)
        {
            Rigid.MotionType = motion;
            Rigid.Velocity = default;
            Rigid.AngularVelocity = default;
        }
        if (Rigid.AffectedByGravity != Body.UseGravity)
        {
            Rigid.AffectedByGravity = Body.UseGravity;
            Wake();
        }
        Rigid.AllowedMotion = MotionAxes.All & ~(MotionAxes)Body.FrozenAxes;
    }

    public void SetDrag()
    {
        if (Body != null)
            Rigid.Damping = (StepShare(Body.Drag), StepShare(Body.AngularDrag));
    }

    public void Wake() => Rigid.SetActivationState(true);

    /// <summary>Old contacts would go on holding it after a rule has changed.</summary>
    public void DropContacts()
    {
        foreach (var contact in Rigid.Contacts)
            physics.Simulation.Remove(contact);
        Wake();
    }

    public void AddForce(Vector3 newtons)
    {
        force += newtons;
        Push();
    }

    public void AddTorque(Vector3 newtonMetres)
    {
        torque += newtonMetres;
        Push();
    }

    public void AddImpulse(Vector3 impulse, Vector3 at) =>
        Rigid.ApplyImpulse(impulse * PhysicsWorld.Scale, ToSimulation(at));

    public void AddAngularImpulse(Vector3 impulse)
    {
        if (!IsDynamic)
            return;
        Rigid.AngularVelocity += JVector.Transform(
            impulse * (PhysicsWorld.Scale * PhysicsWorld.Scale),
            Rigid.Data.InverseInertiaWorld
        );
    }

    /// <summary>Takes in what was written into the transform since both last agreed.</summary>
    public void TakeIn()
    {
        queued = false;
        if (IsRemoved)
            return;
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        if (Transform.LossyScale != knownScale)
            reshaped = true;
        if (reshaped)
            Reshape();
        if (IsSame(position, rotation))
        {
            LearnLocal();
            return;
        }
        var isCarried =
            Transform.LocalPosition == knownLocalPosition
            && Transform.LocalRotation == knownLocalRotation
            && Transform.Parent == knownParent;
        var distance = Vector3.Distance(position, knownPosition);
        Learn();
        if (IsDynamic && !isCarried)
            Put();
        else
            Travel(distance);
        Rigid.Position = Center(position, rotation);
        Rigid.Orientation = rotation;
        // It didn't come here through the walls in between.
        StepPosition = Rigid.Position;
        physics.Triggers.IsStale = true;
    }

    /// <summary>
    /// Before the steps: back to where it was, with the speed that brings it to where it was put. So it pushes what lies
    /// in it instead of appearing around it.
    /// </summary>
    public void StartTravel()
    {
        if (!travels || IsRemoved)
            return;
        var target = Rigid.Position;
        var turn = Rigid.Orientation;
        carrySpeed = (target - startPosition) * Clock.TicksPerSecond;
        carrySpin = Spin(startRotation, turn);
        Rigid.Position = startPosition;
        Rigid.Orientation = startRotation;
        if (IsDynamic)
        {
            // Its own speed is relative to what carries it; drag must not slow the journey.
            Rigid.Damping = (0, 0);
            Rigid.Velocity += carrySpeed;
            Rigid.AngularVelocity += carrySpin;
            return;
        }
        if (Rigid.MotionType == MotionType.Static)
            Rigid.MotionType = MotionType.Kinematic;
        Rigid.Velocity = carrySpeed;
        Rigid.AngularVelocity = carrySpin;
    }

    public void StopTravel() => travels = false;

    public void EndTravel()
    {
        if (!travels || IsRemoved)
            return;
        travels = false;
        if (IsDynamic)
        {
            var left = 1 - MathF.Min(Body!.Drag * Clock.Delta, 1);
            var spinLeft = 1 - MathF.Min(Body.AngularDrag * Clock.Delta, 1);
            Rigid.Velocity = (Rigid.Velocity - carrySpeed) * left;
            Rigid.AngularVelocity = (Rigid.AngularVelocity - carrySpin) * spinLeft;
            SetDrag();
            return;
        }
        Rigid.Velocity = default;
        Rigid.AngularVelocity = default;
        // Exactly there: no rounding may add up.
        Rigid.Data.Position = Center(knownPosition, knownRotation);
        Rigid.Data.Orientation = knownRotation;
    }

    /// <summary>Before each step. A steady push may fall asleep with its body; a new one wakes it.</summary>
    public void ApplyForces(bool first)
    {
        if (IsRemoved || !IsDynamic)
            return;
        var wakes = first && (force != lastForce || torque != lastTorque);
        if (wakes)
            Wake();
        if (!wakes && !IsAwake)
            return;
        Rigid.Force += force * PhysicsWorld.Scale;
        Rigid.Torque += torque * (PhysicsWorld.Scale * PhysicsWorld.Scale);
    }

    /// <summary>True: it is no longer pushed.</summary>
    public bool EndForces()
    {
        var rests = force == Vector3.Zero && torque == Vector3.Zero;
        (lastForce, lastTorque) = (force, torque);
        force = torque = Vector3.Zero;
        pushed = !rests;
        return rests;
    }

    /// <summary>Brings the object to where the simulation took the body.</summary>
    public void WriteBack()
    {
        var rotation = (Quaternion)Rigid.Orientation;
        var position =
            (Vector3)Rigid.Position / PhysicsWorld.Scale - Vector3.Transform(center, rotation);
        writing = true;
        Transform.Position = position;
        Transform.Rotation = rotation;
        writing = false;
        Learn();
    }

    private void OnMoved()
    {
        if (!writing && !(IsDynamic && physics.KeepsPlace(this)))
            Queue();
    }

    private void Queue()
    {
        if (queued || IsRemoved)
            return;
        queued = true;
        physics.Changed(this);
    }

    private void Push()
    {
        if (pushed)
            return;
        pushed = true;
        physics.Pushed(this);
    }

    /// <summary>Put somewhere by a rule. One that is led by hand, tick after tick, gathers no speed on the way.</summary>
    private void Put()
    {
        travels = false;
        var now = physics.Clock.Frame;
        if (now - placedAt is 0 or 1)
        {
            Rigid.Velocity = default;
            Rigid.AngularVelocity = default;
        }
        placedAt = now;
    }

    private void Travel(float distance)
    {
        if (distance > Jump)
        {
            travels = false;
            return;
        }
        if (travels)
            return;
        travels = true;
        startPosition = Rigid.Position;
        startRotation = Rigid.Orientation;
        physics.Travelling(this);
    }

    private void Learn()
    {
        knownPosition = Transform.Position;
        knownRotation = Transform.Rotation;
        knownScale = Transform.LossyScale;
        LearnLocal();
    }

    private void LearnLocal()
    {
        knownLocalPosition = Transform.LocalPosition;
        knownLocalRotation = Transform.LocalRotation;
        knownParent = Transform.Parent;
    }

    // A change of parent rounds the pose; that must not wake anybody.
    private bool IsSame(Vector3 position, Quaternion rotation)
    {
        var turned = rotation - knownRotation;
        if (Quaternion.Dot(rotation, knownRotation) < 0)
            turned = rotation + knownRotation;
        return Vector3.DistanceSquared(position, knownPosition) < 1e-10f
            && turned.LengthSquared() < 1e-9f;
    }

    private void Reshape()
    {
        reshaped = false;
        knownScale = Transform.LossyScale;
        var changed = Fit();
        if (Body != null && (changed || Body.Mass != weighed))
            Weigh();
        if (!changed)
            return;
        foreach (var collider in Colliders)
        foreach (var part in collider.Parts)
            if (part.RigidBody == null)
            {
                physics.Colliders[part.ShapeId] = collider;
                Rigid.AddShape(part, MassInertiaUpdateMode.Preserve);
            }
        Rigid.Position = Center(knownPosition, knownRotation);
        physics.WakeAround(this);
        physics.Triggers.IsStale = true;
    }

    private bool Fit()
    {
        var changed = false;
        foreach (var collider in Colliders)
            changed |= collider.Fit(center) || !collider.IsSimulated;
        return changed;
    }

    private void Weigh()
    {
        weighed = Body!.Mass;
        var mass = Sum(out var inertia, out var offset);
        if (offset.LengthSquared() > 1e-8f)
        {
            center += offset;
            Fit();
            mass = Sum(out inertia, out _);
        }
        if (mass > 0)
            Rigid.SetMassInertia(inertia * (weighed / mass), weighed);
        else
            Rigid.SetMassInertia(JSymmetricMatrix.Identity * (weighed * 0.1f), weighed);
        InnerRadius = FindInnerRadius();
    }

    // With the shapes where they are now, and as if all were made of the same stuff.
    private float Sum(out JSymmetricMatrix inertia, out Vector3 offset)
    {
        inertia = JSymmetricMatrix.Zero;
        var mass = 0f;
        var middle = JVector.Zero;
        foreach (var collider in Colliders)
            if (!collider.IsTrigger && collider.Parts is [ColliderShape shape])
            {
                shape.CalculateMassInertia(out var own, out var at, out var weight);
                inertia += own;
                middle += at * weight;
                mass += weight;
            }
        offset = mass > 0 ? (Vector3)middle / (mass * PhysicsWorld.Scale) : Vector3.Zero;
        return mass;
    }

    private float FindInnerRadius()
    {
        var smallest = float.MaxValue;
        for (var i = 0; i < 27; i++)
        {
            if (i == 13)
                continue;
            var direction = Vector3.Normalize(new(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1));
            var farthest = 0f;
            foreach (var collider in Colliders)
                if (!collider.IsTrigger && collider.Parts is [ColliderShape shape])
                {
                    shape.SupportMap(direction, out var point);
                    farthest = MathF.Max(farthest, Vector3.Dot(point, direction));
                }
            smallest = MathF.Min(smallest, farthest);
        }
        return smallest;
    }

    private JVector Center(Vector3 position, Quaternion rotation) =>
        ToSimulation(position + Vector3.Transform(center, rotation));

    private static JVector ToSimulation(Vector3 metres) => metres * PhysicsWorld.Scale;

    private static float StepShare(float drag) => Math.Clamp(drag * PhysicsWorld.StepSeconds, 0, 1);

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
