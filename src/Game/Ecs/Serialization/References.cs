using System.Runtime.CompilerServices;
using Saucepan.Engine.Objects;

namespace Orrin;

/// <summary>
/// Numbers for what a text can only point at: meshes, materials and other objects. A number keeps nothing alive. A
/// text keeps what it names, for as long as somebody holds that very string; objects of the scene it never keeps.
/// </summary>
public sealed class References
{
    private const int FirstSweep = 256;

    private readonly ConditionalWeakTable<object, object> numbers = [];
    private readonly ConditionalWeakTable<string, object[]> namedByText = [];
    private readonly Dictionary<int, WeakReference> things = [];
    private int nextNumber;
    private int nextSweep = FirstSweep;

    public int NumberOf(object thing)
    {
        if (numbers.TryGetValue(thing, out var known))
            return (int)known;
        if (things.Count >= nextSweep)
            RemoveCollected();
        numbers.Add(thing, nextNumber);
        things.Add(nextNumber, new(thing));
        return nextNumber++;
    }

    /// <summary>Null once nothing needs the thing any more.</summary>
    public object? Find(int number) => things.GetValueOrDefault(number)?.Target;

    /// <summary>Whether that very string keeps something alive, which a copy of it would not.</summary>
    public bool KeepsAlive(string text) => namedByText.TryGetValue(text, out _);

    public void KeepAliveWith(string text, List<object> named)
    {
        named.RemoveAll(static thing => thing is SceneObject or Component or IEntity);
        if (named.Count > 0)
            namedByText.Add(text, [.. named]);
    }

    private void RemoveCollected()
    {
        foreach (var (number, thing) in things)
            if (!thing.IsAlive)
                things.Remove(number);
        nextSweep = Math.Max(FirstSweep, 2 * things.Count);
    }
}
