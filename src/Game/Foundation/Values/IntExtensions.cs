using System.Collections.Concurrent;
using System.Globalization;

namespace Saucepan.Game.Foundation.Values;

public static class IntExtensions
{
    private static readonly ConcurrentDictionary<int, string> IntStringTable = new();

    /// <summary>The number's text, made once: counters show the same few again and again.</summary>
    public static string AsString(this int value) =>
        IntStringTable.GetOrAdd(value, static n => n.ToString(CultureInfo.InvariantCulture));
}
