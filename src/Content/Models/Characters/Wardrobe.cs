using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>What several characters have in common: shoes, the cut of a body, red cheeks.</summary>
internal static class Wardrobe
{
    /// <summary>Cloth hardly shines.</summary>
    public const float Cloth = .12f;

    public static readonly Paint Blush = new("FF8E86", Cloth);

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
            .Painted(p => color.WithGloss(.3f).To(new("FFF6E8", .2f), Soft(-.10f, -.13f, p.Y)));

    /// <summary>Round red spots on both sides of the face.</summary>
    public static Field WithCheeks(this Field head, float x, float y, float size = .27f) =>
        head.Tinted(
            (p, paint) =>
                p.Z < 0
                    ? paint
                    : paint.To(
                        Blush,
                        .8f
                            * Soft(
                                size,
                                size * .35f,
                                new Vector2(MathF.Abs(p.X) - x, p.Y - y).Length()
                            )
                    )
        );
}
