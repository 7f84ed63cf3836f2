using Saucepan.Game.Dish;
using static Saucepan.Game.Cutting.Pieces.SliceDirection;

namespace Saucepan.Content.Models.Foods;

/// <summary>Every food there is. Its size is the longest side in metres, a little larger than life.</summary>
public static class FoodCatalog
{
    public static readonly IReadOnlyList<Food> Foods =
    [
        new("Tomato", FoodType.Tomato, .075f, Vegetables.Tomato)
        {
            BestSide = new(0, 0, -8),
            Slicing = new(Down, 5, .42f),
            Splash = (CutSplash.Seeds, CutSplash.Juice),
            Cooked = "E0381C50",
            Blended = "EC4630",
        },
        new("Broccoli", FoodType.Broccoli, .1f, Greens.Broccoli)
        {
            BestSide = new(-20, 0, -14),
            Resting = new(0, 0, -70),
            Slicing = new(Backward, 4, ShredEdge: "4E9F34"),
            Splash = (CutSplash.Crumbs, CutSplash.Leaves),
            Cooked = "2C862290",
        },
        new("Mushroom", FoodType.Mushroom, .055f, Vegetables.Mushroom)
        {
            BestSide = new(-25, 0, -14),
            Slicing = new(Backward, 4),
            Cooked = "B8946C80",
        },
        new("Lettuce", FoodType.Lettuce, .18f, Greens.Lettuce)
        {
            BestSide = new(0, 0, 0),
            Slicing = new(Down, 5, .45f, "6DBB42"),
            Splash = (CutSplash.Leaves, CutSplash.Spray),
            Cooked = "5A962C90",
        },
        new("LettuceLeaf", FoodType.Lettuce, .13f, Greens.LettuceLeaf)
        {
            Splash = (CutSplash.Leaves, CutSplash.Spray),
        },
        new("Cucumber", FoodType.Cucumber, .18f, Greens.Cucumber)
        {
            BestSide = new(0, 15, 30),
            Slicing = new(Left, 8, ShredEdge: "3F8F38"),
            Splash = (CutSplash.Juice, CutSplash.Seeds),
            Cooked = "6C923470",
        },
        new("Pepper", FoodType.None, .1f, Vegetables.Pepper)
        {
            BestSide = new(-10, 0, -12),
            Slicing = new(Down, 5, .36f, "F5B21C"),
            Splash = (CutSplash.Seeds, CutSplash.Juice),
            Cooked = "F5A81C40",
        },
        new("Corn", FoodType.Corn, .18f, Vegetables.Corn)
        {
            BestSide = new(0, 15, 30),
            Slicing = new(Left, 6, .4f),
            Splash = (CutSplash.Seeds, CutSplash.Crumbs),
            Cooked = "FFC01E60",
        },
        new("Eggplant", FoodType.Eggplant, .17f, Vegetables.Eggplant)
        {
            BestSide = new(0, 15, 30),
            Slicing = new(Left, 7, .3f, "6B3F86"),
            Splash = (CutSplash.Juice, CutSplash.Seeds),
            Cooked = "6E4A5C60",
        },
        new("Pumpkin", FoodType.Pumpkin, .19f, Vegetables.Pumpkin)
        {
            BestSide = new(0, 0, -6),
            Slicing = new(Backward, 6, .45f, "F07A18"),
            Splash = (CutSplash.Seeds, CutSplash.Juice),
            Cooked = "F5861C60",
        },
        new("Beans", FoodType.Beans, .13f, Greens.Beans)
        {
            BestSide = new(35, 15, 25),
            Slicing = new(Backward, 3),
            Splash = (CutSplash.Leaves, CutSplash.Spray),
            Cooked = "37901F90",
        },
        new("Avocado", FoodType.Avocado, .1f, Greens.Avocado)
        {
            BestSide = new(0, 15, 25),
            Slicing = new(Backward, 4),
            Cooked = "8A964060",
        },
        new("Carrot", FoodType.Carrot, .17f, Roots.Carrot)
        {
            BestSide = new(0, 15, 30),
            Slicing = new(Left, 6, ShredEdge: "F5741A"),
            Splash = (CutSplash.Crumbs, CutSplash.Leaves),
            Cooked = "FF701470",
        },
        new("Onion", FoodType.Onion, .08f, Roots.Onion)
        {
            BestSide = new(-15, 0, -12),
            Slicing = new(Down, 5, .42f, "E3B878"),
            Splash = (CutSplash.Spray, CutSplash.Crumbs),
            Cooked = "EBD9A0B0",
        },
        new("Potato", FoodType.Potato, .09f, Roots.Potato)
        {
            BestSide = new(0, 20, 15),
            Slicing = new(Left, 6, ShredEdge: "DDB468"),
            Splash = (CutSplash.Spray, CutSplash.Crumbs),
            Cooked = "F2D07C90",
        },
        new("Lotus", FoodType.Lotus, .14f, Roots.Lotus)
        {
            BestSide = new(22, 0, 12),
            Slicing = new(Down, 4, ShredEdge: "D9B48A"),
            Splash = (CutSplash.Spray, CutSplash.Crumbs),
            Cooked = "E2C8B080",
        },
        new("Apple", FoodType.Apple, .075f, Fruits.Apple)
        {
            BestSide = new(-10, 0, -8),
            Slicing = new(Backward, 5, ShredEdge: "E8503C"),
            Splash = (CutSplash.Juice, CutSplash.Seeds),
            Cooked = "E0A85870",
        },
        new("Strawberry", FoodType.Strawberry, .06f, Fruits.Strawberry)
        {
            BestSide = new(-15, 0, -18),
            Slicing = new(Backward, 3),
            Splash = (CutSplash.Juice, CutSplash.Leaves),
            Cooked = "B81E3470",
            Blended = "F53C6C",
        },
        new("Blueberry", FoodType.None, .025f, Fruits.Blueberry)
        {
            Splash = (CutSplash.Juice, CutSplash.Spray),
        },
        new("Lemon", FoodType.None, .08f, Fruits.Lemon)
        {
            BestSide = new(0, 10, 22),
            Slicing = new(Left, 5),
            Splash = (CutSplash.Juice, CutSplash.Spray),
            Cooked = "F0C82860",
            Blended = "FAE45A",
        },
        new("Orange", FoodType.Orange, .08f, Fruits.Orange)
        {
            BestSide = new(0, 0, -10),
            Slicing = new(Down, 5, .45f),
            Splash = (CutSplash.Juice, CutSplash.Spray),
            Cooked = "F58A1450",
            Blended = "FF9A1E",
        },
        new("Banana", FoodType.Banana, .17f, TropicalFruits.Banana)
        {
            BestSide = new(20, 0, 15),
            Slicing = new(Left, 7),
            Cooked = "E8C25080",
            Blended = "FFE7A6",
        },
        new("Kiwi", FoodType.Kiwi, .065f, TropicalFruits.Kiwi)
        {
            BestSide = new(0, 15, 20),
            Slicing = new(Left, 5),
            Splash = (CutSplash.Juice, CutSplash.Seeds),
            Cooked = "94963C60",
            Blended = "8CC83C",
        },
        new("Pineapple", FoodType.Pineapple, .24f, TropicalFruits.Pineapple)
        {
            BestSide = new(-20, 0, -20),
            Resting = new(0, 0, -80),
            Slicing = new(Down, 6, .3f),
            Splash = (CutSplash.Juice, CutSplash.Leaves),
            Cooked = "E8B02860",
        },
        new("Watermelon", FoodType.Watermelon, .22f, TropicalFruits.Watermelon)
        {
            BestSide = new(0, 15, 10),
            Slicing = new(Left, 6, ShredEdge: "FF8A8A"),
            Splash = (CutSplash.Seeds, CutSplash.Juice),
            Cooked = "5E8A3428",
            Blended = "F53E4E",
        },
        new("Mango", FoodType.Mango, .11f, TropicalFruits.Mango)
        {
            BestSide = new(0, 10, 20),
            Slicing = new(Backward, 4, ShredEdge: "FF9A24"),
            Splash = (CutSplash.Juice, CutSplash.Spray),
            Cooked = "FAA01C70",
        },
        new("Pitaya", FoodType.Pitaya, .12f, TropicalFruits.Pitaya)
        {
            BestSide = new(-15, 0, -18),
            Slicing = new(Down, 5, .42f),
            Splash = (CutSplash.Juice, CutSplash.Seeds),
            Cooked = "C83C6860",
            Blended = "E8489A",
        },
        new("Fish", FoodType.Fish, .2f, Seafood.Fish)
        {
            BestSide = new(20, 10, 15),
            Slicing = new(Left, 6),
            Splash = (CutSplash.Juice, CutSplash.Spray),
            Cooked = "F5C878E0",
        },
        new("Sausage", FoodType.Sausage, .14f, Meats.Sausage)
        {
            BestSide = new(15, 15, 25),
            Slicing = new(Left, 7),
            Cooked = "C2603A90",
        },
        new("Beef", FoodType.Beef, .15f, Meats.Beef)
        {
            BestSide = new(25, 15, 0),
            Slicing = new(Down, 4),
            Splash = (CutSplash.Juice, CutSplash.Spray),
            Cooked = "96634AE8",
            BrownsAllOver = true,
        },
        new("Chicken", FoodType.None, .14f, Meats.Chicken),
        new("Egg", FoodType.Egg, .06f, Staples.Egg)
        {
            BestSide = new(-20, 0, -15),
            Resting = new(0, 0, -80),
            Slicing = new(Backward, 4),
            Cooked = "FFF4DC50",
        },
        new("Tofu", FoodType.Tofu, .1f, Staples.Tofu)
        {
            BestSide = new(0, 30, 0),
            Slicing = new(Left, 5, ShredEdge: "EFE2C4"),
            Cooked = "F8E2A880",
        },
        new("Cheese", FoodType.None, .12f, Staples.Cheese)
        {
            BestSide = new(0, 0, 0),
            Slicing = new(Down, 4, ShredEdge: "FFB42A"),
            Cooked = "FFC43A70",
        },
        new("Rice", FoodType.None, .12f, Staples.Rice),
        new("Dumpling", FoodType.Dumpling, .06f, Staples.Dumpling)
        {
            BestSide = new(0, 0, 0),
            Slicing = new(Left, 3),
            Cooked = "F5DFB070",
        },
        new("Bread", FoodType.None, .2f, Bakery.Bread),
        new("Toast", FoodType.None, .12f, Bakery.Toast),
        new("Dough", FoodType.None, .14f, Bakery.Dough),
    ];

    public static Food Get(string name) => Foods.First(food => food.Name == name);

    /// <summary>Makes the meshes of these foods now, side by side.</summary>
    public static void Prepare(IEnumerable<Food> foods) =>
        Parallel.ForEach(foods, food => _ = food.Mesh);
}
