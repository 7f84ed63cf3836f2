using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>
/// What guests say with hands and faces, on top of any posture. Each gesture winds up, happens and settles.
/// </summary>
internal static class Gestures
{
    private const int Left = 1;
    private const int Right = -1;

    /// <summary>With the hand that the child sees.</summary>
    public static Clip Wave(Temper temper) =>
        new Clip("Wave", 1.9f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            var side = -Postures.Side(p);
            var up = Rise(t, 0, .2f) * (1 - Rise(t, .8f, 1));
            var wag = Shake(t, .16f, .86f, 3.5f);
            Reach(p, side, .15f + .05f * wag, .35f - .02f * MathF.Abs(wag), .08f, up);
            p.Turn(side == Left ? "LeftHand" : "RightHand", 0, 0, -28 * side * wag);
            p.Turn("Body", 0, 4 * side * up, -4 * side * up);
            p.Turn("Head", -4 * up, 4 * side * up, 8 * side * up + 2 * wag);
            p.OpenMouth(.9f * up);
            Hop(p, .02f * temper.Bounce * (Bump(t, .1f, .28f) + .6f * Bump(t, .34f, .5f)));
        });

    public static Clip Laugh(Temper temper) =>
        new Clip("Laugh", 2.2f / temper.Tempo).Pose(p =>
        {
            var t = p.Share;
            var much = Rise(t, 0, .14f) * (1 - Rise(t, .78f, 1));
            var shake = Shake(t, .08f, .92f, 6);
            p.Blink(much);
            p.OpenMouth(much * (.85f + .15f * shake));
            p.Turn("Head", -13 * much + 4 * shake, 0, 5 * Shake(t, .1f, .95f, 1));
            p.Turn("Body", -3 * much + 2 * shake, 0, 0);
            Reach(p, Left, -.09f, .07f + .012f * shake, .10f, much);
            Reach(p, Right, -.09f, .07f + .012f * shake, .10f, much);
            Hop(p, .012f * temper.Bounce * MathF.Abs(shake));
        });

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
            var clap = MathF.Abs(Shake(t, .12f, .88f, 3));
            p.Blink(.95f * much);
            p.OpenMouth(.9f * much);
            p.Turn("Head", -6 * much, 0, 9 * Shake(t, .05f, .95f, 1.5f));
            Reach(p, Left, -.11f - .05f * clap, .17f, .15f, much);
            Reach(p, Right, -.11f - .05f * clap, .17f, .15f, much);
            Hop(p, .022f * temper.Bounce * MathF.Abs(Shake(t, .08f, .9f, 2)));
        });

    public static Clip Yawn(Temper temper) =>
        new Clip("Yawn", 2.6f / temper.Tempo).Pose(p =>
        {
            var much = Rise(p.Share, .05f, .4f) * (1 - Rise(p.Share, .62f, .95f));
            p.Blink(much);
            p.OpenMouth(much);
            p.Turn("Head", -14 * much, 0, 5 * much);
            Reach(p, Left, .10f, .24f, -.02f, much);
            Reach(p, Right, .10f, .24f, -.02f, much);
            p.Scale("Body", 1 - .02f * much, 1 + .03f * much, 1);
        });

    /// <summary>One, two, three on the door.</summary>
    public static Clip Knock(Temper temper) =>
        new Clip("Knock", 1.3f / temper.Tempo, loops: true).Pose(p =>
        {
            var hit = MathF.Abs(Shake(p.Share, .1f, .7f, 1.5f));
            Reach(p, Right, -.06f, .24f, .13f + .07f * hit, 1);
            p.Turn("Body", 5 * hit, 4, 0);
            p.Turn("Head", 0, -5 * Bump(p.Share, .7f, 1), 8 * Bump(p.Share, .66f, 1));
        });

    /// <summary>Out of the pocket, a last look, and onto the table.</summary>
    public static Clip Pay(Temper temper)
    {
        var put = 1.4f / temper.Tempo;
        return new Clip("Pay", 2 / temper.Tempo)
            .Pose(p =>
            {
                var t = p.Share;
                var dig = Bump(t, 0, .4f);
                var show = Rise(t, .25f, .45f) * (1 - Rise(t, .8f, 1));
                var give = Rise(t, .55f, .7f) * (1 - Rise(t, .8f, 1));
                Reach(p, Right, -.04f, -.05f, .04f, dig);
                Reach(p, Right, -.08f, .18f, .12f, show);
                Reach(p, Right, -.02f, -.03f, .10f, give);
                p.Turn("Head", 14 * dig + 4 * show + 8 * give, -12 * dig, 6 * show);
                p.Turn("Body", 3 * dig + 8 * give, -5 * dig, 3 * dig);
            })
            .Event(put, "PublishEvent", "Pay");
    }

    /// <summary>A hand on the chin, eyes on the pictures of the menu.</summary>
    public static Clip Choose(Temper temper) =>
        new Clip("Choose", 3.6f / temper.Tempo, loops: true).Pose(p =>
        {
            var look = Swing(p.Share);
            p.Turn("Head", 9, 13 * look, 6 * Swing(p.Share, 1, .2f));
            Reach(p, Left, -.13f, .20f + .008f * Swing(p.Share, 3), .15f, 1);
            p.Move("LeftEye", .006f * look, -.006f, 0);
            p.Move("RightEye", .006f * look, -.006f, 0);
        });

    /// <summary>Fists on the table: when does it come?</summary>
    public static Clip Drum(Temper temper) =>
        new Clip("Drum", .9f / temper.Tempo, loops: true).Pose(p =>
        {
            var beat = Swing(p.Share, 2);
            Reach(p, Left, -.05f, .15f + .035f * MathF.Max(0, beat), .15f, 1);
            Reach(p, Right, -.05f, .15f + .035f * MathF.Max(0, -beat), .15f, 1);
            p.Turn("Head", 4 * MathF.Abs(beat), 0, 4 * Swing(p.Share));
        });

    public static Clip Nod(Temper temper) =>
        new Clip("Nod", 1.1f / temper.Tempo).Pose(p =>
            p.Turn(
                "Head",
                17 * MathF.Abs(Shake(p.Share, 0, 1, 1.5f)) - 4 * Bump(p.Share, 0, 1),
                0,
                0
            )
        );

    /// <summary>What they think of the food in the child's hand: "CurrentAffectionLevel" knows.</summary>
    public static Clip Judge(Temper temper) =>
        new Clip("Judge", 1.5f / temper.Tempo).Pose(p =>
        {
            var much = Rise(p.Share, 0, .2f) * (1 - Rise(p.Share, .75f, 1));
            var shake = Shake(p.Share, .1f, .9f, 2.5f);
            var taste = p["CurrentAffectionLevel"];
            if (taste > 0)
            {
                p.Turn("Head", 12 * MathF.Abs(shake), 0, 5 * much);
                p.OpenMouth(.9f * much);
                Reach(p, Left, -.06f, .16f, .12f, much);
                Reach(p, Right, -.06f, .16f, .12f, much);
            }
            else if (taste < 0)
            {
                p.Turn("Head", 3 * much, 22 * shake, 0);
                Frown(p, much);
            }
            else
            {
                p.Turn("Head", 0, 0, 13 * much);
                Reach(p, Left, .04f, .07f, .06f, much);
                Reach(p, Right, .04f, .07f, .06f, much);
            }
        });

    /// <summary>The smile upside down; half-way there it is a straight line.</summary>
    private static void Frown(Poser p, float much)
    {
        p.Scale("Smile", 1, MathF.Max(.05f, MathF.Abs(1 - 2 * much)), 1);
        p.Turn("Smile", 0, 0, much > .5f ? 180 : 0);
    }

    /// <summary>Off the chair or the floor for a moment; head and hands come along.</summary>
    private static void Hop(Poser p, float height) => p.Move("Body", 0, height, 0);

    /// <summary>
    /// Brings a hand to a place, seen from where it hangs: outwards, up and forwards. Hands that wait on the table for
    /// food have less far to go.
    /// </summary>
    private static void Reach(Poser p, int side, float away, float up, float ahead, float much)
    {
        var way = new Vector3(away, up, ahead);
        if (p["FollowFood"] != 0)
            way -= Postures.HandsOnTable;
        way *= much;
        p.Move(side == Left ? "LeftHand" : "RightHand", side * way.X, way.Y, way.Z);
    }
}
