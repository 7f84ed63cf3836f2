/*
 * Makes small decorations as plain parts that the caller places. Each method builds its pieces
 * round an origin that suits the object, such as a shelf's surface, a picture's middle or a
 * lampshade's rim, and joins them. Nothing is kept between calls. The order of steps matters
 * throughout: paint functions see the coordinates of the moment they are applied, and a turn after
 * a shift swings a piece round the origin instead of on the spot.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>What makes a room somebody's: shelves, jars, pictures, bunting.</summary>
internal static class Trinkets
{
    /// <summary>A wall shelf; things stand on y = 0.</summary>
    public static Part Shelf(float width)
    {
        // Runs slantwise from under the board to the wall. Its upper end reaches y = -.03, just
        // into the board, whose underside is at -.032, and its lower end touches the wall at z =
        // 0.
        var bracket = Part.Tube(
                8,
                new(0, -.04f, .12f, .01f),
                new(0, -.08f, .05f, .01f),
                new(0, -.15f, .01f, .01f)
            )
            .Painted(Palette.White);
        // Lowered by half its thickness, the board has its top at y = 0, and its back is at the
        // wall. The brackets keep their distance in proportion: on a shelf 1 wide they stand .14
        // from either end.
        return Part.Join(
            Part.Box(width, .032f, .18f, .012f, cell: .06f, steps: 2)
                .Painted(Palette.Wood)
                .At(0, -.016f, .09f),
            bracket.At(-width * .36f, 0, 0),
            bracket.At(width * .36f, 0, 0)
        );
    }

    /// <summary>
    /// Modelled about 1 high and shrunk at the end, so size is nearly the height: .17 gives 1.03 *
    /// .17 = .175, with a radius of .068. The lid starts at .82, below the jar's shoulder at .86,
    /// and covers its mouth.
    /// </summary>
    public static Part Jar(Paint fill, Paint lid, float size = .17f) =>
        Part.Join(
                Part.Lathe(.1f, 12, new(.3f, 0), new(.4f, .04f), new(.4f, .72f), new(.3f, .86f))
                    .Painted(fill.WithGloss(.55f)),
                Part.Lathe(.05f, 12, new(.36f, .82f), new(.36f, 1.02f), new(0, 1.03f))
                    .Painted(lid.WithGloss(.35f))
            )
            .Scaled(size);

    /// <summary>A pan that hangs by the end of its handle and shows its underside.</summary>
    public static Part HangingPan(Paint paint, float radius) =>
        Part.Join(
            Part.Box(.035f, .18f, .02f, .009f).Painted(Palette.DarkWood).At(0, -.08f, .01f),
            Part.Lathe(.01f, 20, new(radius, 0), new(radius * .8f, .05f), new(0, .05f))
                .Painted(paint.WithGloss(.4f))
                .TurnX(90)
                .At(0, -.16f - radius, 0)
        );

    /// <summary>Little flags on a slack line between two points.</summary>
    public static Part Bunting(Vector3 from, Vector3 to, float slack, int flags)
    {
        Paint[] paints = [Palette.Coral, Palette.Yellow, Palette.Mint, Palette.Pink, Palette.Sky];
        // A parabola in place of a true hanging curve: 4 * share * (1 - share) is 0 at both ends
        // and 1 in the middle, so the line sinks by exactly slack there and by .75 of it at a
        // quarter of the way.
        Vector3 On(float share) =>
            Vector3.Lerp(from, to, share) - Vector3.UnitY * (slack * 4 * share * (1 - share));
        // Seven points make six stretches, and dividing by 6 puts the first and last exactly on
        // from and to.
        var line = Enumerable.Range(0, 7).Select(i => new Vector4(On(i / 6f), .004f)).ToArray();
        var parts = new List<Part> { Part.Tube(5, line).Painted(Palette.White) };
        // Only its heading is used below; the flags don't follow the slope of the line.
        var along = to - from;
        // With no flags, the bare line is still made.
        for (var i = 0; i < flags; i++)
        {
            // The half centres each flag in its share of the line, which keeps them off the ends:
            // four flags hang at .125, .375, .625 and .875.
            var at = On((i + .5f) / flags);
            // The flag's upper edge lies on the x axis, so the tilt must come first, while that
            // axis is still the line it hangs from. A Scatter of 0 tilts by -6 degrees and one of
            // 1 by 6. The turn about y is negated because a positive one takes +x towards -z: for
            // a line towards (1, 0, 1) it is -45.
            var flag = Part.Plate(.006f, .002f, 0, new(-.055f, 0), new(0, -.13f), new(.055f, 0))
                .Painted(paints[i % paints.Length].WithGloss(.1f))
                .TurnX(-6 + 12 * Shape.Scatter(i))
                .TurnY(-float.RadiansToDegrees(MathF.Atan2(along.Z, along.X)));
            parts.Add(flag.At(at.X, at.Y, at.Z));
        }
        return Part.Join([.. parts]);
    }

    /// <summary>A framed picture with its middle at the origin; what it shows stands out of it a little.</summary>
    public static Part Picture(float width, float height, Paint ground, Part subject)
    {
        // The width of the frame's wood, used both for the profile and for the border between wood
        // and picture.
        const float bar = .04f;
        // The sweep lies flat, and the turn stands it up to face +z; painting comes after it, so
        // p.Z is the depth. The larger of the two differences is the distance from the outline,
        // negative inside. Beyond .041 inwards all is ground. The second test, which binds as one
        // before the "or", starts at .038 but only below z = .014, so the ground reaches right to
        // the foot of the wood. The subject lies .002 before the ground at .012.
        return Part.Join(
            Part.Sweep(
                    width,
                    height,
                    .02f,
                    .008f,
                    new(-bar, 0),
                    new(0, 0),
                    new(0, .035f),
                    new(-bar, .03f),
                    new(-bar, .012f),
                    new(-1, .012f)
                )
                .TurnX(90)
                .Painted(p =>
                    MathF.Max(MathF.Abs(p.X) - width / 2, MathF.Abs(p.Y) - height / 2)
                        < -bar - .001f
                    || p.Z < .014f
                        && MathF.Max(MathF.Abs(p.X) - width / 2, MathF.Abs(p.Y) - height / 2)
                            < -bar + .002f
                        ? ground.WithGloss(.1f)
                        : Palette.Wood
                ),
            subject.At(0, 0, .014f)
        );
    }

    /// <summary>A lampshade that hangs from above; its rim is at y = 0.</summary>
    public static Part Lamp(Paint paint, float radius, float cord) =>
        Part.Join(
            Part.Lathe(
                    .03f,
                    36,
                    new(radius * .4f, radius * .34f),
                    new(radius * .93f, 0),
                    new(radius, .01f),
                    new(radius * .94f, radius * .3f),
                    new(radius * .7f, radius * .62f),
                    new(radius * .25f, radius * .8f),
                    new(radius * .16f, radius),
                    new(0, radius)
                )
                .Painted(
                    (p, normal) => normal.Y < -.3f ? new Paint("FFF3D0", .2f) : paint.WithGloss(.4f)
                ),
            Part.Lathe(.05f, 16, new(0, .02f), new(.06f, .05f), new(.05f, .12f), new(0, .14f))
                .Painted(new Paint("FFFBE6", .4f)),
            Part.Tube(6, new(0, radius * .95f, 0, .008f), new(0, cord, 0, .008f))
                .Painted(Palette.Ink)
        );

    /// <summary>A basket of loaves.</summary>
    public static Part BreadBasket()
    {
        var weave = new Paint("D9A25F", .15f);
        // Each point's height less its radius is about -.03, so the loaf swells in the middle but
        // lies flat. Adding half of z slants the pale cuts across the crust, and the test on y
        // keeps them off the underside. They are painted before any turn, so they go with the
        // loaf.
        var loaf = Part.Tube(
                8,
                new(-.09f, 0, 0, .03f),
                new(-.03f, .012f, 0, .042f),
                new(.04f, .01f, 0, .04f),
                new(.1f, 0, 0, .028f)
            )
            .Painted(p =>
                MathF.Abs(Shape.Stripe(p.X + p.Z * .5f, .05f)) < .008f && p.Y > .015f
                    ? new Paint("F6D9A2", .2f)
                    : new Paint("D98A3D", .3f)
            );
        // The sides are pale only between .032 and .08; foot, floor and rim are darker. The two
        // lower loaves have their undersides near .05 and .055, hidden by the rim at .1, and the
        // smaller third one lies across them, sunk a little between.
        return Part.Join(
            Part.Sweep(
                    .34f,
                    .2f,
                    .07f,
                    .012f,
                    new(-1, 0),
                    new(-.03f, 0),
                    new(-.015f, .03f),
                    new(-.012f, .034f),
                    new(0, .085f),
                    new(.004f, .1f),
                    new(-.014f, .1f),
                    new(-.04f, .02f),
                    new(-1, .02f)
                )
                .Painted(p => p.Y is > .032f and < .08f ? weave : weave.To(Palette.DarkWood, .35f)),
            loaf.TurnY(12).At(-.01f, .08f, -.035f),
            loaf.TurnY(-8).At(.02f, .085f, .04f),
            loaf.Scaled(.85f).TurnY(40).At(-.02f, .125f, 0)
        );
    }

    /// <summary>A cake under a glass-blue dome of icing, on its stand.</summary>
    public static Part Cake()
    {
        // Its foot lies .01 below its own origin, so that the origin can be set a little above the
        // icing.
        var cherry = Part.Lathe(0, 6, new(.008f, -.01f), new(.014f, 0), new(0, .014f))
            .Painted(new Paint(Palette.Tomato, .6f));
        // The cake starts at .08, on top of the stand's plate, which sticks out by .03 all round.
        // The colour changes at .117, between the profile's points at .115 and .118, so the icing
        // starts at that small ledge.
        var parts = new List<Part>
        {
            Part.Lathe(
                    .006f,
                    16,
                    new(.06f, 0),
                    new(.05f, .01f),
                    new(.014f, .02f),
                    new(.014f, .06f),
                    new(.13f, .072f),
                    new(.13f, .08f),
                    new(0, .08f)
                )
                .Painted(new Paint(Palette.Mint, .5f)),
            Part.Lathe(
                    .012f,
                    16,
                    new(.1f, .08f),
                    new(.1f, .115f),
                    new(.101f, .118f),
                    new(.1f, .16f),
                    new(0, .165f)
                )
                .Painted(p => p.Y > .117f ? new Paint("FFE3E6", .4f) : new Paint("E9B67A", .2f)),
        };
        // Shifted first and turned afterwards, so the cherries go round the cake's axis. Seven
        // steps of 51.4 make 359.8 degrees, a full ring to the eye.
        for (var i = 0; i < 7; i++)
            parts.Add(cherry.At(.072f, .172f, 0).TurnY(i * 51.4f));
        // At 1.3 times the size its foot is .013 below the origin, at .165, which is the peak of
        // the icing.
        parts.Add(cherry.Scaled(1.3f).At(0, .178f, 0));
        return Part.Join([.. parts]);
    }
}
