using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Heat.Stove;

/// <summary>Pasta that leaves its pot at the sink is heard to drain.</summary>
public sealed class SinkAudioSystem : SystemBehaviour
{
    private CameraTargetTag target;

    [Inject]
    public StoveAbsorbers StoveAbsorbers { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable()
    {
        target = CameraTargetTag.None;
        StreamSystem.ProgressionStream.Subscribe(e => target = e.CameraTargetTag).AddTo(Disposer);
        ForEach(StoveAbsorbers, entity => ListenToPot(entity.Require<AbsorberComponent>()));
    }

    private void ListenToPot(AbsorberComponent absorber)
    {
        if (absorber.Type != AbsorbType.Pot)
            return;
        absorber
            .Items.ObserveRemove()
            .Where(_ => target == CameraTargetTag.Sink)
            .ThrottleFirst(TimeSpan.FromSeconds(1))
            .Subscribe(_ => EventSystem.PlaySound("stove/pasta/drain"))
            .AddTo(Disposer, absorber);
    }
}
