using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Recipes.Salad;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>
/// The middle of a head, which gets smaller with every leaf that goes. A finger on it takes the nearest leaf: each has a
/// share of the heart in its touch area, and those that are left divide it anew.
/// </summary>
internal sealed class LettuceHeart : Behaviour, IUpdated
{
    /// <summary>Metres. What lies between two leaves belongs to both, or a finger could slip through there.</summary>
    private const float Overlap = .035f;

    /// <summary>The outline's few corners leave a little of the heart outside.</summary>
    private const float Margin = 1.06f;

    private readonly Dictionary<Transform, Matrix4x4> homes = [];
    private int leafCount;

    /// <summary>The corners of a leaf, in its own space.</summary>
    [Persistent]
    public Vector3[] LeafOutline { get; set; } = [];

    /// <summary>The heart's corners while the head is whole.</summary>
    [Persistent]
    public Vector3[] Outline { get; set; } = [];

    public void OnUpdate()
    {
        var leaves = SceneObject.Parent!.Get<LettuceComponent>()!.Leaves;
        var size = float.Lerp(.45f, 1, (float)leaves.Count / Lettuce.LeafCount);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, new(size), .2f);
        if (leaves.Count != leafCount)
            Divide(leaves, size);
        leafCount = leaves.Count;
    }

    private void Divide(List<Transform> leaves, float size)
    {
        // Where they grow: a finger may be carrying one.
        foreach (var leaf in leaves)
            homes.TryAdd(leaf, leaf.LocalMatrix);
        foreach (var leaf in leaves)
        {
            Matrix4x4.Invert(homes[leaf], out var toLeaf);
            leaf.Get<HullCollider>()!.Points =
            [
                .. LeafOutline,
                .. Outline
                    .Select(corner => corner * size * Margin)
                    .Where(corner =>
                        DistanceTo(leaf, corner)
                        < leaves.Min(other => DistanceTo(other, corner)) + Overlap
                    )
                    .Select(corner => Vector3.Transform(corner, toLeaf)),
            ];
        }
    }

    private float DistanceTo(Transform leaf, Vector3 corner) =>
        Vector3.Distance(homes[leaf].Translation, corner);
}
