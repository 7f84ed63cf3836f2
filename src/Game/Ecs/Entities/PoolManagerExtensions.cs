/*
 * Carries lookups and removals across all pools of a manager. Entities to remove are first traced
 * to the pool that holds them, so that this pool announces the removal.
 */
namespace Orrin;

public static class PoolManagerExtensions
{
    public static IEnumerable<IEntity> GetAllEntities(this IEnumerable<IPool> pools) =>
        pools.SelectMany(static pool => pool.Entities);

    /// <summary>
    /// Searches the pools' lists one by one. Null if none holds the entity; an entity in two pools
    /// throws.
    /// </summary>
    public static IPool? GetContainingPoolFor(this IPoolManager manager, IEntity entity) =>
        manager.Pools.SingleOrDefault(pool => pool.Entities.Contains(entity));

    public static void RemoveEntitiesContaining(this IPoolManager manager, params Type[] types)
    {
        foreach (var pool in manager.Pools.ToArray())
            pool.RemoveEntitiesContaining(types);
    }

    /// <summary>An entity that no pool holds is left alone.</summary>
    public static void RemoveEntity(this IPoolManager manager, IEntity entity) =>
        manager.GetContainingPoolFor(entity)?.RemoveEntity(entity);

    /// <summary>
    /// The copy is needed because the query reads the pools' live lists, which shrink with each
    /// removal.
    /// </summary>
    public static void RemoveEntities(this IPoolManager manager, Func<IEntity, bool> predicate) =>
        manager.RemoveEntities(manager.Pools.GetAllEntities().Where(predicate).ToArray());

    /// <summary>
    /// An entity that a listener has already removed during the loop is passed over, as no pool
    /// holds it any more.
    /// </summary>
    public static void RemoveEntities(this IPoolManager manager, IEnumerable<IEntity> entities)
    {
        foreach (var entity in entities)
            manager.RemoveEntity(entity);
    }
}
