using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Dish.Portions;

/// <summary>Food that lay on an eaten portion comes down onto what is left below it.</summary>
internal static class Heap
{
    /// <summary>Metres by which a piece is lifted off what it lies on, so that only that can stop it.</summary>
    private const float Lift = .001f;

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
                maxDistance: 1,
                LayerMaskUtilities.FoodGroundMask
            );
            piece.Transform.Position = place - Vector3.UnitY * MathF.Max(way - Lift, 0);
        }
        foreach (var portion in portions)
        {
            PutPivotBelowFood(portion.Part);
            portion.Settle();
        }
        foreach (var (piece, place) in pieces.Zip(places))
        {
            var rest = piece.Transform.LocalPosition;
            // What stays where it is may be a hair higher by rounding.
            var fall = MathF.Max(place.Y - piece.Transform.Position.Y, 0);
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
