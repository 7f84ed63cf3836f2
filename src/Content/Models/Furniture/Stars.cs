using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The corner where the restaurant gets its stars.</summary>
internal static class Stars
{
    /// <summary>A small round stage; who stands on it is at the origin's height plus <see cref="StageHeight"/>.</summary>
    public const float StageHeight = .07f;

    /// <summary>An awarded star.</summary>
    public static readonly Prop Golden = new(
        "GoldenStar",
        () => Star(.125f, .04f, new("FFC22E", .6f))
    )
    {
        CastsShadow = false,
        Glow = .15f,
    };

    /// <summary>Where on the sign a star belongs, counted from the left.</summary>
    public static Vector3 Socket(int index) =>
        new(.25f * (index - 1), index == 1 ? .01f : -.01f, .05f);

    public static Part Stage() =>
        Part.Join(
            Part.Lathe(
                    .012f,
                    32,
                    new(0, 0),
                    new(.46f, 0),
                    new(.46f, .04f),
                    new(.46f, .045f),
                    new(.45f, StageHeight),
                    new(.38f, StageHeight),
                    new(.375f, StageHeight),
                    new(.2f, StageHeight),
                    new(0, StageHeight)
                )
                .Painted(p =>
                    p.Y < .042f ? new Paint(Palette.Wood, .3f)
                    : Shape.Radius(p) > .377f ? new Paint(Palette.Yellow, .3f)
                    : new Paint(Palette.LightCoral, .1f)
                ),
            Star(.24f, .01f, new(Palette.Cream, .1f)).TurnX(-90).At(0, StageHeight, .02f)
        );

    /// <summary>A sign with room for three stars, its middle at the origin.</summary>
    public static Part Sign()
    {
        return Part.Join(
            Part.Sweep(
                    .86f,
                    .34f,
                    .15f,
                    .012f,
                    new(-1, 0),
                    new(0, 0),
                    new(0, .045f),
                    new(-.03f, .05f),
                    new(-1, .05f)
                )
                .TurnX(90)
                .Painted(p =>
                    p.Z > .047f ? new Paint(Palette.Cream, .25f) : new Paint(Palette.Wood, .3f)
                ),
            Empty(0),
            Empty(1),
            Empty(2)
        );

        Part Empty(int index) => Place(.1f).At(Socket(index).X, Socket(index).Y, Socket(index).Z);
    }

    /// <summary>Looks like a hole for a star, and so dark that every eye tells it from a golden one.</summary>
    public static Part Place(float radius) => Star(radius, .003f, new("A07A4E", .1f));

    /// <summary>Five soft points; faces +z.</summary>
    public static Part Star(float radius, float thickness, Paint paint)
    {
        var outline = Enumerable
            .Range(0, 10)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / 5);
                return new Vector2(sin, cos) * (i % 2 == 0 ? radius : radius * .52f);
            })
            .ToArray();
        return Part.Plate(thickness, thickness * .4f, radius * .16f, outline).Painted(paint);
    }
}
