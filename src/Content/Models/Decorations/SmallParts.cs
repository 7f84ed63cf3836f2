using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Decorations;

/// <summary>Shapes with few triangles: eighteen decorations share a view with four guests.</summary>
internal static class SmallParts
{
    public static readonly Paint Gold = new("FFC52E", .7f),
        China = new(Palette.White, .5f),
        Crust = new("D98A3D", .3f);

    public static Part Ball(float radius, Paint paint, int sides = 8) =>
        Part.Egg(radius, radius, radius, sides).Painted(paint);

    /// <summary>An outline of (radius, height) points round the y axis, with soft shading in place of rounded corners.</summary>
    public static Part Turned(Paint paint, int sides, params Vector2[] outline) =>
        Part.Lathe(0, sides, outline).Painted(paint);

    /// <summary>Stands on the origin.</summary>
    public static Part Rod(float length, float radius, Paint paint, int sides = 6) =>
        Turned(
            paint,
            sides,
            new(0, 0),
            new(radius, radius * .6f),
            new(radius, length - radius * .6f),
            new(0, length)
        );

    /// <summary>An open vessel with a thick rim.</summary>
    public static Part Cup(float foot, float mouth, float height, Paint paint, int sides = 14) =>
        Turned(
            paint,
            sides,
            new(foot, 0),
            new(float.Lerp(foot, mouth, .7f), height * .5f),
            new(mouth, height - .003f),
            new(mouth - .003f, height),
            new(mouth - .007f, height - .003f),
            new(foot - .004f, height * .3f),
            new(0, height * .3f)
        );

    /// <summary>A band round the y axis, with its middle at that height.</summary>
    public static Part Band(float radius, float height, float width, Paint paint, int sides = 14) =>
        Turned(
            paint,
            sides,
            new(radius - .003f, height - width / 2),
            new(radius, height - width / 4),
            new(radius, height + width / 4),
            new(radius - .003f, height + width / 2)
        );

    /// <summary>So many of the part, evenly round the y axis.</summary>
    public static Part Around(this Part part, int count) =>
        Many(count, i => part.TurnY(360f * i / count));

    public static Part Many(int count, Func<int, Part> part) =>
        Part.Join([.. Enumerable.Range(0, count).Select(part)]);

    /// <summary>A flat shape without thickness that faces up. Its corners run to the left, and its y points away.</summary>
    public static Part Patch(Paint paint, float height, Vector2[] corners)
    {
        var skin = new Skin();
        var middle = corners.Aggregate(Vector2.Add) / corners.Length;
        skin.Fan(
            (new(middle, 0), Vector3.UnitZ),
            corners.Length,
            i => (new(corners[i % corners.Length], 0), Vector3.UnitZ)
        );
        return skin.ToPart(Field.Plate(.0002f, .0001f, corners))
            .Painted(paint)
            .TurnX(-90)
            .At(0, height, 0);
    }

    /// <summary>Corners round the origin, each as far out as the function says for its number.</summary>
    public static Vector2[] Round(int corners, Func<int, float> radius) =>
        [
            .. Enumerable
                .Range(0, corners)
                .Select(i =>
                    new Vector2(
                        -MathF.Sin(MathF.Tau * i / corners),
                        MathF.Cos(MathF.Tau * i / corners)
                    ) * radius(i)
                ),
        ];
}
