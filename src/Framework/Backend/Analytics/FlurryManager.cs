namespace Tav.Analytics;

/// <summary>Takes events with texts as parameters. No service is connected, so they go nowhere.</summary>
public sealed class FlurryManager
{
    public void LogEvent(string name, Dictionary<string, string>? parameters = null) { }
}
