using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Interaction.Anchors;

// Where on the dish a piece finds its place.
public partial class LayingAction
{
    /// <summary>Metres between a piece and what it is laid on.</summary>
    private const float Gap = .001f;

    /// <summary>Metres. What has less room below it lies there already.</summary>
    private const float LeastFall = .003f;

    /// <summary>Metres between the levels that are tried for a piece that comes alone.</summary>
    private const float HeightStep = .004f;

    private const int DirectionsTried = 64;

    /// <summary>Round the place that the finger points at, in two rings as wide as the piece.</summary>
    private const int DirectionsAround = 8,
        PlacesAround = 2 * DirectionsAround;

    /// <summary>Metres by which a place there, or behind what the finger points at, counts as farther off than it is.</summary>
    private const float Aside = .03f,
        Behind = .06f;

    /// <summary>The same at most for a place where a piece would tip: lettuce is never even.</summary>
    private const float MostUnsteady = .015f;

    private static float WayDown(Collider piece)
    {
        var layers = LayerMaskUtilities.FoodGroundMask | 1 << piece.SceneObject.Layer;
        return piece.World.Physics.FreeWay(
            piece,
            -Vector3.UnitY,
            maxDistance: 1,
            layers & ~(1 << LayerUtilities.IgnorePhysicsLayer)
        );
    }

    /// <summary>Nothing in the dish reaches higher.</summary>
    private static float TopOf(AbsorberComponent dish) =>
        MathF.Max(VisibleBox.Around([dish.Container.Value!])?.Max.Y ?? 0, OpeningOf(dish).Center.Y);

    /// <summary>Lowers a piece onto the dish so that it is seen to lie where it is seen now.</summary>
    /// <param name="index">The pieces of a handful lie round its first.</param>
    /// <param name="top">Nothing in the dish reaches higher.</param>
    /// <param name="step">Metres between the levels that are tried.</param>
    private float Lay(
        Collider piece,
        AbsorberComponent dish,
        Vector3 seen,
        int index,
        float top,
        float step
    )
    {
        var (eye, body) = (piece.World.Pointer.Eye!.Transform.Position, piece.Transform);
        var (size, bottom) = (piece.Bounds.Extents, dish.Transform.Position.Y);
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var aside = new Vector3(sin, 0, cos) * MathF.Max(size.X, size.Z) * 1.1f * MathF.Sqrt(index);
        var sight = Vector3.Normalize(seen + aside - eye);
        var (best, least) = (body.Position, float.MaxValue);
        var pointed = PointedAt(piece, eye + sight);
        // The higher it comes to lie, the nearer to the child that is.
        for (var height = bottom + size.Y; height < top + size.Y; height += step)
            Try(PlaceAt(height, eye, eye + sight), 0);
        // Where there is no room, it lies beside that rather than on top of a tower.
        for (var i = 0; i < PlacesAround && least > Aside; i++)
        {
            (sin, cos) = MathF.SinCos(i * MathF.Tau / DirectionsAround);
            var way = new Vector3(sin * size.X, 0, cos * size.Z) * (1 + i / DirectionsAround);
            Try(KeepOn(dish, pointed.Point, piece) + way, Aside);
        }
        body.Position = best;
        return least;

        void Try(Vector3 place, float worse)
        {
            LowerOnto(piece, KeepOn(dish, place, piece), top);
            var miss =
                worse
                + Vector3.Cross(piece.Bounds.Center - eye, sight).Length()
                + MathF.Max(piece.Bounds.Min.Y - pointed.Point.Y, 0) / 2
                + Unsteadiness(piece);
            if (Vector3.Distance(eye, piece.Bounds.Center) > pointed.Distance)
                miss += Behind;
            if (miss < least)
                (best, least) = (body.Position, miss);
        }
    }

    /// <summary>Where something at this height is seen in the same place.</summary>
    private static Vector3 PlaceAt(float height, Vector3 eye, Vector3 seen) =>
        new Ray(eye, Vector3.Normalize(seen - eye)).Meet(new(0, height, 0), Vector3.UnitY) ?? seen;

    /// <summary>What the child sees there.</summary>
    private static RayHit PointedAt(Collider piece, Vector3 place)
    {
        var eye = piece.World.Pointer.Eye!.Transform.Position;
        var far = eye + Vector3.Normalize(place - eye) * DragBounds.MaxDistance;
        piece.World.Physics.Meet(eye, far, LayerMaskUtilities.FoodGroundMask, out var hit);
        return hit;
    }

    /// <summary>Over a hollow or on a slope, a piece would tip and roll off.</summary>
    private static float Unsteadiness(Collider piece)
    {
        var box = piece.Bounds;
        piece.World.Physics.Meet(
            box.Center,
            box.Center - Vector3.UnitY,
            LayerMaskUtilities.FoodGroundMask,
            out var hit
        );
        var hollow = MathF.Max(hit.Distance - box.Extents.Y, 0);
        return MathF.Min(hollow / 2 + (1 - hit.Normal.Y) / 12, MostUnsteady);
    }

    private static void LowerOnto(Collider piece, Vector3 place, float top)
    {
        var box = piece.Bounds;
        var over = place with { Y = top + Gap + box.Extents.Y };
        piece.Transform.Position += over - box.Center;
        Lower(piece);
    }

    /// <summary>From how the piece is held, the short way; but halves show their inside.</summary>
    private static Quaternion TurnThatLaysFlat(HullCollider piece)
    {
        if (piece.Get<MeshRenderer>()?.SharedMesh is not { } mesh)
            return Quaternion.Identity;
        var step = Math.Max(mesh.Normals.Length / DirectionsTried, 1);
        var thinnest = mesh
            .Normals.Where((_, i) => i % step == 0)
            .Prepend(Vector3.UnitY)
            .MinBy(Thickness);
        var up = piece.Transform.TransformDirection(thinnest);
        if (Vector3.Dot(up, CutSide.Of(piece.Transform) ?? Vector3.UnitY) < 0)
            up = -up;
        return Turn.FromTo(up, Vector3.UnitY);

        float Thickness(Vector3 direction) =>
            piece.Points.Max(corner => Vector3.Dot(corner, direction))
            - piece.Points.Min(corner => Vector3.Dot(corner, direction));
    }
}
