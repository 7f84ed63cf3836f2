/*
 * Makes a chosen scene the active one when the framework reports that it is ready. Each
 * ActiveSceneComponent that is added gets its own subscription to the stream, tied to that
 * component, and Activate then looks its path up.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Flow.Loading.Sets;

/// <summary>Stands in a scene that new objects shall go to once the framework is ready.</summary>
public sealed class ActiveSceneComponent : ComponentBehaviour
{
    /// <summary>The scene's path.</summary>
    [Persistent]
    public string ActiveScene { get; set; } = "";
}

public sealed class ActiveSceneSystem : SystemBehaviour
{
    private Group activeScenes = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        activeScenes = CreateGroup(typeof(ActiveSceneComponent));

    protected override void OnEnable()
    {
        base.OnEnable();
        activeScenes
            .OnAdd()
            .Select(static entity => entity.Require<ActiveSceneComponent>())
            .Subscribe(component =>
                StreamSystem
                    .UtilitiesAndModulesStream.Subscribe(_ => Activate(component.ActiveScene))
                    .AddTo(Disposer, component)
            )
            .AddTo(Disposer);
    }

    /// <summary>
    /// A scene that isn't loaded changes nothing. SceneLoadingSystem's own ActiveScene is
    /// untouched, so its next ShowGame makes that one active again if it is still live.
    /// </summary>
    private void Activate(string path)
    {
        if (World.Scenes.Find(path) is { } scene)
            World.Scenes.Active = scene;
    }
}
