/*
 * Builds three drinks from outlines turned round the y axis, with small parts set on or into their
 * walls. Nothing is cut out: labels, caps and fillings overlap the body by a little, so that no
 * gaps show. The offsets therefore depend on the radii of the body's outline and have to move with
 * it. Swirl is drawn at unit size and stretched, which lets other decorations use it at sizes of
 * their own.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Decorations.SmallParts;

namespace Saucepan.Content.Models.Decorations;

internal static class Drinks
{
    /// <summary>Where the cocoa's steam rises.</summary>
    public const float CreamTop = .125f;

    public static Part Milk()
    {
        var blue = new Paint("58B9E8", .5f);
        // The label's and the cap's outlines begin at or just inside the glass and bulge out by
        // .003 to .005, so they cover it without flickering. The cap starts at .116, below the
        // neck's end at .122, and closes the bottle.
        return Part.Join(
            Part.Lathe(
                    .008f,
                    14,
                    new(.035f, 0),
                    new(.036f, .075f),
                    new(.021f, .1f),
                    new(.021f, .122f)
                )
                .Painted(China),
            Turned(
                blue,
                14,
                new(.035f, .022f),
                new(.038f, .025f),
                new(.038f, .06f),
                new(.035f, .063f)
            ),
            Turned(
                blue,
                14,
                new(.021f, .116f),
                new(.026f, .119f),
                new(.026f, .13f),
                new(.021f, .134f),
                new(0, .134f)
            ),
            Part.Egg(.012f, .012f, .003f).Painted(China).At(0, .042f, .037f)
        );
    }

    public static Part Lemonade()
    {
        // The paler disc is thinner but set .003 forward, so it shows on the front only, reaching
        // .007 against .005, and leaves the darker one as a rind.
        var slice = Part.Join(
            Part.Egg(.021f, .021f, .005f, 10).Painted("F7C510"),
            Part.Egg(.016f, .016f, .004f, 10).Painted("FFF6B0").At(0, 0, .003f)
        );
        // The drink is a closed solid with its surface at .09, and the upper band forms the
        // glass's rim from .086 to .102. The straw's five pieces are .017 long but .012 apart, so
        // they overlap; they are joined before the tilt, which keeps them in one line. The
        // bubbles' distance grows by .0022 for each .019 of height, just as the glass widens, so
        // each sits half in its wall.
        return Part.Join(
            Turned(
                new("FFE04A", .7f),
                14,
                new(.027f, .008f),
                new(.031f, .045f),
                new(.036f, .088f),
                new(.033f, .09f),
                new(0, .09f)
            ),
            Band(.03f, .006f, .012f, new(Palette.Sky, .7f)),
            Band(.038f, .094f, .016f, new("D5F3F8", .7f)),
            Many(
                    5,
                    i =>
                        Rod(.017f, .005f, i % 2 == 0 ? Palette.Pink : Palette.White)
                            .At(0, .012f * i, 0)
                )
                .TurnZ(12)
                .At(-.008f, .086f, 0),
            Rod(.026f, .005f, Palette.Pink).TurnZ(70).At(-.018f, .145f, 0),
            slice.At(.024f, .102f, .026f),
            Many(
                3,
                i =>
                    Ball(.004f, "FFF9D0", 5)
                        .At(0, .028f + .019f * i, .029f + .0022f * i)
                        .TurnY(i % 2 * 45 - 25)
            )
        );
    }

    /// <summary>
    /// The handle's ends at .034 and .032 lie within the mug's wall, so the joints are hidden.
    /// </summary>
    public static Part Cocoa()
    {
        var mug = new Paint(Palette.Coral, .55f);
        var cream = new Paint("FFF6E6", .3f);
        // The cocoa's edge of .034 is wider than the mug's inside there, so it ends within the
        // wall and leaves no slit. The cream starts at .069 and is .052 high, which puts its tip
        // at .121, inside the ball that is centred .002 under CreamTop; a new cream height needs
        // CreamTop changed too.
        return Part.Join(
            Cup(.031f, .039f, .075f, mug),
            Turned(new("7A4426", .5f), 14, new(.034f, .069f), new(0, .07f)),
            Part.Tube(
                    5,
                    new(.034f, .06f, 0, .006f),
                    new(.054f, .05f, 0, .006f),
                    new(.05f, .028f, 0, .006f),
                    new(.032f, .02f, 0, .006f)
                )
                .Painted(mug)
                .TurnY(-140),
            Swirl(.027f, .052f, cream).At(0, .069f, 0),
            Ball(.008f, new("7A4426", .5f), 6).At(0, CreamTop - .002f, 0),
            Part.Egg(.007f, .007f, .002f, 6).Painted(cream).At(0, .04f, .0365f).Around(6)
        );
    }

    /// <summary>Piped cream in three tiers.</summary>
    public static Part Swirl(float radius, float height, Paint paint) =>
        Turned(
                paint,
                10,
                new(.8f, 0),
                new(1, .16f),
                new(.9f, .32f),
                new(.62f, .38f),
                new(.72f, .52f),
                new(.6f, .66f),
                new(.34f, .7f),
                new(.36f, .84f),
                new(0, 1)
            )
            .Stretched(radius, height, radius);
}
