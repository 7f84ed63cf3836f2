/*
 * Builds what lies round the dish: mats out of flat patches, underplates out of turned outlines,
 * and cutlery lying along x. Flat layers are kept apart only by the height constants, so a new
 * layer needs a height of its own. Bulge defines the mat's outline, and KeptOnMat uses it to hold
 * patterns inside the hem: checks are bent to the edge, while strewn shapes that do not fit are
 * left out. Underplates and cutlery share their makers and differ in paint and ornament.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Decorations.SmallParts;

namespace Saucepan.Content.Models.Decorations;

/// <summary>
/// Mats, underplates and cutlery. Mats and the underplates' floors are thinner than the height at which spills lie, and
/// each layer has a height of its own, so that nothing flickers.
/// </summary>
internal static class PlaceSettings
{
    /// <summary>
    /// These must keep rising in this order, since a patch has no thickness and would flicker or
    /// vanish behind one at the same or a greater height.
    /// </summary>
    private const float Hem = .0006f,
        Ground = .0011f,
        Pattern = .0016f,
        PlateFloor = .0024f;

    /// <summary>Below the floor of every dish.</summary>
    private const float PlateRim = .009f;
    private const float MatRadius = .225f;
    /// <summary>
    /// Patterns end here, so .014 of the hem stays visible all round.
    /// </summary>
    private const float InnerRadius = MatRadius - .014f;

    /// <summary>2 is a circle. A squarer mat would reach under the side dish.</summary>
    private const float Squareness = 2.4f;

    public static Part CheckedMat()
    {
        const int checks = 9;
        const float side = 2 * InnerRadius / checks;
        // Runs to the left, as Patch needs. The middles of the sides are corners too, so that a
        // check at the edge can bend with the mat's curve.
        Vector2[] square =
        [
            new(0, 0),
            new(.5f, 0),
            new(1, 0),
            new(1, .5f),
            new(1, 1),
            new(.5f, 1),
            new(0, 1),
            new(0, .5f),
        ];
        var parts = new List<Part> { Mat(Palette.Tomato, Palette.White) };
        for (var x = 0; x < checks; x++)
        for (var y = 0; y < checks; y++)
        {
            // The white ground shows through here, so no patch is needed. Of the 81 checks 16 are
            // skipped; the 25 with both numbers even are red and the other 40 pink.
            if (x % 2 == 1 && y % 2 == 1)
                continue;
            var corner = new Vector2(x, y) * side - new Vector2(InnerRadius);
            var paint = new Paint(x % 2 == y % 2 ? "EE5340" : "FFAE9E", .05f);
            // Corners beyond the edge are pulled in towards the middle: (-.211, -.211) lands near
            // (-.158, -.158). Neighbouring checks share corners and so move alike, which leaves no
            // gaps.
            parts.Add(
                Patch(paint, Pattern, [.. square.Select(at => KeptOnMat(corner + at * side))])
            );
        }

        return Part.Join([.. parts]);
    }

    /// <summary>
    /// A dot that would cross the hem is left out whole. In the middle row column 3 lies at .198
    /// and the dot would reach about .214, past .211, so columns -2 to 2 remain.
    /// </summary>
    public static Part DottedMat() =>
        Part.Join(Mat("2F8FC4", "58B9E8"), Strewn(.066f, Round(10, _ => .017f), Palette.White));

    public static Part StarryMat()
    {
        // Flattened while still upright, then laid down so that its length points outwards along
        // z; the other way round, the squeeze would shorten it instead.
        var tassel = Turned(
                Gold,
                5,
                new(0, 0),
                new(.007f, .005f),
                new(.004f, .011f),
                new(.011f, .026f),
                new(0, .027f)
            )
            .Stretched(1, 1, .6f)
            .TurnX(90);
        // Alternating radii turn ten corners into a five-pointed star. Each tassel's distance is
        // worked out for 30 * i + 15 degrees, the same angle it is then turned by, so its root
        // stays .01 inside the mat's edge.
        return Part.Join(
            Mat(Palette.Yellow, "7658C9"),
            Strewn(.088f, Round(10, i => i % 2 == 0 ? .028f : .013f), "FFE066"),
            Many(
                12,
                i =>
                    tassel
                        .At(0, .006f, MatRadius * Bulge(MathF.Tau * (i + .5f) / 12) - .01f)
                        .TurnY(30 * i + 15)
            )
        );
    }

    /// <summary>
    /// Three flat rings, .006 wide, lie .0003 above the floor so as not to flicker with it. Their
    /// outlines run inwards, so that they face up.
    /// </summary>
    public static Part WoodenPlate() =>
        Part.Join(
            Underplate("DDA362", Palette.DarkWood),
            Many(
                3,
                i =>
                    Turned(
                        "C98B4E",
                        24,
                        new(.046f + .04f * i, PlateFloor + .0003f),
                        new(.04f + .04f * i, PlateFloor + .0003f)
                    )
            )
        );

    /// <summary>
    /// The petals are laid flat and reach from 0 to .009 in height, which is PlateRim. The yellow
    /// disc's rim is .001 higher and covers their inner ends.
    /// </summary>
    public static Part FlowerPlate() =>
        Part.Join(
            Part.Egg(.05f, .046f, .0045f, 10)
                .TurnX(-90)
                .Painted(new Paint("FF8FB1", .45f))
                .At(0, .0045f, .148f)
                .Around(10),
            Turned(
                new("FFDF6B", .4f),
                20,
                new(.142f, Pattern),
                new(.136f, PlateRim + .001f),
                new(.122f, PlateFloor),
                new(.11f, PlateFloor),
                new(0, PlateFloor)
            )
        );

    /// <summary>
    /// The beads sit on the flat part of the rim, between .168 and .186, with their lower halves
    /// sunk in.
    /// </summary>
    public static Part GoldenPlate() =>
        Part.Join(
            Underplate(new("FFD95A", .7f), new("F5AE1B", .7f)),
            Ball(.008f, new("FFF1B8", .7f), 5)
                .Stretched(1, .5f, 1)
                .At(0, PlateRim, .178f)
                .Around(16)
        );

    public static Part ForkAndSpoon()
    {
        var steel = new Paint("B4C6D4", .7f);
        return Part.Join(
            Fork(steel, Palette.Coral).At(0, 0, .028f),
            Spoon(steel, Palette.Teal).At(0, 0, -.028f)
        );
    }

    public static Part Chopsticks()
    {
        // The two rods overlap by .01. A turn of 98 rather than 90 degrees makes the stick slope
        // down by 8 towards its thick end.
        var stick = Part.Join(
                Rod(.105f, .0055f, new(Palette.Tomato, .5f)),
                Rod(.05f, .0068f, Palette.Yellow).At(0, .095f, 0)
            )
            .TurnZ(-98);
        // The sticks start at .029 and cross the rest at about .0245, where they sink slightly
        // into its top at .021. Their far ends come down to just above the table.
        return Part.Join(
            Part.Egg(.016f, .011f, .04f, 10)
                .Painted(new Paint(Palette.Teal, .6f))
                .At(-.04f, .01f, 0),
            stick.TurnY(3).At(-.072f, .029f, -.011f),
            stick.TurnY(-3).At(-.072f, .029f, .011f)
        );
    }

    public static Part GoldenCutlery()
    {
        var handle = new Paint("F5A616", .7f);
        var knife = Part.Join(
            Handle(handle),
            Part.Egg(.04f, .005f, .013f).Painted(Gold).At(.032f, .008f, 0)
        );
        // Near the handle's end, and centred high enough to stand .005 out of its top at .018.
        var jewel = Ball(.008f, new(Palette.Pink, .7f), 6).At(-.058f, .015f, 0);
        return Part.Join(
            Fork(Gold, handle).At(0, 0, .042f),
            knife,
            Spoon(Gold, handle).At(0, 0, -.04f),
            Many(3, i => jewel.At(0, 0, .041f * (i - 1)))
        );
    }

    private static Part Mat(string hem, string ground) =>
        Part.Join(
            Patch(new(hem, .05f), Hem, MatOutline(MatRadius)),
            Patch(new(ground, .05f), Ground, MatOutline(InnerRadius))
        );

    /// <summary>
    /// Bulge is 1 along the axes and about 1.06 on the diagonals, so a radius of .225 becomes .238
    /// there. It gives the same value whether the angle is counted from x or from y, which is why
    /// Round and KeptOnMat can both use it.
    /// </summary>
    private static Vector2[] MatOutline(float radius) =>
        Round(40, i => radius * Bulge(MathF.Tau * i / 40));

    /// <summary>How much further than a circle a mat reaches in this direction: it is a very round square.</summary>
    private static float Bulge(float angle) =>
        MathF.Pow(
            MathF.Pow(MathF.Abs(MathF.Sin(angle)), Squareness)
                + MathF.Pow(MathF.Abs(MathF.Cos(angle)), Squareness),
            -1 / Squareness
        );

    /// <summary>
    /// The factor is exactly 1 for points inside, so they come back unchanged; Strewn relies on
    /// this when it compares with ==. At the origin the division gives infinity, Min picks 1, and
    /// the point stays.
    /// </summary>
    private static Vector2 KeptOnMat(Vector2 point) =>
        point * MathF.Min(1, InnerRadius * Bulge(MathF.Atan2(point.Y, point.X)) / point.Length());

    /// <summary>The shape in staggered rows, wherever it fits on the mat.</summary>
    private static Part Strewn(float step, Vector2[] shape, string color) =>
        Part.Join([
            .. from row in Enumerable.Range(-3, 7)
            from column in Enumerable.Range(-3, 7)
            let middle = new Vector2(column + (row & 1) / 2f, row * .95f) * step
            let corners = Array.ConvertAll(shape, corner => corner + middle)
            where corners.All(corner => KeptOnMat(corner) == corner)
            select Patch(new(color, .05f), Pattern, corners),
        ]);

    /// <summary>
    /// The floor reaches .155, slightly under the rim's inner edge at .154, so no slit opens even
    /// midway between its 28 corners.
    /// </summary>
    private static Part Underplate(Paint floor, Paint rim) =>
        Part.Join(
            Turned(
                rim,
                28,
                new(.19f, Pattern),
                new(.193f, PlateRim - .003f),
                new(.186f, PlateRim),
                new(.168f, PlateRim),
                new(.154f, PlateFloor)
            ),
            Patch(floor, PlateFloor, Round(28, _ => .155f))
        );

    /// <summary>
    /// Lies along x from -.072 to .004, raised by its own radius so that it touches y = 0. The
    /// necks of fork and spoon start at 0, inside it.
    /// </summary>
    private static Part Handle(Paint paint) =>
        Rod(.076f, .009f, paint.WithGloss(.5f)).TurnZ(-90).At(-.072f, .009f, 0);

    private static Part Spoon(Paint metal, Paint handle) =>
        Part.Join(
            Handle(handle),
            Rod(.03f, .005f, metal).TurnZ(-90).At(0, .009f, 0),
            Part.Egg(.027f, .02f, .008f, 10).TurnX(-90).Painted(metal).At(.045f, .01f, 0)
        );

    /// <summary>
    /// The tines rise by 6 degrees from x = .03 and end at about .072, level with the tip of the
    /// spoon.
    /// </summary>
    private static Part Fork(Paint metal, Paint handle) =>
        Part.Join(
            Handle(handle),
            Rod(.03f, .005f, metal).TurnZ(-90).At(0, .009f, 0),
            Part.Egg(.012f, .006f, .019f).Painted(metal).At(.032f, .01f, 0),
            Many(3, i => Rod(.042f, .0042f, metal, 5).TurnZ(-84).At(.03f, .01f, .0135f * (i - 1)))
        );
}
