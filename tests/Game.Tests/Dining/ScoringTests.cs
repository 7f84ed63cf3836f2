/*
 * Checks how a dish turns into affection for its customer and experience for the player. AddDish
 * builds a dish from a short text and AddPart gives it portions. FoodEatenEvent tells who ate, and
 * FinishedEatingDishEvent, published by the test or brought about by emptying the portions,
 * settles the score, which is read from EaterComponent and GameDataSystem.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Scoring;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Heat;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Dining;

public sealed class ScoringTests : IDisposable
{
    private readonly Restaurant table = new(kernel =>
    {
        kernel.Add<GameDataSystem>();
        kernel.Add<ScoringSystem>();
        kernel.Add<EatingSystem>();
    });

    public void Dispose() => table.Dispose();

    /// <param name="foods">Apple and kiwi are liked, onion is not; "!" is burnt, "+" joins what is blended.</param>
    [Theory]
    [InlineData("Tofu", 0, 0, 6)]
    [InlineData("Apple Apple", 0, 2, 8)]
    [InlineData("Apple+Kiwi Apple", 0, 4, 8)]
    [InlineData("Apple Onion", 0, 0, 6)]
    [InlineData("Tofu! Tofu! Tofu", 0, -2, 4)]
    [InlineData("Tofu! Onion!", 0, -6, 4)]
    [InlineData("Tofu", 1, 2, 8)]
    [InlineData("Tofu", 7, 2, 8)]
    [InlineData("Tofu", 8, 0, 6)]
    public void A_dish_is_scored_by_its_kinds_of_food_and_its_salt(
        string foods,
        int salt,
        int score,
        int experience
    )
    {
        var guest = AddGuest();
        var dish = AddDish(guest, foods);
        dish.SaltyLevel.Value = salt;

        // Two portions are eaten, yet the dish is scored once.
        table.Events.Publish(new FoodEatenEvent(guest, AddPart(dish)));
        table.Events.Publish(new FoodEatenEvent(guest, AddPart(dish)));
        table.Events.Publish(new FinishedEatingDishEvent(dish));

        var (eater, data) = (guest.Require<EaterComponent>(), table.Resolve<GameDataSystem>());
        // A liked kind gives 2 and a disliked kind takes 2, however many pieces there are; a burnt
        // kind takes 2 more, and salt at 1 or 7 gives 2 but not at 0 or 8. So burnt tofu and burnt
        // onion make -2 - 2 - 2 = -6.
        Assert.Equal(
            (score, score, salt),
            (eater.CurrentAffectionLevel.Value, eater.TotalAffectionLevel.Value, eater.SaltyLevel)
        );
        // Experience follows the sign of the score: 4 below zero, 6 at zero, 8 above.
        Assert.Equal((experience, 1), (data.Score.Value, data.PlayerLevel.Value));
    }

    [Fact]
    public void A_dish_that_the_neighbour_ate_counts_as_disliked_and_is_finished_only_once()
    {
        var (guest, neighbour) = (AddGuest(), AddGuest());
        var dish = AddDish(guest, "Apple");
        DishPartComponent[] parts = [AddPart(dish), AddPart(dish)];
        // The dish belongs to the guest, but the neighbour eats from it, so the guest loses 2
        // despite liking apples.
        table.Events.Publish(new FoodEatenEvent(neighbour, parts[0]));
        table.Tick(2);

        foreach (var part in parts)
            part.PercentageRemaining.Value = 0;
        // The extra ticks leave room for the empty dish to be finished a second time, which would
        // show below as -4 and 8 instead of -2 and 4.
        table.Tick(3);

        Assert.Equal(-2, guest.Require<EaterComponent>().TotalAffectionLevel.Value);
        Assert.Equal(0, neighbour.Require<EaterComponent>().TotalAffectionLevel.Value);
        Assert.Equal(4, table.Resolve<GameDataSystem>().Score.Value);
    }

    private IEntity AddGuest() =>
        table
            .Add(
                "Guest",
                new CharacterComponent
                {
                    FoodLikes = [FoodType.Apple, FoodType.Kiwi],
                    FoodDislikes = [FoodType.Onion],
                },
                new EaterComponent(),
                new Animator()
            )
            .Get<EntityBehaviour>()!
            .Entity;

    private DishComponent AddDish(IEntity customer, string foods)
    {
        var dish = new DishComponent { Customer = customer };
        foreach (var food in foods.Split(' '))
        {
            var types = food.TrimEnd('!').Split('+').Select(Enum.Parse<FoodType>).ToList();
            // A blend such as Apple+Kiwi is one piece with two types and needs the collection
            // component. The burnt values .5 and .49 lie on either side of the limit.
            var piece = table.Add(
                food,
                types is [var only]
                    ? new FoodTypeComponent { Type = only }
                    : new FoodTypeCollectionComponent { FoodTypes = types },
                new HeatableComponent { BurntPercent = { Value = food.EndsWith('!') ? .5f : .49f } }
            );
            // What is eaten is hidden, and counts all the same.
            piece.SetActive(false);
            dish.Ingredients.Add(piece.Transform);
        }
        table.Add("Dish", dish);
        return dish;
    }

    private DishPartComponent AddPart(DishComponent dish)
    {
        // Part and dish are linked both ways: the part names its dish, and the dish lists its
        // parts.
        var part = new DishPartComponent { ParentDish = dish, PercentageRemaining = { Value = 1 } };
        table.Add("Portion", part);
        dish.DishParts.Add(part);
        return part;
    }
}
