using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Foods;

/// <summary>Every food there is, with its size: the longest side in metres. Foods are a little larger than life.</summary>
public static class Pantry
{
    public static readonly IReadOnlyList<PantryEntry> Entries =
    [
        new("Tomato", .085f, Vegetables.Tomato),
        new("Broccoli", .12f, Vegetables.Broccoli),
        new("Mushroom", .07f, Vegetables.Mushroom),
        new("Lettuce", .15f, Vegetables.Lettuce),
        new("LettuceLeaf", .13f, Vegetables.LettuceLeaf),
        new("Cucumber", .18f, Vegetables.Cucumber),
        new("Pepper", .1f, Vegetables.Pepper),
        new("Corn", .17f, Vegetables.Corn),
        new("Eggplant", .17f, Vegetables.Eggplant),
        new("Pumpkin", .16f, Vegetables.Pumpkin),
        new("Beans", .11f, Vegetables.Beans),
        new("Avocado", .1f, Vegetables.Avocado),
        new("Carrot", .17f, Roots.Carrot),
        new("Onion", .085f, Roots.Onion),
        new("Potato", .1f, Roots.Potato),
        new("Lotus", .16f, Roots.Lotus),
        new("Apple", .085f, Fruits.Apple),
        new("Strawberry", .055f, Fruits.Strawberry),
        new("Blueberry", .025f, Fruits.Blueberry),
        new("Lemon", .08f, Fruits.Lemon),
        new("Orange", .085f, Fruits.Orange),
        new("Banana", .17f, TropicalFruits.Banana),
        new("Kiwi", .07f, TropicalFruits.Kiwi),
        new("Pineapple", .2f, TropicalFruits.Pineapple),
        new("Watermelon", .19f, TropicalFruits.Watermelon),
        new("Mango", .11f, TropicalFruits.Mango),
        new("Pitaya", .11f, TropicalFruits.Pitaya),
        new("Shrimp", .07f, Seafood.Shrimp),
        new("Fish", .2f, Seafood.Fish),
        new("Sausage", .14f, Meats.Sausage),
        new("Salami", .16f, Meats.Salami),
        new("Beef", .14f, Meats.Beef),
        new("Chicken", .14f, Meats.Chicken),
        new("Bacon", .15f, Meats.Bacon),
        new("Ham", .11f, Meats.Ham),
        new("Egg", .065f, Staples.Egg),
        new("FriedEgg", .11f, Staples.FriedEgg),
        new("Tofu", .09f, Staples.Tofu),
        new("Cheese", .12f, Staples.Cheese),
        new("Rice", .12f, Staples.Rice),
        new("Dumpling", .08f, Staples.Dumpling),
        new("IceCream", .13f, Staples.IceCream),
        new("Bread", .2f, Bakery.Bread),
        new("Toast", .12f, Bakery.Toast),
        new("Dough", .14f, Bakery.Dough),
        new("PastaBow", .05f, Bakery.PastaBow),
        new("Penne", .05f, Bakery.Penne),
        new("Fusilli", .05f, Bakery.Fusilli),
        new("Spaghetti", .12f, Bakery.Spaghetti),
    ];
}

public sealed record PantryEntry(string Name, float Size, Func<FoodModel> Model)
{
    private readonly Lazy<Mesh> mesh = new(() => Model().Build(Name, Size));

    /// <summary>Made when it is first asked for, on any thread.</summary>
    public Mesh Mesh => mesh.Value;
}
