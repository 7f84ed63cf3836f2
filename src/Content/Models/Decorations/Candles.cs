/*
 * Builds three candle holders and, apart from them, the flames that belong on top. Each holder's
 * wax ends at its public wick height, and a flame grows from the origin, so whoever places one has
 * to raise it by that same height. The candlestick and its flames are both spread by Three, which
 * keeps them in line sideways; only the height is left to add. Paint and round shapes come from
 * SmallParts.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Decorations.SmallParts;

namespace Saucepan.Content.Models.Decorations;

/// <summary>Their flames are a model of their own, so that they can flicker.</summary>
internal static class Candles
{
    /// <summary>The heights of the wicks.</summary>
    public const float TeaLightWick = .075f,
        LanternWick = .062f,
        CandlestickWick = .185f;

    /// <summary>
    /// Reach of the candlestick's arms and spacing of its candles and flames. Sharing it keeps the
    /// three from drifting apart.
    /// </summary>
    private const float Arm = .052f;

    private static readonly Paint Wax = new("FFF3DC", .3f);

    /// <summary>
    /// The wax has no underside: it starts at .045, hidden below the cup's rim at .012 + .05 =
    /// .062. Its outline ends on the axis at the wick's height, where the flame sits.
    /// </summary>
    public static Part TeaLight() =>
        Part.Join(
            Part.Egg(.024f, .012f, .03f)
                .Painted(new Paint(Palette.Leaf, .4f))
                .At(0, .011f, .044f)
                .Around(6),
            Cup(.03f, .042f, .05f, new(Palette.Pink, .6f)).At(0, .012f, 0),
            Turned(
                Wax,
                12,
                new(.032f, .045f),
                new(.032f, .069f),
                new(.028f, .073f),
                new(0, TeaLightWick)
            )
        );

    public static Part Lantern()
    {
        var tin = new Paint(Palette.Tomato, .5f);
        // The posts run from .014 to .126 and so sink .006 into both the floor at .02 and the
        // roof's underside at .12. The turn by 45 puts them on the diagonals, which leaves the
        // front open. A flame of .046 on the wick ends at .108, still below the roof. The closed
        // outline off the axis gives a ring; its hole has a radius of .012, so at .174 it begins
        // right on the roof's tip at .162.
        return Part.Join(
            Turned(tin, 12, new(.048f, 0), new(.049f, .012f), new(.042f, .02f), new(0, .02f)),
            Rod(.112f, .005f, tin).At(0, .014f, .04f).Around(4).TurnY(45),
            Turned(
                Wax,
                10,
                new(.019f, .02f),
                new(.019f, .056f),
                new(.015f, .06f),
                new(0, LanternWick)
            ),
            Turned(
                tin,
                12,
                new(0, .12f),
                new(.05f, .12f),
                new(.051f, .128f),
                new(.024f, .152f),
                new(.012f, .16f),
                new(0, .162f)
            ),
            Turned(
                    Gold,
                    10,
                    new(.012f, 0),
                    new(.016f, -.004f),
                    new(.02f, 0),
                    new(.016f, .004f),
                    new(.012f, 0)
                )
                .TurnX(90)
                .At(0, .174f, 0)
        );
    }

    public static Part Candlestick()
    {
        // The candle's length is taken off the wick's height, so its top is at CandlestickWick
        // whatever that is. Its foot at .12 is sunk into the holder, whose floor is at .124.
        var light = Part.Join(
            Turned(Gold, 8, new(.005f, .104f), new(.017f, .118f), new(.017f, .124f), new(0, .124f)),
            Rod(.065f, .0105f, new(Palette.Coral, .3f), 8).At(0, CandlestickWick - .065f, 0)
        );
        return Part.Join(
            Turned(
                Gold,
                10,
                new(.038f, 0),
                new(.036f, .01f),
                new(.01f, .024f),
                new(.007f, .038f),
                new(.015f, .05f),
                new(.007f, .062f),
                new(.006f, .11f)
            ),
            Part.Tube(
                    5,
                    new(-Arm, .108f, 0, .0055f),
                    new(-.036f, .078f, 0, .0055f),
                    new(.036f, .078f, 0, .0055f),
                    new(Arm, .108f, 0, .0055f)
                )
                .Painted(Gold),
            Three(light)
        );
    }

    /// <summary>Grows from the origin.</summary>
    public static Part Flame() =>
        Part.Lathe(
                0,
                8,
                new(0, -.002f),
                new(.01f, .005f),
                new(.013f, .015f),
                new(.008f, .029f),
                new(0, .046f)
            )
            .Painted(p => new Paint("FFE24D").To("FF7A1A", p.Y / .04f));

    /// <summary>
    /// Needs only CandlestickWick added to its height, since Three spaces it like the candles.
    /// </summary>
    public static Part ThreeFlames() => Three(Flame());

    /// <summary>
    /// i - 1 gives -1, 0 and 1, so the middle copy stays on the axis.
    /// </summary>
    private static Part Three(Part part) => Many(3, i => part.At(Arm * (i - 1), 0, 0));
}
