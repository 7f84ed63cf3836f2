/*
 * Models the serving table as a Prop with the bell as a piece of its own, and publishes the spots
 * and bounds that go with it. The origin is on the floor at the middle of the back edge: x runs to
 * both sides, z from 0 at the back to Depth at the front. Table joins boxes, cabinet panels, heart
 * and mat into one Part. It reads UpstandBox and Board, so the drawn wall and mat follow those
 * values.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The table in the middle, with the mat on which dishes are put together. It faces the guests.</summary>
internal static class Island
{
    public const float Width = 1.5f;
    public const float Depth = .96f;
    public const float Height = .72f;

    /// <summary>
    /// Must stay above Prop: static fields are set in the order they are written, and Prop's
    /// initializer reads this one at once.
    /// </summary>
    public static readonly Vector3 BellAt = new(-.62f, Height, .8f);

    /// <summary>Where the plate stands.</summary>
    public static readonly Vector3 Board = new(0, Height + .002f, .66f);

    /// <summary>The low wall along the back, which ends the picture and keeps things from rolling off.</summary>
    public static readonly Bounds UpstandBox = new(
        new(0, Height + .04f, .025f),
        new(Width / 2, .05f, .025f)
    );

    public static readonly Prop Prop = new("Island", Table)
    {
        Shade = .5f,
        Pieces = [new("Bell", Bell) { At = BellAt, CastsShadow = false }],
    };

    /// <summary>
    /// The layers meet by height: the plinth ends at .07, the teal body fills .07 to .66, and the
    /// counter takes the last .06 up to Height.
    /// </summary>
    private static Part Table()
    {
        // Three panels .433 wide, set .453 apart, leave gaps of .02 between them and .03 of the
        // body showing at either end.
        var panel = Cabinet.Front((Width - .2f) / 3, .46f, Palette.Mint);
        var parts = new List<Part>
        {
            Part.Box(Width, .06f, Depth, .026f, cell: .16f, steps: 2)
                .Painted(new Paint(Palette.Counter, .15f))
                .At(0, Height - .03f, Depth / 2),
            Part.Box(Width - .1f, Height - .13f, Depth - .1f, .03f, steps: 2)
                .Painted(Palette.Teal)
                .At(0, (Height - .13f) / 2 + .07f, Depth / 2),
            Part.Box(Width - .14f, .07f, Depth - .16f, .01f)
                .Painted("4F9C8D")
                .At(0, .035f, Depth / 2),
            Part.Box(Width, UpstandBox.Size.Y, UpstandBox.Size.Z, .022f, cell: .2f, steps: 2)
                .Painted(new Paint(Palette.Cream, .2f))
                .At(0, UpstandBox.Center.Y, UpstandBox.Center.Z),
            Mat(),
        };
        for (var i = -1; i <= 1; i++)
            parts.Add(panel.At(i * (Width - .14f) / 3, .36f, Depth - .045f));
        parts.Add(Heart().At(0, .36f, Depth - .02f));
        return Part.Join([.. parts]);
    }

    /// <summary>A round cloth with a stitched hem.</summary>
    private static Part Mat()
    {
        const float radius = .235f;
        const int stitches = 44;
        var cloth = Part.Lathe(
                0,
                64,
                new(radius, 0),
                new(radius - .002f, .002f),
                new(radius - .01f, .002f),
                new(0, .002f)
            )
            .Painted(new Paint("86BBD2", .05f));
        // TurnX lays the stitch flat, and .0026 lifts it just clear of the cloth's top at .002, so
        // the two surfaces don't coincide. It is moved out to the hem before it is copied, so that
        // each later TurnY carries it round the mat instead of spinning it in place. The 44 copies
        // are about .032 apart, twice a stitch's width.
        var stitch = Part.Tiles(0, 1, [(new(-.008f, 0, .016f, .004f), new(Palette.Cream, .05f))])
            .TurnX(-90)
            .At(0, .0026f, radius - .014f);
        // The cloth is .002 thick, so its top is at the height of Board, where the plate stands.
        return Part.Join([
                cloth,
                .. Enumerable.Range(0, stitches).Select(i => stitch.TurnY(360f * i / stitches)),
            ])
            .At(0, Height, Board.Z);
    }

    /// <summary>
    /// The outline climbs the right side from the lower tip, dips into the notch at .04 and returns
    /// mirrored, so a point moved on one side needs its twin moved too.
    /// </summary>
    private static Part Heart() =>
        Part.Plate(
                .02f,
                .008f,
                .03f,
                new(0, -.085f),
                new(.08f, 0),
                new(.075f, .055f),
                new(.03f, .07f),
                new(0, .04f),
                new(-.03f, .07f),
                new(-.075f, .055f),
                new(-.08f, 0)
            )
            .Painted(new Paint(Palette.LightCoral, .35f));

    /// <summary>Rings for the dining room.</summary>
    private static Part Bell() =>
        Part.Join(
            Part.Lathe(.006f, 28, new(0, 0), new(.055f, 0), new(.052f, .014f), new(0, .014f))
                .Painted(new Paint(Palette.DarkWood, .3f)),
            Part.Lathe(
                    .014f,
                    28,
                    new(0, .016f),
                    new(.048f, .018f),
                    new(.044f, .04f),
                    new(.026f, .062f),
                    new(0, .066f)
                )
                .Painted(new Paint(Palette.Yellow, .7f)),
            Part.Lathe(.005f, 14, new(0, .062f), new(.007f, .064f), new(.01f, .078f), new(0, .084f))
                .Painted(new Paint(Palette.Coral, .6f))
        );
}
