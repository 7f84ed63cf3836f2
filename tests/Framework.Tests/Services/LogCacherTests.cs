/*
 * Checks which log lines the diagnostics cacher keeps when it has room for eight.
 */
using Saucepan.Engine.Diagnostics;
using Tav.Diagnostics;

namespace Saucepan.Framework.Tests.Services;

public sealed class LogCacherTests
{
    [Fact]
    public void It_keeps_the_latest_lines_of_its_own_world_and_six_of_a_run()
    {
        using var game = new FrameworkGame();
        using var cacher = new TavDiagnosticsLogCacher(8);
        // Six of the eight equal lines, the worker's line and the last one make eight entries, so
        // this oldest line has to go.
        Log.Info("pushed out");
        for (var i = 0; i < 8; i++)
            Log.Info("again");
        OnThread(() => Log.Info("from a worker"));
        OnThread(() =>
        {
            // This thread has a game of its own, so its line belongs to another world and must not
            // appear.
            using var other = new FrameworkGame();
            Log.Info("from another game");
        });
        Log.Info("last");

        Assert.Equal(
            [.. Enumerable.Repeat("Log : again\n", 6), "Log : from a worker\n", "Log : last\n"],
            cacher.GetEntries()
        );
    }

    private static void OnThread(ThreadStart work)
    {
        var thread = new Thread(work);
        thread.Start();
        // Waiting for the thread keeps the order of the lines fixed.
        thread.Join();
    }
}
