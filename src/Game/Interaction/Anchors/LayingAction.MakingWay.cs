using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Game.Interaction.Anchors;

// What becomes of the food that lies there already. Where a piece finds no good place, loose food makes way: the piece is
// laid down as if that weren't there, and then pushes it aside, as on a table.
public partial class LayingAction
{
    /// <summary>A place that costs more is no good.</summary>
    private const float MaxCost = .045f;

    /// <summary>For each piece that would have to make way.</summary>
    private const float DisturbancePenalty = .004f;

    /// <summary>Metres by which food is pushed at a time, and how much more of that is away from the child.</summary>
    private const float PushStep = .008f,
        PushAway = .004f;

    /// <summary>Across the largest dish. A pumpkin that isn't pushed far enough hops onto the others.</summary>
    private const int MaxPushes = 40;

    private const int MaxRounds = 3,
        MaxLifts = 200;

    /// <summary>To push more food than that aside would take too long, or to do it for each piece of a larger handful.</summary>
    private const int MaxPushable = 24,
        MaxPushing = 4;

    /// <summary>Lays a piece down where the finger let it go. Returns the food that made way.</summary>
    private Collider[] LayAndMakeWay(Collider piece, AbsorberComponent dish, Vector3 target)
    {
        var cost = 0f;
        Without([piece], () => cost = Lay(piece, dish, target, TopOf(dish), HeightStep));
        return cost < MaxCost ? [] : MakeWay(piece, dish, target, cost);
    }

    /// <summary>For a piece that found no good place. Returns the food that made way.</summary>
    /// <param name="cost">Of the place where it lies now.</param>
    private Collider[] MakeWay(Collider piece, AbsorberComponent dish, Vector3 target, float cost)
    {
        var (pointed, size) = (default(Collider), piece.Bounds.Extents);
        Without([piece], () => pointed = piece.World.Look(target).Collider);
        Collider[] others = [.. OthersOn(dish, piece)];
        if (others.Length > MaxPushable)
            return [];
        var loose = Array.FindAll(
            others,
            food => !Array.Exists(others, other => Carries(food, other))
        );
        if (IsOnPile())
            return [];
        Collider[] movable = [piece, .. loose];
        var before = Array.ConvertAll(movable, static food => food.Transform.WorldPose);
        Without(movable, () => Lay(piece, dish, target, TopOf(dish), HeightStep));
        // What has made way may come down before it again.
        for (var round = 0; round < MaxRounds && (round == 0 || piece.IsHidden()); round++)
            PushAside(piece, dish, others, loose, target);
        var climbed = loose
            .Zip(before.Skip(1), static (food, pose) => food.Transform.Position.Y - pose.Position.Y)
            .Sum(static height => MathF.Max(height, 0));
        var disturbance = MadeWay().Count() * DisturbancePenalty + climbed * ClimbPenalty;
        if (piece.IsHidden() || disturbance > cost)
            foreach (var (food, pose) in movable.Zip(before))
                food.Transform.WorldPose = pose;
        return [.. MadeWay()];

        IEnumerable<Collider> MadeWay() =>
            loose.Where((food, i) => food.Transform.WorldPose != before[i + 1]);

        // A steak covers what lies there, and a pile grows where the finger points. It must still point at the piece then.
        bool IsOnPile() =>
            others.Contains(pointed)
            && piece.SeenDistance(target) < MathF.Min(size.X, size.Z)
            && (
                piece.IsFlat()
                    ? Array.Exists(others, other => piece.RestsOn(other))
                    : piece.RestsOn(pointed!)
                        && Array.Exists(others, other => pointed!.RestsOn(other))
            );
    }

