namespace Saucepan.Play.Wandering;

/// <summary>A few short walks; ./wander makes the long run. To see where a seed fails, put it here and use ./show.</summary>
public sealed class WanderingTests
{
    [Theory]
    [InlineData(1, 600)]
    [InlineData(2, 600)]
    public void Random_touches_break_nothing(int seed, int touches) => Walk.Run(seed, touches);

    [Fact]
    public void Random_touches_end_the_same_way_twice() =>
        Assert.Equal(Walk.Run(3, 400).States, Walk.Run(3, 400).States);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_killed_game_starts_again_with_its_level_and_coins(int seed) =>
        ProcessKill.Run(seed);
}
