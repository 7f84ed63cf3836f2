using Jitter2.Collision.Shapes;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>A thin, curved thing that faces z, as small hulls side by side: other things find room in its hollow.</summary>
public sealed class SheetCollider : Collider
{
    private const int HullsAcross = 3;

    [Persistent]
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>How much of its width and height is solid, round the middle.</summary>
    [Persistent]
    public float Share
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 1;

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center)
    {
        if (Mesh == null)
            return [];
        var parts = new List<RigidBodyShape>();
        var size = Mesh.Bounds.Size * Share / HullsAcross;
        for (var x = 0; x < HullsAcross; x++)
        for (var y = 0; y < HullsAcross; y++)
        {
            var aside = new Vector3(x, y, 0) - new Vector3(1, 1, 0) * (HullsAcross - 1) / 2;
            var away = Mesh.Bounds.Center + aside * size;
            var points = Array.FindAll(
                Mesh.Vertices,
                point =>
                    MathF.Abs(point.X - away.X) <= size.X / 2
                    && MathF.Abs(point.Y - away.Y) <= size.Y / 2
            );
            // A ragged sheet may have no corner there.
            if (points.Length > 0)
                parts.Add(
                    new ColliderShape(
                        this,
                        HullCollider.Shape(HullCollider.Outermost(points)),
                        toBody,
                        center
                    )
                );
        }
        return [.. parts];
    }
}
