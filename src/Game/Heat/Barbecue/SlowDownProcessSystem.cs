/*
 * Slows the grilling of food while a finger holds it, and gives back its former speed on release.
 * Each update gathers the held food in a set and slows it, then restores food with a saved speed
 * that isn't in the set, and empties the set.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Interaction.Fingers;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>Marks the barbecue's area for fingers on food.</summary>
public sealed class BarbecueTapComponent : ComponentBehaviour;

/// <summary>Food that a finger holds on the barbecue grills more and more slowly, until it is let go.</summary>
public sealed class SlowDownProcessSystem : SystemBehaviour, IUpdated
{
    /// <summary>
    /// Food with speed 1 stops grilling after 5 seconds.
    /// </summary>
    private const float SlowingPerSecond = 0.2f;

    private readonly Dictionary<HeatableComponent, float> speedsBefore = [];
    private readonly HashSet<HeatableComponent> held = [];

    public Group DragItemEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        DragItemEntities = CreateGroup(typeof(BarbecueTapComponent), typeof(DragItemComponent));

    public void OnUpdate()
    {
        for (var i = 0; i < DragItemEntities.Entities.Count; i++)
            SlowDownHeldFood(DragItemEntities.Entities[i].Require<DragItemComponent>());
        RestoreReleasedFood();
        held.Clear();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The set is empty between updates, so this restores all saved speeds.
        RestoreReleasedFood();
    }

    private void SlowDownHeldFood(DragItemComponent area)
    {
        if (!area.Dragging.Value)
            return;
        foreach (var item in area.DragItemTable.Values)
        {
            // Adding fails for food already met in this update, so two fingers don't slow it
            // twice.
            if (
                item.Rigidbody.OrNull()?.Get<HeatableComponent>() is not { } food
                || !held.Add(food)
            )
                continue;
            // Keeps the speed from the first held frame; later ones are already lowered.
            speedsBefore.TryAdd(food, food.GrillSpeed);
            food.GrillSpeed = Math.Clamp(food.GrillSpeed - SlowingPerSecond * Clock.Delta, 0, 1);
        }
    }

    private void RestoreReleasedFood()
    {
        foreach (var (food, speed) in speedsBefore)
        {
            if (held.Contains(food))
                continue;
            food.GrillSpeed = speed;
            speedsBefore.Remove(food);
        }
    }
}
