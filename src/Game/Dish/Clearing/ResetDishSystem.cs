using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Dish.Clearing;

/// <summary>Its toggle destroys the dish's ingredients and portions wherever they are, and springs back.</summary>
public sealed class ResetDishComponent : ComponentBehaviour;

/// <summary>Destroys one object a tick, so that a large dish makes no tick late.</summary>
public sealed class ResetDishSystem : SystemBehaviour
{
    private Group dishParts = null!;
    private Group resetDishes = null!;

    [Inject]
    public DishEntities DishEntities { get; set; } = null!;

    public IEnumerator ResetDishAsync()
    {
        // Listed before the first wait: the dish itself may be gone a tick later.
        var parts = dishParts
            .Entities.Select(static part => part.Require<DishPartComponent>())
            .ToArray();
        var ingredients = DishEntities
            .Entities.SelectMany(static dish => dish.Require<DishComponent>().Ingredients)
            .ToArray();
        foreach (var food in ingredients.Where(static food => food.IsAlive()))
        {
            food.SceneObject.Destroy();
            yield return null;
        }
        foreach (var part in parts)
        {
            part.OrNull()?.SceneObject.Destroy();
            yield return null;
        }
    }

    protected override void OnInitialize()
    {
        dishParts = CreateGroup(typeof(DishPartComponent));
        resetDishes = CreateGroup(typeof(ResetDishComponent), typeof(StageToggle));
    }

    protected override void OnEnable() => ForEach(resetDishes, WatchToggle);

    private void WatchToggle(IEntity entity) =>
        entity
            .Require<StageToggle>()
            .OnTriggered(() => StartRoutine(ResetDishAsync()))
            .AddTo(Disposer, entity.Require<ResetDishComponent>());
}
