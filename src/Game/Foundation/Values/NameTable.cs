namespace Saucepan.Game.Foundation.Values;

/// <summary>The fixed texts of an enumeration's values, made once so that nobody builds them again.</summary>
public static class NameTable
{
    public static IReadOnlyDictionary<T, string> Of<T>()
        where T : struct, Enum =>
        Enum.GetValues<T>().ToDictionary(value => value, value => value.ToString());
}
