/*
 * Feeds a ShakeDetector one position per tick, first in steps with sudden slow-downs and then
 * along a sine, and checks when it reports a shake.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Game.Tests.Recipes;

public sealed class ShakeDetectorTests
{
    [Theory]
    [InlineData(3, 4, .3f, true)]
    [InlineData(2, 4, .3f, false)]
    [InlineData(3, 15, .3f, false)]
    [InlineData(6, 4, .7f, false)]
    public void Three_sharp_slow_downs_in_quick_succession_are_a_shake(
        int slowDowns,
        int ticksApart,
        float slowedTo,
        bool isShake
    )
    {
        var (detector, place, shaken) = (new ShakeDetector(), Vector3.Zero, false);
        for (var tick = 1; tick <= slowDowns * ticksApart; tick++)
        {
            // Each step is .01 long, but every ticksApart-th is cut to a part of that. Three cuts
            // to .3, 4 ticks apart, are a shake. Two are too few, 15 ticks apart is too slow, and
            // a cut to .7 is too mild even six times over.
            place.X += tick % ticksApart == 0 ? .01f * slowedTo : .01f;
            shaken |= detector.Follow(place);
        }
        Assert.Equal(isShake, shaken);
    }

    [Fact]
    public void In_a_slow_window_a_package_moves_only_every_third_tick_and_is_shaken_all_the_same()
    {
        var (detector, place, shakes) = (new ShakeDetector(), Vector3.Zero, 0);
        for (var tick = 0; tick < 10 * Clock.TicksPerSecond; tick++)
        {
            // The sine swings 3 times a second and so turns round 6 times, which makes 60
            // slow-downs in 10 s. At three to a shake that gives the 20 expected below. The ticks
            // without movement in between must not spoil the count.
            if (tick % 3 == 0)
                place.Y = .05f * MathF.Sin(3 * MathF.Tau * tick / Clock.TicksPerSecond);
            if (!detector.Follow(place))
                continue;
            // Starting afresh after each shake keeps the same slow-downs from being counted twice.
            detector.Reset();
            shakes++;
        }
        Assert.True(shakes >= 20, $"Only {shakes} shakes in 10 s");
    }
}
