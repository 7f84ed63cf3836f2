namespace Saucepan.Game.Foundation.Values;

/// <summary>From the smallest to the largest value. Nothing keeps them in order.</summary>
public readonly record struct RangedFloat(float MinValue, float MaxValue)
{
    /// <summary>Anything between the two.</summary>
    public float Draw(Random chance) => MinValue + (MaxValue - MinValue) * chance.NextSingle();
}

public readonly record struct RangedInt(int MinValue, int MaxValue)
{
    /// <summary>Never the largest value, unless it is the smallest, too.</summary>
    public int Draw(Random chance) =>
        MaxValue > MinValue ? chance.Next(MinValue, MaxValue) : MinValue;
}
