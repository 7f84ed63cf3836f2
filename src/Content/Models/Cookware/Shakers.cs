/*
 * Models shakers and bottles out of lathed outlines, tubes, eggs and boxes, which are painted and
 * joined into one Part. Each field gives its Prop a function that makes the shape, and the shape
 * methods share no state, so they can run in any order. Lengths are in metres, and an outline
 * lists pairs of radius and height. A cap or nozzle starts a few millimetres below the top of its
 * body, so that no gap shows between them. For a ring, a copy is moved out from the y axis first
 * and turned about it afterwards; in the other order it would only turn on the spot.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Cookware.Metals;

namespace Saucepan.Content.Models.Cookware;

/// <summary>
/// Shakers and bottles, each with an outline of its own. They stand on y = 0, and those of the condiments' box are at
/// most 12 cm high and 6.4 cm wide, so that two rows fit into the picture behind a dish.
/// </summary>
public static class Shakers
{
    public static readonly Prop Salt = new("Salt", SaltShaker);

    /// <summary>
    /// The head is a piece of its own, but is modelled in the same coordinates as the body: its egg
    /// spans .072 to .104 and so sinks into the metal ring, which ends at .077. Raising one means
    /// raising the other.
    /// </summary>
    public static readonly Prop Pepper = new("Pepper", Mill) { Pieces = [new("Head", MillHead)] };

    /// <summary>
    /// Seven sepals go round the foot, so their angle is worked out in floats: 360f / 7 is about
    /// 51.43 degrees. Whole numbers would give 51 and leave one gap 3 degrees wider than the rest.
    /// </summary>
    public static readonly Prop Chili = new("Chili", ChiliPod);

    public static readonly Prop Dressing = new("Dressing", Carafe);

    public static readonly Prop Ketchup = new("Ketchup", TomatoBottle);

    public static readonly Prop Mustard = new("Mustard", MustardBottle);

    public static readonly Prop Mayonnaise = new("Mayonnaise", EggBottle);

    public static readonly Prop Chocolate = new("Chocolate", ChocolateBottle);

    /// <summary>
    /// The can is modelled .216 high and shrunk as a whole, which makes it about 15.6 cm high and
    /// 4.6 cm wide.
    /// </summary>
    public static readonly Prop WhippedCream = new("WhippedCream", () => Can().Scaled(.72f));

    /// <summary>
    /// The outlines given here begin and end at radius 0, which closes the shape at the bottom and
    /// the top without separate lids.
    /// </summary>
    private static Part Turned(Paint paint, float rounding, params Vector2[] outline) =>
        Part.Lathe(rounding, 24, outline).Painted(paint);

    /// <summary>A screw cap with a pointed spout, from one height to another.</summary>
    private static Part Nozzle(Paint paint, float radius, float from, float to) =>
        Turned(
            paint.WithGloss(.45f),
            .003f,
            new(0, from),
            new(radius, from),
            new(radius, from + .009f),
            new(.007f, from + .014f),
            new(.003f, to),
            new(0, to)
        );

    /// <summary>
    /// One hole in the middle and six round it, 60 degrees apart. The ring lies .4 mm lower than
    /// the middle, towards the rounded edge of the cap. The height must be that of the cap's top,
    /// or the flat eggs float or vanish inside it.
    /// </summary>
    private static Part Holes(float height)
    {
        var hole = Part.Egg(.0019f, .001f, .0019f, 6).Painted(Palette.Pan);
        return Part.Join([
            hole.At(0, height, 0),
            .. Enumerable
                .Range(0, 6)
                .Select(i => hole.At(.0075f, height - .0004f, 0).TurnY(i * 60)),
        ]);
    }

    /// <summary>
    /// The cap starts at .068, inside the body that ends at .072. The eight dots have their centres
    /// at .0255, just within the body's radius of .026 at that height, so of their .0012 depth only
    /// about .7 mm stands out.
    /// </summary>
    private static Part SaltShaker() =>
        Part.Join([
            Turned(
                new(Palette.White, .55f),
                .009f,
                new(0, 0),
                new(.029f, 0),
                new(.026f, .04f),
                new(.019f, .072f),
                new(0, .072f)
            ),
            Turned(
                new("62B8D6", .55f),
                .007f,
                new(0, .068f),
                new(.023f, .068f),
                new(.022f, .085f),
                new(.012f, .094f),
                new(0, .094f)
            ),
            Holes(.094f),
            .. Enumerable
                .Range(0, 8)
                .Select(i =>
                    Part.Egg(.0045f, .0045f, .0012f, 10)
                        .Painted("62B8D6")
                        .At(0, .04f, .0255f)
                        .TurnY(i * 45)
                ),
        ]);

    /// <summary>
    /// The metal ring runs from .071 to .077 and covers the seam between the body, which ends at
    /// .074, and the separate head.
    /// </summary>
    private static Part Mill() =>
        Part.Join(
            Turned(
                new("7A5040", .45f),
                .007f,
                new(0, 0),
                new(.026f, 0),
                new(.026f, .018f),
                new(.014f, .048f),
                new(.023f, .072f),
                new(0, .074f)
            ),
            Turned(Metal, .002f, new(0, .071f), new(.021f, .071f), new(.021f, .077f), new(0, .077f))
        );

    /// <summary>
    /// The crank starts inside the head, at .1 where the egg reaches .104, then bends and runs out
    /// along +x to the knob. The knob is the highest point: .112 + .007 = .119, just under the 12
    /// cm limit.
    /// </summary>
    private static Part MillHead() =>
        Part.Join(
            Part.Egg(.023f, .016f, .023f).Painted(new Paint("7A5040", .45f)).At(0, .088f, 0),
            Part.Tube(
                    8,
                    new(0, .1f, 0, .003f),
                    new(.002f, .107f, 0, .0025f),
                    new(.024f, .107f, 0, .0025f)
                )
                .Painted(Metal),
            Part.Egg(.006f, .007f, .006f, 10)
                .Painted(new Paint(Palette.Coral, .5f))
                .At(.025f, .112f, 0)
        );

    /// <summary>A fat pod that stands on its shoulders and sprinkles from its curled tip.</summary>
    private static Part ChiliPod() =>
        Part.Join([
            Part.Tube(
                    18,
                    new(0, .026f, 0, .022f),
                    new(.004f, .05f, 0, .02f),
                    new(.011f, .078f, 0, .014f),
                    new(.009f, .1f, 0, .008f),
                    new(0, .113f, 0, .0035f)
                )
                .Painted(new Paint("D9261C", .65f)),
            Turned(
                new(Palette.DeepLeaf, .35f),
                .005f,
                new(0, 0),
                new(.026f, 0),
                new(.025f, .02f),
                new(0, .02f)
            ),
            .. Enumerable
                .Range(0, 7)
                .Select(i =>
                    Part.Egg(.009f, .016f, .004f, 10)
                        .Painted(Palette.DeepLeaf)
                        .At(0, .023f, .0215f)
                        .TurnY(i * 360f / 7)
                ),
        ]);

    /// <summary>
    /// The outline has points at .054 and .057 only to bring the two colours close together: the
    /// paint changes at .0555, between them, so move all three numbers together to alter the
    /// filling's level. The handle's ends lie just inside the wall. The leaf is turned before it is
    /// moved, and its 16 degrees match the wall, which loses .011 of radius over .038 of height; at
    /// .033 the wall is about .025 from the axis, where the leaf sits.
    /// </summary>
    private static Part Carafe() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    24,
                    new(0, 0),
                    new(.028f, 0),
                    new(.03f, .016f),
                    new(.019f, .054f),
                    new(.018f, .057f),
                    new(.008f, .085f),
                    new(.013f, .108f),
                    new(0, .108f)
                )
                .Painted(p => new Paint(p.Y < .0555f ? "C4CE4A" : "E3F2E4", .7f)),
            Part.Tube(
                    8,
                    new(.009f, .094f, 0, .003f),
                    new(.026f, .088f, 0, .003f),
                    new(.029f, .068f, 0, .003f),
                    new(.019f, .05f, 0, .003f)
                )
                .Painted(new Paint("E3F2E4", .7f)),
            Nozzle(Palette.Wood, .009f, .1f, .118f),
            Part.Egg(.005f, .011f, .002f, 10)
                .Painted(Palette.DeepLeaf)
                .TurnZ(-35)
                .TurnX(-16)
                .At(0, .033f, .025f)
        );

    /// <summary>
    /// A nozzle's collar takes up the first .014 above its start, so its tip has to be higher than
    /// that; here it runs from .07 to .108. The five leaves are tilted by 26 degrees before they
    /// are moved out, which lowers their outer ends over the shoulder, and 72 degrees apart they
    /// close the circle.
    /// </summary>
    private static Part TomatoBottle() =>
        Part.Join([
            Turned(
                new(Palette.Tomato, .6f),
                .016f,
                new(0, 0),
                new(.022f, 0),
                new(.033f, .026f),
                new(.032f, .056f),
                new(.015f, .074f),
                new(0, .074f)
            ),
            Nozzle(Palette.DeepLeaf, .01f, .07f, .108f),
            .. Enumerable
                .Range(0, 5)
                .Select(i =>
                    Part.Egg(.0065f, .003f, .014f, 10)
                        .Painted(Palette.DeepLeaf)
                        .TurnX(26)
                        .At(0, .072f, .017f)
                        .TurnY(i * 72)
                ),
        ]);

    /// <summary>
    /// The layers are stacked outwards so that no two surfaces coincide: the body has radius .021,
    /// the label .0218, and the egg on it reaches .0215 + .002 = .0235. The nozzle ends at .12,
    /// exactly the height limit, so the bottle can't grow without a shorter spout.
    /// </summary>
    private static Part MustardBottle() =>
        Part.Join(
            Turned(
                new("F5B914", .5f),
                .007f,
                new(0, 0),
                new(.021f, 0),
                new(.021f, .076f),
                new(.014f, .084f),
                new(0, .084f)
            ),
            Turned(
                new(Palette.Cream, .3f),
                .001f,
                new(0, .028f),
                new(.0218f, .028f),
                new(.0218f, .058f),
                new(0, .058f)
            ),
            Part.Egg(.008f, .009f, .002f, 12).Painted("C98A12").At(0, .043f, .0215f),
            Nozzle("A8622A", .016f, .081f, .12f)
        );

    /// <summary>
    /// The yolk leans back by 12 degrees because the wall does: it narrows from .032 to .024
    /// between the heights .028 and .066. At .044 the wall's radius is about .0286 and the yolk
    /// reaches .0315, so it bulges by some 3 mm.
    /// </summary>
    private static Part EggBottle() =>
        Part.Join(
            Turned(
                new("FFF6DC", .5f),
                .016f,
                new(0, 0),
                new(.022f, 0),
                new(.032f, .028f),
                new(.024f, .066f),
                new(.011f, .086f),
                new(0, .086f)
            ),
            Part.Egg(.012f, .012f, .005f, 14)
                .Painted(new Paint("FFB524", .6f))
                .TurnX(-12)
                .At(0, .044f, .0265f),
            Nozzle("5A9FE0", .013f, .08f, .114f)
        );

    /// <summary>
    /// The box is centred on its origin, so it is lifted by half its height to stand on y = 0. The
    /// squares fill two columns and three rows: i % 2 picks the column and the whole-number
    /// division i / 2 the row, so i = 3 lands at x = .01, y = .041. Their centres lie on the front
    /// face, at half the depth of .034, so half of each square's .006 stands out.
    /// </summary>
    private static Part ChocolateBottle() =>
        Part.Join([
            Part.Box(.056f, .082f, .034f, .012f, steps: 2)
                .Painted(new Paint("6E3E28", .5f))
                .At(0, .041f, 0),
            .. Enumerable
                .Range(0, 6)
                .Select(i =>
                    Part.Box(.017f, .017f, .006f, .0025f)
                        .Painted(new Paint("8A5238", .5f))
                        .At(i % 2 * .02f - .01f, .021f + i / 2 * .02f, .017f)
                ),
            Nozzle(Palette.Pink, .014f, .08f, .118f),
        ]);

    /// <summary>
    /// As in Carafe, two close points, here .06 and .062, enclose the height where the paint
    /// changes and keep the border narrow. The sizes are those before WhippedCream shrinks the can,
    /// so a length meant for the finished model must be divided by .72 first.
    /// </summary>
    private static Part Can() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    30,
                    new(0, 0),
                    new(.032f, 0),
                    new(.032f, .06f),
                    new(.032f, .062f),
                    new(.032f, .15f),
                    new(.02f, .17f),
                    new(0, .17f)
                )
                .Painted(p =>
                    p.Y < .061f ? new Paint(Palette.LightCoral, .5f) : new Paint(Palette.White, .5f)
                ),
            Part.Lathe(
                    .004f,
                    18,
                    new(0, .165f),
                    new(.014f, .165f),
                    new(.012f, .18f),
                    new(.006f, .188f),
                    new(.005f, .215f),
                    new(0, .216f)
                )
                .Painted(new Paint(Palette.Pink, .45f))
        );
}
