using R3;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Per-frame streams, frame delays and timers in one line, in the order they were made. New work waits for the next
/// tick.
/// </summary>
internal sealed class FrameRunner(Clock clock)
{
    private readonly List<IFrameRunnerWorkItem> running = [];
    private readonly List<IFrameRunnerWorkItem> arriving = [];

    public bool IsRunning { get; private set; }

    public void Add(IFrameRunnerWorkItem item) => arriving.Add(item);

    public void Admit()
    {
        running.AddRange(arriving);
        arriving.Clear();
    }

    public void Run()
    {
        IsRunning = true;
        var kept = 0;
        var calls = new SlowTick.Calls();
        for (var i = 0; i < running.Count; i++)
        {
            var item = running[i];
            if (MoveNext(item))
                running[kept++] = item;
            calls.Done(item);
        }
        calls.End();
        running.RemoveRange(kept, running.Count - kept);
        IsRunning = false;
    }

    private bool MoveNext(IFrameRunnerWorkItem item)
    {
        try
        {
            return item.MoveNext(clock.Frame);
        }
        catch (Exception fault)
        {
            // Its own state is unknown now. Subscribers' faults don't come this far: see Streams.
            Log.Fault(item.GetType().Name, fault);
            return false;
        }
    }
}
