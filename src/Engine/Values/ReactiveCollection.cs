/*
 * Wraps a List and publishes messages about additions, removals and the count, so other code can
 * follow the contents without comparing copies. Add, Remove and the typed indexer all go through
 * Insert and RemoveAt, which change the list first and then tell, so subscribers find it already
 * in its new state. Each signal is created by its Observe method; until then its messages are
 * skipped. Changes through the untyped IList reach the inner list directly and tell nobody.
 */
using System.Collections;

namespace Saucepan.Engine.Values;

public readonly record struct CollectionAdd<T>(int Index, T Value);

public readonly record struct CollectionRemove<T>(int Index, T Value);

/// <summary>A list that tells what joins and what leaves. Changing it inside a notice is allowed.</summary>
public class ReactiveCollection<T> : IList<T>, IReadOnlyList<T>, IList
{
    private readonly List<T> items = [];
    private Signal<CollectionAdd<T>>? added;
    private Signal<CollectionRemove<T>>? removed;
    private Signal<int>? counted;

    public ReactiveCollection() { }

    public ReactiveCollection(IEnumerable<T> initial) => items.AddRange(initial);

    public int Count => items.Count;

    public T this[int index]
    {
        get => items[index];
        // A replacement is told as a removal and an addition at the same index: setting index 1 of
        // three items publishes the removal, count 2, the addition, then count 3.
        set
        {
            RemoveAt(index);
            Insert(index, value);
        }
    }

    /// <summary>What is in it already is not told.</summary>
    public Signal<CollectionAdd<T>> ObserveAdd() => added ??= new();

    public Signal<CollectionRemove<T>> ObserveRemove() => removed ??= new();

    public Signal<int> ObserveCountChanged() => counted ??= new();

    public void Add(T item) => Insert(items.Count, item);

    public void Insert(int index, T item)
    {
        items.Insert(index, item);
        added?.Publish(new(index, item));
        counted?.Publish(items.Count);
    }

    public bool Remove(T item)
    {
        var index = items.IndexOf(item);
        if (index < 0)
            return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        // Read before the removal, since the notice carries it; a bad index throws here, with
        // nothing changed or told.
        var item = items[index];
        items.RemoveAt(index);
        removed?.Publish(new(index, item));
        counted?.Publish(items.Count);
    }

    /// <summary>Tells only the new count, no single removals.</summary>
    public void Clear()
    {
        var before = items.Count;
        items.Clear();
        if (before > 0)
            counted?.Publish(0);
    }

    /// <summary>For restoring and copying: nobody is told.</summary>
    public void SetSilently(IEnumerable<T> contents)
    {
        // Copied before clearing, because contents may be a query over this very collection and
        // would then come out empty.
        var fresh = contents.ToArray();
        items.Clear();
        items.AddRange(fresh);
    }

    public int IndexOf(T item) => items.IndexOf(item);

    public bool Contains(T item) => items.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => items.CopyTo(array, arrayIndex);

    /// <summary>
    /// The list's struct enumerator spares a foreach the allocation. Changing the list during such
    /// a loop makes its next step throw.
    /// </summary>
    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();

    bool ICollection<T>.IsReadOnly => false;

    // The untyped list serves copying and entity text, which meet collections of any element type.
    bool IList.IsFixedSize => false;
    bool IList.IsReadOnly => false;
    bool ICollection.IsSynchronized => false;
    object ICollection.SyncRoot => items;

    object? IList.this[int index]
    {
        get => items[index];
        // Tells nobody, unlike the typed indexer; a value that can't be cast to T throws.
        set => items[index] = (T)value!;
    }

    int IList.Add(object? value)
    {
        items.Add((T)value!);
        return items.Count - 1;
    }

    void IList.Clear() => items.Clear();

    bool IList.Contains(object? value) => ((IList)items).Contains(value);

    int IList.IndexOf(object? value) => ((IList)items).IndexOf(value);

    void IList.Insert(int index, object? value) => items.Insert(index, (T)value!);

    void IList.Remove(object? value) => ((IList)items).Remove(value);

    void ICollection.CopyTo(Array array, int index) => ((IList)items).CopyTo(array, index);
}
