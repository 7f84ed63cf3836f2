using Autofac;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Orrin;

/// <summary>
/// The groups that many systems share, injected by their type. Each is built for the first system that wants it, and
/// then follows the game to its end.
/// </summary>
public static class GroupsInstaller
{
    public static void InstallBindings(ContainerBuilder container)
    {
        Bind<StageToggleEntities>(container);
        Bind<StageNavigationEntities>(container);
        Bind<CameraEntities>(container);
        Bind<DishEntities>(container);
    }

    private static void Bind<T>(ContainerBuilder container)
        where T : Group, new() =>
        container
            .Register(_ => new T())
            .OnActivated(static made => Container.Current.Inject(made.Instance))
            .SingleInstance();
}
