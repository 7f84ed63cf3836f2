namespace Saucepan.Engine.Tweens;

/// <summary>How a movement spreads over its time. In starts gently, Out arrives gently, InOut does both.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,

    /// <summary>Back draws breath or overshoots a little.</summary>
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

/// <summary>The curves behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>From 0 at 0 to 1 at 1; Back and Elastic leave that range in between.</summary>
    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Linear || t <= 0 || t >= 1)
            return Math.Clamp(t, 0, 1);
        var (family, side) = Math.DivRem((int)ease - 1, 3);
        return side switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ when t < 0.5f => In(family, 2 * t) / 2,
            _ => 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(int family, float t) =>
        family switch
        {
            0 => 1 - MathF.Cos(t * MathF.PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * (2.70158f * t - 1.70158f),
            4 => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * MathF.Tau / 3),
            _ => 1 - Bounce(1 - t),
        };

    // Four arcs, each a quarter as high as the one before.
    private static float Bounce(float t)
    {
        const float height = 7.5625f;
        const float length = 2.75f;
        return t switch
        {
            < 1 / length => height * t * t,
            < 2 / length => height * Square(t - 1.5f / length) + 0.75f,
            < 2.5f / length => height * Square(t - 2.25f / length) + 0.9375f,
            _ => height * Square(t - 2.625f / length) + 0.984375f,
        };
    }

    private static float Square(float x) => x * x;
}
