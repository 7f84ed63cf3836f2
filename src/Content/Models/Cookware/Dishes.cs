/*
 * Builds light plates and a glass as single turned outlines, each with a hollow to match. Plate
 * scales one profile by its radius, and Glass works out the inner wall from the outer one. The
 * outlines run from under the middle, over the rim and back to the middle.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Light plates and a glass for the menu's pictures. Food is served on <see cref="Crockery"/>.</summary>
public static class Dishes
{
    private static readonly Paint China = new("FFFBF2", .5f);

    public static readonly Vessel LargeDish = Plate("LargeDish", .15f, "7CC5D8");

    public static readonly Vessel SmallPlate = Plate("SmallPlate", .105f, Palette.LightCoral);

    /// <summary>
    /// The hollow's rim radius, .037, is the glass's .04 less its 3 mm wall.
    /// </summary>
    public static readonly Vessel TallGlass = new(
        Glass("TallGlass", new(0, 0), new(.031f, 0), new(.04f, .13f)),
        Hollow.Round(.028f, .012f, .037f, .125f)
    );

    /// <summary>
    /// Widths scale with the radius but heights don't, so both plates are 26 mm high. The border
    /// between rim paint and China, at .895 of the radius, falls between the close points at .9 and
    /// .89, which keeps it narrow.
    /// </summary>
    private static Vessel Plate(string name, float radius, string rim) =>
        new(
            new(
                name,
                () =>
                    Part.Lathe(
                            .007f,
                            48,
                            new(0, 0),
                            new(radius * .55f, 0),
                            new(radius * .97f, .019f),
                            new(radius, .025f),
                            new(radius * .94f, .026f),
                            new(radius * .9f, .0235f),
                            new(radius * .89f, .023f),
                            new(radius * .6f, .009f),
                            new(0, .008f)
                        )
                        .Painted(p =>
                            Shape.Radius(p) > radius * .895f ? new Paint(rim, .5f) : China
                        )
            ),
            Hollow.Round(radius * .58f, .009f, radius * .95f, .026f)
        );

    /// <summary>Blown round its outside outline; the wall is 3 mm thick.</summary>
    private static Prop Glass(string name, params Vector2[] outside) =>
        new(
            name,
            () =>
            {
                var rim = outside[^1];
                // Walks the outside back down, leaving out the foot and the rim, which is added
                // separately above. The rim must therefore be the last point and pass the filter,
                // or Skip drops another one. The tall glass has no points in between, so its inner
                // wall is one straight line.
                var inside = outside.Where(p => p.X > .012f && p.Y > .03f).Reverse().Skip(1);
                return Part.Lathe(
                        .006f,
                        32,
                        [
                            .. outside,
                            rim with
                            {
                                X = rim.X - .003f,
                            },
                            .. inside.Select(p => p with { X = p.X - .003f }),
                            new(.026f, .012f),
                            new(0, .01f),
                        ]
                    )
                    .Painted(new Paint("E6F6F8", .7f));
            }
        )
        {
            Surface = Surface.Glass,
        };
}
