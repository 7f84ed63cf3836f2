using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>
/// A piece of a leaf. It reaches beyond its collider, and what would stick out through a bowl bends up along the wall.
/// </summary>
internal sealed class SoftLeaf : Behaviour
{
    /// <summary>Metres by which the middle of one that lies across the rim may be outside.</summary>
    private const float Overhang = .015f;

    private (Vector3, Quaternion) lastPose;

    [Persistent]
    public Mesh? Straight { get; set; }

    /// <param name="bowl">In the space of the parent.</param>
    public void BendInto(Hollow bowl)
    {
        var (place, turn) = (Transform.LocalPosition, Transform.LocalRotation);
        if (lastPose == (place, turn))
            return;
        lastPose = (place, turn);
        // Some lie across the rim; a finger may carry them off over it.
        var isInside = new Vector2(place.X, place.Z).Length() < bowl.Rim.X + Overhang;
        var (renderer, toBowl) = (Get<MeshRenderer>()!, Transform.LocalMatrix);
        Matrix4x4.Invert(toBowl, out var toLeaf);
        for (var i = 0; i < Straight!.Vertices.Length; i++)
        {
            var point = Vector3.Transform(Straight.Vertices[i], toBowl);
            var bent = isInside ? KeepInside(bowl, point) : point;
            // A mesh of its own, from the first bend on.
            if (bent != point || renderer.SharedMesh != Straight)
                renderer.Mesh!.Vertices[i] = Vector3.Transform(bent, toLeaf);
        }
        if (renderer.SharedMesh != Straight)
            renderer.Mesh!.Changed();
    }

    private static Vector3 KeepInside(Hollow bowl, Vector3 point)
    {
        var height = MathF.Max(point.Y, bowl.FloorHeight);
        var belowRim = MathF.Max(bowl.RimHeight - height, 0);
        var lean = (bowl.Rim.X - bowl.Floor.X) / (bowl.RimHeight - bowl.FloorHeight);
        var aside = new Vector2(point.X, point.Z).Length();
        var beyond = aside - (bowl.Rim.X - lean * belowRim);
        if (beyond <= 0)
            return point with { Y = height };
        // As far up the wall as it reached beyond it; what is left over lies across the rim.
        var wall = MathF.Sqrt(1 + lean * lean);
        var up = MathF.Min(beyond / wall, belowRim);
        var share = 1 - up * (wall - lean) / aside;
        return new(point.X * share, height + up, point.Z * share);
    }
}
