using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Shapes;
using Saucepan.Game.Dish;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>
/// The colliders of pieces. Where a piece has a hull, that alone collides: a box beside it is kept fitted but switched
/// off, because its corners would prop the piece up.
/// </summary>
public static class PieceColliders
{
    /// <summary>Replaces whatever a part inherited from the whole by a hull of its own mesh.</summary>
    public static void UseHull(SceneObject part, Mesh mesh)
    {
        var inherited = part.GetAllInChildren<Collider>(includeInactive: true)
            .FindAll(static collider => collider is { IsTrigger: false, Enabled: true });
        if (inherited.Count == 0)
            return;
        var hull =
            part.Get<HullCollider>()
            ?? part.Add(new HullCollider { Material = inherited[0].Material });
        hull.Points = HullCollider.Outermost(mesh.Vertices);
        foreach (var collider in inherited)
            collider.Enabled = collider == hull;
    }

    /// <summary>Lays the piece's box on its cut face, or else a little inside its bounds.</summary>
    public static void FitBox(IEntity piece)
    {
        if (piece.OwnObject() is not { } view)
            return;
        var isLettuce = piece.GetComponent<FoodTypeComponent>()?.Type == FoodType.Lettuce;
        var box = view.CreateBoxCollider(
            piece.GetComponent<MeshRenderer>()?.SharedMesh,
            0.2f,
            isLettuce ? 0.9f : 0.7f
        );
        box?.Enabled = view.Get<HullCollider>() == null;
    }

    public static void Enclose(this BoxCollider box, Bounds bounds) =>
        (box.Center, box.Rotation, box.Size) = (bounds.Center, Quaternion.Identity, bounds.Size);
}
