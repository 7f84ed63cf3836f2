using Saucepan.Content.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Play;
using Saucepan.Play.Afternoon;

namespace Saucepan.Bench;

/// <summary>
/// A new player's afternoon on a strong device, which has the most pieces and draws shadows. It is too long to be played
/// once beforehand: it gets only the warm-up that the program has.
/// </summary>
internal sealed class WholeAfternoon
{
    private const string Afternoon = "afternoon";

    [Figure("afternoon-tick", Afternoon, Measure.MedianTick, atMost: 1.5)]
    [Figure("afternoon-longest-tick", Afternoon, Measure.LongestTickOutsideLoading, atMost: 33)]
    [Figure("afternoon-growth", "MB", atMost: 10)]
    public void MeasureTicksAndHeap()
    {
        new WarmUpRun().Play();
        WarmUpRun.CompileTheRest();
        using var play = Open();
        play.Stretch(Afternoon, () => play.SpendAfternoon());
        var before = GC.GetTotalMemory(forceFullCollection: true);
        play.SpendAfternoon();
        Figures.Report(
            "afternoon-growth",
            (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6
        );
    }

    [Figure("afternoon-draw-calls", Afternoon, Measure.DrawCalls, atMost: 200)]
    [Figure("afternoon-triangles", Afternoon, Measure.Triangles, atMost: 250_000)]
    public void CountPictures()
    {
        using var play = Open();
        play.Stretch(Afternoon, () => play.SpendAfternoon(), Clock.TicksPerSecond / 2);
    }

    private static Playthrough Open()
    {
        var play = new Playthrough(
            new() { Device = TestDevices.Of(DevicePerformance.High), DrawsInBackground = true }
        );
        play.OpenRestaurant();
        return play;
    }
}
