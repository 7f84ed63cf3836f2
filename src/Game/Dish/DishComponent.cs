using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Dish;

/// <summary>The dish of one order, from the moment it is ordered until the table is cleared.</summary>
public sealed class DishComponent : ComponentBehaviour
{
    [Persistent]
    public RecipeType Recipe;

    /// <summary>Whose order it is.</summary>
    public IEntity? Customer;

    [Persistent]
    public readonly ReactiveValue<bool> IsReady = new();

    [Persistent]
    public List<Transform> Ingredients = [];

    /// <summary>What can be served.</summary>
    [Persistent]
    public readonly ReactiveCollection<DishPartComponent> DishParts = [];

    [Persistent]
    public readonly ReactiveValue<int> SpicyLevel = new();

    [Persistent]
    public readonly ReactiveValue<int> PepperLevel = new();

    [Persistent]
    public readonly ReactiveValue<int> SourLevel = new();

    [Persistent]
    public readonly ReactiveValue<int> SaltyLevel = new();
}

public sealed class DishEntities : Group
{
    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(DishComponent)];
        base.Initialize(eventSystem, poolManager);
    }

    /// <summary>The dish that came first, if there is one now.</summary>
    public Task<DishComponent?> GetDishAsync() =>
        Task.FromResult(Entities.Count > 0 ? Entities[0].GetComponent<DishComponent>() : null);
}
