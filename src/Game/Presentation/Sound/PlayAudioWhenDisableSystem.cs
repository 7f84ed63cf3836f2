using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Its object is heard whenever it is switched off.</summary>
public sealed class PlayAudioWhenDisableComponent : ComponentBehaviour
{
    [Persistent]
    public string AudioPrefix { get; set; } = "";

    [Persistent]
    public string AudioSuffix { get; set; } = "";

    [Persistent]
    public AudioOptions Options { get; set; }
}

public sealed class PlayAudioWhenDisableSystem : SystemBehaviour
{
    private Group audios = null!;

    protected override void OnInitialize() =>
        audios = CreateGroup(typeof(PlayAudioWhenDisableComponent));

    protected override void OnEnable() =>
        ForEach(
            audios,
            entity =>
            {
                var audio = entity.Require<PlayAudioWhenDisableComponent>();
                audio
                    .SceneObject.Activity()
                    .Deactivated.Subscribe(_ =>
                        EventSystem.Publish(
                            new AudioEvent
                            {
                                EventName = audio.AudioPrefix + audio.AudioSuffix,
                                Options = audio.Options,
                            }
                        )
                    )
                    .AddTo(Disposer, audio);
            }
        );
}
