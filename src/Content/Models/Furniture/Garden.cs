using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The land behind the house: a path along the wall, a hedge, hills and the sky. It stretches along x.</summary>
internal static class Garden
{
    /// <summary>Hills and sky as painted scenery, with its own daylight.</summary>
    public static Part Scenery(float width)
    {
        const float far = -3.3f;
        var sky = Part.Tiles(0, .3f, [(new(-width / 2, -.2f, width, 4.2f), Palette.Sky)])
            .Painted(p =>
                new Paint("E9F7F0", .1f).To(new Paint("8FD6F2", .1f), Shape.Soft(.6f, 3.2f, p.Y))
            )
            .At(0, 0, far);
        var parts = new List<Part> { sky };
        for (var i = 0; i < width / 1.5f; i++)
        {
            var x = -width / 2 + i * 1.5f + .6f * Shape.Scatter(i);
            parts.Add(
                Hill(
                        1.5f + .5f * Shape.Scatter(i + 20),
                        .75f + .4f * Shape.Scatter(i + 40),
                        "A5DB7C",
                        "8CCB66"
                    )
                    .At(x, 0, far + .2f)
            );
            parts.Add(
                Hill(
                        1.2f + .6f * Shape.Scatter(i + 60),
                        .5f + .2f * Shape.Scatter(i + 80),
                        "B9E58C",
                        "9AD873"
                    )
                    .At(x + .8f, 0, far + .5f)
            );
            if (i % 2 == 0)
                parts.Add(Tree(.32f + .12f * Shape.Scatter(i + 3)).At(x + .5f, .55f, far + .4f));
            if (i % 3 == 1)
                parts.Add(Cloud().At(x, 2.2f + .5f * Shape.Scatter(i + 5), far + .1f));
        }
        return Part.Join([.. parts]);
    }

    /// <summary>What lies in the house's own light: the path that guests come along, and a low hedge.</summary>
    public static Part Path(float width)
    {
        var stones = new List<(Engine.Drawing.Area, Paint)>();
        const float size = .42f;
        for (var x = -width / 2; x < width / 2; x += size)
        for (var row = 0; row < 4; row++)
            stones.Add(
                (
                    new(x + (row % 2) * size / 2, row * size * .8f, size, size * .8f),
                    new Paint("F3DDBB", .1f).To("E7C9A0", Shape.Scatter((int)(x * 9) + row * 17))
                )
            );
        var hedge = Part.Box(width, .5f, .3f, .12f, cell: .2f, steps: 2)
            .Painted(p => new Paint("6DBB5A", .1f).To("9AD873", Shape.Soft(0, .28f, p.Y)))
            .At(0, .22f, -1.95f);
        return Part.Join(Part.Tiles(.006f, .42f, stones).TurnX(-90).At(0, -.02f, -.1f), hedge);
    }

    private static Part Hill(float radius, float height, Paint low, Paint high)
    {
        var outline = Enumerable
            .Range(0, 17)
            .Select(i => MathF.PI * i / 16)
            .Select(a => new Vector2(
                radius * MathF.Cos(a),
                height * MathF.Pow(MathF.Abs(MathF.Sin(a)), .8f)
            ))
            .ToArray();
        return Part.Plate(.06f, .01f, 0, outline)
            .Painted(p => low.To(high, Shape.Soft(0, height, p.Y)));
    }

    private static Part Tree(float size)
    {
        var crown = Part.Lathe(
                size * .3f,
                16,
                new(0, 0),
                new(size * .8f, .02f),
                new(size, size * .7f),
                new(size * .6f, size * 1.5f),
                new(0, size * 1.6f)
            )
            .Stretched(1, 1, .3f)
            .Painted(p =>
                new Paint("5FAE55", .1f).To("86CC6A", Shape.Soft(0, size * 1.4f, p.Y + p.X * .6f))
            );
        return Part.Join(
            crown,
            Part.Box(size * .2f, size, .04f, .01f).Painted("B98555").At(0, -size * .4f, 0)
        );
    }

    private static Part Cloud()
    {
        var puff = Part.Lathe(
                .1f,
                16,
                new(0, -.16f),
                new(.16f, -.12f),
                new(.2f, 0),
                new(.13f, .14f),
                new(0, .17f)
            )
            .Stretched(1, 1, .2f)
            .Painted(new Paint("FFFFFF", .1f));
        return Part.Join(
            puff,
            puff.Scaled(.75f).At(.24f, -.05f, .01f),
            puff.Scaled(.65f).At(-.22f, -.06f, .01f)
        );
    }
}
