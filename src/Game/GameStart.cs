using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game;

/// <summary>Where the game begins, in a window, in tests and in benchmarks alike.</summary>
public static class GameStart
{
    /// <summary>Starts all systems of the game at once.</summary>
    public static Container Run(World world, Action<World>? author = null)
    {
        Prepare(world, author);
        return Install(world);
    }

    /// <summary>
    /// Makes everything ready for the systems, which start with <see cref="Install"/>. <paramref name="author"/>
    /// registers content; it may also set the authored values of kernel systems, with
    /// <see cref="KernelSystems.Authored{T}"/>.
    /// </summary>
    public static void Prepare(World world, Action<World>? author = null)
    {
        KernelSystems.Register(world.Resources);
        author?.Invoke(world);
    }

    /// <summary>Starts just the systems that are registered under "Kernel".</summary>
    public static Container Install(World world)
    {
        var project = new ProjectInstaller();
        var container = new Container(builder =>
        {
            OrrinInstaller.InstallBindings(builder);
            GroupsInstaller.InstallBindings(builder);
            project.InstallBindings(builder);
        });
        world.Scenes.Inject = roots => Inject(container, roots);
        project.Start(container);
        return container;
    }

    private static void Inject(Container container, IReadOnlyList<SceneObject> roots)
    {
        container.Inject(roots);
        var entities = new List<EntityBehaviour>();
        var isInstalled = false;
        foreach (var root in roots)
        {
            root.GetAllInChildren(entities, includeInactive: true);
            isInstalled |= root.GetInChildren<SceneInstaller>(includeInactive: true) != null;
        }
        if (entities.Count > 0 && !isInstalled)
            roots[0].Scene!.Add("SceneInstaller").Add(new SceneInstaller { Entities = entities });
    }
}
