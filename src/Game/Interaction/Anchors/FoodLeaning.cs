using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>A slice that was laid on the edge of other food leans on it. Level, it would hang in the air beside that.</summary>
internal static class FoodLeaning
{
    private const int Directions = 6;

    /// <summary>Metres by which each turn must bring it down.</summary>
    private const float LeastFall = .002f;

    /// <summary>Metres. A slice that would come down less by tipping over lies well enough.</summary>
    private const float LeastTip = .01f;

    /// <summary>A share of its size. Farther down, it would no longer lie where the finger let it go.</summary>
    private const float MaxFall = .4f;

    /// <summary>Of a turn by 5 degrees. What leans less lies level.</summary>
    private static readonly float LevelW = MathF.Cos(float.DegreesToRadians(5) / 2);

    /// <summary>Degrees by which it is turned, one after the other.</summary>
    private static readonly float[] Turns = [20, 15, 7];

    /// <summary>What a slice leaned on may have gone while it came to rest. Then it lies flat.</summary>
    public static void FallFlat(this Collider food)
    {
        if (food is not HullCollider slice || food.IsFlat())
            return;
        var (before, middle) = (food.Transform.WorldPose, food.Bounds.Center);
        var turn = slice.TurnToLieFlat();
        if (MathF.Abs(turn.W) > LevelW)
            return;
        food.Transform.Rotation = turn * before.Rotation;
        food.Transform.Position += middle - food.Bounds.Center;
        food.Lower();
        if (!food.IsFlat() || food.Bounds.Center.Y > middle.Y - FoodShape.LeastFall)
            food.Transform.WorldPose = before;
    }

    /// <summary>Where a slice would lie if it tipped over, or null if that isn't much lower.</summary>
    public static Pose? PoseTippedOver(this Collider food)
    {
        if (food is not HullCollider slice)
            return null;
        var (body, before) = (food.Body!, food.Transform.WorldPose);
        var middle = body.CenterOfMass;
        food.Transform.Rotation = slice.TurnToLieFlat() * before.Rotation;
        food.Transform.Position += middle - body.CenterOfMass;
        food.Lean();
        var (tipped, isLower) = (
            food.Transform.WorldPose,
            body.CenterOfMass.Y < middle.Y - LeastTip
        );
        food.Transform.Rotation = before.Rotation;
        body.Place(before.Position);
        return isLower ? tipped : null;
    }

    /// <summary>Turns a slice about its middle, each time to the side on which that comes down farthest.</summary>
    public static void Lean(this Collider food)
    {
        if (!food.IsFlat())
            return;
        var (body, middle) = (food.Body!, food.Body!.CenterOfMass);
        var lowest = middle.Y - food.Bounds.Extents.Length() * MaxFall;
        var best = food.Transform.WorldPose;
        foreach (var degrees in Turns)
        {
            var (before, height) = (best.Rotation, body.CenterOfMass.Y - LeastFall);
            for (var i = 0; i < Directions; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
                food.Transform.Rotation = Turn.About(new(sin, 0, cos), degrees) * before;
                // From high above, so that it doesn't begin inside of other food.
                food.Transform.Position += middle + Vector3.UnitY / 2 - body.CenterOfMass;
                food.Lower();
                if (body.CenterOfMass.Y < height && body.CenterOfMass.Y > lowest)
                    (best, height) = (food.Transform.WorldPose, body.CenterOfMass.Y);
            }
            food.Transform.WorldPose = best;
        }
    }
}
