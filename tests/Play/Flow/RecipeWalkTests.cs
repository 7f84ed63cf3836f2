using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Flow;

/// <summary>Every recipe from the order to the table, with the buttons that lead through it.</summary>
public sealed class RecipeWalkTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    // Written out by hand: a test that reads the way from the recipe would agree with a wrong one.
    [Theory]
    [InlineData("Pizza", new[] { Recipe, Recipe, Recipe, Overview, Recipe, Oven, Recipe, Slice })]
    [InlineData("Pasta", new[] { Stove, Sink, Overview, Recipe, Recipe, Recipe })]
    [InlineData("Wok", new[] { Stove, Overview, Recipe, Recipe, Recipe, Recipe })]
    [InlineData("Salad", new[] { Recipe, Recipe, Overview, Recipe, Recipe, Recipe })]
    [InlineData("Sandwich", new[] { Recipe, Recipe, Overview, Recipe, Recipe, Recipe })]
    [InlineData("Smoothie", new[] { Recipe, Overview, Recipe, Recipe, Recipe })]
    public void A_recipe_is_walked_to_the_table_and_the_next_can_be_ordered(
        string recipe,
        CameraTargetTag[] way
    )
    {
        play.ComeIn();
        play.Order(recipe);
        for (var i = 0; i < way.Length; i++)
        {
            play.WaitAt(way[i]);
            var position = Position;
            play.DoStage();
            if (Position != position)
                continue;
            var button =
                way[i] == Overview ? OpenKitchenSteps.WaitingDish
                : i < way.Length - 1 ? "NextButton"
                : "Serving";
            play.Child.WaitUntil(() => play.CanTouch(button), button);
            // The second click of a double click must not skip a stage.
            var place = play.Child.PlaceOf(button);
            play.Child.Tap(place);
            play.Child.Tap(place);
        }
        play.WaitAt(Feeding);
        play.FinishDish();
        play.WaitAt(Table);
        play.Order(recipe);
        play.WaitAt(way[0]);
    }

    [Fact]
    public void Back_leads_one_entry_back_and_only_a_second_tap_gives_the_recipe_up()
    {
        play.ComeIn();
        play.Order("Salad");
        play.WaitAt(Recipe);
        play.GoOn();
        Assert.Equal(new StepStage(Step.Step1, Stage.Stage2), Position);
        play.Child.TapOnceThere("Back");
        Assert.Equal(new StepStage(Step.Step1, Stage.Stage1), Position);

        play.GoOn();
        play.GoOn();
        play.WaitAt(Overview);
        play.Child.TapOnceThere("Reset");
        Assert.Equal(Step.Step2, Position.Step);
        // The back key presses what shows first.
        play.Child.Press(Key.Escape);
        play.WaitAt(Table);
        Assert.Equal(default, Position);
    }

    [Fact]
    public void While_ingredients_are_fetched_every_station_has_a_way_back()
    {
        play.ComeIn();
        play.Order("Wok");
        play.WaitAt(Stove);
        Assert.Null(play.Child.TryFind("BackToOverview"));
        play.SkipTo(Step.Step2);

        play.Child.Tap(new Vector2(150, 560));
        play.WaitAt(Fridge);
        Assert.False(play.CanTouch("BackToOverview"));
        play.Fetch("Tomato");
        play.Child.TapOnceThere("BackToOverview");
        play.WaitAt(Overview);
        Assert.Null(play.Child.TryFind("BackToOverview"));
        play.Child.Tap("Viewpoints/Stove/TouchArea");
        play.WaitAt(Stove);
        play.Child.Press(Key.Escape);
        play.WaitAt(Overview);

        Assert.False(play.CanTouch("NextButton"));
        Assert.False(play.CanTouch("Viewpoints/Recipe/TouchArea"));
        play.Child.Tap(OpenKitchenSteps.WaitingDish);
        play.WaitAt(Recipe);
        Assert.Equal(Step.Step3, Position.Step);
        Assert.Null(play.Child.TryFind("BackToOverview"));
    }

    private StepStage Position => play.Resolve<StageNavigationEntities>().CurrentStepStage.Value;
}
