using System.Collections.Concurrent;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Hosting;

/// <summary>
/// The game without a window, under a clock moved by hand, as fast as the machine can. A tick logs an exception and goes
/// on, so the host collects them and throws at <see cref="Dispose"/>.
/// </summary>
public sealed class GameHost : IDisposable
{
    private readonly ConcurrentQueue<string> faults = new();

    public GameHost(WorldOptions? options = null, Action<World>? start = null)
    {
        World = new World((options ?? new()) with { LoadsInStep = true });
        Log.Written += Collect;
        start?.Invoke(World);
    }

    public World World { get; }

    public void Tick(int times = 1)
    {
        for (var i = 0; i < times; i++)
            World.Tick();
    }

    public void RunFor(double seconds) => Tick(Clock.FramesIn(seconds));

    /// <summary>Ticks until the condition holds; fails, saying what it waited for, after that many game seconds.</summary>
    public void RunUntil(Func<bool> condition, string waitedFor, double limitSeconds = 30)
    {
        for (var left = Clock.FramesIn(limitSeconds); left > 0; left--)
        {
            if (condition())
                return;
            World.Tick();
        }
        if (!condition())
            throw new TimeoutException($"Waited {limitSeconds} s in vain for {waitedFor}");
    }

    /// <summary>One number made from all poses and reactive values: equal runs end in equal numbers.</summary>
    public ulong StateNumber => Diagnostics.StateNumber.Of(World);

    /// <summary>The exceptions logged since the last call. A test that provokes one takes it here.</summary>
    public List<string> TakeFaults()
    {
        var taken = new List<string>();
        while (faults.TryDequeue(out var fault))
            taken.Add(fault);
        return taken;
    }

    /// <summary>Fails if the world has logged an exception that nobody took.</summary>
    public void Dispose()
    {
        World.Dispose();
        Log.Written -= Collect;
        if (!faults.IsEmpty)
            throw new InvalidOperationException(
                $"The game logged exceptions:\n{string.Join("\n\n", TakeFaults())}"
            );
    }

    private void Collect(LogLine line)
    {
        if (line.Type == LogType.Exception && World.Served == World)
            faults.Enqueue(line.Text);
    }
}
