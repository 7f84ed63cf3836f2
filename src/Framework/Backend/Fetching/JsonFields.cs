using System.Text.Json;

namespace Tav.Base;

/// <summary>Reads the fields of a server's JSON. What is missing or of the wrong form takes its default.</summary>
internal static class JsonFields
{
    /// <summary>Of the kind Undefined where there is no such field.</summary>
    public static JsonElement Field(this JsonElement parent, string key)
    {
        try
        {
            return
                parent.ValueKind == JsonValueKind.Object
                && parent.TryGetProperty(key, out var found)
                ? found
                : default;
        }
        catch (InvalidOperationException)
        {
            return default;
        }
    }

    public static string Text(this JsonElement parent, string key)
    {
        try
        {
            return parent.Field(key) is { ValueKind: JsonValueKind.String } text
                ? text.GetString()!
                : "";
        }
        // JSON can spell half of a surrogate pair, which the reader refuses only now.
        catch (InvalidOperationException)
        {
            return "";
        }
    }

    /// <summary>By name alone, in any case. Enum.TryParse would also take "2" and "AU,CN".</summary>
    public static T Named<T>(this JsonElement parent, string key)
        where T : struct, Enum
    {
        var name = parent.Text(key);
        return Array.Find(
            Enum.GetValues<T>(),
            value => name.Equals(value.ToString(), StringComparison.OrdinalIgnoreCase)
        );
    }
}
