/*
 * Lists the foods and hands each one to the world as a template. An entry ties a name, a FoodType
 * and a size to the method that builds its model, such as Roots.Carrot, which is passed on here
 * without being called. Register puts the entries' Make methods under "Food/" and the name, Get
 * finds an entry by that same name, and Prepare reads the Mesh of the given entries so that they
 * are made ahead of use. The list is filled once by its initialiser, and the three methods just
 * read it.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;

namespace Saucepan.Content.Models.Foods;

/// <summary>
/// Every food there is, as templates under paths like "Food/Tomato". The number is its size: the longest side in metres,
/// a little larger than life.
/// </summary>
public static class Pantry
{
    /// <summary>
    /// The name is the key for Get and the last part of the resource path, so it has to stay
    /// unique. The FoodType does not: Lettuce and LettuceLeaf share one, as do Egg and FriedEgg,
    /// and many entries have None. A new food needs a line here to be found or registered.
    /// </summary>
    public static readonly IReadOnlyList<Food> Foods =
    [
        new("Tomato", FoodType.Tomato, .085f, Vegetables.Tomato),
        new("Broccoli", FoodType.Broccoli, .12f, Vegetables.Broccoli),
        new("Mushroom", FoodType.Mushroom, .07f, Vegetables.Mushroom),
        new("Lettuce", FoodType.Lettuce, .15f, Vegetables.Lettuce),
        new("LettuceLeaf", FoodType.Lettuce, .13f, Vegetables.LettuceLeaf),
        new("Cucumber", FoodType.Cucumber, .18f, Vegetables.Cucumber),
        new("Pepper", FoodType.None, .1f, Vegetables.Pepper),
        new("Corn", FoodType.Corn, .17f, Vegetables.Corn),
        new("Eggplant", FoodType.Eggplant, .17f, Vegetables.Eggplant),
        new("Pumpkin", FoodType.Pumpkin, .16f, Vegetables.Pumpkin),
        new("Beans", FoodType.Beans, .11f, Vegetables.Beans),
        new("Avocado", FoodType.Avocado, .1f, Vegetables.Avocado),
        new("Carrot", FoodType.Carrot, .17f, Roots.Carrot),
        new("Onion", FoodType.Onion, .085f, Roots.Onion),
        new("Potato", FoodType.Potato, .1f, Roots.Potato),
        new("Lotus", FoodType.Lotus, .16f, Roots.Lotus),
        new("Apple", FoodType.Apple, .085f, Fruits.Apple),
        new("Strawberry", FoodType.Strawberry, .055f, Fruits.Strawberry),
        new("Blueberry", FoodType.None, .025f, Fruits.Blueberry),
        new("Lemon", FoodType.None, .08f, Fruits.Lemon),
        new("Orange", FoodType.Orange, .085f, Fruits.Orange),
        new("Banana", FoodType.Banana, .17f, TropicalFruits.Banana),
        new("Kiwi", FoodType.Kiwi, .07f, TropicalFruits.Kiwi),
        new("Pineapple", FoodType.Pineapple, .2f, TropicalFruits.Pineapple),
        new("Watermelon", FoodType.Watermelon, .19f, TropicalFruits.Watermelon),
        new("Mango", FoodType.Mango, .11f, TropicalFruits.Mango),
        new("Pitaya", FoodType.Pitaya, .11f, TropicalFruits.Pitaya),
        new("Shrimp", FoodType.None, .07f, Seafood.Shrimp),
        new("Fish", FoodType.Fish, .2f, Seafood.Fish),
        new("Sausage", FoodType.Sausage, .14f, Meats.Sausage),
        new("Salami", FoodType.None, .16f, Meats.Salami),
        new("Beef", FoodType.Beef, .14f, Meats.Beef),
        new("Chicken", FoodType.None, .14f, Meats.Chicken),
        new("Bacon", FoodType.None, .15f, Meats.Bacon),
        new("Ham", FoodType.None, .11f, Meats.Ham),
        new("Egg", FoodType.Egg, .065f, Staples.Egg),
        new("FriedEgg", FoodType.Egg, .11f, Staples.FriedEgg),
        new("Tofu", FoodType.Tofu, .09f, Staples.Tofu),
        new("Cheese", FoodType.None, .12f, Staples.Cheese),
        new("Rice", FoodType.None, .12f, Staples.Rice),
        new("Dumpling", FoodType.Dumpling, .08f, Staples.Dumpling),
        new("IceCream", FoodType.None, .13f, Staples.IceCream),
        new("Bread", FoodType.None, .2f, Bakery.Bread),
        new("Toast", FoodType.None, .12f, Bakery.Toast),
        new("Dough", FoodType.None, .14f, Bakery.Dough),
        new("PastaBow", FoodType.None, .05f, Bakery.PastaBow),
        new("Penne", FoodType.None, .05f, Bakery.Penne),
        new("Fusilli", FoodType.None, .05f, Bakery.Fusilli),
        new("Spaghetti", FoodType.None, .12f, Bakery.Spaghetti),
    ];

    /// <summary>
    /// Walks the list from the top and compares names exactly, case included. An unknown name makes
    /// First throw an InvalidOperationException instead of returning null.
    /// </summary>
    public static Food Get(string name) => Foods.First(food => food.Name == name);

    /// <summary>Makes the meshes of these foods now, side by side.</summary>
    public static void Prepare(IEnumerable<Food> foods) =>
        Parallel.ForEach(foods, food => _ = food.Mesh);

    public static void Register(World world)
    {
        // food.Make is passed as a method and not called, so the loop itself builds nothing;
        // "IceCream" ends up under "Food/IceCream".
        foreach (var food in Foods)
            world.Resources.Register($"Food/{food.Name}", food.Make);
    }
}
