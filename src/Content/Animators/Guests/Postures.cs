using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>What a guest does all the time: stand, walk, sit, breathe and blink.</summary>
internal static class Postures
{
    /// <summary>From the floor onto a chair.</summary>
    private const float SeatHeight = .18f;

    /// <summary>They sit at the front edge, so that their legs can swing.</summary>
    private const float SeatEdge = .055f;

    /// <summary>How far beside the chair they stand; it is on their left.</summary>
    public const float SeatDistance = .42f;

    /// <summary>Degrees by which a seated guest turns its head from the table to the child.</summary>
    public const float HeadToChild = 30;

    private static readonly Vector3 ToSeat = new(SeatDistance, 0, 0);

    /// <summary>Outwards, up and forwards from where they hang.</summary>
    public static readonly Vector3 HandsOnTable = new(-.05f, .13f, .12f);

    /// <summary>The weight goes from one foot to the other.</summary>
    public static Clip Idle(Temper temper) =>
        new Clip("Idle", 4.2f / temper.Tempo, loops: true).Pose(p =>
        {
            var side = Swing(p.Share) * temper.Sway;
            p.Move("Hips", .010f * side, -.003f * MathF.Abs(side), 0);
            p.Turn("Body", 0, 2 * side, 2 * side);
            p.Turn("Head", 0, 4 * Swing(p.Share, 1, -.1f), -3 * side);
            p.Move("LeftHand", 0, .004f * side, .012f * Swing(p.Share, 1, -.15f));
            p.Move("RightHand", 0, -.004f * side, -.012f * Swing(p.Share, 1, -.15f));
        });

    /// <summary>Down in the knees, up with a hop, and a soft landing.</summary>
    public static Clip Sit(Temper temper) =>
        new Clip("Sit", 1)
            .Travel(static p => ToSeat * Rise(p.Time, .2f, .6f))
            .Move(
                "Hips",
                (0, 0, 0, 0),
                (.22f, 0, -.035f, -.01f),
                (.48f, 0, SeatHeight + .05f * temper.Bounce, .04f),
                (.66f, 0, SeatHeight - .018f * temper.Bounce, SeatEdge),
                (.82f, 0, SeatHeight + .006f, SeatEdge),
                (1, 0, SeatHeight, SeatEdge)
            )
            .Turn(
                "Body",
                (0, 0, 0, 0),
                (.22f, 16, 0, 0),
                (.48f, -7, 0, 0),
                (.68f, 9, 0, 0),
                (.86f, -2, 0, 0),
                (1, 0, 0, 0)
            )
            .Turn(
                "Head",
                (0, 0, 0, 0),
                (.26f, -10, 0, 0),
                (.52f, 6, 0, 0),
                (.74f, -8, 0, 0),
                (1, 0, 0, 0)
            )
            .Pose(p =>
            {
                Legs(p, Rise(p.Time, .26f, .62f));
                p.Turn("Hips", 0, 0, -9 * Bump(p.Time, .16f, .66f));
                var arms = Bump(p.Time, .1f, .75f);
                p.Move("LeftHand", .05f * arms, .09f * arms, -.03f * arms);
                p.Move("RightHand", -.05f * arms, .09f * arms, -.03f * arms);
                Dangle(p, 2 * Shake(p.Time, .3f, 1, 2), 0);
            });

    /// <summary>The feet don't reach the floor, and that is the best of it.</summary>
    public static Clip SitIdle(Temper temper) =>
        new Clip("SitIdle", 3.4f / temper.Tempo, loops: true)
            .Move("Hips", (0, 0, SeatHeight, SeatEdge))
            .Pose(p =>
            {
                Legs(p, 1);
                Paddle(p, Swing(p.Share, 2), Swing(p.Share, 2, .35f), temper.Bounce);
                var side = Swing(p.Share) * temper.Sway;
                p.Turn("Body", 1, 2 * side - 10 * Side(p), 1.6f * side);
                p.Turn(
                    "Head",
                    0,
                    3 * Swing(p.Share, 1, -.12f) - HeadToChild * Side(p),
                    -2.5f * side
                );
                // The portrait's camera stands where they look.
                p.Turn("PortraitMount", 0, -(10 + HeadToChild) * Side(p), 0);
            });

