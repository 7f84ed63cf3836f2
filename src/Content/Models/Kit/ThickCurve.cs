namespace Saucepan.Content.Models.Kit;

/// <summary>A smooth curve through points; W is the radius and runs along.</summary>
internal sealed class ThickCurve
{
    /// <summary>A + t·(B + t·(C + t·D)) from one point to the next.</summary>
    private readonly record struct Span(Vector4 A, Vector4 B, Vector4 C, Vector4 D);

    private readonly Span[] spans;

    public ThickCurve(Vector4[] points)
    {
        spans = new Span[points.Length - 1];
        for (var i = 0; i < spans.Length; i++)
        {
            // At the ends it runs straight on, so two points make a straight line.
            var (b, c) = (points[i], points[i + 1]);
            var a = i > 0 ? points[i - 1] : 2 * b - c;
            var d = i + 2 < points.Length ? points[i + 2] : 2 * c - b;
            spans[i] = new(
                b,
                .5f * (c - a),
                a - 2.5f * b + 2 * c - .5f * d,
                1.5f * (b - c) + .5f * (d - a)
            );
        }
    }

    public bool IsStraight => spans.Length == 1;

    /// <param name="place">0 at the first point, 1 at the second and so on.</param>
    public Vector4 At(float place)
    {
        var (span, t) = Find(place);
        return span.A + t * (span.B + t * (span.C + t * span.D));
    }

    /// <summary>Distance from a tube round the curve, seen from near this place.</summary>
    public float Distance(Vector3 point, float place)
    {
        // One step along the curve's own direction finds the true foot of the point.
        var (span, t) = Find(place);
        var along = (span.B + t * (2 * span.C + t * 3 * span.D)).AsVector3();
        var middle = span.A + t * (span.B + t * (span.C + t * span.D));
        place += Vector3.Dot(point - middle.AsVector3(), along) / along.LengthSquared();
        middle = At(Math.Clamp(place, 0, spans.Length));
        return Vector3.Distance(point, middle.AsVector3()) - middle.W;
    }

    /// <summary>Points along it, this many from each of its points to the next.</summary>
    public Vector4[] Steps(int each)
    {
        if (IsStraight)
            each = 1;
        var path = new Vector4[spans.Length * each + 1];
        for (var i = 0; i < path.Length; i++)
            path[i] = At(i / (float)each);
        return path;
    }

    private (Span Span, float T) Find(float place)
    {
        var index = Math.Clamp((int)place, 0, spans.Length - 1);
        return (spans[index], place - index);
    }
}
