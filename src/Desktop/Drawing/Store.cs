namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Copies on the graphics card of things in memory. What nobody asked for in a while is dropped; it comes back by
/// itself when it is wanted again.
/// </summary>
internal abstract class Store<TSource, TCopy> : IDisposable
    where TSource : class
    where TCopy : class, IDisposable
{
    private readonly Dictionary<TSource, Entry> entries = new(ReferenceEqualityComparer.Instance);
    private readonly List<TSource> unused = [];
    private long turn;

    public long Bytes
    {
        get
        {
            var sum = 0L;
            foreach (var entry in entries.Values)
                sum += BytesOf(entry.Copy);
            return sum;
        }
    }

    /// <summary>The copy, brought up to date.</summary>
    public TCopy Get(TSource source)
    {
        if (!entries.TryGetValue(source, out var entry))
            entries[source] = entry = new(Make(source));
        entry.LastUse = turn;
        Update(source, entry.Copy);
        return entry.Copy;
    }

    public bool Has(TSource source) => entries.ContainsKey(source);

    /// <summary>It is still shown somewhere, though not in this picture.</summary>
    public void Keep(TSource source)
    {
        if (entries.TryGetValue(source, out var entry))
            entry.LastUse = turn;
    }

    /// <summary>Drops what nobody asked for, or kept, since the last sweep.</summary>
    public void Sweep()
    {
        foreach (var (source, entry) in entries)
            if (entry.LastUse < turn)
                unused.Add(source);
        foreach (var source in unused)
        {
            entries[source].Copy.Dispose();
            entries.Remove(source);
        }
        unused.Clear();
        turn++;
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
            entry.Copy.Dispose();
        entries.Clear();
    }

    protected abstract TCopy Make(TSource source);

    protected abstract void Update(TSource source, TCopy copy);

    protected abstract long BytesOf(TCopy copy);

    private sealed class Entry(TCopy copy)
    {
        public TCopy Copy { get; } = copy;

        public long LastUse { get; set; }
    }
}
