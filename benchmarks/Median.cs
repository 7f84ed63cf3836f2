using System.Diagnostics;

namespace Saucepan.Bench;

/// <summary>The middle of many runs: neither a warm-up nor somebody else's work on the machine moves it.</summary>
internal static class Median
{
    public static double Milliseconds(int runs, Action work) =>
        Of(
            runs,
            () =>
            {
                var began = Stopwatch.GetTimestamp();
                work();
                return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            }
        );

    public static double Bytes(int runs, Action work) =>
        Of(
            runs,
            () =>
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                work();
                return GC.GetAllocatedBytesForCurrentThread() - before;
            }
        );

    private static double Of(int runs, Func<double> measure)
    {
        // The first runs are slow until the platform has compiled them well.
        for (var i = 0; i < runs; i++)
            measure();
        var values = new double[runs];
        for (var i = 0; i < runs; i++)
            values[i] = measure();
        Array.Sort(values);
        return values[runs / 2];
    }
}
