namespace Saucepan.Game.Fluids.Water;

/// <summary>
/// How much water stands in a tilted round vessel. It is a simple model, not geometry: the water's width r counts as the
/// bottom's radius, and areas grow with √r. The wetted length l says how far up the slope the bottom is covered, from 0
/// to 2r.
/// </summary>
public static class WaterVolume
{
    public static float BaseArea(float r) => MathF.PI * MathF.Sqrt(r);

    /// <summary>The angle under which the water's edge is seen from the middle of the bottom.</summary>
    public static float LToTheta(float l, float r) => 2 * MathF.Acos(MathF.Abs(l - r) / r);

    public static float ThetaLToVolume(float l, float theta, float r, float tan)
    {
        var segment = theta - MathF.Sin(theta);
        var area = MathF.Sqrt(r) * 0.5f * (l <= r ? segment : MathF.Tau - segment);
        return area * 0.5f * l * tan;
    }

    /// <summary>The first length of the range that holds the volume; its end if none does.</summary>
    public static float VolumeAngleToL(
        float volume,
        float tan,
        float min,
        float max,
        float r,
        int iterations,
        float accuracy
    )
    {
        if (iterations < 1)
            return min;
        var step = (max - min) / iterations;
        for (var i = 0; i < iterations; i++)
        {
            var l = min + i * step;
            if (MathF.Abs(volume - ThetaLToVolume(l, LToTheta(l, r), r, tan)) < accuracy)
                return l;
        }
        return max;
    }

    public static WaterDepths DepthsOf(float volume, float dipDegrees, float r)
    {
        var (area, tan) = (
            BaseArea(r),
            MathF.Max(0, MathF.Tan(float.DegreesToRadians(dipDegrees)))
        );
        var covering = area * tan * r;
        var l =
            volume >= covering ? 2 * r
            : volume < 0.25f * covering ? VolumeAngleToL(volume, tan, 0, r, r, 1000, 0.0001f)
            : VolumeAngleToL(volume, tan, r, 2 * r, r, 1000, 0.0001f);
        var shallow = l < 2 * r ? 0 : MathF.Max(0, (volume - 0.5f * area * l * tan) / area);
        return new(l, shallow, shallow + tan * l);
    }
}

/// <param name="CurL">The wetted length.</param>
/// <param name="CurH1">At the high side of the bottom.</param>
/// <param name="CurH2">At its low side.</param>
public readonly record struct WaterDepths(float CurL, float CurH1, float CurH2)
{
    /// <summary>At that distance from the low side.</summary>
    public float At(float distance) =>
        MathF.Max(CurH1, 0)
        + (distance < CurL ? MathF.Max((CurL - distance) / CurL * (CurH2 - CurH1), 0) : 0);
}
