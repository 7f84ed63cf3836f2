/*
 * Builds the sauce bottles of the pasta recipe as pour vessels and wraps them as recipe items.
 * PastaRecipe prepares the bottles in All in parallel, then passes each with its level to
 * MakeItem. The vessels hold functions rather than finished models, so filling All shapes no
 * geometry; Bottle and the sign run when a model is made. One colour string goes through Sauce to
 * the body, the cap and the poured mark, which keeps them alike.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Content.Recipes.Pasta;

/// <summary>The three bottles on the sauces' board. Each has its sauce's colour, and wears what that is made of.</summary>
internal static class PastaSauces
{
    /// <summary>
    /// The order is the order on the board: PastaRecipe puts bottle i at x = (i - 1) * .17, so
    /// these stand at -.17, 0 and .17. A fourth would land at .34 and leave the row off centre.
    /// </summary>
    public static readonly (PourVessel Bottle, int Level)[] All =
    [
        (Sauce("TomatoSauce", "E03A1C", Tomato), 0),
        (Sauce("CheeseSauce", "FFA81E", Cheese), 0),
        (Sauce("Pesto", "5C9E2E", Leaves), 2),
    ];

    public static SceneObject MakeItem(PourVessel bottle, int level) =>
        new RecipeItem(bottle.Name, level, bottle.Make) { HasOwnTouch = true }.Make(
            RecipeType.Pasta,
            default,
            0
        );

    private static PourVessel Sauce(string name, string color, Func<Part> sign) =>
        new(
            ContainerType.PastaSauce,
            new(name, () => Bottle(color, sign())),
            PourStyle.Glug,
            Mark.Sauce(color, (.023f, .032f)) with
            {
                Picture = MarkPictures.CookedSauce,
            }
        );

    /// <summary>
    /// The profiles are pairs of radius and height. The cap starts at .106, below the neck's end at
    /// .112, so the two overlap. The label stands about .0015 outside the body at heights .04 and
    /// .066, while its ends tuck inside.
    /// </summary>
    private static Part Bottle(string color, Part sign) =>
        Part.Join(
            Part.Lathe(
                    .014f,
                    28,
                    new(0, 0),
                    new(.036f, 0),
                    new(.043f, .03f),
                    new(.04f, .07f),
                    new(.017f, .095f),
                    new(.016f, .112f),
                    new(0, .112f)
                )
                .Painted(new Paint(color, .65f)),
            Part.Lathe(
                    .003f,
                    20,
                    new(0, .106f),
                    new(.021f, .106f),
                    new(.021f, .12f),
                    new(.014f, .122f),
                    new(.013f, .116f),
                    new(0, .116f)
                )
                .Painted(p => new Paint(Shape.Radius(p) < .014f ? color : Palette.Cream, .45f)),
            Part.Lathe(
                    .002f,
                    28,
                    new(.04f, .02f),
                    new(.0432f, .021f),
                    new(.0438f, .04f),
                    new(.0418f, .066f),
                    new(.038f, .067f)
                )
                .Painted(new Paint(Palette.Cream, .2f)),
            sign.At(0, .043f, .043f)
        );

    /// <summary>
    /// Each leaflet is moved off the axis before its turn of i * 72 degrees, so the five fan out
    /// round one point; only then does the fan go to the top.
    /// </summary>
    private static Part Tomato() =>
        Part.Join([
            Part.Egg(.018f, .016f, .007f).Painted(new Paint(Palette.Tomato, .6f)),
            .. Enumerable
                .Range(0, 5)
                .Select(static i =>
                    Part.Egg(.002f, .005f, .002f, 8)
                        .Painted(Palette.DeepLeaf)
                        .At(0, .004f, 0)
                        .TurnZ(i * 72)
                        .At(0, .011f, .006f)
                ),
        ]);

    /// <summary>
    /// A hole's Z is not a depth but its size, used for width and height alike.
    /// </summary>
    private static Part Cheese() =>
        Part.Join([
            Part.Plate(
                    .009f,
                    .002f,
                    .003f,
                    new(-.019f, -.012f),
                    new(.019f, -.012f),
                    new(.019f, .016f),
                    new(-.019f, 0)
                )
                .Painted("FFC936"),
            .. (
                (Vector3[])
                    [
                        new(.009f, .003f, .004f),
                        new(-.008f, -.005f, .003f),
                        new(.004f, -.007f, .0022f),
                    ]
            ).Select(static hole =>
                Part.Egg(hole.Z, hole.Z, .001f, 10).Painted("D98A1E").At(hole.X, hole.Y, .0045f)
            ),
        ]);

    /// <summary>
    /// i is -1, 0 and 1, for turns of -48, 0 and 48 degrees. The squared term puts the middle leaf
    /// at depth .002 and the outer two at 0, so it lies in front.
    /// </summary>
    private static Part Leaves() =>
        Part.Join([
            .. Enumerable
                .Range(-1, 3)
                .Select(static i =>
                    Part.Egg(.0075f, .014f, .004f, 12)
                        .Painted(i == 0 ? Palette.DeepLeaf : Palette.Leaf)
                        .At(0, .014f, .002f - .002f * i * i)
                        .TurnZ(i * 48)
                        .At(0, -.013f, 0)
                ),
        ]);
}
