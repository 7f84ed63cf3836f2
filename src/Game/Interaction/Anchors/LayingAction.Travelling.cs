using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Anchors;

// How food gets to its new place: all that is moved at once travels together, so that a push is seen as a push.
public partial class LayingAction
{
    private const float TravelSeconds = .2f;

    /// <summary>
    /// Brings food back to where it lay before it made way for a piece, now that the piece has been undone.
    /// </summary>
    public void GoBack(InputAnchorComponent anchor, SceneObject? undone)
    {
        var dish = DishOf(anchor);
        var index = dish.EarlierArrangements.FindIndex(earlier => earlier.ChangedFor == undone);
        if (index < 0)
            return;
        var places = dish.EarlierArrangements[index].Places;
        // Where it has made way for others since no longer counts.
        dish.EarlierArrangements.RemoveRange(index, dish.EarlierArrangements.Count - index);
        Rearrange(dish, [], TravelSeconds, PutBack, Settling.NotAtAll);

        Collider[] PutBack()
        {
            var others = OthersOn(dish).Where(food => food.SceneObject != undone).ToArray();
            var moved = Array.FindAll(others, food => !places.ContainsKey(food));
            foreach (var food in others.Except(moved))
            {
                var now = food.Transform.LocalPose;
                food.Transform.LocalPose = places[food];
                if (
                    Array.Find(moved, other => food.World.Physics.Overlap(food, other))
                    is not { SceneObject: var inTheWay }
                )
                    continue;
                food.Transform.LocalPose = now;
                // It goes back when that is undone, too.
                if (!dish.EarlierArrangements.Exists(earlier => earlier.ChangedFor == inTheWay))
                    dish.EarlierArrangements.Add(new(inTheWay, places));
            }
            return [];
        }
    }

    /// <summary>What a finger has moved stays there, whatever is undone.</summary>
    private static void ForgetEarlierPlaces(AbsorberComponent dish, Collider moved)
    {
        foreach (var earlier in dish.EarlierArrangements)
            earlier.Places.Remove(moved);
    }

    /// <summary>Gives pieces a new place on a dish. They travel there, along with all that is moved for them.</summary>
    /// <param name="lay">Puts everything where it shall lie, and returns the food that made way.</param>
    /// <param name="settling">Of all but that food.</param>
    private void Rearrange(
        AbsorberComponent dish,
        Collider[] pieces,
        float seconds,
        Func<Collider[]> lay,
        Settling settling = Settling.Briefly
    )
    {
        // What is still on its way arrives at once.
        dish.Travel?.Kill(complete: true);
        Collider[] others = [.. OthersOn(dish).Except(pieces)];
        var places = others.ToDictionary(
            static food => food,
            static food => food.Transform.LocalPose
        );
        Collider[] food = [.. pieces, .. others];
        var before = Array.ConvertAll(food, static piece => piece.Transform.WorldPose);
        var madeWay = lay();
        // Only on a dish can a piece be undone.
        if (madeWay is not [] && OpeningOf(dish).Laying != null)
            dish.EarlierArrangements.Add(new(pieces[0].SceneObject, places));
        FoodFlight[] flights =
        [
            .. food.Zip(before)
                .Where(moved => pieces.Contains(moved.First) || !IsAt(moved.First, moved.Second))
                .Select(moved => new FoodFlight(dish.Transform, moved.First, moved.Second)),
        ];
        foreach (var flight in flights)
        {
            // After a long rest in the hand, it would pass for food that was left lying about.
            flight.Food.Get<Body>()?.IsKinematic = true;
            flight.MoveTo(0);
        }
        dish.Travel = ValueTween
            .Of(0, 1, seconds, share => Array.ForEach(flights, flight => flight.MoveTo(share)))
            .EndingWith(dish)
            .OnComplete(() =>
            {
                foreach (var flight in flights)
                    if (!flight.IsOver)
                        LetGo(dish, flight.Food, SettlingOf(flight.Food));
            });

        // A slice stays where it was pushed: on its way down it would cover the new piece.
        Settling SettlingOf(Collider moved) =>
            madeWay.Contains(moved) && !moved.IsFlat() ? Settling.UntilSteady : settling;

        // Putting it back may have rounded its place.
        static bool IsAt(Collider food, Pose pose) =>
            Vector3.DistanceSquared(food.Transform.Position, pose.Position) < 1e-8f
            && MathF.Abs(Quaternion.Dot(food.Transform.Rotation, pose.Rotation)) > .99999f;
    }

    private void LetGo(AbsorberComponent dish, Collider food, Settling settling = Settling.Briefly)
    {
        var body = food.Get<Body>()!;
        body.Place(food.Transform.Position);
        body.IsKinematic = false;
        LeaveOn(dish, food.SceneObject, settling);
    }
}
