using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>A jingle for the dish that is carried to the table.</summary>
public sealed class SuccessEventAudioSystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnEnable() =>
        StreamSystem
            .CameraTargetStream.Where(static target => target.Type == CameraTargetTag.Feeding)
            .ThrottleFirst(TimeSpan.FromSeconds(0.2))
            .Subscribe(_ => EventSystem.PlaySound("success"))
            .AddTo(Disposer);
}
