using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// What a transform said when it and its body last agreed. Its local pose tells a thing that was put somewhere from one
/// that was carried along by its parent.
/// </summary>
internal struct KnownPose
{
    private Vector3 localPosition;
    private Quaternion localRotation;
    private Transform? parent;

    public Vector3 Position { get; private set; }

    public Quaternion Rotation { get; private set; }

    public Vector3 Scale { get; set; }

    public void Learn(Transform transform)
    {
        Position = transform.Position;
        Rotation = transform.Rotation;
        Scale = transform.LossyScale;
        LearnLocal(transform);
    }

    public void LearnLocal(Transform transform)
    {
        localPosition = transform.LocalPosition;
        localRotation = transform.LocalRotation;
        parent = transform.Parent;
    }

    public readonly bool IsLocally(Transform transform) =>
        transform.LocalPosition == localPosition
        && transform.LocalRotation == localRotation
        && transform.Parent == parent;

    /// <summary>A change of parent rounds the pose; that must not wake anybody.</summary>
    public readonly bool IsNear(Vector3 position, Quaternion rotation)
    {
        var turned =
            Quaternion.Dot(rotation, Rotation) < 0 ? rotation + Rotation : rotation - Rotation;
        return Vector3.DistanceSquared(position, Position) < 1e-10f
            && turned.LengthSquared() < 1e-9f;
    }
}
