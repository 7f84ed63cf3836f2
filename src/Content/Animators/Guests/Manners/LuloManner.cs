/*
 * Poses one guest's walk, knock, idle gesture, three answers and mood touch as functions of the
 * clip's time. The constructor hands temper and speed to the base class, whose Stride and Knocks
 * lay down feet, sounds and puffs before the poses here go on top. Most poses first work out
 * weights from 0 to 1 for the phases of a gesture, then multiply offsets and angles by them.
 * Weights that return to 0 at the end let a clip stop or loop without a jump, so a change to a
 * clip's length means checking its phases too.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.Manners;

/// <summary>Shy and dreamy: she skips, hardly dares to knock, hums, and plays peekaboo.</summary>
internal sealed class LuloManner()
    : Manner(new(CharacterID.Lulo, Tempo: .88f, Bounce: .9f, Sway: 1.15f), speed: .74f)
{
    /// <summary>Mostly in the air, with swinging arms and flapping ears.</summary>
    public override Clip Walk() =>
        Stride(.86f, lift: .1f, carries: .24f)
            .Pose(p =>
            {
                // Doubling the share gives one hop per step. The first 30% of a step is clamped to
                // 0, the rest is half a sine: at share .325 the step stands at .65, (.65 - .3) /
                // .7 is .5, and air is 1. The hips are then at .073, and at -.012 while she is
                // down.
                var air = MathF.Sin(MathF.PI * Math.Clamp((p.Share * 2 % 1 - .3f) / .7f, 0, 1));
                p.Move("Hips", 0, .085f * air - .012f, 0);
                p.Turn("Body", -2, -8 * Swing(p.Share, 1, .25f), 0);
                p.Turn("Head", -3, 0, 9 * Swing(p.Share, 1, -.1f));
                SwingArms(p, .13f * Swing(p.Share, 1, .3f));
                Ears(p, back: 0, outwards: 24 * Swing(p.Share, 2, -.35f));
            });

    /// <summary>A hand goes up, thinks better of it, taps twice, and then she hides behind both.</summary>
    public override Clip Knock() =>
        Knocks(4.4f, 1.4f, 1.7f)
            .Pose(p =>
            {
                // A first reach of just .6 that sinks back by .9 s, then the real one. It fades as
                // hides comes in, so the right hand passes from the door to her face without a
                // jump.
                var dares = .6f * Bump(p.Time, 0, .9f) + Hold(p.Time, .9f, 2.1f, .25f);
                var hides = Hold(p.Time, 2, 4.1f, .3f);
                // The moments repeat those given to Knocks, so that hand, sound and puff meet. A
                // beat of .26 s is shorter than the .3 s between taps, which keeps them apart.
                Reach(p, Right, -.05f, .22f, .17f + .1f * Beats(p, .26f, 1.4f, 1.7f), dares);
                BothHands(p, -.13f, .22f, .24f, hides);
                p.Turn("Body", 0, 11 * Shake(p.Time, 2, 4.4f, 2), 0);
                p.Turn("Head", 7 * hides, 0, 9 * hides);
                p.Brows(.3f, worry: .7f * dares);
                Ears(p, back: 0, outwards: 20 * hides);
            });

    public override Clip Wait() =>
        new Clip("Hum", 5)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .12f);
                // At .62 swings a second, 5 s hold 3.1 swings, not a whole number; the factor much
                // brings the sway to rest at both ends.
                var sway = much * Swing(p.Time, .62f);
                p.Beam(much);
                p.Turn("Body", 0, 0, 7 * sway);
                p.Turn("Head", -5 * much, 0, 11 * much * Swing(p.Time, .62f, -.1f));
                // The square is the same on both sides, so the hand draws an arc: .22 up in the
                // middle, .17 at either end.
                Reach(p, Right, .06f + .06f * sway, .22f - .05f * sway * sway, .14f, much);
                // Both ears get the same sign and tip to one side together, where Ears would
                // mirror them.
                p.Turn("LeftEar", 0, 0, -16 * sway);
                p.Turn("RightEar", 0, 0, -16 * sway);
            })
            .Says(.5f, "hum")
            .Says(2.5f, "hum");

    public override Clip[] Answers() => [Peekaboo(), Bashful(), Flutter()];

    public override void Flourish(Poser p, float mood)
    {
        // Delight lifts the ears by 7 to 43 degrees at mood 1, disgust drops them by 50 at mood
        // -1. Both branches give 0 at mood 0, so crossing it makes no jump.
        Ears(p, back: 0, outwards: mood > 0 ? -mood * (25 + 18 * Swing(p.Time, 4)) : -50 * mood);
        p.Turn("Head", 0, 0, 9 * MathF.Max(0, mood) * Swing(p.Time, 1.2f));
    }

    private static Clip Peekaboo() =>
        new Clip("Peekaboo", 2.7f)
            .Pose(p =>
            {
                // Hidden falls between 1.35 and 1.5 s while there rises from 1.35 s. The two hand
                // places below blend into each other in that time, and the hop and the "hello" are
                // set to it.
                var hidden = Rise(p.Time, 0, .35f) * (1 - Rise(p.Time, 1.35f, 1.5f));
                var there = Hold(p.Time, 1.35f, 2.7f, .16f);
                FaceChild(p, Hold(p.Share, 0, 1, .12f));
                BothHands(p, -.09f, .37f, .23f, hidden);
                BothHands(p, .13f, .3f, .1f, there);
                p.Blink(hidden);
                p.Brows(there);
                p.OpenMouth(there);
                Ears(p, back: 0, outwards: 30 * hidden - 28 * there);
                Hop(p, .04f * Bump(p.Time, 1.35f, 1.75f));
            })
            .Says(1.4f, "hello");

    /// <summary>She turns away with a hand at her cheek, and looks back.</summary>
    private static Clip Bashful() =>
        new Clip("Bashful", 2.4f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .16f);
                // Side gives this a sign, so the head turns against the body's turn in FaceChild,
                // away from the child. That is also why the smile below takes the absolute value.
                var away = Hold(p.Time, .1f, 1.5f, .35f) * Postures.Side(p);
                FaceChild(p, much);
                p.Turn("Head", 10 * much, 32 * away, 12 * away);
                p.Turn("Body", 0, 9 * Shake(p.Share, 0, 1, 2.5f), 0);
                BothHands(p, -.04f, .27f, .2f, much);
                p.Beam(MathF.Abs(away));
                p.Brows(.4f * much, worry: .6f * much);
            })
            .Says(.3f, "giggle");

    /// <summary>Ears and arms beat like wings, and it almost works.</summary>
    private static Clip Flutter() =>
        new Clip("Flutter", 2.2f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .15f);
                var beat = much * Swing(p.Time, 5);
                FaceChild(p, much);
                Ears(p, back: 0, outwards: 36 * beat);
                BothHands(p, .13f, .17f + .07f * beat, 0, much);
                // She climbs slowly from .3 to 1.5 s and drops within .2 s, from 1.65 s; the
                // "chuckle" at 1.6 s comes just before the fall.
                Hop(p, .07f * Rise(p.Time, .3f, 1.5f) * (1 - Rise(p.Time, 1.65f, 1.85f)));
                p.Turn("Head", -10 * much, 0, 0);
                p.OpenMouth(.8f * much);
                p.Brows(much);
            })
            .Says(.3f, "ooh")
            .Says(1.6f, "chuckle");
}
