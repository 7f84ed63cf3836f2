/*
 * Easing curves that overshoot, bounce or swing on their way from b to b + c. In CsBack and
 * CsElastic the short forms pass default shape values to overloads that do the work. CsBounce
 * instead derives all its forms from Arcs, with EaseIn as the mirror image of EaseOut.
 */
namespace Tav.Base.Tweening;

/// <summary>Draws back or goes too far, by the overshoot s.</summary>
public sealed class CsBack : CsEase
{
    private const double Overshoot = 1.70158;

    public static double EaseIn(double t, double b, double c, double d) =>
        EaseIn(t, b, c, d, Overshoot);

    public static double EaseOut(double t, double b, double c, double d) =>
        EaseOut(t, b, c, d, Overshoot);

    public static double EaseInOut(double t, double b, double c, double d) =>
        EaseInOut(t, b, c, d, Overshoot);

    /// <summary>
    /// The last factor is negative while t / d is below s / (s + 1), about 0.63 for the default, so
    /// the value first moves away from the target. Halfway it stands at about b - 0.088 * c.
    /// </summary>
    public static double EaseIn(double t, double b, double c, double d, double s) =>
        c * Math.Pow(t / d, 2) * ((s + 1) * t / d - s) + b;

    /// <summary>
    /// EaseIn run backwards and taken from the change: halfway it is at about b + 1.088 * c,
    /// already past the end.
    /// </summary>
    public static double EaseOut(double t, double b, double c, double d, double s) =>
        c - EaseIn(d - t, 0, c, d, s) + b;

    /// <summary>
    /// Halves takes curves without an overshoot, so the split is repeated here to pass s on. The
    /// factor raises the default to about 2.59.
    /// </summary>
    public static double EaseInOut(double t, double b, double c, double d, double s) =>
        2 * t < d
            ? EaseIn(2 * t, b, c / 2, d, s * 1.525)
            : EaseOut(2 * t - d, b + c / 2, c / 2, d, s * 1.525);
}

public sealed class CsBounce : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) =>
        c - EaseOut(d - t, 0, c, d) + b;

    public static double EaseOut(double t, double b, double c, double d) => c * Arcs(t / d) + b;

    public static double EaseInOut(double t, double b, double c, double d) =>
        Halves(EaseIn, EaseOut, t, b, c, d);

    /// <summary>
    /// Four parabolas that meet at 1, with low points of 0.75, 0.9375 and 0.984375 after the first.
    /// For u = 0.5 the second applies: 7.5625 * (0.5 - 0.5454...)² + 0.75 = 0.765625.
    /// </summary>
    private static double Arcs(double u) =>
        u switch
        {
            < 1 / 2.75 => 7.5625 * u * u,
            < 2 / 2.75 => 7.5625 * Math.Pow(u - 1.5 / 2.75, 2) + 0.75,
            < 2.5 / 2.75 => 7.5625 * Math.Pow(u - 2.25 / 2.75, 2) + 0.9375,
            _ => 7.5625 * Math.Pow(u - 2.625 / 2.75, 2) + 0.984375,
        };
}

/// <summary>Swings with the amplitude a and the period p; 0 takes the usual one.</summary>
public sealed class CsElastic : CsEase
{
    public static double EaseIn(double t, double b, double c, double d) => EaseIn(t, b, c, d, 0, 0);

    public static double EaseOut(double t, double b, double c, double d) =>
        EaseOut(t, b, c, d, 0, 0);

    public static double EaseInOut(double t, double b, double c, double d) =>
        EaseInOut(t, b, c, d, 0, 0);

    /// <summary>
    /// Swing gets -1 to 0, so the wave grows towards the end. At t = 0 a remainder of up to 2^-10
    /// of its height could be left, hence the exact cases for both ends.
    /// </summary>
    public static double EaseIn(double t, double b, double c, double d, double a, double p) =>
        t == 0 ? b
        : t == d ? b + c
        : b - Swing(t / d - 1, c, d, a, p == 0 ? 0.3 * d : p);

    public static double EaseOut(double t, double b, double c, double d, double a, double p) =>
        t == 0 ? b
        : t == d ? b + c
        : b + c + Swing(t / d, c, d, a, p == 0 ? 0.3 * d : p);

    public static double EaseInOut(double t, double b, double c, double d, double a, double p)
    {
        if (t == 0 || t == d)
            return t == 0 ? b : b + c;
        // Swing gets -1 to 1 and is largest in the middle, where it is -c. Half of that makes both
        // branches below give b + c / 2, so they join there.
        var swing = Swing(2 * t / d - 1, c, d, a, p == 0 ? 0.45 * d : p) / 2;
        return 2 * t < d ? b - swing : b + c + swing;
    }

    /// <summary>A wave that is largest where <paramref name="x"/> is 0 and dies away to both sides.</summary>
    private static double Swing(double x, double c, double d, double a, double p)
    {
        // Asin needs c / a within -1 to 1, so an amplitude below the size of the change is
        // replaced by c with a shift of a quarter period. Either way the wave is -c at x = 0. For
        // c = 10 and a = 20 the shift is p / 12.
        var (height, shift) =
            a == 0 || a < Math.Abs(c) ? (c, p / 4) : (a, p / TWO_PI * Math.Asin(c / a));
        return height * Math.Pow(2, -10 * Math.Abs(x)) * Math.Sin((x * d - shift) * TWO_PI / p);
    }
}
