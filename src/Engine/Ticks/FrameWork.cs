/*
 * Runs R3's frame and time operators on the world's tick instead of the system clock. Streams
 * installs providers that read the current world's clock and hand work items to its Frames; a
 * timer becomes such an item, too. FrameWork keeps items in two lists: Add fills the waiting one,
 * Admit moves them over, and Run lets each admitted item move on and drops those that answer
 * false. New work is reached only once Admit has come before Run.
 */
using R3;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Per-frame streams, frame delays and timers in one line, in the order they were made. New work waits for the next
/// tick.
/// </summary>
internal sealed class FrameWork(Clock clock)
{
    private readonly List<IFrameRunnerWorkItem> running = [];
    /// <summary>
    /// Apart from the running list, so that a callback that adds work doesn't lengthen the list Run
    /// is walking.
    /// </summary>
    private readonly List<IFrameRunnerWorkItem> arriving = [];

    public void Add(IFrameRunnerWorkItem item) => arriving.Add(item);

    public void Admit()
    {
        running.AddRange(arriving);
        arriving.Clear();
    }

    public void Run()
    {
        // Survivors move to the front in their old order. As kept never passes i, no unread item
        // is overwritten: if B of A, B, C is done, C goes to index 1 and the rest from 2 is cut.
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var item = running[i];
            if (MoveNext(item))
                running[kept++] = item;
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    private bool MoveNext(IFrameRunnerWorkItem item)
    {
        try
        {
            return item.MoveNext(clock.Frame);
        }
        catch (Exception fault)
        {
            // One failing subscriber must not end a stream that others share.
            Log.Fault(item.GetType().Name, fault);
            // A one-shot timer whose callback throws stays for now, too, but it has already marked
            // itself stopped and leaves at the next run.
            return true;
        }
    }
}

/// <summary>R3's operators, driven by the current world's tick.</summary>
internal static class Streams
{
    private static readonly object Gate = new();
    private static bool installed;

    public static void Install()
    {
        lock (Gate)
        {
            if (installed)
                return;
            installed = true;
            ObservableSystem.DefaultFrameProvider = new TickFrameProvider();
            ObservableSystem.DefaultTimeProvider = new TickTimeProvider();
            // The publisher must learn of a subscriber's fault; the tick catches it there.
            ObservableSystem.RegisterUnhandledExceptionHandler(fault =>
                System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(fault)
            );
        }
    }

    private sealed class TickFrameProvider : FrameProvider
    {
        public override long GetFrameCount() => World.Current.Clock.Frame;

        public override void Register(IFrameRunnerWorkItem callback) =>
            World.Current.Frames.Add(callback);
    }

    private sealed class TickTimeProvider : TimeProvider
    {
        public override long TimestampFrequency => Clock.TicksPerSecond;

        public override long GetTimestamp() => World.Current.Clock.Frame;

        public override DateTimeOffset GetUtcNow() =>
            DateTimeOffset.UnixEpoch.AddSeconds(World.Current.Clock.Seconds);

        public override ITimer CreateTimer(
            TimerCallback callback,
            object? state,
            TimeSpan dueTime,
            TimeSpan period
        )
        {
            var timer = new TickTimer(callback, state);
            timer.Change(dueTime, period);
            return timer;
        }
    }

    private sealed class TickTimer(TimerCallback callback, object? state) : ITimer
    {
        private Run? run;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // Only a flag is set, because this may be called from the timer's own callback; the
            // old run leaves the list when its MoveNext next answers false.
            run?.Stop();
            run = null;
            if (dueTime == Timeout.InfiniteTimeSpan)
                return true;
            var world = World.Current;
            run = new Run(callback, state, world.Clock.Frame, dueTime, period);
            world.Frames.Add(run);
            return true;
        }

        public void Dispose() => run?.Stop();

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }

        private sealed class Run(
            TimerCallback callback,
            object? state,
            long start,
            TimeSpan due,
            TimeSpan period
        ) : IFrameRunnerWorkItem
        {
            /// <summary>
            /// Seconds from the start, not from the last call, so rounding doesn't add up: a due
            /// time and period of 0.05 s call at ticks 2, 3, 5 and 6.
            /// </summary>
            private double next = due.TotalSeconds;
            private bool stopped;

            public void Stop() => stopped = true;

            public bool MoveNext(long frame)
            {
                if (stopped)
                    return false;
                if (frame - start < Clock.FramesIn(next))
                    return true;
                // Settled before the callback, which may fail or change the timer.
                stopped = period <= TimeSpan.Zero;
                next += period.TotalSeconds;
                callback(state);
                // Read after the callback, which may have stopped this run through Change or
                // Dispose.
                return !stopped;
            }
        }
    }
}
