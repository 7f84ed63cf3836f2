/*
 * Builds ten servings of food, mostly as a Cup with food heaped in it. The heaps are hollow: rings
 * of pieces overlap each other and the vessel's rim, and so hide that little or nothing lies
 * beneath. Variety comes from the piece's number, whose remainder picks size, colour or tilt, so a
 * model is the same each time it is built. Pieces are tilted and moved out before they are turned
 * about the y axis, which makes them face outwards.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Decorations.SmallParts;

namespace Saucepan.Content.Models.Decorations;

/// <summary>Bread, snacks and side dishes. Only the bread stands at the back, where it may be tall.</summary>
internal static class Nibbles
{
    private static readonly Paint Wicker = new(Palette.DarkWood, .15f);

    public static Part Rolls()
    {
        // The light cut lies on the front of the roll, so rolls are only tilted about z; a turn
        // about y would move it out of sight.
        var roll = Part.Join(
            Part.Egg(.029f, .023f, .024f, 10).Painted(new Paint("EBA850", .3f)),
            Part.Egg(.02f, .006f, .005f, 6).Painted("FCE7B8").At(0, .016f, .012f)
        );
        // The lower rolls reach down to about .04, below the rim at .052, and so hide the empty
        // basket. The third sits above and behind, filling the gap between them.
        return Part.Join(
            Cup(.048f, .066f, .052f, Wicker),
            Band(.068f, .049f, .013f, Palette.LightWood),
            Band(.061f, .023f, .009f, Palette.LightWood),
            roll.TurnZ(12).At(-.027f, .063f, .014f),
            roll.TurnZ(-14).At(.028f, .063f, .012f),
            roll.At(0, .088f, -.012f)
        );
    }

    /// <summary>
    /// Sticks stand near the cup's floor at .0225 and lean out by 11 degrees, which keeps them
    /// within the rim. i % 3 gives lengths of .135, .147 and .159, and opposite sticks match.
    /// </summary>
    public static Part Breadsticks() =>
        Part.Join(
            Cup(.032f, .04f, .075f, new(Palette.Teal, .5f)),
            Band(.04f, .042f, .014f, China),
            Many(
                6,
                i =>
                    Rod(.135f + .012f * (i % 3), .0085f, Crust.To("F6CE85", .3f + .25f * (i % 3)))
                        .TurnX(11)
                        .At(0, .022f, .011f)
                        .TurnY(60 * i + 20)
            )
        );

    public static Part Pretzels()
    {
        var dough = new Paint("B9672B", .45f);
        // One strand, from the bottom middle round the loop and back across the centre. Its end
        // passes x = 0 and comes forward to z = .005, so that it lies over the lower curve; the
        // mirrored half completes the knot.
        var half = Part.Tube(
                5,
                new(0, -.024f, 0, .0075f),
                new(.025f, -.008f, 0, .0065f),
                new(.016f, .017f, 0, .005f),
                new(-.012f, -.017f, .005f, .0042f)
            )
            .Painted(dough);
        // The salt follows the lower curve, with the middle grain .004 deeper, and lies on the
        // front only.
        var pretzel = Part.Join(
            half,
            half.Mirrored(),
            Many(
                3,
                i =>
                    Ball(.0024f, Palette.White, 4)
                        .At(.013f * (i - 1), i == 1 ? -.024f : -.02f, .007f)
            )
        );
        // The bar is laid along x by the turn, so it starts at -.055 to be centred on its post.
        // The pretzels' loops reach up to the bar at .142, where they seem to hang.
        return Part.Join(
            Turned(
                Palette.Coral,
                12,
                new(.04f, 0),
                new(.038f, .01f),
                new(.008f, .016f),
                new(0, .016f)
            ),
            Rod(.165f, .005f, Palette.LightWood),
            Rod(.11f, .004f, Palette.LightWood).TurnZ(-90).At(-.055f, .142f, 0),
            Ball(.01f, Palette.Coral).At(0, .168f, 0),
            pretzel.At(-.036f, .122f, .006f),
            pretzel.At(.036f, .122f, .006f)
        );
    }

    public static Part Grapes()
    {
        // The remainder is taken before the division, so the mix is 0, .5 or 1.
        static Part Grape(int i) =>
            Ball(.0165f, new Paint("8E4FC2", .55f).To(new("B679DD", .55f), i % 3 / 2f));
        // Seven grapes 51.4 degrees apart fill the circle, with centres closer than a grape's
        // width, so they leave no gaps. The next ring is turned by 25 and starts its colours one
        // later, so the layers do not line up.
        return Part.Join(
            Cup(.036f, .061f, .018f, new(Palette.Mint, .5f)),
            Many(7, i => Grape(i).At(0, .026f, .034f).TurnY(i * 51.4f)),
            Many(4, i => Grape(i + 1).At(0, .049f, .02f).TurnY(i * 90 + 25)),
            Grape(2).At(0, .07f, 0),
            Part.Egg(.02f, .011f, .004f).Painted(Palette.Leaf).TurnZ(20).At(.022f, .087f, 0),
            Rod(.018f, .003f, Palette.Ink, 5).TurnZ(15).At(0, .082f, 0)
        );
    }

    public static Part Popcorn()
    {
        static Part Kernel(int i) =>
            Ball(.0135f + .002f * (i % 2), i % 3 == 0 ? "FFDD7A" : "FFF3CF", 6);
        // Only an outer wall, with neither floor nor inside; the popcorn has to cover the opening.
        var tub = Part.Lathe(0, 16, new(.036f, 0), new(.042f, .03f), new(.048f, .06f));
        // The stripes lean by 11 degrees because the tub widens by .012 over .06, a slope of about
        // 11.3 degrees, and they sit at its mid radius of .042. The last two kernels lie beside
        // the tub.
        return Part.Join(
            tub.Painted(China),
            Part.Egg(.0075f, .03f, .002f, 6)
                .Painted(Palette.Tomato)
                .TurnX(11)
                .At(0, .03f, .042f)
                .Around(9),
            Band(.051f, .06f, .01f, Palette.Tomato),
            Many(8, i => Kernel(i).At(0, .069f, .034f).TurnY(45 * i)),
            Many(4, i => Kernel(i + 1).At(0, .083f, .016f).TurnY(90 * i + 20)),
            Kernel(0).At(-.05f, .012f, .02f),
            Kernel(2).At(.05f, .012f, .018f)
        );
    }

    /// <summary>
    /// The pleats' 16 degrees match the case, which widens by .011 over .038. The cream starts .002
    /// below the case's top and its tip at .09 ends inside the cherry.
    /// </summary>
    public static Part Cupcake() =>
        Part.Join(
            Cup(.04f, .061f, .012f, China),
            Turned(new("58B9E8", .2f), 12, new(.027f, .004f), new(.038f, .042f), new(0, .042f)),
            Rod(.04f, .004f, Palette.Sky, 4).TurnX(16).At(0, .004f, .026f).Around(12),
            Drinks.Swirl(.043f, .05f, new("FF9DBB", .35f)).At(0, .04f, 0),
            Ball(.011f, new(Palette.Tomato, .7f)).At(0, .095f, 0)
        );

    public static Part Olives()
    {
        // The filling pokes .003 out of the olive's front end, and the tilt lifts that end, so it
        // stays in view once the olive is turned outwards.
        static Part Olive(int i) =>
            Part.Join(
                    Part.Egg(.014f, .014f, .019f)
                        .Painted(new Paint(i % 3 == 2 ? "5B3F63" : "86A832", .6f)),
                    Ball(.006f, Palette.Tomato, 5).At(0, 0, .016f)
                )
                .TurnX(-25);
        return Part.Join(
            Cup(.042f, .064f, .026f, new(Palette.Yellow, .5f)),
            Many(6, i => Olive(i).At(0, .031f, .033f).TurnY(60 * i + 10)),
            Olive(0).At(0, .046f, 0)
        );
    }

    /// <summary>
    /// Steps of 137.5 degrees, the golden angle, scatter the fries without rows. Tilt and colour
    /// share i % 3, so the flatter a fry lies, the paler it is.
    /// </summary>
    public static Part Fries() =>
        Part.Join(
            Cup(.044f, .064f, .027f, new(Palette.Tomato, .4f)),
            Many(
                13,
                i =>
                    Rod(.054f, .0075f, new Paint("FFC83A").To("FFE27A", i % 3 / 2f), 4)
                        .TurnX(46 + 9 * (i % 3))
                        .At(0, .015f, .002f * (i % 4))
                        .TurnY(i * 137.5f)
            )
        );

    public static Part Dumplings()
    {
        var dough = new Paint("FFF4DE", .35f);
        var dumpling = Part.Join(
            Turned(
                dough,
                9,
                new(.016f, 0),
                new(.024f, .009f),
                new(.022f, .02f),
                new(.011f, .029f),
                new(.005f, .033f),
                new(.007f, .038f),
                new(0, .039f)
            ),
            Ball(.0045f, Palette.DeepLeaf, 5).At(0, .04f, 0)
        );
        // The first dumpling lies at the back, so the other two come to the front on either side.
        // Their centres are about .05 apart and each is .048 wide, so they just fail to touch.
        return Part.Join(
            Cup(.06f, .063f, .026f, Palette.Wood),
            Band(.065f, .012f, .009f, Wicker),
            dumpling.At(0, .018f, -.029f).Around(3)
        );
    }
}
