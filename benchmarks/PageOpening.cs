using System.Diagnostics;
using Saucepan.Content;
using Saucepan.Content.Scenes;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Ticks;

namespace Saucepan.Bench;

/// <summary>The help desk at the window's pace, in 1920 by 1080. A play can't show it: there the tick waits for the page.</summary>
internal sealed class PageOpening
{
    private readonly World world = new();
    private double longest;
    private long tickBegan;

    [Figure("page-open-first", "ms", 800)]
    [Figure("page-open", "ms", 100)]
    [Figure("page-tick", "ms", 16)]
    public void Measure()
    {
        // In the program this runs during the film, long before a parent can pass the gate.
        var warmUp = new Thread(new WarmUpRun().Play);
        warmUp.Start();
        warmUp.Join();
        world.Screen.Resize(1920, 1080);
        AllContent.BeginWithoutScenes(world);
        var parent = new Player(world, Tick);
        parent.Open("Samples/ParentsCenter");
        parent.Wait(1.5);
        parent.Tap("Buttons/Open");
        parent.Wait(1.5);
        foreach (var digit in "1985")
            parent.Tap($"Key{digit}");
        parent.WaitFor("Secondary/Support");
        parent.Wait(0.5);

        longest = 0;
        Figures.Report("page-open-first", ReadHelp(parent));
        for (var i = 0; i < 3; i++)
            Figures.Report("page-open", ReadHelp(parent));
        Figures.Report("page-tick", longest);
        world.Dispose();
    }

    /// <returns>Milliseconds from lifting the finger to the tick that shows the page.</returns>
    private double ReadHelp(Player parent)
    {
        var card = parent.PlaceOf("Secondary/Support");
        parent.Hold(card);
        world.Pointer.Release(0, card);
        var began = Stopwatch.GetTimestamp();
        parent.WaitUntil(
            () => parent.TryFind("WebView/Page")?.Get<PageView>()!.Page != null,
            "the help desk"
        );
        var took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        parent.Swipe(new(700, 100), new(700, 600), 1500);
        parent.Wait(0.5);
        parent.Tap("LandscapeToolbar/Done");
        return took;
    }

    private void Tick()
    {
        var left = TimeSpan.FromSeconds(Clock.Delta) - Stopwatch.GetElapsedTime(tickBegan);
        if (left > TimeSpan.Zero)
            Thread.Sleep(left);
        tickBegan = Stopwatch.GetTimestamp();
        world.Tick();
        longest = Math.Max(longest, Stopwatch.GetElapsedTime(tickBegan).TotalMilliseconds);
    }
}
