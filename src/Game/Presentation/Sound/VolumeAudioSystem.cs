using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Flow.Streams;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Music and sound can be switched off, each by itself.</summary>
public sealed class VolumeAudioSystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Persistent]
    public MixSnapshot SoundsOn { get; set; } = new(Music: 1, Effects: 1);

    [Persistent]
    public MixSnapshot SoundsOff { get; set; } = new(Music: 0, Effects: 0);

    [Persistent]
    public MixSnapshot MuteMX { get; set; } = new(Music: 0, Effects: 1);

    [Persistent]
    public MixSnapshot MuteSFX { get; set; } = new(Music: 1, Effects: 0);

    /// <summary>Seconds.</summary>
    [Persistent]
    public float TransitionTime { get; set; } = 0.5f;

    public bool MXEnabled { get; private set; } = true;

    public bool SFXEnabled { get; private set; } = true;

    protected override void OnEnable() =>
        Observable
            .NextFrame()
            .SelectMany(_ => StreamSystem.SettingsDataStream)
            .Where(static changed => changed.Type is SettingsType.SFX or SettingsType.Music)
            .Subscribe(changed =>
            {
                if (changed.Type == SettingsType.SFX)
                    SFXEnabled = changed.Enabled;
                else
                    SwitchMusic(changed.Enabled);
                World.Sounds.TransitionTo(Choose(), TransitionTime);
            })
            .AddTo(Disposer);

    private void SwitchMusic(bool isOn)
    {
        if (isOn && !MXEnabled)
            EventSystem.PlaySound("music/idle", duringFade: true);
        MXEnabled = isOn;
    }

    private MixSnapshot Choose() =>
        (MXEnabled, SFXEnabled) switch
        {
            (true, true) => SoundsOn,
            (true, false) => MuteSFX,
            (false, true) => MuteMX,
            (false, false) => SoundsOff,
        };
}
