using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>Draws the moving pieces of a face so that they fit a head, each round its own joint.</summary>
internal sealed class Face(Field head)
{
    private static readonly Paint Dark = new("3B2A33", .6f);
    private static readonly Paint Line = new("6B3D3D", .2f);
    private static readonly Paint Pink = new("FF8F8A", .4f);

    /// <summary>Half between the surface's direction and straight ahead: eyes on cheeks still look at you.</summary>
    public Vector3 Facing(Vector2 place) =>
        Vector3.Normalize(head.NormalAt(head.Front(place)) + Vector3.UnitZ * .45f);

    /// <summary>A dark egg, lighter below, with two painted glints. The same for both eyes: light comes from one side.</summary>
    public static Part Eye(float size, Paint iris)
    {
        var glint = new Paint("FFFFFF", .6f);
        return Part.Join(
                Part.Egg(.20f, .275f, .10f, 24)
                    .Painted(p => Dark.To(iris.WithGloss(.6f), Soft(-.02f, -.22f, p.Y) * .9f))
                    .Only((p, _) => p.Z > -.08f),
                Part.Egg(.070f, .080f, .025f, 14).Painted(glint).At(-.055f, .105f, .092f),
                Part.Egg(.032f, .036f, .016f, 10).Painted(glint).At(.07f, -.10f, .088f)
            )
            .Scaled(size);
    }

    /// <summary>The curve of a shut eye; turned over, of a laughing one.</summary>
    public static Part Lid(float size) =>
        Part.Tube(
                6,
                new(-.18f, .06f, .01f, .028f),
                new(-.085f, -.04f, .025f, .036f),
                new(.085f, -.04f, .025f, .036f),
                new(.18f, .06f, .01f, .028f)
            )
            .Painted(Dark.WithGloss(.2f))
            .Scaled(size);

    public static Part Brow(Paint color) =>
        Part.Tube(
                6,
                new(-.115f, -.02f, .005f, .026f),
                new(-.045f, .012f, .012f, .034f),
                new(.045f, .012f, .012f, .034f),
                new(.115f, -.02f, .005f, .026f)
            )
            .Painted(color);

    public static Part Tongue(float mouthWidth) =>
        Part.Egg(.08f + .3f * mouthWidth, .19f, .06f, 14).Painted(Pink).At(0, -.14f, 0).TurnX(-22);

    /// <summary>A line along the face, round the middle of the mouth.</summary>
    public Part Smile(Vector2 mouth, float width)
    {
        var middle = head.Front(mouth);
        Vector4 On(float x, float y, float radius) =>
            new(head.Front(mouth + new Vector2(x, y) * width) - middle, radius);
        return Part.Tube(
                6,
                On(-1, .34f, .024f),
                On(-.55f, -.08f, .030f),
                On(0, -.22f, .032f),
                On(.55f, -.08f, .030f),
                On(1, .34f, .024f)
            )
            .Painted(Line);
    }

    /// <summary>A laughing mouth that lies on the face, hung up by its upper edge.</summary>
    public Part OpenMouth(Vector2 mouth, float width, bool hasFrontTeeth)
    {
        var height = .16f + .45f * width;
        var top = mouth + new Vector2(0, .05f);
        List<Part> parts =
        [
            head.Sticker(
                top - new Vector2(0, .28f * height),
                way => new(way.X * width * 1.08f, way.Y * height * (way.Y > 0 ? .28f : .78f)),
                new("8A2C3A", .1f),
                lift: .016f
            ),
            head.Sticker(
                top - new Vector2(0, .76f * height),
                way => way * new Vector2(.56f * width, .26f * height),
                Pink,
                lift: .024f
            ),
        ];
        if (hasFrontTeeth)
            foreach (var x in (float[])[-.05f, .05f])
                parts.Add(
                    head.Sticker(
                        top + new Vector2(x, -.056f),
                        Stickers.RoundBox(.046f, .054f),
                        new("FFFDF5", .3f),
                        lift: .026f,
                        sides: 12
                    )
                );
        var middle = head.Front(mouth);
        return Part.Join([.. parts]).At(-middle.X, -middle.Y, -middle.Z);
    }
}
