using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

// How food makes way for what is let go in its place.
public partial class LayingAction
{
    /// <summary>Metres by which food is pushed at a time.</summary>
    private const float WayStep = .008f;

    /// <summary>Metres. In doubt, food goes away from the child.</summary>
    private const float Away = .004f;

    private const int MostSteps = 16,
        MostLifts = 200;

    /// <summary>
    /// Pushes loose food off the piece that takes its place, away from where the finger pointed, and that off the next.
    /// </summary>
    private void MakeWay(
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
            var hiding = HidingOf(piece);
            foreach (var food in loose)
            foreach (var other in pushed.ToArray())
            {
                var isNearer = other == piece || Off(other) < Off(food);
                if (
                    other == food
                    || !isNearer
                    || !food.World.Physics.Overlap(food, other)
                        && !(other == piece && hiding.Contains(food))
                )
                    continue;
                isFree = false;
                var middle = food.Bounds.Center;
                var place = other == piece ? SeenAt(food) : other.Bounds.Center;
                var by = NearestOn(other, place, middle);
                var at = NearestOn(food, middle, by);
                var way = (at - by) with { Y = 0 } - Vector3.UnitZ * Away;
                Push(food, dish, at - middle, Vector3.Normalize(way) * WayStep);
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
        food.Transform.Position += (to - food.Bounds.Center) with { Y = 0 };
    }

    /// <summary>On a line from end to end of long food. What is round has only its middle.</summary>
    private static Vector3 NearestOn(Collider food, Vector3 middle, Vector3 to)
    {
        if (food is not HullCollider hull)
            return middle;
        var (end, width) = SpanOf(hull);
        var half = end * MathF.Max(1 - width / end.Length(), 0);
        var share = Vector3.Dot(to - middle, half) / MathF.Max(half.LengthSquared(), 1e-6f);
        return middle + half * Math.Clamp(share, -1, 1);
    }

    /// <summary>Seen from above: the way from the middle to the farthest corner, and how far it reaches across that.</summary>
    private static (Vector3 End, float Width) SpanOf(HullCollider food)
    {
        var corners = Array.ConvertAll(
            food.Points,
            corner => (food.Transform.TransformPoint(corner) - food.Bounds.Center) with { Y = 0 }
        );
        var end = corners.MaxBy(static corner => corner.LengthSquared());
        var across = Vector3.Normalize(new(end.Z, 0, -end.X));
        return (end, corners.Max(corner => Vector3.Dot(corner, across)));
    }

    /// <summary>Out of what it was pushed into.</summary>
    private static void Lift(Collider food, Collider[] others)
    {
        bool IsInside() =>
            others.Any(other => other != food && food.World.Physics.Overlap(food, other));
        for (var step = 0; step < MostLifts && IsInside(); step++)
            food.Transform.Position += Vector3.UnitY * HeightStep;
    }
}
