namespace Tav.Base.Tweening;

/// <summary>The value at time <paramref name="t"/> of a change by <paramref name="c"/> from <paramref name="b"/> that lasts <paramref name="d"/>.</summary>
public delegate double EaseDelegate(double t, double b, double c, double d);

/// <summary>What the families of curves share. All their functions are <see cref="EaseDelegate"/>s.</summary>
public abstract class CsEase
{
    protected const double TWO_PI = 6.283185307179586;
    protected const double HALF_PI = 1.5707963267948966;

    /// <summary>The first half eases in and the second out, each over half of the change.</summary>
    protected static double Halves(
        EaseDelegate easeIn,
        EaseDelegate easeOut,
        double t,
        double b,
        double c,
        double d
    ) => 2 * t < d ? easeIn(2 * t, b, c / 2, d) : easeOut(2 * t - d, b + c / 2, c / 2, d);
}
