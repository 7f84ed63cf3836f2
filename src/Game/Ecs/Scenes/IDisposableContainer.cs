namespace Orrin;

/// <summary>Owns subscriptions and ends them when its own time has come.</summary>
public interface IDisposableContainer
{
    CompositeDisposable Disposer { get; }
}

public static class DisposableExtensions
{
    public static T AddTo<T>(this T subscription, IDisposableContainer owner)
        where T : IDisposable
    {
        if (owner.Disposer.IsDisposed)
        {
            subscription.Dispose();
            throw new ObjectDisposedException(
                owner.GetType().Name,
                $"IDisposable on {owner.GetType().Name} object is already disposed"
            );
        }
        owner.Disposer.Add(subscription);
        return subscription;
    }
}
