using Saucepan.Engine.Values;

namespace Orrin;

public sealed class EventSystem(MessageBroker messageBroker) : IEventSystem
{
    public MessageBroker MessageBroker { get; } = messageBroker;

    public void Publish<T>(T message) => MessageBroker.Publish(message);

    public Signal<T> OnEvent<T>() => MessageBroker.Receive<T>();
}
