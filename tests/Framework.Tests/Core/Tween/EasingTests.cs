/*
 * Checks the easing formulas through GetEasingFactor, which takes the curve, the time, the start
 * value, the change and the duration. One test holds both ends of the defined curves, the other
 * single points on the way.
 */
using Tav.Base.Tweening;
using static Tav.Base.Tweening.TavTweenEaseType;

namespace Saucepan.Framework.Tests.Core.Tween;

public sealed class EasingTests
{
    [Fact]
    public void Every_curve_leads_from_its_start_by_its_change_in_its_duration()
    {
        var eases = Enum.GetValues<TavTweenEaseType>();
        Assert.Equal(37, eases.Length);
        foreach (var ease in eases)
        {
            Assert.Equal(5, TavTweenEasing.GetEasingFactor(ease, 0, 5, 100, 2), 1e-4);
            // ExpoIn takes a thousandth of the change off its result, so with a change of 100 it
            // ends at 5 + 100 - 0.1 = 104.9.
            Assert.Equal(
                ease == ExpoIn ? 104.9 : 105,
                TavTweenEasing.GetEasingFactor(ease, 2, 5, 100, 2),
                1e-4
            );
        }
    }

    /// <summary>
    /// With start 0, change 1 and duration 1 the result is the plain fraction: QuadInOut at 0.25
    /// gives 2 × 0.25 × 0.25 = 0.125. The raw number 37 must give 0, not an exception.
    /// </summary>
    [Theory]
    [InlineData(LinearEaseInOut, 0.3, 0.3)]
    [InlineData(QuadInOut, 0.25, 0.125)]
    [InlineData(QuadInOut, 0.75, 0.875)]
    [InlineData(CubicOut, 0.5, 0.875)]
    [InlineData(QuartIn, 0.5, 0.0625)]
    [InlineData(StrongInOut, 0.75, 0.984375)]
    [InlineData(SineInOut, 0.25, 0.1464466)]
    [InlineData(CircularOut, 0.5, 0.8660254)]
    [InlineData(BounceOut, 0.5, 0.765625)]
    [InlineData(BounceInOut, 0.25, 0.1171875)]
    [InlineData(ExpoIn, 0.5, 0.03025)]
    [InlineData(ExpoInOut, 0.25, 0.015625)]
    [InlineData(ElasticOut, 0.5, 1.015625)]
    [InlineData(ElasticInOut, 0.25, 0.0119694)]
    [InlineData(BackIn, 0.5, -0.0876975)]
    [InlineData(BackInOut, 0.75, 1.0996818)]
    [InlineData((TavTweenEaseType)37, 0.5, 0)]
    public void Curves_pass_through_their_known_values(
        TavTweenEaseType ease,
        double time,
        double value
    ) => Assert.Equal(value, TavTweenEasing.GetEasingFactor(ease, time, 0, 1, 1), 1e-6);
}
