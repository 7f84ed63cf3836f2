using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The table in the middle, with the board on which dishes are put together. It faces the guests.</summary>
internal static class Island
{
    public const float Width = 1.3f;
    public const float Depth = .72f;
    public const float Height = .8f;

    public static readonly Vector3 BellAt = new(-.53f, Height, .52f);

    /// <summary>Where the plate stands.</summary>
    public static readonly Vector3 Board = new(0, Height + .026f, .36f);

    public static readonly Prop Prop = new("Island", Table)
    {
        Pieces = [new("Bell", Bell) { At = BellAt }],
    };

    private static Part Table()
    {
        var panel = Cabinet.Front((Width - .2f) / 3, .5f, Palette.Mint);
        var parts = new List<Part>
        {
            Part.Box(Width, .06f, Depth, .026f, cell: .08f, steps: 2)
                .Painted(new Paint(Palette.Worktop, .35f))
                .At(0, Height - .03f, Depth / 2),
            Part.Box(Width - .1f, Height - .13f, Depth - .1f, .03f, steps: 2)
                .Painted(Palette.Teal)
                .At(0, (Height - .13f) / 2 + .07f, Depth / 2),
            Part.Box(Width - .14f, .07f, Depth - .16f, .01f)
                .Painted("4F9C8D")
                .At(0, .035f, Depth / 2),
            ServingBoard(),
        };
        for (var i = -1; i <= 1; i++)
            parts.Add(panel.At(i * (Width - .14f) / 3, .38f, Depth - .045f));
        parts.Add(Heart().At(0, .38f, Depth - .02f));
        return Part.Join([.. parts]);
    }

    private static Part ServingBoard() =>
        Part.Sweep(.62f, .44f, .06f, .01f, new(-1, 0), new(0, 0), new(0, .026f), new(-1, .026f))
            .Painted(p => Wood.Grain(p, Palette.LightWood))
            .At(0, Height, Board.Z);

    private static Part Heart() =>
        Part.Plate(
                .02f,
                .008f,
                .03f,
                new(0, -.085f),
                new(.08f, 0),
                new(.075f, .055f),
                new(.03f, .07f),
                new(0, .04f),
                new(-.03f, .07f),
                new(-.075f, .055f),
                new(-.08f, 0)
            )
            .Painted(new Paint(Palette.LightCoral, .35f));

    /// <summary>Rings for the dining room.</summary>
    private static Part Bell() =>
        Part.Join(
            Part.Lathe(.006f, 28, new(0, 0), new(.055f, 0), new(.052f, .014f), new(0, .014f))
                .Painted(new Paint(Palette.DarkWood, .3f)),
            Part.Lathe(
                    .014f,
                    28,
                    new(0, .016f),
                    new(.048f, .018f),
                    new(.044f, .04f),
                    new(.026f, .062f),
                    new(0, .066f)
                )
                .Painted(new Paint(Palette.Yellow, .7f)),
            Part.Lathe(.005f, 14, new(0, .062f), new(.007f, .064f), new(.01f, .078f), new(0, .084f))
                .Painted(new Paint(Palette.Coral, .6f))
        );
}
