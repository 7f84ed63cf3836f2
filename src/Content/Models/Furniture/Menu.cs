using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>
/// The picture book from which guests order. It stands on its lower edge and shows its pages towards +z; the left half
/// turns about the back, so that the book can lie closed.
/// </summary>
internal static class Menu
{
    public const float PageWidth = .17f;
    public const float PageHeight = .22f;

    private const float Thickness = .014f;

    /// <summary>Which tab leads to which recipe is the content's business; their colours are ours.</summary>
    public static readonly string[] TabColours =
    [
        Palette.Coral,
        Palette.Yellow,
        Palette.Leaf,
        Palette.Mint,
        Palette.Sky,
        Palette.Pink,
    ];

    public static readonly Prop Prop = new("Book")
    {
        Pieces =
        [
            new("Right", () => Half(1)),
            // Turns about the pages' surface, so that closed it lies on top of the right half.
            new("Left", () => Half(-1).At(0, 0, -Thickness / 2)) { At = new(0, 0, Thickness / 2) },
        ],
    };

    /// <summary>A ribbon, alike on both sides: it stands at either outer edge.</summary>
    public static Prop Tab(int index) =>
        new(
            "Tab",
            () =>
                Part.Box(.032f, .026f, .004f, .002f)
                    .Painted(new Paint(TabColours[index % TabColours.Length], .3f))
        );

    /// <summary>A button on the page's lower corner: a round paper with an arrow.</summary>
    public static readonly Prop Arrow = new(
        "Arrow",
        () =>
            Part.Join(
                Part.Lathe(
                        .004f,
                        28,
                        new(0, -.003f),
                        new(.019f, -.003f),
                        new(.019f, .003f),
                        new(0, .003f)
                    )
                    .TurnX(90)
                    .Painted(new Paint(Palette.Coral, .35f)),
                Part.Tube(
                        8,
                        new(-.005f, .009f, .005f, .0026f),
                        new(.005f, 0, .005f, .0026f),
                        new(-.005f, -.009f, .005f, .0026f)
                    )
                    .Painted(new Paint(Palette.White, .3f))
            )
    );

    private static Part Half(int side)
    {
        var cover = Part.Box(PageWidth + .008f, PageHeight + .014f, .006f, .0028f)
            .At(side * (PageWidth / 2 + .003f), 0, -Thickness / 2)
            .Painted(new Paint(Palette.Teal, .35f));
        var pages = Part.Box(PageWidth, PageHeight, Thickness, .004f)
            .At(side * PageWidth / 2, 0, 0)
            .Painted(p => new Paint(
                MathF.Abs(p.X) > PageWidth - .006f ? "F1E2C6" : Palette.White,
                .12f
            ));
        // Somebody likes this place: a heart on the front cover, which is the left half's back.
        return side > 0
            ? Part.Join(cover, pages)
            : Part.Join(cover, pages, Heart().At(-PageWidth / 2, .012f, -Thickness / 2 - .003f));
    }

    private static Part Heart() =>
        Part.Plate(
                .005f,
                .002f,
                .006f,
                new(0, -.034f),
                new(.036f, .004f),
                new(.032f, .026f),
                new(.014f, .03f),
                new(0, .016f),
                new(-.014f, .03f),
                new(-.032f, .026f),
                new(-.036f, .004f)
            )
            .TurnY(180)
            .Painted(new Paint(Palette.Coral, .4f));
}
