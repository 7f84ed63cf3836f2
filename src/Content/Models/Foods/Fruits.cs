using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Fruit from the garden and citrus; see <see cref="TropicalFruits"/> for the others.</summary>
internal static class Fruits
{
    private static readonly Paint Leaf = new("62B544", .2f);

    public static FoodModel Apple()
    {
        Paint red = new("E8392F", .6f),
            blush = new("FFB648", .55f);
        var body = Field
            .Egg(.88f, .80f, .88f)
            .Embossed(
                .3f,
                p =>
                {
                    var radius = Radius(p);
                    var lobes = .5f + .5f * MathF.Cos(Angle(p) * 5);
                    // Broad shoulders, a narrower foot with five bumps, a dimple at both ends.
                    return .22f * Soft(-.2f, .6f, p.Y)
                        - .28f * Soft(.1f, -.8f, p.Y) * (1 - .5f * lobes)
                        - MathF.Exp(-11 * radius * radius) * (p.Y > 0 ? 1 : .5f);
                }
            )
            .Painted(p =>
            {
                var sunny =
                    Soft(.2f, 1, MathF.Cos(Angle(p) + .5f))
                    * Soft(-.9f, .2f, p.Y)
                    * Soft(.8f, .3f, p.Y);
                return red.To(blush, .6f * sunny)
                    .To(new("F9D35E", .4f), Soft(.24f, .1f, Radius(p)));
            });
        var stem = Field
            .Tube(new(0, .42f, 0, .05f), new(.03f, .8f, 0, .055f), new(.12f, 1.08f, 0, .08f))
            .Painted(new Paint("8A5A38", .2f));
        var leaf = Field.Egg(.32f, .075f, .18f).TurnZ(24).At(.40f, .98f, .03f).Painted(Leaf);
        return new(
            body,
            p =>
            {
                var radius = Radius(p);
                // A pocket with a pip on each side of the core.
                var pocket = new Vector2((radius - .2f) / .17f, (p.Y + .02f) / .27f).Length();
                var pip = new Vector2((radius - .19f) / .08f, p.Y / .14f).Length();
                var chamber = Soft(.5f, .4f, MathF.Abs(Stripe(Angle(p), MathF.Tau / 5)));
                return new Paint("FFF2C4")
                    .To("EFDC94", chamber * Soft(1.1f, .9f, pocket))
                    .To("7A4526", chamber * Soft(1.1f, .9f, pip))
                    .To(red, Soft(.05f, .025f, -body.Distance(p)));
            },
            42,
            stem.Join(leaf, .02f, .01f)
        );
    }

    public static FoodModel Strawberry()
    {
        Paint red = new("EE343F", .55f),
            bright = new("FA6058", .55f);
        var seeds = new Vector3[54];
        for (var i = 0; i < seeds.Length; i++)
        {
            var height = .86f - (i + .5f) / seeds.Length * 1.84f;
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var radius = MathF.Sqrt(1 - height * height);
            seeds[i] = new(cos * radius, height, sin * radius);
        }
        float Seed(Vector3 p)
        {
            var direction = Vector3.Normalize(p * new Vector3(1, .8f, 1));
            var nearest = 9f;
            foreach (var at in seeds)
            {
                var offset = (direction - at) * new Vector3(1, .66f, 1);
                nearest = MathF.Min(nearest, offset.LengthSquared());
            }
            return p.Y > .66f ? 9 : MathF.Sqrt(nearest);
        }
        var body = Field
            .Ball(.70f)
            .Bent(
                p =>
                {
                    var narrow = 1 + .40f * Soft(.25f, -1, p.Y) + .1f * Soft(.3f, .7f, p.Y);
                    return new(p.X * narrow, p.Y * .80f, p.Z * narrow);
                },
                reach: .2f,
                slope: .75f
            )
            .Embossed(.035f, p => -Soft(.13f, .04f, Seed(p)))
            .Painted(p =>
                red.To(bright, (p.Y - .1f) * .8f).To(new("FFE08A", .3f), Soft(.08f, .05f, Seed(p)))
            );
        var crown = Field
            .Tube(
                new(0, .76f, 0, .06f),
                new(0, .84f, .24f, .09f),
                new(0, .76f, .48f, .065f),
                new(0, .82f, .64f, .03f)
            )
            .Stretched(1.5f, 1, 1)
            .Ring(6);
        var stem = Field.Tube(new(0, .78f, 0, .07f), new(.06f, 1.06f, 0, .06f));
        return new(
            body,
            p =>
            {
                // A white heart in a red coat.
                var heart = Radius(p) / (.3f * Soft(-.9f, .2f, p.Y) + .02f);
                return new Paint("FFE9DC")
                    .To("FFA294", Soft(.45f, 1, heart))
                    .To("F9655C", Soft(.9f, 1.3f, heart))
                    .To(red, Soft(.10f, .03f, -body.Distance(p)));
            },
            42,
            crown.Join(stem, .08f).Painted(Leaf)
        );
    }

