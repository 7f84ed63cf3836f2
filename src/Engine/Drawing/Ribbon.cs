namespace Saucepan.Engine.Drawing;

/// <summary>A line of points as a soft band with round ends, which shows its broad side to the viewer.</summary>
internal sealed class Ribbon
{
    // Steps from point to point, and steps round an end.
    private const int Steps = 4;
    private const int CapSteps = 4;

    private readonly List<Vector3> line = [];
    private readonly List<(Vector3 At, Vector3 Half, uint Color)> rungs = [];

    public void Face(
        ReadOnlySpan<Vector3> points,
        (float Start, float End) width,
        (Color Start, Color End) color,
        in Sight sight,
        FaceQuads quads
    )
    {
        if (points.Length < 2)
            return;
        Bend(points);
        rungs.Clear();
        AddCap(0, -1, width.Start, color.Start, sight);
        for (var i = 0; i < line.Count; i++)
        {
            var share = (float)i / (line.Count - 1);
            var half = (width.Start + (width.End - width.Start) * share) / 2;
            AddRung(line[i], i, half, Color.Lerp(color.Start, color.End, share), sight);
        }
        AddCap(line.Count - 1, 1, width.End, color.End, sight);
        for (var i = 1; i < rungs.Count; i++)
        {
            var (from, to) = (rungs[i - 1], rungs[i]);
            quads.Add(
                from.At - from.Half,
                to.At - to.Half,
                to.At + to.Half,
                from.At + from.Half,
                Area.Unit,
                from.Color,
                to.Color
            );
        }
    }

    /// <summary>A smooth curve through all points; between two, a straight line.</summary>
    private void Bend(ReadOnlySpan<Vector3> points)
    {
        line.Clear();
        if (points.Length == 2)
        {
            line.AddRange(points);
            return;
        }
        for (var i = 0; i < points.Length - 1; i++)
        {
            var (from, to) = (points[i], points[i + 1]);
            var leaving = (to - points[Math.Max(i - 1, 0)]) / 2;
            var arriving = (points[Math.Min(i + 2, points.Length - 1)] - from) / 2;
            for (var step = 0; step < Steps; step++)
            {
                var t = (float)step / Steps;
                var s = 1 - t;
                line.Add(
                    s * s * (1 + 2 * t) * from
                        + t * t * (1 + 2 * s) * to
                        + s * s * t * leaving
                        - t * t * s * arriving
                );
            }
        }
        line.Add(points[^1]);
    }

    private void AddCap(int at, int outwards, float width, Color color, in Sight sight)
    {
        var way = Way(at);
        for (var step = 1; step < CapSteps; step++)
        {
            // From the tip inwards at the start, from the end outwards at the end.
            var angle = (outwards < 0 ? CapSteps - step : step) * MathF.PI / 2 / CapSteps;
            var (sin, cos) = MathF.SinCos(angle);
            AddRung(
                line[at] + way * (outwards * sin * width / 2),
                at,
                cos * width / 2,
                color,
                sight
            );
        }
    }

    private void AddRung(Vector3 point, int at, float half, Color color, in Sight sight)
    {
        var side = Vector3.Cross(Way(at), point - sight.Eye);
        var length = side.Length();
        rungs.Add(
            (point, length < 1e-8f ? default : side * (half / length), FaceQuads.Pack(color))
        );
    }

    private Vector3 Way(int at)
    {
        var way = line[Math.Min(at + 1, line.Count - 1)] - line[Math.Max(at - 1, 0)];
        return way.LengthSquared() < 1e-16f ? Vector3.Zero : Vector3.Normalize(way);
    }
}
