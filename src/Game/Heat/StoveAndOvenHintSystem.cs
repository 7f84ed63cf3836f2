using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat;

/// <summary>Points to the stove's knob and the oven's button when food waits for heat.</summary>
public sealed class StoveAndOvenHintSystem : SystemBehaviour
{
    private OvenToolType ovenTool;

    // Stove and oven share these: the child is only ever at one of them.
    private float heat;
    private CameraTargetTag station;
    private bool holdsFood;
    private bool wasOvenHinted;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StoveAbsorbers StoveAbsorbers { get; set; } = null!;

    [Inject]
    public OvenAbsorbers OvenAbsorbers { get; set; } = null!;

    public EnablerPreferenceReactiveProperty StoveButtonHintEnabled { get; init; } = new();
    public EnablerPreferenceReactiveProperty StoveButtonHintDisabled { get; init; } = new();
    public EnablerPreferenceReactiveProperty OvenButtonHintEnabled { get; init; } = new();
    public EnablerPreferenceReactiveProperty OvenButtonHintDisabled { get; init; } = new();

    protected override void OnEnable()
    {
        (heat, station, holdsFood, wasOvenHinted) = (0, CameraTargetTag.None, false, false);
        ForEach(StoveAbsorbers, vessel => Watch(vessel, OnStoveFilled, OnStoveEmptied));
        ForEach(OvenAbsorbers, vessel => Watch(vessel, OnOvenFilled, OnOvenEmptied));
        OnEvent<StoveHeatChangedEvent>(e => OnKnobTurned(e.HeatStrength));
        OnEvent<OvenToolChangedEvent>(e => ovenTool = e.Type);
        OnEvent<OvenHeatingStarted>(_ => OnBakingStarted());
        OnEvent<OvenHeatingCompleted>(_ =>
        {
            if (station == CameraTargetTag.Oven && holdsFood)
                heat = 0;
        });
        StreamSystem.ProgressionStream.Subscribe(FollowStage).AddTo(Disposer);
    }

    private void Watch(IEntity vessel, Action filled, Action emptied)
    {
        var absorber = vessel.Require<AbsorberComponent>();
        var items = absorber.Items;
        items
            .ObserveAdd()
            .Where(_ => items.Count == 1 && heat == 0)
            .Subscribe(_ => filled())
            .AddTo(Disposer, absorber);
        items
            .ObserveRemove()
            .Where(_ => items.Count == 0)
            .Subscribe(_ => emptied())
            .AddTo(Disposer, absorber);
    }

    private void OnStoveFilled()
    {
        Publish(StoveButtonHintEnabled);
        holdsFood = true;
    }

    private void OnStoveEmptied()
    {
        Publish(StoveButtonHintDisabled);
        holdsFood = false;
    }

    private void OnKnobTurned(float strength)
    {
        if (strength == 0 && station == CameraTargetTag.Stove && holdsFood)
            Publish(StoveButtonHintEnabled);
        else if (
            strength != 0
            || station is CameraTargetTag.Overview or CameraTargetTag.Table or CameraTargetTag.Sink
        )
            Publish(StoveButtonHintDisabled);
        heat = strength;
    }

    private void OnOvenFilled()
    {
        if (ovenTool == OvenToolType.None || wasOvenHinted)
            return;
        Publish(OvenButtonHintEnabled);
        holdsFood = wasOvenHinted = true;
    }

    private void OnOvenEmptied()
    {
        if (ovenTool == OvenToolType.None)
            return;
        Publish(OvenButtonHintDisabled);
        holdsFood = false;
    }

    private void OnBakingStarted()
    {
        if (station != CameraTargetTag.Oven)
            return;
        Publish(OvenButtonHintDisabled);
        heat = 1;
    }

    private void FollowStage(StageNavigationEvent stage)
    {
        station = stage.CameraTargetTag;
        if (stage.RestsAt(CameraTargetTag.Overview))
            heat = 0;
        if (stage.CameraState == CameraState.Idle && stage.State.Step == Step.Step3)
            wasOvenHinted = false;
    }

    private void Publish(EnablerPreferenceReactiveProperty preference) =>
        EventSystem.Publish(new EnablerPreferenceChangedEvent(preference));
}
