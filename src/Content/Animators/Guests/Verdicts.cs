/*
 * Builds the two reactions as clips whose pose is worked out from the share of the clip that has
 * passed. Tempo therefore changes only the length: at Tempo 2, Dislike lasts .9 seconds and makes
 * the same movements. The envelopes and shakes are 0 at both ends, so each movement starts from
 * nothing and returns to it.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What guests think of a bite.</summary>
internal static class Verdicts
{
    /// <summary>Eyes shut, head away, hands up: no, thank you.</summary>
    public static Clip Dislike(Temper temper) =>
        new Clip("Dislike", 1.8f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            var much = Rise(t, 0, .16f) * (1 - Rise(t, .76f, 1));
            var no = Shake(t, .12f, .84f, 3);
            p.Blink(.95f * much);
            p.Turn("Head", 6 * much, 22 * no, -4 * much);
            p.Turn("Body", -8 * much, -5 * no, 0);
            Reach(p, Left, .02f, .15f + .02f * no, .16f, much);
            Reach(p, Right, .02f, .15f - .02f * no, .16f, much);
            Frown(p, much);
        });

    /// <summary>The best meal ever.</summary>
    public static Clip Like(Temper temper) =>
        new Clip("Like", 1.9f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            var much = Rise(t, 0, .16f) * (1 - Rise(t, .8f, 1));
            // Three swings without their sign make six claps, the middle ones strongest because
            // Shake fades at both ends.
            var clap = MathF.Abs(Shake(t, .12f, .88f, 3));
            p.Blink(.95f * much);
            p.OpenMouth(.9f * much);
            p.Turn("Head", -6 * much, 0, 9 * Shake(t, .05f, .95f, 1.5f));
            Reach(p, Left, -.11f - .05f * clap, .17f, .15f, much);
            Reach(p, Right, -.11f - .05f * clap, .17f, .15f, much);
            Hop(p, .022f * temper.Bounce * MathF.Abs(Shake(t, .08f, .9f, 2)));
        });
}
