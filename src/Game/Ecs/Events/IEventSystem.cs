using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>How the parts of the game talk: at once, by the exact type of the message.</summary>
public interface IEventSystem
{
    /// <summary>
    /// Reaches every subscriber before it returns, in the order in which they subscribed. A message published as a
    /// plain object goes to the subscribers of its own class.
    /// </summary>
    void Publish<T>(T message);

    /// <summary>Everything published from now on; nothing is repeated.</summary>
    Signal<T> OnEvent<T>();
}
