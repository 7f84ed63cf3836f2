/*
 * Makes R3 count game ticks instead of real time. Install sets the process-wide defaults once, and
 * these look up World.Current on each call, so the same providers serve worlds on different
 * threads. A timer made here puts a Run into the current world's Frames, which then drives it
 * through MoveNext until that returns false. Errors that subscribers leave unhandled end up in
 * Handle.
 */
using System.Runtime.ExceptionServices;
using R3;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Ticks;

/// <summary>R3's operators, driven by the current world's tick.</summary>
internal static class Streams
{
    private static readonly object Gate = new();
    private static bool installed;

    public static void Install()
    {
        // The defaults belong to the process, but worlds may be made on several threads at once.
        lock (Gate)
        {
            if (installed)
                return;
            installed = true;
            ObservableSystem.DefaultFrameProvider = new TickFrameProvider();
            ObservableSystem.DefaultTimeProvider = new TickTimeProvider();
            ObservableSystem.RegisterUnhandledExceptionHandler(Handle);
        }
    }

    /// <summary>
    /// A subscriber's exception reaches the publisher. Where the tick itself is the publisher, the stream goes on.
    /// </summary>
    private static void Handle(Exception fault)
    {
        // Throw keeps the fault's first stack trace and doesn't return, so the log below is
        // reached only while Frames runs and no publication is open.
        if (Publishing.Depth > 0 || !World.Current.Frames.IsRunning)
            ExceptionDispatchInfo.Throw(fault);
        Log.Fault("Stream", fault);
    }

    private sealed class TickFrameProvider : FrameProvider
    {
        public override long GetFrameCount() => World.Current.Clock.Frame;

        public override void Register(IFrameRunnerWorkItem callback) =>
            World.Current.Frames.Add(callback);
    }

    private sealed class TickTimeProvider : TimeProvider
    {
        /// <summary>
        /// One timestamp unit is one tick, so R3 gets elapsed seconds as frames divided by
        /// TicksPerSecond.
        /// </summary>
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

        /// <summary>One that has ended, so that a timer that is put off in every tick allocates nothing.</summary>
        private Run? spare;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // The old run is only marked: it stays in Frames until its next MoveNext, so it can't
            // be restarted here.
            run?.Stop();
            run = null;
            if (dueTime == Timeout.InfiniteTimeSpan)
                return true;
            var world = World.Current;
            (run, spare) = (spare ?? new Run(this), null);
            run.Start(world.Clock.Frame, dueTime, period);
            world.Frames.Add(run);
            return true;
        }

        public void Dispose() => run?.Stop();

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }

        private void Fire() => callback(state);

        private sealed class Run(TickTimer timer) : IFrameRunnerWorkItem
        {
            private long start;
            /// <summary>
            /// Seconds from start, not from the last firing: due 1 and period 0.5 give 1, 1.5, 2,
            /// so rounding to frames doesn't add up.
            /// </summary>
            private double next;
            private TimeSpan period;
            private bool stopped;

            public void Start(long frame, TimeSpan due, TimeSpan every) =>
                (start, next, period, stopped) = (frame, due.TotalSeconds, every, false);

            public void Stop() => stopped = true;

            public bool MoveNext(long frame)
            {
                if (!stopped && frame - start >= Clock.FramesIn(next))
                {
                    // Settled before the callback, which may fail or change the timer.
                    stopped = period <= TimeSpan.Zero;
                    next += period.TotalSeconds;
                    timer.Fire();
                }
                // Only now may Change take this run again, since returning false ends it. Had the
                // callback called Change, that would have started a different one.
                if (stopped)
                    timer.spare = this;
                return !stopped;
            }
        }
    }
}
