using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A deep white basin in a worktop, with a tall swan-necked tap that a pot fits under.</summary>
internal static class Sink
{
    public const float Width = .74f;
    private const float Middle = .32f;

    /// <summary>Where a strainer stands, over the drain.</summary>
    public static readonly Vector3 Basin = new(0, Cabinet.Height - .172f, Middle);

    public static readonly Prop Prop = new("Sink", Cupboard)
    {
        Shade = .7f,
        Pieces =
        [
            new Prop("Tap", Tap) { At = new(0, Cabinet.Height, .07f) },
            new Prop("ColdHandle", () => Handle(Palette.DeepSky))
            {
                At = new(-.11f, Cabinet.Height, .075f),
            },
            new Prop("WarmHandle", () => Handle(Palette.Coral))
            {
                At = new(.11f, Cabinet.Height, .075f),
            },
        ],
    };

    private static Part Cupboard()
    {
        const float top = Cabinet.Height;
        const float slab = .06f;
        var basin = Part.Sweep(
                Width,
                Cabinet.Depth + .02f,
                .03f,
                .016f,
                new(-1, top - .2f),
                new(-.15f, top - .2f),
                new(-.12f, top - slab),
                new(0, top - slab),
                new(0, top),
                new(-.105f, top),
                new(-.107f, top + .012f),
                new(-.13f, top + .012f),
                new(-.145f, top - .17f),
                new(-1, top - .18f)
            )
            .Painted(
                (p, _) =>
                    MathF.Max(MathF.Abs(p.X) - Width / 2, MathF.Abs(p.Z) - Cabinet.Depth / 2)
                    > -.106f
                        ? new Paint(Palette.Worktop, .3f)
                        : new Paint("F1FAFA", .6f)
            )
            .At(0, 0, Middle);
        var drain = Part.Lathe(
                .003f,
                20,
                new(0, 0),
                new(.035f, 0),
                new(.033f, .006f),
                new(.022f, .004f),
                new(0, .002f)
            )
            .Painted(p => Shape.Radius(p) > .024f ? new Paint(Palette.Steel, .7f) : Palette.Pan)
            .At(0, top - .18f, Middle);
        return Part.Join(
            Cabinet.Base(Width, 2, Palette.Teal, Palette.Mint, hollow: .14f),
            basin,
            drain,
            SoapBottle().At(-.29f, top, .08f),
            Towel().At(.17f, .69f, .57f)
        );
    }

    private static Part Tap() =>
        Part.Join(
            Part.Lathe(
                    .008f,
                    20,
                    new(0, 0),
                    new(.036f, 0),
                    new(.034f, .02f),
                    new(.02f, .03f),
                    new(0, .03f)
                )
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Tube(
                    14,
                    new(0, .02f, 0, .017f),
                    new(0, .26f, 0, .017f),
                    new(0, .36f, .06f, .017f),
                    new(0, .365f, .14f, .017f),
                    new(0, .31f, .2f, .018f),
                    new(0, .27f, .205f, .02f)
                )
                .Painted(new Paint(Palette.Steel, .7f))
        );

    private static Part Handle(Paint paint)
    {
        var arm = Part.Tube(10, new(0, .05f, 0, .009f), new(0, .056f, .05f, .011f)).Painted(paint);
        return Part.Join(
            Part.Lathe(.006f, 16, new(0, 0), new(.02f, 0), new(.018f, .05f), new(0, .055f))
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Lathe(.01f, 16, new(0, .045f), new(.024f, .045f), new(.022f, .07f), new(0, .074f))
                .Painted(paint.WithGloss(.5f)),
            arm
        );
    }

    private static Part SoapBottle() =>
        Part.Join(
            Part.Lathe(
                    .016f,
                    18,
                    new(0, 0),
                    new(.034f, 0),
                    new(.034f, .1f),
                    new(.012f, .13f),
                    new(0, .13f)
                )
                .Painted(new Paint(Palette.LightCoral, .6f)),
            Part.Tube(
                    8,
                    new(0, .12f, 0, .007f),
                    new(0, .165f, 0, .007f),
                    new(.01f, .172f, .035f, .007f)
                )
                .Painted(Palette.White)
        );

    /// <summary>A striped towel over the drawer's handle.</summary>
    private static Part Towel() =>
        Part.Box(.17f, .3f, .018f, .008f, cell: .02f, steps: 2)
            .Painted(p =>
                MathF.Abs(Shape.Stripe(p.Y + .02f, .075f)) < .013f
                    ? new Paint(Palette.LightCoral, .1f)
                    : new Paint(Palette.Cream, .1f)
            )
            .At(0, -.13f, 0);
}
