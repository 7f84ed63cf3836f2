using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Offers the cookware when the camera arrives at the stove in the open kitchen.</summary>
public sealed class StovePanelSystem : SystemBehaviour
{
    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnEnable() => BeginWithFirst(CameraEntities, FollowCamera);

    private void FollowCamera(IEntity camera)
    {
        var rig = camera.Require<CameraComponent>();
        rig.State.DistinctUntilChanged()
            .Where(_ =>
                rig.RestsAt(CameraTargetTag.Stove)
                && StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step2
            )
            .Subscribe(_ =>
            {
                StageToggleEntities.GetStageToggle(StaticVariables.StovePanel)?.IsOn = true;
                StageToggleEntities
                    .GetStageToggle(StaticVariables.StovePanelContainerName)
                    ?.IsOn = true;
            })
            .AddTo(Disposer);
    }
}
