using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

public sealed partial class Part
{
    /// <summary>
    /// An outline of (outwards, height) points led round a rectangle with round corners: sinks, trays, cushions, frames.
    /// Outwards counts from the rectangle's edge, so what lies inside it is negative; anything beyond the middle is the
    /// middle. Start below and go outwards and up, then for a hollow thing inwards and down again.
    /// </summary>
    /// <param name="corner">The rectangle's corner radius; it shrinks and grows with the outline.</param>
    /// <param name="rounding">Rounds the outline itself.</param>
    public static Part Sweep(
        float width,
        float depth,
        float corner,
        float rounding,
        params Vector2[] outline
    )
    {
        var cornerSteps = corner > .065f ? 7 : 4;
        var middle = -MathF.Min(width, depth) / 2;
        outline = Array.ConvertAll(outline, p => p with { X = MathF.Max(p.X, middle) });
        var way = Outline.Way(outline, rounding, steps: 3, closed: false);
        var core = new Vector2(width, depth) / 2 - new Vector2(corner);
        var rim = new List<(Vector2 Side, Vector2 Outwards)>();
        for (var quarter = 0; quarter < 4; quarter++)
        for (var step = 0; step <= cornerSteps; step++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (quarter + step / (float)cornerSteps));
            rim.Add((new(quarter < 2 ? 1 : -1, quarter is 0 or 3 ? 1 : -1), new(sin, cos)));
        }

        var skin = new Skin();
        skin.Grid(
            way.Count,
            rim.Count + 1,
            (row, column) =>
            {
                var (point, along) = way[row];
                var (side, outwards) = rim[column % rim.Count];
                // Further in than the corner's radius, the corner itself moves inwards.
                var reach = corner + point.X;
                var spot = side * (core + new Vector2(MathF.Min(reach, 0)));
                spot += outwards * MathF.Max(reach, 0);
                return (
                    new(spot.X, point.Y, spot.Y),
                    new(outwards.X * along.Y, -along.X, outwards.Y * along.Y)
                );
            }
        );

        Vector2[] closed = [.. outline, new(middle, outline[^1].Y), new(middle, outline[0].Y)];
        var (low, high) = Outline.Extent(outline);
        var half = new Vector2(width, depth) / 2 + new Vector2(high.X);
        return skin.ToPart(
            new(
                Bounds.FromMinMax(new(-half.X, low.Y, -half.Y), new(half.X, high.Y, half.Y)),
                p =>
                {
                    var beyond = Vector2.Abs(new(p.X, p.Z)) - core;
                    return Outline.Distance(
                        closed,
                        new(Field.Corner(beyond.X, beyond.Y) - corner, p.Y)
                    );
                }
            )
        );
    }

    /// <summary>
    /// Flat tiles that face +z and stand out from the ground by their bevel: wall tiles, floorboards, panelling. Only
    /// their fronts exist.
    /// </summary>
    /// <param name="cell">The longest distance between vertices, for soft shadows.</param>
    public static Part Tiles(
        float bevel,
        float cell,
        IReadOnlyCollection<(Area Area, Paint Paint)> tiles
    )
    {
        var skin = new Skin();
        var paints = new List<Paint>();
        foreach (var (area, paint) in tiles)
        {
            var columns = Lines(area.Width);
            var rows = Lines(area.Height);
            skin.Grid(
                rows.Length,
                columns.Length,
                (row, column) =>
                {
                    var (x, leanX) = columns[column];
                    var (y, leanY) = rows[row];
                    var isRim = leanX != 0 || leanY != 0;
                    return (
                        new(area.X + x, area.Y + y, isRim ? 0 : bevel),
                        Vector3.Normalize(new(leanX, leanY, 1))
                    );
                }
            );
            for (var i = rows.Length * columns.Length; i > 0; i--)
                paints.Add(paint);
        }
        var left = tiles.Min(t => t.Area.X);
        var bottom = tiles.Min(t => t.Area.Y);
        var right = tiles.Max(t => t.Area.Right);
        var top = tiles.Max(t => t.Area.Top);
        var field = Field
            .Box(right - left, top - bottom, bevel * 2, bevel / 2)
            .At((left + right) / 2, (bottom + top) / 2, -bevel * .8f);
        var plain = skin.ToPart(field);
        return new(plain.vertices, plain.normals, [.. paints], plain.triangles, field);

        (float At, float Lean)[] Lines(float length)
        {
            var pieces = Math.Max(1, (int)MathF.Ceiling((length - 2 * bevel) / cell));
            var lines = new (float, float)[pieces + 3];
            lines[0] = (0, -1);
            for (var i = 0; i <= pieces; i++)
                lines[i + 1] = (bevel + (length - 2 * bevel) * i / pieces, 0);
            lines[^1] = (length, 1);
            return lines;
        }
    }
}
