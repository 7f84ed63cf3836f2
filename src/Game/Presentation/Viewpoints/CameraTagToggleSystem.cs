using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>What is tagged with a viewpoint shows while the camera rests there.</summary>
public sealed class CameraTagToggleSystem : SystemBehaviour
{
    private Group cameraTagToggleGroup = null!;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    protected override void OnInitialize() =>
        cameraTagToggleGroup = CreateGroup(typeof(CameraTagComponent), typeof(StageToggle));

    protected override void OnEnable() =>
        CameraGroup
            .OnAdd()
            .SelectMany(rig => cameraTagToggleGroup.OnAdd().Select(tagged => (rig, tagged)))
            .Subscribe(pair => FollowCamera(pair.rig.Require<CameraComponent>(), pair.tagged))
            .AddTo(Disposer);

    private void FollowCamera(CameraComponent camera, IEntity tagged)
    {
        var tag = tagged.Require<CameraTagComponent>();
        var toggle = tagged.Require<StageToggle>();
        camera
            .State.Subscribe(state =>
            {
                var isHere = camera.CameraTarget.Value?.Type == tag.Tag;
                if (state == CameraState.Idle && isHere)
                    toggle.IsOn = true;
                else if (state == CameraState.Transitioning && !isHere)
                    toggle.IsOn = false;
            })
            .AddTo(Disposer, tagged.Require<ViewComponent>());
    }
}
