/*
 * Checks how a host gathers the exceptions thrown in its game, and that those nobody took come out
 * of Dispose.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Diagnostics;

public sealed class LogTests
{
    [Fact]
    public void A_fault_is_told_once_in_each_game_whatever_a_silent_one_met_before()
    {
        var told = 0;
        foreach (var isSilent in new[] { true, false, false })
        {
            using var host = new GameHost(new WorldOptions { IsSilent = isSilent });
            host.World.On(Phase.Input, static () => throw new Exception("burnt"), "Toaster");
            host.Tick(5);
            told += host.TakeFaults().Count;
        }
        // The handler throws in every tick, yet five ticks count as one fault: none from the
        // silent host and one from each of the others.
        Assert.Equal(2, told);
    }

    [Fact]
    public void A_host_ends_with_the_exceptions_of_its_own_game()
    {
        using var other = new GameHost();
        var host = new GameHost();
        host.World.Queue.Post(static () => throw new Exception("burnt"));
        host.Tick();
        Assert.Contains("burnt", Assert.Throws<InvalidOperationException>(host.Dispose).Message);
    }
}
