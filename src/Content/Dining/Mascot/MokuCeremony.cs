/*
 * Builds the clip for one award, a timeline of 5.2 seconds in which poses and timed events share
 * the same five marks. For makes the clip, and its pose step runs Fly, Watch, Whirl and Celebrate
 * on the same Poser. They keep no state, so a pose depends only on the time and the level. Fly and
 * Watch both ask StarPlace, so his head follows the star where it really is. Levels count from 1.
 */
using Saucepan.Content.Animators.Guests;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Game.Foundation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Dining.Mascot;

/// <summary>A star flies in and hits the sign, Moku spins into his new clothes, and celebrates: more wildly each time.</summary>
internal static class MokuCeremony
{
    /// <summary>
    /// Fly poses the star by this name, and MokuTemplate.Build gives the name to its star object,
    /// so both must use the constant.
    /// </summary>
    public const string Star = "FlyingStar";

    /// <summary>The sign's middle, seen from the stage.</summary>
    public static readonly Vector3 Sign = FloorPlan.StarSign - FloorPlan.AwardSpot;

    // Seconds.
    private const float Hit = 1.25f,
        Spin = 1.55f,
        Change = 2.15f,
        Landed = 2.6f,
        End = 5.2f;

    /// <summary>
    /// The names given to Shows are those that MokuTemplate.AddEffects builds, and must match them.
    /// The poof comes at 2.03, .12 before jacket and hat are swapped at 2.15, so the puffs cover
    /// the change while he is still spinning.
    /// </summary>
    public static Clip For(int level) =>
        new Clip($"Upgrade{level}", End)
            .Pose(p =>
            {
                Fly(p, level);
                Watch(p, level);
                Whirl(p, level);
                Celebrate(p, level);
            })
            .Event(0, "PlayAudio", "award/fly")
            .Event(.3f, "PlayAudio", "guests/Moku/ooh")
            .Event(Hit, "PublishEvent", StaticVariables.StarHit)
            .Event(Hit, "PlayAudio", "award/hit")
            .Shows(Hit, "Hit")
            .Event(Spin, "PlayAudio", "award/spin")
            .Shows(Change - .12f, "Poof")
            .Shows(Change - .3f, "Confetti")
            .Event(Change, "PublishEvent", StaticVariables.UpgradeUniform)
            .Event(Change, "PublishEvent", StaticVariables.UpgradeHat)
            .Event(Landed - .1f, "PlayAudio", "award/fanfare")
            .Event(End - .9f, "PlayAudio", "guests/Moku/chuckle")
            .Event(End - .1f, "PublishEvent", StaticVariables.FinishedUpgrade);

    /// <summary>From the left for the first star, from the right for the second, and in a loop for the third.</summary>
    private static Vector3 StarPlace(float time, int level)
    {
        var share = MathF.Min(time / Hit, 1);
        var start = new Vector3(level == 2 ? 1 : -1.7f, .5f, .9f);
        var place = Vector3.Lerp(start, Sign + Stars.Socket(level - 1), share);
        if (level < 3)
            return place + new Vector3(0, .45f * MathF.Sin(MathF.PI * share), 0);
        // The angle goes once round. At 0 and at a whole turn both sine and 1 - cosine are 0, so
        // the loop shifts neither the start nor the socket; half-way it stands .76 above the
        // straight path.
        var (sin, cos) = MathF.SinCos(MathF.Tau * Rise(share, .1f, .9f));
        return place + .38f * new Vector3(sin, 1 - cos, 0);
    }

    private static void Fly(Poser p, int level)
    {
        var place = StarPlace(p.Time, level);
        var size = p.Time < Hit ? Rise(p.Time, .1f, .35f) * (1.7f - .6f * p.Time / Hit) : 0;
        // Once it has hit it is out of sight, and so are the sparks that it still scatters.
        p.Move(Star, place.X, place.Y, p.Time < Hit ? place.Z : place.Z - 1.2f);
        p.Scale(Star, size, size, size);
        p.Turn(Star, 0, 0, -720 * p.Time / Hit);
    }

    private static void Watch(Poser p, int level)
    {
        var much = Hold(p.Time, 0, Spin + .1f, .25f);
        p.Turn(
            "Head",
            -26 * much * Rise(p.Time, 0, Hit),
            24 * much * StarPlace(p.Time, level).X,
            0
        );
        Eating.Stare(p, .4f * much);
        p.OpenMouth(.8f * much);
        BothHands(p, -.02f, .26f, .18f, much);
    }

    private static void Whirl(Poser p, int level)
    {
        var air = Bump(p.Time, Spin - .1f, Landed + .1f);
        // Two separate squashes: 1.25 to 1.7 after the star hits, and 2.48 to 2.85 around the
        // landing. They don't overlap, so the sum is never more than one bump.
        var squash = Bump(p.Time, Hit, Spin + .15f) + Bump(p.Time, Landed - .12f, Landed + .25f);
        var hat = 1 + .45f * Shake(p.Time, Change, Landed + .6f, 2.5f);
        // Whole turns only, so that he ends facing front: level 1 makes two, and 720 % 360 is 0
        // when Rise reaches 1. Each level adds one more.
        p.Turn("Figure", 0, 360 * (level + 1) * Rise(p.Time, Spin, Landed) % 360, 0);
        p.Move("Figure", 0, .16f * air, 0);
        p.Scale("Figure", 1 + .1f * squash, 1 - .14f * squash, 1 + .1f * squash);
        p.Scale(MokuUniform.HatsJoint, hat, hat, hat);
        BothHands(p, .14f, .2f, 0, air);
    }

    /// <summary>He shows himself and bows; then he dances; and at last he jumps for joy.</summary>
    private static void Celebrate(Poser p, int level)
    {
        var much = Hold(p.Time, Landed - .1f, End, .22f);
        var beat = Swing(p.Time - Landed, 1.2f) * much;
        p.Beam(much);
        p.OpenMouth(1.2f * much);
        switch (level)
        {
            case 1:
                var bow = Hold(p.Time, 3.8f, 4.9f, .4f);
                BothHands(p, .17f - .2f * bow, .26f - .2f * bow, .06f + .08f * bow, much);
                p.Turn("Body", 24 * bow, 0, 0);
                break;
            case 2:
                Reach(p, Left, .14f, .24f + .14f * beat, .08f, much);
                Reach(p, Right, .14f, .24f - .14f * beat, .08f, much);
                p.Move("Hips", .04f * beat, 0, 0);
                p.Turn("Body", 0, 0, 10 * beat);
                // Each foot lifts only in its own half of the beat: at -1 the left is .07 up and
                // the right is down, at +1 the other way round.
                p.Move("LeftFoot", 0, .07f * MathF.Max(0, -beat), 0);
                p.Move("RightFoot", 0, .07f * MathF.Max(0, beat), 0);
                break;
            default:
                // Without its sign the beat peaks twice per swing, so he jumps on both halves of
                // it.
                var air = MathF.Abs(beat);
                BothHands(p, .17f, .18f + .2f * air, .06f, much);
                Jump(p, .1f * air);
                p.Move("LeftFoot", .07f * air, 0, 0);
                p.Move("RightFoot", -.07f * air, 0, 0);
                break;
        }
    }
}
