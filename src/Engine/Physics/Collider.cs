using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// A shape that rays hit and bodies bump into. It belongs to the nearest <see cref="Body"/> on its object or above; one
/// without a body is part of the kitchen. A trigger is only an area: things pass through, and it tells who is inside.
/// </summary>
public abstract class Collider : Component, ILayered, IParented
{
    private static int count;

    internal readonly int Id = Interlocked.Increment(ref count);

    private BodyFrame? frame;
    private Action? onMoved;
    private Reports<Collider>? visitors;
    private Reports<Collision>? contacts;
    private Matrix4x4 fitted;
    private Vector3 fittedCenter;

    [Persistent]
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (frame == null)
                return;
            World.Physics.Forget(this);
            frame.DropContacts();
            frame.Change();
        }
    }

    /// <summary>
    /// For a touch area on its own, which has nothing to push: moved, it is put at its new place instead of travelling
    /// there, and the simulation stays asleep.
    /// </summary>
    [Persistent]
    public bool SkipsTravel { get; set; }

    /// <summary>Shared. None: the usual one.</summary>
    [Persistent]
    public SurfaceMaterial? Material { get; set; }

    /// <summary>The body it moves with, if any.</summary>
    public Body? Body => frame?.Body;

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds => World.Physics.BoundsOf(this);

    /// <summary>The colliders inside it, for triggers.</summary>
    public Reports<Collider> Visitors => visitors ??= World.Physics.Triggers.Watch(this);

    /// <summary>Its collisions, for solid colliders.</summary>
    public Reports<Collision> Contacts => contacts ??= World.Physics.Contacts.Watch(this);

    internal Reports<Collision>? WatchedContacts => contacts;

    internal BodyFrame? Frame => frame;

    /// <summary>The pieces it is simulated as: one, or one for each triangle of a mesh.</summary>
    internal RigidBodyShape[] Parts { get; private set; } = [];

    internal bool IsSimulated => Parts.Length == 0 || Parts[0].RigidBody != null;

    /// <summary>The unscaled shape in the collider's own space, in units of the simulation.</summary>
    private protected abstract RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center);

    /// <summary>Where the shape sits on its object.</summary>
    private protected virtual Matrix4x4 Placement => Matrix4x4.Identity;

    protected override void OnEnable() => FindBody();

    protected override void OnDisable()
    {
        World.Physics.Forget(this);
        Leave();
    }

    protected override void OnDestroy() => World.Physics.Rules.Forget(this);

    void ILayered.OnLayerChanged()
    {
        frame?.DropContacts();
        World.Physics.Triggers.IsStale = true;
    }

    void IParented.OnParentChanged()
    {
        if (IsActiveAndEnabled)
            FindBody();
    }

    /// <summary>Joins the nearest body above, or stands alone.</summary>
    internal void FindBody()
    {
        Body? body = null;
        for (var at = SceneObject; at != null && body == null; at = at.Parent)
            if (at.Get<Body>() is { IsPresent: true } near)
                body = near;
        if (frame != null && frame.Body == body)
        {
            frame.Change();
            return;
        }
        Leave();
        frame = body?.Frame ?? new BodyFrame(World.Physics, Transform, null);
        frame.Add(this);
        if (SceneObject != frame.Transform.SceneObject)
            Transform.Moved += onMoved ??= OnMoved;
    }

    /// <summary>The authored shape changed.</summary>
    private protected void Reshape()
    {
        if (frame == null)
            return;
        frame.Detach(this);
        Parts = [];
        frame.Change();
    }

    /// <summary>Brings the simulated shape in line with where the collider sits on its body. True: it changed.</summary>
    internal bool Fit(Vector3 center)
    {
        var toBody = Placement * PathToBody();
        if (Parts.Length > 0 && toBody == fitted && center == fittedCenter)
            return false;
        fitted = toBody;
        fittedCenter = center;
        if (Parts is [ColliderShape shape])
        {
            shape.Place(toBody, center);
            return true;
        }
        frame!.Detach(this);
        Parts = MakeParts(toBody, center);
        return true;
    }

    /// <summary>The box around it while nothing simulates it.</summary>
    internal Bounds RestingBounds()
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (var part in MakeParts(Placement * Transform.LocalToWorld, Vector3.Zero))
        {
            part.CalculateBoundingBox(JQuaternion.Identity, JVector.Zero, out var box);
            min = Vector3.Min(min, box.Min);
            max = Vector3.Max(max, box.Max);
        }
        return Bounds.FromMinMax(min / PhysicsWorld.Scale, max / PhysicsWorld.Scale);
    }

    private void Leave()
    {
        if (frame == null)
            return;
        Transform.Moved -= onMoved;
        var left = frame;
        frame = null;
        left.Remove(this);
    }

    // Composed of local poses only, so that it stays exactly the same while the body travels.
    private Matrix4x4 PathToBody()
    {
        var path = Matrix4x4.Identity;
        var body = frame!.Transform;
        for (var at = Transform; at != body; at = at.Parent!)
            path *= at.LocalMatrix;
        return path * Matrix4x4.CreateScale(Shrinkable(body.LossyScale));
    }

    // A shape shrunk to nothing has no volume to compute with.
    private static Vector3 Shrinkable(Vector3 scale) =>
        Vector3.Max(Vector3.Abs(scale), new Vector3(0.01f));

    private void OnMoved() => frame?.Change();
}
