using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Every triangle of a mesh, solid from its front. For scenery: a bowl needs only its inner skin. Loose things take a
/// <see cref="HullCollider"/>.
/// </summary>
public sealed class MeshCollider : Collider
{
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

    private protected override RigidBodyShape[] MakeParts(in Matrix4x4 toBody, Vector3 center)
    {
        if (Mesh == null)
            return [];
        var vertices = new JVector[Mesh.Vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] =
                (Vector3.Transform(Mesh.Vertices[i], toBody) - center) * PhysicsWorld.Scale;
        var triangles = new TriangleMesh(vertices, Mesh.Triangles, ignoreDegenerated: true);
        var parts = new RigidBodyShape[triangles.Indices.Length];
        for (var i = 0; i < parts.Length; i++)
            parts[i] = new ColliderTriangle(this, triangles, i);
        return parts;
    }
}
