using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators.Guests;

/// <summary>The body layer from the catch to the verdict.</summary>
internal static class EatingStates
{
    public static void Add(AnimatorController guest, StateMachine body, State none, Temper temper)
    {
        var catches = guest.Bool("CatchFood");
        var eats = guest.Bool("Eat");
        var swallows = guest.Bool("Swallow");
        var isDrink = guest.Parameters.First(static p => p.Name == "FoodType").Is(1);

        var eat = body.Nested("Eat");
        var start = eat.State("EmptyEntry");
        var snap = eat.Nested("Catch");
        var bite = snap.State("Eat", Eating.Catch(temper));
        var sip = snap.State("Drink", Eating.Catch(temper));
        snap.Begin(sip, isDrink);
        var consume = eat.Nested("Consume").Told();
        var chew = consume.State("Chew", Eating.Chew(temper));
        var drink = consume.State("Drink", Eating.Drink(temper));
        consume.Begin(drink, isDrink);
        var swallow = eat.State("Swallow", Eating.Swallow(temper)).Told();

        none.To(eat, catches.IsOn);
        start.To(snap, catches.IsOn).Blending(.06f);
        start.To(none, catches.IsOff);
        foreach (var caught in new[] { bite, sip })
        {
            caught.Watch(
                new OnStateExitHandler
                {
                    Actions = [new SetBoolParameter { ParameterName = "Eat", Value = true }],
                }
            );
            caught.To(consume, catches.IsOn).After(1).Blending(.1f);
            caught.To(none, catches.IsOff);
        }
        foreach (var busy in new[] { chew, drink })
        {
            busy.To(swallow, swallows.IsOn).Blending(.12f);
            busy.To(none, eats.IsOff).Blending(.2f);
        }
        AddTastes(guest, eat, swallow, none, temper);
    }

    /// <summary>After the last gulp they show what they think of it.</summary>
    private static void AddTastes(
        AnimatorController guest,
        StateMachine eat,
        State swallow,
        State none,
        Temper temper
    )
    {
        var affection = guest.Int("CurrentAffectionLevel");
        guest.Int("TotalAffectionLevel");
        foreach (var taste in new[] { "SpicyLevel", "PepperLevel", "SourLevel", "SaltyLevel" })
            guest.Int(taste);
        var like = eat.State("Like", Verdicts.Like(temper));
        var dislike = eat.State("Dislike", Verdicts.Dislike(temper));
        swallow.To(like, affection.Above(0)).After(1);
        swallow.To(dislike, affection.Below(0)).After(1);
        swallow.To(none).Blending(.3f);
        like.To(none).Blending(.3f);
        dislike.To(none).Blending(.3f);
    }
}
