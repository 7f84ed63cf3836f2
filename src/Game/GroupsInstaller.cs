/*
 * Registers the shared groups with the container, one instance for each type. InstallBindings only
 * records how a group is made. When a system first asks for one, it is constructed and then has
 * its own dependencies injected.
 */
using Autofac;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;

namespace Saucepan.Game;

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
        Bind<InventoryEntities>(container);
        Bind<DishEntities>(container);
        Bind<OvenEntities>(container);
        Bind<CurrentCustomers>(container);
        Bind<SeatedCustomers>(container);
        Bind<StoveHeaters>(container);
        Bind<StoveAbsorbers>(container);
        Bind<BarbecueHeaters>(container);
        Bind<BarbecueAbsorbers>(container);
        Bind<OvenAbsorbers>(container);
        Bind<PastaPackageSelectors>(container);
        Bind<DirtyObjects>(container);
        Bind<DirtyDishware>(container);
        Bind<DirtyTablecloths>(container);
    }

    /// <summary>
    /// The constructor alone leaves a group's injected members unset, so they are filled on
    /// activation, which happens once for a single instance. Container.Current is read at that
    /// moment and not at registration, so it must be set before the first group is resolved.
    /// </summary>
    private static void Bind<T>(ContainerBuilder container)
        where T : Group, new() =>
        container
            .Register(_ => new T())
            .OnActivated(static made => Container.Current.Inject(made.Instance))
            .SingleInstance();
}
