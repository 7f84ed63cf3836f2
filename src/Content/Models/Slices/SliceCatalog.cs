using static Saucepan.Game.Cutting.Pieces.SliceDirection;

namespace Saucepan.Content.Models.Slices;

/// <summary>How each food of the fridge is sliced and grated.</summary>
public static class SliceCatalog
{
    public static readonly IReadOnlyList<SlicedFood> Foods =
    [
        new("Watermelon", Left, 6, shredEdge: "FF8A8A"),
        new("Pumpkin", Backward, 6, .45f, "F07A18"),
        new("Lettuce", Down, 5, .45f, "6DBB42"),
        new("Lotus", Down, 4, shredEdge: "D9B48A"),
        new("Pineapple", Down, 6, .3f),
        new("Mango", Backward, 4, shredEdge: "FF9A24"),
        new("Pitaya", Down, 5, .42f),
        new("Cheese", Down, 4, shredEdge: "FFB42A"),
        new("Broccoli", Backward, 4, shredEdge: "4E9F34"),
        new("Avocado", Backward, 4),
        new("Pepper", Down, 5, .36f, "F5B21C"),
        new("Tofu", Left, 5, shredEdge: "EFE2C4"),
        new("Beans", Backward, 3),
        new("Beef", Down, 4),
        new("Orange", Down, 5, .45f),
        new("Apple", Backward, 5, shredEdge: "E8503C"),
        new("Tomato", Down, 5, .42f),
        new("Onion", Down, 5, .42f, "E3B878"),
        new("Potato", Left, 6, shredEdge: "DDB468"),
        new("Eggplant", Left, 7, .3f, "6B3F86"),
        new("Fish", Left, 6),
        new("Lemon", Left, 5),
        new("Kiwi", Left, 5),
        new("Egg", Backward, 4),
        new("Mushroom", Backward, 4),
        new("Corn", Left, 6, .4f),
        new("Cucumber", Left, 8, shredEdge: "3F8F38"),
        new("Carrot", Left, 6, shredEdge: "F5741A"),
        new("Banana", Left, 7),
        new("Sausage", Left, 7),
        new("Dumpling", Left, 3),
        new("Strawberry", Backward, 3),
    ];

    /// <summary>Null for a food that only knives cut.</summary>
    public static SlicedFood? Find(string name) => Foods.FirstOrDefault(food => food.Name == name);
}
