using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Undo;
using Xunit.Sdk;

namespace Saucepan.Play.Wandering;

/// <summary>Finishing a meal from whatever state it was left in, by touches alone, and never by giving it up.</summary>
internal static class FinishingSteps
{
    private const int MostTries = 25;
    private const string Juicer = SmoothieSteps.Juicer;

    private static readonly string[] WaysOn =
    [
        "Card/Close",
        "Settings/Close",
        "About/Close",
        "Center/Close",
        "TitleScreen/Start",
        "NextButton",
        "Serving",
        OpenKitchenSteps.AcceptButton,
        "BackToOverview",
        OpenKitchenSteps.WaitingDish,
    ];

    /// <summary>Until the next guest wants to order.</summary>
    public static void FinishMeal(this Playthrough play)
    {
        // The last touch may have been an order or the exit, and the table stays for a moment after those.
        play.Child.Wait(3);
        for (var stages = 0; !play.IsAtTable(); stages++)
        {
            Assert.True(stages < 20, "The stages go round in a circle");
            play.FinishStage();
        }
        play.LetGuestsIn();
    }

    /// <summary>Until the recipe has another position. A gesture that goes wrong is tried again, as a child would.</summary>
    public static void FinishStage(this Playthrough play)
    {
        var position = play.Position();
        Exception? mishap = null;
        for (var tries = 0; tries < MostTries; tries++)
        {
            try
            {
                play.TryToGoOn();
            }
            catch (Exception fault)
                when (fault is XunitException or TimeoutException or InvalidOperationException)
            {
                mishap = fault;
                play.Child.LetGo();
            }
            for (var ticks = 0; ticks < 30; ticks++, play.Tick())
                if (play.Position() != position || position == default && play.IsAtTable())
                    return;
        }
        throw new InvalidOperationException($"Nothing leads on from {position}", mishap);
    }

    public static string Whereabouts(this Playthrough play)
    {
        var rig = play.Resolve<CameraEntities>().Rig;
        return $"at {play.Resolve<StageNavigationEntities>().CurrentStageEvent?.RecipeName} {play.Position()}, "
            + $"camera {rig?.State.Value} at {rig?.CameraTarget.Value?.Type}, tick {play.World.Clock.Frame}";
    }

    private static void TryToGoOn(this Playthrough play)
    {
        if (Array.Find(WaysOn, play.CanTouch) is { } way)
            play.Child.Tap(way);
        else if (play.Resolve<StreamSystem>().FoodReady)
            play.FeedDish();
        else if (play.Resolve<CameraEntities>().Rig?.RestsAt(CameraTargetTag.Fridge) == true)
            play.Fetch("Tomato");
        else if (
            play.Resolve<StageNavigationEntities>().CurrentStageEvent is
            { RecipeName: RecipeType.Smoothie, State: (Step.Step3, Stage.Stage1) }
        )
            play.JuiceWhatIsThere();
        else
            play.DoStage();
    }

    /// <summary>The usual step would put fruit into a tray unseen, in place of what the child has fetched.</summary>
    private static void JuiceWhatIsThere(this Playthrough play)
    {
        var jar = play.Processor(Juicer).Absorber;
        // The motor waits for whatever lies beside the jar.
        while (
            Enumerable.Range(1, 5).SelectMany(play.OutOfTray).Except(jar.Items).Any()
            && play.CanTouch(UndoSteps.UndoButton)
        )
            play.Undo();
        if (jar.Count > 0)
            play.RunJuicer();
        else if (Enumerable.Range(1, 5).FirstOrDefault(HoldsFood) is > 0 and var tray)
            play.TapTray(tray);
        else
        {
            // The open kitchen may be left with empty trays, but there is no juice from nothing.
            play.GoBack();
            play.Fetch("Strawberry");
        }

        bool HoldsFood(int tray) => play.Tray(tray).SerializedItems.Count > 0;
    }
}
