/*
 * Checks who keeps the logger on and how it writes its lines. Types act as owners through Enable
 * and Disable, and the logger falls silent when the last one lets go. The lines are read back from
 * the game.
 */
using Saucepan.Engine.Diagnostics;
using Tav.Base;

namespace Saucepan.Framework.Tests.Core.Logging;

public sealed class TavLoggerTests : IDisposable
{
    private readonly FrameworkGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_writes_while_somebody_holds_it()
    {
        TavLogger.Enable(typeof(int));
        // An owner counts once however often it enables: the list of owners names Int32 a single
        // time, and one Disable is enough to release it.
        TavLogger.Enable(typeof(int));
        TavLogger.Disable(typeof(FrameworkGame));
        Assert.True(TavLogger.IsEnabled);
        TavLogger.Disable(typeof(int));
        Assert.False(TavLogger.IsEnabled);
        TavLogger.LogError("Oven", "unheard");
        // The logger is off already, so this call, like the error before it, leaves no line.
        TavLogger.Disable(typeof(int));
        Assert.Equal(
            [
                "TavLogger: Logger enabled by Int32",
                "TavLogger: Logger enabled by Int32",
                "TavLogger: Logger disabled by FrameworkGame, remaining owners: Int32, ",
                "TavLogger: Logger disabled by Int32, remaining owners: ",
            ],
            game.Lines
        );
    }

    [Fact]
    public void A_line_is_the_same_in_every_language()
    {
        // Has to be written with a point even where the system's culture uses a comma. A null
        // message appears as "Null", and the log type adds nothing to the line.
        TavLogger.Log(0.5);
        TavLogger.LogWarning("Oven", null);
        TavLogger.Log(LogType.Error, "Oven", "hot");
        Assert.Equal(["0.5", "Oven: Null", "Oven: hot"], game.Lines);
    }
}
