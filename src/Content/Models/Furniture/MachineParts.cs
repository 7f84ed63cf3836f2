/*
 * Supplies the glass jar with its trim, and the push button, as Props for machines to nest in
 * their own. A jar is described by its Hollow, the inside: JarHollow takes the glass's thickness
 * off the outer measures, and Glass, Trim and OnGlass add it back to find the outer surface.
 * Because the jar is derived from the same Hollow that the caller keeps, glass, marks and contents
 * stay in line.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>What the blender and the juicer are both built of.</summary>
internal static class MachineParts
{
    /// <summary>
    /// Thickness of the glass at the side, and below it that of the floor. JarHollow subtracts what
    /// Glass adds, so both must use these same values.
    /// </summary>
    private const float Wall = .005f;
    private const float Bottom = .01f;

    /// <summary>The inside of a jar that stands at this height.</summary>
    public static Hollow JarHollow(float foot, float radius, float height) =>
        Hollow.Round(radius * .86f - Wall, foot + Bottom, radius - Wall, foot + height);

    /// <summary>
    /// The trim is a piece of its own because the jar's surface is glass and the trim's is not.
    /// </summary>
    public static Prop Jar(Hollow inside, Paint trim) =>
        new("Jar", () => Glass(inside))
        {
            Surface = Surface.Glass,
            CastsShadow = false,
            Shade = 0,
            Pieces = [new("Trim", () => Trim(inside, trim)) { CastsShadow = false }],
        };

    /// <summary>It faces +z, and shows its power as dots.</summary>
    public static Prop Button(int power, Paint paint, Vector3 at, float leanDegrees) =>
        new(
            $"Button{power}",
            () =>
                Part.Join([
                    Part.Lathe(
                            .009f,
                            24,
                            new(0, 0),
                            new(.034f, 0),
                            new(.031f, .022f),
                            new(0, .025f)
                        )
                        .TurnX(90)
                        .Painted(paint.WithGloss(.5f)),
                    .. Enumerable
                        .Range(0, power)
                        .Select(i =>
                            Part.Egg(.0075f, .0075f, .003f, 8)
                                .At(0, power == 1 ? 0 : .011f, .0245f)
                                .TurnZ(360f * i / power + (power == 2 ? 90 : 0))
                                .Painted(Palette.White)
                        ),
                ])
        )
        {
            // The lean is negated because a positive turn about x would tip the face down. The
            // dots work out by power: one sits in the middle, two lie side by side thanks to the
            // extra 90 degrees, three form a triangle. A power of 0 gives a blank button, and a
            // negative one makes Enumerable.Range throw.
            At = at,
            Turned = new(-leanDegrees, 0, 0),
            CastsShadow = false,
            Shade = .4f,
        };

    /// <summary>
    /// The profile goes up the outside, over the rim and down the inside, and stops short of the
    /// axis. The middle of the floor is closed by the cream foot in Trim.
    /// </summary>
    private static Part Glass(Hollow inside) =>
        Part.Lathe(
                .004f,
                40,
                new(inside.Floor.X + Wall, inside.FloorHeight - Bottom),
                new(inside.Rim.X + Wall, inside.RimHeight),
                new(inside.Rim.X, inside.RimHeight),
                new(inside.Floor.X, inside.FloorHeight)
            )
            .Painted(new Paint("F0FBFF", .7f));

    /// <summary>What is not of glass: its foot, rim and handle, and the marks by which clear glass is seen.</summary>
    private static Part Trim(Hollow inside, Paint paint)
    {
        // Both radii are those of the outer surface, but the heights are those of the inside.
        var (foot, low) = (inside.Floor.X + Wall, inside.FloorHeight);
        var (rim, high) = (inside.Rim.X + Wall, inside.RimHeight);
        // The glass's outer radius at .3 of the height, where the handle's lower end meets it. For
        // the juicer that is .101; the tube ends at .109 with a radius of .01, so it just sinks
        // into the glass.
        var side = float.Lerp(foot, rim, .3f);
        // Gleams and ticks are built on the front and then turned to opposite sides of it. The
        // four ticks stand at .19, .38, .57 and .76 of the height, short and long in turn. The
        // foot starts .016 below the jar's floor, and so reaches .006 into the motor that carries
        // the jar.
        return Part.Join(
            Gleam(inside, .62f, .88f, .0035f).TurnY(-52),
            Gleam(inside, .5f, .54f, .0035f).TurnY(-52),
            Part.Join([
                    .. Enumerable
                        .Range(1, 4)
                        .Select(i => Tick(inside, .19f * i, i % 2 == 0 ? .016f : .009f)),
                ])
                .TurnY(42),
            Part.Lathe(
                    .004f,
                    36,
                    new(foot + .004f, low - .016f),
                    new(foot + .006f, low + .002f),
                    new(foot - Wall, low + .002f),
                    new(foot - .012f, low),
                    new(0, low)
                )
                .Painted(new Paint(Palette.Cream, .4f)),
            Part.Join(
                    Part.Lathe(
                        .003f,
                        36,
                        new(rim - .007f, high - .006f),
                        new(rim + .003f, high - .012f),
                        new(rim + .004f, high + .002f),
                        new(rim - .007f, high + .002f),
                        new(rim - .007f, high - .006f)
                    ),
                    Part.Tube(
                        10,
                        new(rim + .006f, high - .022f, 0, .01f),
                        new(rim + .045f, high - .032f, 0, .0115f),
                        new(rim + .052f, float.Lerp(low, high, .6f), 0, .0125f),
                        new(rim + .035f, float.Lerp(low, high, .34f), 0, .0115f),
                        new(side + .008f, float.Lerp(low, high, .3f), 0, .01f)
                    )
                )
                .Painted(paint.WithGloss(.45f))
        );
    }

    /// <summary>
    /// The tube's axis lies on the outer surface, so half its thickness stands out and can be seen.
    /// </summary>
    private static Part Gleam(Hollow inside, float from, float to, float radius) =>
        Part.Tube(6, new(OnGlass(inside, from), radius), new(OnGlass(inside, to), radius))
            .Painted(Palette.White);

    /// <summary>
    /// The mark is straight while the glass is round. With a reach of .016 on the juicer, its ends
    /// are about .00125 off the surface, less than the tube's radius of .002, so they still touch.
    /// A much longer mark would float.
    /// </summary>
    private static Part Tick(Hollow inside, float share, float reach)
    {
        var (middle, side) = (OnGlass(inside, share), Vector3.UnitX * reach);
        return Part.Tube(6, new(middle - side, .002f), new(middle + side, .002f))
            .Painted(Palette.White);
    }

    /// <summary>On the front, at a share of the height.</summary>
    private static Vector3 OnGlass(Hollow inside, float share) =>
        new(
            0,
            float.Lerp(inside.FloorHeight, inside.RimHeight, share),
            float.Lerp(inside.Floor.X, inside.Rim.X, share) + Wall
        );
}
