/*
 * Builds three folded napkins from a few simple solids. Each repeats one shape with small changes
 * of size, angle or colour: sheets for the triangle, petals for the fan, feathers for the swan.
 * The order of the moves matters throughout, since a part turns about the origin: a shift before a
 * turn swings the part round, a shift after it only places it.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Decorations.SmallParts;

namespace Saucepan.Content.Models.Decorations;

/// <summary>They stand in front of the dish, so they are wide rather than high.</summary>
internal static class Napkins
{
    /// <summary>
    /// Smaller sheets stand farther forward, so each leaves a border of the one behind. They lean
    /// back by 14 degrees, which brings the tallest tip from z = .018 to about -.003; there it
    /// meets its twin from Around(2), and the napkin looks alike from both sides.
    /// </summary>
    public static Part Triangle() =>
        Part.Join(
                Fold(.068f, .085f, Palette.Teal).TurnX(-14).At(0, 0, .018f),
                Fold(.045f, .056f, Palette.White).TurnX(-14).At(0, 0, .027f),
                Fold(.026f, .032f, Palette.Coral).TurnX(-14).At(0, 0, .035f)
            )
            .Around(2);

    /// <summary>
    /// Petals turn about their feet, from -57 to 57 degrees in steps of 19, and are lifted
    /// afterwards, so they spread from one point at .016. The gold holder, .032 high, hides that
    /// point.
    /// </summary>
    public static Part Fan() =>
        Part.Join(
            Many(
                7,
                i =>
                    Turned(
                            new(i % 2 == 0 ? Palette.Pink : "FFC2CF", .1f),
                            6,
                            new(.003f, 0),
                            new(.0135f, .062f),
                            new(.009f, .072f),
                            new(0, .075f)
                        )
                        .TurnZ(19 * (i - 3))
                        .At(0, .016f, 0)
            ),
            Turned(
                Gold,
                12,
                new(.024f, 0),
                new(.025f, .006f),
                new(.017f, .012f),
                new(.021f, .022f),
                new(.019f, .032f),
                new(0, .032f)
            )
        );

    public static Part Swan()
    {
        var linen = new Paint("FFD3E0", .1f);
        // Each feather is first moved back along x, so the turn swings it about its root. The
        // angles -14, -35 and -56 raise the shorter feathers higher.
        var wing = Many(
            3,
            i =>
                Part.Egg(.036f - .004f * i, .012f, .007f, 6)
                    .Painted(new Paint(i == 1 ? "FFA9C2" : "FF8FB1", .1f))
                    .At(-.026f, 0, 0)
                    .TurnZ(-14 - 21 * i)
        );
        var eye = Ball(.003f, Palette.Dark, 5);
        // Wings and eyes are symmetric front to back, so the same part serves both sides with only
        // z negated. The beak's turn of -108 points it forward and 18 degrees down.
        return Part.Join(
            Part.Egg(.044f, .023f, .028f, 10).Painted(linen).At(-.008f, .022f, 0),
            Rod(.04f, .011f, linen).TurnZ(52).At(-.034f, .024f, 0),
            Part.Tube(
                    6,
                    new(.02f, .026f, 0, .013f),
                    new(.033f, .048f, 0, .009f),
                    new(.024f, .074f, 0, .008f),
                    new(.034f, .088f, 0, .009f)
                )
                .Painted(linen),
            Ball(.0135f, linen).At(.038f, .087f, 0),
            Turned(Palette.Orange, 6, new(.007f, 0), new(0, .022f)).TurnZ(-108).At(.047f, .085f, 0),
            eye.At(.041f, .09f, .012f),
            eye.At(.041f, .09f, -.012f),
            wing.At(.012f, .022f, .028f),
            wing.At(.012f, .022f, -.028f)
        );
    }

    /// <summary>
    /// A triangle on the line y = 0, its corners running to the left. It stands on its base, so a
    /// tilt about x leaves the foot in place.
    /// </summary>
    private static Part Fold(float halfWidth, float height, string color) =>
        Part.Plate(.008f, .003f, .008f, new(-halfWidth, 0), new(halfWidth, 0), new(0, height))
            .Painted(new Paint(color, .1f));
}
