namespace Saucepan.Game.Foundation.Layering;

/// <summary>The game's layers. An object's layer decides what it collides with, who sees it and who can touch it.</summary>
public static class Layers
{
    public const string Food = "Food";
    public const string Food00 = "Food00";
    public const string Food01 = "Food01";
    public const string FoodBase = "FoodBase";

    /// <summary>All layer numbers, in order.</summary>
    public static readonly int[] Integers = [.. Enumerable.Range(0, 32)];

    // The place is the layer's number.
    private static readonly string[] Names =
    [
        "Default",
        "UI",
        "Ignore Raycast",
        "WorldUI",
        "Sprite",
        "Static",
        "Decoration",
        "Character",
        "NavMesh",
        "Kitchenware",
        "InputAnchor",
        "IgnorePhysics",
        Food,
        Food00,
        Food01,
        FoodBase,
        "Sauce",
        "DeformableSauce",
        "Body",
        "OpenKitchenHint",
        "Hotspot",
        "CarrySurface",
        "DropSurface",
    ];

    /// <summary>-1: there is no such layer.</summary>
    public static int Find(string name) => Array.IndexOf(Names, name);

    /// <summary>One bit for each of the layers that exists.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Find(name) is >= 0 and var layer)
                mask |= 1 << layer;
        return mask;
    }
}
