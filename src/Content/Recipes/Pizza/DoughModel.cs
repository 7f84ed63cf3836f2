using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pizza;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>
/// The dough's mesh: a ball, with blend shapes that spread each side flat and one for the baked crust. All three are one
/// outline turned round the y axis, from the middle of the top over the edge to the middle of the underside.
/// </summary>
internal static class DoughModel
{
    public const float Radius = .178f;

    /// <summary>Of the flat middle.</summary>
    public const float Thickness = .011f;

    /// <summary>In metres. A finger moves an edge bone by a metre in a second, so this is what kneading takes.</summary>
    public const float BoneTravel = .6f;

    /// <summary>The way of each edge bone.</summary>
    public static readonly Vector3[] Sides =
    [
        Vector3.UnitX,
        Vector3.UnitZ,
        -Vector3.UnitX,
        -Vector3.UnitZ,
    ];

    private const int Columns = 80,
        TopRows = 9,
        RimRows = 16,
        Rows = TopRows + RimRows + 2;

    /// <summary>How much of its bone's way the very edge follows.</summary>
    private const float Stretch = .057f;

    private const float BallRadius = .082f,
        BallHeight = .082f;

    /// <summary>Half the width and half the height of the rim.</summary>
    private static readonly Vector2 FlatRim = new(.013f, .0085f),
        BakedRim = new(.017f, .0165f);

    private static readonly Lazy<Mesh> Made = new(Make);

    public static Mesh Mesh => Made.Value;

    /// <summary>The corners of the baked rim in pieces, because a hull has no hole.</summary>
    public static IEnumerable<Vector3[]> RimPieces()
    {
        const int pieces = 20,
            corners = 8;
        for (var piece = 0; piece < pieces; piece++)
            yield return
            [
                .. Enumerable
                    .Range(0, 2 * corners)
                    .Select(i =>
                    {
                        var angle = MathF.Tau * (piece + i / corners) / pieces;
                        var (middle, half) = RimAt(angle, BakedRim);
                        var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
                        return Round(angle, middle + half.X * sin, half.Y * (1 + cos));
                    }),
            ];
    }

    private static Mesh Make()
    {
        var triangles = Triangles();
        var ball = Each(Ball);
        var ballNormals = NormalsOf(ball, triangles);
        var flat = Each(static (row, angle) => Spread(row, angle, FlatRim));
        var flatNormals = NormalsOf(flat, triangles);
        var baked = Each(static (row, angle) => Spread(row, angle, BakedRim));
        // What the bones add when all are out, the shapes leave to them.
        var pulled = Each(
            static (row, angle) =>
                Enumerable
                    .Range(0, 4)
                    .Aggregate(
                        Vector3.Zero,
                        (sum, side) => sum + Sides[side] * BoneShare(row, angle, side) * BoneTravel
                    )
        );
        return new()
        {
            Name = "Dough",
            Vertices = ball,
            Normals = ballNormals,
            Triangles = triangles,
            Colors = Each(static (row, angle) => ColorAt(row, Spread(row, angle, FlatRim))),
            Gloss = Each(static (_, _) => .2f),
            Bones = Each(BonesAt),
            Solid = new Crumb(),
            BlendShapes =
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(side =>
                        Towards(
                            $"Side{side}",
                            flat,
                            flatNormals,
                            Each((row, angle) => SideShare(row, angle, side))
                        )
                    ),
                Towards("Baked", baked, NormalsOf(baked, triangles), Each(static (_, _) => 1f)),
            ],
        };

