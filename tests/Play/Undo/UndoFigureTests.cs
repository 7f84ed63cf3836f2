/*
 * Measures what going back costs in time and memory, and reports it under the names in the Figure
 * attributes, which hold the limits. One test times the snapshot and the restore of five full
 * trays; the other cooks repeatedly and checks that old meshes can be collected. Both build their
 * own Playthrough, so neither measures the other's leftovers.
 */
using System.Diagnostics;
using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Undo;

public sealed class UndoFigureTests
{
    [Fact]
    [Figure("snapshot", "ms", atMost: 4)]
    [Figure("restore-tick", "restore", Measure.LongestTick, atMost: 16)]
    public void Five_trays_of_thirty_pieces_are_restored()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
        for (var tray = 1; tray <= 5; tray++)
            play.FillTray(tray, "Tomato", 30);
        var began = Stopwatch.GetTimestamp();
        // The event is published by hand so that the stopwatch covers its handling alone, without
        // the way to the next step.
        play.Resolve<IEventSystem>().Publish(new OpenKitchenFinished());
        Figures.Report("snapshot", Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        play.SkipTo(Step.Step3);
        var full = play.LookOfTrays();
        for (var tray = 1; tray <= 5; tray++)
            play.TapTray(tray);
        play.Press("NextButton");

        play.Stretch("restore", play.GoBack);

        // A quick restore counts only if the trays look as they did before they were tapped.
        Assert.Equal(full, play.LookOfTrays());
    }

    [Fact]
    [Figure("undo-memory", "MB", atMost: 5)]
    public void Ten_recipes_with_five_goings_back_each_leave_no_shape_behind()
    {
        using var play = new Playthrough();
        play.ComeIn();
        // A first round before the baseline keeps what is loaded or cached once out of the
        // measured growth.
        CookAndGoBack(play);
        var before = GC.GetTotalMemory(forceFullCollection: true);

        var shapes = Enumerable.Range(0, 10).Select(_ => CookAndGoBack(play)).ToArray();

        Figures.Report(
            "undo-memory",
            (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6
        );
        // Parked pieces go only when the next recipe has begun.
        Assert.DoesNotContain(shapes[..^2], shape => shape.IsAlive);
    }

    /// <summary>Returns the vertices of one piece.</summary>
    private static WeakReference CookAndGoBack(Playthrough play)
    {
        play.OrderAndSkipTo("Salad", Step.Step2);
        var pieces = play.FillTray(1, "Tomato", 8);
        play.SkipTo(Step.Step3);
        for (var round = 0; round < 5; round++)
        {
            play.TapTray(1);
            play.Press("NextButton");
            play.GoBack();
        }
        play.SkipTo(Step.Step2);
        play.GiveUp();
        // Only a weak reference leaves the method, so the caller doesn't itself keep the vertices
        // alive.
        return new(pieces[0].Get<MeshRenderer>()!.SharedMesh!.Vertices);
    }
}
