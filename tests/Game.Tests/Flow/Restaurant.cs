/*
 * Sets up a small running game for flow tests. The constructor registers one kernel object filled
 * by the caller, installs the game, loads a scene assembled by Build, and ticks once. Build sets
 * scene, Camera and StagePanel, and Add relies on that scene later. Tests then add targets and
 * recipes, publish through Events, move time on with Tick or RunFor, and dispose the whole at the
 * end.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Flow;

/// <summary>A camera, a few viewpoints, the stage panel and a recipe: the least that a flow needs.</summary>
internal sealed class Restaurant : IDisposable
{
    private readonly GameHost host;
    private Scene scene = null!;

    public Restaurant(
        Action<SceneObject> addKernelSystems,
        Action<SceneObject>? addSceneSystems = null
    )
    {
        host = new GameHost(start: world =>
        {
            // The kernel object must be registered before Install, which builds the kernel.
            world.Resources.Register(
                "Kernel/Test",
                () =>
                {
                    var kernel = new SceneObject("Test");
                    addKernelSystems(kernel);
                    return kernel;
                }
            );
            GameStart.Install(world);
            world.Scenes.Register(new("Restaurant", built => Build(built, addSceneSystems)));
            world.Scenes.Load("Restaurant");
        });
        host.Tick();
    }

    public World World => host.World;

    public CameraComponent Camera { get; private set; } = null!;

    public StageToggle StagePanel { get; private set; } = null!;

    /// <summary>
    /// Looked up in the current container at each use, not kept from construction.
    /// </summary>
    public IEventSystem Events => Container.Current.Resolve<IEventSystem>();

    public T Resolve<T>()
        where T : notnull => Container.Current.Resolve<T>();

    public void Tick(int times = 1) => host.Tick(times);

    public void RunFor(double seconds) => host.RunFor(seconds);

    public void Dispose() => host.Dispose();

    /// <summary>An entity made now, in the running scene.</summary>
    public SceneObject Add(string name, params Component[] components)
    {
        var thing = Entity(name, components);
        // Objects made in Build are not injected by hand, but one added later has to be, complete
        // with its components and before it joins the scene.
        Container.Current.Inject(thing);
        scene.Add(thing);
        return thing;
    }

    public CameraTarget AddTarget(CameraTargetTag tag, params Component[] more)
    {
        var target = new CameraTarget { Type = tag };
        Add(tag.ToString(), [target, .. more]);
        return target;
    }

    public StageNavigationComponent AddRecipe(RecipeType name, params StageStep[] stages)
    {
        var navigation = new StageNavigationComponent
        {
            Preference = new() { Stages = [.. stages] },
        };
        Add(name.ToString(), navigation, new RecipeTagComponent { RecipeName = name });
        return navigation;
    }

    private static SceneObject Entity(string name, params Component[] components)
    {
        var thing = new SceneObject(name);
        thing.Add<EntityBehaviour>();
        foreach (var component in components)
            thing.Add(component);
        return thing;
    }

    private void Build(Scene built, Action<SceneObject>? addSceneSystems)
    {
        scene = built;
        Camera = new CameraComponent();
        built.Add(Entity("Camera", new Camera(), new PointerRaycaster(), Camera));
        StagePanel = new StageToggle();
        built.Add(Entity("StagePanel", StagePanel));
        // Comes last, so that the callback's systems find camera and panel in place. Without a
        // callback the argument is not evaluated, and no "Systems" object is made.
        addSceneSystems?.Invoke(built.Add("Systems"));
    }
}
