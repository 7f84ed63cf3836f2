using Orrin;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Flow;

public sealed class MenuTests : IDisposable
{
    private readonly Evening evening = new();

    public MenuTests() => evening.ComeIn();

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_recipe_is_ordered_by_a_second_tap_or_by_itself_after_two_seconds(bool tapsTwice)
    {
        var started = 0;
        evening
            .Resolve<StreamSystem>()
            .RecipeStartedAndFaded.Subscribe(recipe => started += recipe == null ? 0 : 1);
        OpenMenu();
        evening.Child.Tap("Salad");
        evening.Child.Wait(tapsTwice ? 0.5 : 1.5);
        Assert.Null(Dish);
        if (tapsTwice)
            evening.Child.Tap("Salad");
        evening.Child.Wait(tapsTwice ? 0.2 : 1);
        Assert.Equal("Salad", Dish?.Get<DishComponent>()!.Recipe.ToString());
        Assert.Equal(0, started);
        evening.WaitAt(CameraTargetTag.Recipe);
        Assert.Equal(1, started);
    }

    [Fact]
    public void Who_closes_the_menu_or_turns_the_page_orders_nothing()
    {
        OpenMenu();
        evening.Child.Tap("Pizza");
        evening.Child.Wait(0.5);
        evening.Child.Tap("PageOn");
        evening.Child.Wait(3);
        Assert.Null(Dish);

        evening.Child.Tap("Pasta");
        evening.Child.Wait(0.5);
        evening.Child.Tap("Close");
        evening.Child.Wait(5);
        Assert.Null(Dish);
        evening.WaitAt(CameraTargetTag.Table);
        OpenMenu();
    }

    [Fact]
    public void The_book_opens_when_it_is_told_to_and_shows_only_ways_that_lead_somewhere()
    {
        var cover = evening.Child.Find("FoodMenu/Book/Left").Transform;
        var shut = cover.LocalRotation;
        evening.Resolve<IEventSystem>().Publish(new ReadyToOrderEvent());
        for (var tick = 0; tick < 10; tick++)
        {
            evening.Child.Wait(0.03);
            Assert.InRange(Turn.AngleBetween(shut, cover.LocalRotation), 0, 1);
        }

        OpenMenu();
        Assert.Equal((0, 1), (SizeOf("PageBack"), SizeOf("PageOn")));
        evening.Child.Tap("PageOn");
        evening.Child.Wait(0.5);
        Assert.Equal((1, 1), (SizeOf("PageBack"), SizeOf("PageOn")));
    }

    private float SizeOf(string button) =>
        MathF.Round(evening.Child.Find(button).Transform.LocalScale.X);

    private SceneObject? Dish =>
        evening
            .Resolve<DishEntities>()
            .Entities.FirstOrDefault()
            ?.GetComponent<DishComponent>()
            ?.SceneObject;

    private void OpenMenu()
    {
        evening.Child.TapOnceThere("Cover");
        var menu = evening.Child.Find("FoodMenu").Get<FoodMenuComponent>()!;
        evening.Child.WaitUntil(() => menu.IsOrdering.Value, "the open menu");
        evening.Child.Wait(0.5);
    }
}
