using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ticks;

/// <summary>The components that run every tick, in the order in which they were enabled.</summary>
public sealed class Updates
{
    private readonly List<Component> starting = [];
    private readonly Line<IUpdated> updated = new(static item => item.OnUpdate());
    private readonly Line<ILateUpdated> late = new(static item => item.OnLateUpdate());

    internal void Add(Component component, bool needsStart)
    {
        if (needsStart)
            starting.Add(component);
        if (component is IUpdated each)
            updated.Add(each);
        if (component is ILateUpdated last)
            late.Add(last);
    }

    internal void Remove(Component component)
    {
        if (component is IUpdated each)
            updated.Remove(each);
        if (component is ILateUpdated last)
            late.Remove(last);
    }

    internal void Run() => updated.Run();

    internal void RunLate() => late.Run();

    internal void RunStarts()
    {
        // A start may enable more components; they start in the next tick.
        var count = starting.Count;
        for (var i = 0; i < count; i++)
            starting[i].Start();
        starting.RemoveRange(0, count);
    }

    private sealed class Line<T>(Action<T> run)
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

        public void Run()
        {
            if (gaps > 0)
                Close();
            var count = items.Count;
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
            }
        }

        private void Close()
        {
            items.RemoveAll(static item => item == null);
            for (var i = 0; i < items.Count; i++)
                places[items[i]!] = i;
            gaps = 0;
        }
    }
}
