using System.Runtime.CompilerServices;

namespace Orrin;

/// <summary>Builds the groups of systems.</summary>
public sealed class GroupFactory(Container container)
{
    private readonly List<GroupPredicate> predicates = [];
    private HashSet<Type>? types;

    public Container Container { get; } = container;

    /// <summary>For the next group only.</summary>
    public GroupFactory WithPredicates(params GroupPredicate[] more)
    {
        predicates.AddRange(more);
        return this;
    }

    [OverloadResolutionPriority(1)]
    public Group Create(Type[] types) => Create(new HashSet<Type>(types));

    public Group Create(HashSet<Type> types)
    {
        this.types = types;
        return Create();
    }

    private Group Create()
    {
        var group = new Group(types!, predicates);
        types = null;
        predicates.Clear();
        Container.Inject(group);
        return group;
    }
}
