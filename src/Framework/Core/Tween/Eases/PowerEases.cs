/*
 * Easing curves from the straight line up to the fifth power. Apart from the linear one and
 * CsStrong, EaseIn scales the change by t / d raised to the power, EaseOut mirrors that through 1
 * - t / d, and EaseInOut hands both to Halves. The functions hold no state; t is not clamped, and
 * d is a divisor, so it must not be 0.
 */
namespace Tav.Base.Tweening;

public sealed class CsLinear : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) => EaseNone(t, b, c, d);

    public static double EaseOut(double t, double b, double c, double d) => EaseNone(t, b, c, d);

    public static double EaseInOut(double t, double b, double c, double d) => EaseNone(t, b, c, d);

    /// <summary>
    /// The other three forward here. With t = 1, b = 10, c = 20 and d = 4 it gives 20 / 4 + 10 =
    /// 15.
    /// </summary>
    public static double EaseNone(double t, double b, double c, double d) => c * t / d + b;
}

public sealed class CsQuad : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        c * Math.Pow(t / d, 2) + b;

    /// <summary>
    /// With b = 0, c = 100, d = 1 and t = 0.25 this gives 100 * (1 - 0.5625) = 43.75, where EaseIn
    /// gives 6.25.
    /// </summary>
    public static double EaseOut(double t, double b, double c, double d) =>
        c * (1 - Math.Pow(1 - t / d, 2)) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

public sealed class CsCubic : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        c * Math.Pow(t / d, 3) + b;

    public static double EaseOut(double t, double b, double c, double d) =>
        c * (1 - Math.Pow(1 - t / d, 3)) + b;

    /// <summary>
    /// At t = d / 2 Halves already takes EaseOut, at its time 0, which gives b + c / 2; EaseIn
    /// approaches the same value, so the halves meet without a jump.
    /// </summary>
    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

public sealed class CsQuart : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        c * Math.Pow(t / d, 4) + b;

    public static double EaseOut(double t, double b, double c, double d) =>
        c * (1 - Math.Pow(1 - t / d, 4)) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

public sealed class CsQuint : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        c * Math.Pow(t / d, 5) + b;

    public static double EaseOut(double t, double b, double c, double d) =>
        c * (1 - Math.Pow(1 - t / d, 5)) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

/// <summary>
/// Forwards to CsQuint, so a change to that curve changes this one too.
/// </summary>
public sealed class CsStrong : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        CsQuint.EaseIn(t, b, c, d);

    public static double EaseOut(double t, double b, double c, double d) =>
        CsQuint.EaseOut(t, b, c, d);

    public static double EaseInOut(double t, double b, double c, double d) =>
        CsQuint.EaseInOut(t, b, c, d);
}
