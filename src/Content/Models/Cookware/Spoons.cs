using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Cookware.Metals;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Tools that stir, scoop, turn and spread. They lie along x, with the handle towards −x.</summary>
public static class Spoons
{
    public static readonly Prop WoodenSpoon = new(
        "WoodenSpoon",
        () => Part.Join(Bowl(.026f, .036f, .008f), Stick(Palette.Wood, .2f)).Painted(Palette.Wood)
    );

    public static readonly Prop Ladle = new(
        "Ladle",
        () =>
            Part.Join(
                Part.Lathe(
                        .01f,
                        32,
                        new(0, -.034f),
                        new(.026f, -.03f),
                        new(.044f, 0),
                        new(.041f, .001f),
                        new(.024f, -.026f),
                        new(0, -.03f)
                    )
                    .Painted(Metal),
                Part.Tube(
                        8,
                        new(-.042f, -.002f, 0, .005f),
                        new(-.08f, .04f, 0, .005f),
                        new(-.16f, .07f, 0, .005f)
                    )
                    .Painted(Metal),
                Part.Tube(12, new(-.155f, .068f, 0, .01f), new(-.24f, .082f, 0, .012f))
                    .Painted(new Paint(Palette.Teal, .4f))
            )
    );

    /// <summary>Spreads sauce with its flat underside.</summary>
    public static readonly Prop SauceSpoon = new(
        "SauceSpoon",
        () => Part.Join(Bowl(.034f, .034f, .012f).Painted(Metal), Stick(Palette.Coral, .17f))
    );

    public static readonly Prop Spatula = new(
        "Spatula",
        () =>
            Part.Join(
                Part.Plate(
                        .005f,
                        .002f,
                        .014f,
                        new(0, -.022f),
                        new(.085f, -.036f),
                        new(.085f, .036f),
                        new(0, .022f)
                    )
                    .TurnX(-90)
                    .Painted(new Paint(Palette.Pan, .35f)),
                Stick(Palette.Yellow, .2f)
            )
    );

    public static readonly Prop Tongs = new("Tongs", MakeTongs);

    public static readonly Prop RollingPin = new(
        "RollingPin",
        () =>
        {
            var grip = Part.Tube(
                    12,
                    new(.125f, 0, 0, .009f),
                    new(.15f, 0, 0, .013f),
                    new(.185f, 0, 0, .012f)
                )
                .Painted(new Paint(Palette.Coral, .4f));
            return Part.Join(
                Part.Lathe(
                        .012f,
                        28,
                        new(0, -.125f),
                        new(.028f, -.125f),
                        new(.028f, .125f),
                        new(0, .125f)
                    )
                    .TurnZ(90)
                    .Painted(Palette.LightWood),
                grip,
                grip.Mirrored()
            );
        }
    );

    public static readonly Prop Fork = new("Fork", MakeFork);

    private static Part Bowl(float radius, float length, float depth) =>
        Part.Lathe(
                depth * .4f,
                24,
                new(0, -depth),
                new(radius * .7f, -depth * .8f),
                new(radius, 0),
                new(radius * .88f, .001f),
                new(radius * .55f, -depth * .45f),
                new(0, -depth * .5f)
            )
            .Stretched(length / radius, 1, 1)
            .At(length * .8f, 0, 0);

    private static Part Stick(Paint paint, float length) =>
        Part.Tube(
                10,
                new(.004f, 0, 0, .006f),
                new(-length * .45f, .006f, 0, .006f),
                new(-length * .8f, .008f, 0, .009f),
                new(-length, .008f, 0, .0085f)
            )
            .Painted(paint.WithGloss(.35f));

    private static Part MakeTongs()
    {
        var arm = Part.Join(
            Part.Tube(
                    8,
                    new(-.12f, .004f, 0, .008f),
                    new(0, .024f, 0, .007f),
                    new(.08f, .012f, 0, .006f)
                )
                .Painted(Metal),
            Part.Tube(10, new(.08f, .012f, 0, .009f), new(.115f, .005f, 0, .013f))
                .Painted(new Paint(Palette.Coral, .4f))
        );
        return Part.Join(arm, arm.TurnX(180));
    }

    private static Part MakeFork()
    {
        var parts = new List<Part>
        {
            Part.Tube(
                8,
                new(-.1f, 0, 0, .0055f),
                new(-.02f, 0, 0, .0035f),
                new(.012f, 0, 0, .004f)
            ),
            Part.Box(.022f, .004f, .026f, .0018f, steps: 2).At(.022f, 0, 0),
        };
        for (var i = -1; i <= 1; i++)
            parts.Add(
                Part.Tube(
                    6,
                    new(.03f, 0, i * .0095f, .0024f),
                    new(.062f, .003f, i * .0095f, .0018f)
                )
            );
        return Part.Join([.. parts]).Painted(Metal);
    }
}
