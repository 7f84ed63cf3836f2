using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A little bar at the wall with the blender and the juicer.</summary>
internal static class JuiceBar
{
    public const float Width = .86f;
    public const float Depth = .56f;
    public const float Top = .66f;

    /// <summary>The blender's jar is wide enough for the longest food to lie in it.</summary>
    private const float Jar = .135f;
    private const float JarHeight = .26f;
    private const float BlenderMotor = 1.4f;

    public static readonly Vessel Blender = new(
        new("Blender", () => Motor(Palette.Teal).Stretched(BlenderMotor, 1, BlenderMotor))
        {
            At = new(-.04f, Top, .3f),
            Pieces =
            [
                Jug(Jar, JarHeight, Palette.Teal),
                new("Blades", () => Blades().Scaled(1.5f))
                {
                    At = new(0, .165f, 0),
                    CastsShadow = false,
                },
                new("Lid", () => Lid(Palette.Teal))
                {
                    // Stands open, round its rim's left end.
                    At = new(-Jar, .14f + JarHeight, 0),
                    Turned = new(0, 0, 118),
                    CastsShadow = false,
                },
                Button(1, new(-.072f, .062f, .124f), 1.6f),
                Button(2, new(0, .062f, .127f), 1.6f),
                Button(3, new(.072f, .062f, .124f), 1.6f),
            ],
        },
        Hollow.Round(Jar * .76f, .155f, Jar - .006f, .14f + JarHeight)
    );

    public static readonly Prop Prop = new("JuiceBar", Bar)
    {
        CastsShadow = false,
        Shade = .7f,
        Pieces =
        [
            Blender.Prop,
            new("Juicer", () => Part.Join(Motor(Palette.Coral), Spout()))
            {
                At = new(.3f, Top, .15f),
                Pieces =
                [
                    Jug(.095f, .19f, Palette.Coral),
                    new("Cone", Cone) { At = new(0, .15f, 0), CastsShadow = false },
                    Button(1, new(.05f, .055f, .094f), 1),
                ],
            },
        ],
    };

    private static Prop Jug(float radius, float height, Paint trim) =>
        new("Jar", () => Glass(radius, height))
        {
            At = new(0, .14f, 0),
            Surface = Surface.Glass,
            CastsShadow = false,
            Pieces = [new("Trim", () => Trim(radius, height, trim)) { CastsShadow = false }],
        };

    private static Part Bar()
    {
        var leg = Part.Tube(10, new(.37f, .03f, .2f, .022f), new(.37f, Top - .04f, .2f, .022f));
        var legs = Part.Join(leg, leg.At(0, 0, -.38f))
            .Painted(p => Palette.LightWood)
            .At(0, 0, .27f);
        var shelf = Part.Box(Width - .1f, .03f, .42f, .012f, steps: 2)
            .Painted(p => Wood.Grain(p, Palette.LightWood))
            .At(0, .16f, .28f);
        return Part.Join(
            Part.Box(Width, .05f, Depth, .022f, cell: .16f, steps: 2)
                .Painted(new Paint(Palette.Counter, .15f))
                .At(0, Top - .025f, Depth / 2),
            Part.Box(Width - .06f, .08f, Depth - .06f, .02f, steps: 2)
                .Painted(new Paint(Palette.Yellow, .25f))
                .At(0, Top - .085f, Depth / 2),
            legs,
            legs.Mirrored(),
            shelf,
            Stall(),
            Crate(Palette.Orange).At(-.155f, .175f, .33f),
            Crate(Palette.Leaf).At(.155f, .175f, .33f)
        );
    }

    /// <summary>A plain board behind the jars, against which clear glass and every juice show, under a striped awning.</summary>
    private static Part Stall()
    {
        const float height = .74f;
        const int stripes = 7;
        const float stripe = Width / stripes;
        var cloth = Part.Plate(
                .014f,
                .005f,
                .05f,
                new(-stripe / 2, .02f),
                new(-stripe / 2, -.24f),
                new(stripe / 2, -.24f),
                new(stripe / 2, .02f)
            )
            .TurnX(-42);
        return Part.Join([
            Part.Box(Width, height, .03f, .014f, cell: .15f)
                .Painted(new Paint("B4DCF2", .05f))
                .At(0, Top + height / 2, .015f),
            .. Enumerable
                .Range(0, stripes)
                .Select(i =>
                    cloth
                        .Painted(new Paint(i % 2 == 0 ? Palette.Pink : Palette.White, .1f))
                        .At((i - stripes / 2) * stripe, Top + height + .03f, .02f)
                ),
        ]);
    }

