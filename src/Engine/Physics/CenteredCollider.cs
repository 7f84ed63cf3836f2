using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>A box, ball or capsule, whose middle need not be its object's origin.</summary>
public abstract class CenteredCollider : Collider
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

    private protected override Matrix4x4 Placement => Matrix4x4.CreateTranslation(Center);
}
