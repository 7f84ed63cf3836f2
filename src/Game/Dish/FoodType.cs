using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish;

/// <summary>
/// Which food something is. The values for shelves, baskets and placeholders mark places in the fridge. Stored texts
/// hold the numbers, so they must not change.
/// </summary>
public enum FoodType
{
    None = 0,
    Apple = 1,
    Broccoli = 2,
    Eggplant = 3,
    Mushroom = 4,
    Sausage = 5,
    Tomato = 6,
    Carrot = 7,
    Piece = 8,
    Cucumber = 9,
    Avocado = 10,
    Beef = 11,
    Beans = 12,
    Egg = 13,
    Lotus = 14,
    Onion = 15,
    Pumpkin = 16,
    Fish = 17,
    Pineapple = 18,
    Corn = 19,
    Potato = 20,
    Lettuce = 21,
    Tofu = 22,
    Shelf = 23,
    Dumpling = 24,
    ShopVegetable = 25,
    ShopMeat = 26,
    IngredientsBasket = 27,
    ShelfPlaceholder = 28,
    Banana = 29,
    Kiwi = 30,
    Mango = 31,
    Orange = 32,
    Pitaya = 33,
    Strawberry = 34,
    Watermelon = 35,
    SmoothieBasket = 36,
    EmptyPlaceholder = 37,
    IngredientsBasketPlaceholder = 38,
    SmoothieBasketPlaceholder = 39,
    IngredientsAndSmoothieBaskets = 40,
}

public sealed class FoodTypeComponent : ComponentBehaviour
{
    [Persistent]
    public FoodType Type;
}

/// <summary>For what consists of several foods: a blended piece has all that were in the jar.</summary>
public sealed class FoodTypeCollectionComponent : ComponentBehaviour
{
    [Persistent]
    public List<FoodType> FoodTypes = [];
}
