using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Side panels are heard when they open and close: those with trays sound otherwise than tool boxes.</summary>
public sealed class UIAudioSystem : SystemBehaviour
{
    private Group panels = null!;

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        panels = CreateGroup(typeof(UIMoveComponent), typeof(StageToggle));
    }

    protected override void OnEnable() =>
        panels
            .OnAdd()
            .Subscribe(entity =>
            {
                var toggle = entity.GetComponent<StageToggle>()!;
                var holdsTrays =
                    toggle.SceneObject.GetInChildren<InventoryComponent>(includeInactive: true)
                    != null;
                var sound = holdsTrays ? "inventory" : "toolBox";
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(isOn =>
                        EventSystem.Publish(new AudioEvent(sound + (isOn ? "/open" : "/close")))
                    )
                    .AddTo(Disposer)
                    .AddTo(toggle);
            })
            .AddTo(Disposer);
}
