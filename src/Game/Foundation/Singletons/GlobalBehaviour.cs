using Saucepan.Engine.Diagnostics;

namespace Saucepan.Game.Foundation.Singletons;

/// <summary>A behaviour that is always there, for work that belongs to no scene.</summary>
public sealed class GlobalBehaviour : Singleton<GlobalBehaviour>
{
    public static void Initialize() => Log.Info("Initializing...");

    public static void Shutdown() => Log.Info("Shutting down...");

    protected override void OnInit() { }
}
