using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>What the child sees of the food on a dish.</summary>
internal static class FoodSight
{
    /// <summary>Every fourth corner of a hull is enough to judge by.</summary>
    private const int CornerStep = 4;

    public static Vector3 Eye(this World world) => world.Pointer.Eye!.Transform.Position;

    /// <summary>The first thing that the child sees in the direction of a point.</summary>
    public static RayHit Look(this World world, Vector3 point)
    {
        var eye = world.Eye();
        var far = eye + Vector3.Normalize(point - eye) * DragBounds.MaxDistance;
        world.Physics.Meet(eye, far, LayerMaskUtilities.FoodGroundMask, out var hit);
        return hit;
    }

    /// <summary>The point at another height that the child sees in the same place.</summary>
    public static Vector3 SamePlaceAt(this World world, float height, Vector3 point)
    {
        var eye = world.Eye();
        return new Ray(eye, Vector3.Normalize(point - eye)).Meet(new(0, height, 0), Vector3.UnitY)
            ?? point;
    }

    /// <summary>Metres between the food's middle and a point, as the child sees them.</summary>
    public static float SeenDistance(this Collider food, Vector3 point)
    {
        var sight = Vector3.Normalize(point - food.World.Eye());
        return Vector3.Cross(food.Bounds.Center - point, sight).Length();
    }

    /// <summary>Whether the child sees less than half of it.</summary>
    public static bool IsHidden(this Collider food) => food.HiddenBy() is not [];

    /// <summary>What hides more than half of it from the child, once for each corner.</summary>
    public static Collider?[] HiddenBy(this Collider food)
    {
        var corners = (food as HullCollider)?.Points ?? [];
        var middle = food.Bounds.Center;
        var seen = corners
            .Where(static (_, i) => i % CornerStep == 0)
            .Select(food.Transform.TransformPoint)
            .Select(corner => food.World.Look(Vector3.Lerp(middle, corner, .8f)).Collider)
            .ToArray();
        var hiding = Array.FindAll(seen, collider => collider != food);
        return hiding.Length > seen.Length / 2 ? hiding : [];
    }
}
