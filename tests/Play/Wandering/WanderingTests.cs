namespace Saucepan.Play.Wandering;

/// <summary>A few short walks; ./wander makes the long run. To see where a seed fails, put it here and use ./show.</summary>
public sealed class WanderingTests
{
    [Theory]
    [InlineData(1, 1000)]
    [InlineData(2, 1000)]
    [InlineData(3, 1000)]
    public void Random_touches_break_nothing_and_end_the_same_way_twice(int seed, int touches) =>
        Assert.Equal(Walk.Run(seed, touches).States, Walk.Run(seed, touches).States);
}
