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

    public override void Initialize(
        IEventSystem eventSystem,
        IPoolManager poolManager,
        GroupFactory groupFactory
    )
    {
        base.Initialize(eventSystem, poolManager, groupFactory);
        audios = CreateGroup(typeof(PlayAudioWhenDisableComponent));
    }

    protected override void OnEnable() =>
        audios
            .OnAdd()
            .Subscribe(entity =>
            {
                var audio = entity.GetComponent<PlayAudioWhenDisableComponent>()!;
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
                    .AddTo(Disposer)
                    .AddTo(audio);
            })
            .AddTo(Disposer);
}
