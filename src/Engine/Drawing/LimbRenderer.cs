using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// An arm or leg: one soft tube from here to another joint, bent along a curve. What its length leaves over when both
/// ends come close bows out to a side.
/// </summary>
public sealed class LimbRenderer : Renderer
{
    private readonly Vector4[] curveBefore = new Vector4[4];
    private readonly Vector4[] curveNow = new Vector4[4];
    private bool hasCurve;

    /// <summary>The hand or ankle.</summary>
    [Persistent]
    public Transform? Tip { get; set; }

    /// <summary>
    /// Has a knee: half-way down as long as one stands, and over the foot once the foot is out in front, as when
    /// sitting. Such a limb stretches as it needs to.
    /// </summary>
    [Persistent]
    public bool IsLeg { get; set; }

    /// <summary>Stretched out, in metres.</summary>
    [Persistent]
    public float Length { get; set; }

    /// <summary>Where the slack goes, as seen from the object's parent.</summary>
    [Persistent]
    public Vector3 Bow { get; set; } = -Vector3.UnitY;

    [Persistent]
    public float StartRadius { get; set; } = 0.04f;

    [Persistent]
    public float EndRadius { get; set; } = 0.03f;

    /// <summary>How much of the curve it covers: a sleeve ends half-way.</summary>
    [Persistent]
    public float Cover { get; set; } = 1;

    /// <summary>The tube that the curve bends: 1 long, 1 thick, straight up.</summary>
    public static Mesh Tube { get; } = MakeTube();

    /// <summary>Four points in the world with the radius there, at the end of the last tick.</summary>
    public ReadOnlySpan<Vector4> Curve => curveNow;

    public override Mesh Shape => Tube;

    public override Bounds LocalBounds => Bounds.Transform(Transform.WorldToLocal);

    public override Bounds Bounds
    {
        get
        {
            if (!hasCurve)
                Bend();
            var radius = new Vector3(MathF.Max(StartRadius, EndRadius) * Transform.LossyScale.X);
            var box = new Bounds(Point(curveNow[0]), radius);
            for (var i = 1; i < 4; i++)
                box = box.Enclose(new Bounds(Point(curveNow[i]), radius));
            return box;
        }
    }

    /// <summary>The curve somewhere between the last two ticks.</summary>
    public void CurveAt(float blend, Span<Vector4> curve)
    {
        for (var i = 0; i < 4; i++)
            curve[i] = Vector4.Lerp(curveBefore[i], curveNow[i], blend);
    }

    internal override void Settle(float jump)
    {
        base.Settle(jump);
        curveNow.CopyTo(curveBefore, 0);
        var isNew = !hasCurve;
        Bend();
        if (isNew || Vector3.Distance(Point(curveBefore[3]), Point(curveNow[3])) > jump)
            curveNow.CopyTo(curveBefore, 0);
    }

    private void Bend()
    {
        hasCurve = true;
        var scale = Transform.LossyScale.X;
        var start = Transform.Position;
        var end = Tip?.Position ?? start;
        Vector3 first;
        Vector3 second;
        if (IsLeg)
        {
            // The curve goes through the knee when both inner points lie a third beyond it.
            var knee = KneeOf(start, end);
            first = second = knee + (knee - (start + end) / 2) / 3;
        }
        else
        {
            var away = (end - start).Length();
            var slack = 0.55f * MathF.Sqrt(MathF.Max(0, Square(Length * scale) - Square(away)));
            var bow = Transform.Parent?.TransformDirection(Bow) ?? Bow;
            first = Vector3.Lerp(start, end, 0.3f) + bow * slack;
            second = Vector3.Lerp(start, end, 0.72f) + bow * slack;
        }
        Set(0, start, 0);
        Set(1, first, 1 / 3f);
        Set(2, second, 2 / 3f);
        Set(3, end, 1);

        void Set(int index, Vector3 point, float share) =>
            curveNow[index] = new(point, (StartRadius + (EndRadius - StartRadius) * share) * scale);
    }

    private static Vector3 KneeOf(Vector3 hip, Vector3 foot)
    {
        var way = foot - hip;
        var ahead = way with { Y = 0 };
        var seated = Math.Clamp(ahead.Length() / MathF.Max(MathF.Abs(way.Y), 1e-4f), 0, 1);
        return hip
            + ahead * (0.5f + 0.5f * seated)
            + new Vector3(0, way.Y * 0.5f * (1 - seated), 0);
    }

    private static Vector3 Point(Vector4 of) => new(of.X, of.Y, of.Z);

    private static float Square(float x) => x * x;

    // Rows of corners round the tube; the caps' rows say in Uv.X how far beyond the end they stand.
    private static Mesh MakeTube()
    {
        const int sides = 16;
        const int rings = 14;
        const int capRings = 4;
        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var uv = new List<Vector2>();
        for (var k = capRings; k >= 1; k--)
            Cap(0, -k);
        for (var i = 0; i <= rings; i++)
            Ring((float)i / rings, 1, 0, 0);
        for (var k = 1; k <= capRings; k++)
            Cap(1, k);

        var triangles = new List<int>();
        for (var ring = 0; ring < vertices.Count / (sides + 1) - 1; ring++)
        for (var side = 0; side < sides; side++)
        {
            var a = ring * (sides + 1) + side;
            var b = a + sides + 1;
            triangles.AddRange([a, b + 1, a + 1, a, b, b + 1]);
        }
        return new()
        {
            Name = "limb",
            Vertices = [.. vertices],
            Normals = [.. normals],
            Uv = [.. uv],
            Triangles = [.. triangles],
        };

        void Cap(float height, int step)
        {
            var angle = step * MathF.PI / (2 * capRings);
            Ring(height, MathF.Cos(angle) + 1e-4f, MathF.Sin(angle), MathF.Sin(angle));
        }

        void Ring(float height, float radius, float beyond, float lean)
        {
            for (var side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                var out1 = MathF.Sqrt(MathF.Max(0, 1 - lean * lean));
                vertices.Add(new(cos * radius, height, sin * radius));
                normals.Add(new(cos * out1, lean, sin * out1));
                uv.Add(new(beyond, 0));
            }
        }
    }
}
