/*
 * Checks when scenes come and go behind the loading cover. The constructor loads Base, authors the
 * loading system with that default and a transparent, inactive cover, then records the values of
 * FadingState in states. Tests publish load and unload events, let the host run for a while, and
 * compare the states, the loaded paths and the cover.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Game.Tests.Flow.Loading;

public sealed class SceneLoadingTests : IDisposable
{
    /// <summary>
    /// Kitchen/Main carries this set in a SceneSetupComponent, so asking for that scene brings
    /// Kitchen/Tools along.
    /// </summary>
    private static readonly MultiSceneSetup Kitchen = Set("Kitchen/Main", "Kitchen/Tools");

    private readonly GameHost host = new();
    private readonly SceneLoadingSystem loader;
    private readonly IEventSystem events;
    private readonly List<FadeState> states = [];

    public SceneLoadingTests()
    {
        var world = host.World;
        world.Scenes.Register(new("Base", _ => { }));
        world.Scenes.Register(new("Hall", _ => { }));
        world.Scenes.Register(new("Kitchen/Main", scene => Carry(scene, Kitchen)));
        world.Scenes.Register(new("Kitchen/Tools", _ => { }));
        world.Scenes.Register(new("Broken", _ => throw new InvalidOperationException("no walls")));
        world.Scenes.Load("Base");
        host.Tick();

        var container = GameStart.Run(
            world,
            _ =>
            {
                var authored = KernelSystems.Authored<SceneLoadingSystem>(world);
                authored.DefaultSetup = Set("Base");
                authored.CanvasRoot = new SceneObject("Cover", authored.SceneObject).Add(
                    new CanvasGroup { Alpha = 0 }
                );
                authored.SetLoadingScreenActive(false);
            }
        );
        loader = container.Resolve<SceneLoadingSystem>();
        events = container.Resolve<IEventSystem>();
        loader.FadingState.Subscribe(states.Add);
        // Drops whatever came in on subscribing, so that a test sees just the states of its own
        // changes.
        states.Clear();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_scene_that_is_there_already_changes_nothing()
    {
        // Base is loaded and Hall is not, so neither request has anything to do, and the fade they
        // ask for must not start.
        events.Publish(new LoadSceneEvent("Base", ShouldFade: true));
        events.Publish(new UnloadSceneEvent("Hall", ShouldFade: true));
        host.RunFor(3);
        Assert.Empty(states);
        Assert.False(IsCovered);
    }

    [Fact]
    public void A_covered_change_takes_its_time_and_brings_in_the_whole_set()
    {
        events.Publish(new LoadSceneEvent("Kitchen/Main", ShouldFade: true));
        events.Publish(new LoadSceneEvent("Hall", ShouldFade: true));
        // Nothing has changed at 1.2 seconds; by 1.5 the screen has been covered and the scenes
        // are in. The two requests share one fade, as each of the three states appears once.
        host.RunFor(1.2);
        Assert.Equal(["Base"], Loaded);
        host.RunFor(0.3);
        Assert.Equal([FadeState.FadingOut, FadeState.FadedOut, FadeState.FadingIn], states);
        Assert.Equal(["Base", "Hall", "Kitchen/Main", "Kitchen/Tools"], Loaded);
        Assert.Equal("Kitchen/Main", host.World.Scenes.Active.Path);

        // The cover waits a second, then needs as long as before.
        host.RunFor(0.7);
        // This is 2.2 seconds after the request; at 3.7 the cover has gone.
        Assert.Equal(1, loader.CanvasRoot.Alpha);
        host.RunFor(1.5);
        Assert.Equal(FadeState.FadedIn, loader.FadingState.Value);
        Assert.False(IsCovered);
    }

    [Fact]
    public void A_change_without_cover_is_made_at_once_and_passes_the_states_all_the_same()
    {
        events.Publish(new LoadSceneEvent("Hall", ShouldFade: false));
        host.Tick(2);
        Assert.Equal(["Base", "Hall"], Loaded);
        host.RunFor(2.5);
        // With no cover to close, the list begins at FadingIn.
        Assert.Equal([FadeState.FadingIn, FadeState.FadedIn], states);
    }

    [Fact]
    public void When_the_active_scene_goes_the_first_one_takes_over()
    {
        events.Publish(new LoadSceneEvent("Kitchen/Main", ShouldFade: true));
        host.RunFor(4);
        events.Publish(new UnloadSceneEvent("Kitchen/Main", ShouldFade: true));
        // The active scene moves on as soon as the event is published, before any time has run.
        // Kitchen/Tools stays, because an unload request takes just the named scene and not its
        // set.
        Assert.Equal("Base", host.World.Scenes.Active.Path);
        host.RunFor(4);
        Assert.Equal(["Base", "Kitchen/Tools"], Loaded);
        Assert.Equal("Base", host.World.Scenes.Active.Path);
    }

    /// <summary>
    /// Broken is registered but throws while being built, which leaves a fault to take; Nowhere is
    /// not registered and leaves none. Hall, requested after either, still has to arrive.
    /// </summary>
    [Theory]
    [InlineData("Broken")]
    [InlineData("Nowhere")]
    public void A_scene_that_never_comes_does_not_keep_the_cover_up(string missing)
    {
        events.Publish(new LoadSceneEvent(missing, ShouldFade: true));
        events.Publish(new LoadSceneEvent("Hall", ShouldFade: true));
        host.RunUntil(
            () => loader.FadingState.Value == FadeState.FadedIn && !IsCovered,
            "the game"
        );
        Assert.Equal(["Base", "Hall"], Loaded);
        Assert.Equal(missing == "Broken", host.TakeFaults().Count > 0);
    }

    /// <summary>
    /// A is in both sets and stays; D is new and no part of the answer.
    /// </summary>
    [Fact]
    public void Only_what_the_next_set_lacks_has_to_go() =>
        Assert.Equal(
            ["B", "C"],
            SceneUtilities.GetScenesToUnload(Set("A", "B", "C"), Set("A", "D"))
        );

    private bool IsCovered => loader.CanvasRoot.SceneObject.ActiveSelf;

    private IEnumerable<string> Loaded => host.World.Scenes.Loaded.Select(s => s.Path).Order();

    private static MultiSceneSetup Set(params string[] paths) =>
        new([.. paths.Select(path => new SceneSetup(path))]);

    private static void Carry(Scene scene, MultiSceneSetup set)
    {
        var setup = scene.Add("Setup");
        setup.Add(new SceneSetupComponent { MultiSceneSetup = set });
        setup.Add(new EntityBehaviour());
    }
}