        BlendShape Towards(string name, Vector3[] vertices, Vector3[] normals, float[] shares) =>
            new(
                name,
                [.. shares.Select((share, v) => (vertices[v] - pulled[v] - ball[v]) * share)],
                [.. shares.Select((share, v) => (normals[v] - ballNormals[v]) * share)]
            );
    }

    private static T[] Each<T>(Func<int, float, T> at) =>
        [
            .. Enumerable
                .Range(0, Rows * Columns)
                .Select(v => at(v / Columns, v % Columns * MathF.Tau / Columns)),
        ];

    private static Vector3 Round(float angle, float radius, float height) =>
        new(MathF.Sin(angle) * radius, height, MathF.Cos(angle) * radius);

    /// <summary>It has sagged a little under its own weight.</summary>
    private static Vector3 Ball(int row, float angle)
    {
        var turn = row < TopRows ? 1.15f * row / TopRows : 1.15f + 1.4f * (row - TopRows) / RimRows;
        var (sin, cos) = MathF.SinCos(row == Rows - 1 ? MathF.PI : turn);
        var height = BallHeight * (.3f + cos * (cos > 0 ? .7f : .36f));
        return Round(
            angle,
            BallRadius * MathF.Max(sin, 0) * (1 + .02f * sin * MathF.Sin(3 * angle)),
            MathF.Max(height, 0)
        );
    }

    private static Vector3 Spread(int row, float angle, Vector2 rim)
    {
        var (middle, half) = RimAt(angle, rim);
        if (row < TopRows)
            return Round(angle, (middle - half.X - .003f) * row / (TopRows - 1), Thickness);
        if (row == Rows - 1)
            return Vector3.Zero;
        // From where the rim rises out of the flat middle, over its top, to its underside.
        var first = MathF.Acos(Math.Clamp(Thickness / half.Y - .9f, -1, 1));
        var (sin, cos) = MathF.SinCos(
            float.Lerp(-first, MathF.PI, (row - TopRows) / (float)RimRows)
        );
        return Round(angle, middle + half.X * sin, half.Y * (1 + cos));
    }

    /// <summary>Made by hand: not quite round, and not evenly thick.</summary>
    private static (float Middle, Vector2 Half) RimAt(float angle, Vector2 rim)
    {
        var half =
            rim
            * (
                1
                + .07f * MathF.Sin(7 * angle + 1)
                + .06f * MathF.Sin(11 * angle)
                + .04f * MathF.Sin(17 * angle)
            );
        return (
            Radius - FlatRim.X + .0018f * MathF.Sin(3 * angle) + .0012f * MathF.Sin(5 * angle + 2),
            half
        );
    }

    private static Color ColorAt(int row, Vector3 place)
    {
        var color = new Paint("F7D6A4").To("FFEBCC", Soft(.45f, .85f, Clouds(place * 26))).Color;
        return color.WithAlpha(row is TopRows - 1 or TopRows or >= Rows - 4 ? .86f : 1);
    }

    /// <summary>From 0 in the middle to 1 at the rim.</summary>
    private static float Outwards(int row) => row == Rows - 1 ? 0 : Soft(0, TopRows, row);

    /// <summary>The four sum to 1, and share the middle evenly.</summary>
    private static float SideShare(int row, float angle, int side)
    {
        var facing = MathF.Max(0, Vector3.Dot(Round(angle, 1, 0), Sides[side]));
        return float.Lerp(.25f, facing * facing, Outwards(row));
    }

    private static float BoneShare(int row, float angle, int side)
    {
        var facing = MathF.Max(0, Vector3.Dot(Round(angle, 1, 0), Sides[side]));
        return facing * Outwards(row) * Stretch;
    }

    private static BoneWeights BonesAt(int row, float angle)
    {
        var (across, along) = (MathF.Sin(angle) > 0 ? 0 : 2, MathF.Cos(angle) > 0 ? 1 : 3);
        var (first, second) = (BoneShare(row, angle, across), BoneShare(row, angle, along));
        return new(
            (byte)across,
            (byte)along,
            DoughComponent.CentreBone,
            0,
            new(first, second, 1 - first - second, 0)
        );
    }

    private static int[] Triangles()
    {
        var triangles = new List<int>();
        for (var v = 0; v < (Rows - 1) * Columns; v++)
        {
            var next = v - v % Columns + (v + 1) % Columns;
            if (v < (Rows - 2) * Columns)
                triangles.AddTriangle(v, v + Columns, next + Columns);
            else
                triangles.AddTriangle(v, v + Columns, next);
            if (v is >= Columns and < (Rows - 2) * Columns)
                triangles.AddTriangle(v, next + Columns, next);
        }
        return [.. triangles];
    }

    private static Vector3[] NormalsOf(Vector3[] vertices, int[] triangles)
    {
        var sums = new Vector3[vertices.Length];
        foreach (var corners in triangles.Chunk(3))
        {
            var first = vertices[corners[0]];
            var facing = Vector3.Normalize(
                Vector3.Cross(vertices[corners[1]] - first, vertices[corners[2]] - first)
            );
            foreach (var corner in corners)
                sums[corner] += facing;
        }
        Array.Fill(sums, Vector3.UnitY, 0, Columns);
        return Array.ConvertAll(sums, Vector3.Normalize);
    }

    /// <summary>The inside of the baked shape, which is the one that is cut.</summary>
    private sealed class Crumb : ISolid
    {
        public float Distance(Vector3 point)
        {
            var (middle, half) = RimAt(Angle(point), BakedRim);
            var radius = Shape.Radius(point);
            var rim =
                ((new Vector2(radius - middle, point.Y - half.Y) / half).Length() - 1) * half.Y;
            var floor = MathF.Max(
                MathF.Abs(point.Y - Thickness / 2) - Thickness / 2,
                radius - middle
            );
            return MathF.Min(rim, floor);
        }

        public Color Inside(Vector3 point) =>
            new Paint("FFF0CC")
                .To("E9C88C", Soft(.4f, .2f, Specks(point * 130)))
                .To(
                    "E5A85A",
                    Soft(-.0022f, 0, Distance(point)) * Soft(.14f, .15f, Shape.Radius(point))
                )
                .Color;
    }
}
