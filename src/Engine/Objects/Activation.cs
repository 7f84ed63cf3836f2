namespace Saucepan.Engine.Objects;

/// <summary>
/// Wakes components phase by phase over a whole scene or copy: all start up before the first is enabled, so that
/// nobody meets a half-made neighbour.
/// </summary>
internal static class Activation
{
    public static void Run(IReadOnlyList<Component> woken)
    {
        for (var i = 0; i < woken.Count; i++)
            woken[i].StartUp();
        for (var i = 0; i < woken.Count; i++)
            woken[i].SyncEnabled();
    }
}
