using Saucepan.Engine.Ticks;

namespace Tav.Base.EventAggregator;

/// <summary>
/// How the framework's modules talk without knowing each other: one object per kind of event, which everybody fetches
/// where it is needed.
/// </summary>
public static class TavBaseEventAggregator
{
    private static readonly PerWorld<Dictionary<Type, object>> events = new(() => []);

    public static TEventType GetEvent<TEventType>()
        where TEventType : class, new()
    {
        if (!events.Value.TryGetValue(typeof(TEventType), out var known))
            events.Value[typeof(TEventType)] = known = new TEventType();
        return (TEventType)known;
    }
}
