using System.Globalization;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Cutting;

public enum KnifeType
{
    PizzaKnife = 0,
    Cleaver = 1,
    BreadKnife = 2,
    Slicer = 3,
    Grater = 4,
    None = 5,
    ChefsKnife = 6,
}

public static class KnifeTypeUtilites
{
    public static readonly IReadOnlyDictionary<KnifeType, string> IDStringTable =
        NameTable.Of<KnifeType>();

    public static string AsString(this KnifeType type) =>
        IDStringTable.TryGetValue(type, out var name)
            ? name
            : ((int)type).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The knife now in the hand; the bread knife counts as the chef's knife.</summary>
public sealed record KnifeChangedEvent(KnifeType Type);
