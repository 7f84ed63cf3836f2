namespace Orrin;

/// <summary>Equips a new entity.</summary>
public interface IBlueprint
{
    void Apply(IEntity entity);
}

/// <summary>Makes and removes entities, and announces both.</summary>
public interface IPool
{
    string Name { get; }

    /// <summary>In the order in which they were made.</summary>
    IReadOnlyList<IEntity> Entities { get; }

    IIdentityGenerator IdentityGenerator { get; }

    /// <summary>An empty id is replaced by a new one. The blueprint comes after the announcement.</summary>
    IEntity CreateEntity(string? id, IBlueprint? blueprint);

    void RemoveEntity(IEntity entity);
}
