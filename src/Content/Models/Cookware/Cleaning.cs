/*
 * Holds a bucket and a two-layered sponge, both standing at about y = 0. The bucket is a Vessel,
 * which pairs the visible shape from MakeBucket with a Hollow for its inside, and the two are kept
 * in step by hand.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>For after the meal.</summary>
public static class Cleaning
{
    /// <summary>
    /// The numbers follow the inner outline in MakeBucket: about .125 wide at the floor, which is
    /// at .014, and .165 near the rim. Change both together.
    /// </summary>
    public static readonly Vessel Bucket = new(
        new("Bucket", MakeBucket),
        Hollow.Round(.125f, .014f, .165f, .24f)
    );

    /// <summary>
    /// The yellow layer starts at .010 and the green one ends at .013, so they overlap and no gap
    /// shows.
    /// </summary>
    public static readonly Prop Sponge = new(
        "Sponge",
        () =>
            Part.Join(
                Part.Box(.13f, .034f, .085f, .014f, steps: 3)
                    .Painted(p => new Paint("FFD95E", .08f).To("F2BE3C", Shape.Clouds(p * 90)))
                    .At(0, .027f, 0),
                Part.Box(.13f, .014f, .085f, .006f, steps: 2)
                    .Painted(new Paint(Palette.DeepLeaf, .08f))
                    .At(0, .006f, 0)
            )
    );

    /// <summary>
    /// The outline runs from the axis up the outside, over the rim and back to the axis at .014,
    /// which leaves a solid floor.
    /// </summary>
    private static Part MakeBucket() =>
        Part.Join(
            Glaze.Turned(
                new(Palette.DeepSky, .5f),
                new("DDF3F7", .4f),
                .012f,
                40,
                new(0, 0),
                new(.13f, 0),
                new(.17f, .235f),
                new(.182f, .245f),
                new(.165f, .25f),
                new(.126f, .018f),
                new(0, .014f)
            ),
            Part.Tube(
                    8,
                    new(-.175f, .225f, 0, .006f),
                    new(-.15f, .3f, -.07f, .006f),
                    new(0, .33f, -.11f, .009f),
                    new(.15f, .3f, -.07f, .006f),
                    new(.175f, .225f, 0, .006f)
                )
                .Painted(new Paint(Palette.Steel, .7f))
        );
}
