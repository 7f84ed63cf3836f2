using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>Finds places on a head and draws what a face is made of there.</summary>
internal sealed class Face(Field head)
{
    private static readonly Paint Dark = new("3B2A33", .6f);
    private static readonly Paint Line = new("6B3D3D", .2f);

    /// <summary>The front of the head at this place.</summary>
    public Vector3 At(float x, float y)
    {
        var point = new Vector3(x, y, head.Bounds.Max.Z + .2f);
        for (var step = 0; step < 60; step++)
            point.Z -= .9f * head.Distance(point);
        return point;
    }

    /// <summary>Half between the surface's direction and straight ahead: eyes on cheeks still look at you.</summary>
    public Vector3 Facing(float x, float y)
    {
        const float reach = .12f;
        var across = At(x + reach, y) - At(x - reach, y);
        var up = At(x, y + reach) - At(x, y - reach);
        return Vector3.Normalize(
            Vector3.Normalize(Vector3.Cross(across, up)) + Vector3.UnitZ * .45f
        );
    }

    /// <summary>A dark egg, lighter below, with two painted glints. The same for both eyes: light comes from one side.</summary>
    public static Part[] Eye(float size, Paint iris)
    {
        var ball = Field
            .Egg(.20f, .275f, .10f)
            .Painted(p => Dark.To(iris.WithGloss(.6f), Soft(-.02f, -.22f, p.Y) * .9f));
        var glint = new Paint("FFFFFF", .6f);
        return
        [
            Part.Of(ball.Scaled(size), 15),
            Part.Of(
                Field.Egg(.070f, .080f, .03f).Painted(glint).At(-.055f, .105f, .083f).Scaled(size),
                6
            ),
            Part.Of(
                Field.Egg(.034f, .038f, .02f).Painted(glint).At(.07f, -.10f, .083f).Scaled(size),
                5
            ),
        ];
    }

    /// <summary>Curved lines that only show when the eyes over them are shut.</summary>
    public Part[] Lids(Vector2 eyes, float size, float height)
    {
        Part Lid(int side)
        {
            Vector4 On(float x, float y)
            {
                var point = At(side * eyes.X + x * size, eyes.Y + y * size);
                return new(point.X, point.Y + height, point.Z + .005f, .026f * size);
            }
            return Part.Tube(
                    8,
                    On(-.16f, .03f),
                    On(-.09f, -.035f),
                    On(.09f, -.035f),
                    On(.16f, .03f)
                )
                .Painted(Dark);
        }
        return [Lid(1), Lid(-1)];
    }

    /// <summary>A line along the face, round the middle of the mouth.</summary>
    public Part Smile(Vector2 mouth, float width)
    {
        var middle = At(mouth.X, mouth.Y);
        Vector4 On(float x, float y, float radius)
        {
            var point = At(mouth.X + x * width, mouth.Y + y * width) - middle;
            return new(point.X, point.Y, point.Z + .005f, radius);
        }
        return Part.Tube(
                8,
                On(-1, .34f, .026f),
                On(-.55f, -.08f, .034f),
                On(0, -.22f, .036f),
                On(.55f, -.08f, .034f),
                On(1, .34f, .026f)
            )
            .Painted(Line);
    }

    /// <summary>A thin piece of the face itself, shaped like a laughing mouth, hung up by its upper edge.</summary>
    public Part OpenMouth(Vector2 mouth, float width)
    {
        var middle = At(mouth.X, mouth.Y);
        var height = .16f + .45f * width;
        var tongue = new Paint("FF8F8A", .4f);
        return Part.Of(
            head.At(-middle.X, -middle.Y, -middle.Z)
                .Patch(
                    new(new(0, -height / 2 + .03f, 0), new(width + .03f, height / 2 + .06f, .16f)),
                    p =>
                    {
                        var round =
                            (new Vector2(p.X / width, (p.Y - .04f) / height).Length() - 1) * width;
                        return Field.Corner(p.Y - .04f, round);
                    },
                    p =>
                        new Paint("8A2C3A", .2f).To(
                            tongue,
                            Soft(
                                1.05f,
                                .95f,
                                new Vector2(
                                    p.X / (.72f * width),
                                    (p.Y + .95f * height) / (.5f * height)
                                ).Length()
                            )
                        )
                ),
            20
        );
    }
}
