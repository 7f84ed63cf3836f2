/*
 * Opens every kitchen and dining viewpoint in a window of two sizes and keeps the worst frame
 * time, draw calls and triangles. The inner Measure does one size with a world and window of its
 * own, and reports the frame time itself. The larger size also runs MeasureMemory, which reopens
 * the rooms and compares the graphics memory.
 */
using Saucepan.Content;
using Saucepan.Content.Rooms;
using Saucepan.Desktop;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;

namespace Saucepan.Bench;

/// <summary>The furnished house in a real window, from every place where the camera rests; the worst one counts.</summary>
internal sealed class Pictures
{
    private static readonly string[] Views =
    [
        .. Viewpoints.Kitchen.Concat(Viewpoints.Dining).Select(view => $"Views/{view.Name}"),
    ];

    [Figure("frame-640x400", "ms", 33)]
    [Figure("frame-1280x800", "ms", 33)]
    [Figure("draw-calls", "", 100)]
    [Figure("triangles", "", 130_000)]
    [Figure("graphics-left", "MB", 1)]
    public void Measure()
    {
        // Only the frame time of this size is used; its draw calls and triangles are dropped.
        Measure(640, 400);
        var (drawCalls, triangles) = Measure(1280, 800);
        Figures.Report("draw-calls", drawCalls);
        Figures.Report("triangles", triangles);
    }

    private static (int DrawCalls, int Triangles) Measure(int width, int height)
    {
        using var world = new World(new() { LoadsInStep = true });
        // Declared after the world, so it is disposed before it.
        using var window = new GameWindow(world, "Pictures", (width, height), isTrial: true);
        AllContent.BeginWithoutScenes(world);
        var player = new Player(world, world.Tick);
        var slowest = 0.0;
        int drawCalls = 0,
            triangles = 0;
        foreach (var view in Views)
        {
            player.Open(view);
            // The stove puts its cookware away in the first ticks, which the game spends behind the cover.
            player.Wait(1);
            // The three maxima are kept apart, so they may come from different views. The counts
            // are read after the view's last draw.
            slowest = Math.Max(slowest, Median.Milliseconds(12, () => window.Draw(waits: true)));
            drawCalls = Math.Max(drawCalls, window.Figures.DrawCalls);
            triangles = Math.Max(triangles, window.Figures.Triangles);
        }
        Figures.Report($"frame-{width}x{height}", slowest);
        if (width > 1000)
            MeasureMemory(world, player, window);
        return (drawCalls, triangles);
    }

    /// <summary>What ten openings of a scene leave behind on the graphics card.</summary>
    private static void MeasureMemory(World world, Player player, GameWindow window)
    {
        // Added to the persistent scene, so that one camera serves all the openings.
        var eye = world.Scenes.Persistent.Add("Eye");
        eye.Transform.Position = Viewpoints.Kitchen[0].Eye;
        eye.Add(new Camera { Far = 12 });
        var first = 0L;
        // Eleven rounds: round 0 sets the baseline, once both rooms have been loaded, and ten more
        // follow.
        for (var opening = 0; opening <= 10; opening++)
        {
            player.Open(House.Dining);
            // Each round ends in the kitchen, so the bytes compared belong to the same room.
            player.Open(House.Kitchen);
            window.Draw();
            window.Forget();
            window.Draw();
            if (opening == 0)
                first = window.Figures.GraphicsBytes;
        }
        var left = window.Figures.GraphicsBytes - first;
        Figures.Report("graphics-left", left / 1e6);
    }
}
