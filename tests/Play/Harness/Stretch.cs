/*
 * Gathers the time and allocated bytes of each tick, and the figures of each picture, while a
 * named part of a play runs. TickCost runs the tick and measures it, and the game adds that cost
 * to every stretch that is open. When the stretch ends, ValueOf reduces the lists and maxima to
 * the single number a figure asks for, or null if there were too few ticks for it.
 */
using System.Diagnostics;
using Saucepan.Desktop.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Play.Harness;

/// <summary>What a named part of a play has cost. Only ticks count, not what the play itself does between them.</summary>
public sealed class Stretch(string name, int ticksPerPicture)
{
    private readonly List<double> milliseconds = [];
    /// <summary>
    /// Kept by tick, because the quietest second is found by sliding a window of one second over
    /// the list. If a second had 2 ticks, costs of 5, 0, 1 and 9 would sum to 5, 1 and 10, giving
    /// 1.
    /// </summary>
    private readonly List<long> bytes = [];
    private readonly List<double> pictureMilliseconds = [];
    private double longestOutsideLoading;
    private int triangles;
    private int drawCalls;

    public string Name => name;

    public int Ticks => milliseconds.Count;

    /// <summary>Allocated by all its ticks together.</summary>
    public long Bytes => bytes.Sum();

    /// <summary>
    /// Asked after a tick has been added: with 5 ticks per picture it holds after ticks 1, 6 and
    /// 11.
    /// </summary>
    internal bool IsPictureDue => Ticks % ticksPerPicture == 1;

    /// <summary>Null for a tick's time if no tick has passed.</summary>
    internal double? ValueOf(Measure measure) =>
        measure switch
        {
            Measure.MedianTick when Ticks > 0 => MedianOf(milliseconds),
            Measure.LongestTick when Ticks > 0 => milliseconds.Max(),
            Measure.LongestTickOutsideLoading when Ticks > 0 => longestOutsideLoading,
            Measure.Bytes => Bytes,
            Measure.QuietBytes when Ticks >= Clock.TicksPerSecond => Enumerable
                .Range(0, Ticks - Clock.TicksPerSecond + 1)
                .Min(first => bytes.GetRange(first, Clock.TicksPerSecond).Sum()),
            Measure.Triangles => triangles,
            Measure.DrawCalls => drawCalls,
            Measure.MedianPicture => MedianOf(pictureMilliseconds),
            Measure.GameSeconds => (double)Ticks / Clock.TicksPerSecond,
            _ => null,
        };

    internal void Add(TickCost tick, bool isLoading)
    {
        // Only this maximum leaves loading ticks out; they still enter the lists below. It stays 0
        // if every tick was loading.
        if (!isLoading)
            longestOutsideLoading = Math.Max(longestOutsideLoading, tick.Milliseconds);
        milliseconds.Add(tick.Milliseconds);
        bytes.Add(tick.Bytes);
    }

    internal void Add(PaintFigures picture, TimeSpan took)
    {
        pictureMilliseconds.Add(took.TotalMilliseconds);
        triangles = Math.Max(triangles, picture.Triangles);
        drawCalls = Math.Max(drawCalls, picture.DrawCalls);
    }

    /// <summary>
    /// For an even count this takes the upper of the two middle values, the third of four. The list
    /// must not be empty, or ElementAt throws.
    /// </summary>
    private static double MedianOf(List<double> values) =>
        values.Order().ElementAt(values.Count / 2);
}

internal readonly record struct TickCost(double Milliseconds, long Bytes)
{
    /// <summary>Runs one tick.</summary>
    public static TickCost Of(World world)
    {
        // Counts only what this thread allocates, not work the tick leaves to other threads.
        var (began, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        world.Tick();
        return new(
            Stopwatch.GetElapsedTime(began).TotalMilliseconds,
            GC.GetAllocatedBytesForCurrentThread() - allocated
        );
    }
}
