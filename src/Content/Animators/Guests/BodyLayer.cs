using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What guests do with mouth and hands: eat, react, knock and pay.</summary>
internal static class BodyLayer
{
    public static void Add(AnimatorController guest, Temper temper)
    {
        var body = guest.Layer("Body", adds: true);
        var none = body.State("None").Told();
        AddEating(guest, body, none, temper);
        AddMoods(guest, body, none, temper);

        Hold("Knock", guest.Bool("Knocking"), Gestures.Knock(temper));
        Hold("Choose", guest.Bool("WaitingForOrder"), Gestures.Choose(temper));
        Hold("Drum", guest.Bool("Ordered"), Gestures.Drum(temper));
        Hold("Agree", guest.Bool("Agree"), Gestures.Nod(temper));

        var reacts = guest.Bool("ReactingToSelection");
        var judge = body.State("ChooseIngredients", Gestures.Judge(temper)).Told();
        none.To(judge, reacts.IsOn);
        judge.To(none);

        var afterMeal = body.Nested("AfterMeal");
        var pay = afterMeal.State("Pay", Gestures.Pay(temper)).Told();
        none.To(afterMeal, guest.Bool("Pay").IsOn).Blending(.2f);
        pay.Watch(
            new OnStateEnterHandler { Actions = [new SetBoolParameter { ParameterName = "Pay" }] }
        );
        pay.To(none).Blending(.25f);

        void Hold(string name, Parameter isOn, Clip clip)
        {
            var state = body.State(name, clip).Told();
            none.To(state, isOn.IsOn).Blending(.25f);
            state.To(none, isOn.IsOff).Blending(.25f);
        }
    }

    private static void AddEating(
        AnimatorController guest,
        StateMachine body,
        State none,
        Temper temper
    )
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
        var like = eat.State("Like", Gestures.Like(temper));
        var dislike = eat.State("Dislike", Gestures.Dislike(temper));
        swallow.To(like, affection.Above(0)).After(1);
        swallow.To(dislike, affection.Below(0)).After(1);
        swallow.To(none).Blending(.3f);
        like.To(none).Blending(.3f);
        dislike.To(none).Blending(.3f);
    }

    /// <summary>Now and then, or when they are tapped, they do something by themselves; each time something else.</summary>
    private static void AddMoods(
        AnimatorController guest,
        StateMachine body,
        State none,
        Temper temper
    )
    {
        var asked = guest.Int("RandomReaction", -1);
        var mood = guest.Int("Mood");
        var moods = body.Nested("RandomReactions").Told();
        Clip[] clips = [Gestures.Wave(temper), Gestures.Laugh(temper), Gestures.Yawn(temper)];
        for (var i = 0; i < clips.Length; i++)
        {
            var state = moods.State(clips[i].Name, clips[i]);
            state.To(none).Blending(.3f);
            moods.Begin(state, mood.Is(i));
        }
        none.To(moods, asked.IsNot(-1)).Blending(.15f);
        moods.Watch(
            new OnStateMachineEnterHandler
            {
                Actions =
                [
                    new SetAnimatorParameter { ParameterName = "RandomReaction", Value = -1 },
                    new SelectSubState { ParameterName = "Mood", ChildStates = clips.Length - 1 },
                ],
            }
        );
    }
}
