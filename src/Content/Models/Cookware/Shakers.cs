using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Shakers and bottles: everything that seasons and pours. They stand on y = 0 and pour from their top.</summary>
public static class Shakers
{
    private static readonly Paint Metal = new(Palette.Steel, .7f);

    public static readonly Prop Salt = new("Salt", () => Shaker(Palette.White, Palette.DeepSky));

    public static readonly Prop Chili = new("Chili", () => Shaker(Palette.Tomato, Palette.Cream));

    public static readonly Prop Pepper = new("Pepper", Mill);

    public static readonly Prop Ketchup = new(
        "Ketchup",
        () => Squeezer(Palette.Tomato, Palette.White)
    );

    public static readonly Prop Mustard = new(
        "Mustard",
        () => Squeezer(Palette.Yellow, Palette.Coral)
    );

    public static readonly Prop Mayonnaise = new(
        "Mayonnaise",
        () => Squeezer(Palette.Cream, Palette.DeepSky)
    );

    public static readonly Prop Chocolate = new(
        "Chocolate",
        () => Squeezer("8A5238", Palette.LightCoral)
    );

    public static readonly Prop Dressing = new("Dressing", Carafe);

    public static readonly Prop WhippedCream = new("WhippedCream", Can);

    private static Part Shaker(Paint glass, Paint cap)
    {
        var hole = Part.Lathe(.0005f, 8, new(0, 0), new(.0018f, 0), new(0, .001f))
            .Painted(Palette.Pan);
        return Part.Join(
            Part.Lathe(
                    .01f,
                    28,
                    new(0, 0),
                    new(.03f, 0),
                    new(.027f, .06f),
                    new(.022f, .07f),
                    new(0, .07f)
                )
                .Painted(glass.WithGloss(.55f)),
            Part.Lathe(
                    .01f,
                    28,
                    new(0, .066f),
                    new(.026f, .066f),
                    new(.024f, .085f),
                    new(.012f, .094f),
                    new(0, .095f)
                )
                .Painted(cap.WithGloss(.5f)),
            hole.At(0, .095f, 0),
            hole.At(.007f, .0945f, 0),
            hole.At(-.007f, .0945f, 0),
            hole.At(0, .0945f, .007f),
            hole.At(0, .0945f, -.007f)
        );
    }

    private static Part Mill() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    28,
                    new(0, 0),
                    new(.03f, 0),
                    new(.03f, .02f),
                    new(.02f, .055f),
                    new(.026f, .085f),
                    new(0, .085f)
                )
                .Painted(new Paint(Palette.DarkWood, .4f)),
            Part.Lathe(
                    .012f,
                    28,
                    new(0, .086f),
                    new(.026f, .086f),
                    new(.028f, .105f),
                    new(.012f, .124f),
                    new(0, .126f)
                )
                .Painted(new Paint(Palette.Wood, .4f)),
            Part.Lathe(
                    .004f,
                    14,
                    new(0, .123f),
                    new(.007f, .124f),
                    new(.007f, .133f),
                    new(0, .135f)
                )
                .Painted(Metal)
        );

    private static Part Squeezer(Paint sauce, Paint cap) =>
        Part.Join(
            Part.Lathe(
                    .014f,
                    28,
                    new(0, 0),
                    new(.034f, 0),
                    new(.0355f, .035f),
                    new(.0356f, .036f),
                    new(.034f, .074f),
                    new(.0339f, .075f),
                    new(.031f, .09f),
                    new(.034f, .125f),
                    new(.018f, .145f),
                    new(0, .145f)
                )
                .Painted(p =>
                    p.Y is > .0355f and < .0745f
                        ? new Paint(Palette.White, .35f)
                        : sauce.WithGloss(.55f)
                ),
            Part.Lathe(
                    .004f,
                    24,
                    new(0, .14f),
                    new(.02f, .14f),
                    new(.018f, .154f),
                    new(.006f, .162f),
                    new(.0035f, .192f),
                    new(0, .193f)
                )
                .Painted(cap.WithGloss(.45f))
        );

    private static Part Carafe() =>
        Part.Join(
            Part.Lathe(
                    .012f,
                    30,
                    new(0, 0),
                    new(.04f, 0),
                    new(.044f, .03f),
                    new(.036f, .078f),
                    new(.035f, .081f),
                    new(.013f, .13f),
                    new(.016f, .155f),
                    new(0, .155f)
                )
                .Painted(p => p.Y < .08f ? new Paint("B9D36A", .65f) : new Paint("E3F2E4", .65f)),
            Part.Lathe(.005f, 18, new(0, .15f), new(.012f, .15f), new(.014f, .175f), new(0, .178f))
                .Painted(Palette.Wood)
        );

    private static Part Can() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    30,
                    new(0, 0),
                    new(.032f, 0),
                    new(.032f, .06f),
                    new(.032f, .062f),
                    new(.032f, .15f),
                    new(.02f, .17f),
                    new(0, .17f)
                )
                .Painted(p =>
                    p.Y < .061f ? new Paint(Palette.LightCoral, .5f) : new Paint(Palette.White, .5f)
                ),
            Part.Lathe(
                    .004f,
                    18,
                    new(0, .165f),
                    new(.014f, .165f),
                    new(.012f, .18f),
                    new(.006f, .188f),
                    new(.005f, .215f),
                    new(0, .216f)
                )
                .Painted(new Paint(Palette.Pink, .45f))
        );
}
