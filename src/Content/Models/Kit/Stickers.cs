namespace Saucepan.Content.Models.Kit;

/// <summary>Small shapes with a clean outline that lie on the front of a field: mouths, pockets, spots.</summary>
internal static class Stickers
{
    /// <summary>The surface at this place, as seen from +z.</summary>
    public static Vector3 Front(this Field field, Vector2 place)
    {
        var point = new Vector3(place, field.Bounds.Max.Z + .2f);
        for (var step = 0; step < 60; step++)
            point.Z -= .9f * field.Distance(point);
        return point;
    }

    public static Vector3 NormalAt(this Field field, Vector3 point)
    {
        return Vector3.Normalize(
            new(Rise(Vector3.UnitX), Rise(Vector3.UnitY), Rise(Vector3.UnitZ))
        );

        float Rise(Vector3 axis) =>
            field.Distance(point + axis * .05f) - field.Distance(point - axis * .05f);
    }

    /// <param name="outline">For a direction of length 1, the way from the middle to the rim.</param>
    /// <param name="lift">How far above the surface it lies; of two stickers the higher one shows.</param>
    public static Part Sticker(
        this Field field,
        Vector2 middle,
        Func<Vector2, Vector2> outline,
        Paint paint,
        float lift = .012f,
        int sides = 24
    )
    {
        var rings = Math.Clamp(sides / 8, 1, 3);
        var skin = new Skin();
        skin.Grid(
            rings + 1,
            sides + 1,
            (ring, side) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                var point = field.Front(middle + outline(new(sin, cos)) * ring / rings);
                var normal = field.NormalAt(point);
                return (point + normal * lift, normal);
            }
        );
        // Too flat to darken anything: its field is a speck below the surface.
        var below = field.Front(middle);
        return skin.ToPart(Field.Ball(.001f).At(below.X, below.Y, below.Z - .3f)).Painted(paint);
    }

    /// <summary>An outline between a box and an oval, by half its width and height.</summary>
    public static Func<Vector2, Vector2> RoundBox(float x, float y) =>
        way =>
            way
            * new Vector2(x, y)
            / MathF.Pow(MathF.Pow(MathF.Abs(way.X), 5) + MathF.Pow(MathF.Abs(way.Y), 5), .2f);
}
