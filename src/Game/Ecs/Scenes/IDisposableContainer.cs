using System.Runtime.CompilerServices;

namespace Orrin;

/// <summary>Owns subscriptions and ends them when its own time has come.</summary>
public interface IDisposableContainer
{
    CompositeDisposable Disposer { get; }
}

public static class DisposableExtensions
{
    // What is needed by its own type comes back from each call as it was; here its next owner finds the others.
    private static readonly ConditionalWeakTable<IDisposable, SharedSubscription> Typed = [];

    /// <summary>A subscription may have several owners: the first to go ends it, and the others forget it.</summary>
    public static IDisposable AddTo(this IDisposable subscription, IDisposableContainer owner)
    {
        CheckAlive(subscription, owner);
        return subscription.AddTo(owner.Disposer);
    }

    public static IDisposable AddTo(this IDisposable subscription, CompositeDisposable owner)
    {
        var shared = subscription as SharedSubscription ?? SharedSubscription.Of(subscription);
        shared.Join(owner);
        return shared;
    }

    public static T AddTo<T>(this T thing, IDisposableContainer owner)
        where T : IDisposable
    {
        CheckAlive(thing, owner);
        return thing.AddTo(owner.Disposer);
    }

    public static T AddTo<T>(this T thing, CompositeDisposable owner)
        where T : IDisposable
    {
        Typed.GetValue(thing, static known => new(known)).Join(owner);
        return thing;
    }

    /// <summary>The first owner to go ends it.</summary>
    public static IDisposable AddTo(
        this IDisposable subscription,
        CompositeDisposable owner,
        params ReadOnlySpan<IDisposableContainer> others
    )
    {
        var shared = subscription.AddTo(owner);
        foreach (var other in others)
            shared = shared.AddTo(other);
        return shared;
    }

    public static T AddTo<T>(
        this T thing,
        CompositeDisposable owner,
        params ReadOnlySpan<IDisposableContainer> others
    )
        where T : IDisposable
    {
        thing.AddTo(owner);
        foreach (var other in others)
            thing.AddTo(other);
        return thing;
    }

    internal static void Forget(IDisposable thing) => Typed.Remove(thing);

    private static void CheckAlive(IDisposable subscription, IDisposableContainer owner)
    {
        if (!owner.Disposer.IsDisposed)
            return;
        subscription.Dispose();
        throw new ObjectDisposedException(
            owner.GetType().Name,
            $"IDisposable on {owner.GetType().Name} object is already disposed"
        );
    }
}
