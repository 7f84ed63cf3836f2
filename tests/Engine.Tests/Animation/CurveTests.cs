/*
 * Checks that a curve meets its points, holds the end values outside them and stays within their
 * range.
 */
using Saucepan.Engine.Animation;

namespace Saucepan.Engine.Tests.Animation;

public class CurveTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(9, 1)]
    public void It_passes_its_points_and_keeps_its_ends(float time, float value) =>
        Assert.Equal(value, Curve.Through((0, 0), (1, 2), (2, 1)).At(time), 1e-5);

    [Fact]
    public void It_never_overshoots_its_points()
    {
        // A steep rise before a nearly flat stretch tempts a smooth curve to swing too far.
        var curve = Curve.Through((0, 0), (0.1f, 1), (1, 1.1f), (2, 0));
        for (var time = 0f; time < 2; time += 0.01f)
            Assert.InRange(curve.At(time), 0, 1.1001f);
    }

    [Fact]
    public void Slopes_bend_it_between_two_keys()
    {
        // Both slopes match the straight way from 0 to 2, so a quarter gives 0.5.
        var line = new Curve(new CurveKey(0, 0, Out: 2), new CurveKey(1, 2, In: 2));
        Assert.Equal(0.5f, line.At(0.25f), 1e-5);
        Assert.Equal(0, new Curve().At(3));
    }
}
