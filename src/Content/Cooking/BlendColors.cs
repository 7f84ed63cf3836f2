using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Cooking;

/// <summary>The colour that each food gives to a blend.</summary>
internal static class BlendColors
{
    // Where the most typical colour of the flesh would mix into something pale, or not be recognised.
    private static readonly Dictionary<string, string> Tuned = new()
    {
        ["Strawberry"] = "F53C6C",
        ["Banana"] = "FFE7A6",
        ["Watermelon"] = "F53E4E",
        ["Kiwi"] = "8CC83C",
        ["Pitaya"] = "E8489A",
        ["Orange"] = "FF9A1E",
        ["Lemon"] = "FAE45A",
        ["Tomato"] = "EC4630",
    };

    public static Color Of(Food food) =>
        Tuned.TryGetValue(food.Name, out var color) ? Color.Hex(color) : food.FindFleshColor();
}