    /// <summary>There is something good on the table: they lean forward and can't wait.</summary>
    public static Clip Follow(Temper temper) =>
        new Clip("Follow", 1.5f / temper.Tempo, loops: true)
            .Move("Hips", (0, 0, SeatHeight, SeatEdge + .015f))
            .Pose(p =>
            {
                Legs(p, 1);
                Paddle(p, Swing(p.Share, 2), Swing(p.Share, 2, .5f), 1.6f * temper.Bounce);
                p.Turn("Body", 7 + .8f * Swing(p.Share, 2), 0, 0);
                p.Move("LeftHand", HandsOnTable.X, HandsOnTable.Y, HandsOnTable.Z);
                p.Move("RightHand", -HandsOnTable.X, HandsOnTable.Y, HandsOnTable.Z);
            });

    /// <summary>Off the chair again, with both feet at once.</summary>
    public static Clip Stand(Temper temper) =>
        new Clip("Stand", .9f)
            .Travel(static p => -ToSeat * Rise(p.Time, .22f, .56f))
            .Move(
                "Hips",
                (0, 0, SeatHeight, SeatEdge),
                (.2f, 0, SeatHeight - .01f, SeatEdge + .01f),
                (.36f, 0, SeatHeight + .03f * temper.Bounce, SeatEdge),
                (.58f, 0, -.04f * temper.Bounce, 0),
                (.76f, 0, .012f, 0),
                (.9f, 0, 0, 0)
            )
            .Turn(
                "Body",
                (0, 0, 0, 0),
                (.2f, 18, 0, 0),
                (.42f, 4, 0, 0),
                (.6f, 10, 0, 0),
                (.9f, 0, 0, 0)
            )
            .Pose(p =>
            {
                Legs(p, 1 - Rise(p.Time, .28f, .54f));
                p.Turn("Hips", 0, 0, 9 * Bump(p.Time, .18f, .62f));
                var arms = Bump(p.Time, .18f, .7f);
                p.Move("LeftHand", .07f * arms, .10f * arms, 0);
                p.Move("RightHand", -.07f * arms, .10f * arms, 0);
                Dangle(p, 2 * Shake(p.Time, .4f, .9f, 2), 0);
            });

    /// <summary>Breath, lids, ears and tail go on whatever else happens.</summary>
    public static Clip Breathe(Temper temper) =>
        new Clip("Breathe", 9, loops: true).Pose(p =>
        {
            var breath = Swing(p.Time * temper.Tempo / 3);
            p.Scale("Body", 1 + .010f * breath, 1 + .014f * breath, 1 + .018f * breath);
            // All start together, and must not blink together.
            var own = (p.Time + (int)temper.Who * .017f) % 9;
            p.Blink(
                MathF.Max(
                    MathF.Max(Bump(own, 1.3f, 1.52f), Bump(own, 4.1f, 4.3f)),
                    MathF.Max(Bump(own, 4.42f, 4.62f), Bump(own, 7.4f, 7.65f))
                )
            );
            p.Turn("LeftEar", 0, 0, -14 * Shake(p.Time, 2.6f, 3.1f, 2));
            p.Turn("RightEar", 0, 0, 14 * Shake(p.Time, 5.9f, 6.4f, 2));
            p.Turn("Tail", 0, 7 * Swing(p.Time * temper.Tempo / 2.25f), 0);
        });

    /// <summary>The child is on their right at seat 0, on their left at seat 1.</summary>
    public static int Side(Poser p) => p["SeatPosition"] == 0 ? 1 : -1;

    /// <summary>Ears and tail come a little later than the rest.</summary>
    private static void Dangle(Poser p, float upAndDown, float sideways)
    {
        p.Turn("LeftEar", -5 * upAndDown, 0, -5 * upAndDown);
        p.Turn("RightEar", -5 * upAndDown, 0, 5 * upAndDown);
        p.Turn("Tail", 7 * upAndDown, 12 * sideways, 0);
    }

    /// <summary>From standing to sitting.</summary>
    private static void Legs(Poser p, float share)
    {
        p.Move("LeftFoot", .01f * share, .085f * share + .03f * Bump(share, 0, 1), .30f * share);
        p.Move("RightFoot", -.01f * share, .085f * share + .03f * Bump(share, 0, 1), .30f * share);
    }

    private static void Paddle(Poser p, float left, float right, float strength)
    {
        p.Move("LeftFoot", 0, .008f * left * strength, .024f * left * strength);
        p.Move("RightFoot", 0, .008f * right * strength, .024f * right * strength);
        p.Turn("LeftFoot", -10 * left * strength, 0, 0);
        p.Turn("RightFoot", -10 * right * strength, 0, 0);
    }
}
