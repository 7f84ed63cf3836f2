/*
 * Builds the clips with which the guest Lulo chews, judges a dish, sighs at a neighbour's and
 * pays; TableManner.Of picks this class. A method returns a clip whose Pose lambda first turns
 * time or share into weights and then multiplies offsets, turns and scales by them, so no state is
 * kept between calls. The one-shot clips fade their weights in and out, because they are added to
 * the seated posture and would jump at their ends otherwise. Poses, sounds and effects are matched
 * by their seconds only, so a changed moment must be changed in each of them.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.TableManners;

internal sealed class LuloTableManner : TableManner
{
    /// <summary>The jaw goes round sideways, under half-shut eyes.</summary>
    public override Clip Chew() =>
        new Clip("ChewSideways", .56f, loops: true)
            .Pose(p =>
            {
                // One full turn per round, so share 0 and share 1 give the same pose and the loop
                // has no jump. The mouth's height scale is .6 - .3 = .3 at share 0 and .9 at share
                // .5.
                var (sin, cos) = MathF.SinCos(MathF.Tau * p.Share);
                BiteOn(p, 1.2f);
                p.Move("Smile", .02f * sin, .005f * cos, .003f);
                p.Turn("Smile", 0, 16 * sin, 18 * sin);
                p.Scale("Smile", .9f, .6f - .3f * cos, 1);
                p.Turn("Head", 0, 0, 4 * sin);
                p.Blink(.5f);
                // The same sign for both ears tilts them to one side together; Postures.Dangle
                // mirrors its signs instead.
                p.Turn("LeftEar", 0, 0, 10 * cos);
                p.Turn("RightEar", 0, 0, 10 * cos);
            })
            .Says(.03f, "munch");

    /// <summary>Sways from side to side while the wool puffs up.</summary>
    public override Clip Delight() =>
        new Clip("Sway", 2.4f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                var sway = Swing(p.Time, .85f) * much;
                var puff = 1 + much * (.18f + .07f * Shake(p.Time, .1f, 1, 3));
                Eating.Rejoice(p, much);
                p.Turn("Body", 0, 0, 11 * sway);
                p.Turn("Head", 0, 0, 9 * sway);
                p.Scale("Head", puff, puff, puff);
                // Doubles the growth but still gives 1 at rest: a puff of 1.18 makes the tail
                // 1.36.
                p.Scale("Tail", 2 * puff - 1, 2 * puff - 1, 2 * puff - 1);
                BothHands(p, -.02f, .27f, .22f, much);
                Ears(p, back: 0, outwards: -25 * much);
            })
            .Shows(.1f, "Sparkles")
            .Says(.05f, "yum")
            .Says(1, "hum");

    /// <summary>Both ears fold over the eyes; one lifts for a peek.</summary>
    public override Clip Disgust() =>
        new Clip("HideEyes", 2.4f)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .13f);
                // The lift in Fold is not multiplied by much, so this window has to end before the
                // ears unfold. It ends at 1.9, and much begins to fade at about .87 * 2.4 = 2.09.
                var peek = Hold(p.Time, 1.25f, 1.9f, .15f);
                FaceChild(p, much);
                p.Brows(0, worry: much);
                Frown(p, much);
                p.StickOutTongue(much);
                Fold("LeftEar", Left, 0);
                Fold("RightEar", Right, peek);
                p.Turn("Head", 4 * much, 13 * Shake(p.Time, .2f, 1.3f, 3), 0);
                BothHands(p, -.08f, .18f, .2f, much);

                void Fold(string ear, int side, float lift)
                {
                    p.Move(ear, -side * .005f * much, -.02f * much, .165f * much);
                    p.Turn(ear, 0, -side * 155 * much, side * 50 * lift);
                    p.Scale(ear, 1 + .1f * much, 1 + .4f * much, 1);
                }
            })
            .Flushes(Eating.Queasy, 0, 2.4f)
            .Says(.1f, "ugh");

    /// <summary>A small sigh, and then a smile again.</summary>
    public override Clip Envy() =>
        new Clip("Sigh", 2.1f)
            .Pose(p =>
            {
                var (breath, sigh) = (Bump(p.Time, 0, 1), Hold(p.Time, .6f, 2.1f, .4f));
                // Breath stretches the body to 1.08 and the sigh sinks it to .95; between .6 and 1
                // both act, so one runs into the other.
                p.Scale("Body", 1 + .04f * breath, 1 + .08f * breath - .05f * sigh, 1);
                p.Turn("Head", -9 * breath + 6 * sigh, 0, 12 * sigh);
                p.Brows(breath, worry: .6f * sigh);
                p.Blink(.5f * sigh);
                p.OpenMouth(.45f * Bump(p.Time, .55f, 1.5f));
                Ears(p, back: 0, outwards: 35 * sigh - 15 * breath);
            })
            .Says(.55f, "sigh");

    /// <summary>One, two, three from hand to hand, with a nod for each.</summary>
    public override Clip Pay() =>
        Paying(2.6f, 2)
            .Pose(p =>
            {
                var (counts, give) = (Hold(p.Time, 0, 1.85f, .25f), Hold(p.Time, 1.6f, 2.6f, .35f));
                // The windows meet without overlapping, and their middles, .5, .9 and 1.3, are the
                // seconds of the three count sounds.
                var tap =
                    Bump(p.Time, .3f, .7f) + Bump(p.Time, .7f, 1.1f) + Bump(p.Time, 1.1f, 1.5f);
                Reach(p, -NearSide(p), -.14f, .17f, .22f, counts);
                // At a tap of 1 this hand is at -.14 and .23, straight above the other one at -.14
                // and .17.
                Reach(p, NearSide(p), -.02f - .12f * tap, .28f - .05f * tap, .22f, counts);
                BothHands(p, -.14f, .21f, .3f, give);
                p.Turn("Head", 10 * counts + 7 * tap - 5 * give, 0, 0);
                p.Turn("Body", 9 * give, 0, 0);
                p.OpenMouth(.4f * tap);
                p.Beam(give);
            })
            .Says(.5f, "count")
            .Says(.9f, "count")
            .Says(1.3f, "count")
            .Says(1.9f, "yes");
}
