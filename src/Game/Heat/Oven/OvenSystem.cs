using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Oven;

/// <summary>
/// The oven's door, button, lamp and tools. The oven's own toggle is on while it bakes; each press of the button during
/// a bake steps the level.
/// </summary>
public sealed class OvenSystem : ToolStationSystem
{
    /// <summary>Seconds that a bake takes.</summary>
    public const float CostTime = 10;

    private const int MaxLevel = 3;

    /// <summary>Seconds that food takes from the finger to the tool.</summary>
    private const float LandingTime = .6f;

    private OvenComponent oven = null!;
    private HeaterComponent heater = null!;
    private StageToggle baking = null!;
    private Animator animator = null!;
    private AbsorberComponent absorber = null!;
    private DragItemComponent fingers = null!;
    private BoxCollider? defaultConstraint;
    private OvenTool? tool;
    private SceneObject? toolTemplate;
    private IDisposable? bakeTimer;
    private IDisposable? doorTimer;
    private double startTime;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    public Group OvenEntities { get; private set; } = null!;

    public Group OvenToolEntities { get; private set; } = null!;

    /// <summary>It outlasts the bake, which makes the next press open the door.</summary>
    private int Level
    {
        get => animator.GetInt(AnimatorParameters.Intensity);
        set => animator.SetFloat(AnimatorParameters.Intensity, value);
    }

    protected override void OnInitialize()
    {
        OvenEntities = CreateGroup(
            typeof(HeaterComponent),
            typeof(OvenComponent),
            typeof(StageToggle),
            typeof(Animator)
        );
        OvenToolEntities = CreateGroup(typeof(OvenToolComponent), typeof(StageToggle));
    }

    protected override void OnEnable()
    {
        KeepPoolFilled<OvenToolComponent>(OvenToolEntities);
        var rules = new SerialDisposable().AddTo(Disposer);
        Observable
            .CombineLatest(
                StageToggleEntities.GetStageToggleAsync("OvenPanel", firstOrDefault: true),
                StageToggleEntities.GetStageToggleAsync("Oven/Absorb", firstOrDefault: true),
                CameraEntities.OnAdd().Select(static rig => rig.Require<CameraComponent>()),
                OvenEntities.OnAdd(),
                static (panel, absorb, rig, entity) => (panel, absorb, rig, entity)
            )
            .Subscribe(found =>
            {
                rules.Disposable = null;
                rules.Disposable = SetUpOven(found.entity, found.absorb, found.rig)
                    .AddTo(found.panel)
                    .AddTo(found.rig)
                    .AddTo(oven);
            })
            .AddTo(Disposer);
    }

    private CompositeDisposable SetUpOven(IEntity entity, StageToggle absorb, CameraComponent rig)
    {
        (oven, heater) = (entity.Require<OvenComponent>(), entity.Require<HeaterComponent>());
        (baking, animator) = (entity.Require<StageToggle>(), entity.Require<Animator>());
        absorber = absorb.Get<AbsorberComponent>()!;
        fingers = oven.SceneObject.GetInChildren<DragItemComponent>(includeInactive: true)!;
        defaultConstraint = fingers.ConstrainArea;
        CompositeDisposable rules =
        [
            oven.IsOpen.DistinctUntilChanged().Subscribe(ShowDoor),
            baking.isOn.DistinctUntilChanged().Subscribe(SwitchBake),
            oven.OvenDoor!.Pointer().Click.Where(_ => !baking.IsOn).Subscribe(_ => FlipDoor()),
            oven.OvenButton!.Pointer().Click.Subscribe(_ => PressButton()),
            rig
                .State.DistinctUntilChanged()
                .Where(static state => state == CameraState.Idle)
                .Subscribe(_ => FollowCamera(rig)),
            OnEvent<AcceptButtonClicked>(_ =>
                OpenIf(rig.CameraTarget.Value?.Type == CameraTargetTag.Oven)
            ),
            InventoryEntities
                .OnAdd()
                .SelectMany(static tray =>
                    tray.Require<DragComponent>().Target.DistinctUntilChanged().Skip(1)
                )
                .Where(_ => rig.RestsAt(CameraTargetTag.Oven))
                .Subscribe(_ => LetFoodIn()),
            absorber.Items.ObserveRemove().Subscribe(_ => OpenIf(tool != null)),
        ];
        ForEach(
                OvenToolEntities,
                button =>
                    rules.Add(SetUpButton(button.Require<OvenToolComponent>(), PutAway, TakeOut))
            )
            .AddTo(rules);
        return rules;
    }

