/*
 * Builds pasta shapes as Parts. All but Star pass Sheet a function from (row, round), both running
 * from 0 to 1, to a point: row goes along the shape and round goes about it. The result is painted
 * by position or normal, and Penne, Bow and Spiral are turned on their side only afterwards,
 * because their paints measure from the upright y axis. Star is a flat plate cut from an outline
 * instead.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>The shapes of pasta, in metres round the origin. Dozens lie in a pot, so each has under 1,000 triangles.</summary>
public static class Noodles
{
    private static readonly Paint Light = new("FFD05C", .3f),
        Shade = new("E9A032", .3f);

    /// <summary>A ribbed pipe, cut off slantwise.</summary>
    public static Part Penne()
    {
        // Along the pipe and radius: out along the outside, round the end, and back inside.
        Vector2[] way =
        [
            new(-.97f, .62f),
            new(-1, .8f),
            new(-.95f, 1),
            new(-.8f, 1),
            new(.8f, 1),
            new(.95f, 1),
            new(1, .8f),
            new(.97f, .62f),
            new(.6f, .6f),
            new(-.6f, .6f),
            new(-.97f, .62f),
        ];
        // One row per entry of way, so row × 10 lands on an index and Round only removes float
        // error. The first and last entries are equal, which closes the wall. The paint tells the
        // surfaces apart by radius: the inside is near .0063, the cut rim .0084 and the ribbed
        // outside about .01 to .011.
        return Sheet(
                way.Length,
                37,
                (row, round) =>
                {
                    var at = way[(int)MathF.Round(row * (way.Length - 1))];
                    var (sin, cos) = MathF.SinCos(MathF.Tau * round);
                    // Only entries with exactly 1 get the nine ribs, so the ends and the inside
                    // stay smooth.
                    var radius =
                        .0105f
                        * at.Y
                        * (at.Y == 1 ? 1 + .055f * MathF.Cos(MathF.Tau * round * 9) : 1);
                    // Shifting height by .75 of x slants both ends in parallel.
                    return new(sin * radius, at.X * .022f + sin * radius * .75f, cos * radius);
                }
            )
            .Painted(static p =>
                Shade.To(
                    Light,
                    Radius(p) is var radius && radius < .007f ? -.2f
                        : radius < .009f ? 1
                        : Soft(.0094f, .011f, radius)
                )
            )
            .TurnZ(90);
    }

    /// <summary>A pleated sheet with zigzag ends, pinched in the middle.</summary>
    public static Part Bow() =>
        Sheet(
                15,
                29,
                static (row, round) =>
                {
                    // Round it: across the top, and back along the underside.
                    var (along, across) = (2 * row - 1, MathF.Abs(4 * round - 2) - 1);
                    var isEnd = MathF.Abs(along) > .99f;
                    // Of 15 rows, the first two give −1 and −6/7, which both become −1 here, and
                    // likewise at the far end. The outermost row has no thickness and sits .0015
                    // further out, so it closes the edge. That is why isEnd is read before this
                    // line.
                    along = Math.Clamp(along * 7 / 6, -1, 1);
                    var spread = Soft(.1f, .95f, MathF.Abs(along));
                    // The sine is positive over the top and negative underneath. Multiplied by 6
                    // and clamped, it is flat over most of the width and falls to zero at the
                    // sides.
                    var thickness = isEnd
                        ? 0
                        : Mix(.0045f, .0019f, Soft(0, .4f, MathF.Abs(along)))
                            * Math.Clamp(6 * MathF.Sin(MathF.Tau * round), -1, 1);
                    // With 29 columns, across moves by 1/7 per column, so the cosine alternates
                    // between 1 and −1 and gives sharp teeth. Another column count would blunt
                    // them.
                    var zigzag =
                        .0018f * MathF.Cos(across * 7 * MathF.PI) * Soft(.8f, 1, MathF.Abs(along))
                        + (isEnd ? .0015f : 0);
                    var pleat =
                        .0042f
                        * MathF.Cos(across * 6.4f)
                        * Soft(0, .3f, MathF.Abs(along))
                        * (1 - .45f * spread);
                    return new(
                        thickness + pleat,
                        along * .024f + MathF.Sign(along) * zigzag,
                        across * Mix(.0065f, .019f, spread)
                    );
                }
            )
            .Painted(static p =>
                Shade.To(Light, .25f + Soft(.003f, .014f, MathF.Abs(p.Y)) * .55f + p.X * 70)
            )
            .TurnZ(90);

    /// <summary>Two blades that turn round the middle.</summary>
    public static Part Spiral() =>
        Sheet(
                27,
                17,
                static (row, round) =>
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * round);
                    // Falls to zero at both ends, so the blades taper to a point and leave no
                    // hole.
                    var size = MathF.Sqrt(Share(MathF.Min(row, 1 - row) * 14));
                    var section =
                        new Vector3(sin * (.0026f + .0032f * cos * cos), 0, cos * .0115f) * size;
                    // The section is level and turns about y, so its height can be set afterwards
                    // without distorting it.
                    return Vector3.Transform(section, Turn.Euler(0, row * 640, 0)) with
                    {
                        Y = (row - .5f) * .054f,
                    };
                }
            )
            .Painted(static p => Shade.To(Light, Soft(.003f, .01f, Radius(p))))
            .TurnZ(90);

    /// <summary>One strand, wound round and round.</summary>
    public static Part Nest() =>
        Sheet(
                72,
                7,
                static (row, round) =>
                {
                    var angle = row * MathF.Tau * 5;
                    var (sin, cos) = MathF.SinCos(MathF.Tau * round);
                    // The first and last rows shrink to a point, which closes the strand's ends.
                    var thickness = row is 0 or 1 ? 0 : .0036f;
                    var radius =
                        Mix(.0175f, .004f, row * row * row)
                        + .0025f * MathF.Sin(angle * 1.4f)
                        + cos * thickness;
                    var height =
                        .017f * (row - .5f) + .003f * MathF.Sin(angle * .7f + 1) + sin * thickness;
                    // The minus sets the winding direction. Without it the shape would be mirrored
                    // and its surface would face inwards.
                    return new(MathF.Sin(-angle) * radius, height, MathF.Cos(angle) * radius);
                }
            )
            .Painted(static (_, normal) => Shade.To(Light, .5f + normal.Y * .7f));

    public static Part Star(string color) =>
        Part.Plate(
                .011f,
                .0035f,
                .004f,
                [
                    .. Enumerable
                        .Range(0, 10)
                        .Select(static i =>
                            Vector2.Transform(
                                new(0, i % 2 == 0 ? .026f : .0125f),
                                Matrix3x2.CreateRotation(i * MathF.Tau / 10)
                            )
                        ),
                ]
            )
            .Painted(new Paint(color, .3f))
            .TurnX(-90);

    // Their shading is painted on, so they need no field to darken them.
    private static Part Sheet(int rows, int columns, Func<float, float, Vector3> point)
    {
        var skin = new Skin();
        skin.Sheet(rows, columns, point);
        return skin.ToPart(Field.Ball(.002f));
    }
}
