using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Tools;

namespace Saucepan.Game.Recipes.Wok;

/// <summary>Offers the way on once the curry is poured and warm, and once rice is on the plate.</summary>
public sealed class WokStageSystem() : RecipeStageSystem(RecipeType.Wok)
{
    /// <summary>It comes and goes with the recipe, so it is looked up when it is needed.</summary>
    private const string RicePlate = "RicePlate/MoveToOrigin";

    /// <summary>What the present stage waits for.</summary>
    private readonly SerialDisposable watch = new();
    private Group deformableSauceEntities = null!;
    private Group condimentTargets = null!;
    private Group dragEntities = null!;

    protected override Observable<bool>[] Dependencies => [NeedToggle(RicePlate, static _ => { })];

    private IEnumerable<CondimentTarget> RiceSeats =>
        condimentTargets
            .Entities.Select(static entity => entity.Require<CondimentTarget>())
            .Where(static seat => seat.Type == ContainerType.Rice);

    protected override void OnInitialize()
    {
        deformableSauceEntities = CreateGroup(
            typeof(DeformableSauceComponent),
            typeof(HeatableComponent)
        );
        condimentTargets = CreateGroup(typeof(CondimentTarget));
        dragEntities = CreateGroup(typeof(CondimentComponent), typeof(DragComponent));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Disposable.Create(() => watch.Disposable = null).AddTo(Disposer);
        StreamSystem
            .RecipeRestartedAndFaded.Where(static recipe => recipe != null)
            .AsUnitObservable()
            .Merge(StreamSystem.FeedingCompleted.AsUnitObservable())
            .Subscribe(_ => EmptySeats())
            .AddTo(Disposer);
    }

    protected override void OnIdle(StageNavigationEvent e)
    {
        watch.Disposable = null;
        switch (e.State)
        {
            case (Step.Step1, Stage.Stage1):
                watch.Disposable = deformableSauceEntities
                    .OnAdd()
                    .SelectMany(FullAndWarm)
                    .Take(1)
                    .Subscribe(_ => StagePanel.IsOn = true);
                break;
            case (Step.Step2, _):
                PollFridgeOverview(e);
                break;
            case (Step.Step3, Stage.Stage1):
                AskForRice();
                break;
            case (Step.Step3, Stage.Stage2 or Stage.Stage3 or Stage.Stage4):
                StagePanel.IsOn = true;
                break;
        }
    }

    private static Observable<float> FullAndWarm(IEntity curry) =>
        curry
            .Require<DeformableSauceComponent>()
            .State.Where(static state => state == SauceState.Completed)
            .Take(1)
            .SelectMany(_ => curry.Require<HeatableComponent>().CookedPercent)
            .Where(static cooked => cooked > 0);

    private void AskForRice()
    {
        StagePanel.IsOn = false;
        EmptySeats();
        watch.Disposable = RiceSeats
            .Select(static seat => seat.Condiment.AsObservable())
            .Merge()
            .Where(static rice => rice != null)
            .Take(1)
            .Subscribe(_ => TakeRice());
    }

    private void TakeRice()
    {
        // A mound that another finger still carries flies home, and its drag forgets it on arrival.
        foreach (var entity in dragEntities.Entities.ToArray())
            if (entity.Require<CondimentComponent>().ContainerType == ContainerType.Rice)
            {
                var drag = entity.Require<DragComponent>();
                drag.Release = false;
                drag.Dragging.Value = false;
            }
        StagePanel.IsOn = true;
        StageToggleEntities.GetStageToggle(RicePlate)?.IsOn = true;
    }

    /// <summary><see cref="RiceSeatSystem"/> destroys what leaves a seat.</summary>
    private void EmptySeats()
    {
        foreach (var seat in RiceSeats)
            seat.Condiment.Value = null;
    }
}
