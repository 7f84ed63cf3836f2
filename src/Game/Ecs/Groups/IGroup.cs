using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>
/// Says of an entity whether it belongs, now and at every change. Until it has said anything, the entity stays out.
/// </summary>
public delegate Observable<bool> GroupPredicate(IEntity entity);

/// <summary>The entities that hold all of some component types and pass every predicate, always up to date.</summary>
public interface IGroup
{
    IEventSystem EventSystem { get; set; }
    IPool EntityPool { get; set; }
    string Name { get; set; }

    /// <summary>The members, in the order in which they joined.</summary>
    ReactiveCollection<IEntity> Entities { get; set; }

    HashSet<Type> Components { get; set; }
    IReadOnlyList<GroupPredicate> Predicates { get; }
}

public static class IGroupExtensions
{
    /// <summary>Every member there is, in order, then everyone who joins.</summary>
    public static Observable<IEntity> OnAdd(this IGroup group) => new Joining(group);

    public static Observable<IEntity> OnRemove(this IGroup group) =>
        group.Entities.ObserveRemove().Select(static removed => removed.Value);

    /// <summary>What every member tells, for as long as it is one.</summary>
    public static Observable<T> Follow<T>(this IGroup group, Func<IEntity, Observable<T>> stream) =>
        group
            .OnAdd()
            .SelectMany(member =>
                stream(member).TakeUntil(group.OnRemove().Where(left => left == member))
            );

    private sealed class Joining(IGroup group) : Observable<IEntity>
    {
        protected override IDisposable SubscribeCore(Observer<IEntity> observer)
        {
            var members = group.Entities.ToArray();
            // First, so that nobody is missed who joins while the others are told.
            var subscription = group
                .Entities.ObserveAdd()
                .Subscribe(added => observer.OnNext(added.Value));
            foreach (var member in members)
                observer.OnNext(member);
            return subscription;
        }
    }
}
