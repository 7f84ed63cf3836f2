using System.Collections.Concurrent;

namespace Orrin;

/// <summary>
/// The component classes that entity texts may name. Writing one registers it, so a text can only bring back what this
/// program has written, and no class can be forgotten.
/// </summary>
internal static class ComponentTypes
{
    private static readonly ConcurrentDictionary<string, Type> Known = new();

    public static string NameOf(Type type)
    {
        Known.TryAdd(type.FullName!, type);
        return type.FullName!;
    }

    public static Type? Find(string name) => Known.GetValueOrDefault(name);
}
