/*
 * Shortcuts for removing a pool's entities by component type or predicate, and for creating one
 * from several blueprints. The removals end in the pool's own RemoveEntity, one entity at a time.
 */
namespace Orrin;

/// <summary>Removals collect first what matches, so that listeners may add and remove entities meanwhile.</summary>
public static class IPoolExtensions
{
    public static void RemoveEntitiesContaining<T>(this IPool pool)
        where T : class => pool.RemoveEntities(static entity => entity.HasComponent<T>());

    /// <summary>One of the types is enough.</summary>
    public static void RemoveEntitiesContaining(this IPool pool, params Type[] types) =>
        pool.RemoveEntities(entity => types.Any(entity.HasComponent));

    public static void RemoveAllEntities(this IPool pool) => pool.RemoveEntities(static _ => true);

    public static void RemoveEntities(this IPool pool, Func<IEntity, bool> predicate) =>
        pool.RemoveEntities(pool.Entities.Where(predicate).ToArray());

    /// <summary>
    /// Walks the sequence as it is given. Pass a copy rather than the pool's Entities, which would
    /// change during the walk.
    /// </summary>
    public static void RemoveEntities(this IPool pool, IEnumerable<IEntity> entities)
    {
        foreach (var entity in entities)
            pool.RemoveEntity(entity);
    }

    /// <summary>
    /// The blueprints run after the pool has announced the entity.
    /// </summary>
    public static IEntity CreateEntity(this IPool pool, IEnumerable<IBlueprint> blueprints) =>
        pool.CreateEntity(null, null).ApplyBlueprints(blueprints);
}
