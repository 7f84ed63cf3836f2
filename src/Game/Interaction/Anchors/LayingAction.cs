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

    /// <summary>Places that a single piece from a tapped tray tries before it is laid on other food.</summary>
    protected virtual int PlacesTried => 12;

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
        // What happened when it lay there before no longer counts.
        foreach (var piece in pieces)
        {
            dish.PulledFrom.Remove(piece);
            dish.EarlierArrangements.RemoveAll(earlier => earlier.ChangedFor == piece.SceneObject);
            ForgetEarlierPlaces(dish, piece);
        }
        var ownTurn = OwnAngles(target) is { } angles ? Turn.Euler(angles) : (Quaternion?)null;
        // A tap leaves the pieces at their tray, still held by its tool.
        if (duration == 0)
        {
            LieFlat();
            SpreadOut(pieces, dish);
            foreach (var piece in pieces)
            {
                piece.Body?.Place(piece.Transform.Position);
                LeaveOn(dish, piece.SceneObject, Settling.Briefly);
            }
        }
        else
            Rearrange(dish, pieces, duration, LayDown);

        void LieFlat()
        {
            foreach (var piece in pieces)
                piece.Transform.Rotation =
                    ownTurn ?? piece.TurnToLieFlat() * piece.Transform.Rotation;
        }

        Collider[] LayDown()
        {
            var targets = Array.ConvertAll(pieces, static piece => piece.Bounds.Center);
            LieFlat();
            if (pieces is not [var single])
                return LayHandful(pieces, dish, targets);
            var madeWay = LayAndMakeWay(single, dish, targets[0]);
            single.Lean();
            return madeWay;
        }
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

    /// <summary>It stays there from now on, and is carried along with the dish.</summary>
    protected virtual void LeaveOn(AbsorberComponent dish, SceneObject food, Settling settling) =>
        dish.Laid.Publish(new(food, settling));

    protected static OpeningComponent OpeningOf(AbsorberComponent dish) =>
        dish.SceneObject.GetInParents<OpeningComponent>()!;

    private static AbsorberComponent DishOf(InputAnchorComponent anchor) =>
        anchor.SceneObject.GetInParents<AbsorberComponent>(includeInactive: true)!;

    private void SpreadOut(Collider[] pieces, AbsorberComponent dish)
    {
        var (count, top) = (dish.Count, TopOf(dish));
        Collider[] others = [.. OthersOn(dish)];
        // The pieces of a handful aren't among the others yet, so all of them would find the same free place.
        var tries = pieces is [_] ? PlacesTried : 1;
        InTurn(
            pieces,
            (piece, i) =>
            {
                LowerOntoFreePlace(piece, count + i);
                piece.Lean();
                top = MathF.Max(top, piece.Bounds.Max.Y);
            }
        );

        // Where none is free, onto the lowest and steadiest.
        void LowerOntoFreePlace(Collider piece, int index)
        {
            var (best, least) = (piece.Transform.Position, float.MaxValue);
            for (var i = 0; i < tries; i++)
            {
                LowerOnto(piece, Spread(dish, index + i, piece), top);
                if (!Array.Exists(others, other => piece.RestsOn(other)))
                    return;
                var cost = piece.Bounds.Min.Y + 2 * UnsteadyPenalty(piece);
                if (cost < least)
                    (best, least) = (piece.Transform.Position, cost);
            }
            piece.Transform.Position = best;
        }
    }
}
