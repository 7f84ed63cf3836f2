/*
 * Makes the surfaces of a room as lists of painted rectangles, which Part.Tiles turns into meshes.
 * Walls are laid out directly in x and y, while floors are laid out upright in the same way, with
 * y standing for -z, and then tipped over by Lying. Shell wraps finished builders into three props
 * and gets the right wall by mirroring the left. Variation in colour comes from Shape.Scatter, fed
 * with numbers made from a piece's row, column or place.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>Walls, floors and what belongs to them. Walls stand at z = 0 and face +z.</summary>
internal static class Walls
{
    /// <summary>The walls and the floor of a room, darkened softly where its furniture stands.</summary>
    /// <param name="walls">All but the right one, which mirrors the left.</param>
    public static Prop[] Shell(
        Func<Part> walls,
        Func<Part> leftWall,
        Func<Part> floor,
        Func<Field[]> furniture
    ) =>
        [
            new("Walls", walls, furniture) { CastsShadow = false, Shade = .55f },
            // It turns its back to the sun and needs some light of its own.
            new("RightWall", () => leftWall().Mirrored())
            {
                CastsShadow = false,
                Shade = .55f,
                Glow = .4f,
            },
            new("Floor", floor, furniture) { CastsShadow = false, Shade = .55f },
        ];

    /// <summary>A plain wall with openings for windows and doors, soft enough for baked shadows.</summary>
    public static Part Plain(Area wall, Paint paint, params Area[] openings)
    {
        // Every edge of an opening cuts the whole wall. A wall from 0 to 4 with a window from 1 to
        // 2 gives 0, 1, 2, 4 and so three columns. Openings must lie within the wall, or the grid
        // would grow past it. Distinct compares exactly, so edges that should line up need the
        // very same number, or a sliver remains between them.
        float[] columns =
        [
            .. openings
                .SelectMany(o => new[] { o.X, o.Right })
                .Append(wall.X)
                .Append(wall.Right)
                .Distinct()
                .Order(),
        ];
        float[] rows =
        [
            .. openings
                .SelectMany(o => new[] { o.Y, o.Top })
                .Append(wall.Y)
                .Append(wall.Top)
                .Distinct()
                .Order(),
        ];
        var fields = new List<(Area, Paint)>();
        for (var column = 1; column < columns.Length; column++)
        for (var row = 1; row < rows.Length; row++)
        {
            var piece = new Area(
                columns[column - 1],
                rows[row - 1],
                columns[column] - columns[column - 1],
                rows[row] - rows[row - 1]
            );
            // No piece crosses the edge of an opening, since all edges are cuts, so its centre
            // tells for the whole of it.
            if (!openings.Any(o => o.Contains(piece.Center)))
                fields.Add((piece, paint));
        }
        return Part.Tiles(0, .2f, fields);
    }

    /// <summary>Glazed tiles on pale grout, here and there one in another colour.</summary>
    public static Part Tiled(Area area, float size, Paint plain, Paint accent)
    {
        // Half of it is taken off each side of a tile, which leaves the full gap between
        // neighbours and half along the area's edge.
        const float gap = .005f;
        // The size is only a wish: the count is rounded and the tiles stretched to fill the area.
        // A width of 1 at size .15 gives 7 columns of .143. An area under half a tile gets none
        // and shows bare grout.
        var columns = (int)MathF.Round(area.Width / size);
        var rows = (int)MathF.Round(area.Height / size);
        var tiles = new List<(Area, Paint)>();
        for (var column = 0; column < columns; column++)
        for (var row = 0; row < rows; row++)
        {
            // Two tiles share a number only if they are 101 columns and 37 rows apart.
            var chance = Shape.Scatter(column * 37 + row * 101);
            // Squaring pulls the blend towards the plain colour: a chance of .5 gives .25, and
            // only one near 1 comes close to the accent.
            tiles.Add(
                (
                    new(
                        area.X + area.Width / columns * column + gap / 2,
                        area.Y + area.Height / rows * row + gap / 2,
                        area.Width / columns - gap,
                        area.Height / rows - gap
                    ),
                    plain.To(accent, chance * chance).WithGloss(.5f)
                )
            );
        }
        // The grout is one sheet behind everything, and the tiles stand .001 before it so that the
        // surfaces don't coincide.
        return Part.Join(
            Part.Tiles(0, 10, [(area, new Paint(Palette.Cream, .15f))]),
            Part.Tiles(.004f, 10, tiles).At(0, 0, .001f)
        );
    }

    /// <summary>Upright boards between a skirting and a rail.</summary>
    public static Part Panelled(Area area, Paint paint)
    {
        const float board = .13f;
        var boards = new List<(Area, Paint)>();
        // Rounded like the tiles, so that whole boards fill the width: 1 / .13 gives 8 boards of
        // .125.
        var count = (int)MathF.Round(area.Width / board);
        for (var i = 0; i < count; i++)
            boards.Add(
                (
                    new(area.X + area.Width / count * i, area.Y, area.Width / count, area.Height),
                    paint.To(Palette.White, .1f * Shape.Scatter(i))
                )
            );
        // Rail takes the height of its middle. The skirting therefore fills the lowest .1 of the
        // area, while the upper rail stands .025 over its top.
        return Part.Join(
            Part.Tiles(.01f, .2f, boards),
            Rail(area, area.Y + .05f, .1f, .03f),
            Rail(area, area.Top, .05f, .045f)
        );
    }

    /// <summary>A white moulding along a wall.</summary>
    public static Part Rail(Area wall, float height, float width, float depth) =>
        Part.Box(wall.Width, width, depth, MathF.Min(width, depth) * .35f, cell: .25f)
            .Painted(new Paint(Palette.White, .3f))
            .At(wall.Center.X, height, depth / 2);

    /// <summary>Long boards, each row shifted against the next.</summary>
    public static Part Boards(float left, float right, float back, float front)
    {
        const float width = .15f;
        const float length = 1.15f;
        var boards = new List<(Area, Paint)>();
        // Rounded up, and the boards keep their width, so the last row may reach past the back
        // edge: a depth of 1 gives 7 rows, 1.05 in all.
        var rows = (int)MathF.Ceiling((front - back) / width);
        // Starts up to one length before the left edge, by a different share in each row, so that
        // the joints don't line up.
        for (var row = 0; row < rows; row++)
        for (var x = left - length * Shape.Scatter(row * 13); x < right; x += length)
        {
            // Cuts the first and last board to the floor's edges; x itself stays uncut so that the
            // steps keep their rhythm.
            var from = MathF.Max(x, left);
            var to = MathF.Min(x + length, right);
            // An end piece this short is left out, and its strip of floor stays open.
            if (to - from < .03f)
                continue;
            // Made from the uncut x, whose steps of 1.15 move the number by about 8 from one board
            // to the next.
            var tone = Shape.Scatter(row * 31 + (int)(x * 7) + 400);
            boards.Add(
                (
                    new(from, -front + width * row, to - from, width),
                    new Paint("F0C594", .25f).To(new("E2AC76", .25f), tone)
                )
            );
        }
        return Lying(Part.Tiles(.004f, .24f, boards));
    }

    /// <summary>Large pale tiles in two tones.</summary>
    public static Part Chequered(float left, float right, float back, float front, Paint a, Paint b)
    {
        const float size = .34f;
        var tiles = new List<(Area, Paint)>();
        // Tiles are not cut, so the last column and row may pass the right and back edges by less
        // than one tile: a width of 1 takes three, 1.02 in all.
        for (var column = 0; left + column * size < right; column++)
        for (var row = 0; -front + row * size < -back; row++)
            tiles.Add(
                (
                    new(left + column * size, -front + row * size, size, size),
                    ((column + row) & 1) == 0 ? a : b
                )
            );
        return Lying(Part.Tiles(.003f, .17f, tiles));
    }

    /// <summary>
    /// Turns +z up and +y towards -z. That is why the floors above count their rows from -front to
    /// -back.
    /// </summary>
    private static Part Lying(Part upright) => upright.TurnX(-90);
}
