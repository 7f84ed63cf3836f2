/*
 * Keeps the pools by name and announces when one is added or removed. All of them share the
 * manager's event system and identity generator.
 */
namespace Orrin;

public sealed class PoolManager : IPoolManager, IDisposable
{
    public const string DefaultPoolName = "default";

    private readonly Dictionary<string, IPool> _pools = [];

    public PoolManager(IIdentityGenerator identityGenerator, IEventSystem eventSystem)
    {
        IdentityGenerator = identityGenerator;
        EventSystem = eventSystem;
        // Has to follow the two assignments above, because CreatePool hands both on to the pool.
        CreatePool(DefaultPoolName);
    }

    public IEnumerable<IPool> Pools => _pools.Values;

    public IIdentityGenerator IdentityGenerator { get; }

    public IEventSystem EventSystem { get; }

    public IPool CreatePool(string name)
    {
        var pool = new Pool(name, IdentityGenerator, EventSystem);
        // A name already in use throws here, before anything is announced.
        _pools.Add(name, pool);
        EventSystem.Publish(new PoolAddedEvent { Pool = pool });
        return pool;
    }

    /// <summary>
    /// Throws for an unknown name.
    /// </summary>
    public IPool GetPool(string? name = null) => _pools[name ?? DefaultPoolName];

    /// <summary>The pools stay: whoever still holds an entity may go on reading it.</summary>
    public void Dispose() { }

    public void RemovePool(string name)
    {
        // An unknown name is passed over without an event.
        if (_pools.Remove(name, out var pool))
            EventSystem.Publish(new PoolRemovedEvent { Pool = pool });
    }
}
