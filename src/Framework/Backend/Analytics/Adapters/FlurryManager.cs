/*
 * Turns each call into one log line through the shared Log method and sends nothing. No state is
 * kept, so a timed event's start and stop are independent lines, and the class needs no start,
 * stop or opt-out of its own.
 */
namespace Tav.Analytics.Core.Platforms.FlurrySDK;

/// <summary>For the callers of a service that is gone: it only logs.</summary>
public sealed class FlurryManager
{
    public void LogEvent(string name, Dictionary<string, string>? parameters = null) =>
        Log("FLURRY IS OBSOLETE, Won't Log Event", name, parameters);

    public void StartTimedEvent(string name, Dictionary<string, string>? parameters = null) =>
        Log("FLURRY IS OBSOLETE, Won't Start Timed Event", name, parameters);

    public void StopTimedEvent(string name, Dictionary<string, string>? parameters = null) =>
        Log("FLURRY IS OBSOLETE, Won't Stop Timed Event", name, parameters);

    private static void Log(string message, string name, Dictionary<string, string>? parameters) =>
        TavAnalyticsLogger.LogEventMessage(nameof(FlurryManager), message, name, parameters);
}
