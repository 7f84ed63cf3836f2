/*
 * Measures what a world costs in each tick while nothing changes, in time and in allocated bytes.
 * Measure sets up a game with extra systems and a scene of still objects, lets it settle, and
 * hands the world's own tick to Median. The watchers stand for three ways in which a system can
 * wait: a filtered stream, a bare update call, and a look through a group.
 */
using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game;

namespace Saucepan.Bench;

/// <summary>A tick in which nothing happens, with 2,000 objects and 300 systems that look whether something does.</summary>
internal sealed class QuietTick
{
    [Figure("quiet-tick", "ms", 0.5)]
    [Figure("quiet-tick-bytes", "B", 0)]
    public void Measure()
    {
        using var host = new GameHost();
        // Registered ahead of Install, which starts the systems. MakeSystems is handed over as a
        // factory, not called here.
        host.World.Resources.Register("Kernel/Watching", MakeSystems);
        GameStart.Install(host.World);
        host.World.Scenes.Register(
            new(
                "Kitchen",
                scene =>
                {
                    for (var i = 0; i < 2000; i++)
                    {
                        var thing = scene.Add($"Thing {i}");
                        thing.Add(new EntityBehaviour());
                        thing.Add(new Thing());
                    }
                }
            )
        );
        host.World.Scenes.Load("Kitchen");
        // Takes the work of the first ticks, so that it stays out of the medians.
        host.Tick(3);
        Figures.Report("quiet-tick", Median.Milliseconds(1000, host.World.Tick));
        // The limit is 0 bytes and Run marks anything above it as missed, so the median tick may
        // not allocate at all.
        Figures.Report("quiet-tick-bytes", Median.Bytes(1000, host.World.Tick));
    }

    private static SceneObject MakeSystems()
    {
        var kernel = new SceneObject("Watching");
        for (var i = 0; i < 100; i++)
        {
            kernel.Add<StreamWatcher>();
            kernel.Add<UpdateWatcher>();
            kernel.Add<GroupWatcher>();
        }
        return kernel;
    }

    private sealed class Thing : ComponentBehaviour
    {
        [Persistent]
        public readonly ReactiveValue<float> Heat = new();
    }

    private sealed class StreamWatcher : SystemBehaviour
    {
        /// <summary>
        /// The lambdas and the subscription are made once, on enabling, so a quiet tick pays only
        /// for the filter.
        /// </summary>
        protected override void OnEnable() =>
            Observable
                .EveryUpdate()
                .Where(_ => World.Pointer.WentDown)
                .Subscribe(static _ => { })
                .AddTo(Disposer);
    }

    private sealed class UpdateWatcher : SystemBehaviour, IUpdated
    {
        public void OnUpdate() { }
    }

    /// <summary>Looks at every hundredth thing's heat.</summary>
    private sealed class GroupWatcher : SystemBehaviour, IUpdated
    {
        private Group things = null!;

        protected override void OnInitialize()
        {
            things = CreateGroup(typeof(Thing));
        }

        public void OnUpdate()
        {
            // Indices 0, 100 and so on to 1900 make 20 reads per watcher, or 2,000 in a tick for
            // all 100 watchers.
            for (var i = 0; i < things.Entities.Count; i += 100)
                if (things.Entities[i].Require<Thing>().Heat.Value > 1)
                    throw new InvalidOperationException("Nothing should happen here");
        }
    }
}
