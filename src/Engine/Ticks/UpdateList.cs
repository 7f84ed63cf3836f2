using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Things that have their turn every tick, in the order in which they came. They may come and go while it runs;
/// newcomers wait for the next run.
/// </summary>
internal sealed class UpdateList<T>
    where T : class
{
    private readonly List<T?> items = [];
    private readonly Dictionary<T, int> places = new(ReferenceEqualityComparer.Instance);
    private int gaps;

    public void Add(T item)
    {
        places[item] = items.Count;
        items.Add(item);
    }

    public void Remove(T item)
    {
        if (!places.Remove(item, out var place))
            return;
        items[place] = null;
        gaps++;
    }

    public void Run(Action<T> run)
    {
        if (gaps > 0)
            Close();
        var count = items.Count;
        var calls = new SlowTick.Calls();
        for (var i = 0; i < count; i++)
        {
            if (items[i] is not { } item)
                continue;
            try
            {
                run(item);
            }
            catch (Exception fault)
            {
                Log.Fault(item, fault);
            }
            calls.Done(item);
        }
        calls.End();
    }

    private void Close()
    {
        items.RemoveAll(static item => item == null);
        for (var i = 0; i < items.Count; i++)
            places[items[i]!] = i;
        gaps = 0;
    }
}
