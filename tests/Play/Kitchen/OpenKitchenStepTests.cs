/*
 * Plays the open kitchen from the overview and checks what can be touched as work at a station
 * begins, ends or is accepted. Tests put out a tomato with PutOutTomato or publish the event of a
 * station themselves, and then ask CanTouch, Accept or GoTo for the outcome. The hint test samples
 * the running game through WatchHints, which compares snapshots from Furniture. xUnit makes a new
 * instance for each test, so each has its own play, and Dispose ends it.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Cutting;
using Saucepan.Play.Inventory;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Kitchen;

/// <summary>The child roams the kitchen: accept, the way back, and the stations' hints.</summary>
public sealed class OpenKitchenStepTests : IDisposable
{
    private const string Accept = OpenKitchenSteps.AcceptButton;

    private readonly Playthrough play = FridgeTests.AtOverview();

    private IEventSystem Events => play.Resolve<IEventSystem>();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(Slice)]
    [InlineData(Stove)]
    public void Once_something_is_done_accept_takes_the_place_of_back_and_sends_the_food_home(
        CameraTargetTag station
    )
    {
        var tomato = PutOutTomato(station);
        Assert.True(play.CanTouch("BackToOverview"));
        Assert.False(play.CanTouch(Accept));

        // A cut is reported by an event, whereas work on the stove shows as heating that goes on
        // and then off. Both are set directly, without a knife or a wait for real heat.
        if (station == Slice)
            ReportCut(tomato);
        else
            foreach (var isHeating in new[] { true, false })
                tomato.Get<HeatableComponent>()!.Heating.Value = isHeating;
        play.Child.Wait(.5);
        Assert.False(play.CanTouch("BackToOverview"));
        play.Picture($"accept-{station}");

        // The second finger must lift before the next tap, or that one would be a touch with two
        // fingers too. The three seconds give a wrongly taken accept time to clear the tomato
        // away.
        play.Child.SecondFinger.Hold(new Vector2(900, 700));
        play.Child.Tap(Accept);
        play.Child.SecondFinger.LetGo();
        play.Child.Wait(3);
        Assert.True(tomato.ActiveSelf, "Two fingers don't accept");

        play.Child.Tap(Accept);
        play.Child.Wait(.5);
        Assert.False(play.CanTouch("Tray2"));
        play.WaitAt(Overview);
        // The food is back in tray 1 as a stored item, while the object that lay at the station is
        // switched off.
        Assert.Single(play.Tray(1).SerializedItems);
        Assert.False(tomato.ActiveSelf);
        Assert.False(play.CanTouch(Accept));
        play.GoTo(Oven);
    }

    [Fact]
    public void An_accept_that_leads_nowhere_ends_at_the_overview_after_five_seconds()
    {
        ReportCut(PutOutTomato(Slice));
        play.Child.WaitFor(Accept);
        play.Find("AcceptPanel").Get<OpenKitchenPanelComponent>()!.Target = null;

        // Thirty ticks are a second, so the range is 150 to 195 ticks. It spans the tap and the
        // camera's way as well, hence the room above five seconds.
        Assert.InRange(play.Stretch("accept", play.Accept).Ticks / 30.0, 5, 6.5);
        play.GoTo(Stove);
    }

    [Fact]
    public void An_oven_that_ran_empty_leaves_the_way_back()
    {
        play.GoTo(Oven);
        Events.Publish(new OvenHeatingCompleted([], 1));
        play.Child.Wait(.5);
        Assert.False(play.CanTouch(Accept));
        play.GoTo(Overview);
    }

    [Fact]
    public void A_juicer_that_has_run_gives_the_way_back_again()
    {
        play.GoTo(Blender);
        Events.Publish(new BlenderSpeedChangedAboveZeroEvent([]));
        play.Child.Wait(.5);
        // Makes sure that the way back is really gone, or the last step would pass without the
        // juicer's stop having done anything.
        Assert.False(play.CanTouch("BackToOverview"));

        Events.Publish(new JuicerStoppedInOpenKitchenEvent());
        play.Child.Wait(.5);
        Assert.False(play.CanTouch(Accept));
        play.GoTo(Overview);
    }

    [Fact]
    public void Hints_lead_to_the_fridge_first_and_then_to_what_was_not_visited()
    {
        Assert.Equal([Fridge, Fridge], WatchHints(2));

        play.Fetch("Tomato");
        play.GoTo(Overview);
        // Sorted by enum value, so this checks which stations hint within six turns, not in which
        // order.
        Assert.Equal([Stove, Slice, Oven, Fridge, Blender, Barbecue], WatchHints(6).Order());

        foreach (var tray in new[] { 2, 3, 4, 5 })
            play.Fetch("Carrot", tray);
        var tomato = PutOutTomato(Slice);
        play.TakeKnife(KnifeType.ChefsKnife);
        play.SwipeThrough(tomato);
        play.Accept();
        // With all five trays filled and the cut made, Fridge and Slice have dropped out and
        // Recipe has come in.
        Assert.Equal([Stove, Recipe, Oven, Blender, Barbecue], WatchHints(5).Order());

        // Or the hints of the stations themselves would never show.
        play.GoTo(Oven);
        Assert.DoesNotContain(Hints, hint => hint.IsHinting.Value);
    }

    private List<OpenKitchenHintComponent> Hints =>
        play.World.Scenes.All<OpenKitchenHintComponent>();

    /// <summary>
    /// Uses tray 1, the default of Fetch. Single throws unless exactly one object came out of it.
    /// </summary>
    private SceneObject PutOutTomato(CameraTargetTag station)
    {
        play.Fetch("Tomato");
        play.GoTo(station);
        play.TapTray(1);
        return play.OutOfTray(1).Single();
    }

    private void ReportCut(SceneObject piece)
    {
        piece.Get<SliceComponent>()!.Volume.Value /= 2;
        Events.Publish(new IngredientSliced(piece.Get<EntityBehaviour>()!.Entity));
    }

    /// <summary>From the camera's arrival on. Each must be seen to move something, and leave all as it was within 5 s.</summary>
    private List<CameraTargetTag> WatchHints(int count)
    {
        List<CameraTargetTag> seen = [];
        // The first snapshot is at 4.8 s and the first look at a hint at 6.7 s. Each turn takes
        // 1.9 + 3.1 = 5 s, so later looks fall at 11.7 s, 16.7 s and so on. Changing one wait
        // alone would let the samples drift away from the hints.
        play.Child.Wait(4.8);
        while (seen.Count < count)
        {
            var atRest = Furniture();
            play.Child.Wait(1.9);
            seen.Add(Hints.Single(hint => hint.IsHinting.Value).Tag);
            play.Picture($"hint-{seen[^1]}");
            Assert.NotEqual(atRest, Furniture());
            play.Child.Wait(3.1);
            Assert.Equal(atRest, Furniture());
        }
        return seen;
    }

    /// <summary>
    /// One text for each visible renderer, with its upper bounds to three decimals, so that two
    /// snapshots can be compared entry by entry. Things at Z -1.5 or less, and those under Moku,
    /// are left out.
    /// </summary>
    private string[] Furniture() =>
        [
            .. play
                .World.Picture.Renderers.Where(shown =>
                    shown is { Shape: not null, IsVisible.Value: true }
                    && shown.Transform.Position.Z > -1.5f
                    && !shown.SceneObject.Path.Contains("Moku/")
                )
                .Select(shown => $"{shown.SceneObject.Name} {shown.Bounds.Max:F3}"),
        ];
}
