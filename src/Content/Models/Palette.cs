namespace Saucepan.Content.Models;

/// <summary>The colours of rooms and things. Walls and worktops stay pale, so that food is the brightest in view.</summary>
internal static class Palette
{
    public const string Wall = "FFE3B8",
        Cream = "FFF3E0",
        Worktop = "FFF8EA",
        White = "FFFDF6";

    /// <summary>What is cooked on: cool and a little darker than china, so that food and white dishes stand out.</summary>
    public const string Counter = "A9D2DD";

    public const string LightWood = "F2C890",
        Wood = "E9B67A",
        DarkWood = "B98050";

    public const string Mint = "8AD4C3",
        Teal = "6FC3B2",
        Sky = "A5E0EA",
        DeepSky = "8FD3E0";

    public const string Coral = "F47C68",
        LightCoral = "FF9C86",
        Pink = "F2637E",
        Yellow = "FFC94A",
        Orange = "F58A1F";

    public const string Leaf = "8BCF55",
        DeepLeaf = "5FAE3C",
        Tomato = "E8402A";

    /// <summary>Pans, hotplates, holes: never black.</summary>
    public const string Pan = "5A5260",
        Dark = "3B2A33";

    public const string Steel = "D3DEE6",
        Ink = "7A4A2B";
}
