using System.Collections.Concurrent;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Ticks;

/// <summary>Actions handed over to the main thread. What they hand over themselves waits for the next turn.</summary>
public sealed class WorkQueue
{
    private readonly ConcurrentQueue<Action> waiting = new();

    /// <summary>May be called from any thread.</summary>
    public void Post(Action work) => waiting.Enqueue(work);

    internal void Run()
    {
        var calls = new SlowTick.Calls();
        for (var left = waiting.Count; left > 0 && waiting.TryDequeue(out var work); left--)
        {
            try
            {
                work();
            }
            catch (Exception fault)
            {
                Log.Fault(work.Method.DeclaringType?.FullName ?? "Queue", fault);
            }
            calls.Done(work);
        }
        calls.End();
    }
}
