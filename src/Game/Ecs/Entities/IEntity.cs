namespace Orrin;

/// <summary>Marks plain data components, which entity texts carry like the behaviours of scene objects.</summary>
public interface IComponent;

/// <summary>
/// The unit of the game's state: an id and at most one component of each exact type. Every change is announced, and
/// groups live from those announcements alone.
/// </summary>
public interface IEntity : IDisposable
{
    string Id { get; }

    /// <summary>In the order of their places: a new one goes to the end, or into the place freed last.</summary>
    IEnumerable<object> Components { get; }

    /// <summary>Gives the stored component, which is the older one if the type was there already.</summary>
    object AddComponent(object component);

    T AddComponent<T>()
        where T : class, new();

    /// <summary>Announces once, even if nothing is new. The array then holds the stored components.</summary>
    object[] AddComponents(object[] components);

    void RemoveComponent(object component);

    void RemoveComponent<T>()
        where T : class;

    void RemoveAllComponents();

    T? GetComponent<T>()
        where T : class;

    object? GetComponent(Type type);

    bool HasComponent<T>()
        where T : class;

    bool HasComponent(Type type);

    /// <summary>False for an entity without components, whatever is asked.</summary>
    bool HasComponents(Type[] types);

    bool HasComponents(HashSet<Type> types);
}
