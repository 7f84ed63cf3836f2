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
            place.X += tick % ticksApart == 0 ? .01f * slowedTo : .01f;
            shaken |= detector.Follow(place);
        }
        Assert.Equal(isShake, shaken);
    }
}
