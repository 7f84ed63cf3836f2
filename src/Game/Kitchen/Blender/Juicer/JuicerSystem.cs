using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Juicer;

/// <summary>The juicer's motor. When a run is complete the jar empties, and its food becomes a hidden part of the dish.</summary>
public sealed class JuicerSystem : MotorSystem<JuicerComponent>
{
    private const double EmptyingSeconds = 3;

    /// <summary>How high the juice stands in the jar at the end of a run, however much went in.</summary>
    private const float JuiceLevel = .75f;

    private static readonly Color NoJuice = new(1, 1, 1, 0);

    private readonly Dictionary<JuicerComponent, Tween> emptying = [];
    private Group dishes = null!;
    private Group dishware = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    private bool IsOpenKitchen => StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step2;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dishes = CreateGroup(typeof(DishComponent));
        dishware = CreateGroup(typeof(DishwareComponent));
    }

    protected override void OnEnable()
    {
        ForEach(Machines, SetUpJuicer);
        OnEvent<UndoIngredientEvent>(_ => GuardButtons());
    }

    protected override void Refuse(PowerSelectorComponent button) => button.Toggle.IsOn = false;

    protected override void AnnounceStop(float amount)
    {
        if (IsOpenKitchen)
            EventSystem.Publish(new JuicerStoppedInOpenKitchenEvent());
        else
            base.AnnounceStop(amount);
    }

    /// <summary>The end of the last emptying would clear the amounts of a new run, which then never ends.</summary>
    protected override void OnPowerChanged(JuicerComponent motor, float power)
    {
        if (power > 0 && emptying.ContainsKey(motor))
            motor.Get<FoodProcessorComponent>()!.ClearAmounts();
    }

    private void SetUpJuicer(IEntity machine)
    {
        var (juicer, liquid) = (
            machine.Require<JuicerComponent>(),
            machine.Require<ProcessedLiquidComponent>()
        );
        liquid.TargetColor.Value = liquid.CurrentColor.Value = NoJuice;
        SetUpMotor(machine, juicer.Power.Skip(1));
        StageNavigationEntities
            .CurrentStepStage.Subscribe(_ => ShowLiquid(liquid))
            .AddTo(Disposer, juicer);
        StreamSystem
            .CameraStream.Where(static rig =>
                rig.CameraTarget.Value?.Type == CameraTargetTag.Overview
            )
            .Subscribe(_ => juicer.SwitchButtonsOff())
            .AddTo(Disposer, juicer);
        machine
            .Require<FoodProcessorComponent>()
            .ProcessedAmount.Subscribe(amount => FollowAmount(machine, amount))
            .AddTo(Disposer, juicer);
        Disposable.Create(() => StopEmptying(juicer)).AddTo(Disposer, juicer);
    }

    private void ShowLiquid(ProcessedLiquidComponent liquid)
    {
        foreach (var renderer in liquid.LiquidRenderers)
            renderer.SceneObject.SetActive(!IsOpenKitchen);
    }

    private void FollowAmount(IEntity machine, float amount)
    {
        var (juicer, processor) = (
            machine.Require<JuicerComponent>(),
            machine.Require<FoodProcessorComponent>()
        );
        machine.Require<Animator>().SetFloat(AnimatorParameters.ProcessedPercentage, JuiceLevel);
        if (amount == 0)
            StopEmptying(juicer);
        else if (amount >= processor.CurrentAmount.Value && !emptying.ContainsKey(juicer))
            StartEmptying(juicer, processor);
    }

    private void StartEmptying(JuicerComponent juicer, FoodProcessorComponent processor)
    {
        juicer.Power.Value = 0;
        MoveFoodIntoGlass(juicer.Absorber);
        juicer.Get<Animator>()!.SetBool(AnimatorParameters.IsEmptying, true);
        emptying[juicer] = ValueTween.Of(
            processor.CurrentAmount.Value,
            0,
            EmptyingSeconds,
            amount =>
            {
                if (amount > 0)
                    processor.ProcessedAmount.Value = amount;
                else
                    processor.ClearAmounts();
            }
        );
    }

    private void StopEmptying(JuicerComponent juicer)
    {
        if (emptying.Remove(juicer, out var tween))
            tween.Kill();
    }

    private void MoveFoodIntoGlass(AbsorberComponent jar)
    {
        var dish = dishes.Entities.FirstOrDefault()?.Require<DishComponent>();
        var glass = dishware
            .Entities.Select(static entity => entity.Require<DishwareComponent>())
            .FirstOrDefault(static found => found.DishwareType == DishwareType.Glass)
            ?.SceneObject.GetInChildren<AbsorberComponent>(includeInactive: true);
        SceneObject[] food = [.. jar.Items];
        // One by one: the absorbers don't hear of a list that is cleared.
        foreach (var item in food)
            jar.Items.Remove(item);
        if (glass == null)
            return;
        foreach (var item in food)
        {
            item.Transform.Position = glass.InteractionArea.Value!.Position;
            glass.Items.Add(item);
            dish?.Ingredients.Add(item.Transform);
            item.SetParent(glass.Container.Value!.SceneObject);
            item.SetActive(false);
        }
    }
}
