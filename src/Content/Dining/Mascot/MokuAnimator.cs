/*
 * Builds the one animator controller that moves Moku between resting, four kinds of work and three
 * star ceremonies. Idle is the hub: work starts from it and returns to it, while a ceremony can
 * break in from any state and then falls back to it. Other code steers him only through
 * parameters: a bool for each loop, Idle, Stars and IsUpgrading. States show their props on entry
 * and hide them on exit. The clips are computed poses, and those at work share a wrapper that
 * makes him small.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Dining.Mascot;

/// <summary>Moku's controller: a loop for each of his spots, and a ceremony for each star.</summary>
internal static class MokuAnimator
{
    /// <summary>His size in the kitchen, where he must fit between the stations.</summary>
    private const float Small = .6f;

    /// <summary>
    /// Built once and shared by whoever plays it, so nothing in it may hold the state of a single
    /// character; Show finds its things through the animator that runs it.
    /// </summary>
    public static readonly AnimatorController Controller = Make();

    private static AnimatorController Make()
    {
        var moku = new AnimatorController("Moku");
        var layer = moku.Layer("Base Layer");
        var idle = layer.State("Idle", Idle());
        var isIdle = moku.Bool("Idle");
        Work(Stir(), MokuTools.Bowl, MokuTools.Spoon);
        Work(Sweep(), MokuTools.Broom);
        Work(Taste(), MokuTools.Spoon);
        Work(Nap(), MokuTools.Snores);

        var (stars, isUpgrading) = (moku.Int("Stars"), moku.Bool("IsUpgrading"));
        // The three conditions cover every count without overlapping: 0 and 1 give A, 2 gives B,
        // and 3 or more gives C. So just one ceremony can be due.
        Upgrade("UpgradeA", 1, stars.Below(2));
        Upgrade("UpgradeB", 2, stars.Is(2));
        Upgrade("UpgradeC", 3, stars.Above(2));
        return moku;

        void Work(Clip loop, params string[] tools)
        {
            // The clip's name is also the name of the state and of the bool that asks for it, so
            // renaming a clip changes what callers must set.
            var asked = moku.Bool(loop.Name);
            var state = Holding(layer.State(loop.Name, loop), tools);
            // Work needs its own bool on and Idle off, but it ends only when its own bool goes
            // off. From Stir to Sweep he passes through Idle, so one state's props are hidden
            // before the next one's are shown. Without blending, his size changes in one cut and
            // is never seen half-way.
            idle.To(state, asked.IsOn, isIdle.IsOff).Blending(0);
            state.To(idle, asked.IsOff).Blending(0);
        }

        void Upgrade(string name, int level, Condition isDue)
        {
            var state = Holding(layer.State(name, MokuCeremony.For(level)), MokuCeremony.Star);
            // This can interrupt work as well as Idle, and the state's exit handler then puts the
            // tools away.
            layer.FromAny(state, isUpgrading.IsOn, isDue);
            // Switches the request off as soon as it is granted, the bool's value being left at
            // its default. While it stayed on, the transition from any state would remain due and
            // could start the ceremony again.
            state.Watch(
                new OnStateEnterHandler
                {
                    Actions = [new SetBoolParameter { ParameterName = "IsUpgrading" }],
                }
            );
            // It has no condition, so he returns to Idle without being asked. If a work bool is
            // still on and Idle is off, he goes on from there to his work.
            state.To(idle).Blending(.4f);
        }
    }

    /// <summary>
    /// Ties the visibility of the props to the state itself, so they are also put away when a
    /// ceremony cuts the state short.
    /// </summary>
    private static State Holding(State state, params string[] things)
    {
        state.Watch(new OnStateEnterHandler { Actions = [new Show(things, true)] });
        state.Watch(new OnStateExitHandler { Actions = [new Show(things, false)] });
        return state;
    }

    /// <summary>On his little stage: he watches the table, rocks on his heels, and now and then waves.</summary>
    private static Clip Idle() =>
        new Clip("Idle", 12, loops: true).Pose(p =>
        {
            // The wave lies between 8 and 10.4 seconds and the long look at the table between 1
            // and 6.5, so the head never does both, and both are over before the loop starts again
            // at 12.
            var (rock, waves) = (Swing(p.Share, 4), Hold(p.Time, 8, 10.4f, .35f));
            p.Turn("Figure", 0, -18, 0);
            // A ceremony blends from and to this pose, and its star must not be seen meanwhile.
            p.Scale(MokuCeremony.Star, 0, 0, 0);
            p.Turn("Body", 0, 0, 2.5f * rock);
            p.Scale("Body", 1, 1 + .014f * Swing(p.Share, 5), 1);
            p.Turn("Head", 0, -20 * Hold(p.Time, 1, 6.5f, .6f), -3 * rock + 8 * waves);
            // The three blinks lie apart in time, so adding them never gives more than one blink's
            // worth.
            p.Blink(
                Bump(p.Time, 2.4f, 2.62f) + Bump(p.Time, 6.3f, 6.52f) + Bump(p.Time, 11, 11.22f)
            );
            Reach(p, Left, .14f + .04f * Swing(p.Time, 2.4f), .32f, .08f, waves);
            p.OpenMouth(.9f * waves);
        });

    private static Clip Stir() =>
        AtWork(
            "Stir",
            3.2f,
            p =>
            {
                // Four whole turns in 3.2 seconds, .8 seconds each, so the end of the loop meets
                // its beginning without a jump. The left hand keeps still while the right draws an
                // ellipse, .05 wide and .04 deep to each side.
                var (sin, cos) = MathF.SinCos(MathF.Tau * p.Share * 4);
                Reach(p, Left, -.04f, 0, .21f, 1);
                Reach(p, Right, -.14f + .05f * sin, .19f, .25f + .04f * cos, 1);
                p.Turn("RightHand", 12 * cos, 0, 20);
                p.Turn("Body", 0, 6 * sin, 3 * cos);
                p.Turn("Head", -14, 0, 7 * Swing(p.Share, 2));
                p.Beam(Hold(p.Share, .5f, .95f, .06f));
            }
        );

    private static Clip Sweep() =>
        AtWork(
            "Sweep",
            2.8f,
            p =>
            {
                // One stroke value drives hands, hips, body and head, which keeps them in step; a
                // change of its count changes the whole rhythm.
                var stroke = Swing(p.Share, 2);
                Reach(p, Right, -.13f + .06f * stroke, .1f, .22f, 1);
                Reach(p, Left, -.24f + .02f * stroke, .19f, .21f, 1);
                p.Turn("RightHand", -12, 0, -26 * stroke);
                p.Turn("Body", 3, -12 * stroke, 4 * stroke);
                p.Move("Hips", .02f * stroke, 0, 0);
                p.Turn("Head", -18, 8 * stroke, -5 * stroke);
                p.OpenMouth(.45f);
                // Narrowed to 60% while partly open, which makes the mouth small and round.
                p.Scale("Mouth", .6f, 1, 1);
            }
        );

    /// <summary>He sits with dangling legs, tries a spoonful, thinks, and likes it.</summary>
    private static Clip Taste() =>
        AtWork(
            "Taste",
            4,
            p =>
            {
                // The sip is over by 1.7 seconds and the liking starts around 2.2; the pause
                // between them is his thinking.
                var (sips, likes) = (Hold(p.Time, .2f, 1.7f, .45f), Hold(p.Time, 2.2f, 3.8f, .25f));
                p.Move("Hips", 0, -.14f, 0);
                p.Move("LeftFoot", 0, -.1f, .2f + .03f * Swing(p.Share, 4));
                p.Move("RightFoot", 0, -.1f, .2f - .03f * Swing(p.Share, 4));
                // At the height of the sip the hand has gone from .06 to -.07 sideways, from .14
                // to .17 in height and from .16 to .24 forwards, while its turn below drops from
                // 190 to 140 degrees.
                Reach(p, Right, .06f - .13f * sips, .14f + .03f * sips, .16f + .08f * sips, 1);
                p.Turn("RightHand", 0, 0, 190 - 50 * sips);
                Reach(
                    p,
                    Left,
                    -.1f + .02f * Swing(p.Time, 2),
                    .05f + .02f * Swing(p.Time, 2, .25f),
                    .14f,
                    likes
                );
                p.Turn("Head", -5, 0, 10 * likes * Swing(p.Time, 1.25f));
                // The two parts never overlap, so the sum is first the sip's opening and later the
                // smile's.
                p.OpenMouth(.7f * Bump(p.Time, .3f, 1.2f) + likes);
                p.Beam(likes);
            }
        );

    /// <summary>On his side, as koalas do for most of the day.</summary>
    private static Clip Nap() =>
        AtWork(
            "Nap",
            3.6f,
            p =>
            {
                var breath = Swing(p.Share);
                // His head lies away from the screen's corner, where the reset button is.
                p.Turn("Figure", -12, 0, -78);
                p.Move("Figure", -.3f, .07f, 0);
                // The chest widens and narrows by 4% with each breath while its length stays, and
                // head and mouth follow the same value.
                p.Scale("Body", 1 + .04f * breath, 1, 1 + .04f * breath);
                p.Turn("Head", 0, 0, 16 - 2 * breath);
                BothHands(p, -.1f, .08f, .14f, 1);
                p.Blink(1);
                p.OpenMouth(.35f + .2f * breath);
            }
        );

    /// <summary>
    /// The single key at 0 holds the small size for the whole loop. The poses may move or turn
    /// Figure, as Nap does, but must not scale it, or they would compete with this key.
    /// </summary>
    private static Clip AtWork(string name, float seconds, Action<Poser> pose) =>
        new Clip(name, seconds, loops: true).Scale("Figure", (0, Small, Small, Small)).Pose(pose);

    /// <summary>Inactive things cost no draw calls, as things scaled to nothing would.</summary>
    private sealed class Show(string[] things, bool isShown) : StateMachineAction
    {
        public override void Execute(StateMachineActionObject step)
        {
            // Looked up by name at each call, so each name must exist under the animator's object,
            // and the search has to find inactive things too, or nothing hidden could be shown
            // again.
            foreach (var thing in things)
                step.Animator.SceneObject.FindDeep(thing)!.SetActive(isShown);
        }
    }
}
