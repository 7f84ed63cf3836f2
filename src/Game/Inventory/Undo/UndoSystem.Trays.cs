/*
 * Saves every tray as a text when certain positions are reached, and loads those texts back when
 * the recipe returns there. Positions gather in dueSnapshots until TakeDueSnapshots can write them
 * to InventoryRecord, which it refuses while BackComponent.IsUndoing is true. A restore is a
 * single routine, kept in restore, that locks the trays, loads them one by one and then clears
 * IsUndoing, which in turn takes the snapshots that waited. CancelRestore has to undo the same
 * flag and lock when the routine is cut short.
 */
using System.Collections;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory.Storing;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Inventory.Undo;

// Snapshots of the trays, and their restore, which is spread over more ticks on a weaker device.
public sealed partial class UndoSystem
{
    private static readonly Type[] IgnoredTypes =
    [
        typeof(InteractableComponent),
        typeof(AnimationEvents),
        typeof(DragComponent),
        typeof(Animator),
        typeof(Button),
        typeof(Image),
        typeof(GravityScaleComponent),
    ];

    /// <summary>Positions that were reached during a restore. Their snapshots are taken when it ends.</summary>
    private readonly List<StepStage> dueSnapshots = [];
    /// <summary>
    /// The restore loops pause after index i when i % asyncOpBuffer is 0: with 2 after 0, 2 and 4,
    /// with 20 after 0 and 20. It must not be zero. The 1 here, a pause at every index, holds until
    /// a tier arrives.
    /// </summary>
    private int asyncOpBuffer = 1;
    private Routine? restore;

    /// <summary>The oldest first.</summary>
    public List<UndoInventories> InventoryRecord { get; } = [];

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    private void SetUpSnapshots()
    {
        QualitySettingsSystem
            .Performance.Subscribe(tier =>
                asyncOpBuffer = tier switch
                {
                    DevicePerformance.High or DevicePerformance.Highest => 2000,
                    DevicePerformance.Medium => 20,
                    _ => 2,
                }
            )
            .AddTo(Disposer);
        OnEvent<StepStageChangedEvent>(e =>
        {
            // The event's own state is recorded, so this does not depend on Position having moved
            // already.
            if (e.State.Step == Step.Step3)
                RequestSnapshot(e.State);
        });
        OnEvent<OpenKitchenFinished>(_ => RequestSnapshot(Position));
        // The change to false takes what is due; the change to true is turned away by the guard in
        // TakeDueSnapshots.
        BackComponent.IsUndoing.Subscribe(_ => TakeDueSnapshots()).AddTo(Disposer);
    }

    private void RequestSnapshot(StepStage position)
    {
        dueSnapshots.Add(position);
        TakeDueSnapshots();
    }

    private void TakeDueSnapshots()
    {
        // During a restore some trays are loaded and others are not, so a text taken now would mix
        // two positions.
        if (BackComponent.IsUndoing.Value || dueSnapshots.Count == 0)
            return;
        // Must precede the serializing, so that pieces sent home can be in the texts.
        StorePiecesUnderWay();
        // One text per tray, matched again by index alone in UndoInventoryAsync.
        List<string> texts =
        [
            .. InventoryEntities.Entities.Select(static tray => tray.Serialize(null, IgnoredTypes)),
        ];
        // A newer snapshot replaces the older one of its position. With A, A and B due, the old A
        // and B go and one new A and one new B come, sharing the same list of texts.
        InventoryRecord.RemoveAll(snapshot => dueSnapshots.Contains(snapshot.State));
        InventoryRecord.AddRange(
            dueSnapshots.Distinct().Select(position => new UndoInventories(position, texts))
        );
        dueSnapshots.Clear();
    }

    /// <summary>What a finger carries or what flies home is in no snapshot and no record: it would be lost or doubled.</summary>
    private void StorePiecesUnderWay()
    {
        foreach (var tray in Trays)
            if (tray.Outside?.Pieces.Where(IsUnderWay).ToArray() is [_, ..] pieces)
                EventSystem.Publish(new ItemReturnedToInventoryEvent(tray.Outside, pieces));

        bool IsUnderWay(IEntity piece) =>
            piece.OwnObject() is { } own
            && (
                InventoryComponent.FliesHome(own)
                || !ObjectRecord.Exists(record => record.Target == own)
            );
    }

    private void StartRestore(List<string> texts)
    {
        // IsUndoing stays true from the stopped routine to the new one, so waiting snapshots are
        // not taken in between.
        restore?.Stop();
        restore = StartRoutine(UndoInventoryAsync(texts));
    }

    private void CancelRestore()
    {
        // Emptied first, because setting IsUndoing to false below would otherwise snapshot
        // half-restored trays.
        dueSnapshots.Clear();
        if (restore == null)
            return;
        restore.Stop();
        restore = null;
        BackComponent.IsUndoing.Value = false;
        SetTraysInteractable(true);
    }

    private IEnumerator UndoInventoryAsync(List<string> texts)
    {
        SetTraysInteractable(false);
        BackComponent.IsUndoing.Value = true;
        yield return null;
        // Stops at the shorter list: with 5 texts and 4 trays, the fifth text is ignored.
        for (var i = 0; i < Math.Min(texts.Count, InventoryEntities.Entities.Count); i++)
        {
            var inventory = InventoryEntities.Entities[i].Deserialize(texts[i]);
            // The number on the tray depends on its groups, and must not come later than its icon.
            InventorySystem.SortInventory(inventory);
            yield return RecoverItemsAsync(inventory.Require<InventoryComponent>());
            if (i % asyncOpBuffer == 0)
                yield return null;
        }
        // This takes the due snapshots at once, with the trays still locked. As restore is not yet
        // null, a cancel during the next pause still unlocks them.
        BackComponent.IsUndoing.Value = false;
        yield return null;
        SetTraysInteractable(true);
        restore = null;
    }

    private IEnumerator RecoverItemsAsync(InventoryComponent tray)
    {
        // Objects that were made and stored since the snapshot have no text in it. They go with the next recipe.
        if (tray.ItemEntities.Count - tray.ItemData.Count is > 0 and var newer)
            tray.ItemEntities.RemoveRange(tray.ItemData.Count, newer);
        for (var i = 0; i < tray.ItemData.Count; i++)
        {
            // Fewer objects than texts means the tray can't be rebuilt. It is emptied, and the
            // routine ends without an UndoInventoryEvent for it; the other trays go on.
            if (i >= tray.ItemEntities.Count)
            {
                tray.ItemTemplate.Value = null;
                tray.ClearItems();
                EventSystem.Publish(new UndoInventoryCanceledEvent());
                yield break;
            }
            var (piece, text) = (tray.ItemEntities[i], tray.ItemData[i]);
            // An object that is active is left as it is; only a hidden one whose text is still
            // among SerializedItems is recovered.
            if (piece.OwnObject() is { ActiveSelf: false } && tray.SerializedItems.Contains(text))
                EventSystem.Publish(new RecoverIngredientEvent(piece!.Deserialize(text)));
            // Index 0 passes this test at every tier, so each tray that gets through its first
            // item costs at least one pause.
            if (i % asyncOpBuffer == 0)
                yield return null;
        }
        EventSystem.Publish(new UndoInventoryEvent { inventoryComponent = tray });
    }

    private void SetTraysInteractable(bool isInteractable)
    {
        foreach (var tray in InventoryEntities.Entities)
            tray.GetComponent<InteractableComponent>()?.IsInteractable.Value = isInteractable;
    }
}
