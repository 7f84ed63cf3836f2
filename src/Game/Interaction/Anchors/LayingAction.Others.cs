using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

// What becomes of the food that lies there already.
public partial class LayingAction
{
    /// <summary>Metres. A place that counts as farther off is on top of a pile.</summary>
    private const float Climb = .045f;

    /// <summary>Metres by which food makes way for a new piece.</summary>
    private const float WayStep = .008f,
        LongestWay = .08f;

    /// <summary>So many corners of a hull are enough to judge by.</summary>
    private const int CornerStep = 4;

    /// <summary>The share of a new piece that may be hidden by food that makes way for it.</summary>
    private const float MostCovered = .3f;

    /// <summary>
    /// Lays a piece beside the others or on top. Where it would have to climb high, the others make way: at first those that
    /// the finger doesn't point at. Returns these.
    /// </summary>
    private Collider[] LayOrPush(Collider piece, AbsorberComponent dish, Vector3 seen)
    {
        var (miss, pointed) = (0f, default(RayHit));
        InTurn(
            [piece],
            (_, _) =>
            {
                pointed = PointedAt(piece, seen);
                miss = Lay(piece, dish, seen, 0, TopOf(dish), HeightStep);
            }
        );
        if (miss < Climb)
            return [];
        Collider[] others = [.. OthersOn(dish, piece).Where(static other => !IsLettuce(other))];
        miss += Covered(piece, others);
        // What bears others stays, and they on it.
        var loose = Array.FindAll(
            others,
            food =>
                !Array.Exists(
                    others,
                    on =>
                        on.Bounds.Center.Y > food.Bounds.Max.Y
                        && on.World.Physics.RestsOn(on, food, LeastFall)
                )
        );
        return Push(piece, dish, others, [.. loose.Except([pointed.Collider])], seen, miss)
            ?? (
                loose.Contains(pointed.Collider)
                    ? Push(piece, dish, others, loose, seen, miss)
                    : null
            )
            ?? [];
    }

    /// <summary>
    /// Lays a piece as if the loose ones of the others weren't there, and moves aside what it touches. Returns that; null, if
    /// all together would be farther off than the piece is now, which then stays where it is.
    /// </summary>
    private Collider[]? Push(
        Collider piece,
        AbsorberComponent dish,
        Collider[] others,
        Collider[] loose,
        Vector3 seen,
        float missNow
    )
    {
        var (miss, top, now) = (0f, TopOf(dish), piece.Transform.Position);
        InTurn(
            [piece, .. loose],
            (next, _) =>
            {
                if (next == piece)
                    miss = Lay(piece, dish, seen, 0, top, HeightStep);
            }
        );
        var pushed = Array.FindAll(loose, other => piece.World.Physics.Overlap(other, piece));
        var places = Array.ConvertAll(pushed, static other => other.Transform.Position);
        foreach (var other in pushed)
            miss += MakeWay(other, piece, dish, top) / 2;
        if (miss + Covered(piece, others) < missNow)
            return pushed;
        piece.Transform.Position = now;
        foreach (var (other, place) in pushed.Zip(places))
            other.Transform.Position = place;
        return null;
    }

    /// <summary>Moves food off the piece that takes its place, as little as possible. Returns by how much.</summary>
    private float MakeWay(Collider food, Collider piece, AbsorberComponent dish, float top)
    {
        var (from, best, least) = (food.Bounds.Center, food.Transform.Position, float.MaxValue);
        for (var way = WayStep; way < MathF.Min(least, LongestWay); way += WayStep)
        for (var i = 0; i < DirectionsAround; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / DirectionsAround);
            LowerOnto(food, KeepOn(dish, from + way * new Vector3(sin, 0, cos), food), top);
            var moved = food.Bounds.Center - from;
            var miss = moved.Length() + MathF.Max(moved.Y, 0) + Unsteadiness(food);
            if (miss < least && Covers(food, piece) < MostCovered)
                (best, least) = (food.Transform.Position, miss);
        }
        food.Transform.Position = best;
        return least;
    }

    /// <summary>Lays a piece, and on top of it again what lay there. Returns that.</summary>
    /// <param name="places">Where some of the others were before the piece was pulled out from under them.</param>
    private Collider[] LayUnder(
        Collider piece,
        AbsorberComponent dish,
        Collider[] others,
        Vector3 seen,
        Dictionary<Collider, Vector3> places
    )
    {
        List<Collider> laid = [];
        var top = TopOf(dish);
        InTurn(
            [piece, .. others],
            (next, _) =>
            {
                if (next != piece && !laid.Any(other => next.World.Physics.Overlap(other, next)))
                    return;
                var place =
                    next == piece ? seen : places.GetValueOrDefault(next, next.Bounds.Center);
                Lay(next, dish, place, 0, top, HeightStep);
                laid.Add(next);
            }
        );
        return [.. laid.Skip(1)];
    }

    /// <summary>Metres by which a place counts as farther off, because a piece can't be seen there or hides others.</summary>
    private static float Covered(Collider piece, Collider[] others) =>
        Aside * others.Count(other => Covers(piece, other) > .5f || Covers(other, piece) > .5f);

    /// <summary>The share of the other that it hides from the child.</summary>
    private static float Covers(Collider piece, Collider other)
    {
        var corners = (other as HullCollider)?.Points ?? [];
        var (middle, covered) = (other.Bounds.Center, 0);
        for (var i = 0; i < corners.Length; i += CornerStep)
        {
            var corner = other.Transform.TransformPoint(corners[i]);
            if (PointedAt(other, Vector3.Lerp(middle, corner, .8f)).Collider == piece)
                covered++;
        }
        return covered == 0 ? 0 : (float)covered * CornerStep / corners.Length;
    }

    /// <summary>What else can be moved on it.</summary>
    private static IEnumerable<Collider> OthersOn(AbsorberComponent dish, Collider piece) =>
        dish
            .Items.Where(static item => item.Layer != LayerUtilities.FoodLayerBase)
            .Select(static item => item.GetInChildren<Collider>())
            .OfType<Collider>()
            .Where(other => other.IsActiveAndEnabled && other != piece);

    private static bool IsLettuce(Collider piece) =>
        piece.Get<FoodTypeComponent>()?.Type == FoodType.Lettuce;
}
