using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Diagnostics;

public sealed class LogTests
{
    [Fact]
    public void A_fault_is_told_once_in_each_game_whatever_a_silent_one_met_before()
    {
        var told = 0;
        Log.Written += Count;
        foreach (var isSilent in new[] { true, false, false })
        {
            using var host = new GameHost(new WorldOptions { IsSilent = isSilent });
            host.World.On(Phase.Input, static () => throw new Exception("burnt"), "Toaster");
            host.Tick(5);
        }
        Log.Written -= Count;
        Assert.Equal(2, told);

        void Count(LogLine line) => told += line.Context is "Toaster" ? 1 : 0;
    }
}
