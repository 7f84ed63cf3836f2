/*
 * Poses a waddling walk, a knock with the belly, a doze, two answers of his own with a shared
 * yawn, and a mood touch. Temper and speed go to the base class; its Stride and Knocks lay down
 * feet, sounds and puffs, and the poses here are put on top. Belly runs through nearly all of it,
 * swelling the body and shrinking the head to match. Beats shape the blows, breaths and hiccups,
 * and their moments are written again for the sounds, so the two lists have to change together.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.Manners;

/// <summary>Heavy and content: he waddles, knocks with his belly, dozes off and hiccups.</summary>
internal sealed class TumboManner()
    : Manner(new(CharacterID.Tumbo, Tempo: .82f, Bounce: .75f, Sway: 1.6f), speed: .58f)
{
    /// <summary>Belly first, arms out, rolling from one foot onto the other.</summary>
    public override Clip Walk() =>
        Stride(.68f, lift: .035f)
            .Pose(p =>
            {
                var roll = Swing(p.Share);
                // Sideways the hips go once each way a round, but the absolute value lifts them
                // twice, once over each foot.
                p.Move("Hips", .03f * roll, .012f * MathF.Abs(roll), 0);
                p.Turn("Body", -7, 9 * Swing(p.Share, 1, .25f), -9 * roll);
                p.Turn("Head", 6, 0, 9 * Swing(p.Share, 1, -.1f));
                // The belly wobbles twice a round, a little out of step with the roll, like
                // something heavy that follows.
                Belly(p, .035f * Swing(p.Share, 2, .15f));
                Reach(p, Left, .06f, .06f + .03f * roll, 0, 1);
                Reach(p, Right, .06f, .06f - .03f * roll, 0, 1);
            });

    public override Clip Knock() =>
        Knocks(4, .8f, 1.7f)
            .Pose(p =>
            {
                // Each push has a wind-up of half its size: -.5 at .45 and 1.35 s, then 1 at .8
                // and 1.7 s, the moments given to Knocks. The hips thus go back .065 and then .13
                // ahead.
                var bump = Beats(p, .45f, .8f, 1.7f) - .5f * Beats(p, .5f, .45f, 1.35f);
                p.Move("Hips", 0, .02f * bump, .13f * bump);
                // The body leans back as the hips go forwards, so the belly arrives first; the
                // head turns the other way to make up for part of it.
                p.Turn("Body", -24 * bump, 0, 0);
                p.Turn("Head", 10 * bump, 0, 0);
                BothHands(p, .08f, .1f, -.1f, Hold(p.Time, .1f, 2.3f, .3f));
                Belly(p, .08f * Shake(p.Time, 1.7f, 2.8f, 4));
                p.Beam(Hold(p.Time, 2, 3.4f, .2f));
            });

    /// <summary>His head sinks, he snores, and wakes himself with it.</summary>
    public override Clip Wait() =>
        new Clip("Doze", 6.5f)
            .Pose(p =>
            {
                // He nods off over 1.5 s but wakes within .15 s. Start, the hop and the "hmm" all
                // belong to that moment, 5.1 s, and move with it.
                var asleep = Rise(p.Time, .1f, 1.6f) * (1 - Rise(p.Time, 5.1f, 5.25f));
                // Breaths last 1.5 s around 2.6 and 4.3 s, so they begin at 1.85 and 3.55 s. Each
                // "snore" follows .15 s later, and the second breath is over at 5.05 s, just
                // before he wakes.
                var breath = Beats(p, 1.5f, 2.6f, 4.3f);
                var start = Hold(p.Time, 5.1f, 6.5f, .12f);
                p.Blink(asleep);
                p.Turn(
                    "Head",
                    13 * asleep - 9 * breath,
                    22 * Shake(p.Time, 5.4f, 6.5f, 1),
                    14 * asleep
                );
                p.Turn("Body", -5 * asleep, 0, 4 * asleep);
                Belly(p, .06f * breath);
                p.OpenMouth(.45f * breath);
                p.Brows(start);
                Ears(p, back: 0, outwards: 30 * asleep);
                Hop(p, .04f * Bump(p.Time, 5.1f, 5.45f));
            })
            .Says(2, "snore")
            .Says(3.7f, "snore")
            .Says(5.2f, "hmm");

    public override Clip[] Answers() => [Hiccup(), BellyDrum(), Gestures.Yawn(Temper)];

    public override void Flourish(Poser p, float mood)
    {
        // The belly sways slowly in delight and trembles more than twice as fast in disgust. The
        // rate changes at mood 0, where the swell is 0 as well, so the change doesn't show.
        Belly(p, .06f * mood * Swing(p.Time, mood > 0 ? 3 : 7));
        p.Turn("Body", 0, 0, 7 * MathF.Max(0, mood) * Swing(p.Time, 1.2f));
    }

    /// <summary>The head keeps its shape.</summary>
    private static void Belly(Poser p, float swell)
    {
        p.Scale("Body", 1 + swell, 1, 1 + swell);
        // This undoes the body's swelling nearly, not exactly: for a swell of .08 it gives 1.08 ×
        // .92, or .994. The error grows with the square, so keep swells small.
        p.Scale("Head", 1 - swell, 1, 1 - swell);
    }

    private static Clip Hiccup() =>
        new Clip("Hiccup", 2.6f)
            .Pose(p =>
            {
                // The peaks lie .1 s after the "hiccup" sounds at .2, .9 and 1.35 s, so each sound
                // starts as the body goes up.
                var hic = Beats(p, .26f, .3f, 1, 1.45f);
                var sorry = Hold(p.Time, 1.55f, 2.6f, .2f);
                FaceChild(p, Hold(p.Share, 0, 1, .15f));
                Hop(p, .06f * hic);
                // Narrower and taller at once, so the head looks stretched and not merely bigger.
                p.Scale("Head", 1 - .06f * hic, 1 + .09f * hic, 1);
                Ears(p, back: 0, outwards: -25 * hic);
                p.OpenMouth(.6f * hic);
                p.Brows(Hold(p.Time, .1f, 1.7f, .15f));
                Reach(p, Right, -.16f, .27f, .29f, sorry);
                p.Beam(sorry);
            })
            .Says(.2f, "hiccup")
            .Says(.9f, "hiccup")
            .Says(1.35f, "hiccup")
            .Says(1.8f, "giggle");

    private static Clip BellyDrum() =>
        new Clip("BellyDrum", 2.4f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .14f);
                // The hands drum by turns, .3 s apart, at the moments of the four "step" sounds
                // below. Beats of .4 s overlap slightly between the hands, so one is still leaving
                // as the other comes.
                var (left, right) = (Beats(p, .4f, .5f, 1.1f), Beats(p, .4f, .8f, 1.4f));
                FaceChild(p, much);
                // At a beat the hand goes from .04 outside to .1 inside and from .14 down to .06,
                // onto the belly.
                Reach(p, Left, .04f - .14f * left, .14f - .08f * left, .17f, much);
                Reach(p, Right, .04f - .14f * right, .14f - .08f * right, .17f, much);
                // Each slap swells the belly by .07; after the last one it goes on quivering with
                // the laugh.
                Belly(p, .07f * (left + right) + .04f * Shake(p.Time, 1.5f, 2.4f, 4));
                p.Turn("Head", -9 * much, 0, 7 * (left - right));
                p.Beam(much);
                p.OpenMouth(Hold(p.Time, 1.4f, 2.4f, .2f));
            })
            .Says(.5f, "step")
            .Says(.8f, "step")
            .Says(1.1f, "step")
            .Says(1.4f, "step")
            .Says(1.5f, "chuckle");
}
