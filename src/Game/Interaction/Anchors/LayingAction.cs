using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Containers;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Interaction.Anchors;

/// <summary>
/// Lays food flat on a dish where the finger let it go, on top of what lies there. Pieces from a tapped tray are spread
/// over the dish.
/// </summary>
public partial class LayingAction : InputAnchorAction
{
    protected const float GoldenAngle = 2.4f;

    /// <summary>The share of the dish over which pieces from a tapped tray are spread.</summary>
    private const float SpreadShare = .56f;

    /// <summary>The share of the dish in which the middles of the pieces lie.</summary>
    public float Room { get; init; } = .8f;

    public override void Execute(
        InputAnchorComponent inputAnchorComponent,
        Transform target,
        float duration
    )
    {
        var dish = DishOf(inputAnchorComponent);
        // The pan may have been swapped for another while the finger held food over it.
        if (!dish.SceneObject.ActiveInHierarchy)
            return;
        HullCollider[] pieces =
        [
            .. target
                .SceneObject.Children.Select(static piece => piece.Get<HullCollider>())
                .OfType<HullCollider>(),
        ];
        var held = Array.ConvertAll(pieces, static piece => piece.Transform.WorldPose);
        var targets = Array.ConvertAll(pieces, static piece => piece.Bounds.Center);
        var ownTurn = OwnAngles(target) is { } angles ? Turn.Euler(angles) : (Quaternion?)null;
        foreach (var piece in pieces)
            piece.Transform.Rotation = ownTurn ?? piece.TurnToLieFlat() * piece.Transform.Rotation;
        // A tap leaves the pieces at their tray.
        var isTapped = duration == 0;
        Collider[] madeWay = [];
        if (isTapped)
            SpreadOut(pieces, dish);
        else if (pieces is [var single])
        {
            madeWay = LayAndMakeWay(single, dish, targets[0]);
            single.Lean();
        }
        else
            madeWay = LayHandful(pieces, dish, targets);
        foreach (var (piece, pose) in pieces.Zip(held))
            // In flight, a piece would push its way through food that has just moved. A tapped one is still held by its tool.
            if (isTapped || madeWay is not [])
            {
                piece.Body?.Place(piece.Transform.Position);
                LeaveOn(dish, piece.SceneObject);
            }
            else
                Fly(piece, pose, duration, dish);
        LetComeDown(dish, madeWay);
    }

    /// <summary>Where a piece from a tapped tray is laid, from above.</summary>
    /// <param name="index">How many things lie on the dish before it.</param>
    protected virtual Vector3 Spread(AbsorberComponent dish, int index, Collider piece)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var aside =
            OpeningOf(dish).HalfSize * SpreadShare * MathF.Sqrt((index * 5 % 12 + .8f) / 12);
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

    private static AbsorberComponent DishOf(InputAnchorComponent anchor) =>
        anchor.SceneObject.GetInParents<AbsorberComponent>(includeInactive: true)!;

    private void SpreadOut(Collider[] pieces, AbsorberComponent dish)
    {
        var (count, top) = (dish.Count, TopOf(dish));
        InTurn(
            pieces,
            (piece, i) =>
            {
                LowerOnto(piece, Spread(dish, count + i, piece), top);
                piece.Lean();
                top = MathF.Max(top, piece.Bounds.Max.Y);
            }
        );
    }

    /// <summary>From where the finger let it go to where it was laid.</summary>
    private void Fly(Collider piece, Pose from, float duration, AbsorberComponent dish)
    {
        // After a long rest in the hand, it would pass for food that was left lying about.
        piece.Body?.IsKinematic = true;
        var to = piece.Transform.WorldPose;
        piece.Transform.WorldPose = from;
        piece.Transform.TurnTo(to.Rotation, duration);
        // The dish may be on its way to the oven already.
        var plate = dish.Transform;
        ValueTween
            .Of(
                plate.InverseTransformPoint(from.Position),
                plate.InverseTransformPoint(to.Position),
                duration,
                place => piece.Transform.Position = plate.TransformPoint(place)
            )
            .EndingWith(piece)
            .OnComplete(() => LetGo(dish, [piece]));
    }

    /// <summary>Food that was pushed aside comes down until it lies steady.</summary>
    private void LetComeDown(AbsorberComponent dish, Collider[] madeWay)
    {
        LetGo(dish, madeWay);
        // A slice stays where it was pushed: on its way down it would cover the new piece.
        foreach (var food in madeWay)
            if (!food.IsFlat())
                dish.MadeWay.Publish(food.SceneObject);
    }

    private void LetGo(AbsorberComponent dish, Collider[] pieces)
    {
        foreach (var piece in pieces)
        {
            // On its way it may have been put away, or baked with the pizza. Then it has no body of its own.
            if (piece.Get<Body>() is not { } body)
                continue;
            body.Place(piece.Transform.Position);
            body.IsKinematic = false;
            LeaveOn(dish, piece.SceneObject);
        }
    }
}
