namespace Saucepan.Game.Foundation.Values;

/// <summary>From the smallest to the largest value. Nothing keeps them in order.</summary>
public readonly record struct RangedFloat(float MinValue, float MaxValue)
{
    /// <summary>Anything between the two.</summary>
    public float Draw(Random chance) => MinValue + (MaxValue - MinValue) * chance.NextSingle();

    /// <summary>Where a value lies, from 0 at the smallest to 1 at the largest, and never beyond.</summary>
    public float ShareOf(float value) =>
        MaxValue == MinValue ? 0 : Math.Clamp((value - MinValue) / (MaxValue - MinValue), 0, 1);
}

public readonly record struct RangedInt(int MinValue, int MaxValue)
{
    /// <summary>Never the largest value, unless it is the smallest, too.</summary>
    public int Draw(Random chance) =>
        MaxValue > MinValue ? chance.Next(MinValue, MaxValue) : MinValue;
}
