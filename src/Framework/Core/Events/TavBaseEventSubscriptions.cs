namespace Tav.Base.EventAggregator;

/// <summary>An event's listeners. The newest is called first.</summary>
public abstract class TavBaseEventSubscriptions<TEventAction>
    where TEventAction : Delegate
{
    private readonly List<TEventAction> subscriptions = [];

    /// <summary>Whether a handler that subscribes again is called twice; otherwise it only moves to the front.</summary>
    protected virtual bool AllowsDuplicates => true;

    public void Subscribe(TEventAction handler)
    {
        if (!AllowsDuplicates)
            subscriptions.Remove(handler);
        subscriptions.Add(handler);
    }

    public void Unsubscribe(TEventAction handler) => subscriptions.Remove(handler);

    /// <summary>A listener that subscribes during the calls is not called, nor one that unsubscribes before its turn.</summary>
    protected IEnumerable<TEventAction> NewestFirst()
    {
        var present = subscriptions.ToArray();
        for (var i = present.Length - 1; i >= 0; i--)
            if (subscriptions.Contains(present[i]))
                yield return present[i];
    }
}
