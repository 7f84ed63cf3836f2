using System.Diagnostics;
using Orrin;
using Saucepan.Content;
using Saucepan.Content.Scenes;
using Saucepan.Desktop;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Bench;

/// <summary>
/// The evening's first way from the film to the kitchen, at the window's pace: whether the simmering pan ever stops while
/// rooms are made.
/// </summary>
internal sealed class LoadingTicks
{
    private readonly World world = new();
    private readonly Stopwatch sinceFirstTick = new();
    private double due;
    private double longest;

    [Figure("start-to-title", "s", 1)]
    [Figure("longest-loading-tick", "ms", 40)]
    public void Measure()
    {
        var began = Stopwatch.GetTimestamp();
        WarmUpRun.Begin();
        AllContent.Begin(world);
        sinceFirstTick.Start();
        var child = new Player(world, Tick);
        WaitForStart(child);
        var waited = Stopwatch.GetElapsedTime(began).TotalSeconds;
        child.Tap("TitleScreen/Start");
        child.WaitFor("Exit");
        child.WaitUntil(() => !IsCovered, "the table");
        WarmUpRun.OrderPizza(child);
        world.Dispose();
        Figures.Report("start-to-title", waited - SecondsOfFilmAndTitle());
        Figures.Report("longest-loading-tick", longest);
    }

    private static void WaitForStart(Player child)
    {
        child.WaitFor("TitleScreen/Start");
        child.WaitUntil(
            () => child.Find("TitleScreen/Start").Get<Graphic>()!.RaycastTarget,
            "the button"
        );
    }

    /// <summary>How long the way to the start button takes where nobody waits for a room to be made.</summary>
    private static double SecondsOfFilmAndTitle()
    {
        using var world = new World(new() { LoadsInStep = true });
        AllContent.Begin(world);
        WaitForStart(new(world, world.Tick));
        return world.Clock.Seconds;
    }

    private bool IsCovered =>
        world.Scenes.Inject != null
        && Container.Current.Resolve<SceneLoadingSystem>().FadingState.Value != FadeState.FadedIn;

    private void Tick()
    {
        var wasCovered = IsCovered;
        var began = Stopwatch.GetTimestamp();
        world.Tick();
        var took = Stopwatch.GetElapsedTime(began);
        if (wasCovered)
            longest = Math.Max(longest, took.TotalMilliseconds);
        WaitForNextTick();
    }

    /// <summary>By the clock, like the window: a sleep that lasts too long, or a late tick, is made up for.</summary>
    private void WaitForNextTick()
    {
        var now = sinceFirstTick.Elapsed.TotalSeconds;
        due = Math.Max(due + Clock.Delta, now - (GameWindow.MaxTicksAtOnce - 1) * Clock.Delta);
        if (due > now)
            Thread.Sleep(TimeSpan.FromSeconds(due - now));
    }
}
