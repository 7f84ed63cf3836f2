/*
 * Builds the connection's analytics events and sends them through TavAnalytics.Instance. Each
 * public method picks a name and parameters, then passes them to ToEngine for the engine's
 * analytics alone, or to ToBoth to reach SensorsData as well. No state is kept, so counts and
 * seconds must be worked out by the caller.
 */
using Tav.Analytics;
using static Tav.Base.Connection.TavBaseConnectionAnalyticsEvents;

namespace Tav.Base.Connection;

/// <summary>Which event about the connection goes to which service, and with what.</summary>
public static class TavBaseConnectionAnalyticsLogger
{
    /// <summary>
    /// The code becomes part of a text, so 503 is sent as "TavBackend_503".
    /// </summary>
    public static void LogBackendError(int code) =>
        ToEngine(ConnectionToTavBackendErrorEvent, Error($"TavBackend_{code}"));

    public static void LogBackendFailedPopup() =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(ConnectionToTavBackendFailedPopupEvent);

    public static void LogOfflineModeSelected(string reason) =>
        ToEngine(ConnectionOfflineModeSelectedEvent, Error(reason));

    public static void LogBackendDuration(int seconds) =>
        ToEngine(ConnectionToTavBackendDurationEvent, Duration(seconds));

    public static void LogModuleDuration(string moduleKey, int seconds) =>
        LogDuration(moduleKey + ModuleConnectionDurationEvent, seconds);

    public static void LogModuleFailed(string reason) =>
        ToBoth(ConnectionModuleFailedToLaunchOnline, Error(reason));

    public static void LogGenericError(string error) =>
        ToEngine(ConnectionGenericErrorEvent, Error(error));

    /// <summary>
    /// Takes the event name from the caller; the module, total and screen durations also pass
    /// through here and so reach both services.
    /// </summary>
    public static void LogDuration(string name, int seconds) => ToBoth(name, Duration(seconds));

    public static void LogPopupCount(int count)
    {
        // A session without a popup sends nothing, so zero never appears among the reported
        // counts.
        if (count >= 1)
            ToEngine(
                ConnectionToTavBackendFailedPopupPerSessionEvent,
                new() { [PopupCountParam] = count }
            );
    }

    public static void LogOverhead(int seconds)
    {
        // An overhead of zero or less is left out.
        if (seconds >= 1)
            ToEngine(ConnectionDurationOverheadEvent, Duration(seconds));
    }

    public static void LogTotalDuration(int seconds) =>
        LogDuration(ConnectionDurationEvent, seconds);

    public static void LogScreenVisibleDuration(int seconds) =>
        LogDuration(ConnectionScreenVisibleDurationEvent, seconds);

    public static void LogScreenNotSeen()
    {
        TavAnalytics.Instance.EngineAnalytics.LogEvent(ConnectionScreenNotSeenEvent);
        TavAnalytics.Instance.SensorsData.LogEvent(ConnectionScreenNotSeenEvent);
    }

    private static Dictionary<string, object> Error(string text) => new() { [ErrorParam] = text };

    /// <summary>
    /// Both values come from the seconds as given, so the segment is chosen from the unclamped
    /// number.
    /// </summary>
    private static Dictionary<string, object> Duration(int seconds) =>
        new()
        {
            [DurationParam] = TavBaseConnectionUtilities.GetClampedDuration(seconds),
            [DurationSegmentParam] = TavBaseConnectionUtilities.GetDurationSegment(seconds),
        };

    private static void ToEngine(string name, Dictionary<string, object> parameters) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, parameters);

    /// <summary>
    /// Both services get the same dictionary object, so a change made to it during the first call
    /// would show up in the second.
    /// </summary>
    private static void ToBoth(string name, Dictionary<string, object> parameters)
    {
        ToEngine(name, parameters);
        TavAnalytics.Instance.SensorsData.LogEvent(name, parameters);
    }
}
