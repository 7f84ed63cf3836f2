using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Containers;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>
/// Lays food on the bread, and what is let go beside it on the bread's edge. Pieces from a tapped tray are spread round
/// that edge, where the filling shows.
/// </summary>
public sealed class StackingAction : LayingAction
{
    /// <summary>Shares of the bread: how far out a tiny piece lies, and how far the widest.</summary>
    private const float EdgeShare = 0.82f,
        LeastShare = 0.15f;

    /// <summary>From the bread's edge to its middle: so far comes what was let go beside it, to lie steady.</summary>
    private const float Inwards = 0.1f;

    protected override Vector3 Spread(AbsorberComponent dish, int index, Collider piece)
    {
        var volume = dish.Get<ContainerComponent>()!;
        var room = new Vector3((volume.ShapeX ?? volume.Shape).At(0), 0, volume.Shape.At(0));
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var extents = piece.Bounds.Extents;
        return dish.Transform.Position
            + Vector3.Max(room * EdgeShare - extents / 2, room * LeastShare)
                * new Vector3(sin, 0, cos);
    }

    protected override Vector3 KeepOn(AbsorberComponent dish, Vector3 place, Collider piece)
    {
        var lowerHalf = dish.Items.FirstOrDefault(static item =>
            item.Layer == LayerUtilities.FoodLayerBase
        );
        if (lowerHalf?.Get<HullCollider>() is not { } bread)
            return base.KeepOn(dish, place, piece);
        var middle = bread.Bounds.Center;
        var inside = place with { Y = middle.Y };
        var nearest = bread.World.Physics.NearestPoint(bread, inside);
        return nearest == inside ? place : Vector3.Lerp(nearest, middle, Inwards);
    }
}

internal static class StackExtensions
{
    /// <summary>The height in the world of the highest thing that lies in it.</summary>
    public static float StackTop(this AbsorberComponent plate)
    {
        var top = plate
            .SceneObject.GetInChildren<InputAnchorComponent>(includeInactive: true)!
            .Transform.Position.Y;
        foreach (var item in plate.Items)
            if (item.IsAlive() && item.Get<MeshRenderer>()?.SharedMesh is { } mesh)
            {
                var toWorld = item.Transform.LocalToWorld;
                foreach (var vertex in mesh.Vertices)
                    top = MathF.Max(top, Vector3.Transform(vertex, toWorld).Y);
            }
        return top;
    }
}
