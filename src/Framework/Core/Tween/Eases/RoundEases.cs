/*
 * Easing curves from a quarter of a sine wave, a quarter of a circle and powers of two. CsSine and
 * CsCirc build EaseInOut with Halves. CsExpo writes it out, which keeps the 0.001 * c that its
 * EaseIn subtracts from making a step in the middle.
 */
namespace Tav.Base.Tweening;

public sealed class CsSine : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        -c * Math.Cos(t / d * HALF_PI) + c + b;

    public static double EaseOut(double t, double b, double c, double d) =>
        c * Math.Sin(t / d * HALF_PI) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

public sealed class CsCirc : CsEase
{
    /// <summary>
    /// A t beyond d makes the root's argument negative, and the result is NaN.
    /// </summary>
    public static double EaseIn(double t, double b, double c, double d) =>
        c * (1 - Math.Sqrt(1 - Math.Pow(t / d, 2))) + b;

    public static double EaseOut(double t, double b, double c, double d) =>
        c * Math.Sqrt(1 - Math.Pow(t / d - 1, 2)) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);
}

/// <summary>Easing in ends a thousandth of the change short.</summary>
public sealed class CsExpo : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        t == 0 ? b : c * Math.Pow(2, 10 * (t / d - 1)) + b - 0.001 * c;

    /// <summary>
    /// At t = d the formula would reach only about 0.999 of the change, since 2^-10 is not 0; the
    /// separate case makes the end exact.
    /// </summary>
    public static double EaseOut(double t, double b, double c, double d) =>
        t == d ? b + c : c * (1 - Math.Pow(2, -10 * t / d)) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        t == 0 ? b
        : 2 * t < d ? c / 2 * Math.Pow(2, 10 * (2 * t / d - 1)) + b
        : EaseOut(2 * t - d, b + c / 2, c / 2, d);
}
