using Saucepan.Content.Animators.Guests.TableManners;
using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>From the first look at a spoon to the last gulp.</summary>
internal static class Eating
{
    /// <summary>The colour of a guest who has eaten what it can't stand.</summary>
    public const string Queasy = "D6F7C6";

    /// <summary>Quick children let go as soon as the food is at the open mouth.</summary>
    private const float SnapSeconds = .04f;

    /// <summary>
    /// Eyes first, then the head, then a little of the rest. "NeckX" is 1 for what is on their right, "NeckY" for what
    /// is above.
    /// </summary>
    public static Clip Watch(string name) =>
        new Clip(name, 1, loops: true).Pose(p =>
        {
            var (right, up) = (p["NeckX"], p["NeckY"]);
            // The face stays half with the child; the eyes do the rest.
            var child = Postures.Side(p);
            foreach (var eye in Eyes)
                p.Move(eye, .007f * child - .011f * right, .010f * up, 0);
            p.Turn("Head", -17 * up, -20 * child - 27 * right, 5 * right);
            p.Turn("Body", 6 - 4 * up, -8 * child - 9 * right, 2 * right);
        });

    /// <summary>The nearer the spoon, the wider.</summary>
    public static Clip Open(TableManner manner) =>
        new Clip("Open", 1, loops: true).Pose(p =>
            manner.Expect(p, p["Mouth"] * (1 - p[EatingStates.Busy]))
        );

    /// <summary>The instant before a catch.</summary>
    public static Clip Gape() => new Clip("Gape", 0).Pose(p => p.OpenMouth(1.2f));

    /// <summary>From an open mouth to a shut one.</summary>
    public static Clip Snap() =>
        new Clip("Snap", SnapSeconds).Pose(p =>
        {
            p.OpenMouth(1.2f * (1 - p.Share));
            p.Move("Head", 0, -.008f * p.Share, .045f * p.Share);
            p.Blink(.7f * p.Share);
        });

    /// <summary>The lips come forward and close round the rim.</summary>
    public static Clip Sip() =>
        new Clip("Sip", SnapSeconds)
            .Pose(p =>
            {
                var pursed = Rise(p.Share, 0, .8f);
                p.OpenMouth(1.2f - .7f * pursed);
                p.Scale("Mouth", 1 - .35f * pursed, 1, 1);
                p.Move("Head", 0, 0, .02f * pursed);
                p.Brows(pursed);
            })
            .Says(0, "slurp");

    /// <summary>One gulp a round: the cheeks draw in, and it goes down.</summary>
    public static Clip Drink(Temper temper) =>
        new Clip("Drink", .55f / temper.Tempo, loops: true)
            .Pose(p =>
            {
                var (draws, down) = (Bump(p.Share, 0, .6f), Bump(p.Share, .45f, 1));
                p.OpenMouth(.5f);
                p.Scale("Mouth", .65f, 1, 1);
                p.Blink(1);
                p.Brows(1);
                p.Move("Head", 0, 0, .02f);
                p.Scale("Head", 1 - .06f * draws, 1 + .02f * draws, 1);
                p.Scale("Body", 1 + .04f * down, 1, 1 + .04f * down);
            })
            .Says(.3f / temper.Tempo, "gulp");

    /// <summary>Gulp: it goes down where one can see it.</summary>
    public static Clip Swallow(Temper temper) =>
        new Clip("Swallow", .5f / temper.Tempo)
            .Pose(p =>
            {
                var gulp = Bump(p.Share, .12f, .6f);
                var down = Bump(p.Share, .35f, .95f);
                p.Blink(Bump(p.Share, 0, .75f));
                p.Turn("Head", -9 * gulp + 6 * down, 0, 0);
                p.Scale("Body", 1 + .05f * down, 1 - .03f * down, 1 + .06f * down);
                p.Scale("Smile", 1 + .18f * down, 1 + .25f * down, 1);
            })
            .Says(.12f, "gulp");

    /// <summary>The polite verdict: a so-so with head and hand, and a nod.</summary>
    public static Clip Fine() =>
        new Clip("Fine", 1.6f)
            .Pose(p =>
            {
                var (much, ponders) = (Hold(p.Share, 0, 1, .14f), Hold(p.Time, 0, .95f, .2f));
                var weighs = Shake(p.Time, 0, 1, 1.5f);
                FaceChild(p, much);
                p.Turn("Head", 14 * Bump(p.Time, .95f, 1.45f), 0, 9 * ponders + 6 * weighs);
                p.Scale("Smile", 1, 1 - .7f * ponders, 1);
                p.Brows(much);
                p.Blink(Bump(p.Time, .95f, 1.45f));
                Reach(p, -Postures.Side(p), .1f, .2f + .03f * weighs, .16f, much);
            })
            .Says(.1f, "hmm")
            .Says(1, "yes");

    /// <summary>Towards the child, beaming and with an open mouth.</summary>
    public static void Rejoice(Poser p, float much)
    {
        FaceChild(p, much);
        p.Beam(much);
        p.Brows(much);
        p.OpenMouth(1.2f * much);
        p.Turn("Head", -6 * much, 0, 0);
    }

    /// <summary>Towards the child, with pinched eyes and hanging ears.</summary>
    public static void Grimace(Poser p, float much)
    {
        FaceChild(p, much);
        p.Blink(.6f * much);
        p.Brows(-.7f * much, worry: -much);
        Ears(p, back: 0, outwards: 40 * much);
    }

    /// <summary>The eyes pop.</summary>
    public static void Stare(Poser p, float much)
    {
        foreach (var eye in Eyes)
            p.Scale(eye, 1 + .5f * much, 1 + .45f * much, 1 + 1.2f * much);
        p.Brows(1.7f * much);
    }

    private static readonly string[] Eyes = ["LeftEye", "RightEye"];
}
