/*
 * Turns what happens at a gate into log calls: the Trigger methods take an event name from the
 * subclass and pass it to LogEvent or LogEventWithParams. Those two are virtual, so
 * TavParentsLockAnalyticsCn sends the events of its subclasses to SensorsData, while the global
 * gate keeps EngineAnalytics. The easy gate also reports where it was opened from, and turns its
 * count of wrong slides into a band before it is logged.
 */
using Tav.Analytics;

namespace Tav.Base.ParentsLock.Core;

/// <summary>Reports what happens at one kind of gate, under that kind's event names.</summary>
public abstract class TavParentsLockAnalyticsBase
{
    protected abstract string ParentsLockShow { get; }

    protected abstract string ParentsLockSuccess { get; }

    protected abstract string ParentsLockFail { get; }

    protected abstract string ParentsLockClose { get; }

    public void TriggerAnalyticsShowEvent() => LogEvent(ParentsLockShow);

    public void TriggerAnalyticsPassEvent() => LogEvent(ParentsLockSuccess);

    public void TriggerAnalyticsCloseEvent() => LogEvent(ParentsLockClose);

    /// <summary>
    /// Sends the failure event without a count; the overload that takes data uses the same event
    /// name.
    /// </summary>
    public void TriggerAnalyticsFailedEvent() => LogEvent(ParentsLockFail);

    /// <summary>
    /// Logs the value as it is. It is virtual so that a subclass can reshape the value first, as
    /// the easy gate does with its bands.
    /// </summary>
    public virtual void TriggerAnalyticsFailedEvent(object data) =>
        LogEventWithParams(ParentsLockFail, new() { ["ParentsLockE_FailedTime"] = data });

    protected virtual void LogEvent(string name) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name);

    protected virtual void LogEventWithParams(string name, Dictionary<string, object> parameters) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, parameters);
}

public sealed class TavParentsLockAnalyticsGlobal : TavParentsLockAnalyticsBase
{
    protected override string ParentsLockShow => "Lock_Show";

    protected override string ParentsLockSuccess => "Lock_Success";

    protected override string ParentsLockFail => "Lock_Fail";

    protected override string ParentsLockClose => "Lock_Close";
}

/// <summary>The gates for China report to the service there.</summary>
public abstract class TavParentsLockAnalyticsCn : TavParentsLockAnalyticsBase
{
    /// <summary>
    /// This override and the next belong together: with one alone, events with and without
    /// parameters would go to different services.
    /// </summary>
    protected override void LogEvent(string name) =>
        TavAnalytics.Instance.SensorsData.LogEvent(name);

    protected override void LogEventWithParams(
        string name,
        Dictionary<string, object> parameters
    ) => TavAnalytics.Instance.SensorsData.LogEvent(name, parameters);
}

public sealed class TavParentsLockAnalyticsCnHard : TavParentsLockAnalyticsCn
{
    protected override string ParentsLockShow => "ParentLockH_Open";

    protected override string ParentsLockSuccess => "ParentLockH_Pass";

    protected override string ParentsLockFail => "ParentLockH_Failed";

    protected override string ParentsLockClose => "ParentLockH_Close";
}

public sealed class TavParentsLockAnalyticsCnEasy : TavParentsLockAnalyticsCn
{
    /// <summary>
    /// Inclusive upper bounds of the first four bands. The index into FailedLevelData is the number
    /// of bounds strictly below the count, so that array needs one entry more than this one.
    /// </summary>
    private static readonly uint[] FailedLevel = [0, 3, 6, 9];
    /// <summary>
    /// A count of 0 exceeds no bound and gives "0"; 3 exceeds one and gives "1-3"; 4 exceeds two
    /// and gives "4-6"; 10 exceeds all four and gives "10+".
    /// </summary>
    private static readonly string[] FailedLevelData = ["0", "1-3", "4-6", "7-9", "10+"];

    protected override string ParentsLockShow => "ParentLockE_Open";

    protected override string ParentsLockSuccess => "ParentLockE_Pass";

    protected override string ParentsLockFail => "ParentLockE_Failed";

    protected override string ParentsLockClose => "ParentLockE_Close";

    /// <summary>
    /// Without an access point nothing is logged, so this event can't serve as a count of openings.
    /// </summary>
    public void TriggerAnalyticsAccessEvent(string? accessPoint)
    {
        if (!string.IsNullOrEmpty(accessPoint))
            LogEventWithParams(
                "ParentLockE_Access",
                new() { ["ParentsLockE_OpenAccessPoint"] = accessPoint }
            );
    }

    /// <param name="data">The number of wrong slides, unsigned.</param>
    public override void TriggerAnalyticsFailedEvent(object data) =>
        base.TriggerAnalyticsFailedEvent(
            FailedLevelData[FailedLevel.Count(level => level < (uint)data)]
        );
}
