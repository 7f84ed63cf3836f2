/*
 * Follows the selection flag of the dish parts and, when one changes while food is ready, hands
 * the held part to the seated eaters. The changed value itself is ignored: OfferHeldPart searches
 * the group afresh and writes one and the same part into each customer's SelectedFood. Letting go
 * takes the same path and writes null.
 */
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Dining.Eating;

/// <summary>Shows the portion that the child holds to everybody at the table. Of two, the older one counts.</summary>
public sealed class FeedingSystem : SystemBehaviour
{
    private Group dishParts = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    protected override void OnInitialize() =>
        dishParts = CreateGroup(typeof(DishPartComponent), typeof(InteractableComponent));

    protected override void OnEnable() =>
        dishParts
            .Follow(static part => part.Require<InteractableComponent>().IsSelected)
            .Where(_ => StreamSystem.FoodReady)
            .Subscribe(_ => OfferHeldPart())
            .AddTo(Disposer);

    private void OfferHeldPart()
    {
        var selectedDish = dishParts
            .Entities.FirstOrDefault(static part =>
                part.Require<InteractableComponent>().IsSelected.Value
            )
            ?.Require<DishPartComponent>();
        // The event needs a find, whereas the loop below also runs with null, so that a release
        // clears what the eaters follow.
        if (selectedDish != null)
            EventSystem.Publish(new DishPartSelectedEvent());
        foreach (var customer in SeatedCustomers.Entities)
            customer.Require<EaterComponent>().SelectedFood.Value = selectedDish;
    }
}
