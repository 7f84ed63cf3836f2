using Autofac;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Orrin;

/// <summary>
/// Starts the kernel: a copy of every template under "Kernel", whose systems live for the whole run. All of them can be
/// injected before the first is, so they may know each other; then one object after the other is injected and starts.
/// </summary>
public sealed class ProjectInstaller
{
    /// <summary>In the order in which they start.</summary>
    public List<SceneObject> KernelObjects { get; } = [];

    public void InstallBindings(ContainerBuilder container)
    {
        foreach (var resource in World.Current.Resources.LoadAll("Kernel"))
        {
            if (resource is not SceneObject template)
                throw new InvalidOperationException($"Kernel holds {resource}, which is no object");
            var copy = template.Copy();
            copy.SetActive(false);
            copy.KeepOnSceneChange();
            KernelObjects.Add(copy);
            foreach (var system in copy.GetAllInChildren<SystemBehaviour>(includeInactive: true))
                container.RegisterInstance((object)system).As(system.GetType()).ExternallyOwned();
        }
    }

    public void Start(Container container)
    {
        foreach (var kernel in KernelObjects)
        {
            container.Inject(kernel);
            kernel.SetActive(true);
        }
    }
}
