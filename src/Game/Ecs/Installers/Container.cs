using System.Collections.Concurrent;
using System.Reflection;
using Autofac;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Orrin;

/// <summary>The services of one running game, and the one who hands them to the objects that scenes have made.</summary>
public sealed class Container
{
    private static readonly ConcurrentDictionary<Type, InjectedMember[]> InjectedMembers = new();

    private readonly IContainer services;

    public Container(Action<ContainerBuilder> install)
    {
        DefaultParent = World.Current.Scenes.Persistent.Add("ProjectContext");
        var builder = new ContainerBuilder();
        builder.RegisterInstance(this).ExternallyOwned();
        install(builder);
        services = builder.Build();
        World.Current.AddService(this);
    }

    public static Container Current => World.Current.GetService<Container>();

    /// <summary>Always active: here sleeping objects can start up.</summary>
    public SceneObject DefaultParent { get; }

    // A scene's objects need these three thousands of times, and each resolving allocates more than a small component.
    public IPoolManager PoolManager => field ??= Resolve<IPoolManager>();

    private IEventSystem EventSystem => field ??= Resolve<IEventSystem>();

    private GroupFactory GroupFactory => field ??= Resolve<GroupFactory>();

    public T Resolve<T>()
        where T : notnull => services.Resolve<T>();

    public object Resolve(Type type) => services.Resolve(type);

    /// <summary>Fills the marked members, then initialises.</summary>
    public void Inject(object target)
    {
        Fill(target);
        Initialize(target);
    }

    /// <summary>Every behaviour on the object and below it, sleeping ones included.</summary>
    public void Inject(SceneObject thing) => Inject([thing]);

    /// <summary>Things that are born together: all have their members before the first is initialised.</summary>
    public void Inject(IReadOnlyList<SceneObject> things)
    {
        var behaviours = new List<Behaviour>();
        foreach (var thing in things)
            thing.GetAllInChildren(behaviours, includeInactive: true);
        foreach (var behaviour in behaviours)
            Fill(behaviour);
        foreach (var behaviour in behaviours)
            Initialize(behaviour);
    }

    private void Fill(object target)
    {
        foreach (var member in InjectedMembers.GetOrAdd(target.GetType(), FindInjectedMembers))
            member.Set(target, Resolve(member.Type));
    }

    private void Initialize(object target)
    {
        switch (target)
        {
            case ISystem system:
                system.Initialize(EventSystem, PoolManager, GroupFactory);
                break;
            case ComponentBehaviour component:
                component.Initialize(EventSystem);
                break;
            case Group group:
                group.Initialize(EventSystem, PoolManager);
                break;
        }
    }

    private static InjectedMember[] FindInjectedMembers(Type type)
    {
        var found = new List<InjectedMember>();
        const BindingFlags own =
            BindingFlags.Instance
            | BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        for (var at = type; at != null; at = at.BaseType)
        {
            foreach (var field in at.GetFields(own))
                if (field.IsDefined(typeof(InjectAttribute)))
                    found.Add(new(field.FieldType, field.SetValue));
            foreach (var property in at.GetProperties(own))
                if (property.IsDefined(typeof(InjectAttribute)))
                    found.Add(new(property.PropertyType, property.SetValue));
        }
        return [.. found];
    }

    private readonly record struct InjectedMember(Type Type, Action<object, object> Set);
}
