/*
 * Turns profiles of crockery into painted models and pairs each vessel with the hollow that food
 * feels. A maker sets up a Pottery from an outline that starts under the middle, goes out and up
 * over the rim, and comes back to the middle inside. It asks Inside (by radius) or Outside (by
 * height) for positions along that outline, lays patterns there and ends with Glazed, which picks
 * a paint by position. Positions grow along the outline, so "at < well" means the outside, the rim
 * and the slope down to the well. Hollows are written apart from the outlines, so a change of
 * shape concerns both.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>What dishes are put together and served on. It is roomy and takes stains; the menu has lighter models.</summary>
public static class Crockery
{
    private const float Gloss = .5f;

    private static readonly Paint China = new("FFFBF2", Gloss);

    /// <summary>
    /// The hollow's floor lies .5 mm above the stone's .0135, and its wall ends at .034, 12 mm
    /// above the rim's .022.
    /// </summary>
    public static readonly Vessel PizzaPlate = new(
        Model("PizzaPlate", MakePizzaPlate),
        Hollow.Round(.187f, .014f, .2f, .034f)
    );
    public static readonly Vessel DottedPlate = new(
        Model("DottedPlate", MakeDottedPlate),
        PlateHollow(.17f)
    );
    public static readonly Vessel WavyPlate = new(
        Model("WavyPlate", MakeWavyPlate),
        PlateHollow(.17f)
    );
    public static readonly Vessel SandwichPlate = new(
        Model("SandwichPlate", MakeSandwichPlate),
        PlateHollow(.165f)
    );
    public static readonly Vessel SaladBowl = new(
        Model("SaladBowl", MakeSaladBowl),
        Hollow.Round(.1f, .018f, .143f, .084f)
    );
    public static readonly Vessel Tumbler = new(
        Model("Tumbler", MakeTumbler, Surface.StainedGlass),
        Hollow.Round(.05f, .016f, .066f, .17f)
    );

    /// <summary>Grows from its origin, and lies along +z.</summary>
    public static readonly Prop Parsley = new("Parsley", MakeParsley) { Shade = .6f };

    /// <summary>
    /// The surface also decides the shadow: with the default Stained a model casts one, while the
    /// tumbler's StainedGlass turns it off.
    /// </summary>
    private static Prop Model(string name, Func<Part> shape, Surface surface = Surface.Stained) =>
        new(name, shape)
        {
            Surface = surface,
            Shade = .5f,
            CastsShadow = surface == Surface.Stained,
        };

    /// <summary>The wall reaches a little beyond the rim, so that round food doesn't roll off.</summary>
    private static Hollow PlateHollow(float radius) =>
        Hollow.Round(radius * .7f, .011f, radius * .98f, .04f);

    /// <summary>
    /// Runs from under the middle out to the edge and back along the top. For a radius of .17 the
    /// foot ends at .1156, the edge is at .17 and the lip is .035 high. PlateHollow follows the
    /// same proportions: its floor at .011 lies 1 mm above this one, and its wall ends 5 mm above
    /// the lip.
    /// </summary>
    private static Vector2[] PlateOutline(float radius) =>
        [
            new(0, 0),
            new(radius * .68f, 0),
            new(radius, .026f),
            new(radius * .975f, .035f),
            new(radius * .68f, .01f),
            new(0, .01f),
        ];

    private static Part MakePizzaPlate()
    {
        var stone = new Pottery(
            .006f,
            new(0, 0),
            new(.2f, 0),
            new(.211f, .022f),
            new(.19f, .022f),
            new(.185f, .0135f),
            new(0, .0135f)
        );
        // The first position is on the rim's flat top, between .211 and .19; the second is just
        // before the corner at .185, so the rim's paint also covers the drop to the floor.
        var (rim, floor) = (stone.Inside(.199f), stone.Inside(.186f));
        stone.Pattern(
            24,
            rim,
            [new(-.011f, 0), new(0, -.005f), new(.011f, 0), new(0, .005f)],
            Palette.Cream
        );
        return stone.Glazed(at => at < floor ? new Paint("DE7F5A", .3f) : new("CDB7A3", .12f));
    }

    private static Part MakeDottedPlate()
    {
        var plate = new Pottery(.008f, PlateOutline(.17f));
        // The dots are centred at .146 and reach at most .0075 to either side, so they stay beyond
        // .138, on the coloured ring that ends here at .128.
        var well = plate.Inside(.128f);
        plate.Pattern(18, plate.Inside(.146f), Oval(.0075f, .0075f), China);
        return plate.Glazed(at => at < well ? new Paint("62B8D6", Gloss) : China);
    }

    private static Part MakeWavyPlate()
    {
        var plate = new Pottery(.008f, PlateOutline(.168f)) { Waves = (12, .005f) };
        var well = plate.Inside(.147f);
        return plate.Glazed(at => at < well ? new Paint("FFBE3A", Gloss) : China);
    }

    private static Part MakeSandwichPlate()
    {
        var plate = new Pottery(.008f, PlateOutline(.165f));
        var edge = plate.Inside(.15f);
        // The edge and the hearts share this paint. The hearts show because they lie at .133,
        // inside the edge's end at .15, where the ground is China. Both passes below use the same
        // count and position, so their petals overlap in pairs: turned by 38 degrees and moved 3.4
        // mm aside, they cross at one end and spread at the other.
        var coral = new Paint(Palette.Coral, Gloss);
        // Two petals make a heart.
        foreach (var side in new[] { -1, 1 })
            plate.Pattern(
                10,
                plate.Inside(.133f),
                Placed(Oval(.0054f, .0092f), side * 38, side * .0034f),
                coral
            );
        return plate.Glazed(at => at < edge ? coral : China);
    }

    private static Part MakeSaladBowl()
    {
        var bowl = new Pottery(
            .016f,
            new(0, 0),
            new(.092f, 0),
            new(.13f, .028f),
            new(.153f, .08f),
            new(.143f, .083f),
            new(.122f, .034f),
            new(.09f, .016f),
            new(0, .016f)
        );
        // The inner rim is at .143, so the outside's teal runs over it and a little way down the
        // inner wall.
        var inside = bowl.Inside(.141f);
        foreach (var side in new[] { -1, 1 })
        {
            // Each pass adds one leaf of a pair. The lower ends nearly meet, about 1.3 mm from the
            // middle line, and the tips lean apart to about 23 mm, which makes a V.
            var leaves = Placed(Leaf(.0065f, .016f), side * -42, side * .012f);
            bowl.Pattern(8, bowl.Outside(.05f), leaves, China);
            // The factor of -.75 turns the leaf by half a turn as well as shrinking it. Negating
            // both coordinates keeps the order of the corners, which a mirror image would reverse.
            bowl.Pattern(
                8,
                bowl.Inside(.131f),
                [.. leaves.Select(corner => corner * -.75f)],
                new(Palette.Leaf, Gloss),
                .5f
            );
        }
        return bowl.Glazed(at => at < inside ? new Paint(Palette.Teal, Gloss) : China);
    }

    private static Part MakeTumbler()
    {
        var glass = new Pottery(
            .008f,
            new(0, 0),
            new(.054f, 0),
            new(.072f, .17f),
            new(.066f, .17f),
            new(.05f, .015f),
            new(0, .015f)
        );
        // The lip's band starts 160 mm up the outside, goes over the rim and ends at radius .0655
        // inside, which is about 165 mm up. The foot's band is the lowest 15 mm. The dots at .125
        // and .095 lie between the two, on the pale glass.
        var (lip, inside, foot) = (glass.Outside(.16f), glass.Inside(.0655f), glass.Outside(.015f));
        glass.Pattern(7, glass.Outside(.125f), Oval(.008f, .008f), Palette.Pink);
        glass.Pattern(7, glass.Outside(.095f), Oval(.005f, .005f), Palette.Orange, .5f);
        return glass.Glazed(at =>
            new(at < foot || at > lip && at < inside ? Palette.Pink : "EAF8FB", .7f)
        );
    }

    private static Part MakeParsley()
    {
        var parts = new List<Part>();
        Vector3[] tufts =
        [
            new(0, .026f, .038f),
            new(-.022f, .016f, .014f),
            new(.023f, .022f, .016f),
        ];
        foreach (var (index, tuft) in tufts.Index())
        {
            parts.Add(
                Part.Tube(
                        5,
                        new(0, .002f, -.012f, .0018f),
                        new(0, .006f, .004f, .0016f),
                        new(tuft, .0013f)
                    )
                    .Painted(Palette.Leaf)
            );
            // The first curl sits upright on top of the tuft; the other six are tilted and pushed
            // out 7.8 mm, and turning them afterwards in steps of 60 degrees carries them round
            // it. The index twists the tufts against each other, and index * 7 + curl gives the 21
            // curls separate numbers, 0 to 20, for their shades.
            for (var curl = 0; curl < 7; curl++)
                parts.Add(
                    Part.Egg(.0052f, .0036f, .0062f, 7)
                        .Painted(
                            new Paint("3F9A36").To(
                                Palette.Leaf,
                                Shape.Scatter(index * 7 + curl) * .7f
                            )
                        )
                        .TurnX(curl == 0 ? 0 : 20)
                        .At(0, curl == 0 ? .004f : 0, curl == 0 ? 0 : .0078f)
                        .TurnY(curl * 60 + index * 25)
                        .TurnX(25)
                        .At(tuft.X, tuft.Y, tuft.Z)
                );
        }
        // Scaling comes last, so the sizes above are before enlargement: the foremost tuft's z of
        // .038 ends up at .0475.
        return Part.Join([.. parts]).Scaled(1.25f);
    }

    /// <summary>
    /// The first corner isn't repeated at the end. As 14 is even, corner 7 lies opposite corner 0;
    /// Leaf relies on this to get a corner at both of its tips, where its width falls to zero.
    /// </summary>
    private static Vector2[] Oval(float halfWidth, float halfLength) =>
        [
            .. Enumerable
                .Range(0, 14)
                .Select(i => MathF.SinCos(MathF.Tau * i / 14))
                .Select(at => new Vector2(at.Cos * halfWidth, at.Sin * halfLength)),
        ];

    /// <summary>An oval with pointed ends.</summary>
    private static Vector2[] Leaf(float halfWidth, float halfLength) =>
        [
            .. Oval(1, 1)
                .Select(at => new Vector2(-at.Y * MathF.Abs(at.Y) * halfWidth, at.X * halfLength)),
        ];

    /// <summary>
    /// Turns about the shape's own origin and only then moves it, so x stays a sideways distance
    /// whatever the angle. Opposite signs for both give a mirrored pair.
    /// </summary>
    private static Vector2[] Placed(Vector2[] shape, float degrees, float x) =>
        [
            .. shape.Select(corner =>
                Vector2.Transform(corner, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)))
                + new Vector2(x, 0)
            ),
        ];
}