    /// <summary>A wooden crate heaped with fruit.</summary>
    private static Part Crate(Paint fruit)
    {
        var slat = Part.Box(.28f, .05f, .014f, .005f).Painted(Palette.Wood);
        var end = Part.Box(.014f, .13f, .26f, .005f).Painted(Palette.DarkWood);
        var parts = new List<Part>
        {
            slat.At(0, .035f, .13f),
            slat.At(0, .1f, .13f),
            end.At(-.14f, .065f, 0),
            end.At(.14f, .065f, 0),
            Part.Box(.27f, .08f, .25f, .01f).Painted(Palette.DarkWood).At(0, .045f, 0),
        };
        var ball = Part.Lathe(
            0,
            8,
            new(0, -.04f),
            new(.036f, -.034f),
            new(.046f, 0),
            new(.036f, .034f),
            new(0, .04f)
        );
        for (var i = 0; i < 8; i++)
            parts.Add(
                ball.Painted(fruit.To(Palette.Yellow, .25f * Shape.Scatter(i)))
                    .At(
                        (i % 4 - 1.5f) * .066f,
                        .115f + .015f * Shape.Scatter(i + 9),
                        (i / 4 - .3f) * .08f
                    )
            );
        return Part.Join([.. parts]);
    }

    private static Part Motor(Paint paint) =>
        Part.Join(
            Part.Sweep(
                    .21f,
                    .2f,
                    .06f,
                    .015f,
                    new(-1, 0),
                    new(0, 0),
                    new(-.004f, .04f),
                    new(-.03f, .125f),
                    new(-.034f, .14f),
                    new(-1, .14f)
                )
                .Painted(paint.WithGloss(.45f)),
            Part.Lathe(.006f, 28, new(0, .13f), new(.078f, .13f), new(.078f, .15f), new(0, .15f))
                .Painted(new Paint(Palette.Cream, .4f))
        );

    private static Prop Button(int power, Vector3 at, float size) =>
        new($"Power{power}", () => PowerButton(power).Scaled(size))
        {
            At = at,
            CastsShadow = false,
            Turned = new(-22, 0, 0),
        };

    private static Part PowerButton(int power)
    {
        Paint[] paints = [Palette.Cream, Palette.Yellow, Palette.Pink];
        return Part.Lathe(.006f, 20, new(0, 0), new(.021f, 0), new(.018f, .014f), new(0, .017f))
            .TurnX(90)
            .Painted(paints[power - 1].WithGloss(.5f));
    }

    private static Part Glass(float radius, float height) =>
        Part.Lathe(
                .012f,
                36,
                new(0, 0),
                new(radius * .8f, 0),
                new(radius * .98f, height * .45f),
                new(radius, height),
                new(radius - .006f, height),
                new(radius * .93f, height * .45f),
                new(radius * .76f, .008f),
                new(0, .008f)
            )
            .Painted(new Paint("E6F6F8", .7f));

    /// <summary>What is not of glass on a jug: its rim and its handle.</summary>
    private static Part Trim(float radius, float height, Paint paint) =>
        Part.Join(
                Part.Lathe(
                    .003f,
                    32,
                    new(radius - .008f, height - .006f),
                    new(radius + .003f, height - .012f),
                    new(radius + .004f, height + .002f),
                    new(radius - .008f, height + .002f),
                    new(radius - .008f, height - .006f)
                ),
                Part.Tube(
                    10,
                    new(radius - .004f, height - .03f, 0, .01f),
                    new(radius + .045f, height - .035f, 0, .0115f),
                    new(radius + .052f, height * .55f, 0, .0125f),
                    new(radius + .035f, height * .28f, 0, .0115f),
                    new(radius * .9f, height * .26f, 0, .01f)
                )
            )
            .Painted(paint.WithGloss(.45f));

    private static Part Blades()
    {
        var blade = Part.Plate(
                .004f,
                .001f,
                .003f,
                new(0, -.008f),
                new(.045f, -.002f),
                new(.045f, .004f),
                new(0, .008f)
            )
            .TurnX(-70)
            .Painted(new Paint(Palette.Steel, .7f));
        return Part.Join(
            blade,
            blade.TurnY(90),
            blade.TurnY(180),
            blade.TurnY(270),
            Part.Lathe(.004f, 12, new(0, -.01f), new(.012f, -.01f), new(.01f, .012f), new(0, .014f))
                .Painted(new Paint(Palette.Steel, .7f))
        );
    }

    private static Part Lid(Paint paint) =>
        Part.Join(
                Part.Lathe(
                        .01f,
                        36,
                        new(0, -.012f),
                        new(Jar - .01f, -.012f),
                        new(Jar - .01f, 0),
                        new(Jar + .006f, 0),
                        new(Jar + .002f, .024f),
                        new(0, .03f)
                    )
                    .Painted(paint.WithGloss(.45f)),
                Part.Lathe(
                        .01f,
                        20,
                        new(0, .024f),
                        new(.034f, .024f),
                        new(.03f, .055f),
                        new(0, .058f)
                    )
                    .Painted(new Paint(Palette.Cream, .45f))
            )
            .At(Jar, 0, 0);

    private static Part Cone()
    {
        var cone = Field
            .Lathe(.004f, new(0, 0), new(.055f, 0), new(.04f, .05f), new(0, .085f))
            .Embossed(.006f, p => MathF.Cos(Shape.Angle(p) * 9));
        return Part.Of(cone, 16).Painted(new Paint(Palette.White, .4f));
    }

    private static Part Spout() =>
        Part.Tube(
                12,
                new(0, .105f, .07f, .018f),
                new(0, .1f, .12f, .018f),
                new(0, .08f, .145f, .016f)
            )
            .Painted(new Paint(Palette.Steel, .7f));
}
