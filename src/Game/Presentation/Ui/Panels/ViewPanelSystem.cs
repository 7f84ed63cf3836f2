using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>
/// Sets "IsOn" on its object's animator from the camera's arrival at one of some views until it sets out for any other.
/// </summary>
public sealed class ViewPanelSystem : SystemBehaviour
{
    [Persistent]
    public CameraTargetTag[] Views { get; set; } = [];

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable() =>
        StreamSystem.CameraStream.Subscribe(FollowCamera).AddTo(Disposer);

    private void FollowCamera(CameraComponent rig)
    {
        if (rig.CameraTarget.Value is not { } view || !Views.Contains(view.Type))
            Get<Animator>()!.SetBool(AnimatorParameters.IsOn, false);
        else if (rig.State.Value == CameraState.Idle)
            Get<Animator>()!.SetBool(AnimatorParameters.IsOn, true);
    }
}
