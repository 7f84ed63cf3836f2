using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Heat;

public enum HeatType
{
    None = 0,
    Boil = 1,
    Fry = 2,
    Steam = 3,
    Deepfry = 4,
    DeepfryPot = 5,
    Grill = 6,
}

public sealed class HeatTypeReactiveProperty(HeatType initial) : ReactiveValue<HeatType>(initial)
{
    public HeatTypeReactiveProperty()
        : this(HeatType.None) { }
}

public static class HeatTypeUtilities
{
    private static readonly IReadOnlyDictionary<HeatType, string> Names = NameTable.Of<HeatType>();

    public static string AsString(this HeatType type) =>
        Names.GetValueOrDefault(type) ?? type.ToString();
}
