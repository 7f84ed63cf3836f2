/*
 * Holds an entity or null as a reactive value that can be observed.
 */
using Saucepan.Engine.Values;

namespace Orrin;

public sealed class EntityReactiveProperty(IEntity? initial) : ReactiveValue<IEntity?>(initial)
{
    public EntityReactiveProperty()
        : this(null) { }
}
