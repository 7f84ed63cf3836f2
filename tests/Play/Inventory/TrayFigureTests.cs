/*
 * Measures what a tray full of cut tomato costs over ten recipes: the time to store it, the ticks
 * around a press on the tray, and the memory left behind. Each round fills, opens, presses and
 * stores the tray, finishes the dish and orders the next one, so that it ends where the following
 * round begins. Weak references to mesh vertices show whether pieces from earlier rounds were
 * freed.
 */
using System.Diagnostics;
using Orrin;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Inventory;

public sealed class TrayFigureTests
{
    [Fact]
    [Figure("tray-store", "ms", atMost: 3)]
    [Figure("tray-press", "press", Measure.LongestTick, atMost: 4)]
    [Figure("tray-memory", "MB", atMost: 5)]
    public void Ten_recipes_with_a_tomato_in_thirty_pieces_leave_none_of_them_behind()
    {
        // As in the window, where another thread draws what the trays show.
        using var play = new Playthrough(new() { DrawsInBackground = true });
        play.ComeIn();
        play.OrderAndSkipTo("Smoothie", Step.Step3);
        // A first round outside the figures warms everything up. Its time goes into a list that is
        // thrown away, and the memory baseline is taken only afterwards.
        CookTomato(play, []);
        var before = GC.GetTotalMemory(forceFullCollection: true);

        List<double> storing = [];
        var shapes = Enumerable.Range(0, 10).Select(_ => CookTomato(play, storing)).ToArray();

        Figures.Report(
            "tray-memory",
            (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6
        );
        // This is the median, so a single slow round doesn't decide: of ten sorted times it takes
        // the one at index 5.
        Figures.Report("tray-store", storing.Order().ElementAt(storing.Count / 2));
        // The tool still knows what it carried last.
        Assert.DoesNotContain(shapes[..^1], shape => shape.IsAlive);
    }

    /// <summary>Up to the trays of the next recipe. Returns the vertices of one piece.</summary>
    private static WeakReference CookTomato(Playthrough play, List<double> storing)
    {
        var pieces = play.FillTray(1, "Tomato", 30);
        play.OpenTrays();
        play.Stretch("press", () => play.Child.Hold("Tray1"));
        // Of the 30 pieces, 15 come out of the tray at one press. After the tray has been closed
        // and stored, all 30 must be in it again.
        Assert.Equal(15, play.OutOfTray(1).Length);
        play.Child.LetGo();
        play.TapTray(1);

        // Only the publishing of the event is timed, so storing has to happen within that call to
        // be measured.
        var began = Stopwatch.GetTimestamp();
        play.Resolve<IEventSystem>().Publish(new AddToInventoryWhenExitingToOverview());
        storing.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        Assert.Equal(30, play.Tray(1).SerializedItems.Count);

        play.SkipTo(Step.Step4);
        play.FinishDish();
        play.WaitAt(CameraTargetTag.Table);
        play.OrderAndSkipTo("Smoothie", Step.Step3);
        play.Child.Wait(1);
        // A weak reference doesn't keep the vertices alive. The forced collection in the caller's
        // memory figure runs before it is asked, so whatever is still alive then is held by
        // something.
        return new(pieces[0].Get<Engine.Drawing.MeshRenderer>()!.SharedMesh!.Vertices);
    }
}
