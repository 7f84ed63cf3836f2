using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Recipes.Pasta;

public enum PastaBoxType
{
    None = 0,
    Plastic = 100,
    Paper = 200,
}

/// <summary>What a pasta package is made of, which decides how it sounds.</summary>
public sealed class PastaBoxComponent : ComponentBehaviour
{
    [Persistent]
    public PastaBoxType Type;
}

public static class PastaBoxUtilities
{
    private static readonly IReadOnlyDictionary<PastaBoxType, string> Names =
        NameTable.Of<PastaBoxType>();

    public static string AsString(this PastaBoxType type) => Names[type];
}
