/*
 * Builds the vessels of the stove and the parts that move on them. Each vessel joins a model with
 * a hollow, and lids, oil and baskets are pieces with a place of their own, so they can move apart
 * from the body. Most bodies go through Glaze.Turned, which takes the highest point of an outline
 * as the border between outside and inside. Rims, hollows, pieces and handles are matched by plain
 * numbers, so a changed outline usually means changing the others too.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Cookware.Metals;

namespace Saucepan.Content.Models.Cookware;

/// <summary>What stands on the stove. Everything rests on y = 0; pans point their handle along +x.</summary>
public static class Pots
{
    /// <summary>
    /// In the basket's own space, from its floor to its top ring; the rings, the ribs and the start
    /// of the handle all use it.
    /// </summary>
    internal const float BasketHeight = .069f;

    /// <summary>
    /// Shared by the lid's shape and RoomUnderLid, so that the room for food follows the lid's
    /// width.
    /// </summary>
    private const float SteamerLidRadius = .116f;

    /// <summary>Where the steamer's lid lies.</summary>
    internal static readonly Vector3 SteamerRim = new(0, .089f, 0);

    private static readonly Paint Teal = new("4FB8B0", .5f);
    private static readonly Paint Red = new("F0705A", .45f);
    private static readonly Paint Enamel = new("F3EDE6", .35f);
    private static readonly Paint Grip = new("F6C98F", .3f);

    /// <summary>
    /// The lid lies at .155, the top of PotBody's rim, and its edge of .132 + .002 matches the
    /// rim's outer .134.
    /// </summary>
    public static readonly Vessel Pot = new(
        new("Pot", MakePot)
        {
            Pieces = [new Prop("Lid", () => Lid(.132f, Teal)) { At = new(0, .155f, 0) }],
        },
        Hollow.Round(.115f, .012f, .119f, .15f)
    );

    public static readonly Vessel Pan = new(
        new("Pan", MakePan),
        Hollow.Round(.106f, .01f, .136f, .046f)
    );

    /// <summary>
    /// The hollow's wall is straight while the wok's is curved, so it runs inside the curve: at a
    /// height of .046 it is at about .109, where the metal is at .126.
    /// </summary>
    public static readonly Vessel Wok = new(
        new("Wok", MakeWok),
        Hollow.Round(.06f, .012f, .165f, .085f)
    );

    /// <summary>A pot of oil with a basket that hangs in it or above it.</summary>
    public static readonly Vessel DeepFryer = Fryer("DeepFryer", Palette.Yellow);

    /// <summary>Its basket goes down by itself, so it has another colour.</summary>
    public static readonly Vessel FryingPot = Fryer("FryingPot", Palette.Coral);

    /// <summary>
    /// SteamerRim is read while this field is being set, and static fields are set from top to
    /// bottom, so it must stay declared above. Declared below, it would still be zero and the lid
    /// would lie on the ground.
    /// </summary>
    public static readonly Vessel Steamer = new(
        new("Steamer", MakeSteamer) { Pieces = [new Prop("Lid", SteamerLid) { At = SteamerRim }] },
        Hollow.Round(.102f, .027f, .105f, .085f)
    );

    public static readonly Vessel Strainer = new(
        new("Strainer", MakeStrainer),
        Hollow.Round(.07f, .022f, .125f, .105f)
    );

    /// <summary>The level surface of water or oil; its material gives the colour.</summary>
    internal static Part Surface(float radius) =>
        Part.Lathe(
                0,
                44,
                new(radius, -.001f),
                new(radius - .004f, 0),
                new(radius / 2, 0),
                new(0, 0)
            )
            .Painted(new Paint("FFFFFF", .7f));

    internal static Part MakePot() => Part.Join(PotBody(), Ears(.134f, .112f));

    internal static Part MakeFryer(string color) =>
        Part.Join(FryerBody(new(color, .45f)), Ears(.14f, .07f));

    /// <summary>
    /// The lid's edge comes to .118, a little beyond the steamer's scaled outer radius of about
    /// .116.
    /// </summary>
    internal static Part SteamerLid() => Lid(SteamerLidRadius, Grip);

    /// <summary>How high food can stand under the steamer's lid at a place, seen from the middle of the rim.</summary>
    internal static float RoomUnderLid(Vector3 place)
    {
        // Treats the lid as a flattened dome and ignores the place's height. In the middle there
        // is .034 of room; halfway out, at .058, it is .034 * .866, or about .029. From .116
        // outwards it is 0, because Max keeps the root from going negative and giving NaN.
        var aside = (place with { Y = 0 }).Length() / SteamerLidRadius;
        return .034f * MathF.Sqrt(MathF.Max(0, 1 - aside * aside));
    }

    /// <summary>
    /// The hollow's floor is that of the basket, not of the pot: both are at .045 with a radius of
    /// .108, so food rests on the wire, 33 mm below the oil at .078. The oil's radius of .125 just
    /// meets the pot's inner wall at that height.
    /// </summary>
    private static Vessel Fryer(string name, string color) =>
        new(
            new(name, () => MakeFryer(color))
            {
                Pieces =
                [
                    new Prop("Oil", () => Surface(.125f)) { At = new(0, .078f, 0), Shade = 0 },
                    new Prop("Basket", Basket) { At = new(0, .045f, 0) },
                ],
            },
            Hollow.Round(.108f, .045f, .112f, .11f)
        );

    /// <summary>
    /// Glaze.Turned needs one highest point with another after it. Here that is (.118, .155): the
    /// points before it are the outside, and the two after it are the inner wall and floor.
    /// </summary>
    private static Part PotBody() =>
        Glaze.Turned(
            Teal,
            Enamel,
            .012f,
            44,
            new(0, 0),
            new(.118f, 0),
            new(.126f, .04f),
            new(.126f, .144f),
            new(.134f, .152f),
            new(.118f, .155f),
            new(.117f, .014f),
            new(0, .012f)
        );

    private static Part FryerBody(Paint paint) =>
        Glaze.Turned(
            paint,
            new("B5763A", .35f),
            .01f,
            44,
            new(0, 0),
            new(.125f, 0),
            new(.134f, .03f),
            new(.136f, .1f),
            new(.142f, .108f),
            new(.126f, .11f),
            new(.124f, .016f),
            new(0, .014f)
        );

    /// <summary>Two bow handles at the sides.</summary>
    private static Part Ears(float radius, float height)
    {
        // The ends lie at radius - .012 and z = .036. For the pot that is about .127 from the
        // middle, right at the wall's .126, so the bow seems to grow out of it. Mirroring gives
        // the ear on the other side.
        var ear = Part.Tube(
                10,
                new(radius - .012f, height, -.036f, .009f),
                new(radius + .02f, height + .005f, -.032f, .01f),
                new(radius + .029f, height + .007f, 0, .011f),
                new(radius + .02f, height + .005f, .032f, .01f),
                new(radius - .012f, height, .036f, .009f)
            )
            .Painted(Grip);
        return Part.Join(ear, ear.Mirrored());
    }

    /// <summary>Lies on a rim at y = 0.</summary>
    private static Part Lid(float radius, Paint paint) =>
        Part.Join(
            Part.Lathe(
                    .01f,
                    40,
                    new(radius - .014f, -.004f),
                    new(radius + .002f, 0),
                    new(radius, .01f),
                    new(radius * .55f, .034f),
                    new(0, .04f)
                )
                .Painted(paint),
            Part.Lathe(
                    .008f,
                    18,
                    new(.011f, .036f),
                    new(.012f, .05f),
                    new(.024f, .056f),
                    new(.02f, .072f),
                    new(0, .074f)
                )
                .Painted(Grip)
        );

    /// <summary>
    /// The grip starts at .205, before the dark neck ends at .21, and is thicker there, .016
    /// against .014, so it hides the neck's end.
    /// </summary>
    internal static Part MakePan() =>
        Part.Join(
            Glaze.Turned(
                Red,
                Iron,
                .01f,
                48,
                new(0, 0),
                new(.112f, 0),
                new(.146f, .046f),
                new(.136f, .049f),
                new(.105f, .012f),
                new(0, .01f)
            ),
            Part.Tube(
                    12,
                    new(.138f, .036f, 0, .011f),
                    new(.175f, .046f, 0, .011f),
                    new(.21f, .052f, 0, .014f)
                )
                .Painted(new Paint("5B4A4F", .3f)),
            Part.Tube(
                    12,
                    new(.205f, .052f, 0, .016f),
                    new(.255f, .058f, 0, .0195f),
                    new(.315f, .063f, 0, .016f)
                )
                .Painted(Grip)
        );

    private static Part MakeWok()
    {
        var handle = Part.Join(
            Part.Tube(12, new(.165f, .08f, 0, .01f), new(.2f, .092f, 0, .011f)).Painted(Iron),
            Part.Tube(
                    12,
                    new(.2f, .092f, 0, .0145f),
                    new(.25f, .106f, 0, .018f),
                    new(.31f, .12f, 0, .015f)
                )
                .Painted(Grip)
        );
        // The rim is the point at .093. The last tube is a small bow at -x, opposite the long
        // handle.
        return Part.Join(
            Glaze.Turned(
                new("4A4250", .4f),
                Iron,
                .02f,
                48,
                new(0, 0),
                new(.062f, 0),
                new(.135f, .04f),
                new(.174f, .09f),
                new(.166f, .093f),
                new(.126f, .046f),
                new(.058f, .011f),
                new(0, .01f)
            ),
            handle,
            Part.Tube(
                    10,
                    new(-.165f, .085f, -.03f, .008f),
                    new(-.196f, .095f, -.02f, .009f),
                    new(-.196f, .095f, .02f, .009f),
                    new(-.165f, .085f, .03f, .008f)
                )
                .Painted(Grip)
        );
    }

    /// <summary>A wire basket with a long handle; its floor is y = 0.</summary>
    internal static Part Basket()
    {
        var parts = new List<Part>();
        // The rings widen from .108 to .114 while they rise evenly from 0 to BasketHeight, and the
        // top one is thicker. The ribs lean by the same 6 mm and so touch them all.
        for (var ring = 0; ring < 4; ring++)
            parts.Add(
                Hoop(.108f + .002f * ring, ring * BasketHeight / 3, ring == 3 ? .005f : .0028f)
            );
        var rib = Part.Tube(5, new(0, 0, .108f, .0026f), new(0, BasketHeight, .114f, .0026f));
        for (var i = 0; i < 16; i++)
            parts.Add(rib.TurnY(i * 22.5f));
        var wire = Part.Tube(5, new(-.1f, 0, 0, .0024f), new(.1f, 0, 0, .0024f));
        // Five wires each way, 35 mm apart from -.07 to .07, make the floor. A crossing wire is
        // turned about its own middle before it is moved aside.
        for (var i = -2; i <= 2; i++)
        {
            parts.Add(wire.At(0, 0, i * .035f));
            parts.Add(wire.TurnY(90).At(i * .035f, 0, 0));
        }
        return Part.Join(
            Part.Join([.. parts]).Painted(Metal),
            Part.Tube(
                    8,
                    new(.11f, BasketHeight, 0, .006f),
                    new(.135f, .085f, 0, .006f),
                    new(.16f, .09f, 0, .007f)
                )
                .Painted(Metal),
            Part.Tube(12, new(.155f, .09f, 0, .013f), new(.225f, .097f, 0, .015f)).Painted(Red)
        );
    }

    /// <summary>A lying ring of wire.</summary>
    private static Part Hoop(float radius, float height, float thickness) =>
        Part.Lathe(
                thickness * .6f,
                28,
                new(radius, height - thickness),
                new(radius + thickness, height),
                new(radius, height + thickness),
                new(radius - thickness, height),
                new(radius, height - thickness)
            )
            .Painted(Metal);

    /// <summary>A bamboo steamer that fits into the pot, lined with a leaf on which pale food shows.</summary>
    internal static Part MakeSteamer()
    {
        var band = new Paint(Palette.DarkWood, .25f);
        // The paint is chosen before the scaling, so its limits are in the unscaled outline. There
        // the points at .018 and .022, and at .078 and .082, lie on both sides of the bands'
        // borders to keep them sharp. Scaled by .89, the floor's .03 becomes .027, as in the
        // hollow, and the top's .1 becomes SteamerRim's .089.
        return Part.Lathe(
                .006f,
                44,
                new(0, .02f),
                new(.12f, .02f),
                new(.124f, 0),
                new(.13f, 0),
                new(.13f, .018f),
                new(.13f, .022f),
                new(.13f, .078f),
                new(.13f, .082f),
                new(.13f, .1f),
                new(.119f, .1f),
                new(.117f, .032f),
                new(0, .03f)
            )
            .Painted(p =>
                Shape.Radius(p) > .128f && p.Y is < .02f or > .08f ? band
                : p.Y < .034f
                    ? new Paint("5C9A48", .3f).To(
                        "86B862",
                        Shape.Soft(
                            .012f,
                            0,
                            MathF.Abs(Shape.Stripe(Shape.Angle(p), MathF.Tau / 11)) * .1f
                        )
                    )
                : new Paint("F0CB93", .25f)
            )
            .Scaled(.89f);
    }

    private static Part MakeStrainer()
    {
        var holes = new Paint("8E99A6", .4f);
        // The hollow's straight wall runs inside this curved one: at a height of .038 it is at
        // about .081, where the metal is at .094.
        return Part.Join(
            Part.Lathe(
                    .012f,
                    44,
                    new(.05f, 0),
                    new(.056f, 0),
                    new(.062f, .012f),
                    new(.1f, .03f),
                    new(.13f, .1f),
                    new(.142f, .108f),
                    new(.126f, .111f),
                    new(.094f, .038f),
                    new(.06f, .022f),
                    new(0, .02f)
                )
                .Painted(Metal),
            Dots(holes),
            Ears(.142f, .098f)
        );
    }

    /// <summary>The strainer's holes, as dark dots on both sides of its wall.</summary>
    private static Part Dots(Paint paint)
    {
        // Two shallow caps facing apart, 5.8 mm from the middle, with nothing between them,
        // because the wall hides that place.
        var end = Part.Lathe(0, 8, new(.0045f, .0056f), new(0, .0058f));
        var dot = Part.Join(end, end.TurnX(180)).Painted(paint);
        var parts = new List<Part>();
        // Three rows of 18, 20 degrees apart, with the middle row shifted by 10. Each row is 18 mm
        // higher and 7.7 mm further out, which follows the wall's lean of about 23 degrees; the
        // turn of 113.5 is that lean added to a right angle, so the caps lie flat against the
        // wall.
        for (var row = 0; row < 3; row++)
        for (var i = 0; i < 18; i++)
            parts.Add(
                dot.TurnX(113.5f)
                    .At(0, .054f + row * .018f, .1055f + row * .0077f)
                    .TurnY((i + row % 2 * .5f) * 20)
            );
        return Part.Join([.. parts]);
    }
}
