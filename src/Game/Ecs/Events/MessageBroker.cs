using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>One channel for each type of message.</summary>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, IChannel> channels = [];

    public void Publish<T>(T message)
    {
        // A type chosen at run time, such as one that an animation names.
        var type = typeof(T) == typeof(object) ? message!.GetType() : typeof(T);
        if (!channels.TryGetValue(type, out var channel))
            return;
        if (channel is Channel<T> exact)
            exact.Publish(message);
        else
            channel.PublishObject(message!);
    }

    public Signal<T> Receive<T>()
    {
        if (!channels.TryGetValue(typeof(T), out var channel))
            channels[typeof(T)] = channel = new Channel<T>();
        return (Channel<T>)channel;
    }

    private interface IChannel
    {
        void PublishObject(object message);
    }

    private sealed class Channel<T> : Signal<T>, IChannel
    {
        public void PublishObject(object message) => Publish((T)message);
    }
}
