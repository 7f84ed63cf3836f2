/*
 * Describes the four sauce vessels and models their jars from simple parts. Jar ties a colour and
 * a picture method to a vessel, and MakeJar turns both into a body, a glass lip and a label. The
 * picture methods build around the origin, with what should be seen in front towards +z, because
 * MakeJar sets the picture onto the label's front.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>The pizza's four sauces, each in an open jar with a picture of what it is made of.</summary>
internal static class SauceJars
{
    private const float Radius = .044f;

    /// <summary>
    /// The order is also the order of places on the jar board, from -x to +x.
    /// </summary>
    public static readonly SauceVessel[] All =
    [
        Jar("TomatoJar", 0, "E03E24", Tomato),
        Jar("CreamJar", 0, "FFF9EC", Milk),
        Jar("PestoJar", 1, "74A838", Leaves),
        Jar("BarbecueJar", 3, "7E3822", Flame),
    ];

    /// <summary>
    /// The picture is passed as a method, so its parts are built only when the model is made.
    /// </summary>
    private static SauceVessel Jar(string name, int level, string color, Func<Part> picture) =>
        new(
            ContainerType.PizzaSauce,
            new(name, () => MakeJar(color, picture())) { Shade = .4f },
            PourStyle.Glug,
            color,
            level
        );

    private static Part MakeJar(string color, Part picture)
    {
        // Points are radius and height. The body is painted as the sauce itself, and its top at
        // .108 stays below the lip's .114, so it shows inside the open neck.
        var body = Part.Lathe(
                .009f,
                28,
                new(0, 0),
                new(Radius, 0),
                new(Radius, .082f),
                new(.033f, .097f),
                new(.033f, .108f),
                new(0, .106f)
            )
            .Painted(new Paint(color, .7f));
        // The profile ends where it began, which makes a ring with a hole instead of a disc.
        var lip = Part.Lathe(
                .004f,
                28,
                new(.029f, .1f),
                new(.039f, .1f),
                new(.039f, .114f),
                new(.029f, .114f),
                new(.029f, .1f)
            )
            .Painted(new Paint("D8EEF0", .7f));
        // The white drop would hardly show on a cream label, so this jar gets a blue one. The test
        // compares the colour's text: change it in All and here together.
        var label = Part.Egg(.033f, .033f, .008f, 24)
            .Painted(new Paint(color == "FFF9EC" ? "7CC6E0" : Palette.Cream, .2f));
        // Tilted towards the child, who looks from above.
        return Part.Join(
            body,
            lip,
            Part.Join(label, picture.At(0, 0, .007f)).TurnX(-14).At(0, .044f, Radius + .003f)
        );
    }

    /// <summary>
    /// Each leaf is moved off the centre before it is turned, so five steps of 72 degrees fan them
    /// into a full star.
    /// </summary>
    private static Part Tomato() =>
        Part.Join([
            Part.Egg(.022f, .019f, .006f).Painted(new Paint("E8402A", .5f)).At(0, -.002f, 0),
            .. Enumerable
                .Range(0, 5)
                .Select(static i =>
                    Part.Egg(.0028f, .007f, .003f, 8)
                        .Painted("5FAE3C")
                        .At(0, .005f, 0)
                        .TurnZ(i * 72)
                        .At(0, .013f, .005f)
                ),
        ]);

    private static Part Milk() =>
        Part.Plate(
                .007f,
                .003f,
                .008f,
                new(0, -.022f),
                new(.018f, -.017f),
                new(.017f, 0),
                new(0, .027f),
                new(-.017f, 0),
                new(-.018f, -.017f)
            )
            .Painted(new Paint(Palette.White, .5f));

    /// <summary>
    /// The index runs -1, 0, 1, for turns of -52, 0 and 52 degrees. Lifting each leaf first makes
    /// it turn about its lower end, and the middle one sits 2 mm in front.
    /// </summary>
    private static Part Leaves() =>
        Part.Join([
            .. Enumerable
                .Range(-1, 3)
                .Select(static i =>
                    Part.Egg(.009f, .017f, .004f, 12)
                        .Painted(i == 0 ? "5FAE3C" : Palette.Leaf)
                        .At(0, .017f, i == 0 ? .002f : 0)
                        .TurnZ(i * 52)
                        .At(0, -.014f, 0)
                ),
        ]);

    /// <summary>
    /// The yellow core is the same plate at .55 of its size, moved forward so that the orange one
    /// doesn't swallow it.
    /// </summary>
    private static Part Flame()
    {
        var flame = Part.Plate(
            .006f,
            .0025f,
            .006f,
            new(0, -.023f),
            new(.018f, -.015f),
            new(.018f, .008f),
            new(.009f, .003f),
            new(0, .028f),
            new(-.018f, 0),
            new(-.016f, -.017f)
        );
        return Part.Join(
            flame.Painted("F4682A"),
            flame.Scaled(.55f).Painted(Palette.Yellow).At(0, -.008f, .003f)
        );
    }
}
