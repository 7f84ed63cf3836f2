using Saucepan.Game.Dish.Adding;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Dish.Clearing;

/// <summary>Its toggle destroys the dish and everything on all dishware, and springs back.</summary>
public sealed class ClearDishComponent : ComponentBehaviour;

/// <summary>Clears the dish when a recipe is over or given up, and when an undo had to empty a tray.</summary>
public sealed class ClearDishSystem : SystemBehaviour
{
    private Group clearDishes = null!;
    private Group resetDishes = null!;
    private Group addDishes = null!;

    [Inject]
    public DishEntities DishEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnInitialize()
    {
        clearDishes = CreateGroup(typeof(ClearDishComponent), typeof(StageToggle));
        resetDishes = CreateGroup(typeof(ResetDishComponent), typeof(StageToggle));
        addDishes = CreateGroup(typeof(AddDishComponent));
    }

    protected override void OnEnable() =>
        BeginWithFirst(clearDishes, entity => WatchToggle(entity.Require<StageToggle>()));

    private void WatchToggle(StageToggle toggle)
    {
        toggle
            .isOn.Where(static isOn => isOn)
            .DelayFrame(1)
            .Subscribe(_ => Clear(toggle))
            .AddTo(Disposer);
        StageNavigationEntities
            .CurrentStepStage.Where(static position => position.Step == Step.None)
            .Subscribe(_ => toggle.IsOn = true)
            .AddTo(Disposer);
        OnEvent<UndoInventoryCanceledEvent>(_ => toggle.IsOn = true);
    }

    private void Clear(StageToggle toggle)
    {
        foreach (var reset in resetDishes.Entities)
            reset.Require<StageToggle>().IsOn = true;
        foreach (var dish in DishEntities.Entities)
            dish.OwnObject()?.Destroy();
        foreach (var adding in addDishes.Entities)
        foreach (
            var food in adding.Require<AddDishComponent>().Container.Value!.SceneObject.Children
        )
            food.Destroy();
        NextTick(() => toggle.IsOn = false);
    }
}
