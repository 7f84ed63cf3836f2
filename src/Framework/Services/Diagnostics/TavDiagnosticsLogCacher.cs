/*
 * Subscribes to the log of the world it was created in and queues each line as text, dropping the
 * oldest beyond CacheCapacity. Add and GetEntries lock the queue, so a copy can be taken while
 * another thread logs.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.Diagnostics;

/// <summary>Keeps the world's latest log lines until it is disposed; of equal ones in a row only the first six.</summary>
public sealed class TavDiagnosticsLogCacher : IDisposable
{
    private const int MostRepeats = 5;

    /// <summary>
    /// Kept so that Dispose unsubscribes from the same world, whatever World.Current is by then.
    /// </summary>
    private readonly World world = World.Current;
    private readonly Queue<string> entries = [];
    private string lastEntry = "";
    private int repeats;

    public TavDiagnosticsLogCacher(int capacity)
    {
        CacheCapacity = capacity;
        world.Logged += Add;
    }

    public int CacheCapacity { get; }

    public string[] GetEntries()
    {
        lock (entries)
            return [.. entries];
    }

    public void Dispose() => world.Logged -= Add;

    private void Add(LogLine line)
    {
        var (type, message, stackTrace) = LogEntry.Capture(line);
        var entry = $"{type} : {message}\n{stackTrace}";
        lock (entries)
        {
            // The first of a run sets repeats to 0 and the sixth to 5, so the seventh is dropped.
            if (entry == lastEntry && repeats >= MostRepeats)
                return;
            repeats = entry == lastEntry ? repeats + 1 : 0;
            entries.Enqueue(lastEntry = entry);
            if (entries.Count > CacheCapacity)
                entries.Dequeue();
        }
    }
}
