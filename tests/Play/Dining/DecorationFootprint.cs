/*
 * Checks that decorations from different tables could stand together without touching. Of turns a
 * placed object's mesh into its furthest extent in 72 directions on the floor plane, in world
 * coordinates. AssertAnyMixtureFits then compares the collected footprints through GapTo.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Decorations;

namespace Saucepan.Play.Dining;

/// <summary>A placed decoration seen from above: how far it reaches in each level direction.</summary>
internal sealed record DecorationFootprint(
    string Name,
    DecorationPoint Side,
    DecorationItemType Kind,
    float[] Reach
)
{
    private const int Directions = 72;

    public static DecorationFootprint Of(SceneObject placed)
    {
        var points = placed
            .GetAllInChildren<MeshRenderer>()
            .SelectMany(part => part.SharedMesh!.Vertices.Select(part.Transform.TransformPoint))
            .ToArray();
        var reach = Enumerable
            .Range(0, Directions)
            .Select(i => MathF.SinCos(i * MathF.Tau / Directions))
            .Select(way => points.Max(point => point.X * way.Cos + point.Z * way.Sin));
        var decoration = placed.Get<DecorationObjectComponent>()!;
        return new(placed.Name, decoration.Point, decoration.Type, [.. reach]);
    }

    public static void AssertAnyMixtureFits(List<DecorationFootprint> all)
    {
        // The comparison picks a pair once and skips decorations of equal side and kind, which
        // replace each other.
        var overlaps =
            from one in all
            from other in all
            where (one.Side, one.Kind).CompareTo((other.Side, other.Kind)) < 0
            where (one.Kind, other.Kind) != (DecorationItemType.Plate, DecorationItemType.Cloth)
            let gap = one.GapTo(other)
            where gap < 0
            select $"{one.Side} {one.Name} and {other.Side} {other.Name}: {gap:0.000} m";
        Assert.True(!overlaps.Any(), string.Join('\n', overlaps));
    }

    /// <summary>
    /// The widest gap over the directions counts, so one separating direction is enough. If one
    /// ends at X = 1 and the other begins at 1.2, direction 0 gives -1 + 1.2 = 0.2.
    /// </summary>
    private float GapTo(DecorationFootprint other) =>
        Enumerable
            .Range(0, Directions)
            .Max(i => -Reach[i] - other.Reach[(i + Directions / 2) % Directions]);
}
