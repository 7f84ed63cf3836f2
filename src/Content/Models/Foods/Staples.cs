/*
 * Builds the models of egg, tofu, cheese, rice and dumpling from distance fields, each with a
 * painted outside and a function for the colour inside. Patterns such as the tofu's cloth, the
 * rice grains and the dumpling's pleats are small local functions that relief or bending share
 * with the paint, so that colour and shape stay in step. The methods keep no state between calls.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>What is always in the house: eggs, tofu, cheese, rice, dumplings and ice cream.</summary>
internal static class Staples
{
    public static FoodModel Egg()
    {
        Paint shell = new("FFE6CA", .35f);
        // The bend looks a point up in the ball, so factors below 1 make the body longer: the top
        // ends at .66 / .74 = .89 and the bottom at .66 / .95 = .69. Reach is just above the
        // largest shift, .89 - .66 = .23, and has to grow if the factors shrink.
        var body = Field
            .Ball(.66f)
            .Bent(p => p with { Y = p.Y * (p.Y > 0 ? .74f : .95f) }, reach: .24f, slope: .9f)
            .Painted(p => new Paint("F6CFA4", .35f).To(shell, p.Y + .5f));
        return new(
            body,
            p =>
                new Paint("FFFDF5")
                    .To("FFA922", Soft(.38f, .35f, Vector3.Distance(p, new(0, -.04f, 0))))
                    .To(shell, Soft(.03f, .015f, -body.Distance(p))),
            30
        );
    }

    public static FoodModel Tofu()
    {
        Paint white = new("FFF8E8", .3f);
        // The cloth it was pressed in leaves squares on top.
        static float Cloth(Vector3 p) =>
            MathF.Min(MathF.Abs(Stripe(p.X + .2f, .4f)), MathF.Abs(Stripe(p.Z + .2f, .4f)));
        // The relief tests Y itself and so marks the top face alone; the paint tests its absolute
        // value and tints both top and bottom.
        var block = Field
            .Box(1.7f, 1, 1.2f, .16f)
            .Embossed(.014f, p => -Soft(.07f, 0, Cloth(p)) * Soft(.42f, .48f, p.Y))
            .Painted(p => white.To(new("F0C987", .3f), Soft(.25f, .5f, MathF.Abs(p.Y)) * .35f));
        return new(
            block,
            p => new Paint("FFFAEA").To("EDDFC0", Soft(.22f, .14f, Specks(p * 8))),
            36
        );
    }

    public static FoodModel Cheese()
    {
        Paint yellow = new("FFCB3E", .35f),
            hole = new("EDA81E", .2f);
        // The outline is drawn flat and then laid down by TurnX, so its second coordinate becomes
        // Z in the paint. The rind follows the curved back: X + .12 |Z| is .85 at its middle and
        // still .79 at the corner (.72, .58), both past the .745 where the rind is full.
        var wedge = Field
            .Plate(
                .86f,
                .08f,
                [
                    new(-.88f, 0),
                    new(.72f, -.58f),
                    new(.82f, -.3f),
                    new(.85f, 0),
                    new(.82f, .3f),
                    new(.72f, .58f),
                ]
            )
            .TurnX(-90)
            .Painted(p =>
                yellow.To(new("F39C1F", .4f), Soft(.70f, .745f, p.X + MathF.Abs(p.Z) * .12f))
            );
        // Middle and radius of each bubble. The wedge is .86 thick, so its top lies at .43 and the
        // bubbles with Y near .44 open there.
        Vector4[] holes =
        [
            new(.02f, .44f, .05f, .17f),
            new(.46f, .45f, -.22f, .12f),
            new(.45f, .43f, .26f, .14f),
            new(-.38f, .43f, -.02f, .09f),
            new(.2f, -.06f, .42f, .18f),
            new(-.22f, .14f, .28f, .09f),
            new(.54f, .17f, .55f, .10f),
            new(.2f, .05f, -.42f, .18f),
            new(-.3f, -.2f, .22f, .08f),
            new(.52f, -.2f, .52f, .08f),
            // Two that only a knife finds.
            new(.1f, -.1f, 0, .15f),
            new(.55f, -.05f, .05f, .13f),
        ];
        var air = Field.Join(0, 0, Array.ConvertAll(holes, h => Field.Ball(h.W).At(h.X, h.Y, h.Z)));
        return new(wedge.Without(air.Painted(hole), .03f), _ => new("FFC936"), 46);
    }

    public static FoodModel Rice()
    {
        var white = new Paint("FFFCF2", .35f);
        // A smooth dome strewn with plump grains that lie every way, from its top down.
        const int count = 130;
        var size = new Vector3(.95f, .74f, .95f);
        var grains = new (Vector3 Middle, Vector3 Half)[count];
        for (var i = 0; i < count; i++)
        {
            // Equal steps in height cover equal areas of a sphere, and the turn of 2.39996
            // radians, the golden angle, keeps grains from lining up. Outwards is then a unit
            // vector, which size stretches onto the dome.
            var height = HeightOf(i);
            var radius = MathF.Sqrt(1 - height * height);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var outwards = new Vector3(cos * radius, height, sin * radius);
            // A direction along the surface. The fixed vector must not be parallel to a grain's
            // outwards, or the cross product would be zero and Normalize would give NaN.
            var aside = Vector3.Normalize(Vector3.Cross(outwards, new(.3f, .2f, 1)));
            var (turn, other) = MathF.SinCos(Scatter(i) * MathF.Tau);
            grains[i] = (
                outwards * size,
                .05f * (aside * turn + Vector3.Cross(outwards, aside) * other)
            );
        }
        // Runs from 1 - .5 / 130 * 1.1 = .996 for the first grain to -.096 for the last, just
        // about where the dome is cut off at -.1.
        static float HeightOf(int grain) => 1 - (grain + .5f) / count * 1.1f;
        // Distance from p to the nearest grain, each taken as a line of half length .05. Squares
        // are compared and one root is taken at the end; the start value limits the result to 1,
        // far beyond the .08 where relief and paint stop looking.
        float Grain(Vector3 p)
        {
            var height = Vector3.Normalize(p / size).Y;
            var nearest = 1f;
            for (var i = 0; i < count; i++)
            {
                // Saves measuring far grains. On the surface .2 in height is .2 * .74 = .148 along
                // Y, more than a grain's half length plus the widest reach, .05 + .08. At p = 0
                // the height is NaN, the test is false and nothing is skipped.
                if (MathF.Abs(HeightOf(i) - height) > .2f)
                    continue;
                var (middle, half) = grains[i];
                var offset = p - middle;
                // Nearest place on the grain's line, held between its ends at -1 and 1. Half is
                // never zero, as its length is always .05.
                var along = Math.Clamp(Vector3.Dot(offset, half) / half.LengthSquared(), -1, 1);
                nearest = MathF.Min(nearest, (offset - half * along).LengthSquared());
            }
            return MathF.Sqrt(nearest);
        }
        var dome = Field
            .Egg(size.X, size.Y, size.Z)
            .Above(-.1f, .14f)
            .Embossed(.055f, p => Soft(.068f, .02f, Grain(p)))
            .Painted(p => new Paint("F4EBD8", .25f).To(white, Soft(.08f, .05f, Grain(p))));
        return new(dome, p => white.To("E2D3B2", Soft(.25f, .4f, Specks(p * 9))), 48);
    }

    public static FoodModel Dumpling()
    {
        Paint dough = new("FFEBC6", .45f),
            golden = new("DF9A45", .45f);
        // A half moon whose rim is folded into pleats.
        static float Pleats(Vector3 p) => MathF.Sin(MathF.Atan2(p.Y + .35f, p.X) * 13);
        var belly = Field.Egg(.96f, .58f, .52f).Above(-.34f, .16f);
        var rim = Field
            .Tube(
                new(-1, -.06f, 0, .08f),
                new(-.66f, .44f, 0, .115f),
                new(0, .66f, 0, .125f),
                new(.66f, .44f, 0, .115f),
                new(1, -.06f, 0, .08f)
            )
            .Bent(p => p with { Z = p.Z + .085f * Pleats(p) }, reach: .09f, slope: .7f);
        // The rim gets its pleats before it is joined, and the moon bend then moves belly and rim
        // together. That bend changes Z alone while Pleats reads X and Y, so the pale stripes
        // painted afterwards still sit on the folds.
        var body = belly
            .Join(rim, .09f)
            // It is bent like a moon.
            .Bent(p => p with { Z = p.Z + .16f * p.X * p.X }, reach: .17f)
            .Painted(p =>
                dough
                    .To(golden, Soft(-.05f, -.30f, p.Y))
                    .To(
                        new("F3CF94", .4f),
                        Soft(.2f, .9f, Pleats(p)) * Soft(.15f, .4f, p.Y + .25f * MathF.Abs(p.X))
                    )
            );
        return new(
            body,
            p =>
            {
                // The second call shifts the specks by .5, so the orange bits do not fall on the
                // green ones. The filling starts .09 to .12 below the surface, which leaves a wall
                // of dough.
                var filling = new Paint("C0784A")
                    .To("7DB84E", Soft(.34f, .28f, Specks(p * 5)))
                    .To("F58A1F", Soft(.3f, .24f, Specks(p * 5 + new Vector3(.5f))));
                return new Paint("FFF3D8").To(filling, Soft(.09f, .12f, -body.Distance(p)));
            },
            50
        );
    }
}
