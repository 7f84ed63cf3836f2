using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// Turns a plate, bowl or glass that can be stained. Stains are painted on vertices and land on any of them, so there
/// are many where the child looks, and few elsewhere. Places on it are an angle (0 faces +z) and a length along its
/// outline.
/// </summary>
internal sealed class Pottery
{
    /// <summary>Between vertices that can be seen.</summary>
    private const float Fine = .006f;

    /// <summary>Between the points of the outline that are looked at.</summary>
    private const float Step = .0004f;

    private const int CoarseSides = 40;

    /// <summary>How far a pattern lies above the glaze.</summary>
    private const float Lift = .0006f;

    private static readonly Vector3 ToChild = Vector3.Normalize(new(0, .45f, .9f));

    private readonly Vector2[] outline;
    private readonly List<(Vector2 Point, Vector2 Normal)> profile = [];
    private readonly float radius;

    private readonly List<Vector3> vertices = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Paint> paints = [];
    private readonly List<int> triangles = [];

    /// <param name="outline">From the middle of the underside, over the rim, to the middle of the floor.</param>
    public Pottery(float rounding, params Vector2[] outline)
    {
        this.outline = outline;
        radius = outline.Max(point => point.X);
        var way = Outline.Way(outline, rounding, steps: 8, closed: false);
        var walked = 0f;
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            var length = Vector2.Distance(from.Point, to.Point);
            for (; walked < length; walked += Step)
            {
                var along = Vector2.Normalize(Vector2.Lerp(from.Along, to.Along, walked / length));
                profile.Add(
                    (Vector2.Lerp(from.Point, to.Point, walked / length), new(along.Y, -along.X))
                );
            }
            walked -= length;
        }
        profile.Add((outline[^1], Vector2.UnitY));
    }

    /// <summary>How many waves the rim has, and how high they are.</summary>
    public (int Count, float Height) Waves { get; init; }

    /// <summary>The length along the outline at which the upper side has this radius.</summary>
    public float Inside(float atRadius) =>
        profile.FindLastIndex(at => at.Point.X >= atRadius) * Step;

    /// <summary>The length along the outline at which the outside has this height.</summary>
    public float Outside(float atHeight) => profile.FindIndex(at => at.Point.Y >= atHeight) * Step;

    /// <summary>Paints a shape all round, that many times.</summary>
    /// <param name="shape">Its corners round its middle, to the left, in metres; y runs along the outline.</param>
    /// <param name="shifted">By this share of the distance between two.</param>
    public void Pattern(int count, float length, Vector2[] shape, Paint paint, float shifted = 0)
    {
        var middle = shape.Aggregate(Vector2.Add) / shape.Length;
        for (var i = 0; i < count; i++)
        {
            var first = vertices.Count;
            foreach (var corner in shape.Prepend(middle))
            {
                var index = (length + corner.Y) / Step;
                var (point, normal) = At(
                    MathF.Tau * (i + shifted) / count + corner.X / profile[(int)index].Point.X,
                    index
                );
                Add(point + normal * Lift, normal, paint);
            }
            for (var corner = 0; corner < shape.Length; corner++)
                triangles.AddRange([
                    first,
                    first + 1 + corner,
                    first + 1 + (corner + 1) % shape.Length,
                ]);
        }
    }

    /// <param name="glaze">The paint at a length along the outline; its borders come out sharp.</param>
    public Part Glazed(Func<float, Paint> glaze)
    {
        List<(float Angle, int Vertex)>? below = null;
        var last = 0;
        for (var i = 0; i < profile.Count; i++)
        {
            var paint = glaze(i * Step);
            var isNeeded =
                i == 0
                || i == profile.Count - 1
                || paint != glaze((i - 1) * Step)
                || paint != glaze((i + 1) * Step)
                || Vector2.Dot(profile[i].Normal, profile[last].Normal) < .8f
                || (i - last) * Step
                    >= (IsSeen(At(0, i).Normal) || IsSeen(At(MathF.PI, i).Normal) ? Fine : .04f);
            if (!isNeeded)
                continue;
            var ring = AddRing(i, paint, isShifted: below?[0].Angle == 0);
            if (below != null)
                Stitch(below, ring);
            (below, last) = (ring, i);
        }
        var solid = Field.Lathe(0, outline);
        return new(
            [.. vertices],
            [.. normals],
            [.. paints],
            [.. triangles],
            new(solid.Bounds, p => solid.Distance(p - Wave(p)))
        );
    }

    private static bool IsSeen(Vector3 normal) =>
        normal.Y > .2f || Vector3.Dot(normal, ToChild) > .05f;

    /// <summary>Its first vertex is listed again at the end.</summary>
    /// <param name="isShifted">By half a step. On a honeycomb of vertices, stains come out rounder than on squares.</param>
    private List<(float Angle, int Vertex)> AddRing(int index, Paint paint, bool isShifted)
    {
        var round = MathF.Tau * profile[index].Point.X;
        var fine = Math.Max(1, (int)MathF.Ceiling(round / Fine));
        var skipped = Math.Max(
            1,
            fine / (Waves.Count > 0 && round > radius * 5 ? Waves.Count * 6 : CoarseSides)
        );
        var ring = new List<(float Angle, int Vertex)>();
        for (var i = 0; i < fine; i++)
        {
            var angle = MathF.Tau * (isShifted ? i + .5f : i) / fine;
            var (point, normal) = At(angle, index);
            if (i % skipped == 0 || IsSeen(normal))
                ring.Add((angle, Add(point, normal, paint)));
        }
        ring.Add((ring[0].Angle + MathF.Tau, ring[0].Vertex));
        return ring;
    }

    /// <summary>Joins two rings by triangles, always going on along the one that lags behind.</summary>
    private void Stitch(
        List<(float Angle, int Vertex)> below,
        List<(float Angle, int Vertex)> above
    )
    {
        var band = new List<int>();
        for (int low = 0, high = 0; low + 1 < below.Count || high + 1 < above.Count; )
        {
            var (a, c) = (below[low].Vertex, above[high].Vertex);
            var isLow =
                high + 1 == above.Count
                || low + 1 < below.Count && below[low + 1].Angle < above[high + 1].Angle;
            var b = isLow ? below[++low].Vertex : above[++high].Vertex;
            if (b != a && b != c)
                band.AddTriangle(a, b, c);
        }
        // Through a glass one sees only what was drawn before: first its inside, then its outside, then the pattern.
        triangles.InsertRange(0, band);
    }

    private (Vector3 Point, Vector3 Normal) At(float angle, float index)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var (point, normal) = profile[(int)index];
        point = Vector2.Lerp(
            point,
            profile[Math.Min((int)index + 1, profile.Count - 1)].Point,
            index % 1
        );
        var place = new Vector3(sin * point.X, point.Y, cos * point.X);
        var wave = Wave(place);
        var sideways = new Vector3(cos, 0, -sin) * Step;
        var onwards = new Vector3(-sin * normal.Y, normal.X, -cos * normal.Y) * Step;
        var facing = Vector3.Cross(
            sideways + Wave(place + sideways) - wave,
            onwards + Wave(place + onwards) - wave
        );
        return (place + wave, Vector3.Normalize(facing));
    }

    /// <summary>How far the rim's waves move a point.</summary>
    private Vector3 Wave(Vector3 point)
    {
        var swing =
            Waves.Height
            * Shape.Soft(radius * .7f, radius, Shape.Radius(point))
            * MathF.Cos(Waves.Count * Shape.Angle(point));
        return new Vector3(point.X / radius, .5f, point.Z / radius) * swing;
    }

    private int Add(Vector3 point, Vector3 normal, Paint paint)
    {
        vertices.Add(point);
        normals.Add(normal);
        paints.Add(paint);
        return vertices.Count - 1;
    }
}
