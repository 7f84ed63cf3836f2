/*
 * Holds the toppings as ready props, each with a delegate that builds its shape from parts. Loose
 * toppings go through Scatter, which places numbered bits over a dome, and Heap puts such bits on
 * a coloured mound; basil, lemon wedge and olive are put together by hand. The number given to a
 * bit also picks its colour or tilt, so nothing is random and a shape comes out the same each
 * time. Small gives all of them the same shade and switches their shadows off.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Foods;

/// <summary>The small things in the bowls of the condiments' boxes. They lie round their origin, in metres.</summary>
internal static class Toppings
{
    /// <summary>
    /// In degrees, as TurnY takes them. Turned by this much from one bit to the next, the bits form
    /// no spokes.
    /// </summary>
    private const float GoldenAngle = 137.5f;

    /// <summary>
    /// Picked by i % Length, so the 30 sprinkles get five of each colour. Static fields are filled
    /// from top to bottom, so standing above the props the array is ready before their shapes can
    /// ask for it.
    /// </summary>
    private static readonly string[] Candy =
    [
        Palette.Pink,
        Palette.Yellow,
        "5AB8F0",
        Palette.Leaf,
        Palette.White,
        "B57BE8",
    ];

    public static readonly Prop Herbs = Small(
        "Herbs",
        () =>
            Heap(
                "4C9432",
                44,
                i =>
                    Part.Egg(.0052f, .0012f, .003f, 6)
                        .Painted(i % 3 == 0 ? Palette.Leaf : Palette.DeepLeaf)
            )
    );

    /// <summary>
    /// One seed in seven is dark: 8 of the 56.
    /// </summary>
    public static readonly Prop Sesame = Small(
        "Sesame",
        () =>
            Heap(
                "DDB878",
                56,
                i => Part.Egg(.0036f, .0014f, .002f, 6).Painted(i % 7 == 0 ? "6B4A38" : "FBEBC8")
            )
    );

    public static readonly Prop GratedCheese = Small(
        "GratedCheese",
        () =>
            Heap(
                "F2B22E",
                30,
                i =>
                    Part.Tube(
                            5,
                            new(-.009f, 0, 0, .0017f),
                            new(0, .002f, .002f, .002f),
                            new(.009f, 0, 0, .0017f)
                        )
                        .Painted(i % 2 == 0 ? "FFD95A" : "FFC93C")
            )
    );

    public static readonly Prop Basil = Small("Basil", Sprig);

    public static readonly Prop LemonWedge = Small("LemonWedge", Wedge);

    /// <summary>
    /// The red filling reaches .0155 + .004 = .0195 along Z, while the olive ends at .018, so it
    /// stands out by .0015. Both are joined first and tilted as one.
    /// </summary>
    public static readonly Prop Olive = Small(
        "Olive",
        () =>
            Part.Join(
                    Part.Egg(.0135f, .0135f, .018f).Painted(new Paint("8FA832", .65f)),
                    Part.Egg(.0065f, .0065f, .004f, 10)
                        .Painted(new Paint(Palette.Tomato, .6f))
                        .At(0, 0, .0155f)
                )
                .TurnX(-20)
                .TurnY(35)
    );

    public static readonly Prop Sprinkles = Small(
        "Sprinkles",
        () =>
            Scatter(
                30,
                .018f,
                .005f,
                i =>
                    Part.Tube(5, new(-.004f, 0, 0, .0017f), new(.004f, 0, 0, .0017f))
                        .Painted(new Paint(Candy[i % Candy.Length], .5f))
            )
    );

    /// <summary>
    /// The outline goes from the axis out and back to it, which closes the lathe at both ends. The
    /// tilt is (i % 3) * 40, so the four pieces get 0, 40, 80 and 0 degrees on top of the one from
    /// Scatter.
    /// </summary>
    public static readonly Prop Marshmallows = Small(
        "Marshmallows",
        () =>
            Scatter(
                4,
                .0135f,
                .006f,
                i =>
                    Part.Lathe(
                            .003f,
                            12,
                            new(0, -.007f),
                            new(.0075f, -.007f),
                            new(.0075f, .007f),
                            new(0, .007f)
                        )
                        .Painted(new Paint(i % 2 == 0 ? "FFB8C8" : Palette.White, .1f))
                        .TurnX(i % 3 * 40)
            )
    );

    /// <summary>White; the material colours them.</summary>
    public static readonly Prop FruitLoops = Small(
        "FruitLoops",
        () => Scatter(4, .0145f, .007f, _ => Loop())
    );

    private static Prop Small(string name, Func<Part> shape) =>
        new(name, shape) { Shade = .5f, CastsShadow = false };

    /// <summary>
    /// The mound's top lies at .012 - .003 = .009 and the first bits near .0105, so they rest
    /// slightly above it. Ground is what shows between them.
    /// </summary>
    private static Part Heap(Paint ground, int count, Func<int, Part> bit) =>
        Part.Join(
            Part.Egg(.023f, .012f, .023f, 12).Painted(ground).At(0, -.003f, 0),
            Scatter(count, .023f, .0105f, bit)
        );

    /// <summary>Bits spread evenly over a dome, each turned its own way.</summary>
    private static Part Scatter(int count, float radius, float height, Func<int, Part> bit) =>
        Part.Join([
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    // With share as the part of the area already used, the square root for the
                    // radius spreads bits evenly, and the one for the height puts them on a dome.
                    // For four bits it is .025, .275, .525 and .775. The .1 keeps the first bit
                    // just off the middle, and share stays below 1, so the root of 1 - share is
                    // real.
                    var share = (i + .1f) / count;
                    // Order matters: the bit gets its own heading and a tilt that grows to nearly
                    // 40 degrees at the rim while still at the origin, is then moved out along Z,
                    // and the last turn carries it round the middle.
                    return bit(i)
                        .TurnY(i * 83)
                        .TurnX(share * 40)
                        .At(
                            0,
                            height * MathF.Sqrt(1 - share) - share * .002f,
                            radius * MathF.Sqrt(share)
                        )
                        .TurnY(i * GoldenAngle);
                }),
        ]);

    /// <summary>
    /// Nine points make eight sides: the last, at a full turn, falls on the first and closes the
    /// ring. The hole has a radius of about .006 - .0031 = .0029.
    /// </summary>
    private static Part Loop() =>
        Part.Tube(
                8,
                [
                    .. Enumerable
                        .Range(0, 9)
                        .Select(static i => new Vector4(
                            .006f * MathF.Cos(i * MathF.Tau / 8),
                            0,
                            .006f * MathF.Sin(i * MathF.Tau / 8),
                            .0031f
                        )),
                ]
            )
            .Painted(new Paint("FFFFFF", .15f));

    private static Part Sprig()
    {
        return Part.Join(
                Part.Tube(6, new(0, 0, .028f, .0017f), new(0, .002f, -.008f, .0014f))
                    .Painted(Palette.Leaf),
                Leaf(1, 68, .01f),
                Leaf(1, -68, .01f),
                Leaf(.72f, 40, -.004f).At(0, .003f, 0),
                Leaf(.72f, -40, -.004f).At(0, .003f, 0),
                Leaf(.8f, 0, -.006f).At(0, .005f, 0)
            )
            .TurnY(-20);

        // Moving the blade by its half length .016 brings its base to the origin, so tilt, scale
        // and turn all pivot where it meets the stalk; along slides it down the stalk afterwards
        // and is not scaled. The small egg reaches to -.020 and forms the tip, and the rib is
        // .0004 higher than the blade, so it shows.
        static Part Leaf(float size, float turn, float along) =>
            Part.Join(
                    Part.Egg(.0105f, .003f, .016f, 12).Painted(new Paint("3F9E3A", .55f)),
                    Part.Egg(.0045f, .002f, .009f, 8)
                        .Painted(new Paint("3F9E3A", .55f))
                        .At(0, 0, -.011f),
                    Part.Egg(.0008f, .0034f, .014f, 8).Painted(Palette.Leaf)
                )
                .At(0, 0, -.016f)
                .TurnX(14)
                .Scaled(size)
                .TurnY(turn)
                .At(0, 0, along);
    }

    private static Part Wedge()
    {
        // The layers get thicker towards the inside, .012, .0135 and .015, so that pith and flesh
        // show on the cut faces and are not buried in the peel. Four segments of 41 degrees start
        // at 2, 47, 92 and 137, which leaves 4 degrees between them. With the gap they reach .0215
        // + .0028 = .0243, inside the pith's .0265.
        return Part.Join([
                Sector(.03f, 0, 180, .012f, 0).Painted(new Paint("FFD21F", .45f)),
                Sector(.0265f, 0, 180, .0135f, 0).Painted("FFFBE0"),
                .. Enumerable
                    .Range(0, 4)
                    .Select(i =>
                        Sector(.0215f, i * 45 + 2, 41, .015f, .0028f)
                            .Painted(new Paint("FFE45C", .65f))
                    ),
            ])
            .At(0, -.013f, 0)
            .TurnX(90)
            .TurnY(20);

        // Moved outwards from the middle of the fruit by the gap.
        static Part Sector(float radius, float from, float degrees, float thickness, float gap)
        {
            // Ten points span nine steps, so both ends of the angle are included.
            Vector2[] arc =
            [
                .. Enumerable.Range(0, 10).Select(i => Towards(from + degrees * i / 9) * radius),
            ];
            // Less than a half circle needs the middle of the fruit as its corner. At 180 degrees
            // the straight line between the arc's ends already runs through it.
            Vector2[] outline = degrees < 180 ? [Vector2.Zero, .. arc] : arc;
            // The outline is drawn round a point inside the sector and the part is then moved back
            // to it, with the gap added.
            var middle = Towards(from + degrees / 2) * radius * .55f;
            var place = middle + Towards(from + degrees / 2) * gap;
            return Part.Plate(thickness, .0012f, 0, [.. outline.Select(point => point - middle)])
                .At(place.X, place.Y, 0);
        }

        // CosPi and SinPi count in half turns and are exact at whole ones, so the ends of the half
        // circle lie level.
        static Vector2 Towards(float degrees) =>
            new(float.CosPi(degrees / 180), float.SinPi(degrees / 180));
    }
}
