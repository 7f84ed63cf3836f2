/*
 * Builds eight sloping shelves that differ in the colour of their mats and in their front trim.
 * Shelf joins a Board with whatever trim function it is given, and InRow spaces the mats and trims
 * evenly about the middle. Food stands at y = 0, z = 0, one item to each of four cells that are
 * CellWidth apart.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>
/// The fridge's shelves. They slope like a shop's display, so that their mats are seen also above the eye. A shelf's
/// pivot is where its food stands.
/// </summary>
internal static class FridgeShelves
{
    public const float CellWidth = .19f;

    /// <summary>From the fridge's back to the food.</summary>
    public const float FoodDepth = .43f;

    /// <summary>
    /// Fits between the fridge's walls, which take .055 on each side. Four cells need .76 of the
    /// .81.
    /// </summary>
    private const float Width = Fridge.Width - .11f;
    private const float Front = .1f;
    private const float Back = -.37f;
    private const float SlopeDegrees = 17;

    private static readonly Paint Glass = new("9FD6EC", .3f);

    public static readonly IReadOnlyList<Prop> All =
    [
        Shelf(Palette.Yellow, Scallops),
        Shelf(Palette.LightCoral, Dots),
        Shelf(Palette.Yellow, _ => Crates()),
        Shelf(Palette.Teal, Scallops),
        Shelf(Palette.Pink, Dots),
        Shelf(Palette.Yellow, _ => Crates()),
        Shelf(Palette.Coral, Scallops),
        Shelf(Palette.Orange, Dots),
    ];

    /// <summary>
    /// The trim is not turned with the board. Its heights already allow for the slope, which lowers
    /// the front edge to about y = -.038, so they must follow if SlopeDegrees changes.
    /// </summary>
    private static Prop Shelf(Paint color, Func<Paint, Part> trim) =>
        new("Shelf", () => Part.Join(Board(color), trim(color)))
        {
            Shade = .35f,
            Glow = .14f,
            CastsShadow = false,
        };

    /// <summary>With a round mat for each food.</summary>
    private static Part Board(Paint color)
    {
        // The coloured disc is .001 higher than the white one, which leaves a white ring .01 wide.
        var mat = Part.Join(
            Disc(.087f, .004f, 24).Painted(Palette.White),
            Disc(.077f, .005f, 24).Painted(color.To(Palette.White, .15f))
        );
        return Part.Join(
                Part.Box(Width, .012f, Front - Back, .004f, cell: .12f)
                    .At(0, -.009f, (Front + Back) / 2)
                    .Painted(Glass),
                InRow(mat.At(0, -.004f, 0), 4, CellWidth)
            )
            .TurnX(SlopeDegrees);
    }

    private static Part Rail(Paint color) =>
        Part.Box(Width, .03f, .016f, .007f, steps: 2)
            .At(0, -.032f, Front)
            .Painted(color.WithGloss(.4f));

    /// <summary>
    /// The discs lie within the rail's depth, so only what hangs below the rail is seen. At a pitch
    /// of .81 / 22 = .037 and .036 across, they almost touch.
    /// </summary>
    private static Part Scallops(Paint color) =>
        Part.Join(
            Rail(color),
            InRow(Disc(.018f, .004f, 12).TurnX(90).At(0, -.042f, Front - .004f), 22, Width / 22)
                .Painted(Palette.White)
        );

    /// <summary>
    /// Four dots to a cell, on the rail's front face.
    /// </summary>
    private static Part Dots(Paint color) =>
        Part.Join(
            Rail(color),
            InRow(Disc(.0065f, .002f, 10).TurnX(90).At(0, -.032f, Front + .008f), 16, CellWidth / 4)
                .Painted(Palette.White)
        );

    /// <summary>Low wooden fronts, as at the greengrocer's.</summary>
    private static Part Crates()
    {
        var slat = Part.Box(CellWidth - .008f, .017f, .008f, .003f).Painted(Palette.Wood);
        var post = Part.Box(.016f, .05f, .012f, .004f)
            .At(CellWidth / 2 - .018f, .01f, -.004f)
            .Painted(Palette.DarkWood);
        // One crate is .182 wide, which leaves .008 to the next.
        var crate = Part.Join(slat, slat.At(0, .021f, 0), post, post.Mirrored());
        return InRow(crate.At(0, -.036f, Front + .004f), 4, CellWidth);
    }

    /// <summary>
    /// Has no underside, as its profile starts at the rim.
    /// </summary>
    private static Part Disc(float radius, float height, int sides) =>
        Part.Lathe(0, sides, new(radius, 0), new(radius - height / 2, height), new(0, height));

    /// <summary>
    /// For four at .19 the places are -.285, -.095, .095 and .285. The 2f matters: whole-number
    /// division would shift even counts by half a pitch.
    /// </summary>
    private static Part InRow(Part part, int count, float pitch) =>
        Part.Join([
            .. Enumerable
                .Range(0, count)
                .Select(i => part.At((i - (count - 1) / 2f) * pitch, 0, 0)),
        ]);
}
