using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>
/// Switches panels as the camera goes from station to station, and shows those that are on. Outside the stages it
/// belongs to, a panel doesn't follow the camera.
/// </summary>
public sealed class ShowUIPanelSystem : SystemBehaviour
{
    private Group panels = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        panels = CreateGroup(typeof(InteractivePanel), typeof(StageToggle));

    protected override void OnEnable() =>
        panels.OnAdd().DelayFrame(1).Subscribe(Watch).AddTo(Disposer);

    private void Watch(IEntity entity)
    {
        // It may have gone again meanwhile.
        if (entity.GetComponent<InteractivePanel>() is not { } panel)
            return;
        var toggle = entity.Require<StageToggle>();
        var interact = true;
        if (entity.GetComponent<StageTagComponent>() is { } tag)
            StageNavigationEntities
                .CurrentStepStage.Subscribe(position => interact = tag.State.Contains(position))
                .AddTo(Disposer, panel, tag);

        Cameras
            .OnAdd()
            .Select(static rig => rig.Require<CameraComponent>())
            .Subscribe(camera =>
            {
                camera
                    .State.DistinctUntilChanged()
                    .Where(_ => interact)
                    .Subscribe(state => Operate(panel, toggle, camera, state))
                    .AddTo(Disposer, panel, camera);
                if (PanelCover.Of(entity) is not { } cover)
                    return;
                cover.AddTo(Disposer, panel, camera);
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(cover.Show)
                    .AddTo(Disposer, panel, camera);
            })
            .AddTo(Disposer, panel);
    }

    private static void Operate(
        InteractivePanel panel,
        StageToggle toggle,
        CameraComponent camera,
        CameraState state
    )
    {
        if (camera.CameraTarget.Value is not { } target)
            return;
        foreach (var operation in panel.operations)
        {
            if (operation.Name != target.Type || operation.state != state)
                continue;
            toggle.IsOn = operation.isOn;
            return;
        }
    }
}
