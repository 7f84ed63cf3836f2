using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Hosting;

/// <summary>The game without a window, under a clock moved by hand, as fast as the machine can.</summary>
public sealed class GameHost : IDisposable
{
    public GameHost(WorldOptions? options = null, Action<World>? start = null)
    {
        World = new World((options ?? new()) with { LoadsInStep = true });
        start?.Invoke(World);
    }

    public World World { get; }

    public void Tick(int times = 1)
    {
        for (var i = 0; i < times; i++)
            World.Tick();
    }

    public void RunFor(double seconds) => Tick(Clock.FramesIn(seconds));

    /// <summary>Ticks until the condition holds; fails, saying what it waited for, after that many game seconds.</summary>
    public void RunUntil(Func<bool> condition, string waitedFor, double limitSeconds = 30)
    {
        for (var left = Clock.FramesIn(limitSeconds); left > 0; left--)
        {
            if (condition())
                return;
            World.Tick();
        }
        if (!condition())
            throw new TimeoutException($"Waited {limitSeconds} s in vain for {waitedFor}");
    }

    /// <summary>One number made from all poses and reactive values: equal runs end in equal numbers.</summary>
    public ulong StateNumber => Diagnostics.StateNumber.Of(World);

    public void Dispose() => World.Dispose();
}
