/*
 * Builds a pedal bin from a Bucket and a Lid that is a piece of its own. Hollow describes the
 * space inside the bag, and Bucket draws its inner wall and floor from the same values, so what is
 * seen agrees with it. The bin stands round the y axis with its front towards +z, where the leaf
 * and the pedal are, and its hinge at -z. Hollow has to be declared before Prop.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A chubby pedal bin with a green bag.</summary>
internal static class Bin
{
    public const float Height = .5f;
    private const float Radius = .26f;

    /// <summary>The bag hangs high, so that the child sees its floor.</summary>
    public static readonly Hollow Hollow = Hollow.Round(Radius * .8f, .25f, Radius - .012f, Height);

    /// <summary>
    /// The lid's origin is the hinge at the back of the rim. Lid moves its own round shape forward
    /// by Radius, so at rest it covers the bucket, and turning the piece round x opens it.
    /// </summary>
    public static readonly Prop Prop = new("Bin", Bucket)
    {
        Shade = .6f,
        Pieces = [new("Lid", Lid) { At = new(0, Height, -Radius), Shade = .3f }],
    };

    /// <summary>
    /// The profile goes up the outside, over the rim and down to the bag's floor. Green is for
    /// surfaces that face the axis and for the floor; the p.Y &lt; .3 test keeps the rim out. The
    /// points at Height - .08 and Height - .076 lie on either side of the colour limit at Height -
    /// .077, so that the cream band gets a crisp edge.
    /// </summary>
    private static Part Bucket() =>
        Part.Join(
            Part.Lathe(
                    .012f,
                    40,
                    new(0, 0),
                    new(Radius * .86f, 0),
                    new(Radius * .985f, Height - .08f),
                    new(Radius * .987f, Height - .076f),
                    new(Radius, Height - .03f),
                    new(Radius + .008f, Height),
                    new(Radius - .012f, Height),
                    new(Hollow.Floor.X, Hollow.FloorHeight),
                    new(0, Hollow.FloorHeight)
                )
                .Painted(
                    (p, normal) =>
                        Vector2.Dot(new(p.X, p.Z), new(normal.X, normal.Z)) < 0
                        || normal.Y > .8f && p.Y < .3f
                            ? new Paint("A9D98A", .2f)
                        : p.Y > Height - .077f ? new Paint(Palette.Cream, .45f)
                        : new Paint("FFD66B", .45f)
                ),
            Leaf().Scaled(1.3f).At(0, .25f, Radius * .945f),
            Part.Box(.16f, .06f, .05f, .02f, steps: 2)
                .Painted(new Paint(Palette.Cream, .45f))
                .At(0, Height - .005f, -Radius - .012f),
            Part.Box(.09f, .016f, .07f, .007f, steps: 2)
                .Painted(new Paint(Palette.Pan, .4f))
                .Scaled(1.4f)
                .At(0, .03f, Radius * .95f)
        );

    /// <summary>On its front, with a stalk that runs on as a vein.</summary>
    private static Part Leaf()
    {
        const float length = .13f;
        const int steps = 12;
        // One side of the leaf, from base to tip, as 13 points. The power .8 moves the widest
        // place below the middle: t^.8 is .5 at t = .42, where the half width is .041.
        var edge = Enumerable
            .Range(0, steps + 1)
            .Select(i => (float)i / steps)
            .Select(t => new Vector2(.041f * MathF.Sin(MathF.PI * MathF.Pow(t, .8f)), t * length))
            .ToArray();
        // The other side comes back from tip to base, so that the outline closes without crossing
        // itself. Leaving out both ends avoids having them twice: 13 + 11 = 24 points.
        Vector2[] outline =
        [
            .. edge,
            .. edge[1..^1].Reverse().Select(static p => p with { X = -p.X }),
        ];
        // Centred first, so that it turns about its middle. The last 5 degrees lean it with the
        // bucket's side, which widens upwards by roughly as much.
        return Part.Join(
                Part.Plate(.012f, .004f, 0, outline).Painted(new Paint(Palette.Leaf, .3f)),
                Part.Tube(
                        8,
                        new(-.003f, -.018f, .002f, .005f),
                        new(0, .02f, .005f, .004f),
                        new(0, length * .75f, .004f, .002f)
                    )
                    .Painted(new Paint(Palette.Cream, .3f))
            )
            .At(0, -length / 2, 0)
            .TurnZ(-55)
            .TurnX(5);
    }

    /// <summary>Round its hinge at the back.</summary>
    private static Part Lid() =>
        Part.Join(
            Part.Lathe(
                    .014f,
                    40,
                    new(0, .03f),
                    new(Radius * .6f, .025f),
                    new(Radius - .03f, .012f),
                    new(Radius - .026f, 0),
                    new(Radius + .012f, 0),
                    new(Radius, .028f),
                    new(Radius * .55f, .055f),
                    new(0, .062f)
                )
                .Painted(
                    (p, normal) =>
                        normal.Y < 0 && Shape.Radius(p) < Radius - .027f
                            ? new Paint(Palette.Cream, .2f)
                            : new Paint(Palette.Yellow, .45f)
                )
                .At(0, 0, Radius),
            Part.Lathe(.008f, 16, new(0, .05f), new(.024f, .055f), new(.028f, .085f), new(0, .09f))
                .Painted(new Paint(Palette.Coral, .5f))
                .At(0, 0, Radius)
        );
}
