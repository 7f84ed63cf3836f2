using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

// How a place is chosen: the piece is let down at several points, first along the child's line of sight to where the
// finger let it go, then round what the finger pointed at. It stays where that costs least: the metres from the finger, as
// the child sees them, and more for a place that is behind other food, high on a pile or unsteady.
public partial class LayingAction
{
    private const float BehindPenalty = .06f,
        BesidePenalty = .03f,
        MaxUnsteadyPenalty = .015f;

    /// <summary>For each metre above what the finger pointed at, and for each that others climb to make way.</summary>
    private const float ClimbPenalty = .5f;

    /// <summary>Metres between the levels that are tried for a piece that comes alone.</summary>
    private const float HeightStep = .004f;

    /// <summary>Round what the finger pointed at, in two rings as wide as the piece.</summary>
    private const int PlacesInRing = 8,
        PlacesAround = 2 * PlacesInRing;

    /// <summary>
    /// Lays the pieces side by side, round the place where the finger let them go. Returns the food that made way.
    /// </summary>
    private Collider[] LayHandful(Collider[] pieces, AbsorberComponent dish, Vector3[] targets)
    {
        var (top, step) = (TopOf(dish), StepFor(pieces));
        Vector3[] ways = [.. pieces.Select(WayFromFirst)];
        var middle = ways.Aggregate(Vector3.Zero, Vector3.Add) / MathF.Max(ways.Length, 1);
        var costs = new float[pieces.Length];
        InTurn(
            pieces,
            (piece, i) =>
            {
                costs[i] = Lay(piece, dish, TargetOf(i), top, step);
                piece.Lean();
                top = MathF.Max(top, piece.Bounds.Max.Y);
            }
        );
        HashSet<Collider> madeWay = [];
        for (var i = 0; i < pieces.Length && pieces.Length <= MaxPushing; i++)
            if (costs[i] >= MaxCost)
            {
                madeWay.UnionWith(MakeWay(pieces[i], dish, TargetOf(i), costs[i]));
                pieces[i].Lean();
            }
        return [.. madeWay.Except(pieces)];

        Vector3 TargetOf(int index) => targets[index] + ways[index] - middle;

        static Vector3 WayFromFirst(Collider piece, int index)
        {
            var ((sin, cos), size) = (MathF.SinCos(index * GoldenAngle), piece.Bounds.Extents);
            return new Vector3(sin, 0, cos)
                * (MathF.Max(size.X, size.Z) * 1.1f * MathF.Sqrt(index));
        }
    }

    /// <summary>Many pieces are laid less exactly, or the tick would be late.</summary>
    private static float StepFor(Collider[] pieces) =>
        HeightStep * MathF.Max(1, pieces.Length / 4f);

    /// <summary>Lays a piece down where that costs least. Returns the cost.</summary>
    /// <param name="target">Where the finger let it go.</param>
    /// <param name="top">Nothing in the dish reaches higher.</param>
    /// <param name="step">Metres between the levels that are tried.</param>
    private float Lay(Collider piece, AbsorberComponent dish, Vector3 target, float top, float step)
    {
        var (world, size) = (piece.World, piece.Bounds.Extents);
        var pointed = world.Look(target);
        var (best, least) = (piece.Transform.Position, float.MaxValue);
        var bottom = dish.Transform.Position.Y;
        for (var height = bottom + size.Y; height < top + size.Y; height += step)
            TryPlace(world.SamePlaceAt(height, target), 0);
        for (var i = 0; i < PlacesAround && least > BesidePenalty; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / PlacesInRing);
            var way = new Vector3(sin * size.X, 0, cos * size.Z) * (1 + i / PlacesInRing);
            TryPlace(KeepOn(dish, pointed.Point, piece) + way, BesidePenalty);
        }
        piece.Transform.Position = best;
        return least;

        void TryPlace(Vector3 place, float penalty)
        {
            LowerOnto(piece, KeepOn(dish, place, piece), top);
            var climb = MathF.Max(piece.Bounds.Min.Y - pointed.Point.Y, 0);
            var cost =
                piece.SeenDistance(target)
                + penalty
                + climb * ClimbPenalty
                + UnsteadyPenalty(piece)
                + (IsBehind(piece, pointed) ? BehindPenalty : 0);
            if (cost < least)
                (best, least) = (piece.Transform.Position, cost);
        }
    }

    /// <summary>Behind what the finger pointed at, or hidden by other food.</summary>
    private static bool IsBehind(Collider piece, in RayHit pointed)
    {
        var (eye, middle) = (piece.World.Eye(), piece.Bounds.Center);
        return Vector3.Distance(eye, middle) > pointed.Distance
            || piece.World.Physics.Meet(eye, middle, LayerMaskUtilities.FoodGroundMask, out _);
    }

    /// <summary>Over a hollow or on a slope, a piece would tip and roll off. Lettuce is never even.</summary>
    private static float UnsteadyPenalty(Collider piece)
    {
        var box = piece.Bounds;
        piece.World.Physics.Meet(
            box.Center,
            box.Center - Vector3.UnitY,
            LayerMaskUtilities.FoodGroundMask,
            out var hit
        );
        var hollow = MathF.Max(hit.Distance - box.Extents.Y, 0);
        return MathF.Min(hollow / 2 + (1 - hit.Normal.Y) / 12, MaxUnsteadyPenalty);
    }

    private static void LowerOnto(Collider piece, Vector3 place, float top)
    {
        var box = piece.Bounds;
        var over = place with { Y = top + FoodShape.Gap + box.Extents.Y };
        piece.Transform.Position += over - box.Center;
        piece.Lower();
    }

    /// <summary>Nothing in the dish reaches higher.</summary>
    private static float TopOf(AbsorberComponent dish) =>
        MathF.Max(VisibleBox.Around([dish.Container.Value!])?.Max.Y ?? 0, OpeningOf(dish).Center.Y);

    /// <summary>Does something as if food weren't there.</summary>
    private static void Without(Collider[] food, Action act)
    {
        var layers = Array.ConvertAll(food, static piece => piece.SceneObject.Layer);
        foreach (var piece in food)
            piece.SceneObject.Layer = LayerUtilities.IgnorePhysicsLayer;
        act();
        foreach (var (piece, layer) in food.Zip(layers))
            piece.SceneObject.Layer = layer;
    }

    /// <summary>Each piece finds the earlier ones where they will lie, and none that is still to come.</summary>
    private static void InTurn(Collider[] pieces, Action<Collider, int> lay)
    {
        for (var i = 0; i < pieces.Length; i++)
            Without(pieces[i..], () => lay(pieces[i], i));
    }
}
