using Saucepan.Engine.Animation;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>The panel keeps away from the far ends of very wide screens.</summary>
public sealed class PanelAdaptionComponent : ComponentBehaviour;

public sealed class PanelAdaptionSystem : SystemBehaviour
{
    private const float Inset = 156;

    private Group panels = null!;

    protected override void OnInitialize() =>
        panels = CreateGroup(typeof(PanelAdaptionComponent), typeof(ViewComponent));

    protected override void OnEnable() =>
        panels
            .OnAdd()
            .DelayFrame(1)
            .Subscribe(entity =>
            {
                if (
                    entity.GetComponent<ViewComponent>() is not { } view
                    || view.Transforms[0].Get<RectTransform>() is not { } rect
                )
                    return;
                var animator = entity.GetComponent<Animator>();
                World.Screen.Size.Subscribe(_ => Adapt(rect, animator)).AddTo(Disposer, view);
            })
            .AddTo(Disposer);

    private static void Adapt(RectTransform rect, Animator? animator)
    {
        var isWide = Devices.AspectRatio == AspectRatio.SUPER_WIDE;
        rect.OffsetMin = new(isWide ? Inset : 0, 0);
        rect.OffsetMax = new(isWide ? -Inset : 0, 0);
        animator?.Enabled = isWide;
    }
}