    public static FoodModel Blueberry()
    {
        Paint blue = new("4A5FB8", .35f),
            bloom = new("7F93DC", .2f),
            deep = new("34458F", .25f);
        var crown = Field
            .Tube(new(0, .70f, .22f, .10f), new(0, .84f, .36f, .05f))
            .Stretched(1.6f, 1, 1)
            .Ring(5);
        var body = Field
            .Egg(.88f, .78f, .88f)
            .Join(crown, .08f)
            .Without(Field.Ball(.24f).At(0, .90f, 0).Painted(deep), .06f)
            .Painted(p =>
                bloom
                    .To(blue, Soft(-.3f, .5f, Clouds(p * 2.5f) - .3f + .4f * p.Y))
                    .To(deep, Soft(.34f, .26f, Radius(p)) * (p.Y > 0 ? 1 : 0))
            );
        return new(
            body,
            p =>
            {
                var depth = -body.Distance(p);
                return new Paint("D9E2A8")
                    .To("7C6FC0", Soft(.30f, .08f, depth))
                    .To(blue, Soft(.06f, .03f, depth));
            },
            30
        );
    }

    public static FoodModel Lemon() =>
        Citrus(
            Field
                .Egg(.80f, .62f, .62f)
                .Join(Field.Tube(new(.6f, 0, 0, .2f), new(.98f, 0, 0, .10f)), .24f)
                .Join(Field.Tube(new(-.6f, 0, 0, .18f), new(-.90f, 0, 0, .08f)), .2f),
            new("FFDB38", .45f),
            new("F3C21C", .45f),
            "FFDC3C",
            "FFEB80"
        );

    public static FoodModel Orange()
    {
        static float Dimple(Vector3 p) =>
            -MathF.Exp(-30 * (p.Y * p.Y + p.Z * p.Z)) * Soft(.5f, .8f, MathF.Abs(p.X));
        var lying = Citrus(
            Field.Egg(.82f, .86f, .86f).Embossed(.1f, Dimple),
            new("FF9A1F", .5f),
            new("F58312", .45f),
            "FF9D2B",
            "FFB955"
        );
        var bud = Field.Egg(.1f, .05f, .1f).At(0, .76f, 0);
        var leaf = Field.Egg(.32f, .07f, .17f).TurnZ(16).At(.30f, .88f, .04f);
        // It stands on its foot; the segments are seen when it is cut across.
        return new(
            lying.Body.TurnZ(90),
            p => lying.Flesh(new(p.Y, -p.X, p.Z)),
            38,
            bud.Join(leaf, .03f).Painted(Leaf)
        );
    }

    /// <summary>A fruit with segments round its x axis.</summary>
    private static FoodModel Citrus(Field shape, Paint peel, Paint pore, Paint pulp, Paint light)
    {
        var body = shape
            .Embossed(.008f, p => Clouds(p * 14) * 2 - 1)
            .Painted(p => peel.To(pore, Clouds(p * 14) * .7f));
        return new(
            body,
            p =>
            {
                var depth = -shape.Distance(p);
                var radius = MathF.Sqrt(p.Y * p.Y + p.Z * p.Z);
                var angle = Stripe(MathF.Atan2(p.Y, p.Z), MathF.Tau / 9);
                var fromWall = MathF.Sin(MathF.Tau / 18 - MathF.Abs(angle)) * radius;
                var segment =
                    Soft(.010f, .032f, fromWall)
                    * Soft(.10f, .125f, depth)
                    * Soft(.04f, .07f, radius);
                var juice = .5f + .5f * MathF.Sin(radius * 40 + MathF.Sin(angle * 40) * 1.5f);
                return new Paint("FFF9DC")
                    .To(pulp.To(light, juice * .8f), segment)
                    .To(peel, Soft(.055f, .035f, depth));
            },
            38
        );
    }
}
