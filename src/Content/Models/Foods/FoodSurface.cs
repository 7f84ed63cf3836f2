using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Foods;

/// <summary>The material of one kind of food. Each kind has its own, because heat tints all of a kind together.</summary>
internal static class FoodSurface
{
    // What each turns into when it is cooked through; the last two digits say how much. Others only deepen.
    private static readonly Dictionary<string, string> Done = new()
    {
        ["Beef"] = "96634AE8",
        ["Fish"] = "F5C878E0",
        ["Sausage"] = "C2603A90",
        ["Dumpling"] = "F5DFB070",
        ["Egg"] = "FFF4DC50",
        ["Tofu"] = "F8E2A880",
        ["Cheese"] = "FFC43A70",
        ["Mushroom"] = "B8946C80",
        ["Onion"] = "EBD9A0B0",
        ["Potato"] = "F2D07C90",
        ["Lotus"] = "E2C8B080",
        ["Corn"] = "FFC01E60",
        ["Pumpkin"] = "F5861C60",
        ["Carrot"] = "FF701470",
        ["Tomato"] = "E0381C50",
        ["Pepper"] = "F5A81C40",
        ["Eggplant"] = "6E4A5C60",
        ["Broccoli"] = "2C862290",
        ["Beans"] = "37901F90",
        ["Lettuce"] = "5A962C90",
        ["Cucumber"] = "6C923470",
        ["Avocado"] = "8A964060",
        ["Apple"] = "E0A85870",
        ["Banana"] = "E8C25080",
        ["Strawberry"] = "B81E3470",
        ["Orange"] = "F58A1450",
        ["Lemon"] = "F0C82860",
        ["Kiwi"] = "94963C60",
        ["Mango"] = "FAA01C70",
        ["Pineapple"] = "E8B02860",
        ["Pitaya"] = "C83C6860",
        ["Watermelon"] = "5E8A3428",
    };

    public static Material Make(string food)
    {
        var material = Material.Food(food);
        if (Done.TryGetValue(food, out var color))
            material.Values.Set(ShaderValue.Done, Color.Hex(color));
        return material;
    }
}
