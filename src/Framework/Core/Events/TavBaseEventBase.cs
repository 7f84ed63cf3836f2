/*
 * Gives events of zero to four payload values their Publish, while the inherited
 * TavBaseEventSubscriptions keeps the handlers and decides who is still to be called. Publish runs
 * the handlers directly, one after the other, so an exception from one handler ends the round and
 * reaches the publisher.
 */
namespace Tav.Base.EventAggregator;

public abstract class TavBaseEventBase : TavBaseEventSubscriptions<TavBaseEventBase.EventAction>
{
    public delegate void EventAction();

    /// <summary>
    /// A handler that subscribes twice here runs once per Publish, and one Unsubscribe removes it.
    /// </summary>
    protected override bool AllowsDuplicates => false;

    public void Publish()
    {
        foreach (var handler in NewestFirst())
            handler();
    }
}

public abstract class TavBaseEventBase<T>
    : TavBaseEventSubscriptions<TavBaseEventBase<T>.EventAction>
{
    public delegate void EventAction(T payload);

    protected override bool AllowsDuplicates => false;

    public void Publish(T payload)
    {
        foreach (var handler in NewestFirst())
            handler(payload);
    }
}

/// <summary>
/// AllowsDuplicates keeps its inherited true from two payload values upwards, so a handler
/// subscribed twice runs twice and needs two Unsubscribe calls.
/// </summary>
public abstract class TavBaseEventBase<T1, T2>
    : TavBaseEventSubscriptions<TavBaseEventBase<T1, T2>.EventAction>
{
    public delegate void EventAction(T1 first, T2 second);

    public void Publish(T1 first, T2 second)
    {
        foreach (var handler in NewestFirst())
            handler(first, second);
    }
}

public abstract class TavBaseEventBase<T1, T2, T3>
    : TavBaseEventSubscriptions<TavBaseEventBase<T1, T2, T3>.EventAction>
{
    public delegate void EventAction(T1 first, T2 second, T3 third);

    public void Publish(T1 first, T2 second, T3 third)
    {
        foreach (var handler in NewestFirst())
            handler(first, second, third);
    }
}

public abstract class TavBaseEventBase<T1, T2, T3, T4>
    : TavBaseEventSubscriptions<TavBaseEventBase<T1, T2, T3, T4>.EventAction>
{
    public delegate void EventAction(T1 first, T2 second, T3 third, T4 fourth);

    public void Publish(T1 first, T2 second, T3 third, T4 fourth)
    {
        foreach (var handler in NewestFirst())
            handler(first, second, third, fourth);
    }
}
