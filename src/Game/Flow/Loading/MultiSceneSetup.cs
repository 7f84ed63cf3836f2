using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Loading;

/// <summary>Scenes that belong together. The first is the main one: it carries the set, and brings in the others.</summary>
public sealed record MultiSceneSetup(params SceneSetup[] Setups)
{
    public SceneSetup Main => Setups[0];
}

public sealed record SceneSetup(string path);

/// <summary>Stands in a set's main scene and says which set that is.</summary>
public sealed class SceneSetupComponent : ComponentBehaviour
{
    [Persistent]
    public MultiSceneSetup MultiSceneSetup { get; set; } = null!;
}

public static class SceneUtilities
{
    /// <summary>What has to go on the way from one set to another, in the first one's order.</summary>
    public static IEnumerable<string> GetScenesToUnload(
        MultiSceneSetup sourceSetup,
        MultiSceneSetup targetSetup
    ) =>
        sourceSetup
            .Setups.Where(scene => !targetSetup.Setups.Contains(scene))
            .Select(scene => scene.path);
}
