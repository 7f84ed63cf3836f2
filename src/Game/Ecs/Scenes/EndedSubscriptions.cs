using System.Collections.Concurrent;
using Saucepan.Engine.Ticks;

namespace Orrin;

/// <summary>Looks through the subscriptions, a few in each tick, and takes those that have ended from their owners.</summary>
internal sealed class EndedSubscriptions
{
    private const int LooksPerTick = 64;

    private static readonly PerWorld<EndedSubscriptions> Own = new(static () => new());
    private static readonly ConcurrentDictionary<Type, Func<IDisposable, bool>?> Tests = new();

    private readonly List<SharedSubscription> watched = [];
    private int next;

    private EndedSubscriptions() => World.Current.On(Phase.End, Run, "Subscriptions");

    public static void Watch(SharedSubscription subscription) =>
        Own.Value.watched.Add(subscription);

    public static bool CanEnd(IDisposable subscription) => TestFor(subscription) != null;

    public static bool HasEnded(IDisposable subscription) =>
        TestFor(subscription)?.Invoke(subscription) == true;

    private void Run()
    {
        for (var looks = Math.Min(LooksPerTick, watched.Count); looks > 0; looks--)
        {
            next = next < watched.Count ? next : 0;
            var subscription = watched[next];
            if (!subscription.HasEnded)
            {
                next++;
                continue;
            }
            watched[next] = watched[^1];
            watched.RemoveAt(watched.Count - 1);
            subscription.Dispose();
        }
    }

    private static Func<IDisposable, bool>? TestFor(IDisposable subscription) =>
        Tests.GetOrAdd(subscription.GetType(), FindTest);

    private static Func<IDisposable, bool>? FindTest(Type type)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(Observer<>))
                return ((Func<Func<IDisposable, bool>>)TestOf<int>)
                        .Method.GetGenericMethodDefinition()
                        .MakeGenericMethod(at.GenericTypeArguments)
                        .Invoke(null, null) as Func<IDisposable, bool>;
        return null;
    }

    private static Func<IDisposable, bool> TestOf<T>() =>
        static subscription => ((Observer<T>)subscription).IsDisposed;
}
