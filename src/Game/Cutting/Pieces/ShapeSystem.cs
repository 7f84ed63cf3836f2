using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Inventory;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>Gives a piece its stored shape back, after its text was read or a slice was shaped.</summary>
public sealed class ShapeSystem : SystemBehaviour
{
    /// <summary>The volume that a closed mesh encloses, in its own units.</summary>
    public static float VolumeOfMesh(Mesh mesh)
    {
        var (points, corners) = (mesh.Vertices, mesh.Triangles);
        var sum = 0f;
        for (var i = 0; i < corners.Length; i += 3)
            sum += SignedVolumeOfTriangle(
                points[corners[i]],
                points[corners[i + 1]],
                points[corners[i + 2]]
            );
        return MathF.Abs(sum);
    }

    /// <summary>Of the tetrahedron between the triangle and the origin.</summary>
    public static float SignedVolumeOfTriangle(Vector3 p1, Vector3 p2, Vector3 p3) =>
        Vector3.Dot(p1, Vector3.Cross(p2, p3)) / 6;

    protected override void OnEnable()
    {
        OnEvent<DragOutsideStart>(e => RestoreMesh(e.Entity));
        OnEvent<UndoPizzaIngredient>(e => RestoreMesh(e.Entity));
        OnEvent<FixedSliceCompleted>(e => RestoreMesh(e.Entity));
        OnEvent<RecoverIngredientEvent>(e => RestoreMesh(e.Entity));
    }

    private static void RestoreMesh(IEntity piece)
    {
        if (
            piece.GetComponent<MeshRenderer>() is not { } renderer
            || piece.GetComponent<ShapeComponent>()?.ShapeMesh?.ToMesh() is not { } mesh
        )
            return;
        // As a shared mesh, because its arrays are the snapshot's: the renderer copies them before anything is written.
        renderer.SharedMesh = mesh;
        piece.GetComponent<HullCollider>()?.Points = HullCollider.Outermost(mesh.Vertices);
    }
}
