/*
 * Goes through the dish parts on each update and turns the drinks that are selected. For each,
 * TurnToNearestLips compares the seated customers' lips by distance in all three dimensions, then
 * turns the glass part of the way there. Nothing is remembered between updates, so the aim changes
 * as soon as other lips are nearer.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Dining.Eating;

/// <summary>Turns a held glass about its upright axis, so that its straw points at the nearest lips.</summary>
public sealed class RotateDrinkToMouthSystem : SystemBehaviour, IUpdated
{
    private Group dishParts = null!;

    [Persistent]
    public float rotationSpeed = 2.5f;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    public void OnUpdate()
    {
        for (var i = 0; i < dishParts.Entities.Count; i++)
        {
            var part = dishParts.Entities[i].Require<DishPartComponent>();
            if (
                part.Affordance == FoodAffordance.Drink
                && dishParts.Entities[i].Require<InteractableComponent>().IsSelected.Value
            )
                TurnToNearestLips(part.Transform);
        }
    }

    protected override void OnInitialize() =>
        dishParts = CreateGroup(typeof(DishPartComponent), typeof(InteractableComponent));

    private void TurnToNearestLips(Transform glass)
    {
        Vector3? shortest = null;
        for (var i = 0; i < SeatedCustomers.Entities.Count; i++)
        {
            var lips = SeatedCustomers.Entities[i].Require<EaterComponent>().Lips!;
            var way = lips.Position - glass.Position;
            // The first customer is taken unseen, and on a tie the earlier one stays.
            if (shortest is not { } best || way.LengthSquared() < best.LengthSquared())
                shortest = way;
        }
        // Without customers there is no aim, and lips straight above or below leave no level
        // direction to look in.
        if (shortest is { } aim and not { X: 0, Z: 0 })
            glass.Rotation = Quaternion.Slerp(
                glass.Rotation,
                Turn.Look(aim with { Y = 0 }),
                Clock.Delta * rotationSpeed
            );
    }
}
