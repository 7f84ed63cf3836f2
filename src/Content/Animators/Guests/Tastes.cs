/*
 * Builds four clips for guests who got too much of a seasoning: spicy, pepper, sour and salty.
 * They have one plan: weights for the stages are worked out from the clip's seconds, face and
 * limbs are posed from them, and Laugh ends the clip with a beam and an open mouth. Stages that
 * replace each other use the same or adjoining windows, so that a slow build-up tips over within
 * about a tenth of a second. Flushes, effects and sounds carry their own seconds and must be moved
 * with the stages. The methods take no Temper and keep no state, so guests differ here only by
 * what the helpers read from the Poser, such as the seat.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What too much of a seasoning does to a guest. It is over in three seconds, and then they laugh about it.</summary>
internal static class Tastes
{
    /// <summary>The heat creeps up, then it blows: off the chair, steam from the ears, fire from the mouth, and much fanning.</summary>
    public static Clip Spicy() =>
        new Clip("Spicy", 3.4f)
            .Pose(p =>
            {
                var t = p.Time;
                // Climbs to 1 at .7 and is back to 0 at .8, while blows fades in from .7: the
                // swollen head gives way to the blast.
                var builds = Rise(t, 0, .7f) * (1 - Rise(t, .7f, .8f));
                var (blows, fans) = (Hold(t, .7f, 1.9f, .12f), Hold(t, 1.7f, 2.9f, .2f));
                // Blows and fans overlap from 1.7 to 1.9 and could add up to more than 1; the
                // limit keeps feet and ears within their range.
                var hot = MathF.Min(1, blows + fans);
                FaceChild(p, Hold(t, 0, 3.4f, .25f));
                Eating.Stare(p, MathF.Min(1, builds + blows + .4f * fans));
                p.Scale("Head", 1 + .24f * builds, 1 + .05f * builds + .12f * blows, 1);
                p.Scale("Smile", 1 - .6f * builds, 1 - .8f * builds, 1);
                // The fire goes across the table, where it hides no face.
                p.Turn(
                    "Head",
                    2 * blows,
                    22 * blows * Postures.Side(p),
                    3.5f * (builds + blows) * Swing(t, 11)
                );
                // Laugh also beams, so it has to be called once per pose and not just for its
                // number.
                p.OpenMouth(1.6f * blows + fans * (1 + .25f * Swing(t, 5)) + Laugh(p, 2.8f));
                p.StickOutTongue(1.5f * fans);
                Jump(p, blows * (.1f + .015f * Swing(t, 7)));
                // The feet kick against each other: when one is .05 up, the other is .05 down.
                p.Move("LeftFoot", 0, .05f * hot * Swing(t, 6), 0);
                p.Move("RightFoot", 0, -.05f * hot * Swing(t, 6), 0);
                BothHands(p, .17f, .26f + .08f * Swing(t, 6), .05f, blows);
                Reach(p, Left, -.03f + .05f * Swing(t, 6), .28f + .05f * Swing(t, 6), .27f, fans);
                Reach(p, Right, -.03f - .05f * Swing(t, 6), .28f - .05f * Swing(t, 6), .27f, fans);
                // The ears swing between -33 and 3 at full heat.
                Ears(p, back: 0, outwards: hot * (-15 + 18 * Swing(t, 9)));
            })
            .Flushes("FF9482", 0, 3)
            .Shows(.72f, "Steam")
            .Shows(.76f, "Fire")
            .Says(.05f, "kettle")
            .Says(.75f, "yelp")
            .Says(1.75f, "pant")
            .Says(2.85f, "giggle");

    /// <summary>Ah… aah… nothing… and then a sneeze that nearly takes the chair along.</summary>
    public static Clip Pepper() =>
        new Clip("Pepper", 3.5f)
            .Pose(p =>
            {
                var t = p.Time;
                // Two false starts reach .45 and .7, and the third climbs to 1 at 1.7. From 1.72
                // to 1.8 it collapses while sneeze rises over the same window, so the body is
                // thrown from -13 to 13 degrees in .08 seconds.
                var tickle =
                    .45f * Bump(t, 0, .6f)
                    + .7f * Bump(t, .45f, 1.1f)
                    + Rise(t, 1.2f, 1.7f) * (1 - Rise(t, 1.72f, 1.8f));
                var sneeze = Rise(t, 1.72f, 1.8f) * (1 - Rise(t, 2.05f, 2.35f));
                var dizzy = Hold(t, 2.2f, 3.1f, .15f);
                FaceChild(p, Hold(t, 0, 3.5f, .25f));
                p.Turn("Body", -13 * tickle + 13 * sneeze, 0, 0);
                // In the dizzy part the two axes are a quarter of a swing apart, so the head rolls
                // in a circle.
                p.Turn(
                    "Head",
                    -19 * tickle + 2 * sneeze + 7 * dizzy * Swing(t, 2.5f, .25f),
                    0,
                    11 * dizzy * Swing(t, 2.5f)
                );
                p.Scale(
                    "Head",
                    1 + .1f * tickle + .26f * sneeze,
                    1 + .24f * tickle - .2f * sneeze,
                    1
                );
                // The factor of 1.5 shuts the eyes before the sneeze is at its height: two thirds
                // of it already give 1, and the limit cuts off the rest.
                p.Blink(MathF.Min(1, .7f * tickle + 1.5f * sneeze));
                p.Brows(tickle - sneeze, worry: tickle - sneeze);
                p.OpenMouth(1.5f * tickle + 1.3f * sneeze + Laugh(p, 2.9f));
                // Sneeze and dizzy overlap from 2.2 to 2.35. The larger one counts, so the tongue
                // doesn't jump out further there.
                p.StickOutTongue(MathF.Max(1.4f * sneeze, dizzy));
                // One eye large and one small, by turns.
                var (left, right) = (
                    1 + .45f * dizzy * Swing(t, 2.5f),
                    1 - .45f * dizzy * Swing(t, 2.5f)
                );
                p.Scale("LeftEye", left, left, 1);
                p.Scale("RightEye", right, right, 1);
                Jump(p, .15f * Bump(t, 1.72f, 2.3f));
                BothHands(p, .08f, .3f, .14f, tickle);
                // The hands go from in front of the body, .14, to behind it, -.06, as the sneeze
                // takes over from the tickle.
                BothHands(p, .18f, .3f, -.06f, sneeze);
                Ears(p, back: 25 * tickle - 45 * sneeze, outwards: 40 * dizzy);
            })
            .Shows(1.78f, "Sneeze")
            .Shows(2.2f, "Dizzy")
            .Says(.05f, "sneeze")
            .Says(2.95f, "giggle");

    /// <summary>The face is sucked in until it is half as wide, trembles, and springs back like jelly.</summary>
    public static Clip Sour() =>
        new Clip("Sour", 3.1f)
            .Pose(p =>
            {
                var t = p.Time;
                var startled = Hold(t, 0, .5f, .1f);
                // Sucked in by two jerks: .6 at .55 seconds, held until .9, then 1 at 1.1. The
                // head's width goes from 1 to .76 and then to .6, and is let go within .1 seconds.
                var sucked =
                    (.6f * Rise(t, .35f, .55f) + .4f * Rise(t, .9f, 1.1f))
                    * (1 - Rise(t, 1.85f, 1.95f));
                var shut = Hold(t, .35f, 1.95f, .1f);
                // Before 1.9 the fading factor is 1, so without the condition the wobble would run
                // from the start. Subtracting 1.9 lets the swing begin at its own zero, when the
                // face is released.
                var jelly = t < 1.9f ? 0 : Swing(t - 1.9f, 4.5f) * (1 - Rise(t, 1.9f, 2.8f));
                FaceChild(p, Hold(t, 0, 3.1f, .25f));
                Eating.Stare(p, startled + .7f * Hold(t, 1.95f, 2.55f, .1f));
                // Jelly widens while it flattens: at 1 the head is 1.3 wide and .8 high, and the
                // other way round at -1.
                p.Scale(
                    "Head",
                    1 - .4f * sucked + .3f * jelly,
                    1 - .12f * sucked - .2f * jelly,
                    1 - .1f * sucked
                );
                p.Scale("Body", 1 - .08f * sucked, 1 - .08f * sucked, 1);
                p.Turn("Head", 0, 0, 4 * sucked * Swing(t, 12));
                p.Blink(shut);
                // The lids point at the nose, and the mouth is a tiny round hole.
                p.Turn("LeftLid", 0, 0, 28 * shut);
                p.Turn("RightLid", 0, 0, -28 * shut);
                p.Brows(-shut, worry: -1.3f * shut);
                p.OpenMouth(.75f * shut + Laugh(p, 2.5f));
                p.Scale("Mouth", 1 - .5f * shut, 1, 1);
                BothHands(p, -.05f + .008f * Swing(t, 12), .22f, .2f, shut);
                Ears(p, back: 0, outwards: 70 * sucked + 35 * jelly);
                // The same sign for both feet: they are drawn up together, unlike the kicking in
                // Spicy.
                p.Move("LeftFoot", 0, .07f * sucked, 0);
                p.Move("RightFoot", 0, .07f * sucked, 0);
            })
            .Flushes("FBFF94", .3f, 2.1f)
            .Shows(1.05f, "Drops")
            .Shows(1.9f, "Drops")
            .Says(.35f, "pucker")
            .Says(1.9f, "boing")
            .Says(2.55f, "giggle");

    /// <summary>The tongue rolls out, far too long, and flaps with every gasp until it snaps back.</summary>
    public static Clip Salty() =>
        new Clip("Salty", 3.2f)
            .Pose(p =>
            {
                var t = p.Time;
                var dry = Rise(t, .1f, .35f) * (1 - Rise(t, 2.4f, 2.5f));
                // The tongue is in by 2.45, before dry has shut the mouth at 2.5; a later end
                // would leave it out of a closed mouth.
                var rolled = Rise(t, .2f, .8f) * (1 - Rise(t, 2.32f, 2.45f));
                var gasp = Swing(t, 2.9f) * dry;
                FaceChild(p, Hold(t, 0, 3.2f, .25f));
                Eating.Stare(p, dry * (.55f + .3f * gasp));
                p.Brows(0, worry: dry);
                p.OpenMouth(1.3f * dry + .2f * gasp + Laugh(p, 2.6f));
                p.StickOutTongue(dry);
                // Lengthens the tongue that StickOutTongue has put out: 2.9 times at full roll,
                // and between 2.6 and 3.2 with the gasps.
                p.Scale(
                    "Tongue",
                    1 + .5f * rolled,
                    1 + (1.9f + .3f * gasp) * rolled,
                    1 + 1.5f * rolled
                );
                // It swings at 1.45, half the rate of the gasps, so it flaps to one side with one
                // gasp and to the other with the next.
                p.Turn("Tongue", -12 * rolled, 0, 22 * rolled * Swing(t, 1.45f));
                p.Scale("Body", 1 + .05f * gasp, 1 + .05f * dry + .04f * gasp, 1 + .05f * gasp);
                // The last term jerks the head back as the tongue snaps in.
                p.Turn("Head", -9 * dry + 4 * gasp - 14 * Bump(t, 2.4f, 2.7f), 0, 0);
                BothHands(p, .1f, .24f + .04f * gasp, .16f, dry);
                Ears(p, back: 0, outwards: 50 * dry + 10 * gasp);
            })
            .Flushes("D8EEFF", .1f, 2.5f)
            .Shows(.5f, "Drops")
            .Shows(1.2f, "Drops")
            .Shows(1.9f, "Drops")
            .Says(.15f, "ugh")
            .Says(.75f, "gasp")
            .Says(2.38f, "boing")
            .Says(2.65f, "giggle");

    /// <summary>Beams from that second on, and gives how far the mouth opens for it.</summary>
    private static float Laugh(Poser p, float from)
    {
        // Lasts .6 seconds, and callers start it that long before their clip ends, as in 2.8 + .6
        // = 3.4 for Spicy. A clip that gets a new length needs a new start here, and its giggle
        // .05 seconds later.
        var much = Hold(p.Time, from, from + .6f, .12f);
        p.Beam(much);
        return much * (.85f + .15f * Swing(p.Time, 7));
    }
}
