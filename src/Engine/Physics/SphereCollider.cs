using Jitter2.Collision.Shapes;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

public sealed class SphereCollider : CenteredCollider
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

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center) =>
        [new ColliderShape(this, new SphereShape(Radius * PhysicsWorld.Scale), toBody, center)];
}
