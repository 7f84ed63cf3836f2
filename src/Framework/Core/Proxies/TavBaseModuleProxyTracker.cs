/*
 * Times the initialisation of the modules and reports the late ones to the log and to analytics.
 * The manager hands over its proxies before it initialises them, and each initialised event
 * strikes one off. Whichever comes first, the last report or the end of the wait, leads to End,
 * which destroys the object and clears the instance, so the next use of Instance makes a new
 * tracker.
 */
using System.Collections;
using System.Text;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Analytics;
using Tav.Base.EventAggregator;

namespace Tav.Base.Core;

/// <summary>
/// Watches the modules while they initialise and says which ones take too long. It only reports: the start goes on
/// waiting for them.
/// </summary>
public sealed class TavBaseModuleProxyTracker : Behaviour
{
    public const int ModuleProxyInitializationMaxTime = 5;

    private const string ClassName = nameof(TavBaseModuleProxyTracker);

    private static readonly PerWorld<TavBaseModuleProxyTracker?> instance = new();

    /// <summary>
    /// Keyed by module key, so proxies that share a key take one entry, and a single report strikes
    /// it.
    /// </summary>
    private readonly Dictionary<string, ITavBaseModuleProxy> pendingModuleProxies = [];
    private Routine? wait;

    public static TavBaseModuleProxyTracker Instance =>
        instance.Value ??= PersistentObject.With<TavBaseModuleProxyTracker>();

    public void TryStartTrackingModuleInitialization(IReadOnlyList<ITavBaseModuleProxy> proxies)
    {
        if (proxies.Count == 0)
        {
            TavLogger.Log(ClassName, "No modules to track.");
            End();
            return;
        }
        foreach (var proxy in proxies)
            pendingModuleProxies[proxy.GetModuleKey()] = proxy;
        Reports.Subscribe(HandleOnModuleInitialized);
        TavLogger.Log(
            ClassName,
            $"Will start tracking modules initialization for {proxies.Count} modules over {ModuleProxyInitializationMaxTime} seconds."
        );
        wait = StartRoutine(ReportAfterTime());
    }

    private static OnModuleInitializedEvent Reports =>
        TavBaseEventAggregator.GetEvent<OnModuleInitializedEvent>();

    private void HandleOnModuleInitialized(string key)
    {
        // An unknown or repeated key removes nothing and is ignored; only the report that empties
        // the dictionary ends the watch.
        if (!pendingModuleProxies.Remove(key) || pendingModuleProxies.Count > 0)
            return;
        TavLogger.Log(ClassName, "All modules initialized.");
        End();
    }

    private IEnumerator ReportAfterTime()
    {
        yield return Wait.ForSeconds(ModuleProxyInitializationMaxTime);
        // End stops this routine once all have reported, so at least one module is still pending
        // here.
        Report();
        End();
    }

    private void Report()
    {
        var text = new StringBuilder(
            $"{pendingModuleProxies.Count} failed to initialize within {ModuleProxyInitializationMaxTime} seconds:\n"
        );
        foreach (var key in pendingModuleProxies.Keys)
            text.Append(key).Append('\n');
        TavLogger.Log(ClassName, text);

        var game = pendingModuleProxies.Values.Any(proxy => proxy is TavBaseGameProxy);
        var framework = pendingModuleProxies.Values.Any(proxy => proxy is not TavBaseGameProxy);
        // As something is pending, not being a framework module leaves only the game. One late
        // framework module and one late game proxy give FrameworkAndGame.
        TavAnalytics.Instance.EngineAnalytics.LogEvent(
            "TavBase_ModuleProxyInitializationFailed",
            new()
            {
                ["ProxyType"] =
                    framework && game ? "FrameworkAndGame"
                    : framework ? "Framework"
                    : "Game",
            }
        );
    }

    private void End()
    {
        TavLogger.Log(ClassName, "Destroying.");
        Reports.Unsubscribe(HandleOnModuleInitialized);
        // Null when there was nothing to track, because the routine was not started then.
        wait?.Stop();
        SceneObject.Destroy();
        instance.Value = null;
    }
}
