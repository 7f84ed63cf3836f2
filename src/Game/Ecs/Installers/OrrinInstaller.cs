using Autofac;

namespace Orrin;

/// <summary>The services of the entity core: one of each for the whole run, and a new group for each request.</summary>
public static class OrrinInstaller
{
    public static void InstallBindings(ContainerBuilder container)
    {
        container.RegisterType<MessageBroker>().SingleInstance();
        container.RegisterType<EventSystem>().As<IEventSystem>().SingleInstance();
        container
            .RegisterType<SequentialIdentityGenerator>()
            .As<IIdentityGenerator>()
            .SingleInstance();
        container.RegisterType<PoolManager>().As<IPoolManager>().SingleInstance();
        container
            .Register(_ => new Group())
            .As<IGroup>()
            .OnActivated(static made => Container.Current.Inject(made.Instance))
            .ExternallyOwned();
        container.RegisterType<GroupFactory>().SingleInstance();
        container.RegisterType<TemplateFactory>().SingleInstance();
        container.Register(_ => new FastString()).SingleInstance();
        container.RegisterType<References>().SingleInstance();
        container.RegisterType<ComponentRecords>().SingleInstance();
    }
}
