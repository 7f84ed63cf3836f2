using Saucepan.Engine.Objects;

namespace Orrin.Scene;

/// <summary>
/// Makes its object an entity: at start-up it registers the object's components, the engine's own included, in one
/// batch.
/// </summary>
public sealed class EntityBehaviour : ComponentBehaviour
{
    private IPool? pool;
    private IEntity? entity;
    private IPoolManager? poolManager;

    /// <summary>When set, this object adds to the other one's entity instead of having its own.</summary>
    [Persistent]
    public EntityBehaviour? Proxy { get; set; }

    /// <summary>Empty: a new one each time.</summary>
    [Persistent]
    public string Id { get; set; } = "";

    /// <summary>Empty: "default".</summary>
    [Persistent]
    public string PoolName { get; set; } = "";

    [Persistent]
    public bool RemoveEntityOnDestroy { get; set; } = true;

    /// <summary>What to register; empty: everything on this object.</summary>
    [Persistent]
    public Component[] Components { get; set; } = [];

    [Persistent]
    public List<BlueprintBase> Blueprints { get; set; } = [];

    public IPoolManager PoolManager
    {
        get => poolManager ?? Container.Current.PoolManager;
        set => poolManager = value;
    }

    public IPool Pool
    {
        get => Target.pool ??= Target.FindPool();
        set => pool = value;
    }

    /// <summary>Made when it is first asked for.</summary>
    public IEntity Entity
    {
        get => Target.entity ??= Pool.CreateEntity(Target.Id, null);
        set => entity = value;
    }

    private EntityBehaviour Target => Proxy?.Target ?? this;

    public void AddTransformToView(ViewComponent view)
    {
        if (Proxy == null)
            view.Transforms.Insert(0, Transform);
        else
            view.Transforms.Add(Transform);
    }

    protected override void OnStartUp()
    {
        var own = Entity;
        if (own.GetComponent<ViewComponent>() is { } known)
            AddTransformToView(known);
        else
        {
            var view = new ViewComponent();
            AddTransformToView(view);
            own.AddComponent(view);
        }
        own.ApplyBlueprints(Blueprints);
        own.AddComponents(Registered().ToArray());
    }

    protected override void OnDestroy()
    {
        if (EcsApplication.IsQuitting || !RemoveEntityOnDestroy || Proxy != null)
            return;
        Pool.RemoveEntity(Entity);
        base.OnDestroy();
    }

    private IEnumerable<object> Registered() =>
        Components.Length > 0
            ? Components.Where(static component => component.IsAlive())
            : SceneObject.Components.Where(component =>
                component != Transform && component != this
            );

    private IPool FindPool()
    {
        if (PoolName == "")
            return PoolManager.GetPool();
        return PoolManager.Pools.FirstOrDefault(known => known.Name == PoolName)
            ?? PoolManager.CreatePool(PoolName);
    }
}
