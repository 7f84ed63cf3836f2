/*
 * Measures connecting by counting clock frames between start and stop, and turns them into whole
 * seconds when read. The fetch duration is a snapshot taken when the data arrives, and the time
 * since then is derived from it.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base.Connection;

/// <summary>How long connecting takes, in whole seconds.</summary>
public interface ITavBaseConnectionTime
{
    int ConnectionDuration { get; }

    int TimeSinceBackendDataReceived { get; }

    int BackendDataFetchingDuration { get; }

    void StartTrackingConnection();

    void StopTrackingConnection();

    void HandleOnBackendDataFetched();
}

/// <summary>Counts ticks, as the clock has no time scale.</summary>
public sealed class TavBaseConnectionTime(Clock clock) : ITavBaseConnectionTime
{
    private long ticksBefore;
    private long? runningSince;

    public int ConnectionDuration => (int)(Ticks / Clock.TicksPerSecond);

    /// <summary>
    /// Both sides are already cut to whole seconds: data at 4.9 s and a reading at 5.1 s give 5 - 4
    /// = 1. Before the data arrives the snapshot is 0, so this equals the whole duration.
    /// </summary>
    public int TimeSinceBackendDataReceived => ConnectionDuration - BackendDataFetchingDuration;

    public int BackendDataFetchingDuration { get; private set; }

    /// <summary>
    /// The subtraction binds tighter than ??, so a stopped clock adds 0. Started at frame 100 and
    /// stopped at 400, it stays at 300.
    /// </summary>
    private long Ticks => ticksBefore + (clock.Frame - runningSince ?? 0);

    /// <summary>
    /// A repeated start keeps the first frame.
    /// </summary>
    public void StartTrackingConnection() => runningSince ??= clock.Frame;

    /// <summary>
    /// Ticks is read before runningSince is cleared, so the running stretch is kept.
    /// </summary>
    public void StopTrackingConnection() => (ticksBefore, runningSince) = (Ticks, null);

    public void HandleOnBackendDataFetched() => BackendDataFetchingDuration = ConnectionDuration;
}
