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
}
