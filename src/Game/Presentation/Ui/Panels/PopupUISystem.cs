using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Presentation.Ui.Panels;

public enum InventoryTweenType
{
    Rotate = 0,
    Foldout = 1,
}

/// <summary>A panel that unfolds from another one, with a small arrow that turns.</summary>
public sealed class UITween : ComponentBehaviour
{
    [Persistent]
    public InventoryTweenType type;

    /// <summary>Opens and closes the panel.</summary>
    [Persistent]
    public Button? button;

    /// <summary>The arrow.</summary>
    [Persistent]
    public SceneObject? target;
}

public sealed class PopupUISystem : SystemBehaviour
{
    private const float TurnSeconds = 0.5f;

    private Group popups = null!;

    protected override void OnInitialize() =>
        popups = CreateGroup(typeof(UITween), typeof(StageToggle));

    protected override void OnEnable() =>
        ForEach(popups, entity => Watch(entity.Require<UITween>(), entity.Require<StageToggle>()));

    private void Watch(UITween popup, StageToggle toggle)
    {
        popup.button?.Clicked.Subscribe(_ => toggle.IsOn = !toggle.IsOn).AddTo(Disposer, popup);
        if (popup.SceneObject.Parent?.Get<StageToggle>() is { } parent)
            parent
                .isOn.Where(static isOn => !isOn)
                .Subscribe(_ => toggle.IsOn = false)
                .AddTo(Disposer, popup, parent);
        if (popup.type != InventoryTweenType.Rotate)
            return;

        // Panels on the right edge open to the left, so their arrows turn the other way.
        var isOnRight = popup.target?.Get<RectTransform>()?.AnchorMax.X == 1;
        var turn = new Vector3(0, 0, isOnRight ? 180 : -180);
        Tween? turning = null;
        toggle
            .isOn.DistinctUntilChanged()
            .Skip(1)
            .Where(_ => popup.target.IsAlive())
            .Subscribe(_ =>
            {
                turning?.Kill(complete: true);
                turning = popup.target!.Transform.TurnBy(turn, TurnSeconds);
            })
            .AddTo(Disposer, popup);
    }
}
