using Jitter2.Collision.Shapes;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>A rounded stick, upright on its object unless turned.</summary>
public sealed class CapsuleCollider : Collider
{
    [Persistent]
    public Vector3 Center
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    [Persistent]
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    /// <summary>From tip to tip.</summary>
    [Persistent]
    public float Height
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 2;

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

    private protected override Matrix4x4 Placement =>
        Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Center);

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center) =>
        [
            new ColliderShape(
                this,
                new CapsuleShape(
                    Radius * PhysicsWorld.Scale,
                    MathF.Max(Height - 2 * Radius, 0.0001f) * PhysicsWorld.Scale
                ),
                toBody,
                center
            ),
        ];
}
