using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

// What a finger does with food that lies on the dish already.
public partial class LayingAction
{
    /// <summary>
    /// Lays down again what a finger has moved about on the dish. What lay on it stays on top of it after a short way, and
    /// a leaf hides no other food.
    /// </summary>
    /// <param name="from">The piece's place before.</param>
    public void LayAgain(InputAnchorComponent anchor, Collider piece, Vector3 from)
    {
        var (dish, target, size) = (DishOf(anchor), piece.Bounds.Center, piece.Bounds.Extents);
        var before = from + target - piece.Transform.Position;
        var way = Vector3.Distance(piece.World.SamePlaceAt(before.Y, target), before);
        ForgetEarlierPlaces(dish, piece);
        dish.PulledFrom.Remove(piece, out var pile);
        if (pile == null || way > MathF.Min(size.X, size.Z))
            pile = [];
        Rearrange(dish, [piece], TravelSeconds, LayDown);

        Collider[] LayDown()
        {
            // It may have leaned on something where it was.
            if (piece is HullCollider slice)
                piece.Transform.Rotation = slice.TurnToLieFlat() * piece.Transform.Rotation;
            Collider[] above =
            [
                .. OthersOn(dish, piece).Where(other => IsLeaf(piece) || LayOnIt(other)),
            ];
            var madeWay = above is []
                ? LayAndMakeWay(piece, dish, target)
                : LayUnder(above, piece, dish, target, pile);
            piece.Lean();
            return madeWay;
        }

        // What only leaned on it makes way.
        bool LayOnIt(Collider other) =>
            pile.TryGetValue(other, out var place)
            && MathF.Abs(place.X - before.X) < size.X
            && MathF.Abs(place.Z - before.Z) < size.Z;
    }

    /// <summary>The same for one that was only nudged: from above, it would find no way between the others.</summary>
    public void Nudge(InputAnchorComponent anchor, Collider piece, Pose pose)
    {
        var dish = DishOf(anchor);
        ForgetEarlierPlaces(dish, piece);
        dish.PulledFrom.Remove(piece);
        piece.Transform.WorldPose = pose;
        piece.Lower();
        LetGo(dish, piece);
    }

    /// <summary>Lays down food that is brought back after a fall, on or beside what lies there. Nothing makes way for it.</summary>
    public void LayBack(InputAnchorComponent anchor, Collider piece)
    {
        var (dish, target) = (DishOf(anchor), piece.Bounds.Center);
        ForgetEarlierPlaces(dish, piece);
        dish.PulledFrom.Remove(piece);
        Rearrange(dish, [piece], TravelSeconds, LayDown);

        Collider[] LayDown()
        {
            if (piece is HullCollider slice)
                piece.Transform.Rotation = slice.TurnToLieFlat() * piece.Transform.Rotation;
            Without([piece], () => Lay(piece, dish, target, TopOf(dish), HeightStep));
            piece.Lean();
            return [];
        }
    }

    /// <summary>For food that has fallen. A slice that lies only on the edge of other food now tips over.</summary>
    public void TipOver(InputAnchorComponent anchor, Collider fallen)
    {
        if (fallen.PoseTippedOver() is { } lower)
            Rearrange(DishOf(anchor), [fallen], TravelSeconds, LayDown, Settling.NotAtAll);

        Collider[] LayDown()
        {
            fallen.Transform.WorldPose = lower;
            return [];
        }
    }

    /// <summary>
    /// Lowers a pile away from the child, so that each piece is seen where it was, and the one that a finger pulls out from
    /// under them finds room before them.
    /// </summary>
    public void LowerPile(InputAnchorComponent anchor, Collider[] pile, Collider pulled)
    {
        var dish = DishOf(anchor);
        dish.PulledFrom[pulled] = pile.ToDictionary(
            static food => food,
            static food => food.Bounds.Center
        );
        var (top, step) = (TopOf(dish), StepFor(pile));
        // Where the child can't see a piece, it would be laid on top of what hides it. Many would make the tick late.
        var lowered = pile.Length > MaxPushable ? pile : Array.FindAll(pile, IsHiddenByOthers);
        Without([pulled], () => InTurn(pile, Lower));

        void Lower(Collider piece, int _)
        {
            var (before, middle) = (piece.Transform.WorldPose, piece.Bounds.Center);
            if (!piece.HasRoomBelow())
                return;
            ForgetEarlierPlaces(dish, piece);
            if (!lowered.Contains(piece))
                Lay(piece, dish, middle, top, step);
            // It must not get on top of what hid half of it.
            if (piece.Bounds.Center.Y >= middle.Y)
            {
                piece.Transform.WorldPose = before;
                piece.Lower();
            }
            piece.Body!.Place(piece.Transform.Position);
        }

        bool IsHiddenByOthers(Collider food)
        {
            var hiding = food.HiddenBy();
            return hiding.Count(other => other != pulled) > hiding.Length / 2;
        }
    }

    /// <summary>Lays a piece under others, and lifts those onto it. Returns the food that made way.</summary>
    /// <param name="places">Where some of them were before the piece was pulled out.</param>
    private Collider[] LayUnder(
        Collider[] others,
        Collider piece,
        AbsorberComponent dish,
        Vector3 target,
        Dictionary<Collider, Vector3> places
    )
    {
        var cost = 0f;
        // A leaf collides by many hulls, and would take too long at every level.
        Without(
            [piece, .. others],
            () => cost = Lay(piece, dish, target, TopOf(dish), 2 * HeightStep)
        );
        if (cost > MaxCost)
            return LayAndMakeWay(piece, dish, target);
        List<Collider> lifted = [piece];
        foreach (var other in others.OrderBy(static other => other.Bounds.Min.Y))
            if (lifted.Exists(below => other.World.Physics.Overlap(below, other)))
            {
                var way =
                    places.GetValueOrDefault(other, other.Bounds.Center) - other.Bounds.Center;
                other.Transform.Position += way with { Y = 0 };
                LiftOutOf([.. lifted], other);
                lifted.Add(other);
                other.Lower();
                other.Lean();
            }
        return [];
    }
}
