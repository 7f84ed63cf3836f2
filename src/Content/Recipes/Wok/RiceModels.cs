/*
 * Builds mounds of rice as joined parts: plain white, yellow with peas, and a bear's head. Heap
 * makes a mound from a smooth core in the colour between the grains and covers it with grains
 * through Strew, which also scatters the peas. The bear adds two small heaps as ears and sets its
 * features on the front with OnFace.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>Mounds of rice: smooth domes strewn with plump grains. They stand on their origin, and look along +z.</summary>
internal static class RiceModels
{
    /// <summary>
    /// X and Z are equal, and OnFace relies on that: it takes Z as the radius in whatever direction
    /// it turns a feature.
    /// </summary>
    private static readonly Vector3 Dome = new(.061f, .06f, .061f);

    public static Part White() => Heap(Dome, 210, "FFFDF6", "F3E9D4");

    /// <summary>
    /// The peas stop higher up than the grains: the last has a sine of 1 - 12.5 / 13 * .85 = .18,
    /// about 10 degrees above the rim.
    /// </summary>
    public static Part YellowWithPeas() =>
        Part.Join([
            Heap(Dome, 200, "FFE27A", "F5C64A"),
            .. Strew(
                Dome,
                13,
                .85f,
                static _ => Part.Egg(.0075f, .0075f, .0075f, 8).Painted(new Paint("74BF3F", .5f))
            ),
        ]);

    public static Part Bear()
    {
        const string grain = "FFFDF6",
            between = "F3E9D4";
        Paint dark = new("3A2A2A", .5f);
        // With a reach over 1 the ear gets a whole egg as its core, and its grains run on below
        // the middle.
        var ear = Part.Join(
                Heap(new(.02f, .019f, .02f), 22, grain, between, reach: 1.7f),
                Part.Egg(.011f, .011f, .005f, 10).Painted("F0A868").At(0, 0, .02f).TurnX(-28)
            )
            .At(.04f, .056f, -.016f);
        var eye = OnFace(Part.Egg(.0056f, .0066f, .004f, 10).Painted(dark), 23, 39);
        var cheek = OnFace(Part.Egg(.009f, .007f, .003f, 10).Painted("FF9FA6"), 41, 25);
        var snout = Part.Join(
            Part.Egg(.018f, .014f, .009f).Painted("FFE9B8"),
            Part.Egg(.0068f, .005f, .004f, 10).At(0, .004f, .008f).Painted(dark),
            Part.Egg(.0014f, .005f, .002f, 6).At(0, -.003f, .008f).Painted(dark)
        );
        var side = Part.Join(ear, eye, cheek);
        return Part.Join(
            Heap(Dome, 190, grain, between),
            side,
            side.Mirrored(),
            OnFace(snout, 0, 25)
        );
    }

    /// <summary>So many degrees to the right and up, and clear of the grains.</summary>
    private static Part OnFace(Part feature, float right, float up) =>
        feature.At(0, 0, Dome.Z + .0025f).TurnX(-up).TurnY(right);

    /// <param name="reach">How far down from the top there are grains, in radii.</param>
    private static Part Heap(
        Vector3 size,
        int grains,
        string color,
        string between,
        float reach = .97f
    )
    {
        var core = Part.Egg(size.X, size.Y, size.Z, 20);
        // Grains that stop above the rim belong to a dome with a flat base. Its outline starts at
        // the middle of the base, then goes from the rim (size.X, 0) at i = 0 to the top (0,
        // size.Y) at i = 8.
        if (reach < 1)
            core = Part.Lathe(
                0,
                20,
                [
                    new(0, 0),
                    .. Enumerable
                        .Range(0, 9)
                        .Select(i => new Vector2(
                            size.X * float.CosPi(i / 16f),
                            size.Y * float.SinPi(i / 16f)
                        )),
                ]
            );
        var grain = Part.Egg(.0038f, .0082f, .0036f, 6).Painted(new Paint(color, .35f));
        // The grain turns about z before Strew moves it outwards, so it spins where it lies. Strew
        // lowers the sine of the height in equal steps, which gives equal areas on a sphere: of
        // 210 grains with a reach of .97, the first sits at 86 degrees and the last at about 2.
        return Part.Join([
            core.Painted(new Paint(between, .2f)),
            .. Strew(size, grains, reach, i => grain.TurnZ(180 * Shape.Scatter(i))),
        ]);
    }

    /// <summary>Evenly over a dome from its top down, each with its +z outwards.</summary>
    private static IEnumerable<Part> Strew(
        Vector3 size,
        int count,
        float reach,
        Func<int, Part> make
    ) =>
        Enumerable
            .Range(0, count)
            .Select(i =>
                make(i)
                    .At(0, 0, size.Z)
                    .TurnX(-float.RadiansToDegrees(MathF.Asin(1 - (i + .5f) / count * reach)))
                    .TurnY(i * 137.508f)
            );
}
