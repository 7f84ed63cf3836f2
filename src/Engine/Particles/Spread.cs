namespace Saucepan.Engine.Particles;

/// <summary>One number, or the room in which each particle gets its own.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public float Pick(Random chance) => Min + (Max - Min) * chance.NextSingle();

    public static Spread operator *(Spread spread, float factor) =>
        new(spread.Min * factor, spread.Max * factor);

    public static implicit operator Spread(float number) => new(number, number);

    public static implicit operator Spread((float Min, float Max) both) => new(both.Min, both.Max);
}
