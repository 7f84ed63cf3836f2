using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Areas;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>
/// Passes every touch on food, drop points and physics areas on to all work areas, and decides which of these may act:
/// those of the station that the camera was sent to.
/// </summary>
public sealed class TouchItemSystem : SystemBehaviour
{
    private Group cameras = null!;
    private Group touchItems = null!;
    private Group draggableEntities = null!;
    private Group inputAnchorEntities = null!;
    private Group areaEffectorEntities = null!;
    private Camera? camera;
    private CameraComponent? rig;

    /// <summary>Whether the work areas hear of a finger that meets this.</summary>
    public static bool IsHeard(SceneObject touched) =>
        touched.GetInParents<DraggableComponent>() != null
        || touched.Get<InputAnchorComponent>() != null
        || touched.Get<AreaEffectorComponent>() != null;

    protected override void OnInitialize()
    {
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        touchItems = CreateGroup(typeof(TouchItemComponent), typeof(StageToggle));
        draggableEntities = CreateGroup(typeof(DraggableComponent));
        inputAnchorEntities = CreateGroup(typeof(InputAnchorComponent));
        areaEffectorEntities = CreateGroup(typeof(AreaEffectorComponent));
    }

    protected override void OnEnable() => BeginWithFirst(cameras, Begin);

    private void Begin(IEntity entity)
    {
        camera = entity.GetComponent<Camera>();
        rig = entity.GetComponent<CameraComponent>();
        ForEach(draggableEntities, Relay<DraggableComponent>);
        ForEach(inputAnchorEntities, Relay<InputAnchorComponent>);
        ForEach(areaEffectorEntities, Relay<AreaEffectorComponent>);
        touchItems.OnAdd().Where(_ => camera.IsAlive()).Subscribe(Wire).AddTo(Disposer);
    }

    private void Relay<T>(IEntity entity)
        where T : ComponentBehaviour
    {
        var source = entity.Require<T>();
        var from = source.SceneObject.Pointer();
        var relay = SceneObject.Pointer();
        Pass(from.Down, relay.Down);
        Pass(from.BeginDrag, relay.BeginDrag);
        Pass(from.Drag, relay.Drag);
        Pass(from.EndDrag, relay.EndDrag);
        Pass(from.Up, relay.Up);

        void Pass(Signal<PointerEvent> touched, Signal<PointerEvent> to) =>
            touched.Subscribe(to.Publish).AddTo(Disposer, source);
    }

    private void Wire(IEntity entity)
    {
        var item = entity.Require<TouchItemComponent>();
        var relay = SceneObject.Pointer();
        Pass(relay.Down, item.OnPointerDown);
        Pass(relay.BeginDrag, item.OnBeginDrag);
        Pass(relay.Drag, item.OnDrag);
        Pass(relay.EndDrag, item.OnEndDrag);
        Pass(relay.Up, item.OnPointerUp);

        void Pass(Observable<PointerEvent> from, Signal<PointerEvent> to) =>
            from.Where(_ => item.SceneObject.ActiveInHierarchy)
                .Subscribe(to.Publish)
                .AddTo(Disposer, item);

        var toggle = entity.Require<StageToggle>();
        var tag = entity.GetComponent<CameraTagComponent>();
        var rules = new CompositeDisposable();
        toggle.isOn.Subscribe(_ => UpdateInteractable()).AddTo(rules);
        item.SceneObject.Activity().Activated.Subscribe(_ => UpdateInteractable()).AddTo(rules);
        item.SceneObject.Activity().Deactivated.Subscribe(_ => UpdateInteractable()).AddTo(rules);
        if (tag != null)
            rig!.CameraTarget.Subscribe(_ => UpdateInteractable()).AddTo(rules);
        rules.AddTo(Disposer, rig!, item);

        // The target counts from the moment it is chosen, not when the camera has arrived.
        void UpdateInteractable() =>
            item.Interactable.Value =
                (tag == null || rig!.CameraTarget.Value.OrNull()?.Type == tag.Tag)
                && toggle.IsOn
                && item.SceneObject.ActiveInHierarchy;
    }
}
