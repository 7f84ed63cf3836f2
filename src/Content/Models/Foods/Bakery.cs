using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Everything made of flour: bread and dough.</summary>
internal static class Bakery
{
    private static readonly Paint Crumb = "FFEDC4";
    private static readonly Paint Crust = new("D98A3D", .3f);

    private static Paint Sliced(Vector3 p, float depth) =>
        Crumb.To("EBC888", Soft(.3f, .2f, Specks(p * 7))).To(Crust, Soft(.075f, .03f, depth));

    public static FoodModel Bread()
    {
        static float Scores(Vector3 p) =>
            Soft(.12f, .02f, MathF.Abs(Stripe(p.X + p.Z * .75f, .44f)))
            * Soft(.1f, .28f, p.Y)
            * Soft(.85f, .65f, MathF.Abs(p.X));
        var body = Field
            .Egg(1.02f, .50f, .54f)
            .Join(Field.Box(1.24f, .4f, .72f, .19f).At(0, -.16f, 0), .25f)
            .Above(-.36f, .12f)
            .Embossed(.06f, p => -Scores(p))
            .Painted(p =>
                Crust
                    .To(new("BD6A28", .3f), (p.Y - .12f) * 2.2f)
                    .To(new("F3C27D", .2f), Soft(-.08f, -.36f, p.Y) * .7f)
                    .To(new("F9D79C", .15f), Scores(p) * .95f)
            );
        return new(body, p => Sliced(p, -body.Distance(p)), 48);
    }

    public static FoodModel Toast()
    {
        var outline = Outline.Rounded(
            .2f,
            new(-.66f, -.72f),
            new(.66f, -.72f),
            new(.62f, .22f),
            new(.84f, .36f),
            new(.76f, .74f),
            new(0, .80f),
            new(-.76f, .74f),
            new(-.84f, .36f),
            new(-.62f, .22f)
        );
        float FromRim(Vector3 p) => -Outline.Distance(outline, new(p.X, -p.Z));
        var slice = Field
            .Plate(.34f, .12f, outline)
            .TurnX(-90)
            .Painted(p =>
                Crumb
                    .To(new("F2C682", .2f), Soft(.35f, .75f, Clouds(p * 3)) * .8f)
                    .To(new("E8B266", .2f), Soft(.7f, .78f, Clouds(p * 12)) * .5f)
                    .To(Crust, Soft(.09f, .05f, FromRim(p)))
            );
        return new(slice, p => Sliced(p, FromRim(p)), 44);
    }

    public static FoodModel Dough()
    {
        Paint dough = new("FBDFAE", .2f);
        // A fold across the top, where the hands turned it in.
        static float Fold(Vector3 p) =>
            MathF.Exp(-40 * MathF.Pow(p.X * .8f + p.Z * .4f - .15f * MathF.Sin(p.Z * 4), 2))
            * Soft(.2f, .4f, p.Y);
        var ball = Field
            .Egg(.92f, .60f, .88f)
            .Above(-.42f, .2f)
            .Embossed(.09f, p => Clouds(p * 2.4f) - .5f - Fold(p))
            .Painted(p =>
                dough
                    .To(new("FFF3D6", .15f), Soft(-.3f, .5f, p.Y))
                    .To(new("EFC58A", .2f), Fold(p) * .6f)
            );
        return new(
            ball,
            p => new Paint("FFE9BC").To("EBCB90", Soft(.26f, .18f, Specks(p * 6))),
            36
        );
    }
}
