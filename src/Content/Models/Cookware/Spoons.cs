/*
 * Builds two spoons from a lathed bowl and a tube for the handle, which meet near the origin. Both
 * methods scale their shape by the sizes given, so a new spoon needs only other numbers and paint.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Cookware.Metals;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Spoons that stir and spread. They lie along x, with the handle towards −x.</summary>
public static class Spoons
{
    public static readonly Prop WoodenSpoon = new(
        "WoodenSpoon",
        () => Part.Join(Bowl(.026f, .036f, .008f), Stick(Palette.Wood, .2f)).Painted(Palette.Wood)
    );

    /// <summary>Spreads sauce with its flat underside.</summary>
    public static readonly Prop SauceSpoon = new(
        "SauceSpoon",
        () => Part.Join(Bowl(.034f, .034f, .012f).Painted(Metal), Stick(Palette.Coral, .17f))
    );

    /// <summary>
    /// The outline runs along the underside, over the rim and back along the hollow, so the bowl
    /// has a real thickness. It is stretched into an oval before it is moved, or the shift would be
    /// stretched too. Its near end lies at -.2 of the length, -.0072 for the wooden spoon, and so
    /// overlaps the stick, which starts at +.004.
    /// </summary>
    private static Part Bowl(float radius, float length, float depth) =>
        Part.Lathe(
                depth * .4f,
                24,
                new(0, -depth),
                new(radius * .7f, -depth * .8f),
                new(radius, 0),
                new(radius * .88f, .001f),
                new(radius * .55f, -depth * .45f),
                new(0, -depth * .5f)
            )
            .Stretched(length / radius, 1, 1)
            .At(length * .8f, 0, 0);

    private static Part Stick(Paint paint, float length) =>
        Part.Tube(
                10,
                new(.004f, 0, 0, .006f),
                new(-length * .45f, .006f, 0, .006f),
                new(-length * .8f, .008f, 0, .009f),
                new(-length, .008f, 0, .0085f)
            )
            .Painted(paint.WithGloss(.35f));
}
