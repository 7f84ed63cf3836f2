/*
 * Shapes the cutting tools from plates, tubes, boxes and turned parts. The knives are first built
 * with the blade starting at x = 0 and the handle on the negative side, then moved as a whole so
 * that their middle comes to the origin. Steel and Handle serve several of them. Paint that
 * depends on place is chosen in the coordinates a part has when Painted is called, so the order of
 * painting, turning and moving matters.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>
/// Tools that cut. A knife lies flat with its handle towards −x, its edge towards −y, and its middle at the origin.
/// </summary>
public static class Knives
{
    private static readonly Paint Edge = new("FFFFFF", .6f);
    private static readonly Paint Blade = new("CBD9E4", .7f);

    /// <summary>
    /// Steel measures its bright edge from the outline's first corner, so that corner must be the
    /// lower end at the handle. The edge is 9 mm high up to x = .1 and then rises by .4 per unit,
    /// to 29 mm at x = .15, to follow the curve up to the tip.
    /// </summary>
    public static readonly Prop ChefsKnife = new(
        "ChefsKnife",
        () =>
            Part.Join(
                    Steel(
                        new(0, 0),
                        new(.09f, -.006f),
                        new(.15f, .008f),
                        new(.178f, .034f),
                        new(.14f, .046f),
                        new(0, .05f)
                    ),
                    Handle(Palette.Coral, .025f)
                )
                .At(-.04f, -.024f, 0)
    );

    /// <summary>
    /// The small disc stands for the hole in the blade. Turned by 90 degrees, it reaches 4 mm to
    /// both sides of z = 0, so the dark spot shows on both faces.
    /// </summary>
    public static readonly Prop Cleaver = new(
        "Cleaver",
        () =>
            Part.Join(
                    Steel(new(0, -.03f), new(.15f, -.036f), new(.158f, .05f), new(0, .052f)),
                    Handle(Palette.Wood, .028f),
                    Part.Lathe(
                            .002f,
                            14,
                            new(0, -.004f),
                            new(.008f, -.004f),
                            new(.008f, .004f),
                            new(0, .004f)
                        )
                        .TurnX(90)
                        .At(.14f, .033f, 0)
                        .Painted(Palette.Pan)
                )
                .At(-.03f, -.01f, 0)
    );

    public static readonly Prop BreadKnife = new("BreadKnife", Serrated);

    /// <summary>
    /// The wheel is a piece of its own, built round its own origin, so it can turn about its hub.
    /// That hub lies between the ends of Roller's two prongs.
    /// </summary>
    public static readonly Prop PizzaKnife = new("PizzaKnife", Roller)
    {
        Pieces = [new Prop("Wheel", Wheel) { At = new(.07f, 0, 0) }],
    };

    public static readonly Prop Grater = new("Grater", MakeGrater);

    public static readonly Prop Slicer = new("Slicer", MakeSlicer);

    /// <summary>A blade with a bright edge below.</summary>
    private static Part Steel(params Vector2[] outline) =>
        Part.Plate(.004f, .0018f, .012f, outline)
            .Painted(p =>
                p.Y < outline[0].Y + .009f + MathF.Max(0, p.X - .1f) * .4f ? Edge : Blade
            );

    /// <summary>
    /// The height is that of the grip's middle line where it meets the blade, so callers set it to
    /// suit their blade.
    /// </summary>
    private static Part Handle(Paint paint, float height)
    {
        var grip = Part.Tube(
                14,
                new(-.008f, height, 0, .0105f),
                new(-.045f, height + .002f, 0, .0125f),
                new(-.085f, height - .002f, 0, .011f),
                new(-.112f, height - .006f, 0, .0125f)
            )
            .Painted(paint.WithGloss(.4f));
        // Reaches 12.8 mm to both sides, while the grip is at most 12.5 mm in radius, so the
        // rivet's ends show.
        var rivet = Part.Lathe(
                .002f,
                10,
                new(0, -.0128f),
                new(.0035f, -.0128f),
                new(.0035f, .0128f),
                new(0, .0128f)
            )
            .TurnX(90)
            .Painted("FFE9CF");
        // The collar spans x = -.008 to .004 and so covers the gap between the grip's start and
        // the blade's at 0. The second rivet sits 2 mm lower because the grip sinks there.
        return Part.Join(
            Part.Box(.012f, .03f, .013f, .005f, steps: 2)
                .Painted(new Paint("F6D27A", .4f))
                .At(-.002f, height, 0),
            grip,
            rivet.At(-.04f, height, 0),
            rivet.At(-.08f, height - .002f, 0)
        );
    }

    private static Part Serrated()
    {
        // Even points are tips at 0 and odd ones are notches 5 mm up. The last, i = 14, is a tip
        // at x = .193, so the outline can go on to the blade's rounded end at .2.
        var edge = Enumerable
            .Range(0, 15)
            .Select(i => new Vector2(.004f + i * .0135f, i % 2 == 0 ? 0 : .005f));
        return Part.Join(
                Part.Plate(
                        .004f,
                        .0015f,
                        0,
                        [.. edge, new(.2f, .016f), new(.192f, .031f), new(0, .034f)]
                    )
                    .Painted(p => p.Y < .01f ? Edge : Blade),
                Handle(Palette.Teal, .018f)
            )
            .At(-.045f, -.017f, 0);
    }

    private static Part Roller() =>
        Part.Join(
            Part.Tube(14, new(-.1f, 0, 0, .014f), new(-.05f, 0, 0, .017f), new(0, 0, 0, .0135f))
                .Painted(new Paint(Palette.Coral, .4f)),
            Part.Tube(8, new(0, 0, 0, .007f), new(.02f, 0, .01f, .006f), new(.072f, 0, .01f, .006f))
                .Painted(Blade),
            Part.Tube(
                    8,
                    new(0, 0, 0, .007f),
                    new(.02f, 0, -.01f, .006f),
                    new(.072f, 0, -.01f, .006f)
                )
                .Painted(Blade)
        );

    /// <summary>
    /// The wheel is turned upright before it is painted, so its radius is measured in x and y. The
    /// outer 9 mm, from .036 to .045, are bright.
    /// </summary>
    private static Part Wheel() =>
        Part.Lathe(
                .002f,
                40,
                new(0, -.004f),
                new(.012f, -.0035f),
                new(.045f, 0),
                new(.012f, .0035f),
                new(0, .004f)
            )
            .TurnX(90)
            .Painted(p => MathF.Sqrt(p.X * p.X + p.Y * p.Y) > .036f ? Edge : Blade);

    /// <summary>Stands on y = 0.</summary>
    private static Part MakeGrater()
    {
        var body = Part.Sweep(
                .1f,
                .075f,
                .012f,
                .003f,
                new(0, 0),
                new(-.012f, .19f),
                new(-.015f, .19f),
                new(-.003f, 0)
            )
            .Painted(Blade);
        // A small cone; the turn points it along +z, out of the grater's front.
        var tooth = Part.Lathe(.001f, 6, new(0, 0), new(.0042f, 0), new(0, .0035f))
            .TurnX(90)
            .Painted(new Paint("9FB0BF", .6f));
        var parts = new List<Part> { body };
        // Neighbouring rows are shifted 3 mm left and right in turn. The depth follows the body's
        // slant, which goes in 12 mm over a height of 190 mm, or about .063: row 0 is at z = .0356
        // and row 7, at a height of .149, is at .0281.
        for (var row = 0; row < 8; row++)
        for (var i = 0; i < 5; i++)
            parts.Add(
                tooth.At(
                    (i - 2) * .0135f + (row % 2 - .5f) * .006f,
                    .03f + row * .017f,
                    .0375f - (.03f + row * .017f) * .063f
                )
            );
        // The bow's ends start 5 mm below the body's top edge, so that it looks fastened.
        parts.Add(
            Part.Tube(
                    10,
                    new(-.032f, .185f, 0, .009f),
                    new(-.03f, .215f, 0, .009f),
                    new(0, .225f, 0, .01f),
                    new(.03f, .215f, 0, .009f),
                    new(.032f, .185f, 0, .009f)
                )
                .Painted(new Paint(Palette.Yellow, .45f))
        );
        return Part.Join([.. parts]);
    }

    /// <summary>A board with a slanted blade that vegetables are pushed over.</summary>
    private static Part MakeSlicer() =>
        Part.Join(
            Part.Box(.3f, .02f, .12f, .009f, cell: .012f, steps: 2)
                .At(0, .01f, 0)
                .Painted(new Paint(Palette.Mint, .4f)),
            Part.Box(.24f, .006f, .082f, .002f, cell: .012f)
                .At(0, .021f, 0)
                .Painted(new Paint(Palette.White, .4f)),
            Part.Box(.034f, .006f, .086f, .002f, cell: .012f)
                .TurnY(18)
                .At(-.004f, .026f, 0)
                .Painted(Blade),
            Part.Box(.01f, .012f, .086f, .004f, cell: .012f)
                .TurnY(18)
                .At(.018f, .024f, 0)
                .Painted(Palette.Pan)
        );
}
