using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Characters;

/// <summary>What several characters have in common: shoes, the cut of a body, red cheeks.</summary>
internal static class Wardrobe
{
    /// <summary>Cloth hardly shines.</summary>
    public const float Cloth = .12f;

    /// <summary>A pear from the hips to the neck.</summary>
    public static Field Torso(float width = .80f, float depth = .68f) =>
        Field
            .Egg(width, .70f, depth)
            .At(0, .44f, 0)
            .Join(Field.Egg(.58f, .60f, .50f).At(0, 1.02f, 0), .45f);

    /// <summary>Round the ankle, on a cream sole.</summary>
    public static Field Shoe(Paint color) =>
        Field
            .Egg(.33f, .27f, .47f)
            .At(0, 0, .13f)
            .Above(-.22f, .1f)
            .Painted(p => p.Y > -.11f ? color.WithGloss(.3f) : new("FFF6E8", .2f));

    public static Field Mitten(string fur) =>
        Field
            .Egg(.25f, .28f, .23f)
            .Join(Field.Egg(.10f, .16f, .10f).TurnZ(-25).At(-.14f, .10f, .16f), .08f)
            .Painted(new Paint(fur, Cloth));

    /// <summary>A roll round the neck.</summary>
    public static Part Collar(float radius, float thickness, Paint paint) =>
        Part.Marked(Field.Hoop(radius, thickness).At(0, 1.42f, 0).Painted(paint), .09f);

    public static Part Button(this Field body, float x, float y, float radius, Paint paint)
    {
        var at = body.Front(new(x, y));
        return Part.Egg(radius, radius, radius * .7f, 10).Painted(paint).At(at.X, at.Y, at.Z);
    }

    /// <summary>Whether a point lies in an oval and its mirror image, as seen from the front.</summary>
    public static bool IsInOval(Vector3 p, float x, float y, float width, float height) =>
        new Vector2((MathF.Abs(p.X) - x) / width, (p.Y - y) / height).LengthSquared() < 1;

    /// <summary>Oval red spots on both sides of the face.</summary>
    public static Field WithCheeks(
        this Field head,
        float x,
        float y,
        Paint blush,
        float size = .19f
    )
    {
        var middle = head.Front(new(x, y));
        var stretch = new Vector3(1, 1.3f, 1);
        return head.Tinted(
            (p, paint) =>
                ((p with { X = MathF.Abs(p.X) } - middle) * stretch).Length() < size
                    ? blush.WithGloss(Cloth)
                    : paint
        );
    }
}
