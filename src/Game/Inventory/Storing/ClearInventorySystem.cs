/*
 * Empties each tray once a dish has been eaten, the step becomes None or the data is reset. Pieces
 * that are out are destroyed here together with their container. Parked pieces only lose their
 * place in the lists, and InventorySystem destroys them as unlisted children when a recipe starts.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;

namespace Saucepan.Game.Inventory.Storing;

/// <summary>Empties the trays when a recipe is over. The parked objects go when the next one starts.</summary>
public sealed class ClearInventorySystem : SystemBehaviour
{
    [Inject]
    public InventoryEntities InventoriesEntities { get; set; } = null!;

    protected override void OnEnable()
    {
        OnEvent<FinishedEatingDishEvent>(_ => ClearTrays());
        OnEvent<StepStageChangedEvent>(e =>
        {
            if (e.State.Step == Step.None)
                ClearTrays();
        });
        OnEvent<ResetDataEvent>(_ => ClearTrays());
    }

    private void ClearTrays()
    {
        foreach (var inventory in InventoriesEntities.Entities)
        {
            var tray = inventory.Require<InventoryComponent>();
            if (tray.Outside is { Template: not null } outside)
            {
                // ToList below runs this query at once, while the container that it reads from
                // still exists.
                var pieces = outside
                    .Pieces.Select(piece => piece.OwnObject())
                    .OfType<SceneObject>();
                StartRoutine(DestroyUtilities.Destroy(pieces.ToList(), 0));
                outside.SceneObject.Destroy();
                tray.ItemContainer.Value = null;
            }
            tray.ItemTemplate.Value = null;
            tray.ClearItems();
        }
    }
}
