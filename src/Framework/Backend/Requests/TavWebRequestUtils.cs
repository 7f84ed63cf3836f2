using System.Globalization;
using System.Net;
using System.Text.Encodings.Web;

namespace Tav.WebRequest;

public static class TavWebRequestUtils
{
    /// <summary>The given parameters come first, and replace those of the same key. The value of "q" is not escaped.</summary>
    public static Uri? AddParametersToUrl(Uri? uri, IReadOnlyDictionary<string, string>? parameters)
    {
        if (uri == null || parameters is not { Count: > 0 })
            return uri;
        var kept = GetUrlParameters(uri).Where(old => !parameters.ContainsKey(old.Key));
        var query = string.Join('&', parameters.Concat(kept).Select(Write));
        return uri.IsAbsoluteUri
            ? new($"{uri.GetLeftPart(UriPartial.Path)}?{query}{uri.Fragment}")
            : new($"{uri.OriginalString.Split('?')[0]}?{query}", UriKind.Relative);

        static string Write(KeyValuePair<string, string> pair) =>
            $"{pair.Key}={(pair.Key == "q" ? pair.Value : Uri.EscapeDataString(pair.Value))}";
    }

    /// <summary>A text that is no address comes back unchanged.</summary>
    public static string AddParametersToUrl(
        string url,
        IReadOnlyDictionary<string, string>? parameters
    ) =>
        AddParametersToUrl(Parse(url), parameters) switch
        {
            null => url,
            { IsAbsoluteUri: true } absolute => absolute.AbsoluteUri,
            var relative => relative.OriginalString,
        };

    /// <summary>A key without "=" has an empty value; of a key that occurs twice, the last value counts.</summary>
    public static Dictionary<string, string> GetUrlParameters(Uri uri)
    {
        var query = uri.IsAbsoluteUri
            ? uri.Query
            : uri.OriginalString.Split('?', 2).ElementAtOrDefault(1) ?? "";
        var parameters = new Dictionary<string, string>();
        // Split before decoding, or an escaped "&" would tear its value apart.
        foreach (
            var piece in query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries)
        )
        {
            var halves = piece.Split('=', 2);
            parameters[Decode(halves[0])] = halves is [_, var value] ? Decode(value) : "";
        }
        return parameters;

        static string Decode(string text) => WebUtility.UrlDecode(text).Replace("?", "");
    }

    public static Dictionary<string, string> GetUrlParameters(string url) =>
        Parse(url) is { } uri ? GetUrlParameters(uri) : [];

    /// <summary>One level only. Null is written as an empty text, and what is no text in its plain form.</summary>
    public static string DictionaryToJSONString(IReadOnlyDictionary<string, object?> values)
    {
        var members = values.Select(pair => $"{Write(pair.Key)}:{Write(pair.Value ?? "")}");
        return "{" + string.Join(',', members) + "}";

        static string? Write(object value) =>
            value is string text
                ? $"\"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(text)}\""
                : Convert.ToString(value, CultureInfo.InvariantCulture);
    }

    private static Uri? Parse(string url) =>
        Uri.TryCreate(url, UriKind.RelativeOrAbsolute, out var uri) ? uri : null;
}
