using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Loading;

/// <summary>
/// Stands alone in the game's first scene and starts the systems with it, so that they find the starter over them. Where
/// they run already, it does nothing.
/// </summary>
public sealed class KernelStarter : Behaviour
{
    protected override void OnStartUp()
    {
        if (World.Scenes.Inject == null)
            GameStart.Install(World);
    }
}
