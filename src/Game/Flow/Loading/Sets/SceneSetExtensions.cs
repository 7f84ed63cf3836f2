using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Flow.Loading.Sets;

internal static class SceneSetExtensions
{
    /// <summary>Weak machines hold fewer scenes at a time.</summary>
    public static bool IsLowEnd(this QualitySettingsSystem quality) =>
        quality.Performance.Value <= DevicePerformance.Low;

    public static void Load(this IEventSystem events, MultiSceneSetup set, bool shouldFade)
    {
        foreach (var scene in set.Setups)
            events.Publish(new LoadSceneEvent(scene.path, shouldFade));
    }

    public static void Unload(
        this IEventSystem events,
        MultiSceneSetup set,
        bool shouldFade,
        int from = 0
    )
    {
        foreach (var scene in set.Setups.Skip(from))
            events.Publish(new UnloadSceneEvent(scene.path, shouldFade));
    }
}
