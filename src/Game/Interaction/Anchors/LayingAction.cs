using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>
/// Lays food flat on a dish where the finger let it go, on top of what lies there. Pieces from a tapped tray are spread
/// over the dish.
/// </summary>
public class LayingAction : InputAnchorAction
{
    protected const float GoldenAngle = 2.4f;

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

    /// <summary>The share of the dish in which the middles of the pieces lie.</summary>
    public float Room { get; init; } = .8f;

    public override void Execute(
        InputAnchorComponent inputAnchorComponent,
        Transform target,
        float duration
    )
    {
        var dish = DishOf(inputAnchorComponent);
        var pieces = target
            .SceneObject.Children.Select(static piece => piece.Get<HullCollider>())
            .OfType<HullCollider>()
            .ToArray();
        var ownTurn = OwnAngles(target) is { } angles ? Turn.Euler(angles) : (Quaternion?)null;
        var held = Array.ConvertAll(pieces, static piece => piece.Transform.WorldPose);
        // A tap leaves the pieces at their tray.
        var isTapped = duration == 0;
        var count = dish.Count;
        var top = TopOf(dish);
        var step = StepFor(pieces);
        InTurn(
            pieces,
            (piece, i) =>
            {
                var seen = piece.Bounds.Center;
                piece.Transform.Rotation =
                    ownTurn ?? TurnThatLaysFlat(piece) * piece.Transform.Rotation;
                if (isTapped)
                    LowerOnto(piece, Spread(dish, count + i, piece), top);
                else
                    Lay(piece, dish, seen, i, top, step);
                top = MathF.Max(top, piece.Bounds.Max.Y);
            }
        );
        foreach (var (piece, pose) in pieces.Zip(held))
        {
            if (isTapped)
            {
                // The tool still holds it, and it would push its way there.
                piece.Body?.Place(piece.Transform.Position);
                LeaveOn(dish, piece.SceneObject);
                continue;
            }
            var (place, turn) = (piece.Transform.Position, piece.Transform.Rotation);
            piece.Transform.WorldPose = pose;
            piece.Transform.TurnTo(turn, duration);
            piece
                .Transform.MoveTo(place, duration)
                .OnComplete(() => LeaveOn(dish, piece.SceneObject));
        }
    }

    /// <summary>Lays down again what a finger has moved about on the dish.</summary>
    public void LayAgain(InputAnchorComponent anchor, Collider piece)
    {
        var dish = DishOf(anchor);
        InTurn(
            [piece],
            (_, _) => Lay(piece, dish, piece.Bounds.Center, 0, TopOf(dish), HeightStep)
        );
        LetGo(dish, piece);
    }

    /// <summary>The same for one that was only nudged: from above, it would find no way between the others.</summary>
    public void Nudge(InputAnchorComponent anchor, Collider piece, Pose pose)
    {
        piece.Transform.WorldPose = pose;
        Lower(piece);
        LetGo(DishOf(anchor), piece);
    }

    /// <summary>
    /// Lets a pile come down away from the child, so that each piece is seen where it was, and the one that a finger pulls
    /// out from under them finds room before them.
    /// </summary>
    public void ComeDown(InputAnchorComponent anchor, Collider[] pile, Collider pulled)
    {
        var dish = DishOf(anchor);
        var (top, step) = (TopOf(dish), StepFor(pile));
        InTurn(
            [.. pile, pulled],
            (piece, _) =>
            {
                if (piece == pulled || WayDown(piece) < LeastFall)
                    return;
                Lay(piece, dish, piece.Bounds.Center, 0, top, step);
                piece.Body!.Place(piece.Transform.Position);
            }
        );
    }

    /// <summary>Straight down, onto what lies below it.</summary>
    public static void Lower(Collider piece) =>
        piece.Transform.Position -= Vector3.UnitY * (WayDown(piece) - Gap);

