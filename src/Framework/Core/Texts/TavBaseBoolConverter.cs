namespace Tav.Base;

public static class TavBaseBoolConverter
{
    /// <summary>Fails for everything that is neither a yes nor a no.</summary>
    public static bool ToBoolean(string text) =>
        text.ToLowerInvariant() switch
        {
            "true" or "t" or "1" => true,
            "false" or "f" or "0" or "" => false,
            _ => throw new InvalidCastException("You can't cast a weird value to a bool!"),
        };
}
