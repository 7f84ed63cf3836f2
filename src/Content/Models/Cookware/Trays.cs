/*
 * Defines the flat cookware as Vessels, each pairing a Prop that draws it with a Hollow that gives
 * its inside. Private makers build the shapes out of swept outlines, tubes and boxes, and the
 * Vessels hand them to their Props as functions. The Hollows repeat the makers' sizes as plain
 * numbers, so a changed outline needs its Hollow changed too. The two skewers share their rests
 * and the stick, which is a child Prop so that it can turn while the rest stays still;
 * SkewerHeight and RestX tie those pieces together.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Flat things: boards, trays and what lies in the oven or on the barbecue. All rest on y = 0.</summary>
public static class Trays
{
    /// <summary>Of a skewer's stick above the tool's base: a tomato turns on it.</summary>
    public const float SkewerHeight = .078f;

    /// <summary>
    /// Half the distance between the two rests. It must stay below the stick's ends, at .28 and
    /// .275, or the stick would no longer reach over both forks.
    /// </summary>
    private const float RestX = .243f;

    private static readonly Paint Enamel = new("7FB4C9", .4f);
    private static readonly Paint Metal = new(Palette.Steel, .65f);

    public static readonly Vessel CuttingBoard = new(
        new("CuttingBoard", MakeCuttingBoard),
        Hollow.Box(.42f, .28f, .022f, .022f)
    );

    /// <summary>
    /// The Hollow follows from Tray's outline, whose inner wall meets the floor .02 in from the
    /// edge at height .006: .52 - 2 * .02 = .48, .38 - 2 * .02 = .34, and the last number is the
    /// tray's height.
    /// </summary>
    public static readonly Vessel OvenPlate = new(
        new("OvenPlate", () => Tray(.52f, .38f, .024f, Enamel)),
        Hollow.Box(.48f, .34f, .006f, .024f)
    );

    /// <summary>
    /// Food lies on the bars, whose tops are at lift + thickness = .008 + .004 = .012, the Hollow's
    /// third number.
    /// </summary>
    public static readonly Vessel OvenGrill = new(
        new("OvenGrill", () => Grate(.5f, .36f, 13, .004f)),
        Hollow.Box(.48f, .34f, .012f, .02f)
    );

    public static readonly Vessel OvenSkewer = new(
        new("OvenSkewer", () => Part.Join(Tray(.52f, .2f, .014f, Enamel), SkewerRests()))
        {
            // A Prop of its own, so that the stick can turn while tray and rests keep still.
            Pieces = [Spit(Stick)],
        },
        Hollow.Box(.46f, .16f, .006f, .014f)
    );

    /// <summary>
    /// The rings are a separate piece, because their colour changes apart from the iron's. Their
    /// top at .0064 clears the tray's floor, which is .006 at its highest, by only .0004, so a
    /// thicker floor would bury them.
    /// </summary>
    public static readonly Vessel BarbecuePlate = new(
        new("BarbecuePlate", () => Tray(.56f, .34f, .024f, Metals.Iron))
        {
            Pieces = [new("Rings", PlateRings) { Shade = 0, CastsShadow = false }],
        },
        Hollow.Box(.52f, .3f, .006f, .024f)
    );

    public static readonly Vessel BarbecueGrill = new(
        new("BarbecueGrill", () => Grate(.58f, .37f, 17, .004f)),
        Hollow.Box(.54f, .34f, .012f, .03f)
    );

    public static readonly Vessel BarbecueSkewer = new(
        new("BarbecueSkewer", () => Part.Join(SkewerRests(), SkewerRails()))
        {
            // The crank is joined to the stick's own shape, so both turn as one about the same
            // axis.
            Pieces = [Spit(() => Part.Join(Stick(), Crank()))],
        },
        Hollow.Box(.46f, .3f, .006f, .014f)
    );

    private static Part MakeCuttingBoard()
    {
        var groove = new Paint(Palette.DarkWood, .15f);
        // Outline points are (distance from the edge, height), negative towards the middle.
        // Between -.016 and -.025 the top dips from .022 to .02, which makes a groove running
        // round the board.
        return Part.Sweep(
                .44f,
                .3f,
                .035f,
                .006f,
                new(-1, 0),
                new(0, 0),
                new(0, .022f),
                new(-.016f, .022f),
                new(-.018f, .02f),
                new(-.023f, .02f),
                new(-.025f, .022f),
                new(-.07f, .022f),
                new(-.11f, .022f),
                new(-1, .022f)
            )
            .Painted(p =>
            {
                // Half the board less its corner radius: .22 - .035 = .185 and .15 - .035 = .115.
                // What lies beyond that in both directions belongs to a rounded corner.
                var beyond = new Vector2(MathF.Abs(p.X) - .185f, MathF.Abs(p.Z) - .115f);
                var inset = .035f - Field.Corner(beyond.X, beyond.Y);
                // The band from .012 to .03 brackets the groove at .016 to .025. The height test
                // leaves out the flat top at .022, so only the dip turns dark; a groove moved in
                // the outline must be moved here as well.
                return p.Y > .015f && p.Y < .0215f && inset is > .012f and < .03f
                    ? groove
                    : Furniture.Wood.Grain(p, Palette.LightWood, .028f);
            });
    }

    /// <summary>
    /// The outline climbs the outer wall to the rim, then comes down inside to the floor. Surfaces
    /// that face almost straight up, which are the floor and the rim's top, get a slightly lighter
    /// paint, so the walls stand out from them.
    /// </summary>
    private static Part Tray(float width, float depth, float height, Paint paint) =>
        Part.Sweep(
                width,
                depth,
                .03f,
                .005f,
                new(-1, 0),
                new(-.016f, 0),
                new(-.004f, height - .004f),
                new(0, height),
                new(-.009f, height + .001f),
                new(-.02f, .006f),
                new(-1, .005f)
            )
            .Painted((_, normal) => normal.Y > .9f ? paint.To(Palette.White, .07f) : paint);

    /// <summary>
    /// A frame with parallel bars along z. Frame and bars share the middle height lift, so the
    /// bars' ends, at half the depth, run into the frame.
    /// </summary>
    private static Part Grate(float width, float depth, int bars, float thickness)
    {
        var lift = thickness * 2;
        var bar = Part.Tube(
            6,
            new(0, lift, -depth / 2, thickness),
            new(0, lift, depth / 2, thickness)
        );
        // The frame's outline returns to its first point, which closes it into a solid ring with
        // no floor.
        var parts = new List<Part>
        {
            Part.Sweep(
                width,
                depth,
                .04f,
                thickness,
                new(-thickness, lift - thickness * 1.4f),
                new(thickness, lift - thickness * 1.4f),
                new(thickness, lift + thickness * 1.4f),
                new(-thickness, lift + thickness * 1.4f),
                new(-thickness, lift - thickness * 1.4f)
            ),
        };
        // Starts at 1 because bars 0 and `bars` would coincide with the frame's sides, so 13 gives
        // 12 bars, .5 / 13 apart. The cast keeps i / bars from being cut to 0 by integer division.
        for (var i = 1; i < bars; i++)
            parts.Add(bar.At(width * ((float)i / bars - .5f), 0, 0));
        return Part.Join([.. parts]).Painted(Metal);
    }

    /// <summary>White, for the heat to colour.</summary>
    private static Part PlateRings() =>
        Part.Join([
                .. Enumerable
                    .Range(0, 3)
                    .Select(i =>
                        Part.Sweep(
                            .48f - .09f * i,
                            .26f - .09f * i,
                            .07f - .018f * i,
                            .0002f,
                            new(-.014f, .004f),
                            new(0, .004f),
                            new(0, .0064f),
                            new(-.014f, .0064f),
                            new(-.014f, .004f)
                        )
                    ),
            ])
            .Painted(Palette.White);

    /// <summary>The part of a skewer that turns. Its z axis runs along the stick, which lies along the tool's x.</summary>
    private static Prop Spit(Func<Part> shape) =>
        new("Spit")
        {
            At = new(0, SkewerHeight, 0),
            Pieces = [new("Stick", shape) { Turned = new(0, 90, 0) }],
        };

    /// <summary>
    /// Drawn along z with its middle on x = y = 0, the line it turns about; a shift off that line
    /// would make it wobble. It tapers to a point at -.28 and ends in a knob at .275.
    /// </summary>
    private static Part Stick() =>
        Part.Join(
            Part.Tube(
                    8,
                    new(0, 0, -.28f, .001f),
                    new(0, 0, -.255f, .0048f),
                    new(0, 0, .275f, .0048f)
                )
                .Painted(Metal),
            Part.Egg(.015f, .015f, .015f, 10).At(0, 0, .275f).Painted(new Paint(Palette.Coral, .5f))
        );

    /// <summary>
    /// Starts on the stick's end and carries the grip .055 off the axis. With its radius of .021
    /// the grip reaches .076 from the axis, so at SkewerHeight = .078 it clears y = 0 by only .002
    /// at the bottom of a turn.
    /// </summary>
    private static Part Crank() =>
        Part.Join(
            Part.Tube(8, new(0, 0, .275f, .008f), new(0, .055f, .28f, .008f)).Painted(Metal),
            Part.Tube(
                    12,
                    new(0, .055f, .278f, .013f),
                    new(0, .055f, .32f, .02f),
                    new(0, .055f, .345f, .021f)
                )
                .Painted(new Paint(Palette.Yellow, .5f))
        );

    /// <summary>Two pairs of crossed legs, in whose forks the stick lies.</summary>
    private static Part SkewerRests()
    {
        // Leans from z = .06 at the foot to -.025 at the top and passes z = 0 at a height of about
        // .066. That is where it crosses its partner, some .012 below the stick's axis.
        var leg = Part.Tube(
            8,
            new(RestX, .008f, .06f, .006f),
            new(RestX, SkewerHeight + .012f, -.025f, .006f)
        );
        // Turning alone would carry the second leg to the other end of the tool. Mirroring first
        // brings it back to the same x, so only its lean is reversed and the two cross.
        var rest = Part.Join(leg, leg.Mirrored().TurnY(180)).Painted(new Paint(Palette.Teal, .5f));
        return Part.Join(rest, rest.Mirrored());
    }

    /// <summary>They carry the rests across the barbecue's tub.</summary>
    private static Part SkewerRails()
    {
        // Uses the legs' x, so that their feet at z = .06 and -.06 stand over it. At .42 it is
        // longer than the Hollow's depth of .3.
        var rail = Part.Box(.024f, .012f, .42f, .005f, steps: 2).At(RestX, .002f, 0).Painted(Metal);
        return Part.Join(rail, rail.Mirrored());
    }
}
