using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tav.Base.Data;

/// <summary>Lays one JSON object over another: objects are merged key by key, null changes nothing, all else replaces.</summary>
internal static class JsonOverlay
{
    /// <exception cref="JsonException">One of the texts is no JSON object.</exception>
    public static string Apply(string lower, string? upper) =>
        upper == null ? lower : Merge(Parse(lower), Parse(upper)).ToJsonString();

    private static JsonObject Merge(JsonObject lower, JsonObject upper)
    {
        foreach (var (key, value) in upper)
            if (value is JsonObject section)
                lower[key] = Merge(lower[key]?.DeepClone() as JsonObject ?? [], section);
            else if (value != null)
                lower[key] = value.DeepClone();
        return lower;
    }

    private static JsonObject Parse(string text) =>
        JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false })
            as JsonObject
        ?? throw new JsonException("The text is no JSON object");
}
