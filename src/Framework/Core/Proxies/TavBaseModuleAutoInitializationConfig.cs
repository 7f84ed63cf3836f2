using Saucepan.Engine.Ticks;

namespace Tav.Base.Core;

/// <summary>The scenes in which modules initialise by themselves; elsewhere they wait for the game's launch.</summary>
public sealed class TavBaseModuleAutoInitializationConfig
{
    public const string DataPathInResources = "TavBase/TavBaseModuleAutoInitializationConfig";

    public List<string> scenesForInitializingModules { get; init; } = ["TavStarter", "OBBloader"];

    public static TavBaseModuleAutoInitializationConfig GetConfig() =>
        World.Current.Resources.Load<TavBaseModuleAutoInitializationConfig>(DataPathInResources)
        ?? new();
}
