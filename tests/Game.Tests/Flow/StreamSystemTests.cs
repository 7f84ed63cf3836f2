/*
 * Checks the streams through which StreamSystem passes on what happens in the game. Some give a
 * late subscriber the latest event or the starting values; others join an order or a return to the
 * beginning with the camera's move into one signal. Open makes a kitchen with that system, Recipe
 * adds a wok recipe and returns its entity, and Go sends the camera to a new target with a chosen
 * delay and duration. RunFor and Tick then let the time pass that the signals wait for.
 */
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Game.Tests.Flow;

public class StreamSystemTests
{
    [Fact]
    public void Late_listeners_hear_the_last_event_first()
    {
        using var kitchen = Open();
        var hub = kitchen.Resolve<StreamSystem>();
        var heard = new List<string>();
        hub.LoadSceneStream.Subscribe(e => heard.Add("early " + e.SceneName));
        kitchen.Events.Publish(new LoadSceneEvent("Stove", true));
        // On subscribing, this listener is told of the stove at once, although that event is
        // already over; the early one doesn't hear it again.
        hub.LoadSceneStream.Subscribe(e => heard.Add("late " + e.SceneName));
        kitchen.Events.Publish(new LoadSceneEvent("Oven", true));
        Assert.Equal(["early Stove", "late Stove", "early Oven", "late Oven"], heard);
    }

    [Fact]
    public void Settings_come_as_they_were_at_the_start_and_then_the_last_change()
    {
        using var kitchen = Open();
        // The change comes before anyone listens. A new subscriber first gets the three starting
        // values and then this change, so Music is heard twice.
        kitchen.Events.Publish(new SettingsDataChangedEvent(SettingsType.Music, false));
        var heard = new List<SettingsType>();
        kitchen.Resolve<StreamSystem>().SettingsDataStream.Subscribe(e => heard.Add(e.Type));
        Assert.Equal(
            [SettingsType.Music, SettingsType.SFX, SettingsType.Vegetarian, SettingsType.Music],
            heard
        );
    }

    [Fact]
    public void A_recipe_has_started_half_way_through_the_move_that_follows_the_order()
    {
        using var kitchen = Open();
        var (recipe, hub) = (Recipe(kitchen), kitchen.Resolve<StreamSystem>());
        var started = 0;
        // Entries without an entity are passed over, so only a real start raises the count.
        hub.RecipeStartedAndFaded.Subscribe(entity => started += entity == null ? 0 : 1);

        // Half a second of delay and half of the one-second move make 1.0 s, which the checks at
        // 0.95 s and 1.05 s enclose.
        Go(kitchen, CameraTargetTag.Stove, delay: 0.5f, duration: 1);
        kitchen.Events.Publish(new RecipeOrderedEvent(recipe, kitchen.StagePanel.Transform));
        kitchen.RunFor(0.95);
        Assert.Equal(0, started);
        kitchen.RunFor(0.1);
        Assert.Equal(1, started);

        // Sent elsewhere meanwhile, the camera covers nothing at that moment.
        kitchen.Events.Publish(new RecipeOrderedEvent(recipe, kitchen.StagePanel.Transform));
        Go(kitchen, CameraTargetTag.Table, 0, 0);
        kitchen.RunFor(2);
        Assert.Equal(1, started);
    }

    /// <summary>
    /// Step3 is the last step from which going back counts as a restart; from Step4 on the meal is
    /// taken as eaten.
    /// </summary>
    [Theory]
    [InlineData(Step.Step3, true)]
    [InlineData(Step.Step4, false)]
    public void Only_a_recipe_that_was_not_eaten_restarts(Step from, bool restarts)
    {
        using var kitchen = Open();
        var (recipe, hub) = (Recipe(kitchen), kitchen.Resolve<StreamSystem>());
        var position = recipe.Require<StageNavigationComponent>().CurrentStage;
        position.Value = new(from, Stage.Stage1);
        kitchen.Tick(2);
        position.Value = default;
        // The signal waits for a camera move as a start does. The middle of this one, after 0.1 s,
        // lies well within the second that follows.
        Go(kitchen, CameraTargetTag.Table, 0, 0.2f);
        kitchen.RunFor(1);
        Assert.Equal(restarts, hub.RecipeRestartedAndFaded.Value == recipe);
    }

    private static Restaurant Open() => new(kernel => kernel.Add<StreamSystem>());

    private static IEntity Recipe(Restaurant kitchen)
    {
        kitchen.AddRecipe(RecipeType.Wok);
        // Index 0 is the right one because each test calls this once, in a kitchen of its own.
        return kitchen.Resolve<StageNavigationEntities>().Entities[0];
    }

    private static void Go(Restaurant kitchen, CameraTargetTag tag, float delay, float duration)
    {
        var target = kitchen.AddTarget(tag);
        // The timing has to be set before the target is handed over, because listeners may read it
        // as soon as the target changes.
        target.SequenceOptions = new() { Delay = delay, Duration = duration };
        kitchen.Camera.CameraTarget.Value = target;
    }
}
