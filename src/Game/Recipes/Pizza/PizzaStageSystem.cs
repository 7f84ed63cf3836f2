using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Movables;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Says when a stage of the pizza is done, lends the stone to the oven's heater, and hands out the cutter.</summary>
public sealed class PizzaStageSystem() : RecipeStageSystem(RecipeType.Pizza)
{
    private const int FewestSlices = 4;

    /// <summary>The door needs this long to get out of the stone's way.</summary>
    private const double DoorSeconds = .2;

    private readonly CompositeDisposable stageDisposer = [];
    private Group pizzas = null!;
    private AbsorberComponent pizzaAbsorber = null!;
    private StageToggle knifeToggle = null!;
    private StageToggle ovenPlateToggle = null!;
    private StageToggle ovenToggle = null!;
    private StageToggle ovenPanel = null!;

    [Inject]
    public CutFoodSystem CutFoodSystem { get; set; } = null!;

    protected override Observable<bool>[] Dependencies =>
        [
            NeedToggle("CuttingBoardPanel/Container", toggle => knifeToggle = toggle),
            NeedToggle("OvenPlate/Container/ToolButton", toggle => ovenPlateToggle = toggle),
            NeedToggle(
                PizzaSystem.AbsorbPath,
                toggle => pizzaAbsorber = toggle.Get<AbsorberComponent>()!
            ),
            NeedToggle("Oven", toggle => ovenToggle = toggle),
            NeedToggle("OvenPanel", toggle => ovenPanel = toggle),
        ];

    private PizzaComponent? Pizza =>
        pizzas.Entities.Count > 0 ? pizzas.Entities[0].Require<PizzaComponent>() : null;

    private ReactiveValue<KnifeType> Knife => knifeToggle.Get<KnifeComponent>()!.Type;

    private List<SliceComponent> Slices =>
        [
            .. pizzaAbsorber
                .Items.Where(static item => item.OrNull()?.Get<DoughComponent>() != null)
                .Select(static item => item.Get<SliceComponent>()!),
        ];

    protected override void OnInitialize() => pizzas = CreateGroup(typeof(PizzaComponent));

    protected override void OnEnable()
    {
        base.OnEnable();
        Disposable.Create(stageDisposer.Clear).AddTo(Disposer);
        pizzas
            .OnRemove()
            .Where(_ => DependenciesLoaded.Value && ovenToggle.IsAlive())
            .Subscribe(_ => GiveOvenBack())
            .AddTo(Disposer);
    }

    protected override void OnIdle(StageNavigationEvent e)
    {
        stageDisposer.Clear();
        switch (e.State)
        {
            case (Step.Step1, Stage.Stage1):
                StageNavigationEntities
                    .EveryUpdateUntilStageChanged()
                    .Where(_ => Pizza?.State.Value == PizzaState.KneadDough)
                    .Subscribe(_ => EventSystem.Publish(new FinishedKneadingDoughEvent()))
                    .AddTo(stageDisposer);
                break;
            case (Step.Step1, Stage.Stage2):
                Poll(StagePanel, () => Pizza?.State.Value == PizzaState.AddedSauce);
                break;
            case (Step.Step1, Stage.Stage3):
                Poll(StagePanel, () => Pizza?.State.Value == PizzaState.AddedCheese);
                break;
            case (Step.Step2, _):
                PollFridgeOverview(e);
                break;
            case (Step.Step3, Stage.Stage1):
                SetHeated(false);
                Poll(
                    StagePanel,
                    () => Pizza is { } pizza && pizzaAbsorber.Items.Contains(pizza.SceneObject)
                );
                break;
            case (Step.Step3, Stage.Stage2):
                WaitForBake();
                break;
            case (Step.Step3, Stage.Stage3):
                SetHeated(false);
                SliceUtilities.GlobalMinCutVolume = SliceUtilities.DefaultGlobalMinCutVolume;
                Knife.Value = KnifeType.None;
                StagePanel.IsOn = true;
                break;
            case (Step.Step3, Stage.Stage4):
                WatchCuts();
                break;
        }
    }

    protected override void OnTransitioning(StageNavigationEvent e)
    {
        stageDisposer.Clear();
        switch (e.State)
        {
            case (Step.Step3, Stage.Stage2):
                NextTick(() => ovenPlateToggle.IsOn = true).AddTo(stageDisposer);
                break;
            case (Step.Step3, Stage.Stage3):
                ovenToggle.Get<OvenComponent>()!.IsOpen.Value = true;
                After(DoorSeconds, TakeOutOfOven).AddTo(stageDisposer);
                break;
            case (Step.Step3, Stage.Stage4):
                ovenPlateToggle.IsOn = false;
                break;
        }
    }

    /// <summary>Adds the stone to what the oven heats, or takes it out.</summary>
    private void SetHeated(bool isHeated)
    {
        var ovenHeater = ovenToggle.Get<HeaterComponent>()!;
        var own = ovenHeater.Absorbs.Except([pizzaAbsorber]);
        ovenHeater.Absorbs = [.. isHeated ? own.Append(pizzaAbsorber) : own];
    }

    /// <summary>The recipe may be given up while the pizza is in the oven.</summary>
    private void GiveOvenBack()
    {
        SetHeated(false);
        ovenPlateToggle.IsOn = false;
    }

    private void WaitForBake()
    {
        SetHeated(true);
        // After the stage list and the camera have switched the panels.
        World.EndOfFrame.Post(() => ovenPanel.IsOn = false);
        var wasOn = false;
        Poll(
            StagePanel,
            () =>
            {
                wasOn |= ovenToggle.IsOn;
                if (!wasOn || ovenToggle.IsOn)
                    return false;
                Pizza?.State.Value = PizzaState.Baked;
                return true;
            }
        );
    }

    private void TakeOutOfOven()
    {
        StageToggleEntities.GetStageToggle("PizzaPlateModel")!.IsOn = true;
        var move = StageToggleEntities.GetStageToggle("PizzaPlate/Container/MoveToRecipe")!;
        move.IsOn = true;
        After(
            move.Get<MovableTargetComponent>()!.SequenceOptions.Duration + Clock.Delta,
            () => EventSystem.Publish(new PizzaReadyAddCondimentsEvent())
        );
    }

    private void WatchCuts()
    {
        Knife.Value = KnifeType.PizzaKnife;
        OnEvent<SliceProgressEvent>(_ => StagePanel.IsOn = false).AddTo(stageDisposer);
        OnEvent<SliceCompletedEvent>(_ => CountSlices()).AddTo(stageDisposer);
    }

    private void CountSlices()
    {
        var slices = Slices;
        if (slices.Count < FewestSlices)
            return;
        // Served in the middle of the next cut, its toppings would lie loose.
        After(1, () => StagePanel.IsOn = !CutFoodSystem.Occupied).AddTo(stageDisposer);
        if (
            slices.TrueForAll(slice =>
                slice.Volume.Value <= slice.minSize * slices.Count / FewestSlices
            )
        )
            SliceUtilities.GlobalMinCutVolume = float.PositiveInfinity;
    }
}
