using Saucepan.Content.Models.Foods;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Content.Cooking;

/// <summary>The foods that the child cooks with. The template of each is "Foods/" and its name.</summary>
public static class TrayFoods
{
    public static readonly IReadOnlyList<Food> All =
    [
        .. FoodCatalog.Foods.Where(static food => food.Slicing != null),
    ];

    /// <summary>For the drop points. They go by type, so the foods without one share the entry of the first.</summary>
    internal static InputAnchorConfig RestingAngles()
    {
        var angles = new InputAnchorConfig();
        foreach (var food in All)
            angles.TryAdd(food.Type, food.Resting ?? new(0, food.BestSide.Y, 0));
        return angles;
    }
}
