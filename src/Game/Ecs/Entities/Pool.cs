/*
 * Keeps a list of entities and publishes their coming and going through the event system that it
 * also hands to each of them.
 */
namespace Orrin;

public sealed class Pool(
    string name,
    IIdentityGenerator identityGenerator,
    IEventSystem eventSystem
) : IPool
{
    private readonly List<IEntity> _entities = [];

    public string Name { get; } = name;

    public IReadOnlyList<IEntity> Entities => _entities;

    public IIdentityGenerator IdentityGenerator { get; } = identityGenerator;

    public IEventSystem EventSystem { get; } = eventSystem;

    public IEntity CreateEntity(IBlueprint? blueprint) => CreateEntity(null, blueprint);

    public IEntity CreateEntity(string? id, IBlueprint? blueprint)
    {
        var entity = new Entity(id, EventSystem);
        _entities.Add(entity);
        // Announced before the blueprint runs, so the entity has no components from it yet; those
        // follow with events of their own.
        EventSystem.Publish(new EntityAddedEvent { Entity = entity, Pool = this });
        blueprint?.Apply(entity);
        return entity;
    }

    public void RemoveEntity(IEntity entity)
    {
        // The entity leaves the list first, then loses its components, each with an event, and its
        // own removal is announced last.
        _entities.Remove(entity);
        entity.Dispose();
        EventSystem.Publish(new EntityRemovedEvent { Entity = entity, Pool = this });
    }
}
