/*
 * Describes an upright capsule by radius and full height, and builds its single simulation shape
 * in MakeParts.
 */
using Jitter2.Collision.Shapes;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>A rounded stick, upright on its object.</summary>
public sealed class CapsuleCollider : CenteredCollider
{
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

    /// <summary>
    /// The shape wants only the straight part between the round ends: radius 0.5 and height 2 leave
    /// 1. If the ends alone exceed Height, 0.0001 remains, nearly a ball of that radius.
    /// </summary>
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
