using System.Runtime.CompilerServices;

namespace Orrin;

/// <summary>Builds the groups of systems.</summary>
public sealed class GroupFactory(Container container)
{
    private readonly List<GroupPredicate> predicates = [];
    public Container Container { get; } = container;

    /// <summary>What the members of the next group hold.</summary>
    public HashSet<Type>? types { get; set; }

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

    /// <summary>From the pending types and predicates.</summary>
    public Group Create()
    {
        var group = new Group(
            types ?? throw new InvalidOperationException("A group must know its types"),
            predicates
        );
        types = null;
        predicates.Clear();
        Container.Inject(group);
        return group;
    }
}
