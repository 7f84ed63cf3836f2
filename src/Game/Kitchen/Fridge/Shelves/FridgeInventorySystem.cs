/*
 * Chooses what the two layouts of the fridge offer. The setting from VeggieModeStream is copied
 * into VegetarianMode, and its changes call RefreshProperties, which assigns the matching
 * preferences to the layouts.
 */
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>Stocks the fridge: with meat or without, as the parents have set it.</summary>
public sealed class FridgeInventorySystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>
    /// False until a setting arrives, which selects the omnivorous food.
    /// </summary>
    public ReactiveValue<bool> VegetarianMode { get; } = new();

    public InventoryLayoutComponent FoodInventoryLayout { get; init; } = null!;

    public InventoryLayoutComponent ShelvesInventoryLayout { get; init; } = null!;

    public GlobalInventoryPreference? AllFoodUnlockedVegetarian { get; init; }

    public GlobalInventoryPreference? AllFoodUnlockedOmnivorous { get; init; }

    public GlobalInventoryPreference? ShelvesAllFoodUnlocked { get; init; }

    public void RefreshProperties()
    {
        // The shelves get the same stock in both modes; only the food layout depends on
        // VegetarianMode.
        ShelvesInventoryLayout.Inventory.Value = ShelvesAllFoodUnlocked;
        FoodInventoryLayout.Inventory.Value = VegetarianMode.Value
            ? AllFoodUnlockedVegetarian
            : AllFoodUnlockedOmnivorous;
    }

    protected override void OnEnable()
    {
        // Subscribed before the stream, so that a setting delivered at once already restocks the
        // fridge.
        VegetarianMode.Subscribe(_ => RefreshProperties()).AddTo(Disposer);
        StreamSystem
            .VeggieModeStream.Subscribe(setting => VegetarianMode.Value = setting.Enabled)
            .AddTo(Disposer);
    }
}
