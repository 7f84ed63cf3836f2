using R3;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Values;

/// <summary>
/// A stream that delivers at once, in the order of subscription. Who subscribes during a delivery misses it; who
/// leaves during it, and was not reached yet, still gets it. A failing subscriber ends the delivery, and the fault
/// reaches the publisher.
/// </summary>
public class Signal<T> : Observable<T>
{
    private Entry[] entries = [];
    private int count;

    // While a delivery walks the array, removals go to a fresh copy; additions lie beyond what it walks.
    private bool walked;

    public bool HasSubscribers => count > 0;

    /// <summary>Returns when every subscriber has had it.</summary>
    public void Publish(T message)
    {
        if (count == 0)
            return;
        var snapshot = entries;
        var length = count;
        var outer = walked;
        walked = true;
        Publishing.Depth++;
        var calls = new SlowTick.Calls();
        try
        {
            for (var i = 0; i < length; i++)
            {
                if (snapshot[i].Concerns is { } concerns && !concerns(message))
                    continue;
                var handler = snapshot[i].Handler;
                handler(message);
                calls.Done(handler);
            }
        }
        finally
        {
            calls.End();
            Publishing.Depth--;
            // A copy made meanwhile is walked by nobody but its own, already finished, deliveries.
            walked = outer && ReferenceEquals(snapshot, entries);
        }
    }

    // Hides R3's extension of the same name, whose observers fall silent as soon as they are disposed.
    /// <param name="concerns">
    /// Only such messages are delivered. Where hundreds listen and few are meant, asking costs a fraction of a call.
    /// </param>
    public virtual IDisposable Subscribe(Action<T> onNext, Func<T, bool>? concerns = null) =>
        Add(onNext, concerns);

    protected override IDisposable SubscribeCore(Observer<T> observer) => Add(observer.OnNext);

    protected IDisposable Add(Action<T> handler, Func<T, bool>? concerns = null)
    {
        var entry = new Entry(this, handler, concerns);
        if (count == entries.Length)
            Fork(Math.Max(4, count * 2));
        entries[count++] = entry;
        return entry;
    }

    private void Remove(Entry entry)
    {
        var index = Array.IndexOf(entries, entry, 0, count);
        if (index < 0)
            return;
        if (walked)
            Fork(entries.Length);
        count--;
        Array.Copy(entries, index + 1, entries, index, count - index);
        entries[count] = null!;
    }

    private void Fork(int capacity)
    {
        var copy = new Entry[capacity];
        Array.Copy(entries, copy, count);
        entries = copy;
        walked = false;
    }

    private sealed class Entry(Signal<T> owner, Action<T> handler, Func<T, bool>? concerns)
        : IDisposable
    {
        public readonly Action<T> Handler = handler;

        public readonly Func<T, bool>? Concerns = concerns;

        public void Dispose() => owner.Remove(this);
    }
}

/// <summary>Whether somebody waits for the answer of a delivery and must learn of its fault.</summary>
internal static class Publishing
{
    [ThreadStatic]
    public static int Depth;
}
