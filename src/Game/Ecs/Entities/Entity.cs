/*
 * Stores an entity's components in a map keyed by their exact runtime type, and publishes what
 * changes. Adding stores first and announces afterwards; removing disposes the component, takes it
 * out and then announces. Listeners therefore find the map already changed. Dispose empties the
 * entity by the same path, with one event for each component.
 */
namespace Orrin;

public sealed class Entity(string? id, IEventSystem eventSystem) : IEntity
{
    // The platform's map keeps exactly the order of places that Components promises.
    private readonly Dictionary<Type, object> _components = [];

    /// <summary>Unless one was given, it is drawn when somebody first asks: few do, and each costs a system call.</summary>
    public string Id => field ??= string.IsNullOrEmpty(id) ? Guid.NewGuid().ToString() : id;

    public IEventSystem EventSystem { get; } = eventSystem;

    public IEnumerable<object> Components => _components.Values;

    /// <summary>
    /// If the type is taken, the given component is ignored, nothing is published and the stored
    /// one comes back.
    /// </summary>
    public object AddComponent(object component)
    {
        if (_components.TryGetValue(component.GetType(), out var stored))
            return stored;
        _components.Add(component.GetType(), component);
        EventSystem.Publish(new ComponentAddedEvent { Entity = this, Component = component });
        return component;
    }

    public T AddComponent<T>()
        where T : class, new() => (T)AddComponent(new T());

    /// <summary>
    /// Writes into the caller's array: where a type is taken, the stored component replaces the
    /// given one. Of two new components of one type, the first is stored and fills both places.
    /// </summary>
    public object[] AddComponents(object[] components)
    {
        for (var i = 0; i < components.Length; i++)
            if (!_components.TryAdd(components[i].GetType(), components[i]))
                components[i] = _components[components[i].GetType()];
        EventSystem.Publish(new ComponentsAddedEvent { Entity = this, Components = components });
        return components;
    }

    public void RemoveComponent(object component)
    {
        if (!_components.ContainsKey(component.GetType()))
            return;
        (component as IDisposable)?.Dispose();
        _components.Remove(component.GetType());
        EventSystem.Publish(new ComponentRemovedEvent { Entity = this, Component = component });
    }

    public void RemoveComponent<T>()
        where T : class
    {
        if (GetComponent<T>() is { } stored)
            RemoveComponent(stored);
    }

    public void RemoveAllComponents()
    {
        // The copy is needed because each removal changes the map, as listeners may too.
        foreach (var component in _components.Values.ToArray())
            RemoveComponent(component);
    }

    public T? GetComponent<T>()
        where T : class => (T?)GetComponent(typeof(T));

    /// <summary>
    /// Asking for a base class or an interface finds nothing, even if a stored component derives
    /// from it.
    /// </summary>
    public object? GetComponent(Type type) => _components.GetValueOrDefault(type);

    public bool HasComponent<T>()
        where T : class => _components.ContainsKey(typeof(T));

    public bool HasComponent(Type type) => _components.ContainsKey(type);

    public bool HasComponents(Type[] types)
    {
        foreach (var type in types)
            if (!_components.ContainsKey(type))
                return false;
        // For an empty list of types this alone decides: true as soon as the entity has any
        // component.
        return _components.Count > 0;
    }

    public bool HasComponents(HashSet<Type> types)
    {
        foreach (var type in types)
            if (!_components.ContainsKey(type))
                return false;
        return _components.Count > 0;
    }

    public void Dispose() => RemoveAllComponents();
}
