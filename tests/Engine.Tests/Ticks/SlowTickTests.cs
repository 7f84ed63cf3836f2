/*
 * Puts a 60 ms sleep into a tick and checks that the world's log blames the class that slept.
 * Dawdler can be reached as a component update, a timer, a routine or a filtered event, and Begin
 * sets up the way a test names. A second test checks that a disposed host holds no reference to
 * the slow handler it has met.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using R3;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Tests.Ticks;

/// <summary>The log must tell who made a tick late, however the slow code was reached.</summary>
public sealed class SlowTickTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];

    public SlowTickTests()
    {
        world.Logged += line => log.Add(line.Text);
        // The first tick compiles what it runs.
        world.Tick();
        // The warm-up tick may be late itself, and its lines must not count.
        log.Clear();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("an update")]
    [InlineData("a timer")]
    [InlineData("a routine")]
    [InlineData("a filtered event")]
    public void A_late_tick_names_the_class_that_took_the_time(string way)
    {
        var bell = new Signal<bool>();
        new Dawdler().Begin(way, world, bell);
        // Somebody else's handler reaches the slow one.
        world.Queue.Post(() => bell.Publish(true));
        // Two ticks, because an added component gets its first update only in the second.
        world.Tick();
        world.Tick();

        Assert.Contains(log, static line => line.EndsWith($"of them in {nameof(Dawdler)}"));
    }

    [Fact]
    public void A_game_that_was_moved_by_hand_is_let_go_with_its_slowest_handler()
    {
        var dawdler = TickOnce();
        GC.Collect();
        Assert.False(dawdler.IsAlive);

        // Kept out of line so that host, bell and dawdler live in a frame that is gone before
        // GC.Collect runs. Inlined, they could stay reachable and fail the test.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference TickOnce()
        {
            using var host = new GameHost();
            var (bell, dawdler) = (new Signal<bool>(), new Dawdler());
            dawdler.Begin("a filtered event", host.World, bell);
            host.World.Queue.Post(() => bell.Publish(true));
            host.Tick();
            return new(dawdler);
        }
    }

    private sealed class Dawdler : Behaviour, IUpdated
    {
        /// <summary>
        /// Limits the sleep to one call, since OnUpdate comes again in later ticks.
        /// </summary>
        private bool isDone;

        public void Begin(string way, World world, Signal<bool> bell)
        {
            // The strings must match the test's rows; anything unknown ends up as the filtered
            // event. The timer's 0.01 s is shorter than a tick, so it is due in the first one.
            if (way == "an update")
                world.Scenes.Active.Add("Kitchen").Add(this);
            else if (way == "a timer")
                Observable.Timer(TimeSpan.FromSeconds(.01)).Subscribe(_ => Dawdle());
            else if (way == "a routine")
                world.Routines.Start(Steps());
            else
                bell.Where(static rings => rings).Take(1).Subscribe(_ => Dawdle());
        }

        void IUpdated.OnUpdate() => Dawdle();

        private IEnumerator Steps()
        {
            // Start runs a routine up to its first yield at once, so without this line the sleep
            // would fall outside any tick.
            yield return null;
            Dawdle();
        }

        private void Dawdle()
        {
            if (!isDone)
                Thread.Sleep(60);
            isDone = true;
        }
    }
}
