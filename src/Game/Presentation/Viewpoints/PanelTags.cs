using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>The standard panels. Each value's name is also its panel's object name; Custom is named by a path.</summary>
public enum PanelTags
{
    Custom = 0,
    InventoryPanel = 1,
    CuttingBoardPanel = 2,
    CondimentPanel = 3,
    SaucePanel = 4,
    PastaPanel = 5,
    StovePanel = 6,
    StagePanel = 7,
    SlicePanel = 8,
    OvenPanel = 9,
    FluidSaucePanel = 10,
    CheesePanel = 11,
    DressingPanel = 12,
    BladePanel = 13,
    StickPanel = 14,
    CurryPanel = 15,
    RicePanel = 16,
}

public static class PanelTagUtilities
{
    public static readonly IReadOnlyDictionary<PanelTags, string> IDStringTable =
        NameTable.Of<PanelTags>();

    public static string AsString(this PanelTags tag) => IDStringTable[tag];
}
