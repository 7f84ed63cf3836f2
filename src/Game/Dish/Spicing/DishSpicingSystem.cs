/*
 * Adds a condiment's taste levels to all dishes when its record arrives, and takes the same
 * amounts off after the condiment is destroyed. Count reads the levels once and keeps them for
 * both steps. AddSpices and RemoveSpices change nothing but the dish they are given.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;

namespace Saucepan.Game.Dish.Spicing;

/// <summary>Keeps the dish's four taste levels: a condiment counts from when it is added until it is destroyed.</summary>
public sealed class DishSpicingSystem : SystemBehaviour
{
    private const int RemovalTicks = 5;

    [Inject]
    public DishEntities Dishes { get; set; } = null!;

    public static void AddSpices(
        DishComponent dish,
        int spicyLevel,
        int pepperLevel,
        int sourLevel,
        int saltyLevel
    )
    {
        dish.SpicyLevel.Value += spicyLevel;
        dish.PepperLevel.Value += pepperLevel;
        dish.SourLevel.Value += sourLevel;
        dish.SaltyLevel.Value += saltyLevel;
    }

    public static void RemoveSpices(
        DishComponent dish,
        int spicyLevel,
        int pepperLevel,
        int sourLevel,
        int saltyLevel
    ) => AddSpices(dish, -spicyLevel, -pepperLevel, -sourLevel, -saltyLevel);

    protected override void OnEnable() => OnEvent<CondimentAddedRecord>(Count);

    private void Count(CondimentAddedRecord record)
    {
        // The condiment may be gone by the time its record is handled; then nothing is counted.
        if (record.Target.OrNull() is not { } condiment)
            return;
        // A taste that the condiment lacks counts as 0. The numbers are kept in locals because the
        // components can't be relied on once the condiment is destroyed.
        var spicy = condiment.Get<SpicyComponent>()?.Level ?? 0;
        var pepper = condiment.Get<PepperComponent>()?.Level ?? 0;
        var sour = condiment.Get<SourComponent>()?.Level ?? 0;
        var salty = condiment.Get<SaltyComponent>()?.Level ?? 0;
        ForEachDish(dish => AddSpices(dish, spicy, pepper, sour, salty));
        // With a spicy level of 3, each dish gains 3 now and loses 3 five frames after the
        // destruction. Destruction because the game is quitting takes nothing off. The
        // subscription belongs to the system's Disposer, since one tied to the condiment could end
        // before the delay is over.
        condiment
            .Activity()
            .Destroyed.Where(static _ => !EcsApplication.IsQuitting)
            .Take(1)
            .DelayFrame(RemovalTicks)
            .Subscribe(_ => ForEachDish(dish => RemoveSpices(dish, spicy, pepper, sour, salty)))
            .AddTo(Disposer);
    }

    private void ForEachDish(Action<DishComponent> change)
    {
        foreach (var dish in Dishes.Entities)
            change(dish.Require<DishComponent>());
    }
}
