using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>A world's latest log lines, from any thread. Lines are numbered from the first ever, so a number stays its line's.</summary>
public sealed class ConsoleHistory
{
    public const int Capacity = 2000;

    private readonly LogEntry[] ring = new LogEntry[Capacity];
    private long end;

    public ConsoleHistory(World world) => world.Logged += Add;

    /// <summary>The number of the oldest line that is kept, and that of the next to come.</summary>
    public (long First, long End) Range
    {
        get
        {
            lock (ring)
                return (Math.Max(0, end - Capacity), end);
        }
    }

    /// <summary>Null outside the range.</summary>
    public LogEntry? this[long number]
    {
        get
        {
            lock (ring)
                return number >= Range.First && number < end ? ring[number % Capacity] : null;
        }
    }

    public List<LogEntry> ToList()
    {
        var entries = new List<LogEntry>();
        lock (ring)
            for (var number = Range.First; number < end; number++)
                entries.Add(ring[number % Capacity]);
        return entries;
    }

    private void Add(LogLine line)
    {
        var entry = LogEntry.Capture(line);
        lock (ring)
            ring[end++ % Capacity] = entry;
    }
}
