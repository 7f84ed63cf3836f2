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
    private Group[] sources = [];
    private Camera? camera;
    private CameraComponent? rig;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        cameras = CreateGroup(typeof(Camera), typeof(CameraComponent));
        touchItems = CreateGroup(typeof(TouchItemComponent), typeof(StageToggle));
        sources =
        [
            CreateGroup(typeof(DraggableComponent)),
            CreateGroup(typeof(InputAnchorComponent)),
            CreateGroup(typeof(AreaEffectorComponent)),
        ];
    }

    protected override void OnEnable() => cameras.OnAdd().Take(1).Subscribe(Begin).AddTo(Disposer);

    private void Begin(IEntity entity)
    {
        camera = entity.GetComponent<Camera>();
        rig = entity.GetComponent<CameraComponent>();
        sources[0].OnAdd().Subscribe(Relay<DraggableComponent>).AddTo(Disposer);
        sources[1].OnAdd().Subscribe(Relay<InputAnchorComponent>).AddTo(Disposer);
        sources[2].OnAdd().Subscribe(Relay<AreaEffectorComponent>).AddTo(Disposer);
        touchItems.OnAdd().Where(_ => camera.IsAlive()).Subscribe(Wire).AddTo(Disposer);
    }

    private void Relay<T>(IEntity entity)
        where T : ComponentBehaviour
    {
        var source = entity.GetComponent<T>()!;
        var from = source.SceneObject.Pointer();
        var relay = SceneObject.Pointer();
        from.Down.Subscribe(relay.Down.Publish).AddTo(source);
        from.BeginDrag.Subscribe(relay.BeginDrag.Publish).AddTo(source);
        from.Drag.Subscribe(relay.Drag.Publish).AddTo(source);
        from.EndDrag.Subscribe(relay.EndDrag.Publish).AddTo(source);
        from.Up.Subscribe(relay.Up.Publish).AddTo(source);
    }

    private void Wire(IEntity entity)
    {
        var item = entity.GetComponent<TouchItemComponent>()!;
        var relay = SceneObject.Pointer();
        Pass(relay.Down, item.OnPointerDown);
        Pass(relay.BeginDrag, item.OnBeginDrag);
        Pass(relay.Drag, item.OnDrag);
        Pass(relay.EndDrag, item.OnEndDrag);
        Pass(relay.Up, item.OnPointerUp);

        void Pass(Observable<PointerEvent> from, Signal<PointerEvent> to) =>
            from.Where(_ => item.SceneObject.ActiveInHierarchy).Subscribe(to.Publish).AddTo(item);

        var toggle = entity.GetComponent<StageToggle>()!;
        var tag = entity.GetComponent<CameraTagComponent>();
        var rules = new CompositeDisposable();
        toggle.isOn.Subscribe(_ => Judge()).AddTo(rules);
        item.SceneObject.Activity().Activated.Subscribe(_ => Judge()).AddTo(rules);
        item.SceneObject.Activity().Deactivated.Subscribe(_ => Judge()).AddTo(rules);
        if (tag != null)
            rig!.CameraTarget.Subscribe(_ => Judge()).AddTo(rules);
        rules.AddTo(Disposer);
        rules.AddTo(rig!);
        rules.AddTo(item);

        // The target counts from the moment it is chosen, not when the camera has arrived.
        void Judge() =>
            item.Interactable.Value =
                (tag == null || rig!.CameraTarget.Value.OrNull()?.Type == tag.Tag)
                && toggle.IsOn
                && item.SceneObject.ActiveInHierarchy;
    }
}