    private void OpenIf(bool condition) => oven.IsOpen.Value |= condition;

    private void FollowCamera(CameraComponent rig)
    {
        if (rig.RestsAt(CameraTargetTag.Oven))
            OpenIf(heater.HeatIntensity.Value == 0);
        else
            Close();
    }

    private void Close()
    {
        oven.IsOpen.Value = false;
        Level = 0;
        baking.IsOn = false;
    }

    private void FlipDoor()
    {
        oven.IsOpen.Value = !oven.IsOpen.Value;
        Level = 0;
    }

    /// <summary>Food from a tray must not go in through the glass. A running bake goes on, and gets its door back.</summary>
    private void LetFoodIn()
    {
        oven.IsOpen.Value = true;
        if (!baking.IsOn)
            Level = 0;
        doorTimer?.Dispose();
        if (
            InventoryEntities.Entities.All(static tray =>
                tray.Require<DragComponent>().Target.Value == null
            )
        )
            doorTimer = After(LandingTime, () => oven.IsOpen.Value &= !baking.IsOn).AddTo(oven);
    }

    private void ShowDoor(bool isOpen)
    {
        animator.Enabled = true;
        animator.SetBool(AnimatorParameters.IsOpen, isOpen);
        if (isOpen)
            EventSystem.Publish(new OvenOpenedEvent());
        else
            EventSystem.Publish(new OvenClosedEvent());
    }

    private void PressButton()
    {
        if (tool == null || IsOpenKitchen && absorber.Count == 0)
            return;
        if (baking.IsOn)
            Level = Level % MaxLevel + 1;
        else if (Level != 0)
            (oven.IsOpen.Value, Level) = (true, 0);
        else
            (baking.IsOn, Level) = (true, 1);
        tool.ShowLevel(Level);
        heater.HeatIntensity.Value = Level * heater.HeatConductivity;
        EventSystem.Publish(new OvenButtonClickedEvent(Level));
    }

    private void SwitchBake(bool isOn)
    {
        animator.SetBool(AnimatorParameters.IsOn, isOn);
        oven.Light.Light!.SharedMaterial = isOn ? oven.Light.CookingOn : oven.Light.Off;
        if (isOn)
            StartBake();
        else
            EndBake();
    }

    private void StartBake()
    {
        startTime = World.Clock.Seconds;
        oven.IsOpen.Value = false;
        bakeTimer = After(
                CostTime,
                () =>
                {
                    // EndBake runs at once.
                    baking.IsOn = false;
                    oven.Light.Light!.SharedMaterial = oven.Light.FinshOn;
                }
            )
            .AddTo(baking);
        EventSystem.Publish(new OvenHeatingStarted());
    }

    private void EndBake()
    {
        bakeTimer?.Dispose();
        tool?.ShowLevel(0);
        heater.HeatIntensity.Value = 0;
        var share = (float)(World.Clock.Seconds - startTime) / CostTime;
        EventSystem.Publish(new OvenHeatingCompleted([.. absorber.Items], share));
    }

    private void PutAway()
    {
        if (tool != null)
        {
            tool.ShowLevel(0);
            oven.Light.Light!.SharedMaterial = oven.Light.Off;
            Park(tool.SceneObject, toolTemplate!);
            tool = null;
        }
        EventSystem.Publish(new OvenToolChangedEvent(OvenToolType.None));
    }

    private void TakeOut(SceneObject template)
    {
        toolTemplate = template;
        if ((tool = TakeFromPool(template)?.Get<OvenTool>()) == null)
            return;
        if (heater.HeatIntensity.Value > 0)
            Close();
        tool.SceneObject.SetActive(true);
        tool.ShowLevel(0);
        oven.IsOpen.Value = true;
        fingers.ConstrainArea = tool.Constrain ?? defaultConstraint;
        EventSystem.Publish(new OvenToolChangedEvent(tool.Type));
    }
}
