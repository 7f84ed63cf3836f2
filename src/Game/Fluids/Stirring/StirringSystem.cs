using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Stirring;

/// <summary>What both kinds of stirrer share: they are held while their toggle is on, aim at kitchenware, and are heard.</summary>
public abstract class StirringSystem : SystemBehaviour
{
    private const float RayDistance = 1;
    private static readonly TimeSpan EventPause = TimeSpan.FromSeconds(0.5);

    private Group stirrers = null!;
    private Camera mainCamera = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    protected override void OnInitialize() =>
        stirrers = CreateGroup(
            typeof(InteractableComponent),
            typeof(StirrerComponent),
            typeof(StageToggle)
        );

    protected override void OnEnable() =>
        BeginWithFirst(
            Cameras,
            camera =>
            {
                mainCamera = camera.Require<Camera>();
                ForEach(stirrers, SetUpStirrer);
            }
        );

    protected abstract bool Serves(IEntity stirrer);

    /// <summary>The other colliders that the stirrer's collider runs into.</summary>
    protected abstract Observable<Collider> Meetings(Collider own);

    protected virtual void Grab(StirrerComponent stirrer, PointerEvent pointer) { }

    protected abstract void Drag(StirrerComponent stirrer, PointerEvent pointer);

    protected abstract void Release(StirrerComponent stirrer, PointerEvent pointer);

    protected abstract void Push(StirrerComponent stirrer, Body body);

    /// <summary>The point of kitchenware under the finger, if it is within reach.</summary>
    protected Vector3? Aim(PointerEvent pointer) =>
        World.Physics.Raycast(
            mainCamera.ScreenRay(pointer.Position),
            RayDistance,
            LayerMaskUtilities.KitchenwareMask,
            out var hit
        )
            ? hit.Point
            : null;

    private void SetUpStirrer(IEntity entity)
    {
        if (!Serves(entity))
            return;
        var (stirrer, touch, toggle) = (
            entity.Require<StirrerComponent>(),
            entity.Require<InteractableComponent>(),
            entity.Require<StageToggle>()
        );
        var (area, isHeld) = (
            touch.TouchAreas.First(static area => area != null)!.SceneObject,
            touch.IsSelected
        );
        var finger = area.SinglePointer();
        var drags = finger.Drag.Where(_ => isHeld.Value);
        stirrer.Collider!.Enabled = false;

        finger
            .Down.Where(_ => toggle.IsOn)
            .Do(_ => isHeld.Value = true)
            .Subscribe(pointer => Grab(stirrer, pointer))
            .AddTo(Disposer, stirrer);
        drags.Subscribe(pointer => Drag(stirrer, pointer)).AddTo(Disposer, stirrer);
        drags
            .ThrottleFirst(EventPause)
            .Subscribe(_ => EventSystem.Publish(new StirrerDraggedEvent()))
            .AddTo(Disposer, stirrer);
        finger
            .Up.Where(_ => isHeld.Value)
            .Do(_ => isHeld.Value = false)
            .Subscribe(pointer => Release(stirrer, pointer))
            .AddTo(Disposer, stirrer);
        // Put away under a finger, it never hears that finger lift.
        area.Activity()
            .Deactivated.Subscribe(_ => isHeld.Value = stirrer.Collider.Enabled = false)
            .AddTo(Disposer, stirrer);
        Meetings(stirrer.Collider)
            .Where(other =>
                other.Body != null && stirrer.LayerMask.Contains(other.SceneObject.Layer)
            )
            .Subscribe(other => Push(stirrer, other.Body!))
            .AddTo(Disposer, stirrer);
    }
}
