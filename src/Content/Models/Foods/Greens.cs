/*
 * Models green vegetables as distance fields. A method joins simple fields into an outer shape,
 * paints it by position, and returns it in a FoodModel with a second paint function for points
 * within the shape; Cucumber, Beans and Avocado add a stem as a further field. Distances are
 * negative inside, so Beans and Avocado negate them to get a depth. FromHeart and the cucumber's
 * Around serve both outer and inner paint, so a change there moves both. The methods don't call
 * one another and keep no state.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Vegetables that are green all over.</summary>
internal static class Greens
{
    private static readonly Paint Leaf = new("5FAE3C", .2f);

    public static FoodModel Broccoli()
    {
        Paint deep = new("3C9444", .1f),
            light = new("86CF5E", .1f);
        var branch = Field.Tube(new(0, -.3f, 0, .12f), new(0, 0, .3f, .13f)).Ring(5);
        // Painted after the join, so stalk and branches share one gradient, which is 0 at y = −.6
        // and reaches 1 near y = .11.
        var stalk = Field
            .Tube(new(0, -.85f, 0, .25f), new(0, -.45f, 0, .22f), new(0, 0, 0, .30f))
            .Join(branch, .1f)
            .Painted(p => new Paint("D8EDAC", .2f).To("B4DA84", (p.Y + .6f) * 1.4f));

        var florets = new Field[24];
        for (var i = 0; i < florets.Length; i++)
        {
            // A spiral from pole to rim spreads them evenly.
            var height = 1 - (i + .5f) / florets.Length * 1.22f;
            // Height falls from about .97 for the first floret to −.19 for the last, a little
            // below the widest ring. It must stay within ±1, or the root becomes NaN.
            var radius = .54f * MathF.Sqrt(1 - height * height);
            // The golden angle in radians, about 137.5 degrees, keeps successive florets from
            // lining up in columns.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            florets[i] = Field
                .Ball(.19f + .04f * Scatter(i))
                .At(cos * radius, .24f + height * .42f, sin * radius);
        }
        // Runs from −1 to 1. The crown uses it for relief and colour alike, so the raised spots
        // are also the lighter ones.
        static float Buds(Vector3 p) =>
            MathF.Sin(p.X * 28) * MathF.Sin(p.Y * 28 + 1) * MathF.Sin(p.Z * 28 + 2);
        static float FromHeart(Vector3 p) => (p - new Vector3(0, .08f, 0)).Length();
        var crown = Field
            .Join(.035f, 0, [Field.Egg(.54f, .36f, .54f).At(0, .24f, 0), .. florets])
            .Embossed(.02f, Buds)
            .Painted(p => deep.To(light, (FromHeart(p) - .52f) * 2.6f + .15f * Buds(p)));

        return new(
            stalk.Join(crown, .03f, .03f),
            p => new Paint("E2F3BC").To("7FC458", (FromHeart(p) - .45f) * 5 * Soft(-.2f, .1f, p.Y)),
            52
        );
    }

    public static FoodModel Lettuce()
    {
        // A round head: each leaf is a shallow cup round the heart, and the outer ones lean out.
        static Field Leaves(float turn, float radius, float lean)
        {
            var middle = Vector3.Normalize(new(0, .05f, 1));
            var cup = new Field(
                new(new(0, 0, radius * .55f), new(radius, radius, radius * .6f)),
                p =>
                {
                    var length = p.Length();
                    // At the origin the Max avoids dividing zero by zero. The Clamp catches
                    // rounding such as 1.0000001, for which Acos would return NaN.
                    var fromMiddle = MathF.Acos(
                        Math.Clamp(Vector3.Dot(p, middle) / MathF.Max(length, .01f), -1, 1)
                    );
                    var waves = MathF.Sin(MathF.Atan2(p.X, p.Y) * 6);
                    // The rim curls outwards.
                    var curl = .12f * Soft(.5f, 1.1f, fromMiddle) * (1 + .4f * waves);
                    var sheet = MathF.Abs(length - radius - curl) - .02f;
                    // Angle times radius is an arc length, the same unit as sheet, so Corner can
                    // combine the two. At radius .64 the rim lies about .58 from the leaf's
                    // middle. The factor .85 allows for curl and waves, which make the value
                    // change faster than a true distance.
                    return .85f
                        * (Field.Corner(sheet, radius * (fromMiddle - .90f - .05f * waves)) - .04f);
                },
                p =>
                {
                    var high = p.Y / radius;
                    var rib = Soft(.11f, .05f, MathF.Abs(p.X) + .1f * high) * Soft(.55f, .1f, high);
                    var vein = Soft(
                        .035f,
                        .01f,
                        MathF.Abs(Stripe(p.Y - .7f * MathF.Abs(p.X), .22f))
                    );
                    return new Paint("8CD04E", .25f)
                        .To(new("C9EC8E", .25f), Soft(.2f, -.6f, high))
                        .To(new("62B83E", .25f), Soft(.45f, .8f, high) * .8f)
                        .To(new("EFF9D0", .25f), MathF.Max(rib, .4f * vein));
                }
            );
            // Moving up, tilting and moving back makes the leaf lean about a point .7 radius below
            // the origin, near its foot. The tilt must come before Ring, so that each copy leans
            // in its own direction.
            return cup.At(0, .7f * radius, 0)
                .TurnX(lean)
                .At(0, -.7f * radius, 0)
                .Ring(3)
                .TurnY(turn);
        }
        var heart = Field
            .Egg(.66f, .64f, .66f)
            .Painted(p =>
            {
                // Adding the radius to the angle winds the folds into a spiral. A full turn adds
                // 1, exactly three periods of 1/3, so no seam shows where the angle jumps.
                var fold = MathF.Abs(Stripe(Angle(p) / MathF.Tau + .5f * Radius(p), 1 / 3f));
                return new Paint("A9DC66", .25f).To(new("E4F5B4", .25f), Soft(.05f, .015f, fold));
            });
        // Ring(3) repeats a layer every 120 degrees, so the turns shift neighbouring layers by 40,
        // 60 and 40 degrees and leaves cover the gaps beneath them. Radius and lean grow together
        // from the inside out.
        return new(
            Field.Join(
                .03f,
                .01f,
                heart,
                Leaves(40, .64f, -24),
                Leaves(0, .67f, 4),
                Leaves(60, .72f, 12),
                Leaves(20, .78f, 24)
            ),
            p =>
            {
                // Leaf after leaf, folded round the heart.
                var fold = MathF.Abs(
                    Stripe(p.Length() + .05f * MathF.Sin(Angle(p) * 5 + p.Y * 9), .22f)
                );
                return new Paint("F4FAD2").To(
                    "A9DB6C",
                    Soft(.065f, .02f, fold) * Soft(.1f, .25f, p.Length())
                );
            },
            50
        );
    }

    public static FoodModel LettuceLeaf()
    {
        static float Around(Vector3 p) => MathF.Atan2(p.X, p.Z + .2f);
        static float Height(Vector3 p)
        {
            var radius = Radius(p);
            var ruffles = .085f * MathF.Sin(Around(p) * 11) + .03f * MathF.Sin(Around(p) * 23 + 1);
            // A dish that rises with the square of the radius, ruffled only towards the rim and
            // grooved along the rib. Without ruffles and groove, radius .8 gives .192 − .12 =
            // .072.
            return .30f * radius * radius
                + Soft(.35f, .85f, radius) * ruffles
                - .07f * MathF.Exp(-90 * p.X * p.X) * Soft(.7f, -.3f, p.Z)
                - .12f;
        }
        var leaf = new Field(
            new(new(0, .12f, 0), new(1.02f, .44f, 1.02f)),
            p =>
            {
                // The cosine makes the leaf longer towards +z: the rim is .88 there and .68 on the
                // opposite side. Nine whole waves close without a seam.
                var rim = .78f + .035f * MathF.Sin(Around(p) * 9) + .1f * MathF.Cos(Around(p));
                var rib = .05f * MathF.Exp(-120 * p.X * p.X) * Soft(.75f, -.7f, p.Z);
                // The gap to Height is measured straight up, which overstates the distance where
                // the leaf is steep, so it is scaled down by .62. Adding rib to the thickness
                // swells the middle.
                return Field.Corner(
                        .62f * MathF.Abs(p.Y - Height(p)) - .019f - rib,
                        .8f * (Radius(p with { Z = p.Z * .92f }) - rim)
                    ) - .022f;
            },
            p =>
            {
                var radius = Radius(p);
                var rib = MathF.Exp(-110 * p.X * p.X) * Soft(.8f, .1f, p.Z);
                var vein = Soft(
                    .05f,
                    .015f,
                    MathF.Abs(Stripe(p.Z + .85f - .9f * MathF.Abs(p.X), .28f))
                );
                return new Paint("A5DC62", .2f)
                    .To(new("7CC943", .2f), Soft(.15f, .6f, radius))
                    .To(new("57AE38", .2f), Soft(.7f, .9f, radius) * .7f)
                    .To(new("DDF2AE", .2f), MathF.Max(rib, .5f * vein * Soft(.75f, .4f, radius)));
            }
        );
        return new(leaf, _ => "DDF2AE", 46);
    }

    public static FoodModel Cucumber()
    {
        Paint dark = new("3F8F3C", .4f),
            light = new("7DBF52", .4f);
        static float Around(Vector3 p) => MathF.Atan2(p.Y, p.Z);
        var body = Field
            .Tube(
                new(-.80f, .04f, 0, .24f),
                new(-.45f, -.02f, 0, .31f),
                new(.35f, -.02f, 0, .32f),
                new(.80f, .05f, 0, .26f)
            )
            .Embossed(.03f, p => Soft(.72f, .9f, Clouds(p * 7)))
            .Painted(p =>
                dark.To(light, Soft(.2f, .9f, MathF.Cos(Around(p) * 7)) * Soft(-1, -.2f, p.X) * .8f)
                    .To(new("C9DF7A", .3f), Soft(-.86f, -1.05f, p.X))
            );
        return new(
            body,
            p =>
            {
                var radius = MathF.Sqrt(p.Y * p.Y + p.Z * p.Z) / .31f;
                var angle = Stripe(Around(p), MathF.Tau / 9);
                // Angle times radius gives the width as arc length, while halving the radial part
                // makes seeds twice as long as wide. Their centres lie at radius .42, one in each
                // of nine sectors, and their pale core reaches from .28 to .56.
                var seed = new Vector2((radius - .42f) * .5f, angle * radius).Length();
                return new Paint("C4E48C")
                    .To("E2F3B4", Soft(.62f, .5f, radius))
                    .To("FFFBE0", Soft(.10f, .07f, seed))
                    .To("98CF62", Soft(.8f, .9f, radius))
                    .To(dark, Soft(.92f, .97f, radius));
            },
            56,
            Field.Tube(new(1.0f, .07f, 0, .08f), new(1.14f, .11f, 0, .06f)).Painted(Leaf)
        );
    }

    public static FoodModel Beans()
    {
        Paint pod = new("6DBB42", .35f),
            pea = new("A4DE5C", .45f);
        // An open pod with a row of peas.
        const int peas = 5;
        // Lays the peas along a curve like the hull's: pea 0 is at x = −.68, y = .16 and pea 2 at
        // the origin. The 2 here and in Size is the middle index of five, so it must change with
        // peas.
        static Vector3 Place(int i) => new((i - 2) * .34f, .16f * MathF.Pow((i - 2) / 2f, 2), 0);
        static float Size(int i) => .215f - .028f * MathF.Abs(i - 2);
        var balls = new Field[peas];
        for (var i = 0; i < peas; i++)
            balls[i] = Field.Ball(Size(i)).At(Place(i).X, Place(i).Y + .05f, 0);
        var row = Field.Join(.01f, .01f, balls).Painted(pea);
        var hull = Field.Tube(
            new(-1.0f, .30f, 0, .05f),
            new(-.66f, .12f, 0, .22f),
            new(0, 0, 0, .29f),
            new(.66f, .12f, 0, .22f),
            new(1.0f, .30f, 0, .05f)
        );
        var mouth = Field.Egg(.92f, .34f, .17f).At(0, .30f, 0);
        // The mouth both cuts the hull and tints it, so the pale lip follows the opening's edge
        // wherever the mouth is moved.
        var shell = hull.Without(mouth.Painted(new Paint("B7E37C", .3f)), .05f)
            .Painted(p => pod.To(new("B7E37C", .3f), Soft(.06f, -.02f, mouth.Distance(p))));
        var stem = Field.Tube(
            new(1.0f, .30f, 0, .07f),
            new(1.14f, .42f, 0, .045f),
            new(1.2f, .54f, 0, .05f)
        );
        return new(
            shell.Join(row, .01f, .01f),
            p =>
                new Paint("B5E07C")
                    .To("E0F7AE", Soft(.01f, -.01f, row.Distance(p)))
                    .To(pod, Soft(.04f, .02f, -hull.Distance(p))),
            60,
            stem.Painted(Leaf)
        );
    }

    public static FoodModel Avocado()
    {
        Paint skin = new("4E7A38", .4f),
            light = new("6F9C48", .4f);
        var body = Field
            .Tube(new(-.30f, 0, 0, .60f), new(.2f, 0, 0, .50f), new(.62f, .02f, 0, .27f))
            .Embossed(.02f, p => Clouds(p * 9) * 2 - 1)
            .Painted(p => skin.To(light, Soft(.5f, .75f, Clouds(p * 9))));
        return new(
            body,
            p =>
            {
                var depth = -body.Distance(p);
                var stone = Vector3.Distance(p, new(-.28f, 0, 0));
                // Later colours cover earlier ones: the green band follows the skin inwards, the
                // stone and its lighter spot go over the flesh, and the skin comes last to close
                // the edge.
                return new Paint("F4EE9C")
                    .To("B9DB62", Soft(.20f, .05f, depth))
                    .To("8E5A34", Soft(.33f, .31f, stone))
                    .To("AC7346", Soft(.2f, .05f, Vector3.Distance(p, new(-.34f, .1f, .1f))))
                    .To(skin, Soft(.05f, .03f, depth));
            },
            40,
            Field
                .Tube(new(.84f, .02f, 0, .09f), new(.96f, .03f, 0, .07f))
                .Painted(new Paint("8A6A3C", .2f))
        );
    }
}
