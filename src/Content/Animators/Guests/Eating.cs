using Saucepan.Content.Models.Characters;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests;

/// <summary>From the first look at a spoon to the last gulp.</summary>
internal static class Eating
{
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
    public static Clip Open() =>
        new Clip("Open", 1, loops: true).Pose(p => p.OpenMouth(p["Mouth"]));

    /// <summary>Snap!</summary>
    public static Clip Catch(Temper temper) =>
        new Clip("Catch", .42f / temper.Tempo).Pose(p =>
        {
            var reach = Bump(p.Share, 0, 1);
            p.OpenMouth(1 - Rise(p.Share, .35f, .6f));
            p.Move("Head", 0, -.008f * reach, .035f * reach);
            p.Blink(.7f * Bump(p.Share, .3f, 1));
        });

    /// <summary>Round and round, with full cheeks and dreamy eyes.</summary>
    public static Clip Chew(Temper temper) =>
        new Clip("Chew", .62f / temper.Tempo, loops: true).Pose(p =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * p.Share);
            p.Scale("Head", 1 + .022f * cos, 1 - .030f * cos, 1 + .016f * cos);
            p.Move("Head", .004f * sin, 0, 0);
            p.Move("Smile", .007f * sin, .005f * cos, .001f);
            p.Scale("Smile", .72f + .12f * cos, .8f - .5f * cos, 1);
            p.Blink(.42f);
        });

    public static Clip Drink(Temper temper) =>
        new Clip("Drink", .8f / temper.Tempo, loops: true).Pose(p =>
        {
            p.OpenMouth(.22f + .05f * Swing(p.Share));
            p.Blink(.9f);
            p.Move("Head", 0, .003f * Swing(p.Share), .02f);
            p.Scale("Body", 1 + .012f * Swing(p.Share), 1, 1 + .012f * Swing(p.Share));
        });

    /// <summary>Gulp: it goes down where one can see it.</summary>
    public static Clip Swallow(Temper temper) =>
        new Clip("Swallow", .8f / temper.Tempo).Pose(p =>
        {
            var gulp = Bump(p.Share, .12f, .6f);
            var down = Bump(p.Share, .35f, .95f);
            p.Blink(Bump(p.Share, 0, .75f));
            p.Turn("Head", -9 * gulp + 6 * down, 0, 0);
            p.Scale("Body", 1 + .05f * down, 1 - .03f * down, 1 + .06f * down);
            p.Scale("Smile", 1 + .18f * down, 1 + .25f * down, 1);
        });

    private static readonly string[] Eyes = ["LeftEye", "RightEye"];
}
