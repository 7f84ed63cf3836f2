namespace Saucepan.Engine.Drawing;

/// <summary>A colour that changes from 0 to 1; equal steps lie between its keys unless they have places.</summary>
public sealed class Gradient(params (float At, Color Color)[] keys)
{
    /// <summary>The same colour all the way, fading out towards the end.</summary>
    public static Gradient FadeOut(Color color) => new((0, color), (1, color.WithAlpha(0)));

    public Color At(float place)
    {
        if (place <= keys[0].At)
            return keys[0].Color;
        for (var i = 1; i < keys.Length; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            if (place < to.At)
                return Color.Lerp(from.Color, to.Color, (place - from.At) / (to.At - from.At));
        }
        return keys[^1].Color;
    }
}

/// <summary>What a <see cref="ColorRange"/> was made of.</summary>
public enum ColorRangeKind
{
    Color,
    TwoColors,
    Gradient,
    TwoGradients,
}

/// <summary>One colour, or the room in which each particle gets its own.</summary>
public readonly record struct ColorRange
{
    private ColorRange(ColorRangeKind kind, Color min, Color max, Gradient? from, Gradient? to) =>
        (Kind, Min, Max, MinGradient, MaxGradient) = (kind, min, max, from, to);

    public ColorRange(Color color)
        : this(ColorRangeKind.Color, color, color, null, null) { }

    /// <summary>Anything between two colours.</summary>
    public ColorRange(Color min, Color max)
        : this(ColorRangeKind.TwoColors, min, max, null, null) { }

    /// <summary>Follows a gradient over the emitter's run.</summary>
    public ColorRange(Gradient gradient)
        : this(ColorRangeKind.Gradient, default, default, gradient, gradient) { }

    public ColorRange(Gradient min, Gradient max)
        : this(ColorRangeKind.TwoGradients, default, default, min, max) { }

    public ColorRangeKind Kind { get; }

    /// <summary>The single colour, or the lower of two.</summary>
    public Color Min { get; }

    public Color Max { get; }

    public Gradient? MinGradient { get; }

    public Gradient? MaxGradient { get; }

    /// <summary>The colour at a place of the gradient, as near to the upper end as the chance from 0 to 1 says.</summary>
    public Color At(float place, float chance) =>
        MinGradient == null
            ? Color.Lerp(Min, Max, chance)
            : Color.Lerp(MinGradient.At(place), MaxGradient!.At(place), chance);

    public static implicit operator ColorRange(Color color) => new(color);

    public static implicit operator ColorRange(Gradient gradient) => new(gradient);
}
