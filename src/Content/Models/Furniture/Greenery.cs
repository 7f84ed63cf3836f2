/*
 * Builds a potted plant as one joined Part. Plant scales a pot of unit size, roots leaves in a
 * spiral round its middle, and varies each by its index and the seed. Sizes are shares of the
 * height, so the proportions hold at any scale.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>Potted plants: plump leaves in a ring of pots.</summary>
internal static class Greenery
{
    /// <param name="height">From the ground to the highest leaf.</param>
    public static Part Plant(float height, Paint pot, int leaves = 11, int seed = 0)
    {
        // The pot's filling lies at .82 to .84 of its own size, which times .36 is about .3 of the
        // height, where the leaves are rooted.
        var parts = new List<Part> { Pot(pot).Scaled(height * .36f) };
        for (var i = 0; i < leaves; i++)
        {
            // The golden angle keeps leaves from hiding each other.
            var turn = i * 137.5f + seed * 40;
            // Inner leaves stand up and later ones splay: of 11, the first leans 24 degrees and
            // the last 69. TurnX must come before TurnY, or the leaves would all tip the same way.
            var lean = 12 + 58 * MathF.Sqrt((i + .5f) / leaves);
            var length = height * .62f * (.8f + .3f * Shape.Scatter(i * 7 + seed));
            parts.Add(Leaf(length, i + seed).TurnX(lean).TurnY(turn).At(0, height * .3f, 0));
        }
        return Part.Join([.. parts]);
    }

    /// <summary>About one high and wide.</summary>
    public static Part Pot(Paint paint) =>
        Part.Lathe(
                .04f,
                16,
                new(0, 0),
                new(.34f, 0),
                new(.45f, .7f),
                new(.52f, .7f),
                new(.54f, .92f),
                new(.45f, .93f),
                new(.43f, .82f),
                new(0, .84f)
            )
            .Painted(p =>
                p.Y > .8f && Shape.Radius(p) < .44f
                    ? new Paint("8A5A44", .05f)
                    : paint.WithGloss(.25f)
            );

    /// <summary>Rises along y and bends over towards +z.</summary>
    private static Part Leaf(float length, int index)
    {
        var low = new Paint("3FA35B", .3f);
        var high = new Paint("83CF72", .3f);
        return Part.Tube(
                6,
                new(0, 0, 0, length * .04f),
                new(0, length * .45f, length * .02f, length * .11f),
                new(0, length * .76f, length * .16f, length * .19f),
                new(0, length, length * .4f, length * .012f)
            )
            .Stretched(1, 1, .35f)
            .Painted(p =>
                low.To(high, Shape.Share(p.Y / length * .9f + .25f * Shape.Scatter(index) - .1f))
            );
    }
}
