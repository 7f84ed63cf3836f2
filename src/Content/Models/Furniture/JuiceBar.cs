/*
 * Models the juice bar as a Prop that carries the blender as a piece. Bar joins counter, legs,
 * shelf, the stall behind and two crates of fruit into one Part. The origin is on the floor at the
 * middle of the back, with z growing towards the front, and Top is the surface of the counter.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A little bar at the wall with the blender.</summary>
internal static class JuiceBar
{
    public const float Width = .86f;
    public const float Depth = .56f;
    public const float Top = .66f;

    public static readonly Prop Prop = new("JuiceBar", Bar)
    {
        CastsShadow = false,
        Shade = .7f,
        Pieces = [BlenderModel.Prop],
    };

    private static Part Bar()
    {
        // One leg is built at x .37 and copied .38 further back. The shift by .27 then puts the
        // pair at z .47 and .09, and Mirrored supplies the other side. The upper ends at .62 are
        // hidden in the counter, whose underside is at .61.
        var leg = Part.Tube(10, new(.37f, .03f, .2f, .022f), new(.37f, Top - .04f, .2f, .022f));
        var legs = Part.Join(leg, leg.At(0, 0, -.38f))
            .Painted(p => Palette.LightWood)
            .At(0, 0, .27f);
        // The shelf's upper face is at .175, the height at which the crates are set down.
        var shelf = Part.Box(Width - .1f, .03f, .42f, .012f, steps: 2)
            .Painted(p => Wood.Grain(p, Palette.LightWood))
            .At(0, .16f, .28f);
        return Part.Join(
            Part.Box(Width, .05f, Depth, .022f, cell: .16f, steps: 2)
                .Painted(new Paint(Palette.Counter, .15f))
                .At(0, Top - .025f, Depth / 2),
            Part.Box(Width - .06f, .08f, Depth - .06f, .02f, steps: 2)
                .Painted(new Paint(Palette.Yellow, .25f))
                .At(0, Top - .085f, Depth / 2),
            legs,
            legs.Mirrored(),
            shelf,
            Stall(),
            Crate(Palette.Orange).At(-.155f, .175f, .33f),
            Crate(Palette.Leaf).At(.155f, .175f, .33f)
        );
    }

    /// <summary>A plain board behind the jar, against which clear glass and every juice show, under a striped awning.</summary>
    private static Part Stall()
    {
        const float height = .74f;
        // Keep this odd: the whole-number division stripes / 2 gives 3, so the stripes run from -3
        // to 3 and are centred. With 6 they would run from -3 to 2, half a stripe off. An odd
        // count also gives both ends the same colour.
        const int stripes = 7;
        const float stripe = Width / stripes;
        // The cloth hangs from near its upper edge, so the turn swings the lower edge forwards,
        // about .16 out and .18 down.
        var cloth = Part.Plate(
                .014f,
                .005f,
                .05f,
                new(-stripe / 2, .02f),
                new(-stripe / 2, -.24f),
                new(stripe / 2, -.24f),
                new(stripe / 2, .02f)
            )
            .TurnX(-42);
        return Part.Join([
            Part.Box(Width, height, .03f, .014f, cell: .15f)
                .Painted(new Paint("B4DCF2", .05f))
                .At(0, Top + height / 2, .015f),
            .. Enumerable
                .Range(0, stripes)
                .Select(i =>
                    cloth
                        .Painted(new Paint(i % 2 == 0 ? Palette.Pink : Palette.White, .1f))
                        .At((i - stripes / 2) * stripe, Top + height + .03f, .02f)
                ),
        ]);
    }

    /// <summary>A wooden crate heaped with fruit.</summary>
    private static Part Crate(Paint fruit)
    {
        var slat = Part.Box(.28f, .05f, .014f, .005f).Painted(Palette.Wood);
        var end = Part.Box(.014f, .13f, .26f, .005f).Painted(Palette.DarkWood);
        var parts = new List<Part>
        {
            slat.At(0, .035f, .13f),
            slat.At(0, .1f, .13f),
            end.At(-.14f, .065f, 0),
            end.At(.14f, .065f, 0),
            Part.Box(.27f, .08f, .25f, .01f).Painted(Palette.DarkWood).At(0, .045f, 0),
        };
        // Balls .092 across stand .066 apart in a row, so they overlap and look heaped.
        var ball = Part.Lathe(
            0,
            8,
            new(0, -.04f),
            new(.036f, -.034f),
            new(.046f, 0),
            new(.036f, .034f),
            new(0, .04f)
        );
        // Two rows of four: i % 4 picks the column and i / 4, in whole numbers, the row. At their
        // base height the balls reach down to .075, into the dark filling that ends at .085, so no
        // gap shows beneath.
        for (var i = 0; i < 8; i++)
            parts.Add(
                ball.Painted(fruit.To(Palette.Yellow, .25f * Shape.Scatter(i)))
                    .At(
                        (i % 4 - 1.5f) * .066f,
                        .115f + .015f * Shape.Scatter(i + 9),
                        (i / 4 - .3f) * .08f
                    )
            );
        return Part.Join([.. parts]);
    }
}
