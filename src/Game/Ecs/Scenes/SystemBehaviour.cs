using System.Runtime.CompilerServices;
using Saucepan.Engine.Objects;

namespace Orrin.Scene;

/// <summary>
/// The base of every system. It makes its groups in <see cref="OnInitialize"/> and subscribes in
/// <see cref="Component.OnEnable"/>, each subscription with AddTo(Disposer): disabling ends them, and the next enabling
/// meets the groups' members again.
/// </summary>
public abstract class SystemBehaviour : Behaviour, ISystem, IDisposableContainer, IDisposable
{
    private readonly CompositeDisposable _disposer = [];
    private readonly List<Group> groups = [];

    public virtual IEventSystem EventSystem { get; set; } = null!;

    public virtual IPoolManager PoolManager { get; set; } = null!;

    public virtual GroupFactory GroupFactory { get; set; } = null!;

    [Inject]
    public TemplateFactory TemplateFactory { get; set; } = null!;

    /// <summary>One builder shared by all systems.</summary>
    [Inject]
    public FastString StringFactory { get; set; } = null!;

    public virtual CompositeDisposable Disposer => _disposer;

    /// <summary>Called once by the container, after all injected members are set.</summary>
    public virtual void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        EventSystem = eventSystem;
        PoolManager = poolManager;
        GroupFactory = groupFactory;
        OnInitialize();
    }

    /// <summary>The group ends with the system.</summary>
    [OverloadResolutionPriority(1)]
    public Group CreateGroup(params Type[] types) => Keep(GroupFactory.Create(types));

    public Group CreateGroup(HashSet<Type> types, params GroupPredicate[] predicates) =>
        Keep(GroupFactory.WithPredicates(predicates).Create(types));

    public virtual void Dispose()
    {
        foreach (var group in groups)
            group.Dispose();
        Disposer.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The place to create groups: everything is injected, and the system is not enabled yet.</summary>
    protected virtual void OnInitialize() { }

    /// <summary>Calls the handler for every member of the group, now and whenever one joins.</summary>
    protected IDisposable ForEach(IGroup group, Action<IEntity> handler) =>
        group.OnAdd().Subscribe(handler).AddTo(Disposer);

    protected IDisposable OnEvent<T>(Action<T> handler) =>
        EventSystem.OnEvent<T>().Subscribe(handler).AddTo(Disposer);

    protected IDisposable After(double seconds, Action action) =>
        Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(_ => action()).AddTo(Disposer);

    protected IDisposable NextTick(Action action) =>
        Observable.NextFrame().Subscribe(_ => action()).AddTo(Disposer);

    /// <summary>
    /// Waits for the group's first member, such as the camera, and begins with it. That one goes with its scene; then
    /// the system is enabled afresh and waits for the next.
    /// </summary>
    protected void BeginWithFirst(IGroup group, Action<IEntity> begin) =>
        group
            .OnAdd()
            .Take(1)
            .Subscribe(first =>
            {
                group
                    .OnRemove()
                    .Where(gone => gone == first)
                    .Subscribe(_ =>
                    {
                        Disposer.Clear();
                        OnEnable();
                    })
                    .AddTo(Disposer);
                begin(first);
            })
            .AddTo(Disposer);

    protected override void OnDisable()
    {
        if (!EcsApplication.IsQuitting)
            Disposer.Clear();
    }

    protected override void OnDestroy()
    {
        if (!EcsApplication.IsQuitting)
            Dispose();
    }

    private Group Keep(Group group)
    {
        groups.Add(group);
        return group;
    }
}
