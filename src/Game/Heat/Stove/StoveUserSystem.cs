using Saucepan.Engine.Particles;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Puts the cookware that the selectors ask for on the burner, and all other away.</summary>
public sealed class StoveUserSystem : SystemBehaviour
{
    private Group toolSelectors = null!;
    private List<ParticleSystem> flames = [];
    private bool isChoicePending;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigators { get; set; } = null!;

    public StoveUserComponent StoveUser { get; init; } = null!;

    /// <summary>Where cookware rests.</summary>
    public MovableTargetComponent StoveOrigin { get; init; } = null!;

    private StoveComponent Stove => StoveUser.Stove!.Get<StoveComponent>()!;

    public HeaterComponent? GetHeater(SwitchPanComponent toolSelector) =>
        StoveUser.Heaters.Find(heater => heater.SupportedHeatTypes.Contains(toolSelector.HeatType));

    protected override void OnInitialize() =>
        toolSelectors = CreateGroup(
            typeof(SwitchPanComponent),
            typeof(DragComponent),
            typeof(StageToggle)
        );

    protected override void OnEnable()
    {
        isChoicePending = false;
        flames = Stove.Fire?.SceneObject.GetAllInChildren<ParticleSystem>() ?? [];
        ForEach(toolSelectors, SetUpSelector);
        StoveUser.CurrentHeater.Subscribe(PutOnBurner).AddTo(Disposer);
        StreamSystem
            .CameraTargetStream.DistinctUntilChanged()
            .Subscribe(FollowCamera)
            .AddTo(Disposer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            SelectOnly(null);
    }

    private void SetUpSelector(IEntity selector)
    {
        var toggle = selector.Require<StageToggle>();
        toggle
            .SceneObject.Pointer()
            .Click.Where(static click => !click.IsDragging)
            .Subscribe(_ => toggle.IsOn = true)
            .AddTo(Disposer, toggle);
        selector
            .Require<DragComponent>()
            .Dragging.DistinctUntilChanged()
            .Where(static isDragging => !isDragging)
            .Skip(1)
            .Subscribe(_ => toggle.IsOn = true)
            .AddTo(Disposer, toggle);
        toggle
            .isOn.Where(static isOn => isOn)
            .Subscribe(_ => SelectOnly(selector))
            .AddTo(Disposer, toggle);
        toggle.isOn.Subscribe(_ => ChooseNextTick()).AddTo(Disposer, toggle);
    }

    private void SelectOnly(IEntity? chosen)
    {
        foreach (var selector in toolSelectors.Entities)
            selector.Require<StageToggle>().IsOn = selector == chosen;
    }

    private void ChooseNextTick()
    {
        if (!isChoicePending)
            NextTick(Choose);
        isChoicePending = true;
    }

    private void Choose()
    {
        isChoicePending = false;
        var selector = toolSelectors
            .Entities.FirstOrDefault(static entity => entity.Require<StageToggle>().IsOn)
            ?.Require<SwitchPanComponent>();
        var current = StoveUser.CurrentHeater;
        var heater =
            selector == null ? null
            : current.Value?.SupportedHeatTypes.Contains(selector.HeatType) == true ? current.Value
            : GetHeater(selector);
        if (heater == null)
        {
            current.Value = null;
            EventSystem.Publish(new CookerUnitChangedEvent(HeatType.None));
            return;
        }
        heater.HeatType.SetAndNotify(selector!.HeatType);
        current.SetAndNotify(heater);
        EventSystem.Publish(new CookerUnitChangedEvent(selector.HeatType));
    }

    private void PutOnBurner(HeaterComponent? current)
    {
        foreach (var heater in StoveUser.Heaters)
        {
            heater.Get<MovableComponent>()!.MovableTarget.Value =
                heater == current ? Stove.CookerAnchor : StoveOrigin;
            // After the move has made it active: the oil of an inactive pan ignores the heat.
            heater.HeatSource.Value = heater == current ? StoveUser.Stove : null;
        }
        foreach (var flame in flames)
            flame.Collision.Plane = current?.FirePlane;
    }

    private void FollowCamera(CameraTarget target)
    {
        if (target.Type == CameraTargetTag.Overview)
            SelectOnly(null);
        else if (
            target.Type == CameraTargetTag.Stove
            && StoveUser.CurrentHeater.Value == null
            && StageNavigators.CurrentStepStage.Value.Step == Step.Step2
        )
            toolSelectors
                .Entities.FirstOrDefault(static entity =>
                    entity.Require<SwitchPanComponent>().HeatType == HeatType.Fry
                )
                ?.Require<StageToggle>().IsOn = true;
    }
}
