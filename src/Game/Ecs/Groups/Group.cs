using Saucepan.Engine.Values;

namespace Orrin;

/// <summary>
/// Keeps itself up to date from the announcements alone. Who holds all the types is a candidate; a candidate whom every
/// predicate accepts is a member.
/// </summary>
public class Group : IGroup, IDisposable
{
    private readonly HashSet<IEntity> cachedEntitySet = [];
    private readonly List<GroupPredicate> _predicates = [];
    private readonly Dictionary<IEntity, IDisposable> entityPredicateTable = [];
    private readonly CompositeDisposable _disposer = [];
    private Signal<IEntity>? onPreAdd;
    private Signal<IEntity>? onPreRemove;

    public Group() { }

    public Group(Type[] types, IEnumerable<GroupPredicate> predicates)
        : this(new HashSet<Type>(types), predicates) { }

    /// <summary>Keeps that very set, but reads it only once, in <see cref="Initialize"/>.</summary>
    public Group(HashSet<Type> types, IEnumerable<GroupPredicate> predicates)
    {
        Components = types;
        _predicates.AddRange(predicates);
    }

    public IEventSystem EventSystem { get; set; } = null!;

    public IPool EntityPool { get; set; } = null!;

    public string Name { get; set; } = "";

    public ReactiveCollection<IEntity> Entities { get; set; } = [];

    public HashSet<Type> Components { get; set; } = [];

    public virtual IReadOnlyList<GroupPredicate> Predicates => _predicates;

    public virtual CompositeDisposable Disposer => _disposer;

    /// <summary>An entity that is about to join.</summary>
    public Observable<IEntity> OnPreAdd => onPreAdd ??= new();

    /// <summary>An entity that is about to leave.</summary>
    public Observable<IEntity> OnPreRemove => onPreRemove ??= new();

    /// <summary>
    /// Called by the container. Only "default" is searched for those who are there already; afterwards the entities of
    /// every pool count. Named groups set their types before the base does its work.
    /// </summary>
    public virtual void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        EventSystem = eventSystem;
        EntityPool = poolManager.GetPool();
        // An array is quicker to go through than a set.
        var types = Components.ToArray();
        foreach (var entity in EntityPool.Entities)
            if (entity.HasComponents(types))
                Take(entity);

        // Nobody is taken in at its EntityAddedEvent: an entity is still empty then.
        Follow<EntityRemovedEvent>(e => cachedEntitySet.Contains(e.Entity), e => Forget(e.Entity));
        Follow<ComponentAddedEvent>(
            e => types.Contains(e.Component.GetType()) && e.Entity.HasComponents(types),
            e => Take(e.Entity)
        );
        Follow<ComponentsAddedEvent>(e => e.Entity.HasComponents(types), e => Take(e.Entity));
        Follow<ComponentRemovedEvent>(
            e => types.Contains(e.Component.GetType()) && cachedEntitySet.Contains(e.Entity),
            e => Forget(e.Entity)
        );
    }

    public virtual void PreAdd(IEntity entity) => onPreAdd?.Publish(entity);

    public virtual void PreRemove(IEntity entity) => onPreRemove?.Publish(entity);

    public void AddEntity(IEntity entity) => Entities.Add(entity);

    public void RemoveEntity(IEntity entity) => Entities.Remove(entity);

    /// <summary>The group stops following; its members stay listed.</summary>
    public virtual void Dispose()
    {
        foreach (var subscription in entityPredicateTable.Values)
            subscription.Dispose();
        entityPredicateTable.Clear();
        Disposer.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Follow<T>(Func<T, bool> concerns, Action<T> react) =>
        EventSystem.OnEvent<T>().Subscribe(react, concerns).AddTo(Disposer);

    private void Take(IEntity entity)
    {
        if (cachedEntitySet.Add(entity))
            Admit(entity);
    }

    private void Forget(IEntity entity)
    {
        if (cachedEntitySet.Remove(entity))
            Dismiss(entity);
    }

    private void Admit(IEntity entity)
    {
        if (Predicates.Count == 0)
        {
            PreAdd(entity);
            AddEntity(entity);
            return;
        }
        var judgement = new Judgement(this, entity);
        entityPredicateTable[entity] = judgement;
        judgement.Begin();
    }

    private void Dismiss(IEntity entity)
    {
        if (entityPredicateTable.Remove(entity, out var judgement))
            judgement.Dispose();
        Leave(entity);
    }

    private void Leave(IEntity entity)
    {
        if (!Entities.Contains(entity))
            return;
        PreRemove(entity);
        RemoveEntity(entity);
    }

    /// <summary>What the predicates say of one candidate. It joins once all have spoken and agree.</summary>
    private sealed class Judgement(Group group, IEntity entity) : IDisposable
    {
        private readonly bool?[] latest = new bool?[group.Predicates.Count];
        private readonly CompositeDisposable subscriptions = [];
        private bool belongs;

        public void Begin()
        {
            for (var i = 0; i < latest.Length; i++)
            {
                var place = i;
                group
                    .Predicates[i](entity)
                    .Subscribe(value =>
                    {
                        latest[place] = value;
                        Decide();
                    })
                    .AddTo(subscriptions);
            }
        }

        public void Dispose() => subscriptions.Dispose();

        private void Decide()
        {
            if (subscriptions.IsDisposed || Array.IndexOf(latest, null) >= 0)
                return;
            var accepted = Array.IndexOf(latest, false) < 0;
            if (accepted == belongs)
                return;
            belongs = accepted;
            if (accepted)
            {
                group.PreAdd(entity);
                group.AddEntity(entity);
            }
            else
                group.Leave(entity);
        }
    }
}
