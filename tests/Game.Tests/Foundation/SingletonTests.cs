/*
 * Checks that GlobalBehaviour.Instance makes its object on first use, keeps it until the game
 * quits, and in a later game takes up a component that is already in the scene.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Game.Foundation.Singletons;

namespace Saucepan.Game.Tests.Foundation;

public class SingletonTests
{
    [Fact]
    public void There_is_one_in_each_game_and_none_when_it_ends()
    {
        using var host = new GameHost();
        var instance = GlobalBehaviour.Instance!;
        Assert.Equal($"(singleton) {typeof(GlobalBehaviour).FullName}", instance.Name);
        Assert.Same(instance, GlobalBehaviour.Instance);
        host.World.Quit();
        Assert.Null(GlobalBehaviour.Instance);

        using var other = new GameHost();
        var own = other.World.Scenes.Active.Add("Here").Add<GlobalBehaviour>();
        Assert.Same(own, GlobalBehaviour.Instance);
    }
}
