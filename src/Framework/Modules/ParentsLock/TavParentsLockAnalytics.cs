using Tav.Analytics;

namespace Tav.Base.ParentsLock.Core;

/// <summary>Reports what happens at one kind of gate, under that kind's event names.</summary>
public abstract class TavParentsLockAnalyticsBase(
    string show,
    string success,
    string fail,
    string close
)
{
    public void TriggerAnalyticsShowEvent() => LogEvent(show);

    public void TriggerAnalyticsPassEvent() => LogEvent(success);

    public void TriggerAnalyticsCloseEvent() => LogEvent(close);

    public void TriggerAnalyticsFailedEvent() => LogEvent(fail);

    public virtual void TriggerAnalyticsFailedEvent(object data) =>
        LogEventWithParams(fail, new() { ["ParentsLockE_FailedTime"] = data });

    protected virtual void LogEvent(string name) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name);

    protected virtual void LogEventWithParams(string name, Dictionary<string, object> parameters) =>
        TavAnalytics.Instance.EngineAnalytics.LogEvent(name, parameters);
}

public sealed class TavParentsLockAnalyticsGlobal()
    : TavParentsLockAnalyticsBase("Lock_Show", "Lock_Success", "Lock_Fail", "Lock_Close");

/// <summary>The gates for China report to the service there.</summary>
public abstract class TavParentsLockAnalyticsCn(
    string show,
    string success,
    string fail,
    string close
) : TavParentsLockAnalyticsBase(show, success, fail, close)
{
    protected override void LogEvent(string name) =>
        TavAnalytics.Instance.SensorsData.LogEvent(name);

    protected override void LogEventWithParams(
        string name,
        Dictionary<string, object> parameters
    ) => TavAnalytics.Instance.SensorsData.LogEvent(name, parameters);
}

public sealed class TavParentsLockAnalyticsCnHard()
    : TavParentsLockAnalyticsCn(
        "ParentLockH_Open",
        "ParentLockH_Pass",
        "ParentLockH_Failed",
        "ParentLockH_Close"
    );

public sealed class TavParentsLockAnalyticsCnEasy()
    : TavParentsLockAnalyticsCn(
        "ParentLockE_Open",
        "ParentLockE_Pass",
        "ParentLockE_Failed",
        "ParentLockE_Close"
    )
{
    private static readonly uint[] FailedLevel = [0, 3, 6, 9];
    private static readonly string[] FailedLevelData = ["0", "1-3", "4-6", "7-9", "10+"];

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
