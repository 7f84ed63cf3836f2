/*
 * Checks that delayed calls run in later ticks, in order of their delay, and that they can be
 * cancelled singly or all together.
 */
using Tav.Base;

namespace Saucepan.Framework.Tests.Core.Threads;

public sealed class InvokeHelperTests
{
    [Fact]
    public void Calls_come_later_unless_they_are_cancelled()
    {
        using var game = new FrameworkGame();
        var told = new List<string>();
        // Even a delay of 0 waits for the next tick, as the empty list below shows.
        TavBaseInvokeHelper.Invoke(told.Add, "at once", 0);
        TavBaseInvokeHelper.InvokeRealTime(told.Add, "real", 1);
        TavBaseInvokeHelper.Invoke(told.Add, "cleaned", 2);
        var cancelled = TavBaseInvokeHelper.Invoke(told.Add, "cancelled", 0.5f);
        TavBaseInvokeHelper.CancelInvoke(cancelled);
        // Cancelling a second time must do no harm.
        TavBaseInvokeHelper.CancelInvoke(cancelled);
        Assert.Empty(told);
        // At 30 ticks a second, the call due after one second comes with the 30th tick.
        game.Tick(29);
        Assert.Equal(["at once"], told);
        game.Tick();
        TavBaseInvokeHelper.CleanInvokes();
        game.RunFor(2);
        Assert.Equal(["at once", "real"], told);
    }
}
