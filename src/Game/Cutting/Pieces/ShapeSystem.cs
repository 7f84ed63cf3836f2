using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>
/// Gives a piece its stored shape back, after its text was read or a slice was shaped, and keeps its volume and mass in
/// line with its mesh.
/// </summary>
public sealed class ShapeSystem : SystemBehaviour
{
    public const float CubicCentimetres = 1e6f;

    private const float MassPerVolume = 0.000125f;

    private Group shapeEntities = null!;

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

    /// <summary>In cubic centimetres. A scale of zero stands for the target's own.</summary>
    public static float GetVolumeOfMesh(Transform target, Mesh mesh, Vector3 scale)
    {
        if (scale == Vector3.Zero)
            scale = target.LocalScale;
        return VolumeOfMesh(mesh) * scale.X * scale.Y * scale.Z * CubicCentimetres;
    }

    protected override void OnInitialize() =>
        shapeEntities = CreateGroup(typeof(ShapeComponent), typeof(SliceComponent));

    protected override void OnEnable()
    {
        OnUpdateMesh(RestoreMesh);
        OnEvent<FixedSliceCompleted>(e => FitBoxToBounds(e.Entity));
        OnEvent<UndoPizzaIngredient>(e => PieceColliders.FitBox(e.Entity));
        ForEach(shapeEntities, Measure);
        OnUpdateMesh(Measure);
        OnEvent<IngredientSliced>(e => Measure(e.Entity));
    }

    private void OnUpdateMesh(Action<IEntity> handler)
    {
        OnEvent<DragOutsideStart>(e => handler(e.Entity));
        OnEvent<UndoPizzaIngredient>(e => handler(e.Entity));
        OnEvent<FixedSliceCompleted>(e => handler(e.Entity));
        OnEvent<RecoverIngredientEvent>(e => handler(e.Entity));
    }

    private static void FitBoxToBounds(IEntity piece)
    {
        if (piece.GetComponent<MeshRenderer>()?.SharedMesh is { } mesh)
            piece.GetComponent<BoxCollider>()?.Enclose(mesh.Bounds);
    }

    private void Measure(IEntity piece)
    {
        if (
            piece.GetComponent<SliceComponent>() is not { } slice
            || slice.SceneObject.ShapeOrNull() is not { } mesh
        )
            return;
        var scale = piece.GetComponent<TransformDataComponent>() switch
        {
            null => Vector3.Zero,
            var pose when pose.DefaultScale == Vector3.Zero => pose.LocalScale,
            var pose => slice.Transform.LocalScale / pose.DefaultScale,
        };
        var volume = GetVolumeOfMesh(slice.Transform, mesh, scale);
        if (slice.StartingVolume <= 0)
            slice.StartingVolume = volume;
        slice.Volume.Value = volume;
        // A body without mass can't be simulated.
        if (volume > 0)
            piece.GetComponent<Body>()?.Mass = volume * MassPerVolume * slice.density;
        EventSystem.Publish(new IngredientVolumeChanged(piece));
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
