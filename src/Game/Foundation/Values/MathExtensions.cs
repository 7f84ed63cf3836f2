namespace Saucepan.Game.Foundation.Values;

public static class MathExtensions
{
    /// <summary>Values beyond a limit are replaced, and not always by that limit.</summary>
    public static float ClampValue(
        this float value,
        float minCompare,
        float minValue,
        float maxCompare,
        float maxValue
    ) =>
        value > maxCompare ? maxValue
        : value < minCompare ? minValue
        : value;

    /// <summary>Like a lerp, but gentle at both ends.</summary>
    public static float SmoothStep(float from, float to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return float.Lerp(from, to, share * share * (3 - 2 * share));
    }
}
