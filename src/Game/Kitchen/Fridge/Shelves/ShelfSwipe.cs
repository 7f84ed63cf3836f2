using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Enablers;
using static Saucepan.Game.Kitchen.Fridge.Shelves.SwipeInventorySystem;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>One container under the finger. Touches only add up; <see cref="Move"/> applies them once a tick.</summary>
internal sealed class ShelfSwipe : IDisposable
{
    private const double InertiaSeconds = 2;

    /// <summary>
    /// A finger that has rested for longer than this flings nothing. Not less: a slow window takes two ticks at a time,
    /// and hands on the finger's moves only in the first.
    /// </summary>
    private const int RestTicks = 2;

    private readonly SwipeInventorySystem system;
    private readonly InventoriesContainerComponent container;
    private readonly CompositeDisposable subscriptions = [];

    private Vector3 previousPosition;
    private Vector3 startPosition;
    private Vector3 contentStartPosition;

    // The displacement that is still to be applied in this tick.
    private Vector3 targetPosition;
    private Vector3 previousDelta;
    private Vector3 averageDelta;
    private Vector3 currentVelocity;
    private Tween? inertia;

    // Only this one counts while it swipes; a second one would make the shelves jump between the two.
    private PointerEvent? finger;
    private long movedAt;

    public ShelfSwipe(SwipeInventorySystem system, InventoriesContainerComponent container)
    {
        (this.system, this.container) = (system, container);
        ListenTo(container.SceneObject, null);
        foreach (var layout in container.Inventories)
        {
            foreach (var slot in layout.SceneObject.GetAllInChildren<DragComponent>())
                ListenTo(slot.SceneObject, slot);
            foreach (var enabler in layout.SceneObject.GetAllInChildren<EnablerComponent>())
                enabler.SceneObject.Pointer().Down.Subscribe(Press).AddTo(subscriptions);
        }
    }

    private Transform Lead => container.Lead.Transform;

    private bool HasRested => container.World.Clock.Frame - movedAt > RestTicks;

    public void Move()
    {
        if (container.MovementType == MovementType.Elastic && finger == null)
            SpringBack();
        else if (container.MovementType == MovementType.Clamped)
            Clamp();
        SetContentAnchoredPosition(container, Lead.LocalPosition + targetPosition);
        targetPosition = Vector3.Zero;

        var position = Lead.LocalPosition;
        foreach (var layout in container.Inventories)
        {
            var place =
                container.MovementType == MovementType.Infinite
                    ? ShiftCells(layout, position)
                    : position;
            if (place != layout.Transform.LocalPosition)
                layout.Transform.LocalPosition = place;
        }
    }

    public void Dispose()
    {
        subscriptions.Dispose();
        inertia?.Kill();
        container.IsDragging.Value = false;
    }

    /// <summary>Trades whole cells of the way for shifts. The rest of the way stays, or a fling would stutter.</summary>
    private static Vector3 ShiftCells(InventoryLayoutComponent layout, Vector3 position)
    {
        var pitch = Vector3.Abs(layout.Spacing.Value);
        for (var axis = 0; axis < 2; axis++)
            while (
                pitch[axis] > 0
                && position[axis] - layout.OriginalPosition[axis] is var way
                && MathF.Abs(way) > pitch[axis]
            )
            {
                var sign = MathF.Sign(way);
                position[axis] -= sign * pitch[axis];
                // Columns advance towards +x, rows towards −y.
                layout.ColumnRow.SetAndNotify(axis == 0 ? new(sign, 0, 0) : new(0, -sign, 0));
            }
        return position;
    }

    /// <param name="slot">Pulls in its own directions take the food out instead.</param>
    private void ListenTo(SceneObject area, DragComponent? slot)
    {
        var touches = area.Pointer();
        touches.Down.Subscribe(Press).AddTo(subscriptions);
        touches
            .BeginDrag.Where(pointer => slot?.IsRightWay(pointer) != true)
            .Subscribe(Begin)
            .AddTo(subscriptions);
        touches.Drag.Subscribe(Drag).AddTo(subscriptions);
        touches.EndDrag.Subscribe(Release).AddTo(subscriptions);
    }

    private Vector3 PointOf(PointerEvent pointer) =>
        GetPosition(pointer, system.MainCamera!, container);

    private Vector3 InLeadAxes(Vector3 way) => Vector3.TransformNormal(way, Lead.WorldToLocal);

    private void Press(PointerEvent pointer)
    {
        if (finger != null)
            return;
        inertia?.Kill();
        previousPosition = PointOf(pointer);
        targetPosition = previousDelta = averageDelta = currentVelocity = Vector3.Zero;
    }

    private void Begin(PointerEvent pointer)
    {
        if (finger != null)
            return;
        finger = pointer;
        contentStartPosition = Lead.Position;
        startPosition = PointOf(pointer);
        // The last press may have been another finger's.
        if (container.World.Pointer.Fingers.Count > 1)
            previousPosition = startPosition;
        container.IsDragging.Value = true;
    }

    private void Drag(PointerEvent pointer)
    {
        if (pointer != finger)
            return;
        var currentPosition = PointOf(pointer);
        var currentDelta = currentPosition - previousPosition;
        targetPosition =
            container.MovementType == MovementType.Elastic
                ? Stretch(contentStartPosition + currentPosition - startPosition) - Lead.Position
                : targetPosition + InLeadAxes(currentDelta);
        // A hand that trembles while it rests must not fling with the speed it had before.
        if (HasRested)
            previousDelta = Vector3.Zero;
        averageDelta = (currentDelta + previousDelta) / 2;
        (previousPosition, previousDelta) = (currentPosition, currentDelta);
        movedAt = container.World.Clock.Frame;
    }

    private Vector3 Stretch(Vector3 wanted)
    {
        var offset = CalculateOffset(container, wanted - Lead.Position);
        var view = container.ViewBounds.Size;
        wanted += offset;
        if (offset.X != 0)
            wanted.X -= RubberDelta(offset.X, view.X);
        if (offset.Y != 0)
            wanted.Y -= RubberDelta(offset.Y, view.Y);
        return wanted;
    }

    private void Release(PointerEvent pointer)
    {
        if (pointer != finger)
            return;
        finger = null;
        container.IsDragging.Value = false;
        if (HasRested)
            return;
        inertia?.Kill();
        inertia = ValueTween
            .Of(
                container.IntertiaMultiplier * InLeadAxes(averageDelta),
                Vector3.Zero,
                InertiaSeconds,
                step => targetPosition += step
            )
            .Eased(Ease.OutQuad);
    }

    private void Clamp()
    {
        var offset = CalculateOffset(container, targetPosition);
        targetPosition += offset;
        if (offset != Vector3.Zero)
            inertia?.Kill();
    }

    /// <summary>One step of a critically damped spring towards the view box.</summary>
    private void SpringBack()
    {
        var offset = CalculateOffset(container, Vector3.Zero);
        if (offset == Vector3.Zero)
            return;
        inertia?.Kill();
        var rate = 2 / MathF.Max(container.Elasticity, 1e-4f);
        var decay = MathF.Exp(-rate * Clock.Delta);
        var drift = (currentVelocity - rate * offset) * Clock.Delta;
        currentVelocity = (currentVelocity - rate * drift) * decay;
        targetPosition = offset + (drift - offset) * decay;
    }
}
