using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Gives every rotating panel its dial, and a new one when its centre or target is exchanged.</summary>
public sealed class RotatePanelSystem : SystemBehaviour
{
    private Group panels = null!;

    // The child's eyes: the newest rig's.
    private Camera? camera;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() => panels = CreateGroup(typeof(RotatePanelComponent));

    protected override void OnEnable() =>
        StreamSystem
            .CameraReady.Subscribe(rig =>
            {
                var isFirst = camera == null;
                camera = rig.GetComponent<Camera>();
                if (isFirst)
                    ForEach(panels, entity => Watch(entity.Require<RotatePanelComponent>()));
            })
            .AddTo(Disposer);

    protected override void OnDisable()
    {
        base.OnDisable();
        camera = null;
    }

    private void Watch(RotatePanelComponent panel)
    {
        var dial = new SerialDisposable().AddTo(Disposer, panel);
        Observable
            .Merge(panel.Center, panel.Target.Skip(1))
            .Subscribe(_ =>
            {
                var center = panel.Center.Value?.Get<RectTransform>();
                var target = panel.Target.Value;
                dial.Disposable =
                    center == null || target == null
                        ? null
                        : new Dial(panel, center, target, () => camera!);
            })
            .AddTo(Disposer, panel);
    }
}
