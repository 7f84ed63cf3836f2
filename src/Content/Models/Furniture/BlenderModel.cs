/*
 * Builds the blender as a tree of props: an empty root on the juice bar, the motor as "Machine",
 * and the jar, blades, lid, buttons and strawberry coat as its pieces. Hollow sets the jar's shape
 * and the height of the lid. Motor is used twice, once plain and once slightly thicker as the
 * coat. Blur stands apart from the tree and is placed at the blades' height, so that it can take
 * their place.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The blender. All that is seen of it hangs below "Machine", which may shake while the jar's walls stand still.</summary>
internal static class BlenderModel
{
    public const float BladeHeight = .16f;
    private const float Radius = .135f;

    /// <summary>
    /// Must stay above Prop, whose initialiser reads it for the jar and the lid.
    /// </summary>
    public static readonly Hollow Hollow = MachineParts.JarHollow(.14f, Radius, .27f);

    public static readonly Prop Prop = new("Blender")
    {
        At = new(0, JuiceBar.Top, .3f),
        Pieces =
        [
            new("Machine", () => Motor(0).Painted(new Paint(Palette.Teal, .45f)))
            {
                Pieces =
                [
                    MachineParts.Jar(Hollow, Palette.Teal),
                    new("Blades", Blades) { At = new(0, BladeHeight, 0), CastsShadow = false },
                    new("Lid", Lid) { At = new(0, Hollow.RimHeight, 0), CastsShadow = false },
                    MachineParts.Button(1, Palette.Leaf, new(-.078f, .062f, .128f), 17),
                    MachineParts.Button(2, Palette.Yellow, new(0, .062f, .128f), 17),
                    MachineParts.Button(3, Palette.Pink, new(.078f, .062f, .128f), 17),
                    new("SmoothieDress", SmoothieDress) { CastsShadow = false },
                ],
            },
        ],
    };

    /// <summary>What is left to see of the blades when they are fast.</summary>
    public static readonly Prop Blur = new(
        "Blur",
        () =>
            Part.Lathe(0, 24, new(0, -.004f), new(.05f, 0), new(0, .008f))
                .Painted(new Paint(Palette.Steel, .3f))
    )
    {
        // The same place as "Blades". Its radius of .05 just covers their reach of .046.
        At = new(0, BladeHeight, 0),
        CastsShadow = false,
        Shade = 0,
    };

    /// <summary>
    /// Thicker is added to the whole width and depth, so a side moves out by half of it, and the
    /// top rises by a quarter. With .006 the coat stands .003 outside the motor and .0015 above it,
    /// enough to hide it without the surfaces coinciding.
    /// </summary>
    private static Part Motor(float thicker) =>
        Part.Sweep(
            .31f + thicker,
            .28f + thicker,
            .06f,
            .018f,
            new(-1, 0),
            new(0, 0),
            new(-.003f, .035f),
            new(-.022f, .12f),
            new(-.03f, .138f + thicker / 4),
            new(-1, .138f + thicker / 4)
        );

    /// <summary>A strawberry's coat over the motor: red with seeds, and a collar of leaves.</summary>
    private static Part SmoothieDress()
    {
        // Tilted and set off from the axis before it is copied, so that ten turns of 36 degrees
        // close the collar round the jar's foot.
        var leaf = Part.Egg(.03f, .008f, .036f, 8)
            .TurnX(30)
            .At(0, .13f, .128f)
            .Painted(Palette.DeepLeaf);
        // The four copies land at x = -.117, -.039, .039 and .117, between and beside the three
        // buttons, and lower down.
        var seed = Part.Egg(.005f, .008f, .004f, 6).Painted(Palette.Cream);
        return Part.Join([
            Motor(.006f).Painted(new Paint("F0505C", .45f)),
            .. Enumerable.Range(0, 10).Select(i => leaf.TurnY(36 * i)),
            .. Enumerable.Range(0, 4).Select(i => seed.At(-.117f + .078f * i, .024f, .138f)),
        ]);
    }

    private static Part Blades()
    {
        // One blade, reaching out along x and pitched about its own length.
        var blade = Part.Plate(
                .005f,
                .0015f,
                .004f,
                new(0, -.013f),
                new(.046f, -.003f),
                new(.046f, .007f),
                new(0, .013f)
            )
            .TurnX(-60);
        // Blades 1 and 3 are tipped by 8 degrees and the others stay level. The tip comes before
        // the turn round y, so that it lifts a blade along its own length.
        return Part.Join([
                .. Enumerable.Range(0, 4).Select(i => blade.TurnZ(i % 2 * 8).TurnY(90 * i + 30)),
                Part.Lathe(
                    .006f,
                    12,
                    new(0, -.012f),
                    new(.018f, -.012f),
                    new(.015f, .016f),
                    new(0, .02f)
                ),
            ])
            .Painted(new Paint("AEBCC8", .7f));
    }

    /// <summary>
    /// Its origin is the jar's rim: the plug reaches .008 down inside, and the edge, wider than
    /// Radius, rests on top. The knob starts below the lid's upper surface, so that no gap shows.
    /// </summary>
    private static Part Lid() =>
        Part.Join(
            Part.Lathe(
                    .01f,
                    36,
                    new(0, -.008f),
                    new(Radius - .01f, -.008f),
                    new(Radius - .01f, 0),
                    new(Radius + .006f, 0),
                    new(Radius + .002f, .02f),
                    new(0, .026f)
                )
                .Painted(new Paint(Palette.Teal, .45f)),
            Part.Lathe(.01f, 20, new(0, .02f), new(.034f, .02f), new(.03f, .05f), new(0, .053f))
                .Painted(new Paint(Palette.Cream, .45f))
        );
}
