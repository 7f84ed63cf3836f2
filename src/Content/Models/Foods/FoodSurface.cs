using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Foods;

/// <summary>The material of one kind of food. Each kind has its own, because heat tints all of a kind together.</summary>
internal static class FoodSurface
{
    // Most foods only get warmer colours. These turn into something else; the last two digits say how much.
    private static readonly Dictionary<string, string> Done = new()
    {
        ["Beef"] = "9A5A38D0",
        ["Bacon"] = "B4532EB0",
        ["Ham"] = "E39A6CA0",
        ["Fish"] = "F4E3C880",
    };

    public static Material Make(string food)
    {
        var material = Material.Food(food);
        if (Done.TryGetValue(food, out var color))
            material.Values.Set(ShaderValue.Done, Color.Hex(color));
        return material;
    }
}
