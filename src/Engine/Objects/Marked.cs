using System.Collections.Concurrent;

namespace Saucepan.Engine.Objects;

/// <summary>
/// Which classes carry an attribute. Asking the platform each time would take a fifth of the time in which food is
/// stored.
/// </summary>
public static class Marked<TAttribute>
    where TAttribute : Attribute
{
    private static readonly ConcurrentDictionary<Type, bool> Known = new();

    public static bool Has(Type type) =>
        Known.GetOrAdd(type, static t => t.IsDefined(typeof(TAttribute), inherit: true));
}
