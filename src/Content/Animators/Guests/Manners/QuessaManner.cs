/*
 * Poses a strutting walk, a knock that turns into listening, a sniffing idle, three answers and a
 * mood touch. Temper and speed go to the base class, whose Stride and Knocks provide feet, sounds
 * and puffs under the poses added here. Gestures are chained by weights that overlap for a moment,
 * one fading as the next comes in, so a limb used by both glides from place to place. Moving one
 * phase therefore means moving its neighbour and the sounds set to it.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.Manners;

/// <summary>A lady with large ears: she struts, listens at the door, sniffs the air, and tidies her flower.</summary>
internal sealed class QuessaManner()
    : Manner(new(CharacterID.Quessa, Tempo: 1.05f, Bounce: .85f, Sway: .7f), speed: .66f)
{
    /// <summary>Nose up, knees high, one hand on her hip and the other held out.</summary>
    public override Clip Walk() =>
        Stride(.68f, lift: .085f)
            .Pose(p =>
            {
                var hip = Swing(p.Share);
                p.Move("Hips", .02f * hip, .012f * MathF.Abs(hip), 0);
                p.Turn("Body", -5, 13 * Swing(p.Share, 1, .25f), 5 * hip);
                // Twist and tilt are the body's with the opposite sign, so the head stays level
                // and faces ahead while the hips swing. Only the nose-up -9 remains.
                p.Turn("Head", -9, -13 * Swing(p.Share, 1, .25f), -5 * hip);
                // The hand on the hip has no swing in it, unlike the other, which bobs once a
                // step.
                Reach(p, Left, -.05f, .05f, -.02f, 1);
                Reach(p, Right, .09f, .16f + .015f * Swing(p.Share, 2), .06f, 1);
                p.Turn("Tail", 12, 26 * Swing(p.Share, 1, -.15f), 0);
                p.Blink(.3f);
            });

    /// <summary>Two neat raps; then an ear goes to the glass.</summary>
    public override Clip Knock() =>
        Knocks(4.2f, .55f, .8f)
            .Pose(p =>
            {
                var listens = Hold(p.Time, 1.2f, 3.9f, .4f);
                // This reach fades out by 1.3 s while listens fades in from 1.2 s. The same hand
                // thus goes from rapping to its place beside the ear in one movement, without
                // dropping in between.
                Reach(
                    p,
                    Right,
                    -.04f,
                    .26f,
                    .16f + .11f * Beats(p, .24f, .55f, .8f),
                    Hold(p.Time, 0, 1.3f, .3f)
                );
                p.Turn("Head", 0, 34 * listens, 10 * listens);
                p.Turn("Body", 6 * listens, 8 * listens, 0);
                Reach(p, Right, .07f, .38f, .12f, listens);
                // The shake makes the ear twitch between 2 and 3 s, when the head has long
                // settled.
                p.Turn("RightEar", 20 * listens + 9 * Shake(p.Time, 2, 3, 4), 0, 14 * listens);
                // Both eyes shift the same way, so she glances aside and does not squint.
                p.Move("LeftEye", -.012f * listens, 0, 0);
                p.Move("RightEye", -.012f * listens, 0, 0);
                p.Brows(.7f * listens);
            });

    /// <summary>Her nose follows a smell from the kitchen, and likes it.</summary>
    public override Clip Wait() =>
        new Clip("Sniff", 4.6f)
            .Pose(p =>
            {
                var much = Hold(p.Time, 0, 3.3f, .4f);
                // Two groups of three sniffs. Each beat is as long as the gap to the next, .2 s,
                // so they follow one another without adding up. The first of a group begins .1 s
                // before its peak, at .7 and 2 s, just where the "sniff" sounds stand.
                var sniff = Beats(p, .2f, .8f, 1, 1.2f, 2.1f, 2.3f, 2.5f);
                var bliss = Hold(p.Time, 3, 4.6f, .35f);
                // The search ends at 3.3 s, after bliss has set in at 3 s, so the head tilts over
                // without first returning to rest.
                p.Turn("Head", -15 * much - 6 * sniff, 30 * Shake(p.Time, 0, 3.3f, 1), 10 * bliss);
                p.Move("Head", 0, .006f * sniff, .025f * much);
                p.Blink(.55f * much);
                Ears(p, back: 14 * sniff, outwards: 12 * bliss);
                BothHands(p, -.16f, .15f, .16f, bliss);
                p.Beam(bliss);
            })
            .Says(.7f, "sniff")
            .Says(2, "sniff")
            .Says(3.2f, "yum");

    public override Clip[] Answers() => [TidyFlower(), Titter(), Bow()];

    public override void Flourish(Poser p, float mood)
    {
        // Delight flicks the ears 13 degrees to either side of rest, disgust lets them hang by up
        // to 55. At mood 0 both come to 0.
        Ears(p, back: 0, outwards: mood > 0 ? 13 * mood * Swing(p.Time, 5) : -55 * mood);
        p.Turn("Head", -9 * MathF.Max(0, -mood), 0, 0);
        p.Turn("Hat", 0, 0, 30 * MathF.Max(0, mood) * Swing(p.Time, 2));
    }

    private static Clip TidyFlower() =>
        new Clip("TidyFlower", 2.7f)
            .Pose(p =>
            {
                var tidies = Hold(p.Time, 0, 1.8f, .35f);
                // One shake moves both the hand and the flower, so the flower seems to follow her
                // touch.
                var pat = Shake(p.Time, .3f, 1.5f, 3);
                var proud = Hold(p.Time, 1.6f, 2.7f, .25f);
                FaceChild(p, Hold(p.Share, 0, 1, .12f));
                Reach(p, Right, .02f, .46f + .02f * pat, .17f, tidies);
                // While tidying, the head tilts 16 towards one side; pride tilts it 8 to the other
                // and lifts the chin. The weights overlap from 1.6 to 1.8 s, which joins the two.
                p.Turn("Head", 5 * tidies - 8 * proud, 0, 16 * tidies - 8 * proud);
                p.Turn("Hat", 0, 0, 28 * pat);
                p.Scale("Hat", 1 + .35f * proud, 1 + .35f * proud, 1 + .35f * proud);
                p.Brows(.8f * tidies);
                p.Beam(proud);
            })
            .Says(.3f, "hmm")
            .Says(1.7f, "yes");

    /// <summary>Behind her hand, as one does.</summary>
    private static Clip Titter() =>
        new Clip("Titter", 1.9f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .16f);
                var shake = Shake(p.Share, .1f, .9f, 6);
                FaceChild(p, much);
                // A negative distance goes inwards, so the hand ends up in front of her mouth.
                Reach(p, Left, -.16f, .27f, .25f, much);
                p.Turn("Head", 3 * shake, 0, -11 * much);
                // The shake goes both ways, but the absolute value makes each half a small lift.
                Hop(p, .012f * MathF.Abs(shake));
                Ears(p, back: 0, outwards: 12 * shake);
                p.Beam(much);
            })
            .Says(.2f, "giggle");

    /// <summary>The ears bow last, and deepest.</summary>
    private static Clip Bow() =>
        new Clip("Bow", 2.3f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .15f);
                var low = Bump(p.Time, .3f, 1.5f);
                FaceChild(p, much);
                BothHands(p, .13f, .1f, .02f, much);
                p.Turn("Body", 12 * low, 0, 0);
                p.Turn("Head", 16 * low, 0, 0);
                // The ears' bow peaks at 1.15 s, the body's at .9 s, and its 55 degrees exceed the
                // 12 and 16 of body and head together. Ears negates back, so a negative value tips
                // them forwards, as the head goes.
                Ears(p, back: -55 * Bump(p.Time, .5f, 1.8f), outwards: 0);
                p.Blink(Hold(p.Time, .3f, 1.5f, .2f));
                p.OpenMouth(.7f * Bump(p.Time, 1.4f, 2.3f));
            })
            .Says(1.45f, "chuckle");
}
