using System.Runtime.CompilerServices;
using Saucepan.Engine.Objects;

namespace Orrin;

/// <summary>
/// Numbers for what a text can only point at: other objects and authored things. Both may be asked for as long as the
/// game runs; objects of the scene are not kept alive by it.
/// </summary>
public sealed class References
{
    private readonly ConditionalWeakTable<object, object> numbers = [];
    private readonly List<object> things = [];

    public int NumberOf(object thing)
    {
        if (numbers.TryGetValue(thing, out var known))
            return (int)known;
        numbers.Add(thing, things.Count);
        things.Add(thing is SceneObject or Component or IEntity ? new WeakReference(thing) : thing);
        return things.Count - 1;
    }

    public object? Find(int number) =>
        things[number] is WeakReference weak ? weak.Target : things[number];
}
