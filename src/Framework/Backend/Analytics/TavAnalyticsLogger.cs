using Tav.Base;

namespace Tav.Analytics;

/// <summary>A family may send its log to support, so no key or token may ever be written here.</summary>
public static class TavAnalyticsLogger
{
    public static void Log(string tag, string message) => TavLogger.Log(Colored(tag), message);

    public static void LogWarning(string tag, string message) =>
        TavLogger.LogError(Colored(tag), $"<color=yellow>{message}</color>");

    public static void LogError(string tag, string message) =>
        TavLogger.LogError(Colored(tag), $"<color=red>{message}</color>");

    public static void LogEventMessage(
        string tag,
        string message,
        string eventName,
        Dictionary<string, string>? parameters
    ) =>
        Log(
            tag,
            $"{message}: {eventName} {TavAnalyticsRuntimeUtils.DictionaryToString(parameters)}"
        );

    private static string Colored(string tag) => $"<color=lightblue>{tag}</color>";
}
