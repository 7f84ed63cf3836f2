using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>Puts the chosen tool on the barbecue, which decides how it cooks, and puts the fire out when the child leaves.</summary>
public sealed class SwitchBarbequeToolSystem : ToolStationSystem
{
    /// <summary>Food on the skewer is farther from the heat.</summary>
    private const float SkewerDepthFactor = 3;

    private BarbecueComponent barbecue = null!;
    private HeaterComponent heater = null!;

    public SceneObject? BarbequeTool { get; private set; }

    public SceneObject? BarbequeTemplate { get; private set; }

    public Group BarbecueToolEntities { get; private set; } = null!;

    public Group BarbecueStoveEntities { get; private set; } = null!;

    protected override void OnInitialize()
    {
        BarbecueToolEntities = CreateGroup(typeof(BarbecueToolComponent), typeof(StageToggle));
        BarbecueStoveEntities = CreateGroup(
            typeof(BarbecueComponent),
            typeof(HeaterComponent),
            typeof(StageToggle)
        );
    }

    protected override void OnEnable()
    {
        KeepPoolFilled<BarbecueToolComponent>(BarbecueToolEntities);
        var rules = new SerialDisposable().AddTo(Disposer);
        Observable
            .CombineLatest(
                CameraEntities.OnAdd().Select(static rig => rig.Require<CameraComponent>()),
                BarbecueStoveEntities.OnAdd(),
                StageToggleEntities.GetStageToggleAsync(
                    StaticVariables.BarbecuePanelContainerName,
                    firstOrDefault: true
                ),
                static (rig, entity, panel) => (rig, entity, panel)
            )
            .Subscribe(found =>
            {
                rules.Disposable = null;
                rules.Disposable = SetUpBarbecue(found.entity, found.rig, found.panel)
                    .AddTo(found.rig)
                    .AddTo(barbecue);
            })
            .AddTo(Disposer);
    }

    private CompositeDisposable SetUpBarbecue(
        IEntity entity,
        CameraComponent rig,
        StageToggle panel
    )
    {
        barbecue = entity.Require<BarbecueComponent>();
        var own = heater = entity.Require<HeaterComponent>();
        var depth = own.HeatDepth;
        CompositeDisposable rules =
        [
            barbecue.CurrentToolType.Subscribe(type =>
                own.HeatDepth = type == BarbecueToolType.Skewer ? SkewerDepthFactor * depth : depth
            ),
            Disposable.Create(() => own.HeatDepth = depth),
            rig
                .State.DistinctUntilChanged()
                .Where(static state => state == CameraState.Idle)
                .Subscribe(_ => FollowCamera(rig, panel)),
            // The buttons come back with the trays when the fire is out.
            OnEvent<BBQHeatingCompleted>(_ => panel.IsOn |= rig.RestsAt(CameraTargetTag.Barbecue)),
        ];
        ForEach(
                BarbecueToolEntities,
                joined =>
                {
                    var button = joined.Require<BarbecueToolComponent>();
                    rules.Add(SetUpButton(button, PutBack, tool => TakeOut(tool, button.ToolType)));
                }
            )
            .AddTo(rules);
        return rules;
    }

    private void FollowCamera(CameraComponent rig, StageToggle panel)
    {
        if (!rig.RestsAt(CameraTargetTag.Barbecue))
            // The lever goes back at once, and the heat with it.
            barbecue.IsOpen.Value = false;
        else if (BarbequeTool == null || heater.HeatIntensity.Value == 0)
            panel.IsOn = true;
    }

    private void PutBack()
    {
        if (BarbequeTool == null)
            return;
        Park(BarbequeTool, BarbequeTemplate!);
        barbecue.CurrentTool.Value = BarbequeTool = null;
    }

    private void TakeOut(SceneObject template, BarbecueToolType type)
    {
        BarbequeTemplate = template;
        if (TakeFromPool(template) is not { } tool)
            return;
        barbecue.CurrentTool.Value = BarbequeTool = tool;
        heater.HeatType.Value = heater.SupportedHeatTypes[0] =
            type == BarbecueToolType.Grill ? HeatType.Grill : HeatType.Fry;
        tool.SetActive(true);
        EventSystem.Publish(new BBQToolChanged(tool.Transform));
        barbecue.CurrentToolType.Value = type;
        EventSystem.Publish(new BBQToolChangedEvent(type));
    }
}
