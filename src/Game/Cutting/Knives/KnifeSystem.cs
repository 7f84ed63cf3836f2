using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>The base of the systems that follow the knife in the child's hand. They live in the knife's scene.</summary>
public abstract class KnifeSystem : SystemBehaviour
{
    private Group knifeEntities = null!;
    private Group lineEntities = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    protected Camera Camera { get; private set; } = null!;

    protected CameraComponent Rig { get; private set; } = null!;

    protected KnifeComponent KnifeComponent { get; private set; } = null!;

    /// <summary>None until there is a knife.</summary>
    protected KnifeType Knife =>
        KnifeComponent.IsAlive() ? KnifeComponent.Type.Value : KnifeType.None;

    protected override void OnInitialize()
    {
        knifeEntities = CreateGroup(typeof(KnifeComponent), typeof(StageToggle));
        lineEntities = CreateGroup(typeof(InteractableComponent), typeof(LineComponent));
    }

    protected sealed override void OnEnable() =>
        BeginWithFirst(
            CameraEntities,
            camera =>
            {
                (Camera, Rig) = (camera.Require<Camera>(), camera.Require<CameraComponent>());
                BeginWithFirst(knifeEntities, BeginWith);
            }
        );

    /// <summary>Camera and knife are there.</summary>
    protected abstract void Begin();

    /// <summary>Calls the handler for every drawing surface, now and later.</summary>
    protected void ForEachSurface(Action<IEntity> handler) => ForEach(lineEntities, handler);

    /// <summary>Listens to one kind of pointer event on all touch areas of a drawing surface.</summary>
    protected void OnPointer(
        IEntity surface,
        Func<PointerStreams, Signal<PointerEvent>> kind,
        Action<PointerEvent> handler
    )
    {
        var interactable = surface.Require<InteractableComponent>();
        foreach (var area in interactable.TouchAreas)
            if (area.IsAlive())
                kind(area.SceneObject.Pointer()).Subscribe(handler).AddTo(Disposer, interactable);
    }

    private void BeginWith(IEntity knife)
    {
        KnifeComponent = knife.Require<KnifeComponent>();
        Begin();
    }
}
