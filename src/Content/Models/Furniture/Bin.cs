using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A pedal bin with a green bag.</summary>
internal static class Bin
{
    private const float Height = .46f;
    private const float Radius = .17f;

    public static readonly Prop Prop = new("Bin", Bucket)
    {
        Pieces = [new("Lid", Lid) { At = new(0, Height, -Radius) }],
    };

    private static Part Bucket() =>
        Part.Join(
            Part.Lathe(
                    .012f,
                    36,
                    new(0, 0),
                    new(Radius * .86f, 0),
                    new(Radius * .985f, Height - .08f),
                    new(Radius * .987f, Height - .076f),
                    new(Radius, Height - .03f),
                    new(Radius + .008f, Height),
                    new(Radius - .012f, Height),
                    new(Radius * .82f, .06f),
                    new(0, .06f)
                )
                .Painted(
                    (p, normal) =>
                        Vector2.Dot(new(p.X, p.Z), new(normal.X, normal.Z)) < 0
                        || normal.Y > .8f && p.Y < .1f
                            ? new Paint("A9D98A", .2f)
                        : p.Y > Height - .077f ? new Paint(Palette.Cream, .45f)
                        : new Paint(Palette.Sky, .45f)
                ),
            Recycling().At(0, .24f, Radius * .94f),
            Part.Box(.09f, .016f, .07f, .007f, steps: 2)
                .Painted(new Paint(Palette.Pan, .4f))
                .At(0, .03f, Radius + .01f)
        );

    /// <summary>A leaf on its front.</summary>
    private static Part Recycling() =>
        Part.Plate(
                .012f,
                .004f,
                .02f,
                new(-.045f, -.045f),
                new(.02f, -.05f),
                new(.05f, .0f),
                new(.045f, .05f),
                new(-.01f, .045f),
                new(-.05f, .01f)
            )
            .Painted(new Paint(Palette.Leaf, .3f))
            .TurnX(-5);

    /// <summary>Round its hinge at the back.</summary>
    private static Part Lid() =>
        Part.Join(
            Part.Lathe(
                    .014f,
                    36,
                    new(0, 0),
                    new(Radius + .012f, 0),
                    new(Radius, .028f),
                    new(Radius * .55f, .055f),
                    new(0, .062f)
                )
                .Painted(new Paint(Palette.DeepSky, .45f))
                .At(0, 0, Radius),
            Part.Lathe(.008f, 16, new(0, .05f), new(.024f, .055f), new(.028f, .085f), new(0, .09f))
                .Painted(new Paint(Palette.Yellow, .5f))
                .At(0, 0, Radius)
        );
}
