using Orrin;
using Saucepan.Content;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play;

/// <summary>The real game with all its content, opened at one scene, and a child's hand in it.</summary>
public sealed class SingleScene : PlayedGame
{
    /// <param name="options">Seed, device, language, data folder.</param>
    /// <param name="prepare">Runs before the game starts: for settings, stand-ins and a scene of the test's own.</param>
    public SingleScene(string scene, WorldOptions? options = null, Action<World>? prepare = null)
        : base(options, prepare + AllContent.BeginWithoutScenes)
    {
        Child.Open(scene);
        Child.Wait(1);
    }

    public Container Container => Container.Current;
}
