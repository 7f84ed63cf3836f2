/*
 * Poses the liveliest set of clips: a quick walk, a drumming knock, a tail chase, three answers
 * and a mood touch. The constructor gives temper and speed to the base class, and its Stride and
 * Knocks supply feet, sounds and puffs for the poses here to build on. Signed swings and shakes
 * drive paired limbs, one side taking the positive half and the other the negative. Sounds are
 * placed by hand in seconds, while some phases run on the clip's share, so a new clip length
 * shifts the one against the other.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.Manners;

/// <summary>Never still: he scampers, drums on the door with both fists, and chases his tail.</summary>
internal sealed class PimManner()
    : Manner(new(CharacterID.Pim, Tempo: 1.22f, Bounce: 1.35f, Sway: .9f), speed: .9f)
{
    /// <summary>Nose ahead, paws drawn up, the tail flying behind.</summary>
    public override Clip Walk() =>
        Stride(.42f, lift: .06f)
            .Pose(p =>
            {
                // Two bobs a round, one for each step. Whole numbers of swings per round make the
                // end of the loop meet its beginning.
                var bob = Swing(p.Share, 2);
                p.Move("Hips", 0, .012f + .014f * bob, 0);
                p.Turn("Body", 13, 6 * Swing(p.Share), 0);
                // The -13 undoes the body's lean of 13, so he looks ahead and not at the floor.
                p.Turn("Head", -13 - 3 * bob, 0, 0);
                Reach(p, Left, -.1f, .11f + .02f * Swing(p.Share), .13f, 1);
                Reach(p, Right, -.1f, .11f - .02f * Swing(p.Share), .13f, 1);
                p.Turn("Tail", -20 + 12 * Swing(p.Share, 2, -.2f), 0, 0);
                Ears(p, back: 18 + 6 * bob, outwards: 0);
            });

    public override Clip Knock() =>
        Knocks(3.2f, .35f, .5f, .65f, .8f, .95f, 1.1f)
            .Pose(p =>
            {
                var drums = Hold(p.Time, 0, 1.45f, .25f);
                // The fists share the six knocks by turns, each with .3 s between its own, so
                // beats of .26 s stay separate. Six beats on one hand, .15 s apart, would overlap
                // and add up. Both lists together must match the moments given to Knocks.
                Reach(p, Left, -.04f, .2f, .14f + .13f * Beats(p, .26f, .35f, .65f, .95f), drums);
                Reach(p, Right, -.04f, .2f, .14f + .13f * Beats(p, .26f, .5f, .8f, 1.1f), drums);
                p.Turn("Body", 0, 6 * Shake(p.Time, .2f, 1.25f, 3.5f), 0);
                p.OpenMouth(.7f * drums);
                // Then he jumps to see whether anybody comes.
                var jump = Beats(p, .42f, 1.9f, 2.4f);
                // Jump takes the feet along. Hop moves the body alone and would leave them on the
                // floor, and here he stands.
                Jump(p, .11f * jump);
                p.Brows(jump);
                p.Turn("Tail", 0, 18 * Swing(p.Share, 6), 0);
            });

    /// <summary>He spots his tail over one shoulder and grabs at it; it is always on the other side.</summary>
    public override Clip Wait() =>
        new Clip("ChaseTail", 4.2f)
            .Pose(p =>
            {
                // The sign tells the side he looks over. The tail below runs the same shake .1 s
                // earlier, so it stays ahead of him.
                var chase = Shake(p.Time, .2f, 3.2f, 2.5f);
                p.Turn("Body", 0, 55 * chase, 0);
                p.Turn("Head", 10 * MathF.Abs(chase), 45 * chase, 0);
                p.Turn("Tail", 0, 50 * Shake(p.Time, .1f, 3.1f, 2.5f), 0);
                // Each hand takes one half of the shake: at a chase of -.5 the left stays at rest
                // and the right goes half-way, behind him.
                Reach(p, Left, .06f, .1f, -.12f, MathF.Max(0, chase));
                Reach(p, Right, .06f, .1f, -.12f, MathF.Max(0, -chase));
                var dizzy = Hold(p.Time, 3, 4.2f, .25f);
                // Two swings a quarter round apart, one nodding and one tilting, let the head roll
                // in a circle. The turn comes on top of the chase, which ends as this begins.
                p.Turn(
                    "Head",
                    8 * dizzy * Swing(p.Time, 2, .25f),
                    0,
                    10 * dizzy * Swing(p.Time, 2)
                );
                p.Beam(dizzy);
                p.OpenMouth(.7f * dizzy);
            })
            .Says(3.1f, "giggle");

    public override Clip[] Answers() => [Spin(), Ticklish(), PuffCheeks()];

    public override void Flourish(Poser p, float mood)
    {
        p.Turn("Tail", 0, 0, 28 * MathF.Max(0, mood) * Swing(p.Time, 5));
        // The absolute value turns both halves of a swing into a hop, 3.2 a second, and never
        // pushes him down into the chair.
        Hop(p, .05f * MathF.Max(0, mood) * MathF.Abs(Swing(p.Time, 1.6f)));
        Ears(p, back: 0, outwards: 45 * MathF.Max(0, -mood));
    }

    /// <summary>Up off the chair and once round, after his tail.</summary>
    private static Clip Spin() =>
        new Clip("Spin", 1.4f)
            .Pose(p =>
            {
                var air = Bump(p.Share, .1f, .75f);
                var round = 360 * Rise(p.Share, .15f, .7f);
                // Past half-way the angle counts from the other side: 270 becomes -90, the same
                // direction. The full 360 becomes 0, so the clip ends where it began and nothing
                // has to unwind. The turn, from .15 to .7 of the clip, lies within the time in the
                // air.
                p.Turn("Body", 0, round > 180 ? round - 360 : round, 0);
                // The small dip before the leap overlaps its start, so he crouches and then
                // springs.
                Hop(p, .1f * air - .02f * Bump(p.Share, 0, .2f));
                BothHands(p, .1f, .2f, 0, air);
                p.Beam(Hold(p.Share, .1f, 1, .15f));
                p.OpenMouth(Hold(p.Share, .1f, 1, .15f));
            })
            .Says(.2f, "yes");

    private static Clip Ticklish() =>
        new Clip("Ticklish", 1.7f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .14f);
                var wriggle = Shake(p.Share, 0, 1, 6);
                FaceChild(p, much);
                p.Turn("Body", 8 * much, 12 * wriggle, 9 * wriggle);
                p.Turn("Head", -12 * much, 0, -12 * wriggle);
                // Max lets the feet kick by turns, the left on the positive half of the wriggle
                // and the right on the negative.
                p.Move("LeftFoot", 0, .06f * MathF.Max(0, wriggle), 0);
                p.Move("RightFoot", 0, .06f * MathF.Max(0, -wriggle), 0);
                BothHands(p, -.12f, .08f, .12f, much);
                p.Beam(much);
                p.OpenMouth(much);
            })
            .Says(.1f, "giggle");

    /// <summary>He blows his cheeks up and pops them with both paws.</summary>
    private static Clip PuffCheeks() =>
        new Clip("PuffCheeks", 2.1f)
            .Pose(p =>
            {
                // The cheeks fill until .8 s, stay full until 1.1 s and are flat at 1.2 s, as pop
                // sets in and the paws close from .12 to .02. The "chuckle" at 1.15 s falls in the
                // middle of that.
                var full = Rise(p.Time, .1f, .8f) * (1 - Rise(p.Time, 1.1f, 1.2f));
                var pop = Hold(p.Time, 1.1f, 2.1f, .12f);
                FaceChild(p, Hold(p.Share, 0, 1, .15f));
                // Scales are factors, so 1 means unchanged: a full head is 1.22 wide and .96 high,
                // and dips below its normal width for a moment after the pop.
                p.Scale(
                    "Head",
                    1 + .22f * full - .08f * Bump(p.Time, 1.1f, 1.4f),
                    1 - .04f * full,
                    1
                );
                p.Scale("Smile", 1 - .7f * full, 1, 1);
                p.Brows(full);
                BothHands(p, .12f - .1f * pop, .3f, .12f, Hold(p.Time, .5f, 1.7f, .3f));
                p.Beam(pop);
                p.StickOutTongue(pop);
            })
            .Says(1.15f, "chuckle");
}
