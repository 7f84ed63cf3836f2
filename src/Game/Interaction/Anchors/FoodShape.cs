using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>How food lies, and on what.</summary>
internal static class FoodShape
{
    /// <summary>Metres between a piece and what it is laid on.</summary>
    public const float Gap = .001f;

    /// <summary>Metres. What has less room below it lies there already.</summary>
    public const float LeastFall = .003f;

    private const int DirectionsTried = 64;

    /// <summary>Metres that a piece could fall.</summary>
    public static float RoomBelow(this Collider food, float farthest = 1)
    {
        var layers = LayerMaskUtilities.FoodGroundMask | 1 << food.SceneObject.Layer;
        return food.World.Physics.FreeWay(
            food,
            -Vector3.UnitY,
            farthest,
            layers & ~(1 << LayerUtilities.IgnorePhysicsLayer)
        );
    }

    public static bool HasRoomBelow(this Collider food) => food.RoomBelow(LeastFall) >= LeastFall;

    /// <summary>Straight down, onto what lies below it.</summary>
    public static void Lower(this Collider food) =>
        food.Transform.Position -= Vector3.UnitY * (food.RoomBelow() - Gap);

    /// <param name="gap">Metres that may be between them.</param>
    public static bool RestsOn(this Collider food, Collider below, float gap = LeastFall) =>
        food != below && food.World.Physics.RestsOn(food, below, gap);

    /// <summary>Like a steak or a slice.</summary>
    public static bool IsFlat(this Collider food) =>
        food is HullCollider hull && food.Bounds.Extents.Y < hull.Span().Width / 3;

    /// <summary>Seen from above: from the middle to the farthest corner, and how far the food reaches across that.</summary>
    public static (Vector3 End, float Width) Span(this HullCollider food)
    {
        var corners = Array.ConvertAll(
            food.Points,
            corner => (food.Transform.TransformPoint(corner) - food.Bounds.Center) with { Y = 0 }
        );
        var end = corners.MaxBy(static corner => corner.LengthSquared());
        var across = Vector3.Normalize(new(end.Z, 0, -end.X));
        return (end, corners.Max(corner => Vector3.Dot(corner, across)));
    }

    /// <summary>From how the piece is held, the short way; but halves show their inside.</summary>
    public static Quaternion TurnToLieFlat(this HullCollider piece)
    {
        if (piece.Get<MeshRenderer>()?.SharedMesh is not { } mesh)
            return Quaternion.Identity;
        var step = Math.Max(mesh.Normals.Length / DirectionsTried, 1);
        var thinnest = Enumerable
            .Range(0, mesh.Normals.Length / step)
            .Select(i => mesh.Normals[i * step])
            .Prepend(Vector3.UnitY)
            .MinBy(Thickness);
        var up = piece.Transform.TransformDirection(thinnest);
        if (Vector3.Dot(up, CutSide.Of(piece.Transform) ?? Vector3.UnitY) < 0)
            up = -up;
        return Turn.FromTo(up, Vector3.UnitY);

        // A loop, because a whole heap may come to rest in the same tick.
        float Thickness(Vector3 direction)
        {
            var (least, most) = (float.MaxValue, float.MinValue);
            foreach (var corner in piece.Points)
            {
                var along = Vector3.Dot(corner, direction);
                (least, most) = (MathF.Min(least, along), MathF.Max(most, along));
            }
            return most - least;
        }
    }
}
