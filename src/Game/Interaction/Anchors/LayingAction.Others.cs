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

    /// <summary>Metres by which food makes way for a new piece at a time.</summary>
    private const float WayStep = .008f;

    private const int MostSteps = 16,
        MostLifts = 200;

    /// <summary>Square metres. So much it costs if the child can't see a piece, or if one leaps over another.</summary>
    private const float Puzzling = .004f;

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
        if (miss < Climb)
            return [];
        Collider[] others = [.. OthersOn(dish, piece).Where(static other => !IsLettuce(other))];
        Collider[] all = [piece, .. others];
        var loose = Array.FindAll(others, food => !Array.Exists(others, on => IsFloor(food, on)));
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
                        miss = Lay(piece, dish, seen, 0, top, HeightStep);
                }
            );
            Push(piece, dish, others, pushable, seen);
            var cost = Cost();
            if (cost < least)
                (best, least) = (Places(), cost);
        }
        MoveTo(best);
        return [.. others.Where((_, i) => best[i + 1] != now[i + 1])];

        Vector3[] Places() => Array.ConvertAll(all, static food => food.Transform.Position);

        void MoveTo(Vector3[] places)
        {
            foreach (var (food, place) in all.Zip(places))
                food.Transform.Position = place;
        }

        // Squares: many short ways are better than one leap.
        float Cost() =>
            miss * miss
            // What has just been let go must not vanish.
            + (IsHidden(piece) ? 1 : 0)
            + Puzzling * (loose.Count(IsHidden) + CountLeaps(piece, others, seen))
            + others.Zip(now.Skip(1), WayOf).Sum(static way => way * way);
    }

    /// <summary>Metres by which food is seen to have moved, and more if it has climbed.</summary>
    private static float WayOf(Collider food, Vector3 from)
    {
        var way = food.Transform.Position - from;
        var sight = Vector3.Normalize(from - food.World.Pointer.Eye!.Transform.Position);
        return way == Vector3.Zero
            ? 0
            : Vector3.Cross(way, sight).Length()
                + MathF.Max(way.Y - LeastFall, 0)
                + Unsteadiness(food);
    }

    /// <summary>
    /// Pushes loose food off the piece that takes its place, away from where the finger pointed, and that off the next.
    /// </summary>
    private void Push(
        Collider piece,
        AbsorberComponent dish,
        Collider[] others,
        Collider[] loose,
        Vector3 seen
    )
    {
        List<Collider> pushed = [piece];
        Collider[] floors = [.. others.Except(loose)];
        for (var (step, isFree) = (0, false); step < MostSteps && !isFree; step++)
        {
            isFree = true;
            foreach (var food in loose)
            foreach (var other in pushed.ToArray())
            {
                var isNearer = other == piece || Off(other) < Off(food);
                if (other == food || !isNearer || !food.World.Physics.Overlap(food, other))
                    continue;
                isFree = false;
                var (from, size) = (food.Bounds.Center, food.Bounds.Extents + other.Bounds.Extents);
                var middle = other == piece ? SeenAt(food) : other.Bounds.Center;
                // As if both were oval. In doubt, it goes away from the child.
                var way = (from - middle) / (size * size) - Vector3.UnitZ;
                way = Vector3.Normalize(way with { Y = 0 }) * WayStep;
                var to = KeepOn(dish, from + way, food);
                food.Transform.Position += (to - from) with { Y = 0 };
                Lift(food, floors);
                if (!pushed.Contains(food))
                    pushed.Add(food);
            }
        }
        foreach (var food in loose.OrderBy(static food => food.Bounds.Min.Y))
            if (pushed.Contains(food) || WayDown(food) > LeastFall)
            {
                Lift(food, [piece, .. others]);
                Lower(food);
            }

        float Off(Collider food) => Vector3.Distance(food.Bounds.Center, SeenAt(food));

        Vector3 SeenAt(Collider food) =>
            PlaceAt(food.Bounds.Center.Y, piece.World.Pointer.Eye!.Transform.Position, seen);
    }

    /// <summary>Out of what it was pushed into.</summary>
    private static void Lift(Collider food, Collider[] others)
    {
        bool IsInside() =>
            others.Any(other => other != food && food.World.Physics.Overlap(food, other));
        for (var step = 0; step < MostLifts && IsInside(); step++)
            food.Transform.Position += Vector3.UnitY * HeightStep;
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
    private static bool IsHidden(Collider food)
    {
        var corners = (food as HullCollider)?.Points ?? [];
        var (middle, hidden) = (food.Bounds.Center, 0);
        for (var i = 0; i < corners.Length; i += CornerStep)
        {
            var corner = food.Transform.TransformPoint(corners[i]);
            if (PointedAt(food, Vector3.Lerp(middle, corner, .8f)).Collider != food)
                hidden++;
        }
        return hidden * CornerStep > corners.Length / 2;
    }

    /// <summary>What else can be moved on it.</summary>
    private static IEnumerable<Collider> OthersOn(AbsorberComponent dish, Collider piece) =>
        dish
            .Items.Where(static item => item.Layer != LayerUtilities.FoodLayerBase)
            .Select(static item => item.GetInChildren<Collider>())
            .OfType<Collider>()
            .Where(other => other.IsActiveAndEnabled && other != piece);

    /// <summary>A steak or a slice with something on it stays, and there is room for more.</summary>
    private static bool IsFloor(Collider food, Collider on)
    {
        var (box, above) = (food.Bounds, on.Bounds.Center);
        return box.Extents.Y < MathF.Min(box.Extents.X, box.Extents.Z) / 3
            && above.Y > box.Max.Y
            && box.Contains(above with { Y = box.Center.Y });
    }

    private static bool IsLettuce(Collider piece) =>
        piece.Get<FoodTypeComponent>()?.Type == FoodType.Lettuce;
}
