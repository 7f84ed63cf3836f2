using Saucepan.Game.Dish;

namespace Saucepan.Content.Models.Foods;

/// <summary>Every food there is, with its size: the longest side in metres, a little larger than life.</summary>
public static class FoodCatalog
{
    public static readonly IReadOnlyList<Food> Foods =
    [
        new("Tomato", FoodType.Tomato, .075f, Vegetables.Tomato),
        new("Broccoli", FoodType.Broccoli, .1f, Greens.Broccoli),
        new("Mushroom", FoodType.Mushroom, .055f, Vegetables.Mushroom),
        new("Lettuce", FoodType.Lettuce, .18f, Greens.Lettuce),
        new("LettuceLeaf", FoodType.Lettuce, .13f, Greens.LettuceLeaf),
        new("Cucumber", FoodType.Cucumber, .18f, Greens.Cucumber),
        new("Pepper", FoodType.None, .1f, Vegetables.Pepper),
        new("Corn", FoodType.Corn, .18f, Vegetables.Corn),
        new("Eggplant", FoodType.Eggplant, .17f, Vegetables.Eggplant),
        new("Pumpkin", FoodType.Pumpkin, .19f, Vegetables.Pumpkin),
        new("Beans", FoodType.Beans, .13f, Greens.Beans),
        new("Avocado", FoodType.Avocado, .1f, Greens.Avocado),
        new("Carrot", FoodType.Carrot, .17f, Roots.Carrot),
        new("Onion", FoodType.Onion, .08f, Roots.Onion),
        new("Potato", FoodType.Potato, .09f, Roots.Potato),
        new("Lotus", FoodType.Lotus, .14f, Roots.Lotus),
        new("Apple", FoodType.Apple, .075f, Fruits.Apple),
        new("Strawberry", FoodType.Strawberry, .045f, Fruits.Strawberry),
        new("Blueberry", FoodType.None, .025f, Fruits.Blueberry),
        new("Lemon", FoodType.None, .08f, Fruits.Lemon),
        new("Orange", FoodType.Orange, .08f, Fruits.Orange),
        new("Banana", FoodType.Banana, .17f, TropicalFruits.Banana),
        new("Kiwi", FoodType.Kiwi, .065f, TropicalFruits.Kiwi),
        new("Pineapple", FoodType.Pineapple, .24f, TropicalFruits.Pineapple),
        new("Watermelon", FoodType.Watermelon, .22f, TropicalFruits.Watermelon),
        new("Mango", FoodType.Mango, .11f, TropicalFruits.Mango),
        new("Pitaya", FoodType.Pitaya, .12f, TropicalFruits.Pitaya),
        new("Fish", FoodType.Fish, .2f, Seafood.Fish),
        new("Sausage", FoodType.Sausage, .14f, Meats.Sausage),
        new("Beef", FoodType.Beef, .15f, Meats.Beef),
        new("Chicken", FoodType.None, .14f, Meats.Chicken),
        new("Egg", FoodType.Egg, .06f, Staples.Egg),
        new("Tofu", FoodType.Tofu, .1f, Staples.Tofu),
        new("Cheese", FoodType.None, .12f, Staples.Cheese),
        new("Rice", FoodType.None, .12f, Staples.Rice),
        new("Dumpling", FoodType.Dumpling, .06f, Staples.Dumpling),
        new("Bread", FoodType.None, .2f, Bakery.Bread),
        new("Toast", FoodType.None, .12f, Bakery.Toast),
        new("Dough", FoodType.None, .14f, Bakery.Dough),
    ];

    public static Food Get(string name) => Foods.First(food => food.Name == name);

    /// <summary>Makes the meshes of these foods now, side by side.</summary>
    public static void Prepare(IEnumerable<Food> foods) =>
        Parallel.ForEach(foods, food => _ = food.Mesh);
}
