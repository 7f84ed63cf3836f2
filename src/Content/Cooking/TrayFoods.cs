using Saucepan.Content.Models.Foods;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Content.Cooking;

/// <summary>A food that goes into the trays. Angles are in degrees, for a camera that looks along −z.</summary>
/// <param name="BestSide">How it is turned under the finger and in its icon.</param>
/// <param name="CutAxis">Slices across this axis show its inside best.</param>
public sealed record TrayFood(string Name, Vector3 BestSide, Vector3 CutAxis)
{
    /// <summary>How it lies when it is dropped alone.</summary>
    public Vector3 Resting { get; init; } = new(0, BestSide.Y, 0);

    /// <summary>The slice that its icon shows, in shares of its length along <see cref="CutAxis"/>.</summary>
    public (float From, float To) Slice { get; init; } = (.38f, .5f);

    public Food Model => FoodCatalog.Get(Name);
}

/// <summary>The foods that the child cooks with. The template of each is "Foods/" and its name.</summary>
public static class TrayFoods
{
    private static readonly Vector3 X = Vector3.UnitX,
        Y = Vector3.UnitY,
        Z = Vector3.UnitZ;

    public static readonly IReadOnlyList<TrayFood> All =
    [
        new("Tomato", new(0, 0, -8), Y),
        new("Carrot", new(0, 15, 30), X),
        new("Cucumber", new(0, 15, 30), X),
        new("Pepper", new(-10, 0, -12), Z) { Slice = (0, .45f) },
        new("Broccoli", new(-20, 0, -14), Z) { Resting = new(0, 0, -70), Slice = (0, .72f) },
        new("Lettuce", new(0, 0, 0), Y) { Slice = (.2f, .6f) },
        new("Corn", new(0, 15, 30), X) { Slice = (.08f, .24f) },
        new("Eggplant", new(0, 15, 30), X),
        new("Pumpkin", new(0, 0, -6), Z),
        new("Beans", new(35, 15, 25), X),
        new("Avocado", new(0, 15, 25), Z),
        new("Mushroom", new(-25, 0, -14), Z) { Slice = (.25f, .5f) },
        new("Onion", new(-15, 0, -12), Y),
        new("Potato", new(0, 20, 15), X),
        new("Lotus", new(22, 0, 12), Y) { Slice = (.2f, .55f) },
        new("Apple", new(-10, 0, -8), Z),
        new("Strawberry", new(-15, 0, -18), Z),
        new("Banana", new(20, 0, 15), X),
        new("Orange", new(0, 0, -10), Y),
        new("Lemon", new(0, 10, 22), X),
        new("Kiwi", new(0, 15, 20), X),
        new("Mango", new(0, 10, 20), Z),
        new("Pineapple", new(-20, 0, -20), Y) { Resting = new(0, 0, -80) },
        new("Watermelon", new(0, 15, 10), X),
        new("Pitaya", new(-15, 0, -18), Y),
        new("Egg", new(-20, 0, -15), Z) { Resting = new(0, 0, -80) },
        new("Cheese", new(0, 0, 0), X),
        new("Tofu", new(0, 30, 0), X) { Slice = (.2f, .6f) },
        new("Sausage", new(15, 15, 25), X),
        new("Beef", new(25, 15, 0), X) { Slice = (.55f, .8f) },
        new("Fish", new(20, 10, 15), X),
        new("Dumpling", new(0, 0, 0), X),
    ];

    public static TrayFood Get(string name) => All.First(food => food.Name == name);

    /// <summary>No turn for foods that are not listed.</summary>
    public static Vector3 BestSideOf(string name) =>
        All.FirstOrDefault(food => food.Name == name)?.BestSide ?? Vector3.Zero;

    /// <summary>For the drop points. They go by type, so the foods without one share the entry of the first.</summary>
    internal static InputAnchorConfig RestingAngles()
    {
        var angles = new InputAnchorConfig();
        foreach (var food in All)
            angles.TryAdd(food.Model.Type, food.Resting);
        return angles;
    }
}
