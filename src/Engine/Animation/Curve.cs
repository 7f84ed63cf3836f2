namespace Saucepan.Engine.Animation;

/// <summary>A value at a time, and how steeply the curve comes in and goes out there (value per unit of time).</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A value that changes smoothly over time, or over a height or a length. It keeps its ends' values outside.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Runs smoothly through all points and overshoots none of them.</summary>
    public static Curve Through(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var slope =
                i == 0 || i == points.Length - 1
                    ? 0
                    : Between(Slope(points[i - 1], points[i]), Slope(points[i], points[i + 1]));
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }
        return new(keys);
    }

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Blend(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    private static float Blend(in CurveKey from, in CurveKey to, float time)
    {
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * from.Value
            + (t3 - 2 * t2 + t) * span * from.Out
            + (3 * t2 - 2 * t3) * to.Value
            + (t3 - t2) * span * to.In;
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        (to.Value - from.Value) / (to.Time - from.Time);

    // Flat at a turning point; elsewhere nearer to the gentler side, so that neither side overshoots.
    private static float Between(float before, float after) =>
        before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
