using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>
/// Cupboards and what they share. All furniture stands on the floor with its back at z = 0 and faces +z.
/// </summary>
internal static class Cabinet
{
    /// <summary>The top of every worktop.</summary>
    public const float Height = .86f;

    public const float Depth = .62f;

    private const float Slab = .06f;

    /// <summary>A cupboard with drawers above its doors, without a worktop.</summary>
    /// <param name="hollow">How much room it leaves at the top, for a basin.</param>
    public static Part Base(float width, int fronts, Paint body, Paint front, float hollow = 0)
    {
        var height = Height - Slab - .07f;
        var parts = new List<Part>
        {
            Part.Box(width - .02f, .07f, .46f, .005f).At(0, .035f, .24f).Painted("4F9C8D"),
            Part.Box(width - .01f, height, .03f, .01f)
                .At(0, height / 2 + .07f, .515f)
                .Painted(body),
            Part.Box(width - .01f, height - hollow, .5f, .01f)
                .At(0, (height - hollow) / 2 + .07f, .26f)
                .Painted(body),
        };
        var each = (width - .05f) / fronts;
        for (var i = 0; i < fronts; i++)
        {
            var x = each * (i - (fronts - 1) / 2f);
            parts.Add(Front(each - .025f, .15f, front).At(x, .705f, .53f));
            parts.Add(Front(each - .025f, .5f, front).At(x, .355f, .53f));
            parts.Add(Knob(Palette.Yellow).At(x, .705f, .545f));
            parts.Add(Knob(Palette.Yellow).At(x + each * .3f, .5f, .545f));
        }
        return Part.Join([.. parts]);
    }

    public static Part Worktop(float width) =>
        Part.Box(width, Slab, Depth + .02f, .022f, cell: .16f, steps: 2)
            .At(0, Height - Slab / 2, (Depth + .02f) / 2)
            .Painted(new Paint(Palette.Counter, .15f));

    /// <summary>A drawer's or a door's face with a raised rim.</summary>
    public static Part Front(float width, float height, Paint paint) =>
        Part.Join(
            Part.Box(width, height, .03f, .014f, steps: 2).Painted(paint),
            Part.Box(width - .07f, height - .07f, .03f, .008f)
                .At(0, 0, .008f)
                .Painted(paint.To(Palette.White, .12f))
        );

    public static Part Knob(Paint paint) =>
        Part.Lathe(.009f, 12, new(.008f, 0), new(.021f, .012f), new(.018f, .03f), new(0, .032f))
            .TurnX(90)
            .Painted(paint.WithGloss(.5f));

    /// <summary>A bow handle along x.</summary>
    public static Part Handle(float length, Paint paint, float thickness = .014f, int sides = 10)
    {
        var half = length / 2;
        // Without a point between elbow and middle the curve would make a knot of its short end.
        Vector4[] left =
        [
            new(-half, 0, 0, thickness),
            new(-half + .012f, 0, .028f, thickness),
            new(-half + .04f, 0, .04f, thickness),
            new(-half * .45f, 0, .047f, thickness * 1.07f),
        ];
        var right = left.Reverse().Select(point => point with { X = -point.X });
        return Part.Tube(sides, [.. left, new(0, 0, .05f, thickness * 1.1f), .. right])
            .Painted(paint.WithGloss(.5f));
    }
}
