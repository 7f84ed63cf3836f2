using Tav.Base;

namespace Tav.Analytics;

/// <summary>Takes the events for the service in China. None is connected, so they only reach the log.</summary>
public sealed class SensorsDataManager
{
    public void LogEvent(string name) => LogEvent(name, []);

    public void LogEvent(string name, Dictionary<string, object> parameters) =>
        TavLogger.Log(
            nameof(SensorsDataManager),
            $"Logging Fake Event: {name} Parameters: {string.Join(", ", parameters.Select(p => $"{p.Key} = {p.Value}"))}"
        );
}
