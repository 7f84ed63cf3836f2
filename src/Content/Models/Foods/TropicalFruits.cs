/*
 * Builds the models of banana, kiwi, pineapple, watermelon, mango and pitaya from distance fields.
 * Each method makes a painted body and returns it with a function for the colour inside, which
 * captures the body and takes -body.Distance(p) as the depth below the peel, so the peel on a cut
 * follows the shape. Patterns that run round an axis repeat a whole number of times, or a seam
 * would show where the angle jumps. Leaves, stalks and scales go into a further field. Nothing is
 * shared between the methods.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

internal static class TropicalFruits
{
    public static FoodModel Banana()
    {
        Paint yellow = new("FFD83D", .4f),
            tip = new("7A5230", .2f);
        // How far above the middle of its curve.
        static float Above(Vector3 p) => p.Y - .62f * p.X * p.X + .1f;
        // The brown ends need two tests. X below about -.92 finds the one end; the other curves
        // up, so Y above .66 finds it, a height the first end, at about .46 + .08 = .54, does not
        // reach.
        var body = Field
            .Tube(
                new(-.95f, .46f, 0, .08f),
                new(-.72f, .18f, 0, .22f),
                new(-.25f, -.10f, 0, .31f),
                new(.28f, -.10f, 0, .31f),
                new(.74f, .18f, 0, .21f),
                new(.90f, .42f, 0, .10f),
                new(1.0f, .66f, 0, .09f)
            )
            .Painted(p =>
            {
                // Height over the parabola that the tube roughly follows, shared with the inner
                // paint. At the point (-.95, .46) it is .46 - .56 + .1, about 0, so the shading
                // keeps to the bend and not to plain Y.
                var above = Above(p);
                return yellow
                    .To(new("F0B528", .4f), Soft(0, -.22f, above) * .6f)
                    .To(
                        new("FFE87A", .4f),
                        Soft(.04f, .01f, MathF.Abs(MathF.Abs(p.Z) - .17f))
                            * Soft(0, .1f, above)
                            * .7f
                    )
                    .To(new("B7C84A", .3f), Soft(.42f, .6f, p.Y) * Soft(.5f, .8f, p.X) * .8f)
                    .To(tip, MathF.Max(Soft(-.92f, -.98f, p.X), Soft(.66f, .72f, p.Y)));
            });
        return new(
            body,
            p =>
            {
                // Creamy, with three seeds round the middle.
                var across = new Vector2(Above(p), p.Z);
                var (radius, angle) = (across.Length(), MathF.Atan2(across.Y, across.X));
                // Distance to the nearest of three seeds at radius .1. Halving the radial part
                // makes them twice as long outwards as across, and angle times radius turns the
                // angle into a length. X plays no part except through the curve, so the seeds run
                // along the whole fruit and show in a cut at any place.
                var seed = new Vector2(
                    (radius - .1f) * .5f,
                    Stripe(angle, MathF.Tau / 3) * radius
                ).Length();
                return new Paint("FFF4D2")
                    .To("F0D48C", Soft(.19f, .15f, radius - .03f * MathF.Cos(angle * 3)) * .7f)
                    .To("7A5230", Soft(.03f, .018f, seed))
                    .To(yellow, Soft(.045f, .03f, -body.Distance(p)));
            },
            52
        );
    }

    public static FoodModel Kiwi()
    {
        Paint skin = new("9C7440", .1f),
            dark = new("6E4E2A", .1f);
        var body = Field
            .Egg(.92f, .70f, .74f)
            .Embossed(.012f, p => Clouds(p * 24) * 2 - 1)
            .Painted(p => skin.To(new("B58C52", .1f), Clouds(p * 24)));
        return new(
            body,
            p =>
            {
                var depth = -body.Distance(p);
                // Counting X at .55 stretches the pale core along the fruit: it ends at .22 across
                // and at .22 / .55 = .4 lengthwise.
                var radius = new Vector3(p.X * .55f, p.Y, p.Z).Length();
                var angle = MathF.Atan2(p.Y, p.Z);
                // Sixteen seeds at radius .30. The factor .42 draws them out towards the middle: a
                // seed fades at .042 sideways but at .042 / .42 = .1 inwards and outwards.
                var seed = new Vector2(
                    (radius - .30f) * .42f,
                    Stripe(angle, MathF.Tau / 16) * radius
                ).Length();
                return new Paint("8FCB36")
                    .To(
                        "C2E36A",
                        (.5f + .5f * MathF.Cos(angle * 22)) * Soft(.2f, .4f, radius) * .6f
                    )
                    .To("F6F8D2", Soft(.22f, .16f, radius))
                    .To("2F2A28", Soft(.042f, .026f, seed))
                    .To("78B52C", Soft(.12f, .05f, depth) * .6f)
                    .To(skin, Soft(.045f, .025f, depth));
            },
            36,
            Field.Egg(.08f, .1f, .1f).At(.9f, 0, 0).Painted(dark)
        );
    }

    public static FoodModel Pineapple()
    {
        Paint gold = new("F7B733", .35f),
            deep = new("C97A1E", .2f);
        // Two families of spirals make the diamonds: 0 in the middle of one, 1 at its border.
        static float Diamond(Vector3 p)
        {
            // Seven units make a full turn, so stripes of width 1 close round the fruit. Adding
            // and subtracting the height gives the two directions of spiral, and the larger of the
            // two distances decides, so a border shows as soon as either is near.
            var around = Angle(p) * 7 / MathF.Tau;
            var up = p.Y * 2.6f;
            return 2
                * MathF.Max(MathF.Abs(Stripe(around + up, 1)), MathF.Abs(Stripe(around - up, 1)));
        }
        // At the middle of a diamond the relief stands .7 * .075 = .05 out, at its border it lies
        // .075 deep. Relief and paint come after the last At, so both see the same coordinates and
        // the colours keep to the diamonds.
        var body = Field
            .Egg(.64f, .80f, .64f)
            .Join(Field.Egg(.58f, .5f, .58f).At(0, -.25f, 0), .3f)
            .At(0, -.3f, 0)
            .Embossed(.075f, p => .7f * Soft(.35f, 0, Diamond(p)) - Soft(.5f, 1, Diamond(p)))
            .Painted(p =>
                gold.To(deep, Soft(.68f, .95f, Diamond(p)))
                    .To(new("FFE08A", .3f), Soft(.24f, .1f, Diamond(p)))
            );
        // A ring of leaves, made from one that leans out along Z. It is stretched along X before
        // Ring, which widens the leaf itself; afterwards the same call would flatten the whole
        // crown. The leaves start at Y = .42, inside the body, which ends at -.3 + .80 = .5.
        static Field Leaves(int count, float lean, float length, float turn) =>
            Field
                .Tube(
                    new(0, 0, .06f, .08f),
                    new(0, length * .5f, .12f + lean * .35f, .10f),
                    new(0, length * .9f, .12f + lean * .9f, .055f),
                    new(0, length, .12f + lean * 1.2f, .025f)
                )
                .Stretched(1.5f, 1, 1)
                .Ring(count)
                .TurnY(turn)
                .At(0, .42f, 0);
        // The crown has three tiers, longer and steeper towards the middle: the six outer leaves
        // are .42 long and end .12 + .42 * 1.2 = .62 from the axis, the three inner ones are .9
        // long and end at .24.
        return new(
            body,
            p =>
            {
                var radius = Radius(p);
                var rays = .5f + .5f * MathF.Cos(Angle(p) * 26);
                return new Paint("FFD13E")
                    .To("FFE684", rays * .6f)
                    .To("FFF0AA", Soft(.17f, .12f, radius))
                    .To(deep, Soft(.09f, .05f, -body.Distance(p)));
            },
            60,
            Field
                .Join(
                    .02f,
                    0,
                    Leaves(6, .42f, .42f, 0),
                    Leaves(5, .26f, .68f, 25),
                    Leaves(3, .1f, .9f, 10)
                )
                .Painted(p =>
                    new Paint("4E9A3C", .25f).To(new("9AD25E", .25f), Soft(.45f, 1.3f, p.Y))
                )
        );
    }

    public static FoodModel Watermelon()
    {
        Paint dark = new("2F8B46", .45f),
            light = new("9BD669", .45f);
        var body = Field
            .Egg(.95f, .86f, .88f)
            .Painted(p =>
            {
                // Two sines of different length along X shift the nine stripes sideways, which
                // makes their edges ragged without changing how they close round the fruit.
                var wave = .10f * MathF.Sin(p.X * 13) + .05f * MathF.Sin(p.X * 29 + 1);
                var stripe = MathF.Abs(Stripe(MathF.Atan2(p.Y, p.Z) + wave, MathF.Tau / 9));
                return dark.To(light, Soft(.15f, .25f, stripe));
            });
        return new(
            body,
            p =>
            {
                var depth = -body.Distance(p);
                var radius = MathF.Sqrt(p.Y * p.Y + p.Z * p.Z);
                // Two rings of seeds, like drops that point to the middle.
                var ring = radius > .43f ? .56f : .32f;
                // The outer ring holds nine seeds and the inner one six, and the shift of .3
                // radians keeps them from lining up. The rings change over at radius .43, where
                // the scaled distance to either is above .06; seeds end at .05, so none is cut off
                // there.
                var angle = Stripe(
                    MathF.Atan2(p.Y, p.Z) + (ring > .5f ? .3f : 0),
                    MathF.Tau / (ring > .5f ? 9 : 6)
                );
                // The layers of seeds repeat every .34 along X, but that distance is scaled by .2.
                // Halfway between two layers it adds just .17 * .2 = .034, where a seed still has
                // its full colour, so a cut at any X shows seeds.
                var seed = new Vector3(
                    (radius - ring) * .6f,
                    angle * radius,
                    Stripe(p.X, .34f) * .2f
                ).Length();
                return new Paint("F4525A")
                    .To("FB7A76", Clouds(p * 8) * .5f)
                    .To("3B2A33", Soft(.05f, .034f, seed))
                    .To("FFDCC0", Soft(.16f, .12f, depth))
                    .To("D9F0B4", Soft(.11f, .08f, depth))
                    .To(dark, Soft(.045f, .025f, depth));
            },
            38,
            Field
                .Tube(
                    new(.9f, 0, 0, .07f),
                    new(1.05f, .05f, 0, .045f),
                    new(1.12f, .16f, .03f, .05f)
                )
                .Painted(new Paint("7FAE4A", .2f))
        );
    }

    public static FoodModel Mango()
    {
        Paint gold = new("FFB52E", .45f);
        var body = Field
            .Egg(.92f, .66f, .58f)
            .Join(Field.Egg(.46f, .5f, .5f).At(.42f, .16f, 0), .4f)
            .Painted(p =>
                gold.To(new("F0603C", .45f), Soft(-.1f, .9f, p.X + .5f * p.Y))
                    .To(new("A6C14A", .4f), Soft(-.35f, -1, p.X) * .7f)
            );
        // Never joined to the body: the inner paint asks for its distance and colours what lies
        // within, so the stone appears on a cut as a pale flat oval.
        var stone = Field.Egg(.54f, .34f, .16f);
        return new(
            body,
            p =>
                new Paint("FFB02E")
                    .To("FFC75C", Clouds(p * 6) * .7f)
                    .To("F3DDA6", Soft(.02f, -.01f, stone.Distance(p)))
                    .To(gold, Soft(.05f, .02f, -body.Distance(p))),
            36,
            Field
                .Tube(new(.72f, .38f, 0, .06f), new(.86f, .54f, 0, .06f), new(1, .6f, .02f, .05f))
                .Join(Field.Egg(.30f, .07f, .15f).TurnZ(-8).At(1.08f, .74f, .05f), .02f)
                .Painted(new Paint("62A544", .2f))
        );
    }

    public static FoodModel Pitaya()
    {
        Paint pink = new("F0467E", .4f);
        var body = Field
            .Egg(.70f, .80f, .70f)
            .Painted(p => pink.To(new("D92C68", .4f), Soft(.2f, -.6f, p.Y) * .6f));
        // One row of scales. The lower end starts below the given height and inside the body, and
        // the tip stands .19 further out and .30 higher. Stretching comes before Ring, so it
        // widens the single scale.
        static Field Scales(int count, float height, float radius, float turn) =>
            Field
                .Tube(
                    new(0, height - .06f, radius, .12f),
                    new(0, height + .12f, radius + .10f, .08f),
                    new(0, height + .30f, radius + .19f, .03f)
                )
                .Stretched(1.5f, 1, 1)
                .Ring(count)
                .TurnY(turn);
        // The rows are turned against each other. In the six-fold row 30 degrees is half a step of
        // 60, and the 36 of the top row is half a step of 72, which puts its scales over the gaps
        // of the row below.
        return new(
            body,
            p =>
            {
                // Seeds fade in between .12 and .16 below the surface while the pink rind ends at
                // .095, so a white rim stays free between them.
                var depth = -body.Distance(p);
                return new Paint("FFFDFA")
                    .To("3B2A33", Soft(.30f, .2f, Specks(p * 8.5f)) * Soft(.12f, .16f, depth))
                    .To(pink, Soft(.095f, .07f, depth));
            },
            48,
            Field
                .Join(
                    .03f,
                    0,
                    Scales(5, -.42f, .50f, 0),
                    Scales(6, -.08f, .62f, 30),
                    Scales(5, .24f, .56f, 0),
                    Scales(5, .56f, .30f, 36)
                )
                .Painted(p =>
                    pink.To(
                        new("B5D94C", .3f),
                        Soft(.70f, .86f, new Vector3(p.X, p.Y * .72f, p.Z).Length())
                    )
                )
        );
    }
}
