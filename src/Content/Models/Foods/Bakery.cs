using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Everything made of flour: bread, dough and pasta.</summary>
internal static class Bakery
{
    private static readonly Paint Crumb = "FFEDC4";
    private static readonly Paint Crust = new("D98A3D", .3f);
    private static readonly Paint Pasta = new("FFD470", .3f);
    private static readonly Paint PastaShade = new("EFB046", .3f);
    private static readonly Paint PastaInside = "FFE49A";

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

    public static FoodModel PastaBow()
    {
        // A pleated sheet with a zigzag edge, pinched in the middle.
        var sheet = new Field(
            new(Vector3.Zero, new(.95f, .32f, .70f)),
            p =>
            {
                var side = MathF.Abs(p.X);
                var spread = Soft(0, .75f, side);
                var half = Mix(.24f, .62f, spread);
                var pleats = .10f * (1 - .3f * spread) * MathF.Cos(p.Z / half * 4.2f);
                var zigzag = .1f * MathF.Abs(Stripe(p.Z, .155f)) / .155f;
                var thickness = MathF.Abs(p.Y - pleats) * Mix(.5f, .8f, spread) - .035f;
                var edge = MathF.Max(side - .86f + zigzag, MathF.Abs(p.Z) - half + .02f);
                return Field.Corner(thickness, .8f * edge) - .035f;
            },
            p => PastaShade.To(Pasta, Soft(.05f, .4f, MathF.Abs(p.X)) + p.Y * 1.2f)
        );
        var knot = Field.Egg(.17f, .17f, .26f).Painted(new Paint("F6C052", .3f));
        return new(sheet.Join(knot, .12f, .05f), _ => PastaInside, 44);
    }

    public static FoodModel Penne()
    {
        static float Ribs(Vector3 p) => MathF.Cos(MathF.Atan2(p.Y, p.Z) * 10);
        // A ribbed pipe, cut off slantwise.
        var pipe = Field
            .Tube(new(-1.2f, 0, 0, .38f), new(1.2f, 0, 0, .38f))
            .Embossed(.022f, Ribs)
            .Painted(p => PastaShade.To(Pasta, .6f + .4f * Ribs(p)))
            .Within(
                Field
                    .Box(1.7f, 2, 2, .05f)
                    .Bent(p => p with { X = p.X + .55f * p.Y }, reach: .6f, slope: .85f),
                .03f
            )
            .Without(
                Field.Tube(new(-1.5f, 0, 0, .23f), new(1.5f, 0, 0, .23f)).Painted(PastaShade),
                .04f
            );
        return new(pipe, _ => PastaInside, 38);
    }

    public static FoodModel Fusilli()
    {
        // Three blades that turn round the middle.
        static Vector3 Untwisted(Vector3 p)
        {
            var (sin, cos) = MathF.SinCos(p.X * 4.2f);
            return new(p.X, p.Y * cos - p.Z * sin, p.Y * sin + p.Z * cos);
        }
        var blade = Field.Box(1.9f, .16f, .44f, .075f).At(0, 0, .2f);
        var screw = Field
            .Join(.1f, 0, blade, blade.TurnX(120), blade.TurnX(240))
            .Bent(Untwisted, reach: .2f, slope: .6f)
            .Painted(p => PastaShade.To(Pasta, Soft(.1f, .36f, MathF.Sqrt(p.Y * p.Y + p.Z * p.Z))));
        return new(screw, _ => PastaInside, 46);
    }

    public static FoodModel Spaghetti()
    {
        // A nest: strands wound round and round, with a few loops on top.
        var strands = new Field[9];
        for (var i = 0; i < strands.Length; i++)
        {
            var high = i / 8f;
            var radius = Mix(.78f, .22f, high * high);
            strands[i] = Field
                .Hoop(radius, .10f)
                .TurnX(18 * MathF.Sin(i * 2.4f))
                .TurnZ(18 * MathF.Cos(i * 2.4f))
                .At(.08f * MathF.Sin(i * 1.7f), -.2f + .5f * high, .08f * MathF.Cos(i * 1.7f));
        }
        var nest = Field
            .Join(.025f, 0, [Field.Egg(.72f, .30f, .72f).At(0, -.08f, 0), .. strands])
            .Above(-.34f, .05f)
            .Painted(p => PastaShade.To(Pasta, Soft(-.3f, .25f, p.Y)));
        return new(nest, _ => PastaInside, 44);
    }
}
