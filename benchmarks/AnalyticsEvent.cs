/*
 * Times one call of LogEvent on an initialised EngineAnalyticsManager inside a silent GameHost,
 * and reports the median through Figures.
 */
using Saucepan.Engine.Hosting;
using Tav.Analytics.Core.Platforms.EngineSDK;

namespace Saucepan.Bench;

/// <summary>What one event with five parameters costs the main thread, with a real file behind it.</summary>
internal sealed class AnalyticsEvent
{
    [Figure("analytics-event", "ms", 0.05)]
    public void Measure()
    {
        // Declared before the host, so it is disposed after it: the host keeps its data in here.
        using var folder = new TemporaryFolder();
        using var host = new GameHost(new() { DataFolder = folder.Path, IsSilent = true });
        var adapter = new EngineAnalyticsManager();
        adapter.Initialize();
        var parameters = new Dictionary<string, object>
        {
            ["Recipe"] = "Pizza",
            ["Stars"] = 3,
            ["Seconds"] = 81.5f,
            ["IsVegetarian"] = true,
            ["Tool"] = "Grater",
        };
        // The dictionary is built once, outside the timed work.
        Figures.Report(
            "analytics-event",
            Median.Milliseconds(2000, () => adapter.LogEvent("Cooked", parameters))
        );
    }
}
