using Tav.Base;

namespace Tav.Analytics.Core.Platforms.EngineSDK;

/// <summary>Takes events with their parameters. No service is connected, so they only reach the log.</summary>
public sealed class EngineAnalyticsManager
{
    public void LogEvent(string name) => LogEvent(name, []);

    public void LogEvent(string name, Dictionary<string, object> parameters) =>
        TavLogger.Log(
            nameof(EngineAnalyticsManager),
            $"Logging Fake Event: {name} Parameters: {string.Join(", ", parameters.Select(p => $"{p.Key} = {p.Value}"))}"
        );
}
