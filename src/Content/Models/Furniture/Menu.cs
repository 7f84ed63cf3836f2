using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>
/// The picture book from which guests order. It stands on its lower edge and shows its pages towards +z; the left half
/// turns about the back, so that the book can close.
/// </summary>
internal static class Menu
{
    public const float PageWidth = .19f;
    public const float PageHeight = .22f;
    public const float Thickness = .014f;

    /// <summary>The middle of the closed book's lower edge, about which it hops and grows.</summary>
    public static readonly Vector3 Foot = new(PageWidth / 2, -PageHeight / 2 - .007f, 0);

    public static readonly Prop Prop = new("Book")
    {
        Pieces =
        [
            new("Foot")
            {
                At = Foot,
                Pieces =
                [
                    new("Right", () => Half(1)) { At = -Foot, Glow = .12f },
                    // Turns about the pages' surface, so that closed it lies on top of the right half.
                    new("Left", () => Half(-1).At(0, 0, -Thickness / 2))
                    {
                        At = new Vector3(0, 0, Thickness / 2) - Foot,
                        Glow = .12f,
                    },
                ],
            },
        ],
    };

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
                    .Painted(new Paint(Palette.Teal, .35f)),
                Part.Tube(
                        8,
                        new(-.005f, .009f, .005f, .0026f),
                        new(.005f, 0, .005f, .0026f),
                        new(-.005f, -.009f, .005f, .0026f)
                    )
                    .Painted(new Paint(Palette.White, .3f))
            )
    )
    {
        CastsShadow = false,
    };

    private static Part Half(int side)
    {
        var cover = Part.Box(PageWidth + .008f, PageHeight + .014f, .006f, .0028f)
            .At(side * (PageWidth / 2 + .003f), 0, -Thickness / 2)
            .Painted(new Paint("F2604F", .25f));
        var pages = Part.Box(PageWidth, PageHeight, Thickness, .004f)
            .At(side * PageWidth / 2, 0, 0)
            .Painted(p => new Paint(
                MathF.Abs(p.X) > PageWidth - .006f ? "F1E2C6" : Palette.White,
                .12f
            ));
        return Part.Join(cover, pages);
    }
}
