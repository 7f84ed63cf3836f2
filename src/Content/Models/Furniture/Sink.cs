/*
 * Builds a cupboard whose worktop opens into a basin, with a tap and a soap bottle standing on it
 * as props of their own. The outer prop and its two pieces are handed methods, not finished parts.
 * Cupboard joins cabinet, bowl, drain, handles and towel into one mesh, with bowl and drain
 * painted round their own origin before they are moved into place. The opening is written out
 * twice, as strips in the collision-like boxes of Sides and as insets in the bowl's profile, so a
 * change to one needs the other.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A basin in a worktop, with a swan-necked tap that is swung aside.</summary>
internal static class Sink
{
    /// <summary>
    /// The strips of .14 at either side in Sides leave an opening .74 - .28 = .46 wide.
    /// </summary>
    public const float Width = .74f;
    /// <summary>
    /// Halfway between the back and front strips of Sides, which leave z from .14 to .5 open: (.14
    /// + .5) / 2 = .32. Bowl, drain and Basin are all centred on it.
    /// </summary>
    private const float Middle = .32f;
    /// <summary>
    /// From the worktop down to the basin's floor. Below .04 the bowl's underside, .02 lower than
    /// its floor, would rise above the underside of the .06 slab and fold the profile over itself.
    /// </summary>
    private const float Deep = .09f;

    /// <summary>Where a strainer stands, over the drain.</summary>
    public static readonly Vector3 Basin = new(0, Cabinet.Height - Deep, Middle);

    /// <summary>The worktop round the basin.</summary>
    public static readonly Bounds[] Sides =
    [
        Bounds.FromMinMax(
            new(-Width / 2, 0, 0),
            new(.14f - Width / 2, Cabinet.Height, Cabinet.Depth)
        ),
        Bounds.FromMinMax(
            new(Width / 2 - .14f, 0, 0),
            new(Width / 2, Cabinet.Height, Cabinet.Depth)
        ),
        Bounds.FromMinMax(new(-Width / 2, 0, 0), new(Width / 2, Cabinet.Height, .14f)),
        Bounds.FromMinMax(new(-Width / 2, 0, .5f), new(Width / 2, Cabinet.Height, Cabinet.Depth)),
    ];

    /// <summary>
    /// The tap's outlet lies .155 along its own z. Turned by 62 degrees it reaches only .155 * cos
    /// 62 = .073 forward, to z = .128, which is short of the opening at .14, so the basin stays
    /// clear from above.
    /// </summary>
    public static readonly Prop Prop = new("Sink", Cupboard)
    {
        Shade = .2f,
        Pieces =
        [
            new Prop("Tap", Tap) { At = new(.12f, Cabinet.Height, .055f), Turned = new(0, -62, 0) },
            new Prop("Soap", SoapBottle) { At = new(-.27f, Cabinet.Height, .055f) },
        ],
    };

    private static Part Cupboard()
    {
        // This compiles only while Cabinet.Height is a constant itself.
        const float top = Cabinet.Height;
        const float slab = .06f;
        // The profile gives the distance from the outline, negative inwards, and the height. It
        // starts under the bowl, goes out along the slab's underside, up the edge and back over
        // the worktop, climbs a lip of .012 and drops to the floor. The paint function runs before
        // the shift to Middle, so it can measure from the outline with absolute values. Along x
        // the colour changes at .106 inwards, between the profile's points at .105 and .107, just
        // where the lip begins.
        var basin = Part.Sweep(
                Width,
                Cabinet.Depth + .02f,
                .03f,
                .016f,
                new(-1, top - Deep - .02f),
                new(-.15f, top - Deep - .02f),
                new(-.12f, top - slab),
                new(0, top - slab),
                new(0, top),
                new(-.105f, top),
                new(-.107f, top + .012f),
                new(-.13f, top + .012f),
                new(-.145f, top - Deep),
                new(-.17f, top - Deep),
                new(-1, top - Deep)
            )
            .Painted(
                (p, _) =>
                    MathF.Max(MathF.Abs(p.X) - Width / 2, MathF.Abs(p.Z) - Cabinet.Depth / 2)
                    > -.106f
                        ? new Paint(Palette.Counter, .15f)
                        : new Paint("9CCFE2", .4f)
            )
            .At(0, 0, Middle);
        // Rests on the bowl's floor at the same height as Basin. The steel ring ends at radius
        // .024, on the slope between the points at .033 and .022, and the dark middle begins
        // there.
        var drain = Part.Lathe(
                .003f,
                20,
                new(0, 0),
                new(.035f, 0),
                new(.033f, .006f),
                new(.022f, .004f),
                new(0, .002f)
            )
            .Painted(p => Shape.Radius(p) > .024f ? new Paint(Palette.Steel, .7f) : Palette.Pan)
            .At(0, top - Deep, Middle);
        // The handles stand at .12 - .085 and .12 + .085, evenly to both sides of the tap, whose x
        // is set in Prop; move all three together. The towel's stripes lie at .01, just before its
        // front face at .009, so that the two surfaces don't coincide.
        return Part.Join(
            Cabinet.Base(Width, 2, Palette.Teal, Palette.Mint, hollow: .14f),
            basin,
            drain,
            Handle(Palette.DeepSky).At(.035f, top, .05f),
            Handle(Palette.Coral).At(.205f, top, .05f),
            Towel().At(-.19f, .6f, .565f)
        );
    }

    /// <summary>
    /// The neck starts at y = .02, inside the foot that ends at .03, which hides the joint. The
    /// fourth number of each point is the tube's radius, and it widens from .017 to .02 at the
    /// outlet.
    /// </summary>
    private static Part Tap() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    20,
                    new(0, 0),
                    new(.036f, 0),
                    new(.034f, .02f),
                    new(.02f, .03f),
                    new(0, .03f)
                )
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Tube(
                    14,
                    new(0, .02f, 0, .017f),
                    new(0, .13f, 0, .017f),
                    new(0, .195f, .035f, .017f),
                    new(0, .205f, .095f, .017f),
                    new(0, .17f, .145f, .018f),
                    new(0, .135f, .155f, .02f)
                )
                .Painted(new Paint(Palette.Steel, .7f))
        );

    private static Part Handle(Paint paint)
    {
        // Starts on the axis, inside the cap of radius .024, so only the stretch from there to z =
        // .05 shows.
        var arm = Part.Tube(10, new(0, .05f, 0, .009f), new(0, .056f, .05f, .011f)).Painted(paint);
        // The cap begins at .045, below the post's end at .055, so the two overlap and no gap can
        // show between them.
        return Part.Join(
            Part.Lathe(.006f, 16, new(0, 0), new(.02f, 0), new(.018f, .05f), new(0, .055f))
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Lathe(.01f, 16, new(0, .045f), new(.024f, .045f), new(.022f, .07f), new(0, .074f))
                .Painted(paint.WithGloss(.5f)),
            arm
        );
    }

    /// <summary>
    /// The pump's tube starts at .12, sunk .01 into the neck, and its last point bends towards +z.
    /// </summary>
    private static Part SoapBottle() =>
        Part.Join(
            Part.Lathe(
                    .016f,
                    18,
                    new(0, 0),
                    new(.034f, 0),
                    new(.034f, .1f),
                    new(.012f, .13f),
                    new(0, .13f)
                )
                .Painted(new Paint(Palette.LightCoral, .6f)),
            Part.Tube(
                    8,
                    new(0, .12f, 0, .007f),
                    new(0, .165f, 0, .007f),
                    new(.01f, .172f, .035f, .007f)
                )
                .Painted(Palette.White)
        );

    /// <summary>A striped towel on the door.</summary>
    private static Part Towel() =>
        Part.Join([
            Part.Box(.17f, .3f, .018f, .008f)
                .Painted(new Paint(Palette.Cream, .1f))
                .At(0, -.13f, 0),
            .. Enumerable
                .Range(0, 4)
                .Select(i =>
                    Part.Tiles(
                            0,
                            1,
                            [
                                (
                                    new(-.078f, -.04f - i * .07f, .156f, .028f),
                                    new(Palette.LightCoral, .1f)
                                ),
                            ]
                        )
                        .At(0, 0, .01f)
                ),
        ]);
}
