/*
 * Makes the clips for greeting, laughing, waiting and ordering that other classes place in their
 * states. Most poses multiply their movements by an envelope that is zero at both ends, so a
 * gesture starts from the underlying posture and returns to it; the looping ones hold their hands
 * in place throughout. Lengths are divided by the guest's tempo and poses mostly follow the share
 * of the clip, so a quick guest makes the same movements in less time.
 */
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>
/// What guests say with hands and faces, on top of any posture. Each gesture winds up, happens and settles.
/// </summary>
internal static class Gestures
{
    /// <summary>With the hand that the child sees.</summary>
    public static Clip Wave(Temper temper) =>
        new Clip("Wave", 1.9f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            // The side away from the child, so that the arm doesn't cover the face. It also
            // mirrors the turns of hand, body and head below.
            var side = -Postures.Side(p);
            // One factor raises the arm and the other lowers it: at t = .5 both are 1, and at t =
            // 0 or 1 the product is 0.
            var up = Rise(t, 0, .2f) * (1 - Rise(t, .8f, 1));
            var wag = Shake(t, .16f, .86f, 3.5f);
            Reach(p, side, .08f + .04f * wag, .36f - .02f * MathF.Abs(wag), .17f, up);
            p.Turn(side == Left ? "LeftHand" : "RightHand", 0, 0, -28 * side * wag);
            p.Turn("Body", 0, 4 * side * up, -4 * side * up);
            p.Turn("Head", -4 * up, 4 * side * up, 8 * side * up + 2 * wag);
            p.OpenMouth(.9f * up);
            // Two hops one after the other, the second smaller: with a bounce of 1 they reach .02
            // and .012.
            Hop(p, .02f * temper.Bounce * (Bump(t, .1f, .28f) + .6f * Bump(t, .34f, .5f)));
        });

    public static Clip Laugh(Temper temper) =>
        new Clip("Laugh", 2.2f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            var much = Rise(t, 0, .14f) * (1 - Rise(t, .78f, 1));
            var shake = Shake(t, .08f, .92f, 6);
            p.Blink(much);
            // The mouth trembles but stays open: at full strength, a shake between -1 and 1 gives
            // .7 to 1.
            p.OpenMouth(much * (.85f + .15f * shake));
            p.Turn("Head", -13 * much + 4 * shake, 0, 5 * Shake(t, .1f, .95f, 1));
            p.Turn("Body", -3 * much + 2 * shake, 0, 0);
            Reach(p, Left, -.09f, .07f + .012f * shake, .10f, much);
            Reach(p, Right, -.09f, .07f + .012f * shake, .10f, much);
            Hop(p, .012f * temper.Bounce * MathF.Abs(shake));
        });

    public static Clip Yawn(Temper temper) =>
        new Clip("Yawn", 2.6f / temper.Tempo).Pose(p =>
        {
            // Opens slowly and lingers: at a tempo of 1 it is widest from 1.04 to 1.61 seconds of
            // the 2.6.
            var much = Rise(p.Share, .05f, .4f) * (1 - Rise(p.Share, .62f, .95f));
            p.Blink(much);
            p.OpenMouth(much);
            p.Turn("Head", -14 * much, 0, 5 * much);
            Reach(p, Left, .10f, .24f, -.02f, much);
            Reach(p, Right, .10f, .24f, -.02f, much);
            p.Scale("Body", 1 - .02f * much, 1 + .03f * much, 1);
        });

    /// <summary>At the window: hands round the eyes, a look to either side, and then a wave.</summary>
    public static Clip PeerIn() =>
        new Clip("PeerIn", 3.9f).Pose(p =>
        {
            // These windows are in seconds, as the clip has a fixed length, and they overlap from
            // 1.9 to 2.1, so the left hand goes from the glass into the wave without dropping.
            // Change the length and the windows together.
            var peers = Hold(p.Time, 0, 2.1f, .35f);
            var waves = Hold(p.Time, 1.9f, 3.9f, .3f);
            BothHands(p, .02f, .4f, .2f, peers);
            p.Turn("Body", 6 * peers, 14 * Shake(p.Time, .2f, 2, 1), 0);
            p.Brows(peers + waves);
            Reach(p, Left, .08f + .05f * Swing(p.Time, 2.6f), .42f, .14f, waves);
            p.Turn("Head", -5 * waves, 0, 8 * waves);
            p.OpenMouth(waves);
            // One and a half swings have three halves, and the absolute value turns each into a
            // jump.
            Jump(p, .05f * MathF.Abs(Shake(p.Time, 2, 3.6f, 1.5f)));
        });

    /// <summary>A hand on the chin, eyes on the pictures of the menu.</summary>
    public static Clip Choose(Temper temper) =>
        new Clip("Choose", 3.6f / temper.Tempo, loops: true)
            .Pose(p =>
            {
                // Head and eyes share this value, so they wander over the menu together.
                var look = Swing(p.Share);
                FaceChild(p, 1);
                p.Brows(.5f);
                p.Turn("Head", 0, -14 * Postures.Side(p), 0);
                p.Turn("Head", 3, 13 * look, 6 * Swing(p.Share, 1, .2f));
                Reach(p, Left, -.13f, .20f + .008f * Swing(p.Share, 3), .15f, 1);
                p.Move("LeftEye", .006f * look, -.006f, 0);
                p.Move("RightEye", .006f * look, -.006f, 0);
            })
            .Says(2, "hmm");

    /// <summary>Fists on the table: when does it come?</summary>
    public static Clip Drum(Temper temper) =>
        new Clip("Drum", .9f / temper.Tempo, loops: true).Pose(p =>
        {
            var beat = Swing(p.Share, 2);
            // Each fist takes one half of the beat: at .5 the left is at .1675 while the right
            // rests at .15, and at -.5 it is the other way round.
            Reach(p, Left, -.05f, .15f + .035f * MathF.Max(0, beat), .15f, 1);
            Reach(p, Right, -.05f, .15f + .035f * MathF.Max(0, -beat), .15f, 1);
            p.Turn("Head", 4 * MathF.Abs(beat), 0, 4 * Swing(p.Share));
        });

    public static Clip Nod(Temper temper) =>
        new Clip("Nod", 1.1f / temper.Tempo)
            .Pose(p =>
            {
                var much = Hold(p.Share, 0, 1, .15f);
                // Three nods from one and a half swings. The 8 tips the head back first, so at
                // full strength it moves between -8 and 9 instead of only downwards.
                p.Turn("Head", 17 * MathF.Abs(Shake(p.Share, 0, 1, 1.5f)) - 8 * much, 0, 0);
                p.Beam(much);
                p.OpenMouth(.8f * much);
            })
            // After the sounds of the picked recipe: together they would startle.
            .Says(.35f, "yes");
}
