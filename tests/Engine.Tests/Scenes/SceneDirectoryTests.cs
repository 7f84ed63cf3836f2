/*
 * Checks how scenes are built, announced and removed. Scenes are registered as a path with a
 * building function; Load and Unload place an order, and ticks of the host carry it out. The Pan
 * behaviour, the Inject hook and the load events write into one list, which shows the order of the
 * steps.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tests.Scenes;

public sealed class SceneDirectoryTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_scenes_objects_are_injected_then_awake_then_announced_then_started()
    {
        var scenes = host.World.Scenes;
        scenes.Register(new("Kitchen/Stove", scene => scene.Add("Pan").Add(new Pan(heard))));
        scenes.Inject = roots => heard.Add($"inject {roots[0].Name}");
        scenes.OnLoaded.Subscribe(scene => heard.Add($"loaded {scene.Name}"));
        scenes.OnUnloaded.Subscribe(scene => heard.Add($"unloaded {scene.Name}"));

        Assert.True(scenes.Load("Kitchen/Stove"));
        // An unknown path is refused at once, while a known one is accepted without a visible
        // effect until the tick.
        Assert.False(scenes.Load("Kitchen/None"));
        Assert.Empty(heard);
        host.Tick();
        // Injection comes before enabling, so a behaviour can use what it was given in OnEnable.
        // The scene's name is the last part of its path.
        Assert.Equal(["inject Pan", "enable", "loaded Stove", "start"], heard);

        var pan = scenes.FindObject("Pan");
        Assert.True(scenes.Unload("Kitchen/Stove"));
        host.Tick();
        Assert.Equal("unloaded Stove", heard[^1]);
        Assert.False(pan.IsAlive());
        // With no other scene left, the persistent one is active.
        Assert.Same(scenes.Persistent, scenes.Active);
    }

    [Fact]
    public void A_scene_that_is_slow_to_build_sleeps_until_the_next_tick_and_keeps_its_turn()
    {
        using var watched = new GameHost(new() { SpreadsScenes = true });
        var scenes = watched.World.Scenes;
        scenes.Register(new("First", _ => { }));
        scenes.Load("First");
        watched.Tick();
        scenes.Register(
            new(
                "Slow",
                scene =>
                {
                    heard.Add("build");
                    scene.Add("Pan").Add(new Pan(heard));
                    // Makes the building take long enough that the rest is put off to a later
                    // tick.
                    Thread.Sleep(20);
                }
            )
        );
        scenes.Register(new("Quick", _ => { }));
        scenes.Inject = _ => heard.Add("inject");
        scenes.OnLoaded.Subscribe(scene => heard.Add($"loaded {scene.Name}"));
        scenes.Load("Slow");
        scenes.Load("Quick");

        // The limit of 100 ticks makes a scene that isn't built fail the test instead of hanging
        // it.
        for (var i = 0; i < 100 && heard.Count == 0; i++)
            watched.Tick();
        Assert.Equal(["build"], heard);
        Assert.True(scenes.IsLoading);
        // The pan exists by now but can't be found before its scene has woken.
        Assert.Null(scenes.FindObject("Pan"));

        for (var i = 0; i < 100 && scenes.IsLoading; i++)
            watched.Tick();
        // Cut to four because Quick writes into the same list afterwards.
        Assert.Equal(["build", "inject", "enable", "loaded Slow"], heard[..4]);
        Assert.Equal(["First", "Slow", "Quick"], scenes.Loaded.Select(scene => scene.Path));
    }

    [Fact]
    public void A_scene_that_cant_be_built_is_left_out()
    {
        var scenes = host.World.Scenes;
        scenes.Register(new("Burnt", _ => throw new InvalidOperationException("burnt")));
        scenes.Register(new("Fine", scene => scene.Add("Pan")));
        scenes.Load("Burnt");
        scenes.Load("Fine");
        host.Tick();
        Assert.Equal(["Fine"], scenes.Loaded.Select(scene => scene.Path));
        // The exception doesn't leave the tick: the host keeps it as a fault, and the next scene
        // still loads.
        Assert.Single(host.TakeFaults());
    }

    private sealed class Pan(List<string> heard) : Behaviour
    {
        protected override void OnEnable() => heard.Add("enable");

        protected override void OnStart() => heard.Add("start");
    }
}
