/*
 * Measures the icons of other games in two ways, both against a SampleBackend. MeasureArrival
 * times the ticks while eight icons arrive, in a world it ticks itself. MeasureVisits goes from
 * title to restaurant and back ten times, and counts the icon textures that outlive a garbage
 * collection.
 */
using System.Diagnostics;
using Saucepan.Content;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Play;
using Saucepan.Play.Backend;
using Saucepan.Play.Promotion;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.Caching;
using Tav.CrossPromotion3;

namespace Saucepan.Bench;

/// <summary>What the other games cost on the title.</summary>
internal sealed class PromotionIcons
{
    /// <summary>It is no play, because a play's ticks wait for the network and decode in step.</summary>
    [Figure("promotion-tick", "ms", 16)]
    public void MeasureArrival()
    {
        // The first run compiles the code.
        LongestTickOfArrival();
        // The second call makes a new server, folder and world, so the icons arrive afresh while
        // the compiled code stays.
        Figures.Report("promotion-tick", LongestTickOfArrival());
    }

    [Figure("promotion-textures-added", "", 0)]
    public void MeasureVisits()
    {
        using var server = new SampleBackend();
        using var play = new Playthrough(server.GameOptions());
        var seen = new List<WeakReference>();
        var alive = new List<int>();
        for (var visit = 0; visit < 10; visit++)
        {
            play.WaitForTile();
            play.WaitForIcons(8);
            seen.AddRange(TexturesOf(play.World));
            // Collected first, so that only textures something still holds are counted.
            GC.Collect();
            // The list grows over all visits, and icons can share a texture, hence Distinct. Eight
            // textures kept throughout give 8 - 8 = 0; eight new ones kept at each visit would
            // give 80 - 8 = 72.
            alive.Add(seen.Select(texture => texture.Target).OfType<Texture>().Distinct().Count());
            play.OpenRestaurant();
            play.Child.TapOnceThere("Exit");
            play.Child.Tap("Exit");
        }
        Figures.Report("promotion-textures-added", alive[^1] - alive[0]);
    }

    /// <summary>
    /// Weak references, or the list itself would keep the textures alive.
    /// </summary>
    private static List<WeakReference> TexturesOf(World world) =>
        [
            .. world
                .Scenes.All<DownloadedImage>()
                .Select(picture => new WeakReference(picture.Get<Image>()!.Texture)),
        ];

    private static double LongestTickOfArrival()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var world = new World(server.GameOptions(data));
        AllContent.BeginWithoutScenes(world);
        TavBase.Instance.LaunchUtilitiesAndModules();
        var longest = 0.0;
        // Done when eight icons can be pressed.
        while (world.Scenes.All<CP3PanelIcon>().Count(icon => icon.Get<Button>()!.Interactable) < 8)
        {
            // Seconds of the game's clock, which moves with the ticks.
            if (world.Clock.Seconds > 30)
                throw new TimeoutException("The icons never came");
            TavCrossPromotion3.Instance.AnimateIn();
            // Looked up before the tick and outside the timing. Ticks before the first request for
            // a game's files are start-up work and don't count.
            var areAskedFor = server.Requests.Any(seen => seen.PathAndQuery.StartsWith("/games/"));
            var began = Stopwatch.GetTimestamp();
            world.Tick();
            if (areAskedFor)
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            // Gives the server real time to answer between ticks.
            Thread.Sleep(TimeSpan.FromSeconds(Clock.Delta));
        }
        return longest;
    }
}
