/*
 * Builds the clips of the guest Pim, which TableManner plays through the same five methods as for
 * other guests. The poses are computed afresh from the clip's time or share, with weights that say
 * how strongly a gesture acts at that moment. Where several gestures follow one another, as in
 * Pay, their windows overlap, so that the paws glide from one place to the next. Rhythms given in
 * Time keep their pace when a clip's length changes, while weights taken from Share stretch with
 * it.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

internal sealed class PimTableManner : TableManner
{
    /// <summary>Two quick nibbles a round, paws under the chin, and the cheeks fill up.</summary>
    public override Clip Chew() =>
        new Clip("Nibble", .42f, loops: true)
            .Pose(p =>
            {
                // Two nibbles in .42 seconds are .21 apart, as are the two munch sounds. The mouth
                // opening swings around .3 and doesn't shut, so this round does without BiteOn.
                var nibble = Swing(p.Share, 2);
                p.Scale("Head", 1.17f + .03f * nibble, .97f - .02f * nibble, 1);
                p.OpenMouth(.3f + .2f * nibble);
                p.Blink(.25f);
                BothHands(p, -.13f, .21f + .008f * nibble, .2f, 1);
                p.Turn("Tail", 0, 10 * nibble, 0);
            })
            .Says(.02f, "munch")
            .Says(.23f, "munch");

    /// <summary>He bounces on the chair, and his tail whirls.</summary>
    public override Clip Delight() =>
        new Clip("Bounce", 2.1f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                // The absolute value turns both halves of a swing into a bounce upwards, so 1.4
                // swings a second give 2.8 bounces and he doesn't sink into the chair.
                var air = MathF.Abs(Swing(p.Time, 1.4f)) * much;
                Eating.Rejoice(p, much);
                Hop(p, .09f * air);
                BothHands(p, .12f, .24f + .14f * air, .1f, much);
                // The two axes are a quarter of a swing apart, which makes the tail circle instead
                // of wagging along a line.
                p.Turn("Tail", 30 * much * Swing(p.Time, 4, .25f), 0, 45 * much * Swing(p.Time, 4));
            })
            .Shows(.1f, "Sparkles")
            .Says(.05f, "yum")
            .Says(.9f, "giggle");

    /// <summary>He wipes his tongue with one paw after the other.</summary>
    public override Clip Disgust() =>
        new Clip("WipeTongue", 2.2f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                var wipe = Swing(p.Time, 3.2f);
                Eating.Grimace(p, much);
                p.OpenMouth(.7f * much);
                p.StickOutTongue(1.7f * much);
                // The paws move against each other: at a wipe of 1 the left is at -.09 and .20,
                // the right at -.17 and .28.
                Reach(p, Left, -.13f + .04f * wipe, .24f - .04f * wipe, .27f, much);
                Reach(p, Right, -.13f - .04f * wipe, .24f + .04f * wipe, .27f, much);
                p.Turn("Head", 0, 0, 5 * wipe * much);
            })
            .Flushes(Eating.Queasy, 0, 2.2f)
            .Says(.05f, "ugh")
            .Says(1, "ugh");

    /// <summary>He stamps in the air, shakes his fists and chatters.</summary>
    public override Clip Envy() =>
        new Clip("Stamp", 1.9f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                var stamp = Swing(p.Time, 4) * much;
                p.Brows(-.4f * much, worry: -much);
                p.OpenMouth(much * (.45f + .3f * Swing(p.Time, 9)));
                // Max lets a foot rise but not go below its place; the sign of stamp decides which
                // foot that is.
                p.Move("LeftFoot", 0, .07f * MathF.Max(0, stamp), 0);
                p.Move("RightFoot", 0, .07f * MathF.Max(0, -stamp), 0);
                Reach(p, Left, .07f, .24f + .05f * stamp, .14f, much);
                Reach(p, Right, .07f, .24f - .05f * stamp, .14f, much);
                Hop(p, .02f * MathF.Abs(stamp));
                p.Scale("Tail", 1 + .25f * much, 1 + .25f * much, 1 + .25f * much);
            })
            .Says(.1f, "chatter");

    /// <summary>Not in this pocket, not in that one: in the bib!</summary>
    public override Clip Pay() =>
        Paying(2.5f, 1.9f)
            .Pose(p =>
            {
                // Neighbouring windows share .15 seconds: .5 to .65, 1 to 1.15 and 1.55 to 1.7.
                // Give has faded in by 1.85, just before the coins leave at 1.9.
                var (left, right) = (Hold(p.Time, 0, .65f, .15f), Hold(p.Time, .5f, 1.15f, .15f));
                var (bib, give) = (Hold(p.Time, 1, 1.7f, .15f), Hold(p.Time, 1.55f, 2.5f, .3f));
                var dig = .025f * Swing(p.Time, 7);
                Reach(p, Left, -.03f, dig, .03f, left);
                Reach(p, Right, -.03f, dig, .03f, right);
                BothHands(p, -.15f, .12f + dig, .13f, bib);
                BothHands(p, -.14f, .22f, .3f, give);
                // The difference turns him to one side and then the other, while the sum used for
                // the head keeps him looking down during the search.
                p.Turn("Body", 10 * give, 20 * (left - right), -9 * (left - right));
                p.Turn("Head", 16 * (left + right + bib) - 8 * give, 18 * (left - right), 0);
                p.Brows(left + right + give, worry: left + right);
                p.OpenMouth(give);
            })
            .Says(.3f, "hmm")
            .Says(1.5f, "ooh");
}
