namespace Orrin;

/// <summary>
/// A subscription that all its owners forget when it is over. A system that lives as long as the game must not keep
/// what it once subscribed to, nor the scene around it.
/// </summary>
internal sealed class SharedSubscription(IDisposable subscription) : IDisposable
{
    private readonly List<CompositeDisposable> owners = new(2);
    private bool isOver;

    /// <summary>Timers and the like end by themselves, which nobody is told.</summary>
    public static SharedSubscription Of(IDisposable subscription)
    {
        var shared = new SharedSubscription(subscription);
        if (EndedSubscriptions.CanEnd(subscription))
            EndedSubscriptions.Watch(shared);
        return shared;
    }

    public bool HasEnded => isOver || EndedSubscriptions.HasEnded(subscription);

    public void Join(CompositeDisposable owner)
    {
        owners.Add(owner);
        owner.Add(this);
    }

    public void Dispose()
    {
        // CompositeDisposable.Remove calls Dispose again.
        if (isOver)
            return;
        isOver = true;
        DisposableExtensions.Forget(subscription);
        subscription.Dispose();
        foreach (var owner in owners)
            owner.Remove(this);
    }
}
