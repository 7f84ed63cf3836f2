using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>What is tagged with a viewpoint shows while the camera rests there.</summary>
public sealed class CameraTagToggleSystem : SystemBehaviour
{
    private Group cameraTagToggleGroup = null!;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        cameraTagToggleGroup = CreateGroup(typeof(CameraTagComponent), typeof(StageToggle));
    }

    protected override void OnEnable() =>
        CameraGroup
            .OnAdd()
            .SelectMany(rig => cameraTagToggleGroup.OnAdd().Select(tagged => (rig, tagged)))
            .Subscribe(pair => Follow(pair.rig.GetComponent<CameraComponent>()!, pair.tagged))
            .AddTo(Disposer);

    private void Follow(CameraComponent camera, IEntity tagged)
    {
        var tag = tagged.GetComponent<CameraTagComponent>()!;
        var toggle = tagged.GetComponent<StageToggle>()!;
        camera
            .State.Subscribe(state =>
            {
                var isHere = camera.CameraTarget.Value?.Type == tag.Tag;
                if (state == CameraState.Idle && isHere)
                    toggle.IsOn = true;
                else if (state == CameraState.Transitioning && !isHere)
                    toggle.IsOn = false;
            })
            .AddTo(Disposer)
            .AddTo(tagged.GetComponent<ViewComponent>()!);
    }
}
