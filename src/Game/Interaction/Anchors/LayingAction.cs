using System.Runtime.CompilerServices;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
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
    private const float Spreading = .56f;

    /// <summary>Where that lay which was on a piece that a finger has pulled out.</summary>
    private readonly ConditionalWeakTable<Collider, Dictionary<Collider, Vector3>> piles = [];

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
        var seen = Array.ConvertAll(pieces, static piece => piece.Bounds.Center);
        foreach (var piece in pieces)
            piece.Transform.Rotation =
                ownTurn ?? TurnThatLaysFlat(piece) * piece.Transform.Rotation;
        Collider[] moved = [];
        if (!isTapped && pieces is [var single])
            moved = LayOrPush(single, dish, seen[0]);
        else
        {
            var (count, top, step) = (dish.Count, TopOf(dish), StepFor(pieces));
            InTurn(
                pieces,
                (piece, i) =>
                {
                    if (isTapped)
                        LowerOnto(piece, Spread(dish, count + i, piece), top);
                    else
                        Lay(piece, dish, seen[i], i, top, step);
                    top = MathF.Max(top, piece.Bounds.Max.Y);
                }
            );
        }
        foreach (var (piece, pose) in pieces.Zip(held))
        {
            if (isTapped || moved is not [])
            {
                // The tool still holds it, and it would push its way there.
                piece.Body?.Place(piece.Transform.Position);
                LeaveOn(dish, piece.SceneObject);
                continue;
            }
            // After a long rest in the hand, it would pass for food that was left lying about.
            piece.Body?.IsKinematic = true;
            var (place, turn) = (piece.Transform.Position, piece.Transform.Rotation);
            piece.Transform.WorldPose = pose;
            piece.Transform.TurnTo(turn, duration);
            piece.Transform.MoveTo(place, duration).OnComplete(() => LetGo(dish, [piece]));
        }
        LetGo(dish, moved);
    }

    /// <summary>
    /// Lays down again what a finger has moved about on the dish. What lay on it stays on top of it after a short way, and
    /// lettuce hides no other food.
    /// </summary>
    /// <param name="from">The piece's place before.</param>
    public void LayAgain(InputAnchorComponent anchor, Collider piece, Vector3 from)
    {
        var (dish, seen, size) = (DishOf(anchor), piece.Bounds.Center, piece.Bounds.Extents);
        var before = from + seen - piece.Transform.Position;
        var eye = piece.World.Pointer.Eye!.Transform.Position;
        var way = Vector3.Distance(PlaceAt(before.Y, eye, seen), before);
        piles.Remove(piece, out var pile);
        if (pile == null || way > MathF.Min(size.X, size.Z))
            pile = [];
        Collider[] above =
        [
            .. OthersOn(dish, piece)
                .Where(other => !IsLettuce(other) && (IsLettuce(piece) || LayOnIt(other))),
        ];
        var moved = above is []
            ? LayOrPush(piece, dish, seen)
            : LayUnder(piece, dish, above, seen, pile);
        LetGo(dish, [piece, .. moved]);

        // What only leaned on it makes way.
        bool LayOnIt(Collider other) =>
            pile.TryGetValue(other, out var place)
            && MathF.Abs(place.X - before.X) < size.X
            && MathF.Abs(place.Z - before.Z) < size.Z;
    }

    /// <summary>The same for one that was only nudged: from above, it would find no way between the others.</summary>
    public void Nudge(InputAnchorComponent anchor, Collider piece, Pose pose)
    {
        piece.Transform.WorldPose = pose;
        Lower(piece);
        LetGo(DishOf(anchor), [piece]);
    }

    /// <summary>
    /// Lets a pile come down away from the child, so that each piece is seen where it was, and the one that a finger pulls
    /// out from under them finds room before them.
    /// </summary>
    public void ComeDown(InputAnchorComponent anchor, Collider[] pile, Collider pulled)
    {
        piles.AddOrUpdate(
            pulled,
            pile.ToDictionary(static on => on, static on => on.Bounds.Center)
        );
        var dish = DishOf(anchor);
        var (top, step) = (TopOf(dish), StepFor(pile));
        // Where the child can't see a piece, it would be laid on top of what hides it. Many would make the tick late.
        var lowered = pile.Length > MostPushed ? pile : Array.FindAll(pile, IsHiddenByOthers);
        InTurn(
            [.. pile, pulled],
            (piece, _) =>
            {
                if (piece == pulled || WayDown(piece) < LeastFall)
                    return;
                if (lowered.Contains(piece))
                    Lower(piece);
                else
                    Lay(piece, dish, piece.Bounds.Center, 0, top, step);
                piece.Body!.Place(piece.Transform.Position);
            }
        );

        bool IsHiddenByOthers(Collider on)
        {
            var hiding = HidingOf(on);
            return hiding.Count(other => other != pulled) > hiding.Length / 2;
        }
    }

    /// <summary>Straight down, onto what lies below it.</summary>
    public static void Lower(Collider piece) =>
        piece.Transform.Position -= Vector3.UnitY * (WayDown(piece) - Gap);

    /// <summary>Where a piece from a tapped tray is laid, from above.</summary>
    /// <param name="index">How many things lie on the dish before it.</param>
    protected virtual Vector3 Spread(AbsorberComponent dish, int index, Collider piece)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        var aside = OpeningOf(dish).HalfSize * Spreading * MathF.Sqrt((index * 5 % 12 + .8f) / 12);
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

    private void LetGo(AbsorberComponent dish, Collider[] pieces)
    {
        foreach (var piece in pieces)
        {
            // On its way it may have been put away.
            if (piece.Body is not { } body)
                continue;
            body.Place(piece.Transform.Position);
            body.IsKinematic = false;
            LeaveOn(dish, piece.SceneObject);
        }
    }

    /// <summary>Many pieces are laid less exactly, or the tick would be late.</summary>
    private static float StepFor(Collider[] pieces) =>
        HeightStep * MathF.Max(1, pieces.Length / 4f);

    private static AbsorberComponent DishOf(InputAnchorComponent anchor) =>
        anchor.SceneObject.GetInParents<AbsorberComponent>(includeInactive: true)!;
}
