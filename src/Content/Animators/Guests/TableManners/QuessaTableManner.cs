/*
 * Builds the clips of the guest Quessa and also changes how she awaits food and how many rounds
 * she chews. TableManner supplies the shared parts: BiteOn reopens the shut mouth, NearSide gives
 * the hand beside the child, and Paying sets the coin event. Because of NearSide, gestures swap
 * hands with the seat, so a side must not be hard-coded where the child is meant. The lambdas hold
 * no state; they compute weights from the clip's time and lay the pose from them.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

internal sealed class QuessaTableManner : TableManner
{
    /// <summary>
    /// Two rounds of .56 seconds make 1.12 seconds for a portion.
    /// </summary>
    public override int Chews => 2;

    /// <summary>Her ears twitch as she sniffs at it.</summary>
    public override void Expect(Poser p, float near)
    {
        // The base method isn't called, so the mouth must be opened here. The head is left alone,
        // as the base class demands.
        p.OpenMouth(.9f * near);
        p.Brows(near);
        Ears(p, back: -14 * near, outwards: 9 * near * Swing(p.Time, 5));
    }

    /// <summary>Small and shut, with a paw at her chin.</summary>
    public override Clip Chew() =>
        new Clip("ChewNeatly", .56f, loops: true)
            .Pose(p =>
            {
                var chew = Swing(p.Share, 2);
                // The smile is narrow and the eyes are shut, but the mouth still has to open for
                // more: BiteOn does so from share .5 on, while there is food to catch.
                BiteOn(p, .9f);
                p.Scale("Smile", .55f + .08f * chew, .8f - .35f * chew, 1);
                p.Scale("Head", 1 + .012f * chew, 1 - .015f * chew, 1);
                p.Blink(1);
                p.Brows(.7f);
                Reach(p, NearSide(p), -.09f, .22f, .22f, 1);
            })
            .Says(.03f, "munch");

    /// <summary>Her ears flutter, and she blows the cook a kiss.</summary>
    public override Clip Delight() =>
        new Clip("BlowKiss", 2.4f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                // The same paw goes to the lips and then outwards, from -.17 to .12. The windows
                // share 1.3 to 1.5, which holds the moment of the Kiss effect, 1.35.
                var (lips, away) = (Hold(p.Time, .7f, 1.5f, .25f), Hold(p.Time, 1.3f, 2.4f, .22f));
                FaceChild(p, much);
                p.Beam(much);
                p.Brows(much);
                // Between .85 and 1.3 both terms are out of their windows, so the mouth is shut
                // while the paw is at the lips.
                p.OpenMouth(Hold(p.Time, 0, .85f, .15f) + away);
                Ears(p, back: 0, outwards: 24 * much * Swing(p.Time, 6));
                Reach(p, NearSide(p), -.17f, .28f, .27f, lips);
                Reach(p, NearSide(p), .12f, .33f, .24f, away);
                p.Turn("Head", -6 * away, 0, 10 * much * NearSide(p));
            })
            .Shows(.1f, "Sparkles")
            .Shows(1.35f, "Kiss")
            .Says(.05f, "ooh")
            .Says(1.25f, "kiss");

    /// <summary>Nose in the air, and a paw that waves it away.</summary>
    public override Clip Disgust() =>
        new Clip("NoseInTheAir", 2.1f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                FaceChild(p, much);
                p.Blink(much);
                p.Brows(much, worry: -much);
                Frown(p, much);
                p.Turn("Body", -6 * much, 0, 0);
                p.Turn("Head", -21 * much, 32 * much * NearSide(p), 0);
                // The far hand waves, so that it isn't between her and the child.
                Reach(p, -NearSide(p), .04f + .04f * Swing(p.Time, 3), .26f, .24f, much);
                Ears(p, back: 20 * much, outwards: 22 * much);
            })
            .Flushes(Eating.Queasy, 0, 2.1f)
            .Says(.1f, "ugh");

    /// <summary>She folds her arms and taps a foot.</summary>
    public override Clip Envy() =>
        new Clip("FoldArms", 2.1f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                // Both hands cross the middle; their different heights and depths keep one arm
                // from lying inside the other.
                Reach(p, Left, -.27f, .16f, .15f, much);
                Reach(p, Right, -.27f, .12f, .17f, much);
                p.Turn("Body", -9 * much, 0, 0);
                p.Blink(.45f * much);
                p.Brows(-.3f * much, worry: -much);
                p.Scale("Smile", 1 - .3f * much, 1 - .9f * much, 1);
                p.Turn("LeftFoot", 25 * much * Swing(p.Time, 3), 0, 0);
                Ears(p, back: 0, outwards: 28 * much);
            })
            .Says(.2f, "hmm");

    /// <summary>A flick of the wrist, without looking.</summary>
    public override Clip Pay() =>
        Paying(1.8f, 1)
            .Pose(p =>
            {
                // Ready ends at 1.02, which is .85 + .17, just when flick is full. The hand
                // therefore turns from -70 to 70 degrees in .17 seconds, and the coins leave at 1,
                // near the end of that.
                var (ready, flick) = (Hold(p.Time, 0, 1.02f, .2f), Hold(p.Time, .85f, 1.8f, .17f));
                var side = NearSide(p);
                Reach(p, side, .06f, .27f, .1f, ready);
                Reach(p, side, -.06f, .3f, .3f, flick);
                p.Turn(side == Left ? "LeftHand" : "RightHand", 70 * (flick - ready), 0, 0);
                p.Turn("Head", -12 * flick, 0, 9 * side * flick);
                p.Blink(Hold(p.Share, .2f, 1, .15f));
                p.Brows(flick);
            })
            .Says(1, "yes");
}
