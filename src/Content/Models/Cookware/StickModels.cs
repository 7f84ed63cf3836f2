/*
 * Models the sticks as pairs of shapes: Stick puts the one that takes a material's colour into the
 * main mesh, and the one with colours of its own into the piece "Shaft". Rod, Shaft and Ball are
 * the shared building blocks, and their heights count from the resting point at y = 0. Depths
 * below it are given as positive numbers. Bottle stands apart: it makes a cup in a given colour
 * and height, without a second piece.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Models.Cookware;

/// <summary>
/// Sticks for glasses and sandwiches. The main mesh is white and takes a material's colour; the piece "Shaft" keeps its
/// own. The origin is where a stick rests: at the glass's rim, or on the bread.
/// </summary>
internal static class StickModels
{
    /// <summary>How far a stick reaches below its origin.</summary>
    public const float GlassDepth = .125f,
        BreadDepth = .03f;

    /// <summary>
    /// The sparkler's coloured tube ends .004 below this and moves with it.
    /// </summary>
    public const float SparkHeight = .125f;

    /// <summary>
    /// White, so that it doesn't shift the colour a material brings. Static fields are set in the
    /// order of the text, so this one stays above the props whose shapes use it.
    /// </summary>
    private static readonly Paint Tinted = new("FFFFFF", .4f);

    /// <summary>
    /// The shaft ends at .128, just above the canopy's top at .124, and the white ball covers its
    /// end.
    /// </summary>
    public static readonly Prop Umbrella = Stick(
        "Umbrella",
        Canopy,
        () => Part.Join(Shaft(GlassDepth, .128f), Ball(.004f, .13f).Painted(Palette.White))
    );

    /// <summary>
    /// Here the rod belongs to the coloured mesh, and "Shaft" holds only the small white ball,
    /// which sinks about 3.5 mm into the large one below it.
    /// </summary>
    public static readonly Prop Stirrer = Stick(
        "Stirrer",
        () =>
            Part.Join(Rod(.0028f, GlassDepth, .05f), Ball(.014f, .058f), Ball(.007f, .037f))
                .Painted(Tinted.WithGloss(.7f)),
        () => Ball(.0055f, .074f).Painted(new Paint(Palette.White, .6f))
    );

    /// <summary>
    /// The box is centred on its origin, so it is moved to the middle between its ends: (.05 -
    /// .125) / 2 = -.0375 makes it span -.125 to .05. Each leaf is first raised by .015, so that
    /// the tilt turns it about a point near its foot and not its middle; then it goes to the top of
    /// the stick and round the axis.
    /// </summary>
    public static readonly Prop VegetableStick = Stick(
        "VegetableStick",
        () =>
            Part.Box(.012f, GlassDepth + .05f, .012f, .004f, steps: 2)
                .At(0, (.05f - GlassDepth) / 2, 0)
                .Painted(Tinted),
        () =>
            Part.Join([
                .. Enumerable
                    .Range(0, 5)
                    .Select(i =>
                        Part.Egg(.007f, .017f, .003f, 8)
                            .At(0, .015f, 0)
                            .TurnX(28)
                            .At(0, .047f, 0)
                            .TurnY(i * 72)
                            .Painted(i % 2 == 0 ? Palette.DeepLeaf : Palette.Leaf)
                    ),
            ])
    );

    public static readonly Prop Sparkler = Stick(
        "Sparkler",
        () =>
            Part.Tube(8, new(0, .055f, 0, .0045f), new(0, SparkHeight - .004f, 0, .0045f))
                .Painted(Tinted.WithGloss(.7f)),
        () => Rod(.0016f, GlassDepth, .06f).Painted(new Paint(Palette.Steel, .7f))
    );

    /// <summary>
    /// The olive spans .01 to .042 and hides most of the red ball at .04, of which only the top
    /// shows, like a filling.
    /// </summary>
    public static readonly Prop Olive = Stick(
        "OliveStick",
        () => Part.Egg(.0125f, .016f, .0125f).At(0, .026f, 0).Painted(Tinted.WithGloss(.65f)),
        () =>
            Part.Join(
                Shaft(BreadDepth, .06f),
                Ball(.0055f, .04f).Painted(Palette.Tomato),
                Ball(.004f, .06f).Painted(Palette.Wood)
            )
    );

    /// <summary>
    /// The white spot sits near the triangle's centre of area, which is at x = .044 / 3, about
    /// .0147, and y = .055. If the flag's corners move, move the spot too.
    /// </summary>
    public static readonly Prop Flag = Stick(
        "FlagStick",
        () =>
            Part.Plate(.002f, .001f, .003f, new(0, .04f), new(.044f, .055f), new(0, .07f))
                .Painted(Tinted),
        () =>
            Part.Join(
                Shaft(BreadDepth, .074f),
                Ball(.004f, .075f).Painted(Palette.Yellow),
                Part.Egg(.005f, .005f, .0016f, 10).At(.014f, .055f, 0).Painted(Palette.White)
            )
    );

    public static readonly Prop Cheese = Stick(
        "CheeseStick",
        () => Part.Box(.023f, .021f, .023f, .004f, steps: 2).At(0, .024f, 0).Painted(Tinted),
        () =>
            Part.Join(
                Shaft(BreadDepth, .062f),
                Ball(.009f, .044f).Painted(new Paint("8E4FB0", .6f))
            )
    );

    /// <summary>A cup with a waist.</summary>
    public static Prop Bottle(string color, float height) =>
        new(
            "Bottle",
            () =>
                Part.Lathe(
                        .004f,
                        24,
                        new(0, 0),
                        new(.025f, 0),
                        new(.029f, height * .35f),
                        new(.022f, height * .8f),
                        new(.027f, height),
                        new(.022f, height),
                        new(.018f, height * .75f),
                        new(0, height * .7f)
                    )
                    .Painted(p => new Paint(p.Y > height * .9f ? Palette.White : color, .55f))
        )
        {
            Shade = .5f,
        };

    /// <summary>
    /// Both shapes are functions of no arguments in the same coordinates, so they fit together
    /// without any shift between the main mesh and the piece.
    /// </summary>
    private static Prop Stick(string name, Func<Part> tinted, Func<Part> shaft) =>
        new(name, tinted) { Shade = .3f, Pieces = [new("Shaft", shaft) { Shade = .3f }] };

    /// <summary>
    /// Below is a distance and not a coordinate: .125 puts the lower end at y = -.125.
    /// </summary>
    private static Part Rod(float radius, float below, float above) =>
        Part.Tube(8, new(0, -below, 0, radius), new(0, above, 0, radius));

    private static Part Shaft(float below, float above) =>
        Rod(.0018f, below, above).Painted(Palette.LightWood);

    private static Part Ball(float radius, float height) =>
        Part.Egg(radius, radius, radius, 12).At(0, height, 0);

    /// <summary>
    /// The cloth is a lathe with as many sides as there are ribs, so both use the same constant and
    /// each rib runs along a fold. The ribs' points lie .0005 above the cloth's upper outline,
    /// .1165 against .116 at radius .024, so they show on top. The cloth's outline runs out along
    /// the underside and back over the top, which gives it thickness.
    /// </summary>
    private static Part Canopy()
    {
        const int ribs = 8;
        var rib = Part.Join(
            Part.Tube(
                    5,
                    new(0, .1245f, 0, .0011f),
                    new(0, .1165f, .024f, .0011f),
                    new(0, .1025f, .044f, .0011f)
                )
                .Painted("D8D8D8"),
            Part.Egg(.0026f, .0026f, .0026f, 6).At(0, .102f, .0445f).Painted(Tinted)
        );
        return Part.Join([
            Part.Lathe(
                    0,
                    ribs,
                    new(0, .121f),
                    new(.043f, .1f),
                    new(.044f, .102f),
                    new(.024f, .116f),
                    new(0, .124f)
                )
                .Painted(Tinted),
            .. Enumerable.Range(0, ribs).Select(i => rib.TurnY(360f * i / ribs)),
        ]);
    }
}
