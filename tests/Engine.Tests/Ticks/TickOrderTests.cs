/*
 * Pins down in which tick, and in which order within it, streams, timers, component updates and
 * routines run. The host moves only when a test calls Tick, so frame numbers are exact, and
 * whatever happens before the first tick carries frame 0. Callbacks write to the shared list
 * through Note, which adds the current frame, and a test compares the whole list. Several tests
 * throw on purpose and then collect the faults from the host, to show that the rest went on.
 */
using System.Collections;
using R3;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Tests.Ticks;

/// <summary>Rules count ticks, so what runs when is behaviour.</summary>
public sealed class TickOrderTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    private World World => host.World;

    [Theory]
    [InlineData(Phase.Input)]
    [InlineData(Phase.Frame)]
    [InlineData(Phase.Animators)]
    public void Work_begun_in_any_phase_first_runs_in_the_next_tick(Phase phase)
    {
        var begun = false;
        World.On(phase, Begin, "Test");
        host.Tick();
        // Start runs the routine up to its yield immediately, so its first note falls into the
        // tick that began it, while everything else waits.
        Assert.Equal(["routine 1"], heard);
        host.Tick();
        // One order for all three phases: streams and timers first, then component updates, then
        // routines.
        Assert.Equal(
            ["routine 1", "stream 2", "delay 2", "timer 2", "update 2", "routine 2"],
            heard
        );

        void Begin()
        {
            // The handler is called in every tick; without the flag the second tick would begin
            // everything again.
            if (begun)
                return;
            begun = true;
            Observable.EveryUpdate().Take(1).Subscribe(_ => Note("stream"));
            Observable.Return(0).DelayFrame(1).Subscribe(_ => Note("delay"));
            // One thirtieth of a second is the length of one tick, so the timer is due in the
            // next.
            Observable.Timer(TimeSpan.FromSeconds(1 / 30.0)).Subscribe(_ => Note("timer"));
            World.Scenes.Active.Add("Cook").Add(new Updated(() => Note("update")));
            World.Routines.Start(Steps());
        }

        IEnumerator Steps()
        {
            Note("routine");
            yield return null;
            Note("routine");
        }
    }

    [Fact]
    public void A_component_starts_after_its_enabling_and_before_its_first_updates()
    {
        var cook = new LifeCycle(heard);
        World.Scenes.Active.Add("Cook").Add(cook);
        host.Tick();
        host.Tick();
        // Two ticks bring two late updates but one update: the first tick gives start and late,
        // the second update and late.
        Assert.Equal(["start up", "enable", "start", "late", "update", "late"], heard);
    }

    [Fact]
    public void A_failing_callback_is_left_out_and_everything_else_goes_on()
    {
        var value = new ReactiveValue<int>();
        Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                Note("failing");
                throw new InvalidOperationException("burnt");
            });
        Observable.IntervalFrame(1).Subscribe(_ => value.Value++);
        // A reactive value hands its current value to a new subscriber. Skip(1) drops that 0, so
        // the first note is the 1 set in tick 1.
        value.Skip(1).Subscribe(n => Note($"value {n} in"));
        World.Scenes.Active.Add("Cook").Add(new Updated(() => throw new Exception("burnt")));
        World.Scenes.Active.Add("Cook").Add(new Updated(() => Note("update")));
        host.Tick(2);
        // "failing" appears in both ticks, so a stream that throws stays subscribed. "update"
        // appears once because components get no update in the tick they start in.
        Assert.Equal(["failing 1", "value 1 in 1", "failing 2", "value 2 in 2", "update 2"], heard);
        Assert.NotEmpty(host.TakeFaults());
    }

    [Fact]
    public void A_routine_that_fails_again_while_it_ends_costs_no_other_a_tick()
    {
        // Both routines run to their first yield at frame 0. In tick 1 Inner throws, which ends
        // Middle; Middle's finally throws again, and Outer's finally must still run in that tick,
        // as must Neighbour.
        World.Routines.Start(Outer());
        World.Routines.Start(Neighbour());
        host.Tick();
        Assert.Equal(["middle 1", "outer 1", "neighbour 1"], heard);
        Assert.NotEmpty(host.TakeFaults());

        IEnumerator Outer()
        {
            try
            {
                yield return Middle();
            }
            finally
            {
                Note("outer");
            }
        }

        IEnumerator Middle()
        {
            try
            {
                yield return Inner();
            }
            finally
            {
                // Noted before the second failure, as nothing after Fail is reached.
                Note("middle");
                Fail();
            }
        }

        IEnumerator Inner()
        {
            yield return null;
            Fail();
        }

        IEnumerator Neighbour()
        {
            yield return null;
            Note("neighbour");
        }

        static void Fail() => throw new InvalidOperationException("burnt");
    }

    [Fact]
    public void Everybody_hears_of_a_pause_whoever_fails()
    {
        // Subscribed first on purpose: a plain C# event call would stop at this exception and
        // leave out the handler below.
        World.Paused += _ => throw new InvalidOperationException("burnt");
        World.Paused += paused => Note($"paused {paused} in");
        World.Pause(true);
        Assert.Equal(["paused True in 0"], heard);
        host.World.Quit();
        Assert.NotEmpty(host.TakeFaults());
    }

    [Fact]
    public void Debounce_waits_for_quiet_ticks_and_chunks_lose_nothing()
    {
        var taps = new Signal<int>();
        taps.DebounceTicks(2).Subscribe(n => Note($"quiet after {n} in"));
        taps.ChunkTicks(1)
            .Subscribe(chunk =>
            {
                Note($"{string.Join('+', chunk)} in");
                // Publishes while a chunk is being delivered, where a value could easily get lost.
                // The condition holds for the first chunk only, otherwise the taps would go on.
                if (chunk[0] == 1)
                    taps.Publish(3);
            });
        // Before the streams' turn in a tick, where a count could come out one short.
        World.On(
            Phase.Input,
            () =>
            {
                if (World.Clock.Frame == 1)
                {
                    taps.Publish(1);
                    taps.Publish(2);
                }
            },
            "Taps"
        );
        host.Tick(5);
        // 1 and 2 arrive in tick 1 and are handed over together in tick 2. The 3 published there
        // forms the chunk of tick 3, and two quiet ticks after it the debounce lets it through, in
        // tick 4.
        Assert.Equal(["1+2 in 2", "3 in 3", "quiet after 3 in 4"], heard);
    }

    [Fact]
    public void A_routine_ends_with_its_objects_sleep_and_waits_for_what_it_yields()
    {
        var ready = false;
        var cook = World.Scenes.Active.Add("Cook").Add(new Updated(() => { }));
        cook.StartRoutine(Steps());
        host.Tick(5);
        // 0.1 s are three ticks, so Inner ends in tick 3. The outer routine then hangs on ready
        // until tick 6.
        Assert.Equal(["begun 0", "inner 3"], heard);
        ready = true;
        host.Tick();
        Assert.Equal("done 6", heard[^1]);

        cook.StartRoutine(Steps());
        // Switching the object off ends the routine, and switching it on does not revive it. Since
        // ready is still true, a surviving routine would have noted "inner 9" and more.
        cook.SceneObject.SetActive(false);
        cook.SceneObject.SetActive(true);
        host.Tick(5);
        Assert.Equal("begun 6", heard[^1]);

        IEnumerator Steps()
        {
            Note("begun");
            yield return Inner();
            yield return Wait.Until(() => ready);
            Note("done");
        }

        IEnumerator Inner()
        {
            yield return Wait.ForSeconds(0.1);
            Note("inner");
        }
    }

    /// <summary>
    /// Reads the frame at the moment of the call, so an entry tells when its callback ran.
    /// </summary>
    private void Note(string what) => heard.Add($"{what} {World.Clock.Frame}");

    private sealed class Updated(Action update) : Behaviour, IUpdated
    {
        public void OnUpdate() => update();
    }

    /// <summary>
    /// Writes to the list it is given without frame numbers, as only the order of the calls
    /// matters.
    /// </summary>
    private sealed class LifeCycle(List<string> heard) : Behaviour, IUpdated, ILateUpdated
    {
        protected override void OnStartUp() => heard.Add("start up");

        protected override void OnEnable() => heard.Add("enable");

        protected override void OnStart() => heard.Add("start");

        public void OnUpdate() => heard.Add("update");

        public void OnLateUpdate() => heard.Add("late");
    }
}
