namespace Orrin.Scene;

/// <summary>The base of systems that need no scene object.</summary>
public abstract class System : ISystem, IDisposableContainer, IDisposable
{
    private readonly CompositeDisposable _disposer = [];

    public virtual IEventSystem EventSystem { get; set; } = null!;

    public virtual IPoolManager PoolManager { get; set; } = null!;

    public virtual GroupFactory GroupFactory { get; set; } = null!;

    public CompositeDisposable Disposer => _disposer;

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
    }

    public virtual void Dispose()
    {
        Disposer.Dispose();
        GC.SuppressFinalize(this);
    }
}
