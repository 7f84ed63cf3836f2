using Saucepan.Content.Models.Kit;
using Saucepan.Content.Models.Meals;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>
/// A head of lettuce that can be taken apart: five equal leaves round a heart, each made of three pieces. A leaf is a
/// sheet with u from −1 to 1 across it and v from 0 at the stalk to 1 at the tip. It is described in metres, on the +z
/// side of a head that stands on the origin.
/// </summary>
/// <param name="Spine">The rib as a Bézier curve of (outwards, height) points.</param>
/// <param name="Tears">The pieces, as areas of (u, v).</param>
/// <param name="Green">The paint from the middle of the leaf to its rim.</param>
internal sealed record Lettuce(
    string Name,
    Vector2[] Spine,
    float HalfWidth,
    float Ruffle,
    int Waves,
    Area[] Tears,
    Paint[] Green
)
{
    public const int LeafCount = 5;
    private const float HalfThickness = .0011f;

    /// <summary>The stalk's end, and the two halves of the tip.</summary>
    private static readonly Area[] Forked =
    [
        new(-1, 0, 2, .42f),
        new(-1, .42f, 1, .58f),
        new(0, .42f, 1, .58f),
    ];

    private static readonly Area[] Banded =
    [
        new(-1, 0, 2, .42f),
        new(-1, .42f, 2, .28f),
        new(-1, .7f, 2, .3f),
    ];

    public static readonly Lettuce Round = new(
        "RoundLettuce",
        [new(.012f, .004f), new(.088f, -.004f), new(.092f, .085f), new(.066f, .132f)],
        .078f,
        .0058f,
        11,
        Forked,
        ["C9EC84", "9FDA58", "78C642"]
    );

    public static readonly Lettuce Tall = new(
        "TallLettuce",
        [new(.012f, .004f), new(.066f, .004f), new(.046f, .12f), new(.062f, .2f)],
        .056f,
        .0042f,
        13,
        Banded,
        ["A8DE66", "5DB844", "429C3E"]
    );

    public static readonly Lettuce Red = new(
        "RedLettuce",
        [new(.012f, .004f), new(.078f, 0), new(.066f, .085f), new(.084f, .13f)],
        .075f,
        .0068f,
        15,
        Forked,
        ["A9DE62", "B5D666", "B83F6A"]
    );

    private Mesh? heart,
        whole;
    private (Mesh Mesh, Pose Pose)[]? pieces;

    /// <summary>The middle of a leaf, round which its pieces are placed.</summary>
    public Vector3 LeafMiddle => Point(new(0, .55f));

    /// <summary>Each lies flat round its own origin, facing +z; the pose puts it into the leaf on the head.</summary>
    public (Mesh Mesh, Pose Pose)[] Pieces =>
        LazyInitializer.EnsureInitialized(ref pieces, () => Array.ConvertAll(Tears, MakePiece));

    public Mesh Heart => LazyInitializer.EnsureInitialized(ref heart, MakeHeart);

    /// <summary>Heart and leaves as one mesh.</summary>
    public Mesh Whole => LazyInitializer.EnsureInitialized(ref whole, MakeWhole);

    /// <summary>The corners of a leaf, roughly.</summary>
    public Vector3[] LeafOutline =>
        [.. Enumerable.Range(0, 25).Select(i => Point(new(i % 5 / 2f - 1, i / 5 / 4f)))];

    public static float TurnOfLeaf(int leaf) => 360f * leaf / LeafCount;

    private static float FromMiddle(Vector2 at) =>
        MathF.Max(MathF.Abs(at.X) * Soft(0, .6f, at.Y), Soft(.3f, 1.05f, at.Y));

    private Vector3 Point(Vector2 at)
    {
        var (u, v) = (at.X, at.Y);
        // The sides end earlier than the rib, which rounds the tip.
        var t = v * (1 - .24f * u * u * v);
        var spine =
            (1 - t) * (1 - t) * ((1 - t) * Spine[0] + 3 * t * Spine[1])
            + t * t * (3 * (1 - t) * Spine[2] + t * Spine[3]);
        var across =
            u * HalfWidth * (.2f + .8f * Soft(-.05f, .55f, v)) * (1 - .22f * Soft(.6f, 1, v));
        var cup = MathF.Sqrt(spine.X * spine.X + .0006f);
        var rim = FromMiddle(at);
        var ruffle = Ruffle * rim * rim * rim * MathF.Sin(MathF.Atan2(u * .6f, v - .3f) * Waves);
        var crinkle = .0035f * (Clouds(new(u * 3 + 5, v * 7, 0)) - .5f) * Soft(.1f, .5f, v);
        var rib = .003f * MathF.Exp(-40 * u * u) * Soft(.95f, .2f, v);
        // One side lies over the next leaf, the other under the last.
        var lift = ruffle + crinkle + rib + .007f * u * Soft(0, .4f, v);
        var (sin, cos) = MathF.SinCos(across / cup);
        return new((cup + lift) * sin, spine.Y + .1f * ruffle, spine.X - cup + (cup + lift) * cos);
    }

    private Vector3 Normal(Vector2 at)
    {
        Vector2 across = new(.02f, 0),
            along = new(0, .01f);
        return Vector3.Normalize(
            Vector3.Cross(
                Point(at + across) - Point(at - across),
                Point(at + along) - Point(at - along)
            )
        );
    }

    private Paint PaintAt(Vector2 at)
    {
        var (side, rim) = (MathF.Abs(at.X), FromMiddle(at));
        var rib = Soft(.2f, .03f, side + .1f * at.Y) * Soft(1, .45f, at.Y);
        var vein =
            Soft(.035f, .005f, MathF.Abs(Stripe(at.Y - .3f * side, .17f))) * Soft(1, .4f, rim);
        return Green[0]
            .To(Green[1], Soft(.05f, .55f, rim))
            .To(Green[2], Soft(.45f, .95f, rim))
            .To("F0FAD0", MathF.Max(MathF.Max(rib, .38f * vein), Soft(.25f, 0, at.Y)))
            .WithGloss(.3f);
    }

    /// <summary>Makes straight borders between pieces ragged, and leaves the leaf's own rim where it is.</summary>
    private static Vector2 Ragged(Vector2 at) =>
        at
        + new Vector2(
            .07f * MathF.Sin(at.Y * 21) * (1 - at.X * at.X),
            .028f * MathF.Sin(at.X * 9 + 1) * MathF.Sin(MathF.PI * at.Y)
        );

    private (Mesh, Pose) MakePiece(Area tear)
    {
        var middle = new Vector2(tear.X + tear.Width / 2, tear.Y + tear.Height / 2);
        var along = Point(middle with { Y = tear.Top }) - Point(middle with { Y = tear.Y });
        var across = Point(middle with { X = tear.Right }) - Point(middle with { X = tear.X });
        var turn = Turn.Look(Vector3.Cross(across, along), along);
        var mesh = MakeSheet(tear, cells: 22, pale: 0);
        var back = Quaternion.Inverse(turn);
        var flat = Array.ConvertAll(mesh.Vertices, point => Vector3.Transform(point, back));
        var center = Bounds.Around(flat).Center;
        mesh.Vertices = Array.ConvertAll(flat, point => point - center);
        mesh.Normals = Array.ConvertAll(mesh.Normals, normal => Vector3.Transform(normal, back));
        return (mesh, new(Vector3.Transform(center, turn), turn, Vector3.One));
    }

    /// <summary>Both sides of a part of the leaf; they meet at its border.</summary>
    private Mesh MakeSheet(Area area, int cells, float pale)
    {
        var (points, normals, colors, triangles) = (
            new List<Vector3>(),
            new List<Vector3>(),
            new List<Color>(),
            new List<int>()
        );
        foreach (var side in (int[])[1, -1])
            for (var row = 0; row <= cells; row++)
            for (var column = 0; column <= cells; column++)
            {
                var at = Ragged(
                    new(area.X + area.Width * column / cells, area.Y + area.Height * row / cells)
                );
                var isBorder = row % cells == 0 || column % cells == 0;
                var (normal, here) = (Normal(at) * side, points.Count);
                points.Add(Point(at) + normal * (isBorder ? 0 : HalfThickness));
                normals.Add(normal);
                colors.Add(
                    PaintAt(at)
                        .To("E6F7A8", pale)
                        .Color.WithAlpha(side > 0 ? 1 : Mix(.75f, 1, at.Y))
                );
                if (row == cells || column == cells)
                    continue;
                var (right, above) = (here + 1, here + cells + 1);
                triangles.AddRange(
                    side > 0
                        ? [here, right, above + 1, here, above + 1, above]
                        : [here, above + 1, right, here, above, above + 1]
                );
            }
        return new()
        {
            Name = Name,
            Vertices = [.. points],
            Normals = [.. normals],
            Colors = [.. colors],
            Gloss = [.. points.Select(static _ => .3f)],
            Triangles = [.. triangles],
        };
    }

    /// <summary>Two rings of smaller, paler leaves round a bud.</summary>
    private Mesh MakeHeart()
    {
        var parts = new Helpings();
        Area leaf = new(-1, 0, 2, 1);
        var height = Spine[3].Y;
        parts.PutRound(
            MakeSheet(leaf, 22, .12f),
            4,
            0,
            height * .16f,
            lean: -10,
            start: 20,
            scale: .8f
        );
        parts.PutRound(
            MakeSheet(leaf, 16, .3f),
            3,
            0,
            height * .36f,
            lean: -20,
            start: 60,
            scale: .6f
        );
        var bud = Part.Egg(.024f, height * .42f, .024f).Painted(Green[0].To(Green[1], .3f));
        parts.Put(new MeshBuilder(Name).Add(bud).Build(), new(0, height * .44f, 0));
        return parts.Join(Name);
    }

    private Mesh MakeWhole()
    {
        var parts = new Helpings();
        parts.Put(Heart, Vector3.Zero);
        parts.PutRound(MakeSheet(new(-1, 0, 2, 1), 34, 0), LeafCount, 0, 0, lean: 0);
        return parts.Join(Name);
    }
}
