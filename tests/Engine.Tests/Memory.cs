namespace Saucepan.Engine.Tests;

internal static class Memory
{
    /// <summary>
    /// The bytes that this always takes, in the quietest of three runs: on a busy computer the game logs a slow tick in
    /// between, and that costs something, too.
    /// </summary>
    public static long TakenBy(Action run)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