    /// <summary>Where a piece from a tapped tray is laid, from above.</summary>
    /// <param name="index">How many things lie on the dish before it.</param>
    protected virtual Vector3 Spread(AbsorberComponent dish, int index, Collider piece)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var aside = OpeningOf(dish).HalfSize * Room * .7f * MathF.Sqrt((index * 5 % 12 + .8f) / 12);
        return dish.Transform.Position + new Vector3(sin * aside.X, 0, cos * aside.Y);
    }

    /// <summary>Where food that is let go there finds its place, seen from above: the nearest on the dish.</summary>
    protected virtual Vector3 KeepOn(AbsorberComponent dish, Vector3 place, Collider piece) =>
        dish.Get<ContainerComponent>()!.KeepInside(place, Room);

    /// <summary>It lies there now, and is carried along with the dish.</summary>
    protected virtual void LeaveOn(AbsorberComponent dish, SceneObject piece) =>
        dish.Laid.Publish(piece);

    protected static OpeningComponent OpeningOf(AbsorberComponent dish) =>
        dish.SceneObject.GetInParents<OpeningComponent>()!;

    /// <summary>Each finds the earlier ones where they will lie, and none that is still to come.</summary>
    private static void InTurn<T>(T[] pieces, Action<T, int> lay)
        where T : Collider
    {
        var layers = Array.ConvertAll(pieces, static piece => piece.SceneObject.Layer);
        foreach (var piece in pieces)
            piece.SceneObject.Layer = LayerUtilities.IgnorePhysicsLayer;
        foreach (var (i, piece) in pieces.Index())
        {
            lay(piece, i);
            piece.SceneObject.Layer = layers[i];
        }
    }

    private void LetGo(AbsorberComponent dish, Collider piece)
    {
        piece.Body!.Place(piece.Transform.Position);
        piece.Body.IsKinematic = false;
        LeaveOn(dish, piece.SceneObject);
    }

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

    /// <summary>Many pieces are laid less exactly, or the tick would be late.</summary>
    private static float StepFor(Collider[] pieces) =>
        HeightStep * MathF.Max(1, pieces.Length / 4f);

    private static AbsorberComponent DishOf(InputAnchorComponent anchor) =>
        anchor.SceneObject.GetInParents<AbsorberComponent>(includeInactive: true)!;

    /// <summary>Nothing in the dish reaches higher.</summary>
    private static float TopOf(AbsorberComponent dish) =>
        MathF.Max(VisibleBox.Around([dish.Container.Value!])?.Max.Y ?? 0, OpeningOf(dish).Center.Y);

    /// <summary>Lowers a piece onto the dish so that it is seen to lie where it is seen now.</summary>
    /// <param name="index">The pieces of a handful lie round its first.</param>
    /// <param name="top">Nothing in the dish reaches higher.</param>
    /// <param name="step">Metres between the levels that are tried.</param>
    private void Lay(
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
        piece.World.Physics.Meet(
            eye,
            eye + sight * DragBounds.MaxDistance,
            LayerMaskUtilities.FoodGroundMask,
            out var pointed
        );
        // The higher it comes to lie, the nearer to the child that is.
        for (var height = bottom + size.Y; height < top + size.Y; height += step)
            Try(PlaceAt(height), 0);
        // Where there is no room, it lies beside that rather than on top of a tower.
        for (var i = 0; i < PlacesAround && least > Aside; i++)
        {
            (sin, cos) = MathF.SinCos(i * MathF.Tau / DirectionsAround);
            var way = new Vector3(sin * size.X, 0, cos * size.Z) * (1 + i / DirectionsAround);
            Try(KeepOn(dish, pointed.Point, piece) + way, Aside);
        }
        body.Position = best;

        Vector3 PlaceAt(float height) =>
            new Ray(eye, sight).Meet(new(0, height, 0), Vector3.UnitY) ?? seen;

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
        return hollow / 2 + (1 - hit.Normal.Y) / 12;
    }

    private static void LowerOnto(Collider piece, Vector3 place, float top)
    {
        var box = piece.Bounds;
        var over = place with { Y = top + Gap + box.Extents.Y };
        piece.Transform.Position += over - box.Center;
        Lower(piece);
    }

    /// <summary>From how the piece is held, the short way.</summary>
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
        if (up.Y < 0)
            up = -up;
        return Quaternion.Normalize(
            new(Vector3.Cross(up, Vector3.UnitY), 1 + Vector3.Dot(up, Vector3.UnitY))
        );

        float Thickness(Vector3 direction) =>
            piece.Points.Max(corner => Vector3.Dot(corner, direction))
            - piece.Points.Min(corner => Vector3.Dot(corner, direction));
    }
}
