using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// What the simulation knows of a body, or of a collider without one. Its origin is the centre of mass, which lies
/// somewhere on the object.
/// </summary>
internal sealed class BodyFrame
{
    private readonly PhysicsWorld physics;
    private readonly BodyShapes shapes;
    private readonly BodyForces forces;
    private readonly BodyMove move;
    private readonly Action onMoved;
    private KnownPose known;
    private bool reshaped = true;
    private bool queued;
    private bool writing;
    private long placedAt = long.MinValue;

    public BodyFrame(PhysicsWorld physics, Transform transform, Body? body)
    {
        this.physics = physics;
        Transform = transform;
        Body = body;
        Rigid = physics.Simulation.CreateRigidBody();
        Rigid.Tag = this;
        Rigid.DeactivationTime = TimeSpan.FromSeconds(0.5);
        Rigid.MotionType = MotionType.Static;
        shapes = new(physics, Rigid, body);
        forces = new(Rigid);
        move = new(Rigid);
        known.Learn(transform);
        Rigid.Position = ToSimulation(known.Position);
        Rigid.Orientation = known.Rotation;
        Transform.Moved += onMoved = OnMoved;
        SetMotion();
        SetDrag();
        Queue();
    }

    public RigidBody Rigid { get; }

    public Transform Transform { get; }

    public Body? Body { get; }

    public List<Collider> Colliders => shapes.Colliders;

    public bool IsRemoved { get; private set; }

    public bool IsDynamic => Rigid.MotionType == MotionType.Dynamic;

    public bool IsAwake => Rigid.IsActive;

    public float InnerRadius => shapes.InnerRadius;

    /// <summary>Where the last step found the centre of mass.</summary>
    public JVector StepPosition { get; set; }

    public JQuaternion StepRotation { get; set; }

    /// <summary>Moves by itself in this tick, pushing what is in its way.</summary>
    public bool Travels => move.IsPlanned;

    /// <summary>The turn in which the areas last looked for it, where it was then, and whether it had moved.</summary>
    public int LookedAt { get; set; }

    public (JVector, JQuaternion) LookedAtPose { get; set; }

    public bool HasMoved { get; set; }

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
        Transform.Moved -= onMoved;
        foreach (var collider in Colliders)
            Detach(collider);
        physics.Simulation.Remove(Rigid);
    }

    public void Detach(Collider collider) => shapes.Detach(collider);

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
            // Nothing moves it but rules. Awake, a full bowl would be looked through for contacts for half a second.
            if (Body.IsKinematic)
                Rigid.SetActivationState(false);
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

    public void AddForce(Vector3 newtons, Vector3 newtonMetres)
    {
        if (forces.Add(newtons, newtonMetres))
            physics.Pushed(this);
    }

    public void AddImpulse(Vector3 impulse, Vector3 at) =>
        Rigid.ApplyImpulse(impulse * PhysicsWorld.Scale, ToSimulation(at));

    /// <summary>Takes in what was written into the transform since both last agreed.</summary>
    public void TakeIn()
    {
        queued = false;
        if (IsRemoved)
            return;
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        if (Transform.LossyScale != known.Scale)
            reshaped = true;
        if (reshaped)
            Reshape();
        if (known.IsNear(position, rotation))
        {
            known.LearnLocal(Transform);
            return;
        }
        var isCarried = known.IsLocally(Transform);
        known.Learn(Transform);
        if (IsDynamic && !isCarried)
            Put();
        else
            Travel();
        move.SetPose(Center(position, rotation), rotation);
        // It didn't come here through the walls in between.
        StepPosition = Rigid.Position;
        physics.Triggers.IsStale = true;
    }

    public void StartTravel()
    {
        if (move.IsPlanned)
            move.Begin();
    }

    public void StopTravel() => move.Cancel();

    public void EndTravel()
    {
        if (IsRemoved)
            return;
        move.End(Body?.Drag ?? 0, Body?.AngularDrag ?? 0);
        SetDrag();
    }

    public void ApplyForces(bool first)
    {
        if (!IsRemoved)
            forces.Apply(first);
    }

    /// <summary>True: it is no longer pushed.</summary>
    public bool EndForces() => forces.End();

    /// <summary>Brings the object to where the simulation took the body.</summary>
    public void WriteBack()
    {
        var rotation = (Quaternion)Rigid.Orientation;
        var position =
            (Vector3)Rigid.Position / PhysicsWorld.Scale
            - Vector3.Transform(shapes.Center, rotation);
        writing = true;
        Transform.Position = position;
        Transform.Rotation = rotation;
        writing = false;
        known.Learn(Transform);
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

    /// <summary>Put somewhere by a rule. One that is led by hand, tick after tick, gathers no speed on the way.</summary>
    private void Put()
    {
        move.Cancel();
        var now = physics.Clock.Frame;
        if (now - placedAt is 0 or 1)
        {
            Rigid.Velocity = default;
            Rigid.AngularVelocity = default;
        }
        placedAt = now;
    }

    private void Travel()
    {
        if (Colliders is [{ SkipsTravel: true }])
            move.Cancel();
        else if (move.Plan())
            physics.Travelling(this);
    }

    private void Reshape()
    {
        reshaped = false;
        known.Scale = Transform.LossyScale;
        if (!shapes.Refresh())
            return;
        Rigid.Position = Center(known.Position, known.Rotation);
        physics.WakeAround(this);
        physics.Triggers.IsStale = true;
    }

    private JVector Center(Vector3 position, Quaternion rotation) =>
        ToSimulation(position + Vector3.Transform(shapes.Center, rotation));

    private static JVector ToSimulation(Vector3 metres) => metres * PhysicsWorld.Scale;

    private static float StepShare(float drag) => Math.Clamp(drag * PhysicsWorld.StepSeconds, 0, 1);
}
