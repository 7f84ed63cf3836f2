using System.Collections.Concurrent;

namespace Orrin;

/// <summary>
/// The component classes that entity texts may name. Writing one registers it, so a text can only bring back what this
/// program has written, and no class can be forgotten.
/// </summary>
public static class TypeUtilities
{
    private static readonly ConcurrentDictionary<string, Type> Known = new();

    internal static string NameOf(Type type)
    {
        Known.TryAdd(type.FullName!, type);
        return type.FullName!;
    }

    /// <summary>By the full name, namespace included.</summary>
    public static Type? GetTypeWithAssembly(string fullName) => Known.GetValueOrDefault(fullName);

    /// <summary>By the bare class name; whatever stands around it is left out.</summary>
    public static Type? TryGetConvertedType(string name)
    {
        var bare = name.Split(',')[0].Split('.')[^1];
        return Known.Values.FirstOrDefault(type => type.Name == bare);
    }
}

public static class StringExtensions
{
    public static Type? GetTypeWithAssembly(this string fullName) =>
        TypeUtilities.GetTypeWithAssembly(fullName);

    public static Type? TryGetConvertedType(this string name) =>
        TypeUtilities.TryGetConvertedType(name);
}
