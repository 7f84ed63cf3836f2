using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Side panels are heard when they open and close: those with trays sound otherwise than tool boxes.</summary>
public sealed class UIAudioSystem : SystemBehaviour
{
    private Group panels = null!;

    protected override void OnInitialize() =>
        panels = CreateGroup(typeof(UIMoveComponent), typeof(StageToggle));

    protected override void OnEnable() =>
        ForEach(
            panels,
            entity =>
            {
                var toggle = entity.Require<StageToggle>();
                var holdsTrays =
                    toggle.SceneObject.GetInChildren<InventoryComponent>(includeInactive: true)
                    != null;
                var sound = holdsTrays ? "inventory" : "toolBox";
                toggle
                    .isOn.DistinctUntilChanged()
                    .Subscribe(isOn => EventSystem.PlaySound(sound + (isOn ? "/open" : "/close")))
                    .AddTo(Disposer, toggle);
            }
        );
}
