using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>The names of the viewpoints; what belongs to one carries the same name. Content stores the numbers.</summary>
public enum CameraTargetTag
{
    Overview = 0,
    Table = 1,
    Stove = 2,
    Slice = 3,
    Recipe = 4,
    Sink = 5,
    Oven = 6,
    Fridge = 7,
    Blender = 8,
    Feeding = 9,
    Barbecue = 10,
    Cleaning = 11,
    TrashBin = 12,
    StarAward = 13,
    None = 14,
    Any = 15,
}

public static class CameraTargetUtilities
{
    public static readonly IReadOnlyDictionary<CameraTargetTag, string> IDStringTable =
        NameTable.Of<CameraTargetTag>();

    public static string AsString(this CameraTargetTag tag) => IDStringTable[tag];
}
