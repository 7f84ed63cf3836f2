using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Flow;

/// <summary>Every recipe from the order to the table, with the buttons that lead through it.</summary>
public sealed class RecipeWalkTests : IDisposable
{
    private readonly Evening evening = new();

    public void Dispose() => evening.Dispose();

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
        evening.ComeIn();
        evening.Order(recipe);
        for (var i = 0; i < way.Length; i++)
        {
            evening.WaitAt(way[i]);
            evening.Child.TapOnceThere(i < way.Length - 1 ? "Next" : "Serving");
        }
        evening.WaitAt(Feeding);
        evening.WaitAt(Table);
        evening.Order(recipe);
        evening.WaitAt(way[0]);
    }

    [Fact]
    public void Back_leads_one_entry_back_and_only_a_second_tap_gives_the_recipe_up()
    {
        evening.ComeIn();
        evening.Order("Salad");
        evening.WaitAt(Recipe);
        evening.Child.TapOnceThere("Next");
        Assert.Equal(new StepStage(Step.Step1, Stage.Stage2), Position);
        evening.Child.TapOnceThere("Back");
        Assert.Equal(new StepStage(Step.Step1, Stage.Stage1), Position);

        evening.Child.TapOnceThere("Next");
        evening.Child.Wait(0.5);
        evening.Child.TapOnceThere("Next");
        evening.WaitAt(Overview);
        evening.Child.TapOnceThere("Reset");
        Assert.Equal(Step.Step2, Position.Step);
        // The back key presses what shows first.
        evening.Child.Press(Key.Escape);
        evening.WaitAt(Table);
        Assert.Equal(default, Position);
    }

    [Fact]
    public void While_ingredients_are_fetched_every_station_has_a_way_back()
    {
        evening.ComeIn();
        evening.Order("Wok");
        evening.WaitAt(Stove);
        Assert.Null(evening.Child.TryFind("BackToOverview"));
        evening.Child.TapOnceThere("Next");
        evening.WaitAt(Overview);

        evening.Child.Tap(new Vector2(150, 560));
        evening.WaitAt(Fridge);
        evening.Child.TapOnceThere("BackToOverview");
        evening.WaitAt(Overview);
        Assert.Null(evening.Child.TryFind("BackToOverview"));
        evening.Child.Tap("Viewpoints/Stove/TouchArea");
        evening.WaitAt(Stove);
        evening.Child.Press(Key.Escape);
        evening.WaitAt(Overview);

        evening.Child.Tap("Viewpoints/Recipe/TouchArea");
        evening.WaitAt(Recipe);
        evening.Child.TapOnceThere("Next");
        evening.Child.Wait(0.5);
        Assert.Equal(Step.Step3, Position.Step);
        Assert.Null(evening.Child.TryFind("BackToOverview"));
    }

    private StepStage Position => evening.Resolve<StageNavigationEntities>().CurrentStepStage.Value;
}
