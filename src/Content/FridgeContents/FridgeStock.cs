using Saucepan.Content.Models.Foods;
using Saucepan.Game.Dish;
using Saucepan.Game.Kitchen.Fridge;

namespace Saucepan.Content.FridgeContents;

/// <summary>What the fridge offers, shelf by shelf.</summary>
public static class FridgeStock
{
    public const int Columns = 4;

    /// <summary>The first shelf starts just above the picture, so the best-known foods come after it.</summary>
    public static readonly IReadOnlyList<string> Foods =
    [
        .. (string[])["Pineapple", "Mango", "Kiwi", "Pitaya"],
        .. (string[])["Apple", "Banana", "Strawberry", "Orange"],
        .. (string[])["Tomato", "Cucumber", "Carrot", "Broccoli"],
        .. (string[])["Cheese", "Egg", "Mushroom", "Tofu"],
        .. (string[])["Sausage", "Beef", "Fish", "Dumpling"],
        .. (string[])["Potato", "Onion", "Corn", "Pumpkin"],
        .. (string[])["Lettuce", "Pepper", "Eggplant", "Beans"],
        .. (string[])["Lotus", "Avocado", "Lemon", "Watermelon"],
    ];

    private static readonly FoodType[] Meat =
    [
        FoodType.Sausage,
        FoodType.Beef,
        FoodType.Fish,
        FoodType.Dumpling,
    ];

    internal static readonly GlobalInventoryPreference Omnivorous = new()
    {
        FoodTypes = [.. Foods.Select(static name => FoodCatalog.Get(name).Type).Distinct()],
    };

    internal static readonly GlobalInventoryPreference Vegetarian = new()
    {
        FoodTypes = [.. Omnivorous.FoodTypes.Except(Meat)],
    };

    internal static readonly GlobalInventoryPreference Shelves = new()
    {
        FoodTypes = [FoodType.Shelf],
    };
}
