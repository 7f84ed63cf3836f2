using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Kitchen.Fridge.Taking;

/// <summary>One slot of the fridge: it rests, its copy follows a finger, or the copy is on its way back.</summary>
internal sealed class SlotDrag(DragFridgeSystem system, IEntity slot)
{
    private readonly InventoryItemComponent item = slot.Require<InventoryItemComponent>();
    private readonly DragComponent drag = slot.Require<DragComponent>();
    private readonly Animator animator = slot.Require<Animator>();
    private readonly SerialDisposable settling = new();
    private SceneObject? copy;

    // Null until the slot is first seen in an open fridge.
    private bool? isDragged;

    public void SetUp()
    {
        drag.DestroyTargetAfterReleaseFalse = false;
        Keep(settling);
        Keep(system.IsOpen.Subscribe(isOpen => drag.Activate.Value = isOpen));
        Keep(
            drag.Dragging.Where(dragging => drag.Activate.Value && dragging != isDragged)
                .Subscribe(dragging =>
                {
                    if (dragging)
                        Begin();
                    else
                        End();
                })
        );
        Keep(system.CameraLeaves.Subscribe(_ => End()));
        // On the camera's way, a tap is the second half of a double click on the fridge.
        Keep(
            drag.SceneObject.Pointer()
                .Click.Where(pointer =>
                    drag.Activate.Value && system.HasCameraArrived && !pointer.IsDragging
                )
                .Subscribe(_ => Tap())
        );
    }

    private void Begin()
    {
        isDragged = true;
        if (item.Substitute == null)
            return;
        // Grabbed again on its way back: the end of that way would take the copy off the finger.
        settling.Disposable = null;
        PutCopyBack();
        system.IsDragging.Value = true;
        if ((copy = system.FindCopy(item.Substitute)) == null)
            return;
        PlaceOverSlot(copy.Transform);
        drag.Target.Value = copy;
        animator.SetBool(AnimatorParameters.Drag, true);
        animator.SetBool(AnimatorParameters.Back, false);
        animator.SetBool(AnimatorParameters.Spawn, false);
        copy.SetActive(true);
        system.Pool[item.Substitute].Remove(copy);
    }

    private void PlaceOverSlot(Transform place)
    {
        if (drag.TouchObject == null)
            (place.Position, place.Rotation, place.LocalScale) = (
                drag.Position,
                Quaternion.Identity,
                Vector3.One
            );
        else if (drag.TouchObject.GetInChildren<MeshRenderer>()?.Transform is { } mesh)
        {
            (place.Position, place.Rotation, place.LocalScale) = (
                mesh.Position,
                mesh.Rotation,
                mesh.LocalScale
            );
            // Back onto the shelf, not to the surface before it on which the finger began.
            drag.StartPosition = mesh.Position;
        }
    }

    private void End()
    {
        isDragged = false;
        system.IsDragging.Value = false;
        IEntity? tray = null;
        var isReleased =
            item.Substitute != null
            && system.SelectedInventoryEntities.Remove(drag.SceneObject, out tray);
        if (isReleased)
        {
            PutCopyBack();
            drag.Release = true;
            drag.Target.Value = null;
            system.HandOver(item.Ingredient!, tray!);
        }
        settling.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(drag.Duration))
            .Subscribe(_ => Settle(isReleased));
    }

    private void Settle(bool isReleased)
    {
        PutCopyBack();
        animator.SetBool(AnimatorParameters.Drag, false);
        animator.SetBool(isReleased ? AnimatorParameters.Spawn : AnimatorParameters.Back, true);
    }

    private void Tap()
    {
        if (system.FirstEmptyTray is not { } tray)
            return;
        // The guests react to whatever becomes a target, however briefly.
        if (system.FindCopy(item.Substitute) is { } shown)
        {
            drag.Target.Value = shown;
            drag.Target.Value = null;
        }
        animator.Transform.LocalScale = Vector3.Zero;
        animator.SetBool(AnimatorParameters.Drag, false);
        animator.SetBool(AnimatorParameters.Spawn, true);
        system.HandOver(item.Ingredient!, tray);
    }

    private void PutCopyBack()
    {
        if (copy.IsAlive())
        {
            copy.SetActive(false);
            system.Pool.GetValueOrDefault(item.Substitute!)?.Add(copy);
        }
        copy = null;
    }

    private void Keep(IDisposable subscription) => subscription.AddTo(system.Disposer, drag);
}
