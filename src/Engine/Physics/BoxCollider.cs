/*
 * Describes a box by size, turn and centre, and builds its single simulation shape in MakeParts,
 * with every side at least 0.0001 long.
 */
using Jitter2.Collision.Shapes;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

public sealed class BoxCollider : CenteredCollider
{
    [Persistent]
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector3.One;

    /// <summary>How the box is turned on its object.</summary>
    [Persistent]
    public Quaternion Rotation
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Quaternion.Identity;

    /// <summary>
    /// The left factor acts first: the box turns about its own middle, then moves to Center.
    /// Swapped, the turn would swing Center around the object's origin.
    /// </summary>
    private protected override Matrix4x4 Placement =>
        Matrix4x4.CreateFromQuaternion(Rotation) * base.Placement;

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center) =>
        [
            new ColliderShape(
                this,
                new BoxShape(Vector3.Max(Size, new Vector3(0.0001f)) * PhysicsWorld.Scale),
                toBody,
                center
            ),
        ];
}
