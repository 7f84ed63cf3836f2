using Saucepan.Content.Animators.Guests.TableManners;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Scoring;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators.Guests;

/// <summary>The body layer from the catch to the verdict.</summary>
internal static class EatingStates
{
    /// <summary>A flag: the body layer has the mouth, so the mouth layer must leave it alone.</summary>
    public const string Busy = "Busy";

    private const int Gulps = 4;

    /// <summary>The share of a face that is shown before the next bite may end it.</summary>
    private const float Punchline = .72f;

    public static void Add(AnimatorController guest, StateMachine body, State none, Temper temper)
    {
        var manner = TableManner.Of(temper.Who);
        var catches = guest.Bool("CatchFood");
        var swallows = guest.Bool("Swallow");
        guest.Bool("Eat");
        guest.Bool(Busy);
        var isDrink = guest.Parameters.First(static p => p.Name == "FoodType").Is(1);

        var eat = body.Nested("Eat");
        var start = eat.State("EmptyEntry", Eating.Gape());
        var snap = eat.Nested("Catch");
        var bite = snap.State("Eat", Eating.Snap());
        var sip = snap.State("Drink", Eating.Sip());
        snap.Begin(sip, isDrink);
        var consume = eat.Nested("Consume").Told();
        var chew = consume.State("Chew", manner.Chew());
        var drink = consume.State("Drink", Eating.Drink(temper));
        consume.Begin(drink, isDrink);
        var swallow = eat.State("Swallow", Eating.Swallow(temper)).Told();
        // Nothing leads here: it is there for whoever plays CharacterStates.EatBlend.
        eat.State("EatBlendTree", manner.Chew()).To(none, catches.IsOff);

        none.To(eat, catches.IsOn).Blending(0);
        start.To(snap).After(0).Blending(.06f);
        start.Watch(
            new OnStateEnterHandler { Actions = [Run(new TryCatchFood()), Set(Busy, true)] }
        );
        none.Watch(new OnStateEnterHandler { Actions = [Set(Busy, false)] });
        consume.Watch(new OnStateMachineEnterHandler { Actions = [Set("Eat", true)] });
        foreach (var caught in new[] { bite, sip })
        {
            caught.To(consume, catches.IsOn).After(1).Blending(.1f);
            caught.To(none, catches.IsOff);
        }
        Consume(chew, manner.Chews, new FinishEatingDishPartAction());
        Consume(drink, Gulps, new FinishDrinkingDishPartAction());
        AddVerdicts(guest, eat, swallow, none, manner, catches);
        AddEnvy(guest, body, none, manner, catches);

        // Whatever was bitten is swallowed and judged, also when the rest is pulled away.
        void Consume(State state, int rounds, DelegateAction finish)
        {
            var takeShare = Run(
                new ConsumeDishPartAction
                {
                    // Rounded up, so that no crumb is left for another round.
                    Amount = MathF.Ceiling(100f / rounds) / 100,
                    FinishAction = finish,
                }
            );
            // The first with the bite itself: whoever lets go after it finds something bitten off.
            state.Watch(new OnStateEnterHandler { Actions = [takeShare] });
            state.Watch(
                new OnStateNormalizedTimeHandler
                {
                    // A tick is up to .08 of a round, and one must fall between here and the end.
                    NormalizedTime = TableManner.NextBite,
                    IsLooped = true,
                    Actions = [takeShare],
                }
            );
            state.To(swallow, swallows.IsOn).Blending(.12f);
        }
    }

    /// <summary>Too much of a taste wins over likes and dislikes; several such tastes are shown one after another.</summary>
    private static void AddVerdicts(
        AnimatorController guest,
        StateMachine eat,
        State swallow,
        State none,
        TableManner manner,
        Parameter catches
    )
    {
        var affection = guest.Int("CurrentAffectionLevel");
        guest.Int("TotalAffectionLevel");
        List<State> faces = [];
        foreach (
            var taste in new[] { Tastes.Spicy(), Tastes.Pepper(), Tastes.Sour(), Tastes.Salty() }
        )
        {
            var tooMuch = guest.Int(taste.Name + "Level").Above(ScoringSystem.Overseasoned - 1);
            var face = eat.State(taste.Name, taste);
            foreach (var before in faces.Append(swallow))
                before.To(face, tooMuch).After(1);
            faces.Add(face);
        }
        Judge(eat.State("Like", manner.Delight()), affection.Above(1));
        Judge(eat.State("Dislike", manner.Disgust()), affection.Below(-1));
        Judge(eat.State("Fine", Eating.Fine()));
        foreach (var face in faces)
        {
            face.To(none, catches.IsOn).After(Punchline).Blending(.2f);
            face.To(none).Blending(.2f);
        }

        void Judge(State face, params Condition[] when)
        {
            swallow.To(face, when).After(1);
            faces.Add(face);
        }
    }

    private static void AddEnvy(
        AnimatorController guest,
        StateMachine body,
        State none,
        TableManner manner,
        Parameter catches
    )
    {
        var envy = body.State("CrossFeeding", manner.Envy());
        none.To(envy, guest.Bool("CrossFeeding").IsOn);
        envy.Watch(
            new OnStateEnterHandler { Actions = [Set("CrossFeeding", false), Set(Busy, true)] }
        );
        envy.To(none, catches.IsOn).Blending(.2f);
        envy.To(none).Blending(.2f);
    }

    private static SetBoolParameter Set(string flag, bool value) =>
        new() { ParameterName = flag, Value = value };

    private static ExecuteDelegateAction Run(DelegateAction action) =>
        new() { DelegateAction = action };
}
