/*
 * Builds vegetable models by joining, carving and painting distance fields, in which a negative
 * distance means inside. A method shapes the body, then hands FoodModel that body, a function that
 * colours a point of the flesh, a number and, except for the mushroom, a stem or husk kept apart
 * from the body. The flesh functions work out skin, core and seeds from the point's position
 * alone, so their constants have to follow the body's sizes. Paints laid with To go on in order,
 * the later over the earlier.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Red, yellow and purple vegetables; see <see cref="Greens"/> and <see cref="Roots"/> for the others.</summary>
internal static class Vegetables
{
    private static readonly Paint Leaf = new("5FAE3C", .2f);

    public static FoodModel Tomato()
    {
        Paint red = new("E8402A", .55f),
            sunny = new("F4683A", .55f);
        var body = Field
            .Egg(.94f, .78f, .94f)
            .Embossed(
                .22f,
                p =>
                {
                    var radius = Radius(p);
                    var lobes = .5f + .5f * MathF.Cos(Angle(p) * 5);
                    // Negative values press the skin inwards. The first term cuts five grooves,
                    // faded out near the axis and towards the bottom. The second is a dimple, deep
                    // on top and shallow below; its switch at p.Y = 0 doesn't show, because at the
                    // side, where the radius is .94, the exponential is almost 0.
                    return -.16f * lobes * Soft(.1f, .5f, radius) * Soft(-.5f, .6f, p.Y)
                        - MathF.Exp(-14 * radius * radius) * (p.Y > 0 ? .95f : .25f);
                }
            )
            .Painted(p => red.To(sunny, (p.Y - .2f) * 1.2f));
        // One sepal, rising from the dimple and bending out and down, widened sideways and then
        // repeated five times round the axis.
        var crown = Field
            .Tube(
                new(0, .60f, 0, .05f),
                new(0, .73f, .22f, .10f),
                new(0, .74f, .46f, .07f),
                new(0, .64f, .66f, .02f)
            )
            .Stretched(1.5f, 1, 1)
            .Ring(5);
        var stem = Field.Tube(
            new(0, .58f, 0, .06f),
            new(.02f, .84f, 0, .055f),
            new(.09f, 1, .03f, .075f)
        );

        Paint flesh = "F0563C",
            heart = "FB8A68",
            jelly = "DB3C1A",
            seed = "FFE9B0";
        return new(
            body,
            p =>
            {
                var radius = Radius(p);
                // The squares of the egg's half sizes, .94 and .78, are about .88 and .61, so
                // depth is 0 at the centre and 1 at the ungrooved skin. Change these with the egg.
                var depth = MathF.Sqrt(radius * radius / .88f + p.Y * p.Y / .61f);
                // Folds the circle into five equal sectors, with the angle measured from the
                // middle of its sector: -36 to 36 degrees.
                var angle = Stripe(Angle(p), MathF.Tau / 5);
                // Distance to the nearest wall between two sectors. It is 0 on the wall; in
                // mid-sector at radius .5 it is sin(36°) * .5, about .29.
                var fromRib = MathF.Sin(MathF.Tau / 10 - MathF.Abs(angle)) * radius;
                // The core is widest at height .15 and narrows both ways. At height .65 the added
                // .42 * .25 is about .1, so it fades out at radius .2 instead of .3.
                var core = Soft(.30f, .24f, radius + .42f * (p.Y - .15f) * (p.Y - .15f));
                // Jelly fills what is left over: clear of the ribs, outside the core and short of
                // the outer wall.
                var chamber = Soft(.05f, .09f, fromRib) * (1 - core) * Soft(.85f, .80f, depth);
                // Drops in staggered rows, so that a cut in any direction meets some.
                var fromRow = .72f * Stripe(p.Y + (radius > .535f ? .14f : 0), .28f);
                // Rows lie .28 apart, and beyond radius .535, midway between the seed rings at .44
                // and .63, they are shifted by half of that. The factor .72 on the height makes
                // the drops taller than they are wide.
                var fromSeed = new Vector2(Seeds(angle, radius), fromRow).Length();
                var seeds = Soft(.072f, .052f, fromSeed) * Soft(.54f, .48f, MathF.Abs(p.Y));
                // The order matters: jelly covers the core's edge, seeds show only where there is
                // jelly, and the skin goes over all of them.
                return flesh
                    .To(heart, core * .9f)
                    .To(jelly, chamber)
                    .To(seed, seeds * chamber)
                    .To(red, Soft(.95f, .975f, depth));
            },
            46,
            crown.Join(stem, .08f).Painted(Leaf)
        );

        // Two near the heart and three near the wall, pointing outwards.
        static float Seeds(float angle, float radius)
        {
            // Larger than any distance met inside the tomato, so the first seed replaces it.
            var nearest = 9f;
            ReadOnlySpan<(float Radius, float Angle)> rows =
            [
                (.44f, .18f),
                (.44f, -.18f),
                (.63f, .33f),
                (.63f, 0),
                (.63f, -.33f),
            ];
            foreach (var (seedRadius, seedAngle) in rows)
            {
                // Along and across are measured in the seed's own direction. Weighing along by .45
                // stretches the drop about one and a half times towards the wall.
                var along = radius * MathF.Cos(angle - seedAngle) - seedRadius;
                var across = radius * MathF.Sin(angle - seedAngle);
                nearest = MathF.Min(nearest, MathF.Sqrt(.45f * along * along + across * across));
            }
            return nearest;
        }
    }

    public static FoodModel Mushroom()
    {
        Paint cap = new("C4845A", .35f),
            top = new("E0A678", .35f),
            cream = new("FFF1DC", .2f),
            gill = new("D2AA88", .1f);
        // The egg is cut off flat near its bottom and hollowed from below. Paint goes on last, so
        // that the gill test by height and radius also reaches the hollowed underside.
        var hat = Field
            .Egg(.86f, .66f, .86f)
            .At(0, .12f, 0)
            .Above(.02f, .22f)
            .Without(Field.Egg(.62f, .16f, .62f), .08f)
            .Painted(p =>
                p.Y < .14f && Radius(p) < .72f
                    ? gill.To(cream, .5f + .5f * MathF.Sin(Angle(p) * 26))
                    : cap.To(top, Soft(.2f, .7f, p.Y)).To(cream, .55f * Soft(.2f, .04f, p.Y))
            );
        var foot = Field
            .Tube(new(0, .2f, 0, .27f), new(0, -.3f, 0, .28f), new(.02f, -.62f, 0, .37f))
            .Above(-.9f, .12f)
            .Painted(cream);
        var shape = hat.Join(foot, .08f, .03f);
        return new(
            shape,
            p =>
            {
                // The gills show as a thin darker line between cap and stem.
                var radius = Radius(p);
                // The line follows y = .2 - .12 * radius, so it sinks slightly outwards: .164 at
                // radius .3. The second factor keeps it out of the stem, which is about .27 thick
                // there.
                var line =
                    Soft(.04f, .01f, MathF.Abs(p.Y - .2f + .12f * radius))
                    * Soft(.27f, .33f, radius);
                // Distance is negative inside, so its negation is the depth below the skin. The
                // height factor keeps the brown rind to the cap and leaves the stem pale.
                return new Paint("FFF3DE")
                    .To("D6B08A", line)
                    .To(cap, Soft(.05f, .02f, -shape.Distance(p)) * Soft(.15f, .25f, p.Y));
            },
            38
        );
    }

    public static FoodModel Pepper()
    {
        Paint yellow = new("FFB81F", .6f),
            warm = new("F78F1C", .6f),
            flesh = "FFD25E",
            white = "FFF3CC";
        static float Lobes(Vector3 p) => .5f + .5f * MathF.Cos(Angle(p) * 4);
        // Called twice, for the outside and for the hollow, so that the grooves of both run
        // alongside each other. The inset must stay below .36, or the four balls that form the
        // feet have no radius left.
        static Field Wall(float inset) =>
            Field
                .Egg(.78f - inset, .86f - inset, .78f - inset)
                .Join(Field.Ball(.36f - inset).At(0, -.52f, .42f).Ring(4), .2f)
                .Embossed(
                    .2f,
                    p =>
                        -.6f * (1 - Lobes(p)) * Soft(.15f, .6f, Radius(p))
                        - .9f * MathF.Exp(-9 * Radius(p) * Radius(p)) * (p.Y > 0 ? 1 : .4f)
                );
        // Taking away the same shape with an inset of .13 leaves a wall about that thick. The
        // inner shape is painted before it is cut out, so that the inside of the wall gets the
        // flesh colour.
        var shell = Wall(0)
            .Painted(p => yellow.To(warm, Soft(.5f, -.7f, p.Y) * .7f))
            .Without(Wall(.13f).Painted(flesh), .01f);
        // It is hollow, with a knob of seeds below the stem.
        var seeds = Field
            .Egg(.24f, .3f, .24f)
            .At(0, .40f, 0)
            .Embossed(.05f, p => Clouds(p * 11) * 2 - 1)
            .Painted(white);
        var stem = Field
            .Tube(
                new(0, .66f, 0, .2f),
                new(0, .78f, 0, .1f),
                new(.04f, 1.02f, 0, .09f),
                new(.14f, 1.16f, 0, .11f)
            )
            .Painted(Leaf);
        // The seeds belong to the body, so a cut goes through them too. They reach about .24 from
        // the axis, which is where the white of the cut ends.
        return new(
            shell.Join(seeds, .05f),
            p => flesh.To(white, Soft(.3f, .2f, Radius(p))),
            42,
            stem
        );
    }

    public static FoodModel Corn()
    {
        Paint yellow = new("FFCB2E", .5f),
            deep = new("F0A51E", .4f),
            husk = new("7CC04A", .2f);
        const float row = MathF.Tau / 11;
        // How far a point lies from the middle of its kernel: 0 to 1.
        static float Kernel(Vector3 p)
        {
            // The cob lies along x, so the angle is taken round that axis and not round the
            // upright one.
            var around = MathF.Atan2(p.Y, p.Z);
            // Odd rows move by half a kernel's length, like bricks. For negative odd rows the
            // remainder is -1, which does no harm: -.08 and .08 are a whole length of .16 apart.
            var shift = MathF.Round(around / row) % 2 * .08f;
            // Stripe gives at most half its spacing either way, so doubling the ratio yields 1 on
            // the border. Taking the larger of the two makes the kernel squarish.
            return 2
                * MathF.Max(
                    MathF.Abs(Stripe(around, row)) / row,
                    MathF.Abs(Stripe(p.X + shift, .16f)) / .16f
                );
        }
        var cob = Field
            .Tube(
                new(-.95f, 0, 0, .12f),
                new(-.6f, 0, 0, .30f),
                new(.1f, 0, 0, .39f),
                new(.6f, 0, 0, .36f)
            )
            .Embossed(.045f, p => -Soft(.55f, 1, Kernel(p)))
            .Painted(p => yellow.To(deep, Soft(.6f, 1, Kernel(p))));
        // One husk leaf, widened in y and trimmed by the flat egg so that it doesn't bulge
        // outwards. The three turned copies below stand 120 degrees apart round the cob.
        var leaf = Field
            .Tube(
                new(.95f, 0, 0, .12f),
                new(.6f, 0, .40f, .2f),
                new(.1f, 0, .50f, .17f),
                new(-.3f, 0, .58f, .03f)
            )
            .Stretched(1, 1.6f, 1)
            .Within(Field.Egg(1.6f, 1.6f, .57f), .05f);
        var foot = Field.Tube(new(.85f, 0, 0, .28f), new(1.15f, 0, 0, .1f));
        return new(
            cob,
            p =>
            {
                // Scaled by .38, close to the cob's thickness in its thick part, so that 1 is
                // about the skin there.
                var radius = MathF.Sqrt(p.Y * p.Y + p.Z * p.Z) / .38f;
                return new Paint("FFF6D8")
                    .To("FFDE7A", Soft(.45f, .52f, radius))
                    .To(yellow, Soft(.7f, .95f, radius));
            },
            62,
            Field
                .Join(.04f, 0, leaf.TurnX(60), leaf.TurnX(180), leaf.TurnX(-60), foot)
                .Painted(p => husk.To(new("B9DE7C", .2f), Soft(.3f, -.3f, p.X)))
        );
    }

    public static FoodModel Eggplant()
    {
        Paint purple = new("6B3A8C", .65f),
            bright = new("8A50AC", .65f);
        var body = Field
            .Tube(
                new(-.55f, -.02f, 0, .46f),
                new(-.1f, 0, 0, .42f),
                new(.4f, .06f, 0, .28f),
                new(.72f, .16f, 0, .2f)
            )
            .Painted(p => purple.To(bright, Soft(-.1f, .45f, p.Y) * .6f));
        // The cap is modelled upright round its own origin, then tilted by 68 degrees and only
        // then moved to the thin end. Moving it first would swing it round the body's centre.
        var petals = Field
            .Tube(new(0, .02f, 0, .2f), new(0, -.1f, .2f, .09f), new(0, -.34f, .27f, .03f))
            .Stretched(1.3f, 1, 1)
            .Ring(5);
        var stem = Field.Tube(new(0, 0, 0, .12f), new(0, .24f, 0, .09f), new(.05f, .38f, 0, .11f));
        return new(
            body,
            p =>
            {
                var depth = -body.Distance(p);
                // Seeds lie in a band below the skin, strongest at depths from .14 to .22, which
                // leaves both the rind and the middle plain.
                var seed =
                    Soft(.3f, .2f, Specks(p * 9))
                    * Soft(.08f, .14f, depth)
                    * Soft(.32f, .22f, depth);
                return new Paint("FAF0C4")
                    .To("CDAE74", seed * .8f)
                    .To(purple, Soft(.05f, .025f, depth));
            },
            50,
            petals.Join(stem, .08f).TurnZ(-68).At(.76f, .17f, 0).Painted(new Paint("6DB14A", .2f))
        );
    }

    public static FoodModel Pumpkin()
    {
        Paint orange = new("F5892A", .4f),
            deep = new("D9661A", .3f);
        // 1 on a rib, almost 0 in a groove, which must not be sharp.
        static float Ribs(Vector3 p) =>
            MathF.Sqrt(.04f + .96f * MathF.Pow(MathF.Cos(Angle(p) * 5), 2));
        // In a groove Ribs is .2, so the emboss term there is -.55 * .8^1.6, about -.39, and on a
        // rib it is 0. Squaring the cosine turns five waves into ten ribs. The factor with Radius
        // fades the grooves out where they would meet at the axis.
        var body = Field
            .Egg(.96f, .70f, .96f)
            .Embossed(
                .26f,
                p =>
                    -.55f * MathF.Pow(1 - Ribs(p), 1.6f) * Soft(0, .5f, Radius(p))
                    - MathF.Exp(-9 * Radius(p) * Radius(p)) * (p.Y > 0 ? .9f : .4f)
            )
            .Painted(p =>
                orange
                    .To(deep, Soft(.45f, .05f, Ribs(p)) * .8f)
                    .To(new("FFAE4E", .4f), Soft(.2f, .7f, p.Y) * .4f)
            );
        var stem = Field
            .Tube(
                new(0, .40f, 0, .22f),
                new(0, .62f, 0, .12f),
                new(.05f, .86f, 0, .11f),
                new(.2f, .98f, 0, .14f)
            )
            .Embossed(.02f, p => MathF.Cos(Angle(p) * 6))
            .Painted(new Paint("7FA845", .2f));
        return new(
            body,
            p =>
            {
                // 1 on the surface of an egg of .58 by .42, lowered by .02. No cavity is cut: only
                // the colour changes inside it.
                var hollow = new Vector3(p.X / .58f, (p.Y + .02f) / .42f, p.Z / .58f).Length();
                var seed = Soft(.33f, .26f, Specks(p * new Vector3(6, 5, 6)));
                // The seed paint is mixed into the darker pulp first, so seeds appear only within
                // the hollow. The skin comes last and hides what lies beneath.
                return new Paint("FFB347")
                    .To(new Paint("F08A2C").To("FFF0C8", seed), Soft(1.03f, .96f, hollow))
                    .To(deep, Soft(.05f, .025f, -body.Distance(p)));
            },
            46,
            stem
        );
    }
}
