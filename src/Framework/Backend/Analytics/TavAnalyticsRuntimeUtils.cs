/*
 * Turns analytics parameters into JSON, string pairs or log text, formatting values with the
 * invariant culture so the device's language can't change a decimal point. DictionaryToJSONString
 * is the main path: ToJson picks a form for each value, and Quote escapes keys and texts. Nothing
 * is kept between calls, and a null dictionary gives "{}" as JSON or an empty log text.
 */
using System.Collections;
using System.Globalization;
using System.Text.Encodings.Web;

namespace Tav.Analytics;

/// <summary>A parameter that is JSON already, and is written as it stands.</summary>
public sealed record TavAnalyticsJsonStringObject(string StringValue);

/// <summary>Parameters as text, the same in every language.</summary>
public static class TavAnalyticsRuntimeUtils
{
    public static string DictionaryToJSONString(Dictionary<string, object>? parameters) =>
        $"{{{string.Join(',', (parameters ?? []).Select(pair => $"{Quote(pair.Key)}:{ToJson(pair.Value)}"))}}}";

    /// <summary>For log lines.</summary>
    public static string DictionaryToString<TValue>(Dictionary<string, TValue>? parameters) =>
        string.Concat((parameters ?? []).Select(pair => $" - {pair.Key} = {TextOf(pair.Value)} "));

    /// <summary>Every element becomes a text, whatever its type.</summary>
    public static string ConvertCollectionToJSONArrayString(IEnumerable collection) =>
        $"[{string.Join(',', collection.Cast<object?>().Select(item => item == null ? "null" : Quote(TextOf(item))))}]";

    /// <summary>
    /// Values go through TextOf, not ToJson, so true becomes "True" and null becomes an empty text.
    /// </summary>
    public static Dictionary<string, string> GetStringObjectDictAsStringString(
        Dictionary<string, object> parameters
    ) => parameters.ToDictionary(pair => pair.Key, pair => TextOf(pair.Value));

    /// <summary>Never overwrites a parameter.</summary>
    public static void AppendParametersToDictionary(
        Dictionary<string, object>? destination,
        Dictionary<string, object>? source
    )
    {
        if (destination == null || source == null)
            return;
        // The destination's value wins: adding {a: 2, b: 3} to {a: 1} leaves {a: 1, b: 3} and logs
        // an error for a.
        foreach (var (key, value) in source)
            if (!destination.TryAdd(key, value))
                TavAnalyticsLogger.LogError(
                    nameof(TavAnalyticsRuntimeUtils),
                    $"Can't add parameter: {key} since it already exists."
                );
    }

    internal static string TextOf(object? value) =>
        Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    internal static bool IsCollection(object? value) => value is IEnumerable and not string;

    /// <summary>JSON has no such numbers, so they are written as text.</summary>
    internal static bool IsInfiniteOrNaN(object? value) =>
        value is double wide && !double.IsFinite(wide)
        || value is float narrow && !float.IsFinite(narrow);

    /// <summary>
    /// The order of the cases matters: a string is also an IEnumerable and would otherwise become
    /// an array of characters. The last case lowers the text because .NET writes True where JSON
    /// needs true; 1E+20 becomes 1e+20, which is still a valid number.
    /// </summary>
    private static string ToJson(object? value) =>
        value switch
        {
            null => "null",
            string text => Quote(text),
            DateTime date => Quote(date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)),
            IEnumerable collection => ConvertCollectionToJSONArrayString(collection),
            TavAnalyticsJsonStringObject json => json.StringValue,
            _ when IsInfiniteOrNaN(value) => Quote(TextOf(value)),
            _ => TextOf(value).ToLowerInvariant(),
        };

    /// <summary>
    /// Quotation marks, backslashes and control characters are escaped, while most non-Latin
    /// letters stay readable.
    /// </summary>
    private static string Quote(string text) =>
        $"\"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(text)}\"";
}
