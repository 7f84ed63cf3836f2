using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The land behind the house: a path along the wall, a hedge, hills and the sky. It stretches along x.</summary>
internal static class Garden
{
    /// <summary>Hills and sky as painted scenery, with its own daylight.</summary>
    public static Part Scenery(float width, bool hasTrees = true)
    {
        const float far = -3.3f;
        var sky = Part.Tiles(0, .3f, [(new(-width / 2, -.2f, width, 4.2f), Palette.Sky)])
            .Painted(p =>
                new Paint("E9F7F0", .1f).To(new Paint("8FD6F2", .1f), Shape.Soft(.3f, 1.7f, p.Y))
            )
            .At(0, 0, far);
        var parts = new List<Part> { sky };
        // One stretch is laid out for a window in its middle, and repeats to both sides.
        const float stretch = 3.1f;
        var repeats = (int)MathF.Ceiling(width / 2 / stretch - .5f);
        var land = hasTrees ? Part.Join(Land(), Trees()) : Land();
        for (var i = -repeats; i <= repeats; i++)
            parts.Add(land.At(i * stretch, 0, far + .1f + .004f * i));
        return Part.Join([.. parts]);
    }

    private static Part Land() =>
        Part.Join(
            Cloud(.8f).At(-.62f, 1.36f, 0),
            Cloud(.6f).At(.72f, 1.27f, 0),
            Cloud(1.1f).At(1.32f, 1.78f, 0),
            Cloud(.9f).At(-1.2f, 1.98f, 0),
            Hill(.95f, 1.04f, "A4D9A6", "BFE8B4").At(-1.05f, 0, .05f),
            Hill(.85f, .92f, "A4D9A6", "BFE8B4").At(.15f, 0, .08f),
            Hill(.9f, 1.08f, "A4D9A6", "BFE8B4").At(1.3f, 0, .11f),
            Hill(1.05f, .80f, "86C964", "A9DE7E").At(-.5f, 0, .2f),
            Hill(1, .72f, "86C964", "A9DE7E").At(.85f, 0, .23f),
            Hill(1, .62f, "9AD873", "C0E88E").At(-1.45f, 0, .3f)
        );

    private static Part Trees() =>
        Part.Join(
            Tree(.13f).At(-.82f, .72f, .35f),
            Tree(.09f).At(-.5f, .76f, .35f),
            Tree(.15f).At(.92f, .66f, .35f)
        );

    /// <summary>A low one, which ends the path. It is painted too: a guest's shadow would stand upright on it.</summary>
    public static Part Hedge(float width) =>
        Part.Box(width, .5f, .3f, .12f, steps: 3)
            .Painted(p =>
                new Paint("5C9440", .1f)
                    .To("78C25A", Shape.Soft(-.25f, -.08f, p.Y))
                    .To("BAEA84", Shape.Soft(-.02f, .25f, p.Y))
            )
            .At(0, .22f, -2.55f);

    /// <summary>The path that guests come along, which lies in the house's own light.</summary>
    public static Part Path(float width)
    {
        var stones = new List<(Engine.Drawing.Area, Paint)>();
        const float size = .42f;
        for (var x = -width / 2; x < width / 2; x += size)
        for (var row = 0; row < 7; row++)
            stones.Add(
                (
                    new(x + (row % 2) * size / 2, row * size * .8f, size, size * .8f),
                    new Paint("F3DDBB", .1f).To("E7C9A0", Shape.Scatter((int)(x * 9) + row * 17))
                )
            );
        return Part.Tiles(.006f, .42f, stones).TurnX(-90).At(0, -.02f, -.1f);
    }

    /// <summary>The top of a disc that stands in the ground.</summary>
    private static Part Hill(float radius, float height, Paint low, Paint high) =>
        Disc(radius, 64)
            .Painted(p => low.To(high, Shape.Share(p.Y / radius)))
            .At(0, height - radius, 0);

    private static Part Tree(float size) =>
        Part.Join(
            Part.Box(size * .26f, size * 1.2f, .01f, .002f).Painted("B98555").At(0, size * .4f, 0),
            Disc(size, 24).Painted("5FAE55").At(0, size * 1.6f, .02f),
            Disc(size * .72f, 20).Painted("78C263").At(size * .16f, size * 1.76f, .03f)
        );

    private static Part Cloud(float size) =>
        Part.Join(
                Disc(.15f, 24).At(-.03f, .05f, 0),
                Disc(.115f, 20).At(.14f, .015f, 0),
                Disc(.095f, 20).At(-.2f, -.005f, 0),
                Disc(.07f, 16).At(.27f, -.03f, 0),
                Part.Box(.47f, .1f, .001f, 0.0001f).At(.035f, -.05f, 0)
            )
            .Painted("FFFFFF")
            .Scaled(size);

    /// <summary>Faces +z and has no back.</summary>
    private static Part Disc(float radius, int sides)
    {
        var skin = new Skin();
        skin.Fan(
            (Vector3.Zero, Vector3.UnitZ),
            sides,
            i =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                return (new(cos * radius, sin * radius, 0), Vector3.UnitZ);
            }
        );
        return skin.ToPart(Field.Egg(radius, radius, .01f));
    }
}
