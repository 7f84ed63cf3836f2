using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Makes its object move by physics, with all colliders on it and below it. The body and the transform are one thing:
/// writing the position moves the body, and moving a parent carries it along. While kinematic, it goes only where the
/// transform is put, and pushes what is in its way.
/// </summary>
public sealed class Body : Component, IParented
{
    private BodyFrame? frame;
    private Reports<Collision>? contacts;

    /// <summary>In kilograms; a carrot slice weighs about 0.01.</summary>
    [Persistent]
    public float Mass
    {
        get;
        set
        {
            field = value;
            frame?.Change();
        }
    } = 0.1f;

    [Persistent]
    public bool IsKinematic
    {
        get;
        set
        {
            KinematicWrites++;
            if (field == value)
                return;
            field = value;
            frame?.SetMotion();
        }
    }

    /// <summary>
    /// How often <see cref="IsKinematic"/> was set, also to the value it had. A rule that stopped the body can tell by
    /// it that another has taken the body over since.
    /// </summary>
    public int KinematicWrites { get; private set; }

    [Persistent]
    public bool UseGravity
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            frame?.SetMotion();
        }
    } = true;

    /// <summary>The share of its speed that it loses in a second, for small values.</summary>
    [Persistent]
    public float Drag
    {
        get;
        set
        {
            field = value;
            frame?.SetDrag();
        }
    }

    [Persistent]
    public float AngularDrag
    {
        get;
        set
        {
            field = value;
            frame?.SetDrag();
        }
    } = 0.05f;

    [Persistent]
    public FrozenAxes FrozenAxes
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            frame?.SetMotion();
        }
    }

    /// <summary>Metres per second. A kinematic or inactive body has none and takes none.</summary>
    public Vector3 Velocity
    {
        get => frame?.Velocity ?? Vector3.Zero;
        set
        {
            if (frame != null)
                frame.Velocity = value;
        }
    }

    /// <summary>Radians per second.</summary>
    public Vector3 AngularVelocity
    {
        get => frame?.AngularVelocity ?? Vector3.Zero;
        set
        {
            if (frame != null)
                frame.AngularVelocity = value;
        }
    }

    /// <summary>In the world. It follows from the solid colliders.</summary>
    public Vector3 CenterOfMass => frame?.CenterOfMass ?? Transform.Position;

    /// <summary>It has come to rest, and costs nothing until something touches it.</summary>
    public bool IsAsleep => frame is { IsAwake: false };

    /// <summary>Where its solid colliders touch others.</summary>
    public Reports<Collision> Contacts => contacts ??= World.Physics.Contacts.Watch(this);

    internal Reports<Collision>? WatchedContacts => contacts;

    internal BodyFrame Frame => frame ??= new BodyFrame(World.Physics, Transform, this);

    /// <summary>Whether colliders below belong to it now.</summary>
    internal bool IsPresent => Enabled && !IsGone && SceneObject.ActiveInHierarchy;

    public void Wake() => frame?.Wake();

    /// <summary>Puts it there without pushing what lies on the way.</summary>
    public void Place(Vector3 position)
    {
        Transform.Position = position;
        World.Physics.Sync();
        frame?.StopTravel();
    }

    /// <summary>Newtons that act until the next tick's physics is done.</summary>
    public void AddForce(Vector3 force) => frame?.AddForce(force, Vector3.Zero);

    public void AddTorque(Vector3 torque) => frame?.AddForce(Vector3.Zero, torque);

    /// <summary>Acts like gravity: the same for light and heavy bodies, until the next tick's physics is done.</summary>
    public void AddAcceleration(Vector3 acceleration) => AddForce(acceleration * Mass);

    /// <summary>A push, in newton seconds.</summary>
    public void AddImpulse(Vector3 impulse) => frame?.AddImpulse(impulse, CenterOfMass);

    // What the new parent does from now on carries it along.
    void IParented.OnParentChanged() => World.Physics.Sync();

    protected override void OnEnable()
    {
        var own = Frame;
        foreach (var collider in SceneObject.GetAllInChildren<Collider>())
            if (collider.IsActiveAndEnabled)
                collider.FindBody();
        own.Change();
    }

    protected override void OnDisable()
    {
        if (frame == null)
            return;
        var left = frame;
        frame = null;
        // On an object that stays active, the colliders go on without the body.
        if (SceneObject.ActiveInHierarchy && !SceneObject.IsGone)
            foreach (var collider in left.Colliders.ToArray())
                collider.FindBody();
        left.Remove();
    }
}
