using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A broad stove with one large burner, its knob and its lamp, and a trivet for what isn't being heated.</summary>
internal static class Stove
{
    public const float Width = .8f;

    /// <summary>Where cookware stands on the burner, and where it waits.</summary>
    public static readonly Vector3 Burner = new(-.17f, Cabinet.Height + .032f, .33f),
        Trivet = new(.2f, Cabinet.Height + .014f, .29f);

    private const float Panel = .745f;

    public static readonly Prop Prop = new("Stove", Cupboard)
    {
        Pieces =
        [
            new Prop("Burner") { At = Burner },
            new Prop("KnobMount")
            {
                // Turned so that the knob's own y axis points at the cook.
                At = new(Burner.X, Panel, Cabinet.Depth + .012f),
                Turned = new(90, 0, 0),
                Pieces = [new("Knob", Knob)],
            },
            new Prop("Lamp", Lamp) { At = new(.16f, Panel, Cabinet.Depth + .012f) },
        ],
    };

    private static Part Cupboard()
    {
        const float top = Cabinet.Height;
        var hob = Part.Box(Width, .07f, Cabinet.Depth + .02f, .026f, cell: .1f, steps: 2)
            .At(0, top - .035f, (Cabinet.Depth + .02f) / 2)
            .Painted(new Paint("FFFDF8", .45f));
        var body = Part.Box(Width - .02f, top - .12f, .56f, .03f, steps: 2)
            .At(0, (top - .12f) / 2 + .05f, .29f)
            .Painted(new Paint(Palette.Coral, .35f));
        var panel = Part.Box(Width - .06f, .13f, .04f, .018f, steps: 2)
            .At(0, Panel, Cabinet.Depth - .01f)
            .Painted(new Paint("FFFDF8", .4f));
        var drawer = Part.Join(
            Part.Box(Width - .09f, .5f, .03f, .014f, steps: 2)
                .At(0, .38f, .58f)
                .Painted(new Paint(Palette.LightCoral, .35f)),
            Part.Box(Width - .2f, .3f, .03f, .008f)
                .At(0, .35f, .59f)
                .Painted(new Paint("FFB09C", .35f)),
            Cabinet.Handle(Width * .62f, Palette.Cream, .015f).At(0, .575f, .59f)
        );
        return Part.Join(
            hob,
            body,
            panel,
            drawer,
            Hotplate().At(Burner.X, top, Burner.Z),
            Board().At(Trivet.X, top, Trivet.Z),
            Part.Box(Width - .04f, .05f, .46f, .01f).At(0, .03f, .26f).Painted(Palette.Pan)
        );
    }

    private static Part Hotplate()
    {
        var bar = Part.Box(.012f, .018f, .085f, .005f).At(0, .023f, .085f).Painted(Palette.Dark);
        return Part.Join(
            Part.Lathe(.006f, 40, new(0, 0), new(.145f, 0), new(.14f, .009f), new(0, .009f))
                .Painted(new Paint("4E4656", .3f)),
            Part.Lathe(
                    .005f,
                    32,
                    new(0, .008f),
                    new(.062f, .008f),
                    new(.06f, .02f),
                    new(.03f, .022f),
                    new(0, .022f)
                )
                .Painted(new Paint("6B6173", .35f)),
            bar.TurnY(45),
            bar.TurnY(135),
            bar.TurnY(225),
            bar.TurnY(315)
        );
    }

    private static Part Board() =>
        Part.Lathe(.005f, 36, new(0, 0), new(.115f, 0), new(.115f, .014f), new(0, .014f))
            .Painted(p => Wood.Grain(p, Palette.Wood));

    private static Part Knob() =>
        Part.Join(
            Part.Lathe(
                    .01f,
                    28,
                    new(0, 0),
                    new(.05f, 0),
                    new(.046f, .03f),
                    new(.036f, .036f),
                    new(0, .038f)
                )
                .Painted(new Paint(Palette.Yellow, .45f)),
            Part.Box(.014f, .014f, .05f, .006f)
                .At(0, .038f, -.02f)
                .Painted(new Paint(Palette.White, .3f))
        );

    private static Part Lamp() =>
        Part.Lathe(.008f, 18, new(0, 0), new(.02f, 0), new(.017f, .014f), new(0, .018f))
            .TurnX(90)
            .Painted(new Paint("B9CFC9", .6f));
}
