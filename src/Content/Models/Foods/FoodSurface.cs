using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Foods;

/// <summary>The material of one kind of food. Each kind has its own, because heat tints all of a kind together.</summary>
internal static class FoodSurface
{
    public static Material Make(string name, string? cooked = null)
    {
        var material = Material.Food(name);
        if (cooked != null)
            material.Values.Set(ShaderValue.Done, Color.Hex(cooked));
        return material;
    }
}
