using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>One layout's slots: which are shown, in which cells, and how the cells wrap round when they shift.</summary>
internal sealed class SlotGrid(InventoryLayoutSystem system, InventoryLayoutComponent layout)
{
    private readonly List<InventoryItemComponent> slots = [];
    private List<InventoryItemComponent> shown = [];

    public void SetUp()
    {
        layout.OriginalPosition = layout.Transform.LocalPosition;
        layout.SceneObject.GetAllInChildren(slots);
        Keep(layout.Inventory.Subscribe(Choose));
        Keep(
            Observable
                .Merge(
                    layout.Columns.AsUnitObservable(),
                    layout.Constraint.AsUnitObservable(),
                    layout.Spacing.AsUnitObservable(),
                    layout.Offset.AsUnitObservable(),
                    layout.Inventory.AsUnitObservable(),
                    system.InventoryUpdater.AsUnitObservable()
                )
                .DelayFrame(1)
                .Where(_ => !layout.DisableLayoutControl)
                .Subscribe(_ => Arrange())
        );
        // The value that is there already is the last shift, which has been carried out.
        Keep(layout.ColumnRow.Skip(1).Where(static by => by != Vector3.Zero).Subscribe(Shift));
        foreach (var slot in slots)
            Keep(slot.ColumnRow.Subscribe(_ => WrapAndPlace(slot)).AddTo(slot));
    }

    /// <summary>The ring runs from −1 to count − 2, so that one cell waits before the first.</summary>
    private static float Wrap(float cell, int count) =>
        (int)cell == count - 1 ? -1
        : (int)cell == -2 ? count - 2
        : cell;

    private static int Needed(int slots, int perLine) =>
        perLine > 0 ? (slots + perLine - 1) / perLine : 0;

    private void Choose(GlobalInventoryPreference? set)
    {
        slots.RemoveAll(static slot => !slot.IsAlive());
        shown = slots.FindAll(slot => set?.FoodTypes.Contains(slot.FoodType) == true);
        ShowOnly(shown);
        system.InventoryUpdater.Value ??= set;
    }

    private void ShowOnly(List<InventoryItemComponent> visible)
    {
        foreach (var slot in slots)
            slot.SceneObject.GetInChildren<Animator>()
                ?.SetBool(AnimatorParameters.HasAdded, visible.Contains(slot));
    }

    private void Arrange()
    {
        layout.Transform.LocalPosition = layout.OriginalPosition;
        shown = [.. shown.OrderBy(static slot => slot.Priority)];
        if (layout.Constraint.Value == Constraint.FixedColumnCount)
            layout.Columns.Value = Needed(shown.Count, layout.Rows.Value);
        else if (layout.Constraint.Value == Constraint.FixedRowCount)
            layout.Rows.Value = Needed(shown.Count, layout.Columns.Value);

        var (columns, cells) = (layout.Columns.Value, layout.Columns.Value * layout.Rows.Value);
        ShowOnly(cells > 0 ? shown : []);
        for (var i = 0; i < Math.Min(shown.Count, cells); i++)
        {
            var cell = new Vector3(i % columns, i / columns, 0);
            // Also when the cell is the same: the ring may have got shorter.
            shown[i].ColumnRow.SetAndNotify(cell);
            shown[i].Transform.LocalPosition = PlaceOf(cell);
        }
        if (shown.Count > 0)
            foreach (var slot in slots.Except(shown))
                slot.Transform.LocalPosition = shown[0].Transform.LocalPosition;
        InventoryLayoutSystem.UpdateBounds(layout);
    }

    private void Shift(Vector3 by)
    {
        foreach (var slot in slots)
            slot.ColumnRow.Value += by;
        layout.Transform.LocalPosition = layout.OriginalPosition;
    }

    private void WrapAndPlace(InventoryItemComponent slot)
    {
        if (!slot.SceneObject.ActiveSelf || layout.DisableLayoutControl)
            return;
        var cell = slot.ColumnRow.Value;
        if (layout.Constraint.Value != Constraint.FixedRowCount)
            cell.X = Wrap(cell.X, layout.Columns.Value);
        if (layout.Constraint.Value != Constraint.FixedColumnCount)
            cell.Y = Wrap(cell.Y, layout.Rows.Value);
        slot.ColumnRow.Value = cell;
        slot.Transform.LocalPosition = PlaceOf(slot.ColumnRow.Value);
    }

    private Vector3 PlaceOf(Vector3 cell) => layout.Offset.Value + layout.Spacing.Value * cell;

    private void Keep(IDisposable subscription) => subscription.AddTo(system.Disposer, layout);
}
