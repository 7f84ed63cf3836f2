/*
 * Builds the barbecue as one fixed Cart with three things hung on it as separate pieces:
 * windscreen, embers and lever. Heights and depths are taken from Rim, Bed, Dial and the tub's
 * sizes, so the parts move together when one of these changes. The back of the tub lies at z = 0
 * and its middle at Rim.Z. The coals are shared out between Cart and Embers, which both call
 * Lumps, with opposite flags.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A red barbecue on wheels, with a windscreen at its back. Grill, plate or skewers are laid on its rim.</summary>
internal static class Barbecue
{
    public const float Width = .8f;

    /// <summary>The middle of the rim that the tools lie on.</summary>
    public static readonly Vector3 Rim = new(0, .84f, TubDepth / 2);

    /// <summary>
    /// Gives the windscreen both its place and its size. Static fields are set from top to bottom,
    /// so this must stay below Rim and above Prop, which reads its Center.
    /// </summary>
    public static readonly Bounds WindscreenBox = new(
        new(0, Rim.Y + .09f, .008f),
        new(.34f, .12f, .01f)
    );

    /// <summary>The height of the coals' bed.</summary>
    public const float Bed = .735f;

    public const float Tub = .66f;
    public const float TubDepth = .44f;
    /// <summary>
    /// Height of the lever's pivot; the plate behind it is set from this too.
    /// </summary>
    private const float Dial = .725f;
    private static readonly Paint Red = new(Palette.Coral, .45f);

    /// <summary>
    /// The lever has a mount of its own, so that a single turn round the mount's x axis swings it,
    /// whichever way the mount faces. It starts out leaning at 45 degrees.
    /// </summary>
    public static readonly Prop Prop = new("Barbecue", Cart)
    {
        Pieces =
        [
            new Prop("Windscreen", Windscreen) { At = WindscreenBox.Center, CastsShadow = false },
            new Prop("Embers", Embers) { Shade = 0, CastsShadow = false },
            new Prop("LeverMount")
            {
                // Its x axis points at the cook, so that the lever swings from side to side.
                At = new(0, Dial, TubDepth + .036f),
                Turned = new(0, -90, 0),
                Pieces = [new("Lever", Lever) { Turned = new(45, 0, 0), CastsShadow = false }],
            },
        ],
    };

    private static Part Cart()
    {
        // The profile runs under the tub, up the outside, over the rim and down to the inner
        // floor; first numbers count outwards from the outline, and -1 reaches past the middle.
        // Surfaces that face up or towards the centre are painted dark, except below Rim.Y - .21,
        // which leaves the underside red. Paint must come before At, because the inward test needs
        // the tub's centre at the origin.
        var tub = Part.Sweep(
                Tub,
                TubDepth,
                .13f,
                .02f,
                new(-1, Rim.Y - .24f),
                new(-.09f, Rim.Y - .24f),
                new(-.012f, Rim.Y - .12f),
                new(0, Rim.Y),
                new(-.018f, Rim.Y),
                new(-.03f, Rim.Y - .11f),
                new(-.1f, Rim.Y - .2f),
                new(-1, Rim.Y - .2f)
            )
            .Painted(
                (p, normal) =>
                    p.Y > Rim.Y - .21f
                    && (normal.Y > .3f || Vector2.Dot(new(p.X, p.Z), new(normal.X, normal.Z)) < 0)
                        ? new Paint("5E4C55", .15f)
                        : Red
            )
            .At(0, 0, Rim.Z);
        // Starts at height .62, between the tub's underside at .60 and its inner floor at .64, so
        // that no gap shows at the joint.
        var leg = Part.Tube(10, new(.2f, .62f, .09f, .016f), new(.27f, .05f, .15f, .016f))
            .Painted(new Paint(Palette.Pan, .4f))
            .At(0, 0, Rim.Z);
        var back = Part.Tube(10, new(.2f, .62f, -.09f, .016f), new(.27f, .08f, -.15f, .016f))
            .Painted(new Paint(Palette.Pan, .4f))
            .At(0, 0, Rim.Z);
        // Turned round the upright axis, then laid over so that the axle runs along x. The hub is
        // painted before that, while Radius still measures from the axle. The radius and the
        // height are both .07, so the wheel just touches the ground.
        var wheel = Part.Lathe(
                .012f,
                24,
                new(0, -.018f),
                new(.07f, -.018f),
                new(.07f, .018f),
                new(0, .018f)
            )
            .Painted(p => Shape.Radius(p) > .045f ? Palette.Pan : Palette.Yellow)
            .TurnZ(90)
            .At(.3f, .07f, Rim.Z - .15f);
        var shelf = Part.Box(.56f, .022f, .3f, .01f, steps: 2)
            .Painted(p => Wood.Grain(p, Palette.Wood))
            .At(0, .2f, Rim.Z);
        var tray = Part.Box(.1f, .022f, .36f, .01f, steps: 2)
            .Painted(Palette.Wood)
            .At(Tub / 2 + .055f, Rim.Y - .03f, Rim.Z);
        // Modelled flat and tipped up to face the cook. It reaches from TubDepth - .015 to
        // TubDepth + .035, and the lever mount sits just in front, at + .036.
        var plate = Part.Sweep(
                .24f,
                .1f,
                .045f,
                .006f,
                new(-1, 0),
                new(0, 0),
                new(0, .05f),
                new(-1, .05f)
            )
            .TurnX(90)
            .Painted(new Paint(Palette.Cream, .4f))
            .At(0, Dial + .015f, TubDepth - .015f);
        return Part.Join(
            tub,
            leg,
            leg.Mirrored(),
            back,
            back.Mirrored(),
            wheel,
            wheel.Mirrored(),
            shelf,
            tray,
            tray.Mirrored(),
            plate,
            Lumps(glow: false)
        );
    }

    /// <summary>
    /// Built round its own middle, because Prop places it by the Center of the same box.
    /// </summary>
    private static Part Windscreen() =>
        Part.Sweep(
                WindscreenBox.Size.X,
                WindscreenBox.Size.Y,
                .07f,
                .006f,
                new(-1, -.01f),
                new(0, -.01f),
                new(0, .01f),
                new(-1, .01f)
            )
            .TurnX(90)
            .Painted(new Paint(Palette.Counter, .15f));

    /// <summary>White, for the heat to colour: the bed between the coals, and some of the coals.</summary>
    private static Part Embers() =>
        Part.Join(
            Part.Sweep(
                    Tub - .06f,
                    TubDepth - .06f,
                    .1f,
                    .002f,
                    new(-1, Bed - .01f),
                    new(0, Bed - .01f),
                    new(0, Bed + .008f),
                    new(-1, Bed + .008f)
                )
                .At(0, 0, Rim.Z)
                .Painted(new Paint("B87868", 0)),
            Lumps(glow: true)
        );

    /// <summary>
    /// Returns one of the two shares of the same 54 coals. Both calls must use the same grid and
    /// the same test, or coals would coincide or go missing.
    /// </summary>
    private static Part Lumps(bool glow)
    {
        // A six-sided lump. The profile starts at radius .02 instead of 0, which leaves the
        // underside open where it rests on the bed.
        var lump = Part.Lathe(
            0,
            6,
            new(.02f, 0),
            new(.035f, .012f),
            new(.024f, .03f),
            new(0, .036f)
        );
        var lumps = new List<Part>();
        for (var i = 0; i < 54; i++)
        {
            // The comparison is made before the !=, so a coal above .76 is kept when glow is true
            // and the others when it is false.
            if (Shape.Scatter(i + 100) > .76f != glow)
                continue;
            // Nine columns, with the remainder choosing the column and the whole division below
            // one of six rows. For i = 13 the column offset is 0 and the row offset is -1.5 * .056
            // = -.084, before scatter. A wider grid would push coals past the edge of the bed.
            var x = (i % 9 - 4) * .06f + .024f * Shape.Scatter(i) - .012f;
            var z = (i / 9 - 2.5f) * .056f + .02f * Shape.Scatter(i + 50) - .01f;
            // Painted before it is raised, so that p.Y runs from 0 to .036 within the lump and the
            // colour changes from foot to top.
            lumps.Add(
                lump.TurnY(i * 50)
                    .Painted(p =>
                        glow
                            ? new Paint(Palette.White, 0).To("8C5654", p.Y * 26)
                            : new Paint("7A4640", .1f).To("52444E", p.Y * 40)
                    )
                    .At(x, Bed + .01f * Shape.Scatter(i + 7), Rim.Z + z)
            );
        }
        return Part.Join([.. lumps]);
    }

    /// <summary>
    /// The knob's axis is laid along x and the handle points up y, so a turn round x swings the
    /// handle about the knob.
    /// </summary>
    private static Part Lever() =>
        Part.Join(
            Part.Lathe(.006f, 20, new(0, 0), new(.026f, 0), new(.024f, .016f), new(0, .018f))
                .TurnZ(-90)
                .Painted(new Paint(Palette.Steel, .6f)),
            Part.Tube(10, new(.012f, 0, 0, .009f), new(.018f, .075f, 0, .009f))
                .Painted(new Paint(Palette.Steel, .6f)),
            Part.Tube(12, new(.018f, .07f, 0, .016f), new(.02f, .105f, 0, .019f))
                .Painted(new Paint(Palette.Yellow, .5f))
        );
}
