using Saucepan.Engine.Objects;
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

    /// <summary>Square metres. So much it costs if the child can't see a piece, or if one leaps over another.</summary>
    private const float Puzzling = .006f;

    private const int MostPushed = 24,
        MostRounds = 3;

    /// <summary>So many corners of a hull are enough to judge by.</summary>
    private const int CornerStep = 4;

    /// <summary>
    /// Lays a piece beside the others or on top. Where it would have to climb high or leap over them, they make way instead.
    /// Returns those that have moved.
    /// </summary>
    private Collider[] LayOrPush(Collider piece, AbsorberComponent dish, Vector3 seen)
    {
        var (miss, top, pointed) = (0f, TopOf(dish), default(RayHit));
        InTurn(
            [piece],
            (_, _) =>
            {
                miss = Lay(piece, dish, seen, 0, top, HeightStep);
                pointed = PointedAt(piece, seen);
            }
        );
        Collider[] others = [.. OthersOn(dish, piece).Where(static other => !IsLettuce(other))];
        // On a heap of many pieces it just lies on top: to push them all would take too long.
        if (miss < Climb || others.Length > MostPushed)
            return [];
        Collider[] all = [piece, .. others];
        var loose = Array.FindAll(others, food => !Array.Exists(others, on => IsFloor(food, on)));
        if (StaysOnTop())
            return [];
        Vector3[] seenAt = [seen, .. others.Select(static food => food.Bounds.Center)];
        var now = Places();
        var (best, least) = (now, Cost());
        // At first, it may lie on what the finger points at.
        Collider[][] choices =
        [
            [.. loose.Except([pointed.Collider])],
            loose,
        ];
        foreach (var pushable in choices.DistinctBy(static choice => choice.Length))
        {
            MoveTo(now);
            InTurn(
                [piece, .. pushable],
                (next, _) =>
                {
                    if (next == piece)
                        Lay(piece, dish, seen, 0, top, HeightStep);
                }
            );
            // What has made way may come down before it again.
            for (var round = 0; round < MostRounds && (round == 0 || IsHidden(piece)); round++)
                MakeWay(piece, dish, others, pushable, seen);
            var cost = Cost();
            if (cost < least)
                (best, least) = (Places(), cost);
        }
        MoveTo(best);
        return [.. others.Where((_, i) => best[i + 1] != now[i + 1])];

        // A pile grows where the finger points, and a steak covers what lies there.
        bool StaysOnTop() =>
            others.Contains(pointed.Collider)
            && (
                IsFlat(piece)
                    ? Array.Exists(others, below => RestsOn(piece, below))
                    : RestsOn(piece, pointed.Collider)
                        && WayOf(piece, seen) < Climb
                        && Array.Exists(loose, below => RestsOn(pointed.Collider, below))
            );

        Pose[] Places() => Array.ConvertAll(all, static food => food.Transform.WorldPose);

        void MoveTo(Pose[] places)
        {
            foreach (var (food, place) in all.Zip(places))
                food.Transform.WorldPose = place;
        }

        // Squares: many short ways are better than one leap.
        float Cost() =>
            // What has just been let go must not vanish.
            (IsHidden(piece) ? 1 : 0)
            + Puzzling
                * (
                    loose.Count(food => IsHidden(food) || IsFloor(piece, food))
                    + CountLeaps(piece, others, seen)
                )
            + all.Zip(seenAt, WayOf).Sum(static way => way * way);
    }

    /// <summary>Metres by which food is seen to have moved, and more if it may roll on.</summary>
    private static float WayOf(Collider food, Vector3 from)
    {
        var way = food.Bounds.Center - from;
        var sight = Vector3.Normalize(from - food.World.Pointer.Eye!.Transform.Position);
        return way == Vector3.Zero ? 0 : Vector3.Cross(way, sight).Length() + Unsteadiness(food);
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
        var miss = 0f;
        InTurn(
            [piece, .. others],
            (next, _) =>
            {
                // Lettuce collides by many hulls, and would take too long at every level.
                if (next == piece)
                    miss = Lay(piece, dish, seen, 0, TopOf(dish), 2 * HeightStep);
            }
        );
        if (miss > Climb)
            return LayOrPush(piece, dish, seen);
        List<Collider> lifted = [piece];
        foreach (var other in others.OrderBy(static other => other.Bounds.Min.Y))
            if (lifted.Exists(below => other.World.Physics.Overlap(below, other)))
            {
                var way =
                    places.GetValueOrDefault(other, other.Bounds.Center) - other.Bounds.Center;
                other.Transform.Position += way with { Y = 0 };
                Lift(other, [.. lifted]);
                lifted.Add(other);
                Lower(other);
            }
        return [.. lifted.Skip(1)];
    }

    /// <summary>Over how many others it would leap from where it was seen.</summary>
    private static int CountLeaps(Collider piece, Collider[] others, Vector3 seen)
    {
        var eye = piece.World.Pointer.Eye!.Transform.Position;
        var from = Vector3.Normalize(seen - eye);
        var way = Vector3.Normalize(piece.Bounds.Center - eye) - from;
        return others.Count(other =>
        {
            var sight = other.Bounds.Center - eye;
            var aside = Vector3.Normalize(sight) - from;
            var share = Vector3.Dot(aside, way) / way.LengthSquared();
            return share is > 0 and < 1
                && (aside - way * share).Length() * sight.Length() < other.Bounds.Extents.X;
        });
    }

    /// <summary>Whether the child sees less than half of it.</summary>
    private static bool IsHidden(Collider food) => HidingOf(food) is not [];

    /// <summary>What hides more than half of it from the child.</summary>
    private static Collider?[] HidingOf(Collider food)
    {
        var corners = (food as HullCollider)?.Points ?? [];
        var middle = food.Bounds.Center;
        var seen = corners
            .Where(static (_, i) => i % CornerStep == 0)
            .Select(food.Transform.TransformPoint)
            .Select(corner => PointedAt(food, Vector3.Lerp(middle, corner, .8f)).Collider)
            .ToArray();
        var hiding = Array.FindAll(seen, collider => collider != food);
        return hiding.Length > seen.Length / 2 ? hiding : [];
    }

    /// <summary>What else can be moved on it.</summary>
    private static IEnumerable<Collider> OthersOn(AbsorberComponent dish, Collider piece) =>
        dish
            .Items.Where(static item => item.Layer != LayerUtilities.FoodLayerBase)
            .Select(static item => item.GetInChildren<Collider>())
            .OfType<Collider>()
            .Where(other => other.IsActiveAndEnabled && other != piece);

    /// <summary>A steak or a slice with something on it stays, and there is room for more.</summary>
    private static bool IsFloor(Collider food, Collider on) =>
        on.Bounds.Center.Y > food.Bounds.Max.Y && IsFlat(food) && RestsOn(on, food);

    private static bool IsFlat(Collider food) =>
        food is HullCollider hull && food.Bounds.Extents.Y < SpanOf(hull).Width / 3;

    private static bool RestsOn(Collider food, Collider below) =>
        food != below && food.World.Physics.RestsOn(food, below, LeastFall);

    private static bool IsLettuce(Collider piece) =>
        piece.Get<FoodTypeComponent>()?.Type == FoodType.Lettuce;
}
