/*
 * Builds the clips of the guest Tumbo, whose gestures are wide and slow and often run in stages. A
 * clip's lambda first works out one weight per stage, and then adds up what the stages do to a
 * part, so a later stage takes over as an earlier one fades. The sounds, effects and coins are
 * placed at the seconds where those stages begin or strike, and have to move along with them.
 * Chewing, the choice of hand and the payment event rest on helpers in TableManner.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

internal sealed class TumboTableManner : TableManner
{
    /// <summary>
    /// Two rounds of .72 seconds make 1.44 seconds for a portion.
    /// </summary>
    public override int Chews => 2;

    /// <summary>As wide as it goes.</summary>
    public override void Expect(Poser p, float near)
    {
        // Opens to 2, against 1.2 in the base method, which isn't called here.
        p.OpenMouth(2 * near);
        p.Brows(near);
        Ears(p, back: 25 * near, outwards: 0);
    }

    /// <summary>
    /// At a munch of 1 the head is 1.09 wide and .94 high and the mouth is pressed to .3 of its
    /// height. BiteOn opens it to 2 for the next bite, if there is food to catch.
    /// </summary>
    public override Clip Chew() =>
        new Clip("Munch", .72f, loops: true)
            .Pose(p =>
            {
                var munch = Swing(p.Share, 1, .25f);
                BiteOn(p, 2);
                p.Scale("Head", 1.04f + .05f * munch, 1 - .06f * munch, 1);
                p.Scale("Smile", .85f + .1f * munch, .8f - .5f * munch, 1);
                p.Blink(.45f);
                Ears(p, back: 0, outwards: 18 * munch);
            })
            .Says(.03f, "munch");

    /// <summary>He pats his belly, burps, and is a little surprised at it.</summary>
    public override Clip Delight() =>
        new Clip("PatBelly", 2.7f)
            .Pose(p =>
            {
                var pats = Hold(p.Time, 0, 1.5f, .2f);
                // Three stages, each starting shortly before the last one ends: pats until 1.5,
                // burp from 1.4 to 2, oops from 1.95.
                var (burp, oops) = (Hold(p.Time, 1.4f, 2, .1f), Hold(p.Time, 1.95f, 2.7f, .2f));
                var pat = Swing(p.Time, 3) * pats;
                FaceChild(p, Hold(p.Share, 0, 1, .1f));
                // The larger of the two, not their sum; the beam drops out during the burp, when
                // both are low.
                p.Beam(MathF.Max(pats, oops));
                p.OpenMouth(.8f * pats + 1.5f * burp);
                p.Brows(pats + burp);
                // Opposite signs make the hands pat by turns. The absolute value further down lets
                // the belly give way to either of them.
                Reach(p, Left, -.06f, .1f, .19f + .04f * pat, pats);
                Reach(p, Right, -.06f, .1f, .19f - .04f * pat, pats);
                Reach(p, NearSide(p), -.16f, .27f, .3f, oops);
                p.Turn("Body", -9 * pats + 5 * burp, 0, 0);
                p.Scale("Body", 1 + .05f * MathF.Abs(pat), 1 + .06f * burp, 1 + .07f * pats);
                p.Turn("Head", -8 * burp, 0, 3 * burp * Swing(p.Time, 11));
                Hop(p, .04f * burp);
            })
            .Shows(.1f, "Sparkles")
            .Shows(1.45f, "Breath")
            .Says(.05f, "yum")
            .Says(1.42f, "burp")
            .Says(2.05f, "chuckle");

    /// <summary>A shudder runs from his belly up to his ears.</summary>
    public override Clip Disgust() =>
        new Clip("Shudder", 2.2f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                // The head shakes in the same rhythm but starts .2 of the clip later, which is .44
                // seconds, so the shudder seems to climb.
                var (belly, head) = (Shake(p.Share, 0, .8f, 11), Shake(p.Share, .2f, 1, 11));
                Eating.Grimace(p, much);
                Frown(p, much);
                p.StickOutTongue(1.2f * much);
                p.Turn("Body", -5 * much, 11 * belly, 0);
                p.Scale("Body", 1 + .08f * belly, 1 - .05f * belly, 1);
                p.Turn("Head", 0, 12 * head, 5 * head);
                Ears(p, back: 0, outwards: 40 * head);
                BothHands(p, .05f + .03f * belly, .22f, .12f, much);
            })
            .Flushes(Eating.Queasy, 0, 2.2f)
            .Says(.1f, "ugh");

    /// <summary>His jaw drops, and stays there.</summary>
    public override Clip Envy() =>
        new Clip("JawDrop", 2.1f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .1f);
                // The jaw trembles around 1.8 until .8 seconds and then stays at 1.8 until much
                // fades.
                p.OpenMouth(much * (1.8f + .25f * Shake(p.Time, .1f, .8f, 2)));
                p.Scale("Head", 1 - .04f * much, 1 + .12f * much, 1);
                Eating.Stare(p, .6f * much);
                BothHands(p, .05f, .3f, .16f, much);
            })
            .Says(.05f, "wonder");

    /// <summary>The hand goes up slowly, and comes down once.</summary>
    public override Clip Pay() =>
        Paying(2.5f, 1.5f)
            .Pose(p =>
            {
                // Both weights use the same Rise from 1.38 to 1.5, so one falls as the other grows
                // and they add up to 1. The hand drops from .46 to .2 in .12 seconds, and at 1.5
                // the coins, the knock and the body's shaking start together.
                var raised = Rise(p.Time, .1f, 1.1f) * (1 - Rise(p.Time, 1.38f, 1.5f));
                var down = Rise(p.Time, 1.38f, 1.5f) * (1 - Rise(p.Time, 2, 2.5f));
                Reach(p, NearSide(p), .1f, .46f, .1f, raised);
                Reach(p, NearSide(p), -.1f, .2f, .32f, down);
                p.Turn("Body", -9 * raised + 11 * down, 0, 0);
                // Equal factors keep the head at -10 through the blow, while the body goes from -9
                // to 11.
                p.Turn("Head", -10 * raised - 10 * down, 0, 0);
                p.Scale("Body", 1 + .06f * Shake(p.Time, 1.5f, 2.3f, 4), 1, 1);
                p.Beam(MathF.Max(raised, down));
            })
            .Says(.3f, "hmm")
            .Says(1.5f, "knock");
}
