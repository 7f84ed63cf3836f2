using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tav.Base.Data;

/// <summary>Reads a JSON object into a plain record. A missing key or a null leaves the record's default.</summary>
public static class JsonRecord
{
    /// <exception cref="JsonException">The text is no JSON object, or a value has the wrong type.</exception>
    public static T Parse<T>(string text, JsonSerializerOptions? options = null)
    {
        try
        {
            var json =
                JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false })
                    as JsonObject
                ?? throw new JsonException("The text is no JSON object");
            RemoveNulls(json);
            return json.Deserialize<T>(options)!;
        }
        // What the library throws over half a surrogate pair, depending on where it meets it.
        catch (Exception fault) when (fault is InvalidOperationException or ArgumentException)
        {
            throw new JsonException(fault.Message, fault);
        }
    }

    private static void RemoveNulls(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            list.RemoveAll(item => item == null);
            foreach (var item in list)
                RemoveNulls(item);
        }
        if (node is not JsonObject section)
            return;
        foreach (var (key, value) in section.ToList())
            if (value == null)
                section.Remove(key);
            else
                RemoveNulls(value);
    }
}
