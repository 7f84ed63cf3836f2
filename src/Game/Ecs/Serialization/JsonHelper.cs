using System.Text.Json;

namespace Orrin;

/// <summary>Writes a list as an object with the one member "Items".</summary>
public static class JsonHelper
{
    public static string ToJson<T>(T[] items) => JsonSerializer.Serialize(new Wrapper<T>(items));

    public static T[] FromJson<T>(string text) =>
        JsonSerializer.Deserialize<Wrapper<T>>(text)?.Items ?? [];

    private sealed record Wrapper<T>(T[] Items);
}
