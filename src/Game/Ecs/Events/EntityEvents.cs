namespace Orrin;

public sealed class ComponentAddedEvent
{
    public required IEntity Entity { get; set; }
    public required object Component { get; set; }
}

/// <summary>A batch was added; those of a type that the entity already held are replaced by the stored ones.</summary>
public sealed class ComponentsAddedEvent
{
    public required IEntity Entity { get; set; }
    public required object[] Components { get; set; }
}

public sealed class ComponentRemovedEvent
{
    public required IEntity Entity { get; set; }
    public required object Component { get; set; }
}

public sealed class EntityAddedEvent
{
    public required IEntity Entity { get; set; }
    public required IPool Pool { get; set; }
}

public sealed class EntityRemovedEvent
{
    public required IEntity Entity { get; set; }
    public required IPool Pool { get; set; }
}

public sealed class PoolAddedEvent
{
    public required IPool Pool { get; set; }
}

public sealed class PoolRemovedEvent
{
    public required IPool Pool { get; set; }
}
