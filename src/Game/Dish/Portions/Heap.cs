using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Dish.Portions;

/// <summary>Food that lay on a bitten portion comes down onto what is left below it.</summary>
internal static class Heap
{
    /// <summary>Metres by which a piece is lifted off what it lies on, so that only that can stop it.</summary>
    private const float Lift = .001f;

    private const float FarthestFall = .5f;

    /// <summary>In metres and seconds; gentler than in the kitchen.</summary>
    private const float Gravity = 5;

    /// <summary>The portions come to rest at once; their pieces are seen to follow.</summary>
    public static void ComeDown(List<PortionDrag> portions)
    {
        var pieces = portions
            .SelectMany(static portion => portion.Part.Pieces)
            .Select(static piece => piece.OrNull()?.SceneObject.Get<Collider>())
            .OfType<Collider>()
            .Where(static piece => piece is { IsActiveAndEnabled: true, IsTrigger: false })
            .OrderBy(static piece => piece.Bounds.Min.Y)
            .ToArray();
        var places = Array.ConvertAll(pieces, static piece => piece.Transform.Position);
        // Out of the way, or they would hold up what they lie on.
        foreach (var piece in pieces)
            piece.Transform.Position += Vector3.UnitY * 10;
        foreach (var (piece, place) in pieces.Zip(places))
        {
            piece.Transform.Position = place + Vector3.UnitY * Lift;
            var way = piece.World.Physics.FreeWay(
                piece,
                -Vector3.UnitY,
                FarthestFall,
                LayerMaskUtilities.FoodGroundMask
            );
            // Over nothing it stays, rather than fall out of the dish.
            var fall = way < FarthestFall ? MathF.Max(way - Lift, 0) : 0;
            piece.Transform.Position = place - Vector3.UnitY * fall;
        }
        foreach (var portion in portions)
        {
            PutPivotBelowFood(portion.Part);
            portion.Settle();
        }
        foreach (var (piece, place) in pieces.Zip(places))
        {
            var (rest, fall) = (
                piece.Transform.LocalPosition,
                place.Y - piece.Transform.Position.Y
            );
            // What lay firm may even have risen, by rounding.
            if (fall < Lift)
                continue;
            piece.Transform.Position = place;
            piece.Transform.MoveLocalTo(rest, MathF.Sqrt(2 * fall / Gravity)).Eased(Ease.InQuad);
        }
    }

    private static void PutPivotBelowFood(DishPartComponent portion)
    {
        if (VisibleBox.Around([portion.Transform]) is not { } box)
            return;
        var down = Vector3.UnitY * (portion.Transform.Position.Y - box.Min.Y);
        portion.Transform.Position -= down;
        foreach (var child in portion.SceneObject.Children)
            child.Transform.Position += down;
    }
}
