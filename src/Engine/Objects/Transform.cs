namespace Saucepan.Engine.Objects;

/// <summary>Where something is, how it is turned and how large it is, all in one.</summary>
public readonly record struct Pose(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static readonly Pose Identity = new(Vector3.Zero, Quaternion.Identity, Vector3.One);
}

/// <summary>
/// Where an object is, how it is turned and how large it is, relative to its parent and in the world. Metres and
/// degrees, right-handed, y up. Things face along their +z; cameras look along their −z.
/// </summary>
public sealed class Transform : Component
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 localToWorld = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;
    private bool stale = true;

    /// <summary>
    /// Told when the pose in the world may have changed, also by a parent. Once told, it is quiet until somebody has
    /// read the new pose.
    /// </summary>
    public event Action? Moved;

    /// <summary>Told when the local position is set: an element's rectangle follows it.</summary>
    internal Action? Placed;

    [Persistent]
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value)
            {
                localPosition = value;
                Invalidate();
            }
            Placed?.Invoke();
        }
    }

    [Persistent]
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = Quaternion.Normalize(value);
            Invalidate();
        }
    }

    [Persistent]
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Invalidate();
        }
    }

    /// <summary>Degrees; turned about z first, then x, then y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Turn.ToEuler(localRotation);
        set => LocalRotation = Turn.Euler(value);
    }

    public Vector3 EulerAngles
    {
        get => Turn.ToEuler(Rotation);
        set => Rotation = Turn.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Settle();
            return worldRotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The scale in the world; exact unless a turned object lies under an unevenly scaled one.</summary>
    public Vector3 LossyScale => Parent == null ? localScale : localScale * Parent.LossyScale;

    public Pose WorldPose
    {
        get => new(Position, Rotation, LossyScale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            var above = Parent?.LossyScale ?? Vector3.One;
            LocalScale = new(
                above.X == 0 ? value.Scale.X : value.Scale.X / above.X,
                above.Y == 0 ? value.Scale.Y : value.Scale.Y / above.Y,
                above.Z == 0 ? value.Scale.Z : value.Scale.Z / above.Z
            );
        }
    }

    /// <summary>The same within its parent.</summary>
    public Pose LocalPose
    {
        get => new(localPosition, localRotation, localScale);
        set => (LocalPosition, LocalRotation, LocalScale) = value;
    }

    /// <summary>From the object's own space to its parent's.</summary>
    public Matrix4x4 LocalMatrix =>
        Matrix4x4.CreateScale(localScale)
        * Matrix4x4.CreateFromQuaternion(localRotation)
        * Matrix4x4.CreateTranslation(localPosition);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Settle();
            return localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Transform? Parent => IsAttached ? SceneObject.Parent?.Transform : null;

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 InverseTransformDirection(Vector3 world) =>
        Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Turns the object's face (+z) towards a point.</summary>
    public void LookAt(Vector3 point) => Rotation = Turn.Look(point - Position);

    /// <summary>Turns about the object's own axes, in degrees.</summary>
    public void Rotate(Vector3 degrees) => LocalRotation = localRotation * Turn.Euler(degrees);

    internal void Invalidate()
    {
        if (stale)
            return;
        stale = true;
        Moved?.Invoke();
        // By index: walking the list's interface would allocate at every move.
        var children = SceneObject.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Transform.Invalidate();
    }

    private void Settle()
    {
        if (!stale)
            return;
        var parent = Parent;
        localToWorld = LocalMatrix;
        worldRotation = localRotation;
        if (parent != null)
        {
            localToWorld *= parent.LocalToWorld;
            worldRotation = Quaternion.Normalize(parent.Rotation * localRotation);
        }
        stale = false;
    }
}
