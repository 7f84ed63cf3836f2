/*
 * Makes the trays in which condiment bowls stand. Tray returns a Prop with a function that joins
 * the walls, one bowl for each given x and, if wanted, a handle at both ends. Walls, Handle and
 * Bowl share the measures declared at the top, so the parts meet when one of these changes. Each
 * of them builds its shape on one side or at the origin, and copies are then mirrored, turned or
 * moved.
 */
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>The two painted wooden trays of a condiments' box. Each has its middle at the origin, and stands on y = 0.</summary>
internal static class Caddy
{
    /// <summary>
    /// From the outer face of the front wall to that of the back wall; the end boards stand out
    /// .002 beyond at each side.
    /// </summary>
    public const float Depth = .08f;
    public const float FloorHeight = .008f;

    /// <summary>Where what is in a bowl has its origin.</summary>
    public const float BowlHeight = .034f;

    private const float WallHeight = .026f;

    /// <summary>
    /// Dealt out by the bowl's index, starting anew in each tray. A seventh bowl has 6 % 6 = 0 and
    /// is white again.
    /// </summary>
    private static readonly string[] Glazes =
    [
        Palette.White,
        Palette.DeepSky,
        Palette.White,
        Palette.Yellow,
        Palette.Mint,
        Palette.White,
    ];

    /// <param name="bowls">Where little bowls stand in it, along x.</param>
    /// <param name="hasHandles">For the back row, by which it is carried.</param>
    public static Prop Tray(
        string name,
        float width,
        string color,
        float[] bowls,
        bool hasHandles
    ) =>
        new(
            name,
            () =>
                Part.Join([
                    Walls(width, color),
                    .. bowls.Select(
                        (x, i) => Bowl(Glazes[i % Glazes.Length]).At(x, FloorHeight, 0)
                    ),
                    .. hasHandles ? [Handle(width), Handle(width).Mirrored()] : Array.Empty<Part>(),
                ])
        )
        {
            Shade = .6f,
        };

    private static Part Walls(float width, string color)
    {
        var paint = new Paint(color, .3f);
        // The wall is .007 thick, so moving its middle in by half of that puts its outer face
        // exactly at Depth / 2, where the spots are placed.
        var side = Part.Box(width, WallHeight, .007f, .003f)
            .Painted(paint)
            .At(0, WallHeight / 2, Depth / 2 - .0035f);
        // It is .008 higher than the side walls, and its middle is raised by half of that, so its
        // foot stays at y = 0.
        var end = Part.Box(.011f, WallHeight + .008f, Depth + .004f, .004f)
            .Painted(Palette.Wood)
            .At(width / 2, WallHeight / 2 + .004f, 0);
        var spot = Part.Egg(.0042f, .0042f, .001f, 8).Painted(Palette.Cream);
        // Rounded down: a width of .30 gives 11 spots, which at steps of .025 run from -.125 to
        // .125. The step is smaller than the divisor, which leaves room at the ends. A width below
        // .026 gives none. Dividing by 2f keeps an even number centred as well.
        var spots = (int)(width / .026f);
        return Part.Join([
            Part.Box(width, FloorHeight, Depth - .004f, .002f, cell: .04f)
                .Painted(p => Wood.Grain(p, Palette.LightWood))
                .At(0, FloorHeight / 2, 0),
            side,
            side.TurnY(180),
            end,
            end.Mirrored(),
            .. Enumerable
                .Range(0, spots)
                .Select(i => spot.At((i - (spots - 1) / 2f) * .025f, WallHeight / 2, Depth / 2)),
        ]);
    }

    /// <summary>
    /// Both feet are at y = .03, below the end board's top at .034, so they are sunk into the wood.
    /// </summary>
    private static Part Handle(float width) =>
        Part.Tube(
                8,
                new(0, .03f, -.026f, .0045f),
                new(.01f, .06f, -.02f, .0045f),
                new(.013f, .068f, 0, .0045f),
                new(.01f, .06f, .02f, .0045f),
                new(0, .03f, .026f, .0045f)
            )
            .Painted(Palette.DarkWood)
            .At(width / 2, 0, 0);

    /// <summary>
    /// The outline goes up the outside, over the rim and down the inside. On the tray's floor the
    /// bottom of the bowl's inside is at .026 and the rim's top at .035, and BowlHeight lies
    /// between them. Adjust it when this outline changes.
    /// </summary>
    private static Part Bowl(string glaze) =>
        Part.Lathe(
                .003f,
                22,
                new(0, 0),
                new(.022f, 0),
                new(.034f, .026f),
                new(.03f, .027f),
                new(.024f, .019f),
                new(0, .018f)
            )
            .Painted(new Paint(glaze, .55f));
}
