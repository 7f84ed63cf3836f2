/*
 * Puts together the layer for a guest's face and hands, with None as the hub that other states
 * start from and return to. Some states last as long as their flag, others play once and clear it,
 * and knocking, waiting and answers have small graphs of their own. The parts share parameters by
 * name, so their order matters: eating declares the affection level that the fridge looks up, and
 * waiting looks up flags declared by the calls before it.
 */
using Saucepan.Content.Animators.Guests.Manners;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What guests do with face and hands, one thing at a time. Everything leads back to "None".</summary>
internal static class BodyLayer
{
    /// <summary>Seconds in "None" after which a seated guest passes the time in its own way.</summary>
    private const float Patience = 6;

    public static void Add(AnimatorController guest, Manner manner)
    {
        var temper = manner.Temper;
        var body = guest.Layer("Body", adds: true);
        var none = body.State("None").Told();
        // Looks up "FoodType" on the guest, so that parameter must exist before this method is
        // called.
        EatingStates.Add(guest, body, none, temper);
        PayingStates.Add(guest, body, none, temper);

        AddKnocking(guest, body, none, manner.Knock());
        var choose = Hold("Choose", "WaitingForOrder", Gestures.Choose(temper));
        var drum = Hold("Drum", "Ordered", Gestures.Drum(temper));
        // The nod may also break off Choose, which otherwise holds the layer for as long as
        // "WaitingForOrder" is on.
        Once("Agree", "Agree", Gestures.Nod(temper), none, choose);
        Once("Greet", "Greeting", Gestures.Wave(temper).Says(.1f, "hello"), none);
        Once("Part", "Parting", Gestures.Wave(temper).Says(.1f, "goodbye"), none);
        Once("Peer", "Peering", Gestures.PeerIn(), none);
        FridgeStates.Add(guest, body, none, manner);
        var wait = AddWaiting(guest, body, none, manner);
        AddAnswers(guest, body, manner, none, choose, drum, wait);

        State Hold(string name, string flag, Clip clip)
        {
            var isOn = guest.Bool(flag);
            var state = body.State(name, clip).Told();
            none.To(state, isOn.IsOn).Blending(.25f);
            state.To(none, isOn.IsOff).Blending(.25f);
            return state;
        }

        // Plays as soon as the flag is set, and clears it.
        void Once(string name, string flag, Clip clip, params State[] interrupted)
        {
            var isAsked = guest.Bool(flag);
            var state = body.State(name, clip);
            // Cleared on entry rather than at the end: a flag still set on the return to None
            // would play the clip again, while one set anew during the clip is kept for another
            // turn.
            state.Watch(
                new OnStateEnterHandler
                {
                    Actions = [new SetBoolParameter { ParameterName = flag }],
                }
            );
            foreach (var from in interrupted)
                from.To(state, isAsked.IsOn);
            state.To(none).Blending(.25f);
        }
    }

    /// <summary>
    /// The family in the next room hears it, too: who waits for long only looks through the glass, and knocks one round
    /// now and then.
    /// </summary>
    private static void AddKnocking(
        AnimatorController guest,
        StateMachine body,
        State none,
        Clip round
    )
    {
        const float eagerSeconds = 30;
        const float restSeconds = 25;
        var isAsked = guest.Bool("Knocking");
        var knock = body.State("Knock", round).Told();
        var look = body.State("LookInside", Gestures.PeerIn());
        var rest = body.State("WaitOutside");
        var remind = body.State("KnockAgain", round);
        none.To(knock, isAsked.IsOn).Blending(.25f);
        // Each of the four needs its own way out, or a guest who is let in would go on looking or
        // knocking.
        foreach (var state in new[] { knock, look, rest, remind })
            state.To(none, isAsked.IsOff).Blending(.25f);
        // Only whole rounds.
        knock.To(look).After(MathF.Round(eagerSeconds / round.Seconds)).Blending(.25f);
        look.To(rest).Blending(.25f);
        // This state has no clip, so its time counts in seconds, whereas Knock above counts in
        // rounds: a round of 4.5 seconds gives 30 / 4.5 = 6.67, rounded to 7 rounds or 31.5
        // seconds.
        rest.To(remind).After(restSeconds).Blending(.25f);
        remind.To(look).Blending(.25f);
    }

    /// <summary>Whatever else is asked for ends it at once.</summary>
    private static State AddWaiting(
        AnimatorController guest,
        StateMachine body,
        State none,
        Manner manner
    )
    {
        var wait = body.State("Wait", manner.Wait());
        // Both conditions must hold along with the time in None, so a guest who stands or follows
        // food never starts to wait.
        none.To(wait, Flag("Sitting").IsOn, Flag("FollowFood").IsOff).After(Patience);
        string[] moreUrgent =
        [
            "FollowFood",
            "CatchFood",
            "WaitingForOrder",
            "Ordered",
            "Pay",
            "WatchingFridge",
        ];
        // One transition for each flag, so any of them is enough; all flags in one transition
        // would have to be on together.
        foreach (var flag in moreUrgent)
            wait.To(none, Flag(flag).IsOn).Blending(.2f);
        wait.To(none);
        return wait;

        // First throws if no parameter has the name, so a misspelt or not yet declared flag fails
        // while the controller is built.
        Parameter Flag(string name) => guest.Parameters.First(known => known.Name == name);
    }

    /// <summary>When they are tapped, and now and then by themselves; each time another one.</summary>
    private static void AddAnswers(
        AnimatorController guest,
        StateMachine body,
        Manner manner,
        State none,
        params State[] interrupted
    )
    {
        // -1 means that nobody asked. Any other value starts an answer, but which one plays
        // depends on "Answer" alone.
        var asked = guest.Int("RandomReaction", -1);
        var turn = guest.Int("Answer");
        var answers = body.Nested("RandomReactions").Told();
        var clips = manner.Answers();
        for (var i = 0; i < clips.Length; i++)
        {
            var state = answers.State(clips[i].Name, clips[i]);
            state.To(none).Blending(.2f);
            answers.Begin(state, turn.Is(i));
        }
        // An answer ends in None, not in the state it broke off; Choose or Drum then starts again
        // if its flag is still on.
        foreach (var from in interrupted.Append(none))
            from.To(answers, asked.IsNot(-1)).Blending(.15f);
        // Resetting the request on entry keeps one tap from starting a second answer after the
        // first.
        answers.Watch(
            new OnStateMachineEnterHandler
            {
                Actions =
                [
                    new SetAnimatorParameter { ParameterName = "RandomReaction", Value = -1 },
                    new SelectSubState { ParameterName = "Answer", ChildStates = clips.Length - 1 },
                ],
            }
        );
    }
}