    /// <summary>
    /// Pushes loose food off the piece that takes its place, away from where the finger pointed, and that off the next.
    /// </summary>
    private void PushAside(
        Collider piece,
        AbsorberComponent dish,
        Collider[] others,
        Collider[] loose,
        Vector3 target
    )
    {
        List<Collider> pushed = [piece];
        Collider[] fixedFood = [.. others.Except(loose)];
        for (var (step, isFree) = (0, false); step < MaxPushes && !isFree; step++)
        {
            isFree = true;
            var hiding = piece.HiddenBy();
            foreach (var food in loose)
            foreach (var other in pushed.ToArray())
            {
                if (!IsInTheWay(food, other, hiding))
                    continue;
                isFree = false;
                var middle = food.Bounds.Center;
                var place = other == piece ? TargetAtHeightOf(food) : other.Bounds.Center;
                var from = NearestOnAxis(other, place, middle);
                var at = NearestOnAxis(food, middle, from);
                var way = (at - from) with { Y = 0 } - Vector3.UnitZ * PushAway;
                Push(food, dish, at - middle, Vector3.Normalize(way) * PushStep);
                LiftOutOf(fixedFood, food);
                if (!pushed.Contains(food))
                    pushed.Add(food);
            }
        }
        foreach (var food in loose.OrderBy(static food => food.Bounds.Min.Y))
            if (pushed.Contains(food) || food.HasRoomBelow())
            {
                LiftOutOf([piece, .. FoodOn(dish).Where(static other => !IsLeaf(other))], food);
                food.Lower();
                food.Lean();
            }

        // Only what is nearer to the finger pushes.
        bool IsInTheWay(Collider food, Collider other, Collider?[] hiding) =>
            other == piece
                ? food.World.Physics.Overlap(food, piece) || hiding.Contains(food)
                : other != food
                    && DistanceFromTarget(other) < DistanceFromTarget(food)
                    && food.World.Physics.Overlap(food, other);

        float DistanceFromTarget(Collider food) =>
            Vector3.Distance(food.Bounds.Center, TargetAtHeightOf(food));

        Vector3 TargetAtHeightOf(Collider food) =>
            food.World.SamePlaceAt(food.Bounds.Center.Y, target);
    }

    /// <summary>What is long swings round when it is pushed at its end.</summary>
    /// <param name="arm">From its middle to where it is pushed.</param>
    private void Push(Collider food, AbsorberComponent dish, Vector3 arm, Vector3 way)
    {
        var (middle, size) = (food.Bounds.Center, food.Bounds.Extents);
        // As if it were oval and lay on ice.
        var inertia = (size.X * size.X + size.Z * size.Z) / 5;
        var all = inertia + arm.X * arm.X + arm.Z * arm.Z;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Vector3.Cross(arm, way).Y / all);
        food.Transform.Rotation = turn * food.Transform.Rotation;
        var to = KeepOn(dish, middle + way * inertia / all, food);
        // A pumpkin whose middle is over the rim seems to hang in the air.
        to = OpeningOf(dish).KeepInside(to, MathF.Min(size.X, size.Z) / 2);
        food.Transform.Position += (to - food.Bounds.Center) with { Y = 0 };
    }

    /// <summary>On a line from end to end of long food. What is round has only its middle.</summary>
    private static Vector3 NearestOnAxis(Collider food, Vector3 middle, Vector3 to)
    {
        if (food is not HullCollider hull)
            return middle;
        var (end, width) = hull.Span();
        var half = end * MathF.Max(1 - width / end.Length(), 0);
        var share = Vector3.Dot(to - middle, half) / MathF.Max(half.LengthSquared(), 1e-6f);
        return middle + half * Math.Clamp(share, -1, 1);
    }

    private static void LiftOutOf(Collider[] others, Collider food)
    {
        bool IsInside() =>
            others.Any(other => other != food && food.World.Physics.Overlap(food, other));
        for (var step = 0; step < MaxLifts && IsInside(); step++)
            food.Transform.Position += Vector3.UnitY * HeightStep;
    }

    /// <summary>A steak or a slice with something on it stays where it is, and there is room for more.</summary>
    private static bool Carries(Collider food, Collider other) =>
        other.Bounds.Center.Y > food.Bounds.Max.Y && food.IsFlat() && other.RestsOn(food);

    /// <summary>What else can make way on it. Leaves and noodles are what all the rest lies on.</summary>
    private static IEnumerable<Collider> OthersOn(AbsorberComponent dish, Collider? piece = null) =>
        FoodOn(dish)
            .Where(other =>
                other != piece && !IsLeaf(other) && other.Get<PastaPieceComponent>() == null
            );

    private static IEnumerable<Collider> FoodOn(AbsorberComponent dish) =>
        dish
            .Items.Where(static item => item.Layer != LayerUtilities.FoodLayerBase)
            .Select(static item => item.GetInChildren<Collider>())
            .OfType<Collider>()
            .Where(static food => food.IsActiveAndEnabled);

    /// <summary>Of lettuce that was plucked into a bowl.</summary>
    private static bool IsLeaf(Collider food) => food is SheetCollider;
}
